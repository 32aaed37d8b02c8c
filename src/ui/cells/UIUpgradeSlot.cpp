/*
 * Shows a material's icon and a count text that the caller has already formatted. The overloads
 * form a chain from item to record to icon path, and the last one does the drawing.
 */
#include "ui/cells/UIUpgradeSlot.h"

#include "state/item/ItemSaveData.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIUpgradeSlot> registered;
}  // namespace

void UIUpgradeSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textCount", TextCount);
}

void UIUpgradeSlot::Open(const ItemRecord* record, const std::string& count) {
    // Without a record the cell still opens, but its icon, text and text colour are not written.
    record ? Open(record->icon, count) : UISlot::Open();
}

void UIUpgradeSlot::Open(const std::shared_ptr<ItemSaveData>& item, const std::string& count) {
    Open(item ? item->getRecord() : nullptr, count);
}

void UIUpgradeSlot::Open(const std::string& iconPath, const std::string& count) {
    UISlot::Open();
    SetTextColor(TextCount, {1, 1, 1, 1});
    SetIcon(icon, iconPath);
    SetText(TextCount, count);
}

void UIUpgradeSlot::OpenSample() {
    // Both places take the same argument, so a count of 5 reads "5/5".
    if (const auto item = Sample::Item(eITEM_TYPE::piece)) Open(item, Format("{0}/{0}", item->count));
}
