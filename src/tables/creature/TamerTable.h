#pragma once
#include "base/Enums.h"
#include "tables/base/TTableBase.h"

struct BuffRecord;

/// A trainer who leads a team.
struct TamerRecord : RecordBase {
    std::string icon;  ///< the beginning of the pictures' names
    int32_t nameIdx = 0;
    int32_t buffNameIdx = 0;
    std::vector<int32_t> buffList;  ///< what the team gets

    void Fields(Archive& a) override;

    std::string getName() const;
    std::string getBuffName() const;
    const BuffRecord* GetBuffRecord(size_t i) const;
    std::vector<const BuffRecord*> GetBuffList() const;

    std::string GetTamerIcon(eICON_TYPE type) const;
    /// Returns the path of a tamer's picture. For the type `icon`, `iconIdx` alone selects the picture.
    std::string GetTamerIcon(eICON_TYPE type, uint8_t iconIdx) const;
};

class TamerTable : public TTableBase<TamerRecord> {
public:
    using TTableBase::TTableBase;
};
