#include <benchmark/benchmark.h>

#include "net/HttpPacket.h"
#include "protocol/creature_generated.h"

// Framing and scrambling has to cost less than building what is sent.

namespace {
flatbuffers::DetachedBuffer Build() {
    flatbuffers::FlatBufferBuilder fbb;
    const auto item = nsProtocol_HTTP::CreateSNnValue(fbb, 123456789012, 3);
    fbb.Finish(nsProtocol_HTTP::CreateC2S_ZibbetLevelup(fbb, 1234567, 987654321098, item));
    return fbb.Release();
}
}  // namespace

static void BuildRequest(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Build());
}
BENCHMARK(BuildRequest);

static void FrameRequest(benchmark::State& state) {
    const auto body = Build();
    HttpSession session;
    for (auto _ : state) {
        benchmark::DoNotOptimize(Header_ToClient(180, {body.data(), body.size()}, session));
    }
}
BENCHMARK(FrameRequest);
