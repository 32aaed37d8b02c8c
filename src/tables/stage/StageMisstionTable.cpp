/*
 * Loads a stage's missions and words their descriptions. LoadExcel packs up to five positive
 * values into valueList, and GetDest fits them into the text that belongs to the mission type.
 */
#include "tables/stage/StageMisstionTable.h"

#include "base/CreatureEnums.h"
#include "core/GameText.h"
#include "engine/data/Format.h"
#include "tables/base/TableBody.h"

namespace {
constexpr int32_t kTextMissionTime = 50000;
constexpr int32_t kTextMissionTowerHp = 50001;
constexpr int32_t kTextMissionKills = 50002;
constexpr int32_t kTextMissionFirstClear = 50003;
constexpr int32_t kTextMissionKinds = 50004;
}  // namespace

template class TTableBase<StageMisstionRecord>;

void StageMisstionRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("mType", mType)("valueList", valueList);
}

void StageMisstionRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    for (std::string column : {"mValue_1", "mValue_2", "mValue_3", "mValue_4", "mValue_5"}) {
        // The base call has to load mType before this, as it decides whether a cell is read as an
        // attribute or as a number.
        float value = mType == eSTAGE_MISSTION::npcKind_clear ? static_cast<float>(row.Get<eATTRI>(column))
                                                              : row.Get<float>(column);
        // Values of 0 or less are dropped and the rest close up: 0, 30, 0, 0, 0 leaves just 30,
        // which GetValue(0) returns.
        if (value > 0) valueList.push_back(value);
    }
}

std::string StageMisstionRecord::GetDest() const {
    switch (mType) {
        case eSTAGE_MISSTION::none:
            break;
        case eSTAGE_MISSTION::first_clear:
            return GetText(kTextMissionFirstClear);
        case eSTAGE_MISSTION::time_clear:
            return Format(GetText(kTextMissionTime), GetValue(0));
        case eSTAGE_MISSTION::tower_hp_percent:
            return Format(GetText(kTextMissionTowerHp), GetValue(0));
        case eSTAGE_MISSTION::mob_kill_count:
            return Format(GetText(kTextMissionKills), GetValue(0));
        case eSTAGE_MISSTION::npcKind_clear: {
            std::string kinds;
            // An attribute's name has the text number 70000 plus its value, so 2 and 4 give texts
            // 70002 and 70004, joined by a comma.
            for (float value : valueList)
                kinds += (kinds.empty() ? "" : ", ") + GetText(static_cast<int32_t>(value) + 70000);
            return kinds + GetText(kTextMissionKinds);
        }
    }
    return "";
}
