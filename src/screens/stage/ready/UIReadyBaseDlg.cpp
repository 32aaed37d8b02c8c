/*
 * Works out the enemies, rewards and entry cost that a stage shows before its battle, and gives
 * the ready dialogs a common base. Enemies and rewards are sorted into a Row, whose two parts fill
 * two slot lists under one parent. A derived dialog sets stageRecord first and then calls the
 * Reset methods that it needs, since these, the team editor and the start strategy all depend on
 * that record.
 */
#include "screens/stage/ready/UIReadyBaseDlg.h"

#include "screens/stage/team/UIDeckDlg_Renew.h"
#include "state/account/SaveData_Wealth.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/stage/DefWaveTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/WaveTable.h"
#include "ui/Screen.h"
#include "ui/team/UIDeckTabGroup.h"

namespace {
constexpr int32_t kTextEditTeam = 738;
constexpr int32_t kTextEmptyTeamTitle = 5000037;

/// The entries of a row. Bosses and time boxes stand out, and come first.
template <class Entry>
struct Row {
    // Null entries are dropped, so lookup results can be passed in unchecked. The row keeps bare
    // pointers, so what they point to must outlive it.
    void Add(const Entry* entry, bool standsOut) {
        if (entry) (standsOut ? emphasis : normal).push_back(entry);
    }

    std::vector<const Entry*> emphasis, normal;
};

Row<EntityRecord> GetLaneEnemies(const StageRecord& stage) {
    const TableMgr& tables = *TableMgr::Instance();
    Row<EntityRecord> row;
    // A lane's timetable has the stage's id, or else the id of the stage's first wave, which the battle uses.
    const bool isByStage = tables.defWaveTable->IsHasRecord(stage.index) || stage.waveIdxList.empty();
    // For stage 40 with waves 7 and 8, the id is 40 if the table has it, and otherwise 7. Without
    // waves it stays 40, which keeps waveIdxList[0] from reading an empty list.
    const DefWaveRecord* wave =
        tables.defWaveTable->GetRecord(isByStage ? stage.index : stage.waveIdxList[0]);
    if (!wave) return row;
    // Ids of 0 or less stand for no creature, here and in the slots below. A creature that fills
    // two slots is listed twice.
    if (wave->m_bossIdx > 0) row.Add(tables.entityTable->GetRecord(wave->m_bossIdx), true);
    for (int32_t id : wave->slotList)
        if (id > 0) row.Add(tables.entityTable->GetRecord(id), false);
    return row;
}

Row<EntityRecord> GetEnemies(const StageRecord& stage) {
    // A lane is handled before the waves are looked at, because its enemies come from its
    // timetable.
    if (stage.stageType == eSTAGE_TYPE::defence) return GetLaneEnemies(stage);
    Row<EntityRecord> row;
    const WaveRecord* wave = stage.GetLastWave();
    if (!wave) return row;
    const CragmereMapDetail* map = SaveData_Cragmere::Instance()->detailMap.get();
    // With m_CSN above 0 the defenders replace the wave's enemies, and none of them stands out.
    // The stage still needs a last wave to get this far.
    if (stage.stageType == eSTAGE_TYPE::cragmere && map && map->m_CSN > 0) {
        for (const CragmereUserData& defender : map->_fileUserDatas)
            row.Add(TableMgr::Instance()->entityTable->GetRecord(defender.m_ZibbetIdx), false);
        return row;
    }
    for (const WaveData& enemy : wave->waveDataList)
        if (const EntityRecord* record = enemy.getEntityRecord())
            row.Add(record, record->entityKind == eENTITY_KIND::boss);
    return row;
}

bool IsTimeBox(const RewardData& line) {
    const ItemRecord* item = line.getItemRecord();
    // A reward line without an item record counts as no time box.
    return item && item->itemType == eITEM_TYPE::timeBox;
}

bool HasTimeBox(int32_t rewardId) {
    const RewardRecord* reward = TableMgr::Instance()->rewardTable->GetRecord(rewardId);
    return reward && std::ranges::any_of(reward->rewardList, IsTimeBox);
}

/// An event stage shows its first reward only, and a nest only the first line of that.
Row<RewardData> GetEventRewards(const StageRecord& stage, const RewardGroupRecord& group) {
    Row<RewardData> row;
    if (group.rewardList.empty()) return row;
    const RewardRecord* reward = TableMgr::Instance()->rewardTable->GetRecord(group.rewardList.front());
    if (!reward) return row;
    for (const RewardData& line : reward->rewardList) {
        row.Add(&line, false);
        // The break comes after the line is added, so a nest gets one line and not zero.
        if (stage.stageType == eSTAGE_TYPE::nest) break;
    }
    return row;
}

Row<RewardData> GetRewards(const StageRecord& stage) {
    // An event stage takes the regular rewards whether or not it has been cleared; other stages do
    // so only after a clear.
    const bool isRegular = stage.IsEventStage() || SaveData_Stage::Instance()->IsClearStage(&stage);
    const RewardGroupRecord* group = isRegular ? stage.getRewardRecord() : stage.getFirstRewardRecord();
    Row<RewardData> row;
    if (!group) {
        Log::Warning("UIStagePopupDlg-ResetRewardList::NULL GroupRecord. ");
        return row;
    }
    if (stage.IsEventStage()) return GetEventRewards(stage, *group);

    TableMgr& tables = *TableMgr::Instance();
    // Two rewards that both have a time box, or both lack one, compare as equal. A sort needs
    // this: answering true both ways round would break its ordering rule.
    const auto timeBoxFirst = [](int32_t a, int32_t b) { return HasTimeBox(a) && !HasTimeBox(b); };
    for (int32_t id : tables.rewardGroupTable->GetSortRewardList(*group, timeBoxFirst)) {
        const RewardRecord* reward = tables.rewardTable->GetRecord(id);
        // A reward without a record or lines ends the list, so the ids sorted after it are not
        // shown.
        if (!reward || reward->rewardList.empty()) break;
        for (const RewardData& line : reward->rewardList) {
            // The line decides, not its reward: in a reward with a time box and gold, the box
            // stands out and the gold goes to the normal part.
            row.Add(&line, IsTimeBox(line));
            if (reward->rewardType == 0) break;  // one line is drawn, and the first stands for all
        }
    }
    return row;
}

/// Two lists share a parent, where their cells stand in the order in which they were made.
template <class Slot>
void MoveToFront(const UISlotList<Slot>& list) {
    // Two cells get places 0 and 1, which moves the other children of the parent behind them and
    // keeps the order within the list.
    int place = 0;
    for (Slot* slot : list.getSlotList()) slot->Object()->SetSiblingIndex(place++);
}
}  // namespace

// The amount is the stage's stamina except for a tower, which costs one try: with a stamina of 5,
// a tower shows 1 and a ladder stage 5. Types not named here pay in hearts.
EntryCost::EntryCost(const StageRecord& stage) : amount(stage.stamina) {
    if (stage.stageType == eSTAGE_TYPE::pvp) kind = eKIND::pvp;
    if (stage.stageType == eSTAGE_TYPE::event_Pvp) kind = eKIND::eventPvp;
    if (stage.stageType == eSTAGE_TYPE::tower) {
        kind = eKIND::tower;
        amount = 1;
    }
}

bool EntryCost::IsShort() const {
    // Only hearts are compared with what the player has. False for another kind does not tell
    // whether tries are left.
    return kind == eKIND::heart && SaveData_Wealth::Instance()->IsShort(eASSET_KIND::heart, amount);
}

std::shared_ptr<Command> ReopenStageReady(const StageRecord* stage) {
    // The command keeps the pointer and not a copy, so the record must still exist when the
    // command runs.
    return std::make_shared<Command_Reopen>(
        [stage](UILobbyScene& lobby) { return lobby.OpenStageReadyDlg(stage); });
}

std::vector<const EntityRecord*> GetStageEnemies(const StageRecord& stage) {
    Row<EntityRecord> row = GetEnemies(stage);
    // With boss B in one part and a, b in the other, the result is B, a, b.
    row.emphasis.insert(row.emphasis.end(), row.normal.begin(), row.normal.end());
    return row.emphasis;
}

void UIReadyBaseDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    // The reward parent is optional, so a layout may do without a reward row.
    bind("Attach_Monster", Attach_Monster).Maybe("Attach_Reward", Attach_Reward);
    bind("deckTabGroup", deckTabGroup)("textTitle", TextStageName);
    bind("BtnWave", BtnWave)("BtnDeck", BtnDeck)("BtnStart", BtnStart);
}

void UIReadyBaseDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    slotList_Monster = {nullptr, Attach_Monster, "UI/Slot/UIEntitySlot_Renew"};
    slotList_EmphasisMonster = {nullptr, Attach_Monster, "UI/Slot/UIEntityEmphasisSLot_Renew"};
    slotList_Reward = {nullptr, Attach_Reward, "UI/Slot/UIRewardSlot_Renew"};
    slotList_EmphasisReward = {nullptr, Attach_Reward, "UI/Slot/UIRewardEmphasisSlot_Renew"};
    SetBtn(BtnStart, [this] { OnClick_Start(); });
    SetBtn(BtnDeck, [this] { OnClick_Deck(); });
    SetBtn(BtnWave, [this] { OnClick_Wave(); });
}

void UIReadyBaseDlg::ResetData() {
    if (!stageRecord) return;
    const CragmereMapDetail* map = SaveData_Cragmere::Instance()->detailMap.get();
    // Until the map's details are there, a territory falls back to the stage's own name.
    const bool isTerritory = stageRecord->stageType == eSTAGE_TYPE::cragmere && map;
    SetText(TextStageName,
            isTerritory ? Format(GetText(kTextTerritory), map->m_MapId) : stageRecord->getName());
}

void UIReadyBaseDlg::ResetTabSlot() {
    deckTabGroup->Open(stageRecord, [this](UIDeckTabSlot* tab) { OnClick_Tab(tab); });
}

void UIReadyBaseDlg::ResetMonsterSlot() {
    const Row<EntityRecord> row = stageRecord ? GetEnemies(*stageRecord) : Row<EntityRecord>{};
    slotList_EmphasisMonster.Fill(row.emphasis);
    slotList_Monster.Fill(row.normal);
    // This has to follow the fills, since it places the cells that they have opened.
    MoveToFront(slotList_EmphasisMonster);
}

void UIReadyBaseDlg::ResetRewardSlot() {
    const Row<RewardData> row = stageRecord ? GetRewards(*stageRecord) : Row<RewardData>{};
    const auto open = [this](UIRewardSlot_Renew& slot, const RewardData* line) {
        // Reading stageRecord unchecked works because without a stage the row is empty and this is
        // not called for a line.
        slot.Open(*line, stageRecord->stageType != eSTAGE_TYPE::nest);
    };
    slotList_EmphasisReward.Fill(row.emphasis, open);
    slotList_Reward.Fill(row.normal, open);
    MoveToFront(slotList_EmphasisReward);
}

bool UIReadyBaseDlg::CheckTeam(const DeckSaveDataGroup& team, int32_t refusalText) {
    if (team.GetEntityCount() > 0) return true;
    // The pop-up does not hold up the caller: false is returned at once, and the editor opens
    // later if the player agrees.
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(refusalText), Guard([this] { OnClick_Deck(); }),
                                          GetText(kTextEmptyTeamTitle), GetText(kTextEditTeam),
                                          GetText(kTextOk));
    return false;
}

StageStart* UIReadyBaseDlg::GetStageStart() {
    // The group chooses by the stage, so the record is set anew before each request.
    stageStartGroup.SetStageRecord(stageRecord);
    return stageStartGroup.GetStageStart();
}

void UIReadyBaseDlg::OnClick_Deck() {
    if (stageRecord) LeaveFor<UIDeckDlg_Renew>(stageRecord);
}

void UIReadyBaseDlg::OnClick_Close() {
    UILobbyDlg::OnClick_Close();
    // Closing a territory's dialog turns the lobby's bar off; closing one for another stage, or
    // for none, turns it on.
    const bool isIsland = stageRecord && stageRecord->stageType == eSTAGE_TYPE::cragmere;
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->SetActiveNaviBar(!isIsland);
}
