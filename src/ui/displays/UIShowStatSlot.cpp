/*
 * Shows one stat as a title and a formatted value, with a colour for a change. In the base class
 * each Open with data starts in OpenTitled, which activates the line and settles the stat; the
 * overloads differ in where the number comes from. Creature values pass through SetStatValue,
 * which handles rates and bonuses, and then get a colour from ApplyColor or MarkAffected.
 * UIShowStatSlot_TotalAtk replaces the creature and species overloads with its own.
 */
#include "ui/displays/UIShowStatSlot.h"

#include "state/creature/EntitySaveData.h"
#include "state/item/ItemSaveData.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowStat.h"

namespace {
constexpr int32_t kTextCombatPower = 9;

const Registered<UIShowStatSlot> registered;
const Registered<UIShowStatSlot_TotalAtk> registeredTotal;

// Takes thousandths: 125 becomes 12.5%.
std::string PercentText(float perMille) {
    return Format("{0:#,#0.##}%", perMille * 0.1);
}
}  // namespace

void UIShowStatSlot::Widgets(Binder& bind) {
    bind("isDefenceStat", isDefenceStat)("showStat", showStat);
    bind.Maybe("textTitle", textTitle)("textValue", textValue);
}

eSTAT UIShowStatSlot::OpenTitled(eSTAT stat) {
    Open();
    // Callers must go on with the returned stat, since `none` is replaced here. If showStat is
    // `none` too, the title is blank.
    if (stat == eSTAT::none) stat = showStat;
    SetText(textTitle, stat == eSTAT::none ? "" : Define::GetStatName(stat));
    return stat;
}

void UIShowStatSlot::Open(const std::shared_ptr<ItemSaveData>& item, eSTAT stat) {
    stat = OpenTitled(stat);
    // Without an item the title changes but the old value stays.
    if (item) SetText(textValue, Util::GetGoldText_T1(item->GetStat(stat)));
}

void UIShowStatSlot::Open(const std::shared_ptr<EntitySaveData>& creature, eSTAT stat,
                          const std::shared_ptr<ItemSaveData>& affectItem) {
    stat = OpenTitled(stat);
    if (!creature) return;
    // The base value lets SetStatValue show the bonus apart: 120 on a base of 100 gives a bonus of
    // 20.
    SetStatValue(stat, Define::GetEffectedStatValue(*creature, stat, nullptr, isDefenceStat),
                 Define::GetEffectedBaseStatValue(*creature, stat, isDefenceStat));
    MarkAffected(*creature, stat, affectItem.get());
}

void UIShowStatSlot::Open(const std::shared_ptr<EntitySaveData>& creature,
                          const SaveList<ItemSaveData>& changeItemList, eSTAT stat,
                          const std::shared_ptr<ItemSaveData>& affectItem) {
    stat = OpenTitled(stat);
    if (!creature) return;
    const float current = Define::GetEffectedStatValue(*creature, stat);
    const float changed = Define::GetEffectedStatValue(*creature, stat, &changeItemList);
    // No base value is passed, so no bonus is written; the colour tells the difference.
    SetStatValue(stat, changed);
    // An unchanged value would be white anyway, which leaves the colour free to mark an option of
    // affectItem.
    if (changed == current)
        MarkAffected(*creature, stat, affectItem.get());
    else
        ApplyColor(current, changed);
}

void UIShowStatSlot::Open(const EntityRecord* record, int lv, eSTAT stat) {
    stat = OpenTitled(stat);
    if (record) SetStatValue(stat, StatData::GetStatData(stat, lv, record->statList));
}

void UIShowStatSlot::Open(const ItemRecord* record, int lv, eSTAT stat) {
    stat = OpenTitled(stat);
    if (record) SetText(textValue, Util::GetGoldText_T1(StatData::GetStatData(stat, lv, record->statList)));
}

void UIShowStatSlot::OpenSample() {
    // The call is virtual, so in UIShowStatSlot_TotalAtk the same sample shows the combat power.
    Open(Sample::Creature());
}

void UIShowStatSlot::Init(eSTAT stat) {
    // Unlike the Open methods, Init neither activates the line nor touches its colour.
    SetText(textTitle, Define::GetStatName(stat == eSTAT::none ? showStat : stat));
    SetText(textValue, "0");
}

void UIShowStatSlot::ApplyColor(float other, float value) {
    SetTextColor(textValue, UIShowStat::ColorOfChange(other, value));
}

void UIShowStatSlot::SetStatValue(eSTAT stat, float value, float baseValue) {
    const bool isRate = stat == eSTAT::criRate || stat == eSTAT::dodgeRate || stat == eSTAT::cri_dmg;
    const auto write = [isRate](float number) {
        return isRate ? PercentText(number) : Util::GetGoldText_T1(number);
    };
    // Taken from the raw values, before 1000 is added below: critical damage of 500 on a base of
    // 300 reads 150% (+20%). A base of 0 or a value below the base gives no bonus text.
    const float bonus = baseValue > 0 ? value - baseValue : 0;
    // The stat holds only the extra damage of a critical hit; the player sees the whole damage.
    const std::string text = write(stat == eSTAT::cri_dmg ? value + 1000 : value);
    SetText(textValue, bonus > 0 ? Format("{0} <color=#65FF00>(+{1})</color>", text, write(bonus)) : text);
}

bool UIShowStatSlot::IsTitleAffect(const ItemSaveData* item, eSTAT stat, eATTRI attri, eSET_TYPE setType) {
    if (!item) return false;
    // Flat and rate options are added up just to test for a gain; the sum is not a value to show.
    const float added = item->GetTitleStat(stat, attri, setType, eSTAT_USE_TYPE::add);
    return added + item->GetTitleStat(stat, attri, setType, eSTAT_USE_TYPE::rate) > 0;
}

void UIShowStatSlot::MarkAffected(const EntitySaveData& creature, eSTAT stat, const ItemSaveData* item) {
    const EntityRecord* record = creature.getRecord();
    // ApplyColor only compares its arguments, so 0 and 1 give green, 0 and 0 white. A creature
    // without a record gets white.
    ApplyColor(0, record && IsTitleAffect(item, stat, record->attri, record->setType) ? 1 : 0);
}

// UIShowStatSlot_TotalAtk

void UIShowStatSlot_TotalAtk::Open(const EntityRecord*, int, eSTAT) {
    Open();
    // Both texts are cleared because the line may have shown a creature before.
    SetText({textTitle, textValue}, "");
}

void UIShowStatSlot_TotalAtk::Open(const std::shared_ptr<EntitySaveData>& creature, eSTAT,
                                   const std::shared_ptr<ItemSaveData>&) {
    // The stat and the item are ignored, as this line has a single meaning; null stands for no
    // replacement equipment.
    ShowPower(creature.get(), nullptr);
}

void UIShowStatSlot_TotalAtk::Open(const std::shared_ptr<EntitySaveData>& creature,
                                   const SaveList<ItemSaveData>& changeItemList, eSTAT,
                                   const std::shared_ptr<ItemSaveData>&) {
    ShowPower(creature.get(), &changeItemList);
}

void UIShowStatSlot_TotalAtk::ShowPower(const EntitySaveData* creature,
                                        const SaveList<ItemSaveData>* changeItemList) {
    Open();
    // Without a creature the line is opened but keeps its former texts.
    if (!creature) return;
    SetText(textTitle, GetText(kTextCombatPower));
    SetText(textValue,
            Util::GetGoldText_T1(Define::GetEntityTotalAtk(*creature, changeItemList, isDefenceStat)));
}
