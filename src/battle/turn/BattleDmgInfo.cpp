/*
 * Keeps one damage line per slot in a plain list, which SetDmg extends and the other methods scan
 * or sort.
 */
#include "battle/turn/BattleDmgInfo.h"

#include <algorithm>

const BattleDmgInfo* BattleDmgInfoGroup::GetDmgInfo(int64_t slot) const {
    auto found = std::ranges::find(infoList, slot, &BattleDmgInfo::slot);
    return found == infoList.end() ? nullptr : &*found;
}

float BattleDmgInfoGroup::GetDmg(int64_t slot) const {
    const BattleDmgInfo* info = GetDmgInfo(slot);
    // A missing slot counts as 0, which lets AddDmg start a new line: adding 30 and then 20 leaves
    // 50.
    return info ? info->damage : 0;
}

void BattleDmgInfoGroup::SetDmg(int64_t slot, float damage) {
    auto found = std::ranges::find(infoList, slot, &BattleDmgInfo::slot);
    if (found == infoList.end())
        infoList.push_back({slot, damage});
    else
        found->damage = damage;
}

const BattleDmgInfo* BattleDmgInfoGroup::GetMvpInfo() const {
    return infoList.empty() ? nullptr : &*std::ranges::max_element(infoList, {}, &BattleDmgInfo::damage);
}

float BattleDmgInfoGroup::GetTotalDmg() const {
    float total = 0;
    for (const BattleDmgInfo& info : infoList) total += info.damage;
    return total;
}

void BattleDmgInfoGroup::SortDmg() {
    // The sort is stable, so among equals the line that GetMvpInfo would name also comes first
    // here.
    std::ranges::stable_sort(infoList, std::greater{}, &BattleDmgInfo::damage);
}
