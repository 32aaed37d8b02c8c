#pragma once
#include <cstdint>

class Text;
class UIItemSlot;
struct ItemRecord;

/// What a creature needs to be created, ranked up, evolved or taught.
namespace NeededItem {
/// Shows the item with "held/needed", red when it is short. A tap tells where to get it.
void Show(UIItemSlot* cell, const ItemRecord* item, int64_t held, int64_t needed);
/// Shows gold in the same way, with the price alone.
void ShowGold(UIItemSlot* cell, int64_t price);
/// Writes a price on a button, red when the player cannot pay it.
void ShowPrice(Text* text, int64_t price, bool canPay);

bool HasGold(int64_t price);
/// Returns `HasGold`. When gold is short it offers the way to the exchange.
bool CheckGold(int64_t price);
/// Opens the info of equipment, and the places that give any other item. Null opens nothing.
void OpenSource(const ItemRecord* item);
}  // namespace NeededItem
