/*
 * Shows a creature from one of three sources: owned save data, a plain record or an opponent's
 * info. The three forms go through OpenUnmarked, which stores the source and clears the marks, and
 * they draw the picture and the grade with ShowLook. getRecord hides which of the two fields is
 * filled, so ResetData treats an owned creature and a plain record alike.
 */
#include "ui/cells/UIEntitySlot.h"

#include "state/social/PvpCharInfo.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIEntitySlot> registered;
const Registered<UIEntityRenewSlot> registeredRenew;
}  // namespace

void UIEntitySlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("imgFrame", imgFrame).Maybe("imgBack", imgBack).Maybe("attribute", attribute);
    bind.Maybe("grade", grade).Maybe("textName", textName).Maybe("textLevel", textLevel);
    bind.Maybe("imgBookMark", imgBookMark).Maybe("imgBossMark", imgBossMark).Maybe("imgEquip", imgEquip);
    bind.Maybe("imgLock", imgLock).Maybe("iconLock", iconLock);
    bind.Maybe("imgAlram", imgAlram).Maybe("imgEmpty", imgEmpty);
}

void UIEntitySlot::OpenEmpty() {
    UISlot::Open();
    SetShow(false);
    SetImgActive(imgEmpty, true);
}

void UIEntitySlot::OpenUnmarked(std::shared_ptr<EntitySaveData> saveData, const EntityRecord* record) {
    UISlot::Open();
    SetImgActive({imgEquip, imgBookMark, imgEmpty, imgAlram}, false);
    // Both fields are assigned even when one is null. getRecord prefers m_record, so a record left
    // from an earlier use would hide the new save data.
    m_saveData = std::move(saveData);
    m_record = record;
}

void UIEntitySlot::Open(const PvpZibbetInfo& pvpInfo) {
    OpenUnmarked(nullptr, pvpInfo.getRecord());
    SetLock(false);
    SetImgActive(imgBossMark, false);
    // The opponent's grade goes straight to the picture and is not stored in the cell.
    if (m_record) ShowLook(*m_record, pvpInfo.grade);
}

void UIEntitySlot::Open(const EntityRecord* record) {
    OpenUnmarked(nullptr, record);
    ResetData();
}

void UIEntitySlot::Open(const std::shared_ptr<EntitySaveData>& saveData) {
    OpenUnmarked(saveData, nullptr);
    ResetData();
}

void UIEntitySlot::OpenSample() {
    Open(Sample::Creature());
}

void UIEntitySlot::ResetData() {
    const EntityRecord* record = getRecord();
    if (!record) return;
    if (record->team == eTEAM::user) {
        SetText(textName, record->getName());
        SetText(textLevel, m_saveData ? Format("Lv.{0}", m_saveData->GetLevel()) : "");
    }
    SetImgActive(imgBossMark, record->entityKind == eENTITY_KIND::boss);
    SetIcon(iconLock, record->icon);
    SetLock(false);
    // An owned creature shows the grade in its save data, and a plain record shows the grade from
    // its table.
    ShowLook(*record, m_saveData ? m_saveData->grade : static_cast<int>(record->grade));
}

void UIEntitySlot::ShowLook(const EntityRecord& record, int gradeValue) {
    SetIcon(icon, record.icon);
    for (UIImgSelect* byAttribute : {imgBack, imgFrame, attribute})
        if (byAttribute) byAttribute->SetIndex(static_cast<int>(record.attri));
    // Grades count from 1 and the pictures from 0, so grade 3 selects index 2.
    if (grade) grade->SetIndex(gradeValue - 1);
}

void UIEntitySlot::SetLock(bool show) {
    SetImgActive(imgLock, show);
    SetImgActive(iconLock, show);
}

const EntityRecord* UIEntitySlot::getRecord() const {
    return m_record ? m_record : m_saveData ? m_saveData->getRecord() : nullptr;
}
