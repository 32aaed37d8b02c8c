/*
 * Draws the line-up of a battle on grids of three by three, one grid for each wave of a stage or a
 * single grid for an opponent's team. The dialog passes its source to UIWaveInfo, which fills a
 * list of slots, and each slot opens the cells at the creatures' positions. A slot holds either a
 * wave or an opponent: each Open with a source clears the other one, because ResetData picks what
 * to draw by which is set.
 */
#include "screens/stage/ready/UIWaveInfoDlg.h"

#include "state/social/PvpCharInfo.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/WaveTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIEntitySlot.h"

namespace {
constexpr int kGridSide = 3;

const Registered<UIWaveInfoSlot> registeredSlot;
const Registered<UIWaveInfo> registeredList;
const Registered<UIWaveInfoDlg> registered;

// The index holds the row in its tens and the column in its units, both counted from 1: 23 is row
// 2, column 3. 14 fails on column 4 and 30 on column 0, so neither gets a cell.
bool IsOnGrid(const WaveData& enemy) {
    const int row = enemy.areaIdx / 10, column = enemy.areaIdx % 10;
    return row >= 1 && row <= kGridSide && column >= 1 && column <= kGridSide;
}

const StageRecord* SampleStage() {
    return Sample::Stage(10);
}
}  // namespace

void UIWaveInfoSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textWaveIdx", textWaveIdx)("entitySlot", entitySlotList);
}

void UIWaveInfoSlot::Open(const WaveRecord* record, int waveIdx) {
    Open();
    m_waveRecord = record;
    // ResetData looks at the opponent first, so one left from an earlier use would be drawn
    // instead of the wave.
    m_pvpCharInfo = nullptr;
    SetText(textWaveIdx, Format("{0}", waveIdx));
    ResetData();
}

void UIWaveInfoSlot::Open(const std::shared_ptr<PvpCharInfo>& opponent, int waveIdx) {
    Open();
    m_waveRecord = nullptr;
    m_pvpCharInfo = opponent;
    SetText(textWaveIdx, Format("{0}", waveIdx));
    ResetData();
}

void UIWaveInfoSlot::OpenSample() {
    Open(SampleStage()->GetLastWave(), 1);
}

void UIWaveInfoSlot::ResetData() {
    // All cells are closed first, so a creature from the previous source can't stay in a cell that
    // is now empty.
    CloseEntitySlot();
    if (m_pvpCharInfo) return ResetData_Pvp();
    if (!m_waveRecord) return;
    for (const WaveData& enemy : m_waveRecord->waveDataList) {
        // An enemy off the grid or without an entity record is skipped, and the others are still
        // drawn.
        UIEntitySlot* slot = IsOnGrid(enemy) ? GetEntitySlot(enemy.getPosIdx()) : nullptr;
        const EntityRecord* record = enemy.getEntityRecord();
        if (slot && record) slot->Open(record);
    }
}

void UIWaveInfoSlot::ResetData_Pvp() {
    const std::vector<PvpZibbetInfo>& team = m_pvpCharInfo->zibbetInfoList;
    // The first three in list order are taken, whatever their positions: a team of five shows
    // three and a team of two shows two.
    for (int i = 0; i < kShownOpponents && i < std::ssize(team); ++i) {
        UIEntitySlot* slot = GetEntitySlot(team[i].pos);
        const EntityRecord* record = team[i].getRecord();
        if (slot && record) slot->Open(record);
    }
}

UIEntitySlot* UIWaveInfoSlot::GetEntitySlot(int position) const {
    // Positions count from 1 and the list from 0, so position 9 is entry 8. Position 0, or one
    // past the bound cells, gives null.
    return position >= 1 && position <= std::ssize(entitySlotList) ? entitySlotList[position - 1].Get()
                                                                   : nullptr;
}

void UIWaveInfoSlot::CloseEntitySlot() {
    for (UIEntitySlot* slot : entitySlotList) slot->Close();
}

// UIWaveInfo

void UIWaveInfo::Widgets(Binder& bind) {
    bind("slotPath", slotPath)("content", attach);
}

void UIWaveInfo::OnCreate() {
    // The list is given the parent and the slot path here, so both must be bound before OnCreate
    // runs.
    m_slotList = {nullptr, attach, slotPath, [this](UIWaveInfoSlot* slot) { OnClick_Slot(slot); }};
}

void UIWaveInfo::Open(const StageRecord* record, SlotAction action) {
    Open();
    if (!record) return;
    m_slotAction = std::move(action);
    const std::vector<int32_t>& waves = record->waveIdxList;
    // The wave list holds keys into the wave table, while the number shown is the place in the
    // list plus 1. A null record still leaves a numbered grid, with its cells empty.
    m_slotList.FillCount(static_cast<int>(waves.size()), [&](UIWaveInfoSlot& slot, int i) {
        slot.Open(TableMgr::Instance()->waveTable->GetRecord(waves[i]), i + 1);
    });
}

void UIWaveInfo::Open(const std::shared_ptr<PvpCharInfo>& opponent, SlotAction action) {
    Open();
    if (!opponent) return;
    m_slotAction = std::move(action);
    m_slotList.FillCount(1, [&](UIWaveInfoSlot& slot, int) { slot.Open(opponent, 1); });
}

void UIWaveInfo::OpenSample() {
    Open(SampleStage(), {});
}

void UIWaveInfo::OnClick_Slot(UISlot* slot) {
    // The action is called through a copy, so it may reopen this list and replace m_slotAction
    // while it runs.
    if (SlotAction action = m_slotAction; action && slot) action(slot);
}

// UIWaveInfoDlg

void UIWaveInfoDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("WaveInfo", WaveInfo);
}

void UIWaveInfoDlg::Open(const StageRecord* record) {
    Open();
    // The empty action makes clicks on a wave do nothing.
    if (record) WaveInfo->Open(record, {});
}

void UIWaveInfoDlg::Open(const std::shared_ptr<PvpCharInfo>& opponent, const StageRecord*) {
    Open();
    if (opponent) WaveInfo->Open(opponent, {});
}

void UIWaveInfoDlg::OpenSample() {
    Open(SampleStage());
}
