#include <benchmark/benchmark.h>
#include <malloc.h>

#include <chrono>

#include "Aim.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "dev/standin/SampleBattle.h"
#include "dev/standin/SampleLogin.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/gfx/Renderer.h"
#include "state/device/SaveData_Option.h"

namespace {
constexpr int32_t kArena = 180101;  // five against five, with all their skills
constexpr float kFrame = 1 / 60.0f;

template <class Work>
double Microseconds(Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count();
}

/// The rich account's battles on auto. Each is the same one.
class Battles {
public:
    explicit Battles(RendererKind renderer = RendererKind::none) : app({.renderer = renderer}) {
        SampleLogin::RunSample();
        SaveData_Option::Instance()->isAuto = true;
    }

    /// Calls `step` for each frame up to the result, and returns how many there were.
    template <class Step>
    int Play(Step step) {
        const Ref<Turn2D_SceneLogic> last = Turn2D_SceneLogic::instance();
        SampleBattle::Open(kArena);
        while (last || !Turn2D_SceneLogic::instance()) app.Step(kFrame);
        Random::Seed(1);
        int frames = 0;
        for (; Turn2D_SceneLogic::instance()->getFsm()->nextState != ePLAY_STATE::result; ++frames) step();
        m_log.Clear();
        return frames;
    }
    int Play(float frame) {
        return Play([&] { app.Step(frame); });
    }

private:
    Log::Capture m_log;

public:
    App app;
};

/// Returns the microseconds of each frame of the battle: the least of some runs, which leaves out what was
/// loaded on first use and what the machine did meanwhile.
std::vector<double> FrameTimes(RendererKind renderer, int runs) {
    Battles battles(renderer);
    std::vector<double> times;
    for (int run = 0; run < runs; ++run) {
        size_t frame = 0;
        battles.Play([&] {
            const double time = Microseconds([&] { battles.app.Step(kFrame); });
            if (frame == times.size()) times.push_back(time);
            times[frame] = std::min(times[frame], time);
            ++frame;
        });
    }
    return times;
}
}  // namespace

/// The busiest frame is the one that takes longest to draw. Its logic should cost a tenth of that at most.
static void TurnBattleBusiestFrame(benchmark::State& state) {
    for (auto _ : state) {
        const std::vector<double> logic = FrameTimes(RendererKind::none, 4),
                                  all = FrameTimes(RendererKind::soft, 2);
        size_t busiest = 0;
        for (size_t i = 0; i < std::min(logic.size(), all.size()); ++i)
            if (all[i] > all[busiest]) busiest = i;
        state.counters["logic_us"] = logic[busiest];
        state.counters["drawing_us"] = all[busiest] - logic[busiest];
        state.counters["logic_share"] = logic[busiest] / (all[busiest] - logic[busiest]);
        state.counters["most_logic_us"] = std::ranges::max(logic);
    }
}
BENCHMARK(TurnBattleBusiestFrame)->Iterations(1)->Unit(benchmark::kSecond);

/// Seconds of battle for each second of running, at so many frames a second. The aim is 1,000.
static void TurnBattleWithoutDrawing(benchmark::State& state) {
    Battles battles;
    const float frame = 1.0f / static_cast<float>(state.range(0));
    battles.Play(frame);
    double played = 0;
    for (auto _ : state) played += battles.Play(frame) * frame;
    state.counters["times_as_fast"] = benchmark::Counter(played, benchmark::Counter::kIsRate);
    state.counters["ms_a_second"] =
        benchmark::Counter(played / 1000, benchmark::Counter::kIsRate | benchmark::Counter::kInvert);
}
BENCHMARK(TurnBattleWithoutDrawing)->Arg(10)->Arg(30)->Arg(60)->Unit(benchmark::kMillisecond);

/// The heap after a hundred battles should be that after ten.
static void TurnBattleMemory(benchmark::State& state) {
    for (auto _ : state) {
        Battles battles;
        for (int played = 1; played <= 100; ++played) {
            battles.Play(0.1f);
            if (played == 10 || played == 100)
                state.counters["kB_after_" + std::to_string(played)] =
                    static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / 1024;
        }
    }
}
BENCHMARK(TurnBattleMemory)->Iterations(1)->Unit(benchmark::kMillisecond);

const Aim kLogicAim("the logic of a turn battle's busiest frame, beside drawing it",
                    {"TurnBattleBusiestFrame", "logic_share"}, 0.1);
const Aim kSpeedAim("milliseconds to run a second of a turn battle without drawing",
                    {"TurnBattleWithoutDrawing/60", "ms_a_second"}, 1);
const Aim kMemoryAim("the heap after 100 battles, beside that after 10", {"TurnBattleMemory", "kB_after_100"},
                     1.01, {"TurnBattleMemory", "kB_after_10"});
