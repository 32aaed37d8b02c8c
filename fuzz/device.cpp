#include "AnyRecord.h"
#include "engine/data/Cipher.h"
#include "engine/data/JsonArchive.h"

/// A device file, and what somebody who had its password could put inside.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
    std::string_view bytes(data, size);
    if (size < 100) Cipher::Open(bytes, "password", "data");
    AnyRecord set;
    FromJson(bytes, set);
    return 0;
}
