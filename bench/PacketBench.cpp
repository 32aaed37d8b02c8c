/*
 * Compares two costs of sending a request. LevelUp() and MapEnd() each build one flatbuffer and
 * are passed as function pointers: Build() calls them in every round, while Frame() calls them
 * once beforehand and times just the packet's Set() on the finished bytes.
 */
#include <benchmark/benchmark.h>

#include "Aim.h"
#include "net/channel/HttpPacket.h"
#include "protocol/creature_generated.h"
#include "protocol/island_generated.h"

// Framing and scrambling a request beside building it: a small one, and one with a list of records.

namespace {
using namespace nsProtocol_HTTP;

flatbuffers::DetachedBuffer LevelUp() {
    flatbuffers::FlatBufferBuilder fbb;
    const auto item = CreateSNnValue(fbb, 123456789012, 3);
    fbb.Finish(CreateC2S_ZibbetLevelup(fbb, 1234567, 987654321098, item));
    // Hands the memory over to the result, which therefore outlives the builder.
    return fbb.Release();
}

flatbuffers::DetachedBuffer MapEnd() {
    flatbuffers::FlatBufferBuilder fbb;
    std::vector<flatbuffers::Offset<ZibbetBasicCommon>> deck;
    // The records have to be finished before the table that lists them. They get the numbers 1001
    // to 1005.
    for (uint8_t i = 1; i <= 5; ++i)
        deck.push_back(CreateZibbetBasicCommon(fbb, i, 987654321098 + i, 1000 + i));
    fbb.Finish(CreateC2S_Battle_Map_EndDirect(fbb, 1234567, 3, 1, &deck, 5));
    return fbb.Release();
}

void Build(benchmark::State& state, flatbuffers::DetachedBuffer (*build)()) {
    for (auto _ : state) benchmark::DoNotOptimize(build());
}
void Frame(benchmark::State& state, flatbuffers::DetachedBuffer (*build)()) {
    const auto body = build();
    // One session and one packet serve all rounds, as they would for a client that sends one
    // request after another.
    HttpSession session;
    Header_ToClient packet;  // the server keeps its last request, to post it again
    for (auto _ : state) {
        packet.Set(180, {body.data(), body.size()}, session);
        benchmark::DoNotOptimize(packet.rawData.data());
    }
}
}  // namespace

// BestOfMany asks for 20 runs of at least 0.1 s, so each of these lines takes two seconds or more.
BENCHMARK_CAPTURE(Build, level_up, LevelUp)->Apply(BestOfMany);
BENCHMARK_CAPTURE(Frame, level_up, LevelUp)->Apply(BestOfMany);
BENCHMARK_CAPTURE(Build, island_end, MapEnd)->Apply(BestOfMany);
BENCHMARK_CAPTURE(Frame, island_end, MapEnd)->Apply(BestOfMany);

// With a limit of 1, framing may take as long as building, but no longer.
const Aim kSmallAim("framing a small request, beside building it", {"Frame/level_up"}, 1, {"Build/level_up"});
const Aim kListAim("framing a request with a list, beside building it", {"Frame/island_end"}, 1,
                   {"Build/island_end"});
