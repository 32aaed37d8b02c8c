/*
 * Turns total experience into levels and back, with one ascending list of thresholds per kind.
 * Entry i is the total at which level i + 2 begins, so a curve of 100, 300 has three levels.
 * LoadExcel fills the lists and the getters read them through Curve, which replaces a missing
 * record with an empty list.
 */
#include "tables/creature/ExpTable.h"

#include <algorithm>

#include "tables/base/TableBody.h"

template class TTableBase<ExpRecord>;

void ExpRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("expList", expList);
}

void ExpTable::AddExp(eEXP_KIND kind, int32_t exp) {
    // Zero and negative cells are dropped, so a column that stops early gives a shorter curve than
    // its neighbours.
    if (exp > 0) AddRecord(static_cast<int32_t>(kind))->expList.push_back(exp);
}

void ExpTable::LoadExcel(const std::string&, Sheet& rows) {
    // Rows append to the curves, so old ones must go first or a second load would lengthen them.
    m_recordList.SetRecordList({});
    rows.EachRow([&](SheetRow& row) {
        for (auto [column, kind] : {std::pair("PlayerEXP", eEXP_KIND::user),
                                    {"ZibbetEXP", eEXP_KIND::entity},
                                    {"EquimentEXP", eEXP_KIND::item},
                                    {"GuildEXP", eEXP_KIND::guild}}) {
            const auto exp = row.Get<int32_t>(column);
            if (row.Get<int32_t>("index") != 1) AddExp(kind, exp);
        }
    });
}

const std::vector<int32_t>& ExpTable::Curve(eEXP_KIND kind) const {
    static const std::vector<int32_t> none;
    const ExpRecord* record = GetRecord(kind);
    return record ? record->expList : none;
}

int32_t ExpTable::GetExp(eEXP_KIND kind, int32_t level) const {
    const std::vector<int32_t>& t = Curve(kind);
    if (level < 1 || t.empty()) return 0;
    // With the curve 100, 300, level 2 gives 300 - 10 = 290, which lies within the level as long
    // as it spans at least 10.
    return level - 1 < static_cast<int32_t>(t.size()) ? t[level - 1] - 10 : t.back();
}

int32_t ExpTable::GetLevel(eEXP_KIND kind, int32_t exp) const {
    const std::vector<int32_t>& t = Curve(kind);
    // Counts the thresholds already reached: with 100, 300, a total of 99 is level 1 and 100 is
    // level 2. The binary search needs ascending entries.
    return 1 + static_cast<int32_t>(std::upper_bound(t.begin(), t.end(), exp) - t.begin());
}

int32_t ExpTable::GetMaxExp(eEXP_KIND kind, int32_t level) const {
    const std::vector<int32_t>& t = Curve(kind);
    if (t.empty()) return 1;
    if (level <= 1) return t[0];
    // With 100, 300, level 2 spans 200. The last level has no next threshold and gives 300.
    return level - 1 < static_cast<int32_t>(t.size()) ? t[level - 1] - t[level - 2] : t.back();
}

int32_t ExpTable::GetCurExp(eEXP_KIND kind, int32_t exp) const {
    const std::vector<int32_t>& t = Curve(kind);
    if (t.empty()) return 1;
    const int32_t level = GetLevel(kind, exp);
    // A total of 150 on the curve 100, 300 is 50 into level 2. On the last level the whole total
    // is returned, to match what GetMaxExp gives there.
    return level < 2 || level > static_cast<int32_t>(t.size()) ? exp : exp - t[level - 2];
}

int32_t ExpTable::GetMaxExp_Equip(eEXP_KIND kind, int32_t level) const {
    const std::vector<int32_t>& t = Curve(kind);
    // Gives the total at which the level begins, not its span; levels 1 and 2 both read the first
    // entry.
    const int32_t i = std::max(0, level - 2);
    return i < static_cast<int32_t>(t.size()) ? t[i] : GetMaxExp(kind, level);
}

int32_t ExpTable::GetMaxLv(eEXP_KIND kind) const {
    const ExpRecord* record = GetRecord(kind);
    return record ? record->GetMaxLv() : -1;
}
