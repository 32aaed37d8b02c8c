/*
 * Declares a table of on-off switches, each of them off until data sets it.
 */
#pragma once
#include "tables/base/TTableBase.h"

/// A feature's switch.
struct ContentsRecord : RecordBase {
    bool IsOpen = false;

    void Fields(Archive& a) override;
};

class ContentsTable : public TTableBase<ContentsRecord> {
public:
    using TTableBase::TTableBase;
};
