/*
 * Shows a creature's total and its single stats, either as they are or as they would be with
 * proposed options on one worn item. For the preview, the item is swapped for an altered copy in a
 * local list, and that list is passed to the displays.
 */
#include "screens/collection/detail/UIStatInfoDlg.h"

#include "state/creature/EntitySaveData.h"
#include "state/item/ItemSaveData.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowStatSlot.h"

namespace {
const Registered<UIStatInfoDlg> registered;
}  // namespace

void UIStatInfoDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("statList_have", statList_have)("totalStat_have", totalStat_have);
}

void UIStatInfoDlg::Open(const std::shared_ptr<EntitySaveData>& creature,
                         const std::shared_ptr<ItemSaveData>& item) {
    Open();
    if (!creature) return;
    totalStat_have->Open(creature);
    for (UIShowStatSlot* line : statList_have) line->Open(creature, eSTAT::none, item);
}

void UIStatInfoDlg::Open(const std::shared_ptr<EntitySaveData>& creature,
                         const PacketData_ItemOptionChange::ItemOptionChange* optionChange,
                         const std::shared_ptr<ItemSaveData>& item) {
    Open();
    if (!creature || !optionChange) return;
    // The list is local, but its pointers still lead to the creature's own items. The matched
    // entry therefore gets a new object before its options are replaced.
    SaveList<ItemSaveData> worn = creature->GetItemSaveDataList();
    const auto changed =
        std::ranges::find_if(worn, [&](const auto& each) { return each->slot == optionChange->itemSlot; });
    // With nothing worn in that slot there is nothing to preview, and the displays keep what they
    // had.
    if (changed == worn.end()) return;
    *changed = std::make_shared<ItemSaveData>(**changed);
    (*changed)->titleDataList = optionChange->titleDataList;
    totalStat_have->Open(creature, worn);
    for (UIShowStatSlot* line : statList_have) line->Open(creature, worn, eSTAT::none, item);
}

void UIStatInfoDlg::OpenSample() {
    Open(Sample::Creature(), nullptr);
}
