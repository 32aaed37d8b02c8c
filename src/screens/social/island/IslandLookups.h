#pragma once
#include "base/Enums.h"
#include "core/GameText.h"
#include "engine/data/Format.h"
#include "tables/TableMgr.h"
#include "tables/creature/TamerTable.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "tables/social/CragmereMapInfoTable.h"

/// What several of the island's screens look up.
namespace Island {
/// What the territory produces; null if a table lacks it.
inline const CragmereDriveRecord* GetDrive(int32_t mapId) {
    const CragmereMapInfoRecord* map = TableMgr::Instance()->cragmereMapInfoTable->GetRecord(mapId);
    return map ? map->getDriveRecord() : nullptr;
}

/// Returns empty if the table lacks the tamer.
inline std::string GetTamerIcon(int32_t tamerId) {
    const TamerRecord* tamer = TableMgr::Instance()->tamerTable->GetRecord(tamerId);
    return tamer ? tamer->GetTamerIcon(eICON_TYPE::icon) : "";
}

inline std::string GetRateText(int32_t soulsPerTick) {
    constexpr int32_t kTextPerHour = 5000014;
    return Format(GetText(kTextPerHour), soulsPerTick);
}
}  // namespace Island
