/*
 * Writes the log lines for missed lookups and repeated indexes, naming the record type from its
 * type_info.
 */
#include "tables/base/TableBody.h"

#include "engine/core/Component.h"
#include "engine/core/Log.h"

void LogTableMiss(const std::type_info& record, int32_t index) {
    Log::Warning(TypeName(record) + " : " + std::to_string(index));
}

void LogSameIndex(const std::type_info& record, int32_t index) {
    Log::Error(TypeName(record) + " [ same index : " + std::to_string(index));
}
