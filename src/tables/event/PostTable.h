#pragma once
#include "base/Region.h"
#include "tables/base/TTableBase.h"

/// A mail's text in one language. The game reads its mails' texts from a StringTable instead.
struct PostRecord : RecordBase {
    std::string Korean;

    void Fields(Archive& a) override;
    const std::string& GetText(eLANGUAGE) const { return Korean; }
};

class PostTable : public TTableBase<PostRecord> {
public:
    using TTableBase::TTableBase;
};
