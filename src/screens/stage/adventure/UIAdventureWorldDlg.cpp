/*
 * Lets the player pick a chapter of the difficulty that is selected on the map page. A first press
 * on a cell selects it, and a second press or the enter button opens that chapter on the map page
 * and closes the picker. Changes of m_selectSlot go through Select, which keeps the highlight and
 * the enter button in step with it.
 */
#include "screens/stage/adventure/UIAdventureWorldDlg.h"

#include "screens/stage/adventure/UIAdventureDlg.h"
#include "screens/stage/adventure/UIAdventureStageDlg.h"
#include "screens/stage/adventure/UIChapterMap.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIDrop.h"

namespace {
constexpr int32_t kTextChapter = 278;

const Registered<UIWorldStageSlot> registeredSlot;
const Registered<UIAdventureWorldDlg> registeredWorldPage;
}  // namespace

void UIWorldStageSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textNumber", textNumber)("Clear", Clear)("Lock", Lock);
}

void UIWorldStageSlot::Open(eSTAGE_TYPE type, int chapter) {
    Open();
    // Both fields must be set before ResetData, which reads them.
    m_stageType = type;
    m_group = chapter;
    ResetData();
}

void UIWorldStageSlot::OpenSample() {
    Open(eSTAGE_TYPE::easy, 1);
}

void UIWorldStageSlot::ResetData() {
    SaveData_Stage* progress = SaveData_Stage::Instance();
    // A chapter counts as playable when its first stage is.
    const bool isPlayable = progress->IsEnableStage(m_stageType, m_group, 1);
    SetText(textNumber, Format(GetText(kTextChapter), m_group));
    // The number is padded to two digits, so chapter 3 loads image_stage_03.
    SetIcon(icon, Format("Icon/stage/image_stage_{0:00}", m_group));
    // Every redraw drops the highlight, so the dialog's ResetData has to select its cell again
    // afterwards.
    SetSelect(false);
    SetImgActive(Clear, progress->IsLastStageClear(m_stageType, m_group));
    SetImgActive(Lock, !isPlayable);
    SetBtnEnable(btnClick, isPlayable);
}

void UIAdventureWorldDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("slots", slots)("btnEnter", btnEnter);
}

void UIAdventureWorldDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnEnter, [this] { OnClick_Enter(); });
    for (UIWorldStageSlot* slot : slots)
        slot->clickSlotAction = [this, slot](UISlot*) { OnClick_StageSlot(slot); };
}

void UIAdventureWorldDlg::Open() {
    UIDialog::Open();
    int chapter = 0;
    // Chapters are counted from 1, so the first cell shows chapter 1.
    for (UIWorldStageSlot* slot : slots) slot->Open(adventurDlg->stageDlg->getStageType(), ++chapter);
    Select(nullptr);
}

void UIAdventureWorldDlg::Close() {
    UIDialog::Close();
    Select(nullptr);
}

void UIAdventureWorldDlg::ResetData() {
    for (UIWorldStageSlot* slot : slots) slot->ResetData();
    Select(m_selectSlot);
}

void UIAdventureWorldDlg::Select(UIWorldStageSlot* slot) {
    // Unlighting comes first, so selecting the same cell again leaves it lit.
    if (m_selectSlot) m_selectSlot->SetSelect(false);
    m_selectSlot = slot;
    if (slot) slot->SetSelect(true);
    SetBtnEnable(btnEnter, slot != nullptr);
}

void UIAdventureWorldDlg::OnClick_StageSlot(UIWorldStageSlot* slot) {
    if (slot == m_selectSlot)
        OnClick_Enter();
    else
        Select(slot);
}

void UIAdventureWorldDlg::OnClick_Enter() {
    if (!m_selectSlot) return;
    // The chapter must be read before Close, which sets m_selectSlot to null.
    adventurDlg->stageDlg->Open(m_selectSlot->getGroup());
    Close();
}
