#pragma once
#include "tables/base/TTableBase.h"

/// How the enemies come in a lane battle: ten slots, each sending one creature again and again.
struct DefWaveRecord : RecordBase {
    int32_t m_towerIdx = 0;
    int32_t m_timeup = 0;  ///< the battle ends after so many seconds
    float m_value = 0;     ///< the part of its life at which the tower calls the boss
    int32_t m_bossIdx = 0;
    std::vector<int32_t> slotList;   ///< creatures; 0 is an empty slot
    std::vector<int32_t> startTime;  ///< seconds before a slot's first one
    std::vector<int32_t> DelayTime;  ///< seconds between them

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;
};

class DefWaveTable : public TTableBase<DefWaveRecord> {
public:
    using TTableBase::TTableBase;
};
