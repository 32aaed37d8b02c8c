#pragma once
#include "tables/base/TTableBase.h"

/// A table whose asset is one JSON text, {"items":[...]}: its records nest too deeply for a sheet. Its own
/// .cpp includes JsonTableBody.h.
template <class T>
class TJsonTable : public TTableBase<T> {
public:
    using TTableBase<T>::TTableBase;

    void Load() override;
    bool Write() override;
    std::string LoadJson(const std::string& text) override;
};
