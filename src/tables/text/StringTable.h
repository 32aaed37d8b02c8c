#pragma once
#include "base/Enums.h"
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

    /// The text in the player's language; "idx : 42" when there is none with that index.
    virtual std::string GetText(int32_t index) const;
};
