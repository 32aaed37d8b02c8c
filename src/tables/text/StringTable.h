#pragma once
#include "base/Region.h"
#include "tables/base/TTableBase.h"

/// A text in each language. Screens and records hold its index alone.
struct StringRecord : RecordBase {
    std::string korea, taiwan, hongkong;

    void Fields(Archive& a) override;
    const std::string& GetText(eLANGUAGE language) const;
};

class StringTable : public TTableBase<StringRecord> {
public:
    using TTableBase::TTableBase;

    /// Returns the text in the player's language, or "idx : 42" if the index is missing.
    virtual std::string GetText(int32_t index) const;
};
