/*
 * Reads the same fuzz bytes as three different root types in turn, each with a fresh reader and
 * root.
 */
#include "AnyRecord.h"
#include "engine/data/NrbfReader.h"

template <class T>
static void Read(std::string_view bytes) {
    T root;
    NrbfReader(bytes).Root(root);
}

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
    Read<std::vector<std::shared_ptr<AnyRecord>>>({data, size});
    Read<std::vector<std::string>>({data, size});
    Read<std::string>({data, size});
    return 0;
}
