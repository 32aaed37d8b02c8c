/*
 * Filters, sorts and fills the creature list for one category tab and its sub-tabs. Create picks
 * the category class, whose subTabList holds one value per sub-tab, with selectIdx as the index
 * into it. OpenSlotList gathers the creatures, asks the virtual IsCategoryData which ones belong
 * and Comparison how they are ordered, then fills the cells. SelectSlot works on the cells filled
 * that way, so it has to come after.
 */
#include "screens/collection/roster/UIEntityCategory.h"

#include "base/Stat.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"
#include "ui/cells/UIEntitySlot.h"

namespace {
constexpr int32_t kTextLevelKey = 22;
constexpr int32_t kTextAll = 705;
constexpr int32_t kTextGradeKey = 710;

using Creature = const EntitySaveData&;

// The comparisons return a negative, zero or positive order, so keys can be chained: the first one
// that isn't 0 decides.
template <class T>
int LowerFirst(T a, T b) {
    return a < b ? -1 : b < a ? 1 : 0;
}

template <class T>
int HigherFirst(T a, T b) {
    return LowerFirst(b, a);
}

/// A category whose sub-tabs each show the creatures with one value of a trait.
template <class Trait, Trait EntityRecord::*trait, auto iconOf, auto nameOf>
class TraitCategory : public UIEntityCategory {
public:
    TraitCategory(eCategory type, SlotList& cells, std::initializer_list<Trait> values)
        : UIEntityCategory(type, cells, {}) {
        // The base constructor has already put kAll at index 0, so the trait values start at index
        // 1.
        for (Trait value : values) subTabList.push_back(static_cast<int>(value));
    }
    std::string GetSubIcon(int index) const override {
        return index > 0 ? iconOf(Value(index)) : UIEntityCategory::GetSubIcon(index);
    }
    std::string GetSubText(int index) const override {
        return index > 0 ? nameOf(Value(index)) : UIEntityCategory::GetSubText(index);
    }
    // Matters on the first sub-tab, where it groups creatures by trait. On the others the shown
    // creatures share one value, so this gives 0 and the grade decides.
    int SubComparison(Creature a, Creature b) const override { return LowerFirst(Of(a), Of(b)); }
    bool IsCategoryData(Creature creature) const override {
        return selectIdx == 0 || Of(creature) == Value(selectIdx);
    }

private:
    static Trait Of(Creature creature) { return creature.getRecord()->*trait; }
    // Valid for an index above 0 only, because entry 0 is kAll and no trait; the callers test that
    // first.
    Trait Value(int index) const { return static_cast<Trait>(subTabList[index]); }
};

using UIEntityCategory_Attri =
    TraitCategory<eATTRI, &EntityRecord::attri, Define::GetAttiIconPath, Define::GetAttribute>;
using UIEntityCategory_Position =
    TraitCategory<ePOSITION_TYPE, &EntityRecord::position, Define::GetPositionType, Define::GetPositionName>;
using UIEntityCategory_SetType =
    TraitCategory<eSET_TYPE, &EntityRecord::setType, Define::GetZibbetFieldIconPath, Define::GetDropField>;

/// Its sub-tabs choose the sort key: the grade, the level or a stat.
class UIEntityCategory_Stat : public UIEntityCategory {
public:
    explicit UIEntityCategory_Stat(SlotList& cells)
        : UIEntityCategory(eCategory::stat, cells, {kGrade, kLevel}) {
        // The stats follow the fixed keys, so the list runs kAll, kGrade, kLevel, atk, maxHp, def,
        // atkSpd, and index 3 sorts by attack.
        for (eSTAT stat : {eSTAT::atk, eSTAT::maxHp, eSTAT::def, eSTAT::atkSpd})
            subTabList.push_back(static_cast<int>(stat));
    }
    std::string GetSubIcon(int index) const override {
        const int key = subTabList[index];
        if (key == kAll) return UIEntityCategory::GetSubIcon(index);
        if (key == kGrade) return "Icon/Etc/Icon_star";
        return key == kLevel ? "Icon/Etc/Icon_level" : Define::GetStatIcon(static_cast<eSTAT>(key));
    }
    std::string GetSubText(int index) const override {
        const int key = subTabList[index];
        if (key == kAll) return UIEntityCategory::GetSubText(index);
        if (key == kGrade) return GetText(kTextGradeKey);
        return key == kLevel ? GetText(kTextLevelKey) : Define::GetStatName(static_cast<eSTAT>(key));
    }
    int SubComparison(Creature a, Creature b) const override {
        const int key = subTabList[selectIdx];
        // No key of its own; Comparison falls through to the grade and the keys after it.
        if (key == kAll) return 0;
        if (key == kGrade) return HigherFirst(a.grade, b.grade);
        if (key == kLevel) return HigherFirst(a.GetLevel(), b.GetLevel());
        return HigherFirst(a.GetStat(static_cast<eSTAT>(key)), b.GetStat(static_cast<eSTAT>(key)));
    }
    // The chosen key comes first and the fixed chain breaks ties. Two creatures of equal defence
    // on the defence tab are ordered by grade, then level, attack, attribute and finally table
    // index.
    int Comparison(Creature a, Creature b) const override {
        if (int order = SubComparison(a, b)) return order;
        if (int order = HigherFirst(a.grade, b.grade)) return order;
        if (int order = HigherFirst(a.GetLevel(), b.GetLevel())) return order;
        if (int order = HigherFirst(a.GetStat(eSTAT::atk), b.GetStat(eSTAT::atk))) return order;
        if (int order = LowerFirst(a.getRecord()->attri, b.getRecord()->attri)) return order;
        return LowerFirst(a.tableIdx, b.tableIdx);
    }
    bool IsCategoryData(Creature) const override { return true; }

private:
    // They share subTabList with eSTAT values and kAll, so they must differ from all of those.
    static constexpr int kGrade = -2, kLevel = -3;
};

class UIEntityCategory_Lv : public UIEntityCategory {
public:
    explicit UIEntityCategory_Lv(SlotList& cells) : UIEntityCategory(eCategory::lv, cells, {}) {}
    int Comparison(Creature a, Creature b) const override {
        if (int order = HigherFirst(a.GetLevel(), b.GetLevel())) return order;
        return LowerFirst(a.tableIdx, b.tableIdx);
    }
    bool IsCategoryData(Creature) const override { return true; }
};

bool IsIslandTeam(const DeckSaveDataGroup* team) {
    const auto& teams = SaveData_Deck::Instance()->GetPresetDeckGroup(eSTAGE_TYPE::cragmere)->dataList;
    // Compares addresses, not contents: a copy of a preset team doesn't count as one.
    return std::ranges::count(teams, team, &std::shared_ptr<DeckSaveDataGroup>::get) > 0;
}
}  // namespace

std::unique_ptr<UIEntityCategory> UIEntityCategory::Create(eCategory type, SlotList& cells) {
    switch (type) {
        case eCategory::attri: {
            using enum eATTRI;
            // The order of the list is the order of the sub-tabs. Its type is spelled out because
            // make_unique can't deduce a braced list.
            return std::make_unique<UIEntityCategory_Attri>(type, cells,
                                                            std::initializer_list<eATTRI>{sol, lun, ter, un});
        }
        case eCategory::position: {
            using enum ePOSITION_TYPE;
            return std::make_unique<UIEntityCategory_Position>(
                type, cells, std::initializer_list<ePOSITION_TYPE>{atk, amor, support, balance});
        }
        case eCategory::setType: {
            using enum eSET_TYPE;
            return std::make_unique<UIEntityCategory_SetType>(
                type, cells, std::initializer_list<eSET_TYPE>{ka, lor, ti, ru, gu});
        }
        case eCategory::stat:
            return std::make_unique<UIEntityCategory_Stat>(cells);
        case eCategory::lv:
            break;
    }
    // Serves the lv case, and also a value outside the enum, so the result is never null.
    return std::make_unique<UIEntityCategory_Lv>(cells);
}

// Showing the cell uses up the new mark: it is removed here, so the next fill raises the alarm
// only if the creature can be improved in one of the three checked ways.
void UIEntityCategory::ShowAlarm(UIEntitySlot& cell, const EntitySaveData& creature) {
    SaveData_Entity* creatures = SaveData_Entity::Instance();
    const bool isNew = creatures->CheckNewEntity(creature.slotIdx);
    if (isNew) creatures->RemoveNewEntity(creature.slotIdx);
    cell.SetAlram(isNew || creature.CheckUpgrade() || creature.CheckSkillUp() || creature.CheckEvol());
}

UIEntityCategory::UIEntityCategory(eCategory category, SlotList& cells, std::vector<int> values)
    : type(category), subTabList(std::move(values)), entitySlotList(cells) {
    // Puts kAll in front of whatever the derived class passes, which is why a selectIdx of 0 means
    // no filter everywhere.
    subTabList.insert(subTabList.begin(), kAll);
}

std::string UIEntityCategory::GetSubIcon(int) const {
    return "Icon/Etc/Icon_All";
}

std::string UIEntityCategory::GetSubText(int) const {
    return GetText(kTextAll);
}

int UIEntityCategory::Comparison(Creature a, Creature b) const {
    if (int order = SubComparison(a, b)) return order;
    if (int order = HigherFirst(a.grade, b.grade)) return order;
    return LowerFirst(a.tableIdx, b.tableIdx);
}

void UIEntityCategory::OpenSlotList(bool onlyHaveEntity, const DeckSaveDataGroup* equipDeck,
                                    eORDER_TYPE order) {
    SaveList<EntitySaveData> owned;
    std::vector<const EntityRecord*> species;
    for (const EntityGroupData& group : TableMgr::Instance()->entityTable->getGroupList()) {
        auto creature = SaveData_Entity::Instance()->GetEntityData_Piece(group.zibbetIdx);
        // A group is dropped if its first form is missing or hidden, or if the owned creature's
        // current form is hidden.
        if (!group.first || !group.first->isShow || (creature && !creature->getRecord()->isShow)) continue;
        // Species without a creature appear on the first sub-tab only, and not when just owned
        // ones are wanted.
        if (!creature && selectIdx == 0 && !onlyHaveEntity) species.push_back(group.first);
        if (creature && IsCategoryData(*creature)) owned.push_back(std::move(creature));
    }
    // Sorts the best first for keys that use HigherFirst. Ascending order reverses the whole
    // result, tie-breaks included.
    std::ranges::sort(owned, [this](const auto& a, const auto& b) { return Comparison(*a, *b) < 0; });
    if (order == eORDER_TYPE::ascending) std::ranges::reverse(owned);

    const bool holdsBack = IsIslandTeam(equipDeck);
    // For an island team, creatures that fail CheckUseZibbet move behind the others. The partition
    // is stable, so both parts keep the order just sorted.
    const auto defenders = std::stable_partition(owned.begin(), owned.end(), [&](const auto& creature) {
        return !holdsBack || SaveData_Cragmere::Instance()->CheckUseZibbet(creature->slotIdx);
    });
    const int freeCount = static_cast<int>(defenders - owned.begin()),
              ownedCount = static_cast<int>(owned.size());

    // Cells run in three parts: usable creatures, held back ones, then species. With 5 owned, 3 of
    // them usable, and 2 species, cells 0 to 2 are free, 3 and 4 are locked creatures, and 5 and 6
    // are locked species taken from species[0] and species[1].
    entitySlotList.FillCount(ownedCount + static_cast<int>(species.size()), [&](UIEntitySlot& cell, int i) {
        if (i < ownedCount) {
            cell.Open(owned[i]);
        } else {
            cell.Open(species[i - ownedCount]);
            cell.SetAlram(cell.getRecord()->CheckUpgrade());
        }
        // Locked cells leave here, which also keeps species indexes from reaching owned[i] below.
        if (i >= freeCount) return cell.SetLock(true);
        ShowAlarm(cell, *owned[i]);
        cell.SetEquip(equipDeck && equipDeck->IsHaveEntity(owned[i]->slotIdx));
    });
}

void UIEntityCategory::SelectSlot(const EntityRecord* selectEntity, bool callOnClick) {
    // The species decides, not the form, so that a creature stays selected when it evolves.
    const auto& cells = entitySlotList.getSlotList();
    // A null selectEntity matches the first open cell, which gives a default selection. Closed
    // cells are passed over.
    const auto found = std::ranges::find_if(cells, [&](const Ref<UIEntitySlot>& cell) {
        return cell && cell->isOpen() &&
               (!selectEntity || cell->getRecord()->zibbetidx == selectEntity->zibbetidx);
    });
    UIEntitySlot* cell = found == cells.end() ? nullptr : found->Get();
    // If nothing matches, this passes null, and no click follows.
    entitySlotList.SetSelect(cell);
    if (cell && callOnClick) cell->OnClick();
}
