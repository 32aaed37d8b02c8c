/*
 * Steps the game frame by frame and feeds it pointer, text and back input, so that a test acts
 * through the same hit testing as a real touch. A path becomes a list of scene objects by
 * narrowing the matches one step at a time. Search repeats that lookup each frame until one match
 * is unobstructed and still, and its point goes to Touch as a press and a release. Most actions
 * then let AwaitAnswer run, so the next step meets a redrawn screen. Waits that run out end in
 * Fail, which reports at the caller's line and throws.
 */
#include "Player.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <ranges>

#include "core/GameText.h"
#include "engine/app/App.h"
#include "engine/core/Scene.h"
#include "engine/data/Format.h"
#include "engine/data/KoreanParticle.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Renderer.h"
#include "engine/input/Input.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "ui/CostColor.h"
#include "ui/dialogs/UILoadingDlg.h"
#include "ui/lists/UISlot.h"

namespace {
// A sixteenth is exact in binary, so summed steps meet whole seconds without rounding: one second
// is exactly 16 frames.
constexpr float kStep = 1 / 16.0f;
using Objects = std::vector<SceneObject*>;

/// Steps until `done` holds; false when the time ran out first.
bool StepUntil(const std::function<bool()>& done, float seconds) {
    // The condition is tested before the clock, so it gets a last look after the final frame, and
    // with zero seconds it is still asked once without any step.
    for (float time = 0; !done(); time += kStep) {
        if (time >= seconds) return false;
        App::Get().Step(kStep);
    }
    return true;
}

// Each pointer state gets a frame of its own; two states pushed within one frame would not be seen
// as a press followed by a release.
void Point(Vec2 at, bool down) {
    Input::PushPointer(0, at, down);
    App::Get().Step(kStep);
}

// Finding

bool Matches(const SceneObject& object, const std::string& step) {
    // A quoted step compares the whole text, with the quotes put back on, so 'OK' does not match a
    // label reading "OK!".
    if (step.starts_with('\'')) {
        const Text* text = object.Get<Text>();
        return text && "'" + text->GetText() + "'" == step;
    }
    // Any slot matches here; the number after # is applied later, in Below.
    if (step.starts_with('#')) return object.Get<UISlot>();
    if (object.Name() == step || object.Name() == step + "(Clone)") return true;
    // Lets a dialog be found by the class of a live component when its object has another name.
    // The dynamic type counts, so a base class name does not match.
    return step.starts_with("UI") && std::ranges::any_of(object.Components(), [&](const auto& component) {
               const Component& own = *component;
               return own.IsAlive() && TypeName(typeid(own)) == step;
           });
}

/// Collects the outermost shown matches below `parent`.
void Collect(const SceneObject& parent, const std::string& step, Objects& found) {
    // An inactive child hides its whole subtree. Nothing below a match is searched either, so a
    // nested object of the same name is reached only by a further path step.
    for (int i = 0; i < parent.ChildCount(); ++i) {
        SceneObject* child = parent.Child(i);
        if (!child->IsActive()) continue;
        if (Matches(*child, step))
            found.push_back(child);
        else
            Collect(*child, step, found);
    }
}

// The index counts within each parent separately: with two lists among the parents, #2 yields the
// third cell of both. An index past the end adds nothing, while a # without a number makes stoul
// throw.
Objects Below(const Objects& parents, const std::string& step) {
    Objects all;
    for (SceneObject* parent : parents) {
        Objects found;
        Collect(*parent, step, found);
        if (!step.starts_with('#'))
            all.insert(all.end(), found.begin(), found.end());
        else if (size_t index = std::stoul(step.substr(1)); index < found.size())
            all.push_back(found[index]);
    }
    return all;
}

/// Whether `text` holds the words in their order; a place like "{0}" stands for anything, with
/// the Korean particle that depends on it.
bool Holds(std::string_view text, std::string_view words) {
    // For the text "3 apples left" and the words "{0} apples", the empty piece before the brace
    // matches at 0, the words shrink to " apples", and that is found at 1. Without a further
    // closing brace the loop ends in success. Taking the earliest match is enough, since it leaves
    // the most text for the pieces that follow.
    while (!words.empty()) {
        size_t open = words.find('{'), at = text.find(words.substr(0, open));
        if (at == text.npos) return false;
        size_t close = words.find('}', open);
        if (close == words.npos) break;
        text.remove_prefix(at + open);
        words.remove_prefix(close + 1);
        std::string anyWord = "말";
        // Choose returns how much of the words belongs to the particle after the place. That part
        // is dropped uncompared, because its form depends on the word that was filled in.
        words.remove_prefix(KoreanParticle::Choose(anyWord, words));
    }
    return true;
}

// Objects without a name are left out of the path, and null gives "nothing", so the result can go
// straight into a message.
std::string PathOf(const SceneObject* object) {
    std::string path;
    for (; object; object = object->Parent())
        if (!object->Name().empty()) path = object->Name() + (path.empty() ? "" : "/") + path;
    return path.empty() ? "nothing" : path;
}

// Reaching

Vec2 PlaceOf(const SceneObject& object) {
    // Uses the middle of the rectangle where there is one, because an object's position is its
    // pivot and may lie on an edge.
    Vec3 middle = object.Position();
    if (const Rect* rect = object.GetRect()) {
        Area area = rect->WorldBounds();
        middle = {area.x + area.width / 2, area.y + area.height / 2, middle.z};
    }
    if (const Camera* camera = Camera::OfLayer(object.Layer())) {
        Vec3 screen = camera->WorldToScreen(middle);
        return {screen.x, screen.y};
    }
    // Without a camera for the layer, the mapping is inverted from the world points of two screen
    // corners. If these were -4 and 4 on a screen 800 wide, x = 2 would give 6 / 8 * 800 = 600.
    Vec2 size{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    Vec2 low = Camera::PointAt(nullptr, {}), high = Camera::PointAt(nullptr, size);
    return {(middle.x - low.x) / (high.x - low.x) * size.x, (middle.y - low.y) / (high.y - low.y) * size.y};
}

// An object counts as within itself, and null is within nothing.
bool IsWithin(const SceneObject* object, const SceneObject* outer) {
    while (object && object != outer) object = object->Parent();
    return object;
}

/// What keeps a finger from pressing the control; empty when nothing does.
std::string Obstacle(const SceneObject& control) {
    // The checks run from the plainest cause to the subtlest, and the first that applies becomes
    // the failure message.
    Vec2 at = PlaceOf(control);
    if (at.x < 0 || at.y < 0 || at.x > Screen::Width() || at.y > Screen::Height())
        return "it is off the screen";
    const SceneObject* under = EventSystem::Under(at);
    const Button* button = under ? under->GetInParents<Button>() : nullptr;
    const UISlot* cell = control.GetInParents<UISlot>();
    // A label may be covered by another part of its own button, and a cell without a button of its
    // own is pressed through btnClick. A control that has its own Button gets no such allowance
    // from the cell, or a press could land on the cell instead.
    bool isItsButton = button && (button == control.GetInParents<Button>() ||
                                  (cell && button == cell->btnClick && !control.Get<Button>()));
    if (!IsWithin(under, &control) && !isItsButton) return "at its place lies " + PathOf(under);
    if (button && !button->IsInteractable()) return "it is switched off";
    if (EventSystem::IsResting(at)) return "it has only just appeared there";
    // Here `under` cannot be null: with null, both ways past the covering check fail.
    return CanvasGroup::AllowsInput(under) ? "" : "its dialog takes no presses";
}

// Climbs through every enclosing ScrollView, so a control in a list inside another list is centred
// in both. A control without a rectangle is left where it is.
void ScrollTo(const SceneObject& control) {
    for (const SceneObject* outer = control.Parent(); outer && control.GetRect(); outer = outer->Parent()) {
        auto* list = outer->Get<ScrollView>();
        if (!list) continue;
        list->Stop();
        list->CenterOn(*control.GetRect());
    }
}

/// Looks, frame after frame, for a control that can be pressed and has stopped moving.
class Search {
public:
    // The finder runs again at each look, so objects that appear or are replaced while waiting are
    // picked up.
    explicit Search(std::function<Objects()> find) : m_find(std::move(find)) {}

    bool Run(float seconds) {
        return StepUntil([this] { return Look(); }, seconds);
    }

    // Meaningful only after Run returned true; (-1, -1) means that the last look found nothing
    // free.
    Vec2 place{-1, -1};
    std::string obstacle;

private:
    static constexpr float kStill = 2;  ///< pixels in a frame

    bool Look() {
        Objects found = m_find();
        auto free =
            std::ranges::find_if(found, [](SceneObject* object) { return Obstacle(*object).empty(); });
        // With no free match, the message tells about the last one found. Scrolling goes in
        // reverse so that the first match is centred last and keeps its place in view.
        if (free == found.end()) {
            obstacle = found.empty() ? "nothing of that name is shown" : Obstacle(*found.back());
            for (SceneObject* object : found | std::views::reverse) ScrollTo(*object);
            place = {-1, -1};
            return false;
        }
        obstacle = "it keeps moving";
        // A control seen first at (100, 50) is far from (-1, -1), so a second frame is needed. If
        // it is then at (101, 50), it moved 1 pixel, less than kStill, and the search ends.
        Vec2 before = std::exchange(place, PlaceOf(**free));
        return (place - before).Length() < kStill;
    }

    std::function<Objects()> m_find;
};
}  // namespace

// Each expected phrase removes all errors that contain it, and one that removes none is a failure.
// Phrases are taken in order, so two that fit only the same error cannot both be met. What remains
// was unexpected.
Player::~Player() {
    std::vector<std::string> errors = m_errorWatch.errors;
    for (const std::string& words : m_expectedErrors)
        if (!std::erase_if(errors, [&](const std::string& error) { return error.find(words) != error.npos; }))
            ADD_FAILURE() << "This error never came: " << words;
    for (const std::string& error : errors) ADD_FAILURE() << "An error in the log: " << error;
}

// The texts on screen go into the message, because the state is gone once the exception has ended
// the test.
void Player::Fail(const std::string& message, Where where) {
    std::string seen;
    for (Text* text : Root()->GetAllInTree<Text>(false))
        if (!text->GetText().empty()) seen += " [" + text->GetText() + "]";
    ADD_FAILURE_AT(where.file_name(), where.line()) << message << "\n" << Scene::Name() << " shows:" << seen;
    Picture("failed");
    // The test framework ends the test on this exception, and knows that it has been reported.
    throw testing::AssertionException({testing::TestPartResult::kFatalFailure, where.file_name(), 0, ""});
}

// Does nothing unless STEP_PICTURES names a folder, and then needs a running test to name the
// subfolder.
void Player::Picture(const std::string& name) {
    const char* pictures = std::getenv("STEP_PICTURES");
    if (!pictures) return;
    const testing::TestInfo* test = testing::UnitTest::GetInstance()->current_test_info();
    std::string folder = Format("{0}/{1}.{2}", pictures, test->test_suite_name(), test->name());
    // The counter is padded so that files sort in the order they were taken. Slashes would
    // otherwise be read as folders: the first picture of "list/#14" is "001 list-#14.png".
    std::string file = Format("{0:000} {1}.png", ++m_pictures, name);
    std::ranges::replace(file, '/', '-');
    std::filesystem::create_directories(folder);
    // The software renderer is created without a window, and it draws the scene as it stands,
    // without stepping the game.
    auto renderer = Renderer::Create(RendererKind::soft, nullptr);
    renderer->DrawFrame();
    EXPECT_TRUE(renderer->Save(folder + "/" + file)) << file;
}

// Looking

SceneObject* Player::Root() {
    return Scene::Root();
}

// Starts from the root and replaces the list by the matches below it, step after step. An empty
// path returns the root itself, and a step without matches leaves the list empty to the end.
std::vector<SceneObject*> Player::FindAll(const std::string& path) {
    Objects found{Root()};
    for (size_t from = 0; from < path.size();) {
        // A quoted step reaches to the last quote of the path, so its text may contain slashes and
        // apostrophes, as in '3/5'. Only one quoted step can therefore stand in a path.
        size_t end = path[from] == '\'' ? path.rfind('\'') + 1 : std::min(path.find('/', from), path.size());
        found = Below(found, path.substr(from, end - from));
        from = end + 1;
    }
    return found;
}

// The first match must exist, or at() throws, and must carry the Text itself; texts below it are
// not looked at.
bool Player::IsRed(const std::string& path) {
    return FindAll(path).at(0)->Get<Text>()->GetColor() == GetCostColor(true);
}

std::string Player::TextOf(const std::string& path) {
    // When several objects match, the last one is read, whereas a press takes the first that is
    // free.
    Objects found = FindAll(path);
    const Text* text = found.empty() ? nullptr : found.back()->GetInTree<Text>(false);
    return text ? text->GetText() : "";
}

bool Player::Sees(const std::string& words) {
    // Each Text is checked alone, so words spread over two labels are not found together.
    return std::ranges::any_of(Root()->GetAllInTree<Text>(false), [&](Text* text) {
        return text->IsEnabled() && Holds(text->GetText(), words);
    });
}

bool Player::Sees(int32_t textId) {
    return Sees(GetText(textId));
}

// Up to one second of game time passes, and lists may be scrolled on the way, though nothing is
// pressed.
bool Player::CanPress(const std::string& path) {
    return Search([&] { return FindAll(path); }).Run(1);
}

// Waiting

void Player::Pass(float seconds) {
    // The condition never holds, so the time always runs out. Part of a frame counts as a whole
    // one: 0.1 seconds makes two frames, and 0 makes none.
    StepUntil([] { return false; }, seconds);
}

void Player::WaitUntil(const std::string& what, const std::function<bool()>& done, float seconds,
                       Where where) {
    if (!StepUntil(done, seconds)) Fail("Waited in vain for " + what, where);
}

void Player::See(const std::string& words, Where where) {
    WaitUntil(
        "the words \"" + words + "\"", [&] { return Sees(words); }, kPatience, where);
}

void Player::See(int32_t textId, Where where) {
    See(GetText(textId), where);
}

void Player::Confirm(int32_t textId, Where where) {
    See(textId, where);
    // The button is looked for in the whole scene, and the search settles on the first btnOk that
    // nothing covers.
    Press("btnOk", where);
}

void Player::WaitForScene(const std::string& name, Where where) {
    WaitUntil(
        "the scene " + name, [&] { return Scene::Name() == name; }, kPatience, where);
}

/// A request that a test holds back is not waited for to the end.
void Player::AwaitAnswer() {
    // The result is ignored: after one second the test goes on even with the loading dialog still
    // open. If the dialog is not up yet at this point, no time is spent on it.
    StepUntil([] { return !Shown<UILoadingDlg>(); }, 1);
    Pass(2 * kStep);  // the screens that watch the state redraw
}

// Acting

Vec2 Player::Reach(const std::string& name, const Finder& find, Where where) {
    // Fail does not return, so the point below always comes from a successful search. The picture
    // shows the screen just before the touch.
    Search search(find);
    if (!search.Run(kPatience)) Fail("Cannot press " + name + ": " + search.obstacle, where);
    Picture(name);
    return search.place;
}

// Even with zero seconds this takes two frames, one with the finger down and one for lifting it.
void Player::Touch(Vec2 at, float seconds) {
    Point(at, true);
    Pass(seconds);
    Point(at, false);
}

void Player::Hold(const std::string& path, float seconds, Where where) {
    Touch(Reach(
              path, [&] { return FindAll(path); }, where),
          seconds);
    AwaitAnswer();
}

void Player::Press(const std::string& path, Where where) {
    Hold(path, 0, where);
}

void Player::Press(const Component* control, Where where) {
    // The control is read only here. Each look tests the object again, so a null or hidden one
    // counts as not found and fails after kPatience rather than at once.
    Ref<SceneObject> object = control ? control->Object() : nullptr;
    auto find = [&] { return object && object->IsActiveInHierarchy() ? Objects{object} : Objects{}; };
    Touch(Reach(object ? object->Name() : "null", find, where), 0);
    AwaitAnswer();
}

void Player::PressText(int32_t textId, Where where) {
    // The quotes make this an exact match of the whole label, so places such as {0} are not left
    // open as they are in See.
    Press("'" + GetText(textId) + "'", where);
}

void Player::Tap(const std::string& path, Where where) {
    Objects found = FindAll(path);
    if (found.empty()) Fail("Cannot tap " + path + ": nothing of that name is shown", where);
    // Neither Obstacle nor AwaitAnswer is involved, so a test can touch something covered or look
    // at the state while a request is still running.
    Touch(PlaceOf(*found.back()), 0);
}

void Player::Swipe(const std::string& path, Vec2 way, Where where) {
    constexpr int kFrames = 4;
    Vec2 from = Reach(
        path, [&] { return FindAll(path); }, where);
    // Five frames with the finger down: a way of (0, 200) passes 0, 50, 100, 150 and 200. The
    // finger is lifted at the last point, so the release adds no movement.
    for (int i = 0; i <= kFrames; ++i) Point(from + way * (static_cast<float>(i) / kFrames), true);
    Point(from + way, false);
    AwaitAnswer();
}

void Player::Type(const std::string& path, const std::string& text, Where where) {
    Press(path, where);
    // The press is expected to have given a field the focus, and the text goes to whichever field
    // holds it, even if the path named something around it.
    for (InputField* field : Root()->GetAllInTree<InputField>(false)) {
        if (!field->IsFocused()) continue;
        // One backspace per byte is at least one per character, as a Korean letter takes three
        // bytes in UTF-8. Typing over "first" sends five backspaces ahead of the new text.
        Input::PushText(std::string(field->GetText().size(), '\b') + text);
        return Pass(kStep);
    }
    Fail("Cannot type into " + path + ": it is no input field", where);
}

void Player::Back() {
    Picture("back");
    Input::PushBack();
    Pass(kStep);
    AwaitAnswer();
}
