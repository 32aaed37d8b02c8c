/*
 * Draws an equipment set as a row of icons in which the position is the socket number. One Open
 * compares the row with what a creature wears and picks the bright or the dark colour; the other
 * uses just the first icon, for a single item.
 */
#include "ui/displays/UIShowSetIcon.h"

#include "state/creature/EntitySaveData.h"
#include "state/item/ItemSaveData.h"
#include "tables/creature/SetTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr Color kLit{1, 1, 1, 1}, kDark{0, 0, 0, 0.6f};

const Registered<UIShowSetIcon> registered;

// True when the wearer has a piece of the same set in this very socket; a null wearer or a piece
// without a record counts as not worn.
bool Wears(const EntitySaveData* wearer, int socket, int32_t setInfo) {
    const auto worn = wearer ? wearer->GetItemSaveData(socket) : nullptr;
    return !ItemSaveData::IsEmpty(worn.get()) && worn->getRecord() && worn->getRecord()->setInfo == setInfo;
}
}  // namespace

void UIShowSetIcon::Widgets(Binder& bind) {
    bind("icon", icons);
}

void UIShowSetIcon::Open(const ItemRecord* record) {
    if (!record || icons.empty()) return;
    // The row may still hold a whole set from an earlier call, so it is cleared before the first
    // icon is written.
    SetIcon(icons, "");
    SetIcon(icons.front(), record->icon);
    SetColor(icons.front(), kLit);
}

void UIShowSetIcon::Open(const std::shared_ptr<EntitySaveData>& wearer,
                         const std::shared_ptr<ItemSaveData>& item) {
    Open();
    const ItemRecord* record = item ? item->getRecord() : nullptr;
    const SetRecord* set = record ? record->getSetRecord() : nullptr;
    if (!set) return;
    for (int socket = 0; socket < std::ssize(icons); ++socket) {
        // With 6 icons and a set of 4 pieces, sockets 0 to 3 are drawn, then socket 4 logs the
        // error and ends the loop.
        if (socket >= std::ssize(set->setIconList))
            return Log::Error(Format("over : {0} : {1}", item->tableIdx, set->setIconList.size()));
        SetIcon(icons[socket], set->setIconList[socket]);
        // The item's own socket is lit even when the creature does not wear the item.
        const bool isLit = socket == record->socket || Wears(wearer.get(), socket, record->setInfo);
        SetColor(icons[socket], isLit ? kLit : kDark);
    }
}

void UIShowSetIcon::OpenSample() {
    Open(Sample::Creature(), Sample::Item(eITEM_TYPE::equip));
}
