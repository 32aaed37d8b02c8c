/*
 * Turns the 3 by 3 grid of a sheet row into a shape, and later into the places that a creature's
 * buff reaches. LoadExcel fills the grid and the position list, from which CheckType derives the
 * shape. ApplyBuff and RemoveBuff both get their cells from CheckAreaType, which steps along a
 * column for forward and back and reads the grid for the other shapes. Slots count from 1 and
 * cells from 0, so slot 5 is cell 4.
 */
#include "tables/creature/ZibbetCampBuffTable.h"

#include <algorithm>

#include "tables/base/TableBody.h"

template class TTableBase<ZibbetCampBuffRecord>;

void ZibbetCampBuffRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("idxName", idxName, "Nameidx")("idxDesc", idxDesc, "Desidx")("idxBuff", idxBuff, "Buffidx");
    a("idxBase", idxBase, "basePos")("values", values)("checkValue", checkValue)("areaType", areaType);
}

void ZibbetCampBuffRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    // Position 9 lands in values[0][0] and position 1 in values[2][2]; for position 4, 9 - 4 = 5
    // gives row 1, column 2.
    for (int32_t position = 1; position <= 9; ++position) {
        int32_t& cell = values[(9 - position) / 3][(9 - position) % 3];
        cell = row.Get<int32_t>("Value" + std::to_string(position));
        if (cell == 1) checkValue.push_back(position);
    }
    // This must follow the loop, because CheckType reads the positions collected there.
    areaType = CheckType();
}

BuffAreaType ZibbetCampBuffRecord::CheckType() const {
    const size_t count = checkValue.size();
    auto has = [&](std::initializer_list<int32_t> steps) {
        return std::all_of(steps.begin(), steps.end(), [&](int32_t step) {
            return std::find(checkValue.begin(), checkValue.end(), idxBase + step) != checkValue.end();
        });
    };
    if (idxBase == 0 || count == 0) return BuffAreaType::custom;
    // With idxBase 5, the positions 2, 4, 6 and 8 make a cross, and 1, 3, 7 and 9 an xcross.
    if (count == 4 && has({-1, 1, -3, 3})) return BuffAreaType::cross;
    if (count == 4 && has({-4, 4, -2, 2})) return BuffAreaType::xcross;
    // Below this line at most two positions are left, so a match of two steps means that nothing
    // else is marked.
    if (count > 2) return BuffAreaType::custom;
    if (has({-2, 2}) || has({-1, 1})) return BuffAreaType::line;
    if (idxBase == 8 && has({-3}) && (count == 1 || has({-6}))) return BuffAreaType::forward;
    if (idxBase == 2 && has({3}) && (count == 1 || has({6}))) return BuffAreaType::back;
    return BuffAreaType::custom;
}

void ZibbetCampBuffTable::ApplyBuff(int32_t index, int32_t slot, ZibbetCampBuffs& cells) const {
    if (const ZibbetCampBuffRecord* record = GetRecord(index))
        for (int32_t cell : CheckAreaType(slot, *record)) cells[cell].AddBuff(record->idxBuff);
}

// Needs the same index and slot as the earlier ApplyBuff, or the id is taken from other cells than
// those that got it.
void ZibbetCampBuffTable::RemoveBuff(int32_t index, int32_t slot, ZibbetCampBuffs& cells) const {
    if (const ZibbetCampBuffRecord* record = GetRecord(index))
        for (int32_t cell : CheckAreaType(slot, *record)) cells[cell].RemoveBuff(record->idxBuff);
}

std::vector<int32_t> ZibbetCampBuffTable::CheckAreaType(int32_t slot, const ZibbetCampBuffRecord& record) {
    switch (record.areaType) {
        case BuffAreaType::forward:
            return GetLineSlot(slot, -line);
        case BuffAreaType::back:
            return GetLineSlot(slot, line);
        case BuffAreaType::custom:
        case BuffAreaType::cross:
        case BuffAreaType::xcross:
        case BuffAreaType::row:
        case BuffAreaType::line:
            return GetCustomSlot(slot, record.values);
    }
    return {};
}

namespace {
/// The cells at those steps from the slot's own, as far as there are such.
std::vector<int32_t> Cells(int32_t slot, std::initializer_list<int32_t> steps) {
    std::vector<int32_t> cells;
    if (!ZibbetCampBuffTable::isHaveSlot(slot - 1)) return cells;
    for (int32_t step : steps)
        if (ZibbetCampBuffTable::isHaveSlot(slot - 1 + step)) cells.push_back(slot - 1 + step);
    return cells;
}
}  // namespace

// With a step of -3, slot 8 gives the cells 4 and 1, while slot 5 gives only cell 1, since -2 is
// outside the field.
std::vector<int32_t> ZibbetCampBuffTable::GetLineSlot(int32_t slot, int32_t step) {
    return Cells(slot, {step, 2 * step});
}

std::vector<int32_t> ZibbetCampBuffTable::GetCustomSlot(int32_t slot,
                                                        const std::array<std::array<int32_t, 3>, 3>& grid) {
    std::vector<int32_t> cells;
    const int32_t ownRow = (slot - 1) / 3, ownColumn = (slot - 1) % 3;
    for (int32_t i = 2; i >= 0; --i)
        for (int32_t c = 2; c >= 0; --c) {
            // Row and column are tested apart. Otherwise x = 3 with y = 1 would come out as 3 + 3
            // = 6, a cell of another row.
            const int32_t y = ownRow + i - 1, x = ownColumn + c - 1;
            if (grid[i][c] != 0 && y >= 0 && y <= 2 && x >= 0 && x <= 2) cells.push_back(x + 3 * (2 - y));
        }
    return cells;
}

std::vector<int32_t> ZibbetCampBuffTable::GetCustomSlot(int32_t slot, const std::vector<int32_t>& positions) {
    std::vector<int32_t> cells;
    for (int32_t position : positions)
        if (isHaveSlot(position + slot - centerPos)) cells.push_back(position + slot - centerPos);
    return cells;
}

// Slot 5 with the distances 2 and 4 gives the cells 2, 6, 0 and 8, in that order. Equal distances
// give their cells twice.
std::vector<int32_t> ZibbetCampBuffTable::GetSlot(int32_t slot, int32_t distance1, int32_t distance2) {
    std::vector<int32_t> cells;
    for (int32_t distance : {distance1, distance2})
        if (distance > 0)
            for (int32_t cell : Cells(slot, {-distance, distance})) cells.push_back(cell);
    return cells;
}

// For a monster, row 2 starts at 6 and row 0 at 0; for another team it is the reverse. The result
// counts from where y does, so y from 0 to 2 gives 0 to 8.
int32_t ZibbetCampBuffTable::ConvertSlot(int32_t x, int32_t y, eTEAM team) {
    if (x == 1) return y + 3;
    return (x == 2) == (team == eTEAM::monster) ? y + 6 : y;
}
