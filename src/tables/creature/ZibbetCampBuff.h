#pragma once
#include <array>
#include <cstdint>
#include <vector>

/// The buffs that neighbours give to one place: an id for each neighbour that gives it.
struct ZibbetCampBuff {
    void Init() { buffList.clear(); }
    void AddBuff(int32_t id) { buffList.push_back(id); }
    void RemoveBuff(int32_t id);

    std::vector<int32_t> buffList;
};

using ZibbetCampBuffs = std::array<ZibbetCampBuff, 9>;  ///< by slot - 1
