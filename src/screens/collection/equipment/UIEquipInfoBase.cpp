/*
 * Draws the parts that equipment dialogs have in common and leaves the rest to the derived class
 * through ResetDetails. OpenPage stores an item or a record and draws it. Each draw also remembers
 * the level and grade shown, and OnInvenChanged compares these with the next draw to choose a
 * cheer.
 */
#include "screens/collection/equipment/UIEquipInfoBase.h"

#include "screens/collection/equipment/Equipment.h"
#include "screens/collection/equipment/UIEquipEffects.h"
#include "screens/collection/growth/UITitleChangeDlg.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowExp.h"
#include "ui/displays/UIShowSetIcon.h"
#include "ui/widgets/UIImgSelect.h"

void UIEquipInfoBase::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textName", textName).Maybe("imgItem", imgItem)("grade", grade)("showExp", showExp);
    bind("setIcon", setIcon)("effects", effects)("buttons", buttons)("dotEvolution", dotEvolution);
    bind("btnLvUp", btnLvUp)("btnEvolution", btnEvolution).Maybe("btnTitleChange", btnTitleChange);
    bind.Maybe("cheerLevel", cheerLevel)("cheerGrade", cheerGrade);
}

void UIEquipInfoBase::OnCreate() {
    UIDialog::OnCreate();
    Watch<SaveData_Inven>([this] { OnInvenChanged(); });
    const auto setBtn = [this](Button* button, std::function<void()> action) {
        // The check runs at each click, not when the button is set up, because the dialog is
        // reused for other items and for bare records.
        const auto forOwnedItem = [this, action] {
            if (!ItemSaveData::IsEmpty(m_itemSaveData.get()) && getRecord()) action();
        };
        SetBtn(button, forOwnedItem, /*isSound=*/false);
    };
    setBtn(btnLvUp, [this] { OnClick_LvUp(); });
    setBtn(btnEvolution, [this] { OnClick_Evolution(); });
    setBtn(btnTitleChange, [this] { UITitleChangeDlg::OpenFor(m_itemSaveData); });
}

void UIEquipInfoBase::OpenPage(std::shared_ptr<ItemSaveData> item, const ItemRecord* record) {
    UIDialog::Open();
    m_itemSaveData = std::move(item);
    m_itemRecord = record;
    SetImgActive(buttons, m_itemSaveData != nullptr);
    // A cheer still active from an earlier opening would otherwise show again with the new item.
    SetImgActive({cheerLevel, cheerGrade}, false);
    // This returns effects to its first tab and must come before ResetData, whose call to Show
    // keeps the selected tab.
    effects->Open();
    ResetData();
}

const ItemRecord* UIEquipInfoBase::getRecord() const {
    return m_itemSaveData ? m_itemSaveData->getRecord() : m_itemRecord;
}

void UIEquipInfoBase::ResetData() {
    const ItemRecord* record = getRecord();
    if (!record) return;
    if (m_itemSaveData) {
        showExp->Open(m_itemSaveData);
        effects->Show(m_itemSaveData);
        m_shownLevel = m_itemSaveData->GetLevel();
    } else {
        showExp->Open(record->getMaxLv(), record->getMaxLv(), 0, 0);
        effects->Show(record);
    }
    m_shownGrade = record->grade;
    SetText(textName, record->getName());
    SetIcon(imgItem, record->icon);
    // Grades count from 1 and the images from 0, so grade 1 takes image 0.
    grade->SetIndex(record->grade - 1);
    ResetDetails(*record);
}

void UIEquipInfoBase::OnInvenChanged() {
    // ResetData overwrites both fields, so the old values are copied first. If grade and level
    // have both risen, only the grade cheers.
    const int level = m_shownLevel, oldGrade = m_shownGrade;
    ResetData();
    if (m_shownGrade > oldGrade)
        Equipment::Cheer(cheerGrade);
    else if (m_shownLevel > level && cheerLevel)
        Equipment::Cheer(cheerLevel);
}
