// A dialog of 100 texts: taking it from its pool and writing them all anew should cost less than one frame
// that shows it. ("Make" is what the pool spares.)
#include <benchmark/benchmark.h>

#include "Aim.h"
#include "dev/Gallery.h"
#include "engine/app/App.h"
#include "engine/gfx/Renderer.h"
#include "engine/ui/Text.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int kTexts = 100;

// Serves one made-up dialog from a bundle, opens it once and closes it again, so that the first
// opening is over before a benchmark starts its loop.
class Opened {
public:
    explicit Opened(RendererKind kind = RendererKind::soft) : app({.renderer = kind}) {
        std::string node =
            R"({ "from": "UI/Frame/Dialog", "set": { "tweenKind": 0 }, "children": [
                { "type": "grid", "at": "fill", "cell": [140, 50], "columns": 5, "children": [)";
        // JSON allows no trailing comma, so one goes before every text but the first.
        for (int i = 0; i < kTexts; ++i)
            node += std::string(i ? "," : "") + R"({ "type": "text", "size": [140, 50], "color": "ink" })";
        node += "] }] }";
        // The path is compared in lower case, unlike the name that the dialog is opened by. The
        // function keeps its own copy of the text, since it can be called after this constructor
        // has returned.
        Resources::SetBundles([node](const std::string& path, std::string_view) {
            return path == "ui/hundred" ? std::optional(node) : std::nullopt;
        });
        Gallery::Open("UI/Hundred");
        app.Step(1);
        popup = UIPopup::Instance();
        popup->AllClose();
        app.Step(1);
    }
    // Writes the numbers value + 1 to value + 100. TakeAndRewrite raises the value by 100 a round,
    // so Show(100) writes 101 to 200 and Show(200) 201 to 300: no text gets the string it had
    // before.
    void Show(int value) {
        UIDialog* dialog = popup->OpenDlg("UI/Hundred");
        for (Text* text : dialog->Object()->GetAllInTree<Text>()) {
            text->SetText(std::to_string(++value) + " 별사탕");
            benchmark::DoNotOptimize(text->Overflows());  // lays it out now, not when it is drawn
        }
    }
    // Updates the popup directly, since app.Step() would add a whole frame to the measured time.
    void Hide() {
        popup->AllClose();
        popup->UpdateLogic();
    }

    App app;
    UIPopup* popup = nullptr;
};

void TakeAndRewrite(benchmark::State& state) {
    Opened opened;
    int value = 0;
    for (auto _ : state) {
        opened.Show(value += kTexts);
        opened.Hide();
    }
}

void Draw(benchmark::State& state) {
    Opened opened;
    opened.Show(1000);
    opened.app.Step(1);
    for (auto _ : state) {
        App::Graphics().DrawFrame();
        benchmark::DoNotOptimize(App::Graphics().Picture());
    }
}

void Make(benchmark::State& state) {
    Opened opened;
    for (auto _ : state) {
        opened.Show(1000);
        opened.Hide();
        // With the pool emptied, the next Show() has to build the dialog anew. The clearing is
        // part of the measured time.
        opened.popup->getDlgPool()->Clear();
    }
}
}  // namespace

BENCHMARK(TakeAndRewrite)->Name("dialog/take from its pool and rewrite")->Unit(benchmark::kMicrosecond);
// Wall time, as drawing is spread over threads whose work the processor time of the benchmark's
// own thread would miss.
BENCHMARK(Draw)->Name("dialog/draw once")->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(Make)->Name("dialog/make")->Unit(benchmark::kMicrosecond);

// The names must match those given with Name() above.
const Aim kAim("rewriting a pooled dialog, beside drawing it", {"dialog/take from its pool and rewrite"}, 1,
               {"dialog/draw once"});
