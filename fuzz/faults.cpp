#include <cstdio>
#include <cstdlib>

#include "../tests/standin/RandomRequests.h"
#include "dev/standin/SampleLogin.h"
#include "dev/standin/StandInLink.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"

// The input chooses the first requests and their faults, and seeds the choice of the rest.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    constexpr int kRequests = 100;
    const Log::Capture quiet;
    App app(AppOptions{});
    // The size picks the account: 3 bytes play "mid", while 4 or none play "rich".
    SampleLogin::account = size % 2 ? "mid" : "rich";
    if (!SampleLogin::RunSample()) std::abort();
    // The seed comes from the whole input, so the same input repeats the same choices.
    standin::Chance rest(PacketCrypto::hash({data, size}));
    const uint8_t* const end = data + size;
    const std::string failure = SendRandomRequests(
        StandInLink::Instance()->Get(), kRequests,
        [&](size_t limit) { return (data < end ? *data++ : rest.Between(0, UINT16_MAX)) % limit; });
    if (failure.empty()) return 0;
    std::fprintf(stderr, "%s\n", failure.c_str());
    std::abort();
}
