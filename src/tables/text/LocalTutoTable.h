#pragma once
#include "tables/text/TutoTable.h"

/// A guide in pictures, shown when its screen opens for the first time.
struct LocalTutoRecord : RecordBase {
    eTUTO_OPEN_TYPE openType{};
    std::string imgPath;  ///< the pictures' path, to be followed by their number from 0
    int32_t imgCnt = 0;

    void Fields(Archive& a) override;
};

class LocalTutoTable : public TTableBase<LocalTutoRecord> {
public:
    using TTableBase::TTableBase;

    /// Returns the guide of that screen, or null.
    const LocalTutoRecord* GetRecord_OpenType(eTUTO_OPEN_TYPE openType) const;
};
