/*
 * Looks up texts, showing the bare id while no tables exist, and rounds numbers for display.
 */
#include "core/GameText.h"

#include <algorithm>
#include <cmath>

#include "tables/TableMgr.h"
#include "tables/text/StringTable.h"

std::string GetText(int32_t index) {
    const TableMgr* tables = TableMgr::Instance();
    return tables ? tables->stringTable->GetText(index) : "idx : " + std::to_string(index);
}

double ShownNumber(double value) {
    if (value == 0) return 0;
    // 1234.567 has exponent 3, so two decimals remain: 1234.57.
    const double decimals = std::max(0.0, 5 - std::floor(std::log10(std::abs(value))));
    const double unit = std::pow(10, decimals);
    return std::round(value * unit) / unit;
}
