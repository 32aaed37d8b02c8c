/*
 * Simulates one player's daily upkeep by sending requests and reading the account that each answer
 * leaves behind. Tend runs the main chores in a fixed order: it collects and draws, chooses the
 * team, then spends food, gear and gold on it. The team from PickTeam is shared state: the later
 * steps loop over it, and SavedGold works out from it how much gold must be there before skills,
 * gear ranks and training are paid for.
 */
#include "FreePlayer.h"
#include "base/Stat.h"
#include "net/requests/CreatureRequests.h"
#include "net/requests/GachaRequests.h"
#include "net/requests/IslandRequests.h"
#include "net/requests/ItemRequests.h"
#include "net/requests/LadderRequests.h"
#include "net/requests/RewardRequests.h"
#include "net/requests/ShopRequests.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TamerRequests.h"
#include "standin/Call.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/CampBuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/CostEventListTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"
#include "tables/shop/EventShopGroupTable.h"
#include "tables/shop/EventShopListTable.h"
#include "tables/shop/EventShopTabTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/LuckyBoxTable.h"
#include "tables/shop/ShopListTable.h"

// The loops go over copies of the account's lists, since every answer replaces the account.
namespace {
constexpr int32_t kCreatureDraw = 2, kGearDraw = 4, kTamerDraw = 5, kFestivalDraw = 6;
constexpr int32_t kSavedGold = 10'000, kSavedDiamonds = 300;
// Places in the easy and island decks, filled from the front of the team. The length of this list
// is also the limit on the team's size.
constexpr int32_t kPositions[] = {2, 4, 6, 7, 9};
constexpr int32_t kGearLevelsPerGrade = 10;

const ItemRecord& RowOf(const standin::Item& item) {
    return *TableMgr::Instance()->itemTable->GetRecord(item.id);
}

const EntitySaveData& CreatureOf(int64_t serial) {
    return *SaveData_Entity::Instance()->GetEntityData(serial);
}
}  // namespace

// PickTeam has to follow Draw, so that new creatures can be chosen, and precede the rest, which
// works on m_team. Dress needs it too, because ImproveGear asks SavedGold what the team is saving
// for.
void FreePlayer::Tend() {
    ClaimQuests();
    OpenBoxes();
    Draw();
    PickTeam();
    for (int64_t serial : m_team) Feed(serial);
    Dress();
    for (int64_t serial : m_team) Raise(serial);
    Train();
}

void FreePlayer::TakeGifts() {
    for (const standin::Board& board : std::vector(account().boards)) {
        const auto type = static_cast<eATTENDANCE_TYPE>(board.type);
        // The last day is included: with seven records, day 7 is still claimed and day 8 is not.
        if (board.day <= std::ssize(tables().attendanceTable->GetAttendRecordGroup(type, 0)->recordList))
            Ask(PacketData_AttendReward{type});
    }
    for (const auto& [type, ladder] : std::map(account().ladders)) {
        if (!ladder.isRewardWaiting) continue;
        Ask(PacketData_PvpReward{static_cast<ePVP_TYPE>(type)});
        Note("season reward");
    }
    if (account().island.lastSouls > 0 && !account().island.isRewardTaken) {
        Ask(PacketData_CragmereReward{});
        Note("island reward");
    }
    for (const standin::Mail& mail : std::vector(account().mail))
        Ask(PacketData_PostReward{{mail.serial}, false});
}

void FreePlayer::ClaimQuests() {
    for (const auto& [id, ignored] : std::map(account().quests)) {
        // The copy supplies only the ids. The state is read from the account itself, since the
        // answer to an earlier claim may have changed it.
        if (account().quests[id].state != standin::Quest::reached) continue;
        Ask(PacketData_QuestReward{id});
        claimedQuests.insert(id);
    }
    for (const CostEventListRecord* step : tables().costEventListTable->getRecordList()) {
        const auto spent = account().spent.find(step->EventType);
        if (spent != account().spent.end() && spent->second >= step->Count &&
            !std::ranges::count(account().claimedSpendSteps, step->index))
            Ask(PacketData_CostEventReward{step->index, step->EventType});
    }
}

void FreePlayer::OpenBoxes() {
    Ask(PacketData{ePACKET_TYPE::timebox_info});
    for (const standin::TimeBox& box : std::vector(account().timeBoxes)) {
        // An end time of 0 marks a box that has not been started, so it is skipped like one that
        // is still running.
        if (box.endTime == 0 || box.endTime > world().now) continue;
        Ask(PacketData_TimeBoxOpen{box.serial, box.item, false});
        Note("time box");
    }
    const auto& boxes = account().timeBoxes;
    // A box is started only when none is running. The check for an empty list matters, because
    // all_of is true for one and front() would then have nothing to return.
    if (!boxes.empty() && std::ranges::all_of(boxes, [](const auto& box) { return box.endTime == 0; }))
        Ask(PacketData_TimeBoxStartTime{boxes.front().serial});

    const standin::LuckyBox lucky = account().luckyBox;
    if (lucky.endTime != 0 && account().diamonds >= tables().luckyBoxTable->GetRecord(lucky.id)->costValue) {
        Ask(PacketData_LuckyBox{});
        Note("lucky box");
    }
    // Sends one request per piece. The counts are those of the copy, so packages that come out of
    // a package wait for the next call.
    for (const standin::Item& item : std::vector(account().items))
        for (int32_t i = 0; i < item.count && RowOf(item).itemType == eITEM_TYPE::packagebox; ++i)
            Ask(PacketData_UseItem{item.serial, item.id});
}

/// Buys the first thing that the shop has for gold.
void FreePlayer::Shop() {
    const ShopListRecord* row = tables().shopListTable->Find([this](const ShopListRecord& offer) {
        return offer.costKind == eASSET_KIND::gold && offer.cost <= account().gold;
    });
    if (row) Ask(PacketData_ItemBuy{row->index, 1});
}

/// Buys what the markets have for the currencies of their modes.
void FreePlayer::Exchange() {
    for (const EventShopTabRecord* tab : tables().eventShopTabTable->GetSortList()) {
        if (!tab->IsDateEnable()) continue;
        // Asked before the line-up is read, so that the slots below belong to the account as this
        // answer leaves it.
        Ask(PacketData_EventShopData{0, tab->index});
        const int32_t lineUp = account().eventShops[tab->index].lineUp;
        const auto& slots = tables().eventShopGroupTable->GetRecord(lineUp)->slots;
        // The first slot without a positive number ends the line-up. Each slot is bought at most
        // once per call, and the currency is counted again before every purchase.
        for (int32_t slot = 0; slot < std::ssize(slots) && slots[slot] > 0; ++slot) {
            const auto& row = *tables().eventShopListTable->GetRecord(slots[slot]);
            if (row.costKind == eASSET_KIND::gold || Owned(row.costIdx) < row.costValue) continue;
            Ask(PacketData_EventShopBuy{tab->index, lineUp, slot});
            Note("market " + std::to_string(tab->index));
        }
    }
}

/// Uses up the tickets. Spare diamonds go to gear.
void FreePlayer::Draw() {
    const auto draw = [this](const GachaShopRecord& offer, eCOST_TYPE cost) {
        Ask(PacketData_Gacha{ePACKET_TYPE::gacha, offer.index, 1, cost, offer.GetCostIdx(cost)});
    };
    for (int32_t id : {kCreatureDraw, kGearDraw, kTamerDraw, kFestivalDraw}) {
        // The count is read again after each draw, and the loop ends only once the answers have
        // used up the tickets.
        const GachaShopRecord& offer = *tables().gachaShopTable->GetRecord(id);
        while (Owned(offer.GetCost(eCOST_TYPE::cupon)) > 0) draw(offer, eCOST_TYPE::cupon);
    }
    // With 301 diamonds there is one more draw, with 300 there is none. The last draw may
    // therefore dip into the reserve.
    while (account().diamonds > kSavedDiamonds)
        draw(*tables().gachaShopTable->GetRecord(kGearDraw), eCOST_TYPE::cash);
}

/// Takes those that have grown furthest or can, and puts the toughest in front.
void FreePlayer::PickTeam() {
    // Tuples compare from left to right: the number of forms in the creature's group, then its
    // present form, then its rank. The serial is negated because the sort is descending: of two
    // equals with serials 3 and 8, -3 is greater than -8, so 3 comes first.
    const auto worth = [](int64_t serial) {
        const EntitySaveData& creature = CreatureOf(serial);
        const EntityRecord& form = *creature.getRecord();
        return std::tuple(tables().entityTable->GetEntityGroup(form.zibbetidx)->entityList.size(),
                          form.evolutionGrade, creature.grade, -serial);
    };
    m_team.clear();
    for (const standin::Creature& creature : account().creatures) m_team.push_back(creature.serial);
    std::ranges::sort(m_team, std::greater(), worth);
    m_team.resize(std::min(m_team.size(), std::size(kPositions)));
    // Runs after the cut to size, so defence decides only the order and never who is in the team.
    // Being stable, it leaves equals in their order of worth.
    std::ranges::stable_sort(m_team, std::greater(),
                             [](int64_t serial) { return CreatureOf(serial).GetStat(eSTAT::def); });

    for (eSTAGE_TYPE type : {eSTAGE_TYPE::easy, eSTAGE_TYPE::defence, eSTAGE_TYPE::cragmere}) {
        const auto deck = SaveData_Deck::Instance()->GetSelectLocalGroup(type);
        deck->Init();
        // The defence deck counts its places from 1 without gaps; the other two take theirs from
        // kPositions.
        for (int32_t i = 0; i < std::ssize(m_team); ++i)
            deck->GetDeckData(type == eSTAGE_TYPE::defence ? i + 1 : kPositions[i])->entitySlot = m_team[i];
    }
}

void FreePlayer::Feed(int64_t serial) {
    for (const ItemRecord* food : tables().itemTable->GetItemRecordList(eITEM_TYPE::expitem)) {
        const int32_t missing = CreatureOf(serial).GetMaxExp(Level());
        // Rounds up, so the last portion may overshoot: 250 missing with food worth 100 gives (250
        // + 99) / 100 = 3. With nothing missing it gives 0 and no request is sent. The gap is
        // measured anew for each kind of food.
        const int32_t count = std::min(Owned(food->index), (missing + food->amount - 1) / food->amount);
        if (count > 0) Ask(PacketData_EntityLvUp{serial, account().ItemOf(food->index)->serial, count});
    }
}

/// Whoever in the team has the pieces for another star is saved for before anything else.
int32_t FreePlayer::SavedGold() const {
    // The result is the dearest pending rank-up, not the sum: costs of 20,000 and 50,000 save
    // 50,000, and a cost of 8,000 leaves the floor of 10,000.
    int32_t saved = kSavedGold;
    for (int64_t serial : m_team) {
        const EntitySaveData& creature = CreatureOf(serial);
        if (creature.grade < EntitySaveData::GetMaxGrade &&
            creature.GetHaveTotalPiece() >= creature.GetUpNeedPiece())
            saved = std::max(saved, tables().upgradeTable->GetRecord(creature.grade + 1)->gold);
    }
    return saved;
}

/// Evolves the creature, and raises its rank and its skills.
void FreePlayer::Raise(int64_t serial) {
    // This reference is held across the requests below, which read rank and skill levels through
    // it again. It relies on answers updating the creature in place.
    const EntitySaveData& creature = CreatureOf(serial);
    if (creature.CheckEvol()) {
        Ask(PacketData_EntityEvolution{serial});
        Note(creature.getRecord()->evolutionGrade == 3 ? "evolution" : "last evolution");
    }
    if (creature.grade < EntitySaveData::GetMaxGrade &&
        creature.GetHaveTotalPiece() >= creature.GetUpNeedPiece() &&
        account().gold >= tables().upgradeTable->GetRecord(creature.grade + 1)->gold) {
        // Without common pieces in the bag there is no item to name, and serial 0 is sent.
        const standin::Item* common = account().ItemOf(creature.GetCommonPieceRecord()->index);
        Ask(PacketData_EntityGradeUp{serial, common ? common->serial : 0});
        Note("rank " + std::to_string(creature.grade));
    }
    // The team's skills rise together.
    int32_t lowest = INT32_MAX;
    for (int64_t member : m_team) lowest = std::min(lowest, CreatureOf(member).GetSkillLv(0));
    // The first skill sets the pace. If the team has it at 5, 6 and 8, the aim is 7, or less if
    // the creature's own level is lower. The team must not be empty, or INT32_MAX + 2 would
    // overflow.
    const int32_t aim = std::min(lowest + 2, creature.GetLevel());
    // The rank is also the number of skills that can be raised. For an aim of 7 and the lowest
    // reserve, gold must exceed 10,000 + 7,000 before each step.
    for (int32_t slot = 0; slot < creature.grade; ++slot)
        while (creature.GetSkillLv(slot) < aim && account().gold > SavedGold() + 1000 * aim)
            Ask(PacketData_EntitySkillUp{serial, slot});
}

/// Puts the best gear on, improves it, and salvages the rest.
void FreePlayer::Dress() {
    std::vector<standin::Item> bag = account().items;
    // With the best first, a piece put on in this pass is not displaced later in it, as isBetter
    // wants a strictly higher grade. What it replaces is of lower grade, so it comes up later and
    // is offered to the others before being salvaged.
    std::ranges::stable_sort(bag, std::greater(), [](const auto& item) { return RowOf(item).grade; });
    const auto isBetter = [this](const ItemRecord& row, int64_t worn) {
        return worn == 0 || RowOf(*account().FindItem(worn)).grade < row.grade;
    };
    for (const standin::Item& item : bag) {
        const ItemRecord& row = RowOf(item);
        const int32_t tamer = account().tamer;
        if (row.itemType == eITEM_TYPE::tamerEquip && row.tamerIdx == tamer &&
            isBetter(row, account().tamers[tamer].equipment[row.socket])) {
            Ask(PacketData_TamerItemEquip{tamer, item.serial, row.socket});
            Note("tamer gear");
        }
        // Keeps everything but creature gear, tamer gear included, away from the salvaging below.
        if (row.itemType != eITEM_TYPE::equip) continue;
        for (int64_t member : m_team) {
            if (account().IsWorn(item.serial) ||
                !isBetter(row, account().FindCreature(member)->equipment[row.socket]))
                continue;
            Ask(PacketData_EntityItemEquip{member, item.serial, row.socket});
            Note("gear");
        }
        if (account().IsWorn(item.serial))
            ImproveGear(item.serial);
        else
            Ask(PacketData_ItemDecomposition{{item.serial}});
    }
}

void FreePlayer::ImproveGear(int64_t serial) {
    const ItemRecord& row = RowOf(*account().FindItem(serial));
    const int32_t full = standin::ExpOfLevel(tables(), eEXP_KIND::item, row.grade * kGearLevelsPerGrade);
    // Looks the item up on every call, since each answer replaces the account and with it the
    // item.
    const auto missing = [&] { return full - account().FindItem(serial)->exp; };
    for (const ItemRecord* food : tables().itemTable->GetItemRecordList(eITEM_TYPE::expitem)) {
        // Half of the food is kept for the creatures.
        const int32_t count = std::min(Owned(food->index) / 2, (missing() + food->amount - 1) / food->amount);
        // Owning 5 portions allows 2, and a single one is kept. An item already past the goal
        // gives a count of zero or less, which sends nothing.
        if (count > 0) Ask(PacketData_ItemLvUp{serial, account().ItemOf(food->index)->serial, count});
    }
    const UpgradeRecord* step = row.getUpgradeRecord();
    // The order matters: step may be null and is tested before its gold is read. The item must
    // first have reached its goal, ten levels per grade.
    if (missing() > 0 || !step || account().gold < SavedGold() + step->gold ||
        std::ranges::any_of(step->needDataList,
                            [this](const auto& need) { return Owned(need.itemIdx) < need.itemCnt; }))
        return;
    Ask(PacketData_ItemGradeUp{serial});
    Note("gear rank " + std::to_string(row.grade + 1));
}

void FreePlayer::Train() {
    for (const CampBuffRecord* row : tables().campBuffTable->getRecordList()) {
        const auto trained = account().campBuffs.find(row->index - 1);
        // A buff that is not in the account yet counts as untrained. Each buff gets at most one
        // level per call.
        if (account().gold < SavedGold() ||
            (trained != account().campBuffs.end() && trained->second.level >= EtcInt(kEtcCampBuffMaxLevel)))
            continue;
        Ask(PacketData_CampBuff{false, row->index - 1, PacketData_CampBuff::eCOST_TYPE::gold});
    }
}
