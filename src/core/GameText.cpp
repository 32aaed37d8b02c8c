#include "core/GameText.h"

#include "tables/StringTable.h"
#include "tables/TableMgr.h"

std::string GetText(int32_t index) {
    const TableMgr* tables = TableMgr::Instance();
    return tables ? tables->stringTable->GetText(index) : "idx : " + std::to_string(index);
}
