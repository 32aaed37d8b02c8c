/*
 * Turns a reward or cost, given as a kind and a number, into an icon path, a name, a description
 * or the currency that pays for it. The picture and text lookups try the fixed currency list
 * first, where the number is ignored, and then use the number as an index into the item or
 * creature table. Overloads that take a reward or a saved item unpack it and pass it on.
 */
#include "core/rules/AssetDefine.h"

#include "core/GameText.h"
#include "core/rules/Define.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/ItemSaveData.h"
#include "tables/TableMgr.h"
#include "tables/base/RewardData.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"

namespace {
// One currency's display data. `name` and `dest` are text indexes for GetText, while `icon` is
// used directly as the path.
struct Wealth {
    eASSET_KIND kind;
    const char* icon;
    int32_t name, dest;
};

/// Null for what is no currency.
const Wealth* FindWealth(eASSET_KIND kind) {
    // Static storage keeps the returned pointers valid after the call. A kind added here also
    // becomes a wealth type for IsWealthType and GetCostType.
    static constexpr Wealth all[] = {
        {eASSET_KIND::cash, "icon/item/icon_cash_01", 90002, 50100000},
        {eASSET_KIND::gold, "icon/item/icon_gold_01", 90001, 50100001},
        {eASSET_KIND::heart, "icon/item/icon_stamina_01", 33, 50100002},
        {eASSET_KIND::point, "icon/item/icon_packagecoinbox_01", 90004, 50100003},
        {eASSET_KIND::mileage, "icon/item/icon_mileage_01", 90009, 80009},
    };
    for (const Wealth& wealth : all)
        if (wealth.kind == kind) return &wealth;
    return nullptr;
}

const ItemRecord* FindItem(int32_t idx) {
    return TableMgr::Instance()->itemTable->GetRecord(idx);
}

bool IsCreature(eASSET_KIND kind) {
    return kind == eASSET_KIND::entity || kind == eASSET_KIND::zibbet;
}
const EntityRecord* FindCreature(int32_t idx) {
    return TableMgr::Instance()->entityTable->GetRecord(idx);
}

// A piece shows the piece_icon of its creature instead of its own icon. The saved creature's
// record decides if there is one, otherwise the table's record for that piece. With no record the
// path is empty, which GetIconPath then logs.
std::string ItemIcon(const ItemRecord& item) {
    if (!item.isZibbetPiece()) return item.icon;
    const auto owned = SaveData_Entity::Instance()->GetEntityData_Piece(item.index);
    const EntityRecord* creature =
        owned ? owned->getRecord() : TableMgr::Instance()->entityTable->GetRecord_piece(item.index);
    return creature ? creature->piece_icon : "";
}

std::string Unknown(eASSET_KIND kind) {
    Log::Error("no code : " + EnumName(kind));
    return "";
}
}  // namespace

// Pictures

std::string AssetDefine::GetIconPath(const RewardData* reward) {
    return reward ? GetIconPath(reward->rewardKind, reward->rewardValue) : "";
}

std::string AssetDefine::GetIconPath(eASSET_KIND kind, int32_t value) {
    std::string path;
    if (const Wealth* wealth = FindWealth(kind)) {
        // The value of an `exp` reward is an item index too, so it shares the item's icon lookup.
        path = wealth->icon;
    } else if (kind == eASSET_KIND::item || kind == eASSET_KIND::exp) {
        if (const ItemRecord* item = FindItem(value)) path = ItemIcon(*item);
    } else if (IsCreature(kind)) {
        if (const EntityRecord* creature = FindCreature(value)) path = creature->icon;
    }
    // One check covers an unsupported kind, an index without a record and a record whose icon is
    // blank.
    if (path.empty()) Log::Error("no code : " + EnumName(kind) + " value :" + std::to_string(value));
    return path;
}

// Names

std::string AssetDefine::GetName(const RewardData* reward) {
    return reward ? GetName(reward->rewardKind, reward->rewardValue) : "";
}

std::string AssetDefine::GetName(eASSET_KIND kind, int32_t value) {
    if (const Wealth* wealth = FindWealth(kind)) return GetText(wealth->name);
    if (kind == eASSET_KIND::item) return GetName(value);
    // An unsupported kind is logged, but a creature index without a record gives an empty name
    // silently.
    if (!IsCreature(kind)) return Unknown(kind);
    const EntityRecord* creature = FindCreature(value);
    return creature ? creature->getName() : "";
}

std::string AssetDefine::GetName(const ItemSaveData& item) {
    return GetName(item.tableIdx);
}

std::string AssetDefine::GetName(int32_t itemIdx) {
    return Define::GetItemName(itemIdx);
}

// Descriptions

std::string AssetDefine::GetDest(const RewardData* reward) {
    return reward ? GetDest(reward->rewardKind, reward->rewardValue) : "";
}

std::string AssetDefine::GetDest(eASSET_KIND kind, int32_t value) {
    if (const Wealth* wealth = FindWealth(kind)) return GetText(wealth->dest);
    if (IsCreature(kind)) {
        const EntityRecord* creature = FindCreature(value);
        return creature ? creature->getDest() : "";
    }
    // Currencies and creatures have returned by now, so whatever is not an item has no
    // description.
    if (kind != eASSET_KIND::item) return Unknown(kind);
    const ItemRecord* item = FindItem(value);
    if (!item) return "";
    const EntityRecord* creature = item->isZibbetPiece() ? item->getPieceEntity() : nullptr;
    // A piece's description is a format string that takes the creature's name. If no creature is
    // found, the text is returned unformatted.
    return creature ? Format(item->getDest(), creature->getName()) : item->getDest();
}

std::string AssetDefine::GetDest(const ItemSaveData& item) {
    return GetDest(eASSET_KIND::item, item.tableIdx);
}

// Kinds

eASSET_KIND AssetDefine::KindOfValue(eASSET_KIND kind) {
    // Currencies give `item` as well, because only the creature kinds are kept.
    return IsCreature(kind) ? kind : eASSET_KIND::item;
}

bool AssetDefine::IsWealthType(eASSET_KIND kind) {
    return FindWealth(kind);
}

// A currency kind is its own cost type, whatever the value. For an item the value is its index,
// and its type selects the currency: an item of type stamina gives `heart`, one of type
// packagecoin gives `point`. Other kinds give `none`.
eASSET_KIND AssetDefine::GetCostType(eASSET_KIND kind, int32_t value) {
    if (IsWealthType(kind)) return kind;
    if (kind != eASSET_KIND::item) return eASSET_KIND::none;
    // An int32_t argument selects the overload that reads the item's type. It returns `max` for an
    // unknown item, which lands in the default case.
    switch (GetCostType(value)) {
        case eITEM_TYPE::cash:
            return eASSET_KIND::cash;
        case eITEM_TYPE::gold:
            return eASSET_KIND::gold;
        case eITEM_TYPE::mileage:
            return eASSET_KIND::mileage;
        case eITEM_TYPE::pvp:
            return eASSET_KIND::pvp;
        case eITEM_TYPE::defence:
            return eASSET_KIND::defence;
        case eITEM_TYPE::guildpoint:
            return eASSET_KIND::guildpoint;
        case eITEM_TYPE::stamina:
            return eASSET_KIND::heart;
        case eITEM_TYPE::packagecoin:
            return eASSET_KIND::point;
        default:
            return eASSET_KIND::none;
    }
}

eITEM_TYPE AssetDefine::GetCostType(int32_t value) {
    const ItemRecord* item = FindItem(value);
    return item ? item->itemType : eITEM_TYPE::max;
}
