#pragma once
#include <array>

#include "base/CreatureEnums.h"
#include "tables/base/TTableBase.h"
#include "tables/creature/ZibbetCampBuff.h"

/// The shape of what a creature gives to its neighbours.
enum class BuffAreaType { custom, forward, back, cross, xcross, row, line };

/// What a creature gives to its neighbours in a team. Positions 1 to 9 are read from the end of the grid: 1
/// is its last cell, 5 the middle, where the creature stands.
struct ZibbetCampBuffRecord : RecordBase {
    int32_t idxName = 0, idxDesc = 0;
    int32_t idxBuff = 0;
    int32_t idxBase = 0;                             ///< the creature's position; 0 is none
    std::array<std::array<int32_t, 3>, 3> values{};  ///< 1 where the buff is given
    std::vector<int32_t> checkValue;                 ///< the same as positions
    BuffAreaType areaType{};

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

private:
    BuffAreaType CheckType() const;
};

class ZibbetCampBuffTable : public TTableBase<ZibbetCampBuffRecord> {
public:
    using TTableBase::TTableBase;

    // These add or remove the buff of a creature that enters or leaves a slot (1 to 9).
    void ApplyBuff(int32_t index, int32_t slot, ZibbetCampBuffs& cells) const;
    void RemoveBuff(int32_t index, int32_t slot, ZibbetCampBuffs& cells) const;

    // Returns the cells, from 0 to 8, that a creature in a slot reaches.
    static std::vector<int32_t> CheckAreaType(int32_t slot, const ZibbetCampBuffRecord& record);
    /// Returns the next two cells, `step` and twice `step` away.
    static std::vector<int32_t> GetLineSlot(int32_t slot, int32_t step);
    /// Returns the cells that `grid` marks when it is flipped and centred on the creature.
    static std::vector<int32_t> GetCustomSlot(int32_t slot,
                                              const std::array<std::array<int32_t, 3>, 3>& grid);
    /// Returns the cells at those positions, where `centerPos` is the creature's own.
    static std::vector<int32_t> GetCustomSlot(int32_t slot, const std::vector<int32_t>& positions);
    /// Returns the cells at one or two distances before and behind the slot. A distance of 0 is ignored.
    static std::vector<int32_t> GetSlot(int32_t slot, int32_t distance1, int32_t distance2);

    static bool isHaveSlot(int32_t cell) { return 0 <= cell && cell < 9; }
    /// Returns cell y of row x. The middle row is 1 for both teams; the other rows are mirrored.
    static int32_t ConvertSlot(int32_t x, int32_t y, eTEAM team);

    static constexpr int32_t line = 3, row = 1;  ///< the distance to the next row, and to the next column
    static constexpr int32_t crossL = 2, crossR = 4;  ///< the distances to the corners
    static constexpr int32_t centerPos = 5;
};
