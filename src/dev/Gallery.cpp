/*
 * Draws UI templates into pictures. A Stage starts an application, opens a template in it and
 * steps its time; Draw takes one picture from it and DrawStrip several. DrawAll chooses the pages
 * by name and writes one file for a page with a strip, otherwise one for each of three widths.
 */
#include "dev/Gallery.h"

#include <cstring>
#include <filesystem>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"
#include "engine/ui/InputField.h"

namespace {
class Strip : public Component {
public:
    void Read(NodeReader& node) override { node("every", every)("count", count); }
    // With the defaults, a strip covers 0.8 seconds.
    float every = 0.1f;
    int count = 8;
};
// Makes the class known under the type name that templates use, when the program starts.
const Registered<Strip> registered("strip");

/// Shows the widget on its object as if a finger were on it, or were about to type.
class Held : public Component {
public:
    void OnStart() override {
        auto* button = Get<Button>();
        // An input field is a button too, so it must be tried first to get the focus instead of a
        // press. Without a button both tests fail and nothing happens.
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
    Stage(const std::string& path, int width, int height, RendererKind renderer = RendererKind::soft)
        : m_app({.width = width, .height = height, .renderer = renderer}), root(Gallery::Open(path)) {}
    void Run(float seconds, float framesPerSecond) {
        // Rounds to whole steps: 0.1 s at 60 frames per second makes 6.
        for (auto frames = std::lround(seconds * framesPerSecond); frames > 0; --frames)
            m_app.Step(1 / framesPerSecond);
    }
    std::shared_ptr<Texture> Picture() { return App::Graphics().Picture(); }

private:
    App m_app;

public:
    // Stays below m_app, because members are initialised in the order of their declaration and the
    // application must exist before Open runs.
    SceneObject* const root;
};

std::shared_ptr<Texture> DrawStrip(Stage& stage, const Strip& strip) {
    Area world = strip.Object()->GetRect()->WorldBounds();
    const Camera* camera = Camera::OfLayer(strip.Object()->Layer());
    Vec3 low = camera->WorldToScreen({world.x, world.y}),
         high = camera->WorldToScreen({world.Right(), world.Top()});
    // Screen heights count from the bottom but picture rows from the top, so an upper edge at 500
    // on a screen 720 high is row 220.
    int left = static_cast<int>(low.x), top = Screen::Height() - static_cast<int>(high.y);
    int width = static_cast<int>(high.x - low.x), height = static_cast<int>(high.y - low.y);
    left = std::clamp(left, 0, Screen::Width() - 1);
    top = std::clamp(top, 0, Screen::Height() - 1);
    // Cuts off what lies beyond the screen, as the copy below must stay inside the picture. From
    // left 1200 on a screen 1280 wide, a width of 200 becomes 80.
    width = std::min(width, Screen::Width() - left);
    height = std::min(height, Screen::Height() - top);

    // Puts as many pictures side by side as fit into 1600 pixels, but at least one. Eight pictures
    // 300 wide make 5 columns and 2 rows.
    int columns = std::clamp(1600 / std::max(width, 1), 1, strip.count),
        rows = (strip.count + columns - 1) / columns;
    auto all = std::make_shared<Texture>(width * columns, height * rows);
    for (int i = 0; i < strip.count; ++i) {
        stage.Run(strip.every, 60);
        auto picture = stage.Picture();
        // A pixel takes four bytes. With 5 columns, picture 6 goes to the second row and second
        // column.
        uint8_t* to =
            &all->pixels[(static_cast<size_t>(i / columns) * height * all->width + i % columns * width) * 4];
        const uint8_t* from = &picture->pixels[(static_cast<size_t>(top) * picture->width + left) * 4];
        // Copies line by line, since the two pictures differ in width.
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
    stage.Run(seconds, 10);
    return stage.Picture();
}

std::vector<std::string> Gallery::Pages() {
    std::vector<std::string> pages = Resources::List("UI", ".json");
    std::erase_if(pages, [](const std::string& page) {
        return page.starts_with("UI/Kit/") || page.starts_with("UI/Frame/") || page == "UI/Theme";
    });
    return pages;
}

bool Gallery::DrawAll(const std::string& folder, const std::string& name) {
    std::vector<std::string> pages;
    {
        // Lives only in this block, so it is gone before a Stage starts the next application.
        App app(AppOptions{});
        pages = Pages();
    }
    std::erase_if(pages, [&](const std::string& page) {
        return Resources::Fold(page).find(Resources::Fold(name)) == page.npos;
    });
    if (pages.empty()) {
        Log::Error("nothing to draw is called " + name);
        return false;
    }
    std::filesystem::create_directories(folder);
    bool written = true;
    for (const std::string& page : pages) {
        std::string file = folder + page.substr(page.rfind('/'));
        {
            Stage stage(page, 1280, 720);
            if (auto* strip = stage.root ? stage.root->GetInTree<Strip>() : nullptr) {
                // A failed file makes the result false but does not stop the remaining pages.
                written &= DrawStrip(stage, *strip)->Save(file + ".png");
                continue;
            }
        }
        for (int width : {960, 1280, 1680})
            written &= Draw(page, width, 720)->Save(file + "-" + std::to_string(width) + ".png");
    }
    return written;
}

// Has to be set before Open is called, since calling an empty std::function throws.
std::function<SceneObject*(const std::string& path)>& Gallery::Opener() {
    static std::function<SceneObject*(const std::string& path)> opener;
    return opener;
}

std::function<void()>& Gallery::Preparer() {
    // Starts as a function that does nothing, so Prepare also works when none was set.
    static std::function<void()> preparer = [] {};
    return preparer;
}
