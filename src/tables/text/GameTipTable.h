#pragma once
#include "tables/base/TTableBase.h"

enum class eGAME_TIP_TYPE { text, image, imageDest };

/// A tip that a tip button shows.
struct GameTipRecord : RecordBase {
    eGAME_TIP_TYPE tipType{};
    int32_t titleidx = 0;
    int32_t textIdx = 0;
    std::string imgPath;  ///< only for the two picture kinds

    void Fields(Archive& a) override;

    std::string getTitle() const;
    std::string getDest() const;
};

class GameTipTable : public TTableBase<GameTipRecord> {
public:
    using TTableBase::TTableBase;
};
