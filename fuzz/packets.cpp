/*
 * Hands the fuzz input to BrokenPackets and, if the run returns a failure text, prints it and
 * aborts.
 */
#include <cstdio>
#include <cstdlib>

#include "../tests/standin/BrokenPackets.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    const Log::Capture quiet;
    const std::string failure = BrokenPackets({data, size}).Run();
    if (failure.empty()) return 0;
    std::fprintf(stderr, "%s\n", failure.c_str());
    std::abort();
}
