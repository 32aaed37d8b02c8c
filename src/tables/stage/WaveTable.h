#pragma once
#include "tables/base/TTableBase.h"

struct EntityRecord;

/// An enemy of a wave.
struct WaveData : Record {
    int32_t areaIdx = 0;  ///< its place: row times 10 plus column, both from 1
    int32_t monsterIdx = 0;

    WaveData() = default;
    WaveData(int32_t monster, int32_t area) : areaIdx(area), monsterIdx(monster) {}

    void Fields(Archive& a) override;

    /// Returns the place as a position from 1 to 9.
    int32_t getPosIdx() const { return areaIdx % 10 + areaIdx / 10 * 3 - 3; }
    const EntityRecord* getEntityRecord() const;
};

/// The enemies of one wave in a turn battle.
struct WaveRecord : RecordBase {
    int32_t buffIdx = 0;
    std::vector<WaveData> waveDataList;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;
};

class WaveTable : public TTableBase<WaveRecord> {
public:
    using TTableBase::TTableBase;
};
