/*
 * Measures a frame of a recycling list while its content is being moved. The grid is filled once
 * before the loop; each round then shifts the content, updates the grid, steps the app and batches
 * the scene without drawing pixels. The row count is the benchmark's argument, so that a long list
 * can be held against a short one.
 */
#include <benchmark/benchmark.h>

#include "Aim.h"
#include "engine/app/App.h"
#include "engine/gfx/Batch.h"
#include "engine/gfx/SceneWalk.h"
#include "engine/ui/Canvas.h"
#include "ui/lists/RecycleScrollList.h"

/// A frame in which the player scrolls through a grid of so many rows: everything but the pixels.
static void ScrollingAGrid(benchmark::State& state) {
    App app(AppOptions{});
    SceneObject* canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
    auto* view = ResUtil::Create<ScrollView>("UI/Kit/List", canvas);
    view->Object()->GetRect()->SetSize({1000, 600});
    SceneObject* attach = SceneObject::Create("attach", view->Content()->Object());
    attach->Add<Rect>();
    RecycleScrollList<UISlot> grid(nullptr, attach, "UI/Gallery/SampleCell", {}, view,
                                   [](int index, UISlot* slot) {
                                       slot->IndexSlot = index;
                                       slot->OpenSample();
                                   });
    int rows = static_cast<int>(state.range(0));
    // Seven cells make a row: 30 rows are 210 cells.
    grid.init(rows * 7);

    Batch batch;
    SceneWalk walk;
    float way = 0, speed = 40;
    for (auto _ : state) {
        way += speed;
        // Comes before UpdateLogic(), so that the grid works with the new position in the same
        // frame.
        view->Content()->SetAnchoredPosition({0, way});
        grid.UpdateLogic();
        app.Step(1 / 60.0f);
        batch.Begin(1280, 720);
        walk.Draw(batch, {1280, 720});
        if (way < 100 || way > 100.0f * static_cast<float>(rows)) speed = -speed;
    }
}
BENCHMARK(ScrollingAGrid)
    ->ArgName("rows")
    ->Arg(30)
    ->Arg(1000)
    ->Unit(benchmark::kMicrosecond)
    ->Apply(BestOfMany);

// If 30 rows take 50 µs, 1,000 may take 55 µs. ArgName() puts the "rows:" into these names.
const Aim kAim("scrolling 1,000 rows, beside 30 (a tenth is left for noise)", {"ScrollingAGrid/rows:1000"},
               1.1, {"ScrollingAGrid/rows:30"});
