#pragma once
#include <cstdint>
#include <vector>

/// The damage that one creature has dealt.
struct BattleDmgInfo {
    /// The serial of an owned creature, the position of another player's, and 0 for all monsters.
    int64_t slot = 0;
    float damage = 0;
};

/// The damage that the creatures of one side have dealt in a battle. A line that it returns stays valid until
/// the record changes.
class BattleDmgInfoGroup {
public:
    /// Returns null for a creature that has dealt no damage.
    const BattleDmgInfo* GetDmgInfo(int64_t slot) const;
    float GetDmg(int64_t slot) const;
    void SetDmg(int64_t slot, float damage);
    void AddDmg(int64_t slot, float damage) { SetDmg(slot, GetDmg(slot) + damage); }

    /// Returns the line with the highest damage, the first of equal ones, or null without any.
    const BattleDmgInfo* GetMvpInfo() const;
    float GetTotalDmg() const;
    /// Puts the highest damage first.
    void SortDmg();

    std::vector<BattleDmgInfo> infoList;  ///< in the order of first damage
};
