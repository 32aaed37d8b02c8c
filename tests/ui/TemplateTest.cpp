#include "../GameFixture.h"
#include "dev/Gallery.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"

namespace {
constexpr float kLeastTouch = 64;  ///< a finger's height, in units of the canvas

/// Finds what a player would stumble over in the open template.
class Inspector {
public:
    std::vector<std::string> Look() {
        for (Canvas* canvas : Scene::Root()->GetAllInTree<Canvas>(false)) {
            m_unit = canvas->Object()->LocalScale().x;
            Area screen = canvas->Object()->GetRect()->WorldBounds(), safe = Screen::SafeArea();
            float pixel = screen.width / static_cast<float>(Screen::Width());
            m_screen = {screen.x + safe.x * pixel, screen.y + safe.y * pixel, safe.width * pixel,
                        safe.height * pixel};
            Look(*canvas->Object(), false);
        }
        return std::move(m_faults);
    }

private:
    void Look(const SceneObject& object, bool inWindow) {
        if (!object.IsActive() || !object.GetRect()) return;
        auto* text = object.Get<Text>();
        auto* button = object.Get<Button>();
        Area place = object.GetRect()->WorldBounds();
        if (text && (!text->IsEnabled() || text->GetText().empty())) text = nullptr;
        if (text && text->Overflows()) Report(object, "its text overflows");
        if (button && place.height < (kLeastTouch - 0.5f) * m_unit) Report(object, "too small to touch");
        auto* list = object.Get<ScrollView>();
        if ((text || button || list) && !inWindow && !IsOnScreen(place)) Report(object, "outside the screen");

        // What a list or a mask shows may lie outside of it.
        auto* image = object.Get<Image>();
        inWindow |= list || (image && image->IsMask());
        for (int i = 0; i < object.ChildCount(); ++i) Look(*object.Child(i), inWindow);
    }
    bool IsOnScreen(const Area& place) const {
        float slack = m_unit;
        return place.x > m_screen.x - slack && place.y > m_screen.y - slack &&
               place.Right() < m_screen.Right() + slack && place.Top() < m_screen.Top() + slack;
    }
    void Report(const SceneObject& object, const std::string& fault) {
        std::string path;
        for (const SceneObject* o = &object; o->Parent() && !o->Get<Canvas>(); o = o->Parent())
            path = "/" + (o->Name().empty() ? "#" + std::to_string(o->SiblingIndex()) : o->Name()) + path;
        m_faults.push_back(path + " : " + fault);
    }

    float m_unit = 1;
    Area m_screen;
    std::vector<std::string> m_faults;
};

/// What the log says while the template opens, and what can be seen then.
std::vector<std::string> Inspect(App& app, const std::string& path) {
    Log::Capture log;
    if (path.starts_with("Scene/"))
        Scene::Load(path.substr(6));
    else if (!Gallery::Open(path))
        Log::Error("it does not open");
    for (int i = 0; i < 10; ++i) app.Step(0.1f);  // until it has arrived
    std::vector<std::string> faults = Inspector().Look();
    for (const std::string& line : log.Lines())
        if (!line.starts_with("not there yet : ") && line != "Start") faults.push_back(line);
    return faults;
}
}  // namespace

/// Each template under assets/, with sample values, on the narrowest, a usual and the widest screen.
TEST(TemplateTest, EveryTemplateIsWholeAndFitsEveryScreen) {
    for (int width : {960, 1280, 1680}) {
        App app({.width = width, .height = 720});
        for (const char* folder : {"Creature", "Fx", "UI", "Scene"})
            for (const std::string& path : Resources::List(folder, ".json")) {
                if (path == "UI/Theme") continue;
                // Wide screens have cut-outs; only we see the gallery.
                float cut = width < 1680 || path.starts_with("UI/Gallery/") ? 0 : 60;
                Screen::SetSafeArea({cut, 0, width - 2 * cut, 720}, Screen::Orientation::landscapeLeft);
                for (const std::string& fault : Inspect(app, path))
                    ADD_FAILURE() << "assets/" << path << ".json, " << width << " x 720\n  " << fault;
            }
    }
}

class BrokenTemplateTest : public GameFixture {};

TEST_F(BrokenTemplateTest, EachFaultIsFound) {
    struct {
        const char *node, *fault;
    } rows[] = {
        {"'from': 'UI/Kit/Lost'", "no template UI/Kit/Lost"},
        {"'type': 'image', 'sprite': 'UI/Kit/Lost'", "no picture UI/Kit/Lost"},
        {"'type': 'imagine'", "imagine"},
        {"'type': 'image', 'colour': 'ink'", "nobody knows the key colour"},
        {"'class': 'UISlot', 'set': {'isSoundd': true}", "nobody knows the key isSoundd"},
        {"'class': 'UIGaugeBar'", "UIGaugeBar has no imgPercent"},
        {"'class': 'UIGaugeBar', 'children': [{'name': 'imgPercent'}]", "imgPercent has no Image"},
        {"'type': 'text', 'text': 7654321", "StringRecord : 7654321"},
        {"'type': 'text', 'wrap': false, 'text': 'too much for so small a place'", "its text overflows"},
        {"'type': 'text', 'text': 'hi', 'pos': [600, 0]", "outside the screen"},
        {"'type': ['image', 'button'], 'at': 'topLeft', 'pos': [0, 8]", "outside the screen"},
        {"'type': 'scroll', 'size': [100, 800]", "outside the screen"},
        {"'type': ['image', 'button'], 'size': [200, 60]", "too small to touch"},
        {"'type': ['image', 'button'], 'scale': 0.6", "too small to touch"},
    };
    Write("UI/Sound",
          "{'children': [{'size': [100, 64], 'type': ['image', 'button'], 'sprite': 'UI/Kit/Button'}]}");
    for (const std::string& fault : Inspect(app, "UI/Sound")) ADD_FAILURE() << fault;
    EXPECT_FALSE(Inspect(app, "UI/Lost").empty());
    for (const auto& [node, fault] : rows) {
        Write("UI/Broken", std::string("{'at': 'fill', 'children': [{'size': [100, 100], ") + node + "}]}");
        Resources::Forget("UI/Broken");
        std::vector<std::string> found = Inspect(app, "UI/Broken");
        EXPECT_TRUE(std::any_of(found.begin(), found.end(), [&](const std::string& line) {
            return line.find(fault) != line.npos;
        })) << node;
    }
}
