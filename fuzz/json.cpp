/*
 * Parses the input as JSON and, if that works, aborts unless its dump parses back to an equal
 * dump.
 */
#include "engine/data/Json.h"

#include <cstdlib>

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
    std::optional<Json> json = Json::Parse({data, size});
    if (!json) return 0;
    std::string text = json->Dump();
    std::optional<Json> again = Json::Parse(text);
    if (!again || again->Dump(2) != json->Dump(2)) std::abort();  // what we write, we read
    return 0;
}
