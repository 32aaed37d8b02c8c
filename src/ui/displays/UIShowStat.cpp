/*
 * Writes health, attack, defence and speed into texts. MainStats pairs the first three with their
 * texts for the loops that fill and colour them. Creatures and table records go through ShowStats,
 * which works the values out for a level and adds the speed; owned items are summed from their own
 * values instead. The Open methods set no colours, so a caller that wants a comparison calls
 * SetColor as well.
 */
#include "ui/displays/UIShowStat.h"

#include "base/Stat.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/ItemSaveData.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowStat> registered;
}  // namespace

Color UIShowStat::ColorOfChange(float before, float after) {
    constexpr Color kBlue{0.4f, 0.75f, 1, 1};  // pure blue cannot be read on a dark ground
    // Both comparisons are strict, so equal values are white: 10 to 12 is green, 12 to 10 is blue.
    return after > before ? Color{0, 1, 0, 1} : after < before ? kBlue : Color{1, 1, 1, 1};
}

void UIShowStat::Widgets(Binder& bind) {
    bind.Maybe("textAtk", textAtk)
        .Maybe("textDef", textDef)
        .Maybe("textHp", textHp)
        .Maybe("textSpd", textSpd);
}

void UIShowStat::Open() {
    UIBase::Open();
    ShowStats({}, 1);
}

void UIShowStat::Open(const std::shared_ptr<ItemSaveData>& item) {
    // A list of one lets a single item share the sum below and its handling of null.
    Open(SaveList<ItemSaveData>{item});
}

void UIShowStat::Open(const SaveList<ItemSaveData>& items) {
    UIBase::Open();
    for (auto [stat, text] : MainStats()) {
        float sum = 0;
        // Null entries add 0, and an empty list shows zeros; items with 30 and 12 attack give 42.
        for (const auto& item : items) sum += item ? item->GetStat(stat) : 0;
        SetText(text, Util::GetGoldText_T1(sum));
    }
}

void UIShowStat::Open(const std::shared_ptr<EntitySaveData>& creature) {
    // Just the record and the level are passed on, so worn equipment does not count. Null leaves
    // the old texts.
    if (creature) Open(creature->getRecord(), creature->GetLevel());
}

void UIShowStat::Open(const EntityRecord* record, int lv) {
    if (record) ShowStats(record->statList, lv);
}

void UIShowStat::Open(const ItemRecord* record, int lv) {
    if (record) ShowStats(record->statList, lv);
}

void UIShowStat::OpenSample() {
    Open(Sample::Creature());
}

void UIShowStat::Init() {
    SetText({textHp, textAtk, textDef}, "0");
}

void UIShowStat::SetColor(Color color) {
    for (auto [stat, text] : MainStats()) SetTextColor(text, color);
}

void UIShowStat::SetColor(const std::shared_ptr<ItemSaveData>& pre,
                          const std::shared_ptr<ItemSaveData>& cur) {
    // A null side counts 0, so a new item for an empty socket turns its positive stats green.
    for (auto [stat, text] : MainStats())
        SetTextColor(text, ColorOfChange(pre ? pre->GetStat(stat) : 0, cur ? cur->GetStat(stat) : 0));
}

void UIShowStat::SetColor(const ItemRecord* pre, const ItemRecord* cur) {
    for (auto [stat, text] : MainStats())
        SetTextColor(text, ColorOfChange(pre ? pre->GetStat(stat) : 0, cur ? cur->GetStat(stat) : 0));
}

// A pair added here is filled, summed and coloured at once, but Init names its texts itself.
std::vector<std::pair<eSTAT, Text*>> UIShowStat::MainStats() const {
    return {{eSTAT::maxHp, textHp}, {eSTAT::atk, textAtk}, {eSTAT::def, textDef}};
}

void UIShowStat::ShowStats(const std::vector<StatData>& stats, int lv) {
    for (auto [stat, text] : MainStats())
        SetText(text, Util::GetGoldText_T1(StatData::GetStatData(stat, lv, stats)));
    // The speed is not in MainStats, so ShowStats has to write it separately.
    SetText(textSpd, Util::GetGoldText_T1(StatData::GetStatData(eSTAT::atkSpd, lv, stats)));
}
