/*
 * Shows an item's current and next grade with the price, and runs the caller's action if the
 * player agrees. The price arrives as finished text, so nothing is checked or paid here.
 */
#include "screens/collection/tamer/UIItemGradeUpDlg.h"

#include "screens/collection/tamer/TamerEquipment.h"
#include "state/item/ItemSaveData.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
const Registered<UIItemGradeUpDlg> registered;
}  // namespace

void UIItemGradeUpDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("curSlot", curSlot)("nextSlot", nextSlot)("imgCost", imgCost)("textCost", textCost)("btnOk", btnOk);
}

void UIItemGradeUpDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnOk, [this] { OnClick_Ok(); });
}

void UIItemGradeUpDlg::Open(const std::shared_ptr<ItemSaveData>& cur, const std::string& costText,
                            const std::string& costIcon, std::function<void()> okAction) {
    Open();
    // An action left from an earlier opening is dropped first; without a next grade the OK button
    // then only closes the dialog.
    m_okAction = nullptr;
    const ItemRecord* record = cur ? cur->getRecord() : nullptr;
    const ItemRecord* next = record ? Equipment::NextGrade(*record) : nullptr;
    if (!next) return;
    m_okAction = std::move(okAction);
    curSlot->Open(record);
    nextSlot->Open(next);
    SetText(textCost, costText);
    SetIcon(imgCost, costIcon);
}

void UIItemGradeUpDlg::OpenSample() {
    Open(TamerEquipment::FullSample(), "1000", AssetDefine::GetIconPath(eASSET_KIND::gold, 0), {});
}

void UIItemGradeUpDlg::OnClick_Ok() {
    // The action is taken out of the member before it runs, so a repeated click cannot run it
    // twice.
    if (const auto action = std::exchange(m_okAction, nullptr)) action();
    Close();
}
