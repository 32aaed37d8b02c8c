#pragma once
#include "engine/data/Archive.h"

class SheetRow;

/// One line of a table. `index` is its key: unique in the table, and above 0.
struct RecordBase : Record {
    int32_t index = 0;

    void Fields(Archive& a) override;
    /// Fills the record from a line of a sheet: its fields, from the columns that `Fields` names. Overridden
    /// where a sheet spreads one field over several columns.
    virtual void LoadExcel(SheetRow& row);
};
