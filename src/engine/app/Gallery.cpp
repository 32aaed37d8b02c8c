/*
 * Renders templates into pictures by running a short-lived App for each. Stage opens an App
 * without a window, puts the template under a canvas and steps it at 60 frames a second. DrawAll
 * lists the pages, then writes one sheet of moments for a page with a Strip, or a picture at each
 * of three widths. Since App keeps itself in one global pointer, a Stage must be gone before the
 * next begins.
 */
#include "engine/app/Gallery.h"

#include <cstring>
#include <filesystem>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"

namespace {
class Strip : public Component {
public:
    void Read(NodeReader& node) override { node("every", every)("count", count); }
    float every = 0.1f;
    int count = 8;
};
const Registered<Strip> registered("strip");

/// Shows the widget on its object as if a finger were on it, or were about to type.
class Held : public Component {
public:
    // The cast is tried first because a field is also found as a Button. An object with neither is
    // left alone.
    void OnStart() override {
        auto* button = Get<Button>();
        if (auto* field = dynamic_cast<InputField*>(button))
            field->Focus();
        else if (button)
            button->OnPress({});
    }
};
const Registered<Held> registeredHeld("held");

/// An open template, and the time that runs for it.
class Stage {
public:
    // m_app is built before this body runs, so the scene has begun when the canvas is created. If
    // the template is missing, root stays null, which DrawAll checks.
    Stage(const std::string& path, int width, int height, RendererKind renderer = RendererKind::soft)
        : m_app({.width = width, .height = height, .renderer = renderer}) {
        SceneObject* canvas = SceneObject::Create("Canvas");
        canvas->Add<Canvas>();
        if (auto page = Resources::Load<Template>(path))
            root = page->Create(canvas);
        else
            Log::Error("no template : " + path);
    }
    void Run(float seconds) {
        // 0.5 s gives 30 steps; less than half a frame gives none.
        for (int frame = static_cast<int>(std::lround(seconds * 60)); frame > 0; --frame)
            m_app.Step(1 / 60.0f);
    }
    std::shared_ptr<Texture> Picture() { return App::Graphics().Picture(); }

    SceneObject* root = nullptr;

private:
    App m_app;
};

std::shared_ptr<Texture> DrawStrip(Stage& stage, const Strip& strip) {
    Area world = strip.Object()->GetRect()->WorldBounds();
    float unit = Screen::Height() / 10.0f;  // without a camera the screen is 10 units high
    // World coordinates start at the screen's centre with y up, pixels at its top left with y
    // down. At 1280x720 a unit is 72 pixels, so x = -2 becomes 496 and a top of 1 becomes 288.
    int left = static_cast<int>(world.x * unit) + Screen::Width() / 2;
    int top = Screen::Height() / 2 - static_cast<int>(world.Top() * unit);
    int width = static_cast<int>(world.width * unit), height = static_cast<int>(world.height * unit);
    left = std::clamp(left, 0, Screen::Width() - 1);
    top = std::clamp(top, 0, Screen::Height() - 1);
    width = std::min(width, Screen::Width() - left);
    height = std::min(height, Screen::Height() - top);

    // The sheet aims at 1600 pixels across: for a width of 300 and a count of 8, 1600 / 300 gives
    // 5 columns and (8 + 4) / 5 gives 2 rows.
    int columns = std::clamp(1600 / std::max(width, 1), 1, strip.count),
        rows = (strip.count + columns - 1) / columns;
    auto all = std::make_shared<Texture>(width * columns, height * rows);
    for (int i = 0; i < strip.count; ++i) {
        stage.Run(strip.every);
        auto picture = stage.Picture();
        // With 5 columns, i = 6 lands in row 1, column 1, both counted from 0; a pixel takes 4
        // bytes.
        uint8_t* to =
            &all->pixels[(static_cast<size_t>(i / columns) * height * all->width + i % columns * width) * 4];
        const uint8_t* from = &picture->pixels[(static_cast<size_t>(top) * picture->width + left) * 4];
        for (int y = 0; y < height; ++y)
            std::memcpy(to + static_cast<size_t>(y) * all->width * 4,
                        from + static_cast<size_t>(y) * picture->width * 4, width * 4);
    }
    return all;
}
}  // namespace

std::shared_ptr<Texture> Gallery::Draw(const std::string& path, int width, int height, float seconds,
                                       RendererKind renderer) {
    Stage stage(path, width, height, renderer);
    stage.Run(seconds);
    return stage.Picture();
}

bool Gallery::DrawAll(const std::string& folder) {
    std::vector<std::string> pages;
    {
        App app(AppOptions{});
        pages = Resources::List("UI/Gallery", ".json");
    }
    std::filesystem::create_directories(folder);
    bool written = true;
    for (const std::string& page : pages) {
        std::string file = folder + page.substr(page.rfind('/'));
        {
            Stage stage(page, 1280, 720);
            // A stage without a strip is destroyed at the end of this block, before Draw opens its
            // own.
            if (auto* strip = stage.root ? stage.root->GetInTree<Strip>() : nullptr) {
                written &= DrawStrip(stage, *strip)->Save(file + ".png");
                continue;
            }
        }
        for (int width : {960, 1280, 1680})
            written &= Draw(page, width, 720)->Save(file + "-" + std::to_string(width) + ".png");
    }
    return written;
}
