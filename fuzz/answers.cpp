/*
 * Feeds the game's state with damaged server answers and calls its getters, so that a crash is the
 * finding. A World, built on the first call, holds small tables and one sound body of each kind.
 * For each input the save data starts afresh; then its bytes pick a body, and a copy is altered
 * and handed to an apply function, which passes it on only if Message can read it. When the bytes
 * run out, the server's logic runs once and the Ask functions walk whatever state resulted.
 */
#include "../tests/state/SampleAccount.h"
#include "base/Stat.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "net/channel/Server.h"
#include "net/requests/CharacterInfo.h"
#include "protocol/Message.h"
#include "protocol/chat_generated.h"
#include "protocol/guild_generated.h"
#include "protocol/stage_generated.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Notification.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/shop/SaveData_Shop.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Chat.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/ZibbetCampBuffTable.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/CostEventListTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"

// Takes valid answers, changes, cuts and mixes them as the input says, applies what can still be read, and
// then asks the whole state what screens ask.

namespace {
using namespace nsProtocol_HTTP;
using Bytes = std::vector<uint8_t>;
using Builder = flatbuffers::FlatBufferBuilder;

// Make builds the tables and returns the root's offset. The finished bytes are copied out because
// the builder frees its buffer on return.
template <class Make>
Bytes Build(Make make) {
    Builder fbb;
    fbb.Finish(make(fbb));
    return {fbb.GetBufferPointer(), fbb.GetBufferPointer() + fbb.GetSize()};
}

/// A kind of answer: a valid one, and what it does to the state.
struct Answer {
    Bytes valid;
    void (*apply)(const Bytes& body);
};

// Use is a template argument and not a parameter, which leaves the lambda without captures and
// lets it become Answer's function pointer. Its type also picks the ApplyCharacterInfo that takes
// T. Use never sees a body that Message<T> rejects.
template <class T, void (*Use)(const T&)>
Answer Kind(Bytes valid) {
    return {std::move(valid), [](const Bytes& body) {
                if (const Message<T> answer(body); answer) Use(*answer);
            }};
}

// FlatBuffers returns null for an absent table or vector, and the fields are passed on unchecked,
// so a setter that takes one must accept null.
void EndStage(const S2C_EndStage& answer) {
    SaveData_Inven::Instance()->SetUpdate(answer.ItemUpdate());
    SaveData_Shop::Instance()->SetUpdate_timebox(answer.RewardTimeBox());
    SaveData_Wealth::Instance()->SetGoldUpdate(answer.GoldUpdate());
    SaveData_Wealth::Instance()->SetStaminaUpdate(answer.StaminaUpdate());
    SaveData_User::Instance()->SetExp(answer.CharExp());
    SaveData_Entity::Instance()->SetUpdateExp(answer.ZibbetExp());
    SaveData_Quest::Instance()->SetUpdate(answer.QuestUpdate());
    SaveData_Event::Instance()->CostEvent.SetUpdate(answer.AchiveInfo());
    SaveData_Stage::Instance()->SetStageClear(answer.CharExp());
}

void Matching(const S2C_PvPMatching& answer) {
    SaveData_Pvp::Instance()->SetCharInfo(ePVP_TYPE::pvp, answer.CharInfo(), answer.MatchingTimeLeft());
    SaveData_Pvp::Instance()->SetTowerCharInfo(answer.CharInfo());
}

void Tower(const S2C_TowerOwnerList& answer) {
    SaveData_Pvp::Instance()->SetTowerData(answer.TowerUserInfo(), answer.TowerOwnerInfo());
}

// SetGuildInfo is given the table itself and not a pointer, so an answer without one has to stop
// here.
void Guild(const S2C_GuildInfo& answer) {
    if (answer.Guild()) SaveData_Guild::Instance()->SetGuildInfo(*answer.Guild());
}

void Members(const S2C_GuildMemberInfo& answer) {
    SaveData_Guild::Instance()->SetGuildMember(answer.GuildMember());
}

void Maps(const S2C_Battle_Map_Info& answer) {
    SaveData_Cragmere::Instance()->UpdateCragmereMapInfo(answer.BasicInfo());
}

void Map(const S2C_Battle_Map_Detail& answer) {
    SaveData_Cragmere::Instance()->UpdateFilesMapDetail(answer);
}

// This goes through SetFilesMapDetail, where Map goes through UpdateFilesMapDetail. As the input
// mixes the kinds freely, either may come first or without the other.
void MapStart(const S2C_Battle_Map_Start& answer) {
    SaveData_Cragmere::Instance()->SetFilesMapDetail(answer);
}

void EventShop(const S2C_EventShop_Info& answer) {
    if (answer.EventShopInfo()) SaveData_Shop::Instance()->SetUpdate_EventShop(*answer.EventShopInfo());
}

void Lobby(const S2C_Lobby& answer) {
    SaveData_Notification::Instance()->SetNotification(answer.Notification());
}

void Chat(const nsProtocol_TCP::S2C_Chatting& line) {
    SaveData_Chat::Instance()->AddChatData(std::make_shared<ChatData>(line));
}

void NewHolder(const nsProtocol_TCP::S2C_BattleInfo& news) {
    SaveData_Cragmere::Instance()->SetMapInfoNotify(news);
}

// The place in this list is what an input byte chooses: with 16 entries, byte 20 gives 20 % 16 =
// 4, the EndStage answer. Adding or moving an entry changes what saved inputs do. Each body must
// be non-empty, since the fuzzer takes positions modulo its size.
std::vector<Answer> Answers() {
    const SampleAccount account(4, 6);
    return {
        Kind<S2C_CharacterInfo, ApplyCharacterInfo>(account.info),
        Kind<S2C_CharacterInfo_2, ApplyCharacterInfo>(account.info2),
        Kind<S2C_CharacterInfo_3, ApplyCharacterInfo>(account.info3),
        Kind<S2C_CharacterInfo_4, ApplyCharacterInfo>(account.info4),
        Kind<S2C_EndStage, EndStage>(Build([](Builder& b) {
            // FlatBuffers can't nest tables while building, so the parts are finished before the
            // table that refers to them. One item is added and another deleted, which gives
            // SetUpdate both kinds of change.
            const std::vector items = {CreateItem_Update(b, enumAddType::eAdd, CreateItemCommon(b, 1, 2, 3)),
                                       CreateItem_Update(b, enumAddType::eDelete, CreateItemCommon(b, 100))};
            const std::vector pairs = {CreateSNnValue(b, 1, 500), CreateSNnValue(b, 9, 5)};
            const std::vector quests = {CreateQuest_Update(b, CreateQuestCommon(b, 1, 1, 5))};
            const std::vector totals = {CreateAchieveCommon(b, 0, 1, 100)};
            const auto gold = CreateGold_Update(b, 1, 2, 3, 4);
            const auto stamina = CreateStamina_Update(b, 5, 6);
            // Each nullptr leaves its field out, so even the unchanged answer has some that read
            // as null. The pairs serve two fields, which then refer to the same two tables.
            return CreateS2C_EndStageDirect(b, &items, gold, &pairs, 11, &quests, stamina, nullptr, 0, 0, 0,
                                            nullptr, 0, &pairs, &totals);
        })),
        Kind<S2C_PvPMatching, Matching>(Build([](Builder& b) {
            const std::vector equip = {CreatePvPZibbetEquipInfo(b, 1, 5), CreatePvPZibbetEquipInfo(b, 2, 5)};
            const std::vector team = {CreatePvPZibbetInfoDirect(b, 1, 2, 300, 3, 1, 1, 1, 1, 1, &equip)};
            const std::vector buffs = {CreateCampBuffCommon(b, 1, 1, 5, 5)};
            const std::vector info = {CreatePvPCharInfoDirect(b, 5, "Bea", 1, 100, 1500, &team, &buffs)};
            return CreateS2C_PvPMatchingDirect(b, 0, &info, 60);
        })),
        Kind<S2C_TowerOwnerList, Tower>(Build([](Builder& b) {
            const std::vector holders = {CreateTowerRankCommonDirect(b, 12, "Cleo", 90)};
            const std::vector clears = {CreateTowerClearIDCommon(b, 11, 120)};
            return CreateS2C_TowerOwnerListDirect(b, &holders, &clears);
        })),
        Kind<S2C_GuildInfo, Guild>(Build([](Builder& b) {
            return CreateS2C_GuildInfo(
                b, CreateGuildCommonDirect(b, 7, 500, "Owls", "Hello", "Dora", 1, 1709600000));
        })),
        Kind<S2C_GuildMemberInfo, Members>(Build([](Builder& b) {
            const std::vector members = {CreateGuildMemberCommonDirect(b, 1, 10, 5, 1, "Ada", 1709600000)};
            return CreateS2C_GuildMemberInfoDirect(b, &members);
        })),
        Kind<S2C_Battle_Map_Info, Maps>(Build([](Builder& b) {
            // The second map is given two values, and the others keep their schema defaults. So a
            // nearly empty entry is read beside a full one.
            const std::vector maps = {
                CreateBattleMapBasicInfoData(b, 1, 77, 5, 1, 1, 2, 3, 4, 5, 1709600000, 1709700000),
                CreateBattleMapBasicInfoData(b, 2, 5)};
            return CreateS2C_Battle_Map_InfoDirect(b, &maps);
        })),
        Kind<S2C_Battle_Map_Detail, Map>(Build([](Builder& b) {
            const std::vector places = {CreateZibbetBasicCommon(b, 5, 2, 1)};
            const std::vector history = {CreateBattleHistory_CommonDirect(b, 5, 1, true, "Ada", 1709600000)};
            return CreateS2C_Battle_Map_DetailDirect(b, 1, 5, "Bea", 9, &places, 1709600000, 0, &history);
        })),
        Kind<S2C_Battle_Map_Start, MapStart>(Build([](Builder& b) {
            const std::vector zibbets = {CreateBattleZibbetInfoDirect(b, 1, 1, 5, 3)};
            const std::vector buffs = {CreateCampBuffCommon(b, 1, 1, 5, 5)};
            return CreateS2C_Battle_Map_StartDirect(b, &zibbets, &buffs);
        })),
        Kind<S2C_EventShop_Info, EventShop>(Build([](Builder& b) {
            const std::vector<int32_t> bought = {0, 1};
            return CreateS2C_EventShop_Info(b, CreateEventShopCommonDirect(b, 1, 1, &bought, 1709600000));
        })),
        Kind<S2C_Lobby, Lobby>(Build([](Builder& b) {
            const std::vector notices = {
                CreateNotificationDirect(b, enumNotificationType::eGuildJoin, 5, 1, 2, 3, 4, 5, 6, "Ada")};
            return CreateS2C_LobbyDirect(b, &notices);
        })),
        Kind<nsProtocol_TCP::S2C_Chatting, Chat>(Build(
            [](Builder& b) { return nsProtocol_TCP::CreateS2C_ChattingDirect(b, 1, 2, "Ada", "hello"); })),
        Kind<nsProtocol_TCP::S2C_BattleInfo, NewHolder>(
            Build([](Builder& b) { return nsProtocol_TCP::CreateS2C_BattleInfo(b, 0, 1, 1, 5); })),
    };
}

/// The game with a few records in the tables that answers name.
struct World {
    App app{AppOptions{.assets = {"/nowhere"}}};
    std::vector<Answer> answers = Answers();

    World() {
        TableMgr& tables = *TableMgr::Instance();
        for (int32_t kind = 1; kind <= 4; ++kind) tables.expTable->AddRecord(kind)->expList = {100, 300, 600};
        // Entities, items, stages, events and attendance share the ids 1 to 12, so a small number
        // in an answer names a record in each of these tables, while a changed one such as 200
        // names none of those added here.
        for (int32_t id = 1; id <= 12; ++id) {
            EntityRecord& entity = *tables.entityTable->AddRecord(id);
            entity.zibbetidx = id;
            entity.buffCampidx = 1;
            entity.evolutionItemIdx = {1, 2};
            entity.evolutionItemCount = {1, 2};
            ItemRecord& item = *tables.itemTable->AddRecord(id);
            item.itemType = static_cast<eITEM_TYPE>(id * 3);
            item.setInfo = item.buffIdx = 1;
            StageRecord& stage = *tables.stageTable->AddRecord(id);
            // Ids 1 to 8 take the type of the same number, and 9 to 12 are all tower.
            stage.stageType = id > 8 ? eSTAGE_TYPE::tower : static_cast<eSTAGE_TYPE>(id);
            stage.chapter = 1;
            stage.stage = id;
            tables.costEventListTable->AddRecord(id)->EventType = 1;
            tables.attendanceTable->AddRecord(id)->attendanceType = eATTENDANCE_TYPE::normal;
        }
        tables.setTable->AddRecord(1)->buffIdxList = {1};
        tables.zibbetCampBuffTable->AddRecord(1)->values = {{{1, 0, 1}, {0, 0, 0}, {1, 0, 1}}};
        tables.buffTable->AddRecord(1)->dataList.resize(2);
        for (int32_t id : {10011, 10013, 10053, 10055, 10064, 10069, 17018})
            tables.etcTable->AddRecord(id)->etcData = 50;
        // OnLoad must follow the records: before the loop it would run on tables that lack them.
        tables.stageTable->OnLoad();
        tables.costEventListTable->OnLoad();
        tables.attendanceTable->OnLoad();
    }
};

// The results are dropped, since what counts is that these calls survive any state the answers
// leave. The loops use each pointer unchecked, so the lists must not hold null.
void AskCreatures() {
    SaveData_Entity& entities = *SaveData_Entity::Instance();
    entities.CheckNewEntity();
    for (const auto& entity : entities.dataList) {
        entity->GetStat(eSTAT::atk);
        entity->GetStat_Defence(eSTAT::atk);
        entity->GetMaxExp(entity->GetLevel() + 2);
        entity->GetOpenSkill();
        entity->GetSetBuffList();
        entity->GetEquipBuffList(eBUFF_TARGET::team);
        entity->GetHaveTotalPiece();
        entity->IsSuperUltimate();
        SaveData_Inven::GetEquipStat(entity->GetItemSaveDataList(), eSTAT::atk, eSTAT_USE_TYPE::add,
                                     entity->getRecord());
    }
    SaveData_Deck& decks = *SaveData_Deck::Instance();
    decks.GetTypicalEntity();
    for (eSTAGE_TYPE type : {eSTAGE_TYPE::easy, eSTAGE_TYPE::pvp, eSTAGE_TYPE::cragmere}) {
        // GetSelectDeckGroup has to give a deck for each of these types, as the pointer isn't
        // checked. Each deck then goes to both the pvp and the cragmere list, whatever its own
        // type.
        const auto deck = decks.GetSelectDeckGroup(type);
        deck->SetInitApplyBuff();
        deck->GetZibbetCampBuff(5);
        deck->GetBuff();
        deck->GetEntityCount();
        SaveData_Pvp::GetDeckList(*deck);
        SaveData_Cragmere::GetDeckList(*deck);
    }
    SaveData_Tamer& tamers = *SaveData_Tamer::Instance();
    tamers.GetSelectBuff();
    for (const auto& tamer : tamers.dataList) tamer->GetSkillRecord();
}

void AskItems() {
    SaveData_Inven& inven = *SaveData_Inven::Instance();
    for (const auto& item : inven.dataList) {
        item->GetNeedMaxExp();
        // This is the largest int32_t, so adding anything positive to it in 32 bits would
        // overflow, which a sanitizer can report.
        item->GetNextLevel(INT32_MAX);
        item->GetCurExp();
        item->GetTitleStat(eSTAT::atk, eATTRI::sol, eSET_TYPE::ka, eSTAT_USE_TYPE::rate);
        inven.IsHaveUpgradeTamerItem(item.get());
        SaveData_Wealth::Instance()->GetWealth(item->tableIdx);
    }
    inven.IsFullInven(1);
    inven.IsAlarmLuckBox();
    SaveData_Post::Instance()->GetItemCnt();
    for (const auto& mail : SaveData_Post::Instance()->dataList) mail->getTitle();
    SaveData_Shop& shop = *SaveData_Shop::Instance();
    for (const auto& box : shop.timeBoxInfoList) box->GetOpenNeedCash();
    for (const auto& [page, info] : shop.m_dicEventShopData) info->GetLastTime();
    shop.IsAlarmTimeBox();
    for (const auto& draw : SaveData_Gacha::Instance()->gachaDiscountDataList) draw->GetRemainTime_Str();
}

void AskProgress() {
    SaveData_Stage& stages = *SaveData_Stage::Instance();
    // Types are tried by number, 0 to 26. Most have no stage among those World adds, which are of
    // types 1 to 8 and tower.
    for (int32_t type = 0; type <= 26; ++type) {
        stages.IsEnableStage(static_cast<eSTAGE_TYPE>(type), 1, 2);
        stages.GetPlayEnableCnt(static_cast<eSTAGE_TYPE>(type));
        stages.IsStageOpne(static_cast<eSTAGE_TYPE>(type));
    }
    SaveData_Quest::Instance()->GetFirstRewardAchi();
    SaveData_Attendance::Instance()->IsAllReceive();
    SaveData_Event::Instance()->CostEvent.IsHaveReward();
    for (const auto& group : SaveData_Event::Instance()->CostEvent.CostEventGroupList) group->Sort();
    for (const auto& buff : SaveData_User::Instance()->campBuffDataList) buff->GetStatValue(1);
}

void AskOthers() {
    SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
    for (const auto& opponent : ladders.GetDataInfo(ePVP_TYPE::pvp).charInfoList) {
        opponent->GetDeckBuff();
        for (const PvpZibbetInfo& zibbet : opponent->zibbetInfoList) {
            zibbet.GetSetBuffList();
            zibbet.GetEquipBuffList();
            zibbet.GetSkillLv(4);
        }
    }
    ladders.towerOwnerGroup.IsAllClear();
    ladders.towerOwnerGroup.GetTotalTime();
    for (const auto& floor : ladders.towerOwnerGroup.dataList) floor->GetClearTimeStr();
    SaveData_Guild& guild = *SaveData_Guild::Instance();
    // The guild, the latest chat line and, further down, the map's detail, the user data and the
    // repository may be missing after an input that never sent them, hence the checks.
    if (guild.m_GuildInfo) guild.m_GuildInfo->getMaxCnt();
    for (const auto& member : guild.m_MemberList) member->getLoginTime();
    SaveData_Notification::Instance()->IsGuildAlram();
    if (const auto line = SaveData_Chat::Instance()->getLatestChat()) line->IsIconDest();
    SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    for (const auto& map : island.isLandMapInfos) {
        map->getTickCnt();
        map->getLastShieldTime();
        // The loop is still walking isLandMapInfos here, so CheckUnplugMap must not add or remove
        // maps.
        island.CheckUnplugMap(map->m_MapID);
    }
    if (island.detailMap) island.detailMap->getTickCnt();
    if (island._userData) island._userData->GetDeckBuff();
    island.CheckUseAllZibbet();
    island.CheckDay();
    island.getBuySlotRecord();
    if (island.m_BattleMapReposit) {
        island.m_BattleMapReposit->getCurInven();
        island.m_BattleMapReposit->getNextUpgradeRecord();
    }
}
}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    // World outlives the call and serves the later inputs as well, so nothing below may change it,
    // and a body is copied before it is altered.
    static World world;
    const Log::Capture log;
    const uint8_t* const end = data + size;
    // Past the end this gives 0, so an input may stop anywhere and its last answer is still
    // applied.
    const auto Next = [&] { return data < end ? *data++ : uint8_t{0}; };
    // Two bytes reach positions up to 65,535, where one would stop at 255 and leave the rest of a
    // longer body untouched.
    const auto Next16 = [&] { return static_cast<size_t>(Next() << 8 | Next()); };

    // The singletons outlive the call too. Without a fresh start, what one input left behind would
    // carry over to the next.
    Server::Instance()->InitSaveData();
    while (data < end) {
        const size_t kind = Next() % world.answers.size();
        Bytes body = world.answers[kind].valid;
        // Up to seven bytes are overwritten. C++ evaluates the right side of an assignment first,
        // so the new value is read before the position. For example, the input 4, 1, 9, 0, 0, 0
        // takes the EndStage answer, makes one change, sets byte 0 to 9, and applies the body
        // uncut and as its own kind.
        for (int changes = Next() % 8; changes > 0; --changes) body[Next16() % body.size()] = Next();
        // Of its bits, 1 cuts the body and 2 gives it to a kind that a further byte picks, so 3
        // does both. The higher bits are ignored.
        const uint8_t how = Next();
        // The + 1 lets the full length come up too: a body of 100 bytes keeps 0 to 100. The cut
        // follows the changes, which need a body that isn't empty.
        if (how & 1) body.resize(Next16() % (body.size() + 1));
        // Now and then it comes as another answer than it is.
        world.answers[how & 2 ? Next() % world.answers.size() : kind].apply(body);
    }
    Time::Advance(1);
    Server::Instance()->UpdateLogic();
    AskCreatures();
    AskItems();
    AskProgress();
    AskOthers();
    return 0;
}
