#pragma once
#include "base/CreatureEnums.h"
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

/// Returns the path of the tamer's picture, or empty for null.
std::string GetTamerIcon(const TamerRecord* tamer, eICON_TYPE type = eICON_TYPE::icon);
/// Returns the path of the tamer's picture, or empty if the table lacks that tamer.
std::string GetTamerIcon(int32_t tamerId, eICON_TYPE type = eICON_TYPE::icon);

class TamerTable : public TTableBase<TamerRecord> {
public:
    using TTableBase::TTableBase;
};
