// A player who presses, drags, types and goes back at random, while the stand-in loses, delays and refuses
// requests. `./run fuzz player` plays many seeds; SEED=N with the same command repeats one.
#include <cstdio>
#include <cstdlib>
#include <deque>
#include <random>
#include <set>

#include "../PlayFixture.h"
#include "core/GameText.h"
#include "dev/standin/InStep.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Rect.h"
#include "net/channel/Server.h"
#include "ui/base/UIDialog.h"

namespace {
constexpr int32_t kTextAskQuit = 1244;
constexpr float kStep = 1 / 16.0f;
constexpr float kLongestShow = 120;       // seconds without anything to press
constexpr int kMostPressesInPlace = 600;  // outside battles, without a change of screen

int Setting(const char* name, int fallback) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : fallback;
}

struct Control {
    std::string name;  ///< "UIPostDlg/btnAllRec"
    Vec2 place;
    bool isInput;
};

/// Returns the buttons that a finger can reach now.
std::vector<Control> FindControls() {
    std::vector<Control> controls;
    for (Button* button : Scene::Root()->GetAllInTree<Button>(false)) {
        const SceneObject& object = *button->Object();
        const Camera* camera = Camera::OfLayer(object.Layer());
        if (!camera || !object.GetRect() || !button->IsInteractable()) continue;
        const Area area = object.GetRect()->WorldBounds();
        const Vec2 place = camera->WorldToScreen({area.x + area.width / 2, area.y + area.height / 2, 0}).Xy();
        if (place.x < 0 || place.y < 0 || place.x > Screen::Width() || place.y > Screen::Height()) continue;
        const SceneObject* under = EventSystem::Under(place);
        if (!under || under->GetInParents<Button>() != button) continue;
        const UIDialog* dialog = object.GetInParents<UIDialog>();
        controls.push_back({(dialog ? dialog->Object()->Name() : Scene::Name()) + "/" + object.Name(), place,
                            object.Get<InputField>() != nullptr});
    }
    return controls;
}

class RandomPlayerTest : public PlayFixture, public testing::WithParamInterface<int> {
protected:
    RandomPlayerTest() : PlayFixture({.seed = static_cast<uint64_t>(GetParam())}), m_chance(GetParam()) {}
    ~RandomPlayerTest() override { standIn().refusals.clear(); }  // a careless player is refused at times

    static void TearDownTestSuite() {
        if (!Setting("SEEDS", 0)) return;
        const App app({});  // for the list of templates
        std::string missed;
        for (const std::string& path : Resources::List("UI", ".json"))
            if (path.ends_with("Dlg") && !s_reached.contains(path.substr(path.rfind('/') + 1) + "(Clone)"))
                missed += " " + path;
        std::printf("Dialogs that were never reached:%s\n", missed.c_str());
    }

    void Play(int presses) {
        for (int i = 0; i < presses && !HasFailure() && !App::IsQuitting(); ++i) {
            if (OneIn(40)) OrderFault();
            if (OneIn(200)) Skip(Below(isClockWild ? 30 * 3600 : 600));
            Act();
            Pass(OneIn(4) ? 0 : OneIn(8) ? 3 : 0.4f);
            CheckProgress();
            if (!isClockWild && IsAtRest()) ExpectInStep();
            if (!errors.errors.empty()) ADD_FAILURE() << "An error in the log: " << errors.errors.front();
        }
        if (!HasFailure()) return;
        std::printf("Seed %d. Its last steps:\n", GetParam());
        for (const std::string& step : m_lastSteps) std::printf("  %s\n", step.c_str());
        Picture("failed");
    }

    /// Days go by. The client learns of a new day only at its next login, so its state is not compared.
    bool isClockWild = false;
    ErrorWatch errors;

private:
    int Below(size_t limit) { return static_cast<int>(m_chance() % limit); }
    bool OneIn(int count) { return Below(count) == 0; }
    Vec2 Anywhere() {
        return {static_cast<float>(Below(Screen::Width())), static_cast<float>(Below(Screen::Height()))};
    }

    void OrderFault() {
        constexpr Fault::Kind kKinds[] = {Fault::loseRequest, Fault::loseAnswer, Fault::delay, Fault::twice,
                                          Fault::result};
        constexpr Code kRefusals[] = {Code::eNotFind, Code::eOutOfInven, Code::eMaxLimit, Code::eTimeEnd};
        const Fault::Kind kind = kKinds[Below(std::size(kKinds))];
        const int value =
            kind == Fault::result ? static_cast<int>(kRefusals[Below(std::size(kRefusals))]) : 30;
        standIn().faults.Clear();
        standIn().faults.Add({.kind = kind, .value = value});
        Note("the stand-in will fail: " + EnumName(kind));
    }

    void Act() {
        std::vector<Control> controls = AwaitControls();
        if (controls.empty()) return;
        if (Sees(kTextAskQuit) || OneIn(25)) {
            Note("back");
            return Back();
        }
        if (OneIn(25)) {
            Note("drag");
            return Drag(Anywhere(), Anywhere(), 0);
        }
        const Control control = Choose(controls);
        Note(control.name);
        Drag(control.place, control.place + Vec2{0, OneIn(20) ? 150.0f : 0}, OneIn(15) ? 1.2f : 0);
        if (OneIn(10)) Drag(control.place, control.place, 0);  // a double tap
        if (!control.isInput) return;
        constexpr const char* kWords[] = {"Momo", "WELCOME",  "달빛 산책", "<color=#F00>x",
                                          "{0}",  "\b\b\b\b", "\n"};
        Input::PushText(kWords[Below(std::size(kWords))]);
    }

    std::vector<Control> AwaitControls() {
        for (float waited = 0; waited < kLongestShow; waited += 0.5f) {
            if (std::vector<Control> controls = FindControls(); !controls.empty()) return controls;
            const Vec2 place = Anywhere();
            Drag(place, place, 0);
            Pass(0.5f);
        }
        ADD_FAILURE() << "There is nothing to press on " << Screens();
        return {};
    }

    /// Prefers what was pressed least, which leads deeper into the game than pure chance does.
    Control Choose(const std::vector<Control>& controls) {
        const Control* best = &controls[Below(controls.size())];
        for (int i = 0; i < 3; ++i) {
            const Control& other = controls[Below(controls.size())];
            if (m_pressed[other.name] < m_pressed[best->name]) best = &other;
        }
        m_pressed[best->name] += best->name.find("btnClose") == std::string::npos ? 1 : 4;
        return *best;
    }

    void Drag(Vec2 from, Vec2 to, float holdSeconds) {
        for (const auto& [place, isDown] : {std::pair{from, true}, {to, true}, {to, false}}) {
            Input::PushPointer(0, place, isDown);
            app.Step(kStep);
            Pass(std::exchange(holdSeconds, 0));
        }
    }

    static std::string Screens() {
        std::string screens = Scene::Name();
        for (UIDialog* dialog : Scene::Root()->GetAllInTree<UIDialog>(false)) {
            s_reached.insert(dialog->Object()->Name());
            screens += " " + dialog->Object()->Name();
        }
        return screens;
    }

    void CheckProgress() {
        const std::string screens = Screens();
        const bool isInPlace =
            screens == std::exchange(m_screens, screens) && !Manager::Instance()->getLogic();
        m_pressesInPlace = isInPlace ? m_pressesInPlace + 1 : 0;
        if (m_pressesInPlace > kMostPressesInPlace) ADD_FAILURE() << "No press leads on from " << screens;
    }

    static bool IsAtRest() { return Scene::Name() == "LobbyScene" && !Server::Instance()->IsBusy(); }

    void Note(const std::string& step) {
        if (Setting("TRACE", 0)) std::fprintf(stderr, "%s\n", step.c_str());
        m_lastSteps.push_back(step);
        if (m_lastSteps.size() > 12) m_lastSteps.pop_front();
    }

    static inline std::set<std::string> s_reached;
    std::mt19937 m_chance;
    std::map<std::string, int> m_pressed;
    std::deque<std::string> m_lastSteps;
    std::string m_screens;
    int m_pressesInPlace = 0;
};
}  // namespace

TEST_P(RandomPlayerTest, NeverGetsStuckOrOutOfStep) {
    isClockWild = GetParam() % 4 == 3;
    if (GetParam() % 5 == 4) {
        Use("fresh");
        Manager::Instance()->OpenIntroScene();
    } else {
        LogIn(GetParam() % 5 < 2 ? "mid" : "rich");
        OpenScene();
    }
    Play(Setting("PRESSES", 300));
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayerTest,
                         testing::Range(Setting("SEED", 0), Setting("SEED", 0) + Setting("SEEDS", 5)),
                         testing::PrintToStringParamName());
