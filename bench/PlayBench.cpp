// The rich account's way through the real screens: what its slowest presses and scene changes cost beside a
// frame of the lobby, and what an hour of play does to the heap. README.md says what is counted.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <fstream>

#include "Aim.h"
#include "Tour.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/gfx/LazyTexture.h"
#include "engine/gfx/Renderer.h"

namespace {
using Kind = TimedGame::Kind;

/// Returns the milliseconds on the wall of the quickest frame that either renderer draws of what is shown.
double QuickestFrame() {
    constexpr int kFrames = 100;
    double quickest = INFINITY;
    for (const RendererKind kind : {RendererKind::soft, RendererKind::gl}) {
        const auto renderer = Renderer::Create(kind, nullptr);
        for (int i = 0; i < kFrames; ++i) {
            const auto start = std::chrono::steady_clock::now();
            renderer->DrawFrame();
            if (kind == RendererKind::gl) renderer->Picture();  // a driver may leave undone what nobody reads
            const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
            quickest = std::min(quickest, time.count());
        }
    }
    return quickest;
}

/// Prints the slowest of these, and returns its cost in frames.
double PrintSlowest(const char* title, const TimedGame::Costs& costs, double frame) {
    constexpr size_t kLines = 8;
    std::vector<std::pair<double, std::string>> sorted;
    for (const auto& [name, milliseconds] : costs) sorted.emplace_back(milliseconds, name);
    std::ranges::sort(sorted, std::greater{});
    sorted.resize(std::min(sorted.size(), kLines));
    std::printf("%s\n", title);
    for (const auto& [milliseconds, name] : sorted)
        std::printf("  %6.1f ms %5.1f frames  %s\n", milliseconds, milliseconds / frame, name.c_str());
    return sorted.at(0).first / frame;
}

struct Timing {
    std::map<Kind, TimedGame::Costs> costs;
    double frame = INFINITY;
    std::string summary;
};

/// Takes the whole tour in a new game, and lowers each time that it beats. Returns false at a dead end.
bool TimeTour(Timing& least) {
    TimedGame game(true);
    Tour tour(game);
    tour.Start();
    least.frame = std::min(least.frame, QuickestFrame());
    for (const Tour::Route& route : Tour::Battles()) tour.Fight(route);
    while (tour.Explore()) continue;

    for (const auto& [kind, costs] : game.costs)
        for (const auto& [name, milliseconds] : costs) {
            double& known = least.costs[kind].try_emplace(name, milliseconds).first->second;
            known = std::min(known, milliseconds);
        }
    least.summary = Format(
        "{0} presses on {1} controls in {2} screens ({3} controls were not found again), {4} scene changes.",
        game.presses, game.costs[Kind::press].size(), tour.dialogs.size(), tour.missed, game.sceneChanges);
    for (const std::string& place : tour.deadEnds)
        std::printf("The tour got no further than %s.\n", place.c_str());
    return tour.deadEnds.empty();
}

void PressesAndSceneChanges(benchmark::State& state) {
    Timing least;
    for (auto _ : state)
        if (!TimeTour(least)) return state.SkipWithError("the tour's routes no longer fit the screens");
    std::printf("%s\nDrawing a frame of the lobby takes %.2f ms.\n", least.summary.c_str(), least.frame);
    state.counters["press"] = PrintSlowest("The slowest presses:", least.costs[Kind::press], least.frame);
    state.counters["scene_change"] =
        PrintSlowest("The slowest scene changes:", least.costs[Kind::sceneChange], least.frame);
    state.counters["later_frame"] = PrintSlowest(
        "The slowest other frames, by the press before them:", least.costs[Kind::laterFrame], least.frame);
}

constexpr double kMegabyte = 1 << 20;

double ResidentBytes() {
    double all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * getpagesize();
}

/// Returns the largest heap between two presses, in megabytes.
double PlayUntil(int minute, TimedGame& game, Tour& tour, size_t& turn) {
    constexpr size_t kPressesBetweenBattles = 50;
    size_t most = 0;
    while (Time::Now() < minute * 60) {
        if (++turn % kPressesBetweenBattles == 0)
            tour.Fight(Tour::Battles()[(turn / kPressesBetweenBattles - 1) % Tour::Battles().size()]);
        else if (!tour.Explore())
            tour.ForgetControls();
        most = std::max(most, game.HeapInUse());
    }
    return static_cast<double>(most) / kMegabyte;
}

/// The caches hold what the last scenes have shown, so these are the same whenever the heap is compared.
double HeapAfterTheSameBattle(TimedGame& game, Tour& tour) {
    for (int i = 0; i < 2; ++i) tour.Fight(Tour::Battles().front());
    return static_cast<double>(game.HeapInUse()) / kMegabyte;
}

void AnHourOfPlay(benchmark::State& state) {
    for (auto _ : state) {
        TimedGame game(false);
        Tour tour(game);
        tour.Start();
        size_t turn = 0;
        for (int minute = 10; minute <= 60; minute += 10) {
            const double most = PlayUntil(minute, game, tour, turn),
                         heap = HeapAfterTheSameBattle(game, tour);
            std::printf(
                "Minute %d: the heap has %.1f MB (pictures %.1f) and had up to %.0f; %.0f MB are resident. "
                "%d presses, %d scene changes.\n",
                minute, heap, static_cast<double>(LazyTexture::BytesInUse()) / kMegabyte, most,
                ResidentBytes() / kMegabyte, game.presses, game.sceneChanges);
            if (minute == 10 || minute == 60) state.counters["MB_after_" + std::to_string(minute)] = heap;
        }
    }
}
}  // namespace

BENCHMARK(PressesAndSceneChanges)->Iterations(3)->Unit(benchmark::kSecond);
BENCHMARK(AnHourOfPlay)->Iterations(1)->Unit(benchmark::kSecond);

// The readings scatter by a few megabytes with the lobby's background and the state of the account.
const Aim kMemoryAim("the heap after an hour of play, beside that after ten minutes",
                     {"AnHourOfPlay", "MB_after_60"}, 1.05, {"AnHourOfPlay", "MB_after_10"});
const Aim kPressAim("the slowest press, in frames of the lobby", {"PressesAndSceneChanges", "press"}, 10);
const Aim kSceneAim("the slowest scene change, in frames of the lobby",
                    {"PressesAndSceneChanges", "scene_change"}, 50);
const Aim kFrameAim("the slowest other frame, in frames of the lobby",
                    {"PressesAndSceneChanges", "later_frame"}, 10);
