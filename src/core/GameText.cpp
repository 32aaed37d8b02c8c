#include "core/GameText.h"

#include "tables/StringTable.h"
#include "tables/TableMgr.h"

std::string GetText(int32_t index) {
    return TableMgr::Instance()->stringTable->GetText(index);
}
