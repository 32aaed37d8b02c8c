/*
 * Tries the bundle reader on the raw bytes, then on the same bytes closed properly.
 */
#include "engine/res/Bundle.h"
#include "engine/core/Log.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
    Log::Capture quiet;
    Bundle::Read(std::string(data, size));
    if (auto bundle = Bundle::Read(Bundle::Close({data, size}))) bundle->Find("a", ".json .txt");
    return 0;
}
