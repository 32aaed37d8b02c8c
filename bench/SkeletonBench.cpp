// Advancing the skeletons of a full battle, beside drawing them.
#include <benchmark/benchmark.h>

#include "Aim.h"
#include "engine/anim/Skeleton.h"
#include "engine/app/App.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/gfx/Renderer.h"
#include "engine/res/Template.h"

namespace {
constexpr int kCreatures = 18;

// Lays the creatures out in three rows of six: number 0 stands at (-7.5, -5) and number 17 at (5,
// 0). Odd ones play "move" and even ones "idle". Both benchmarks create their App before they call
// this.
void Place() {
    auto creature = Resources::Load<Template>("Creature/Glim");
    for (int i = 0; i < kCreatures; ++i) {
        SceneObject* object = creature->Create(nullptr);
        object->SetPosition({static_cast<float>(i % 6 - 3) * 2.5f, static_cast<float>(i / 6 - 2) * 2.5f, 0});
        object->Get<Skeleton>()->Play(i % 2 ? "move" : "idle", true);
    }
}

void AdvanceSkeletons(benchmark::State& state) {
    App app({.renderer = RendererKind::none});
    Place();
    for (auto _ : state) {
        // Only the clock and the animation phase run here, not a whole App::Step, so the other
        // work of a frame stays out of the figure.
        Time::Advance(1 / 60.0f);
        Scene::RunPhase(kPhaseAnimate);
    }
}

void DrawSkeletons(benchmark::State& state, RendererKind kind) {
    App app({.renderer = kind});
    Place();
    // This step comes before the loop, which then only draws, so its cost is not counted.
    app.Step(0.01f);
    for (auto _ : state) {
        App::Graphics().DrawFrame();
        benchmark::DoNotOptimize(App::Graphics().Picture());
    }
}
}  // namespace

BENCHMARK(AdvanceSkeletons)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawSkeletons, gl, RendererKind::gl)->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK_CAPTURE(DrawSkeletons, software, RendererKind::soft)->Unit(benchmark::kMicrosecond)->UseRealTime();

const Aim kAim("advancing skeletons, beside drawing them", {"AdvanceSkeletons"}, 1,
               {"DrawSkeletons/software"});
