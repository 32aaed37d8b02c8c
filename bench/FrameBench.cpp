/*
 * Times three jobs of the engine apart from any drawing: the trigger step for a crowd of moving
 * colliders, the layout of a long list, and the search for what lies under a point. Each benchmark
 * creates an App first, builds its scene under it outside the timed loop, and then repeats a
 * single engine call, in the first case after moving the bodies.
 */
#include <benchmark/benchmark.h>

#include "engine/app/App.h"
#include "engine/core/Time.h"
#include "engine/phys/Triggers.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Layout.h"

/// What a battle's 300 creatures and projectiles cost in a frame, all of them moving.
static void MeetingColliders(benchmark::State& state) {
    App app(AppOptions{});
    std::vector<SceneObject*> moving;
    for (int i = 0; i < 300; ++i) {
        SceneObject* object = SceneObject::Create("body");
        // Spreads the bodies evenly over the layers 2, 3 and 4, a hundred on each.
        object->SetLayer(2 + i % 3);
        object->SetPosition({Random::Range(-10.0f, 10.0f), Random::Range(-3.0f, 3.0f), 0});
        object->Add<Collider>()->radius = 0.4f;
        moving.push_back(object);
    }
    for (auto _ : state) {
        // All bodies move by the same step, so their distances, and with them the number of
        // overlaps, stay the same but for rounding, however many rounds are run.
        for (SceneObject* object : moving) object->Translate({0.001f, 0, 0});
        Triggers::Step();
    }
}
BENCHMARK(MeetingColliders)->Unit(benchmark::kMicrosecond);

/// A list of 200 cells, each with a picture and two texts that fit their lines.
static SceneObject* Cells() {
    SceneObject* canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
    auto list = Template::Load(R"({ "at": "fill", "type": "column", "fit": "height" })", "list");
    auto cell = Template::Load(R"({ "type": ["image", "button", "row"], "size": [600, 60], "children": [
        { "type": "image", "size": [50, 50] },
        { "type": ["text", "fit"], "text": "a name of some length" },
        { "type": ["text", "fit"], "text": "12,345" } ] })",
                               "cell");
    // The cells go under this column, which is returned so that a caller can lay out the list
    // alone.
    SceneObject* root = list->Create(canvas);
    for (int i = 0; i < 200; ++i) cell->Create(root);
    return root;
}

static void LayingOutCells(benchmark::State& state) {
    App app(AppOptions{});
    SceneObject* list = Cells();
    for (auto _ : state) Layout::Now(list);
}
BENCHMARK(LayingOutCells)->Unit(benchmark::kMicrosecond);

static void FindingWhatIsUnderAFinger(benchmark::State& state) {
    App app(AppOptions{});
    Cells();
    // The point stays fixed and the scene doesn't change, so every round does the same search.
    for (auto _ : state) benchmark::DoNotOptimize(EventSystem::Under({3, 3}));
}
BENCHMARK(FindingWhatIsUnderAFinger)->Unit(benchmark::kMicrosecond);
