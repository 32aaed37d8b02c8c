// What the window tells, in the order in which it does, and what the widgets make of it.
#include <SDL.h>

#include "UiFixture.h"
#include "WindowTells.h"
#include "engine/app/WindowEvents.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"

namespace {
// Feeds made-up SDL events to the app's own entry point, TakeWindowEvent, and then lets a frame
// pass. What matters is which events share a frame and in which order they come, so the tests
// below list them frame by frame. Unlike the simulated fingers, SDL counts y from the top of the
// window.
class WindowEventsTest : public UiFixture {
protected:
    WindowEventsTest() : UiFixture(Options()) {
        app.Step(kFrame);  // the window tells that it has opened
    }

    // Static because it runs before the base class exists. The driver has to be set before the app
    // opens its window, since SDL reads the variable when its video part starts; "offscreen" needs
    // no display.
    static AppOptions Options() {
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
        return {.persistent = testing::TempDir(), .width = 1280, .height = 720, .window = true};
    }

    /// All of it comes in one frame.
    void Send(std::initializer_list<SDL_Event> events) {
        for (const SDL_Event& event : events) TakeWindowEvent(event);
        app.Step(kFrame);
    }
    // About six frames without events, so that whatever a widget still waits for has time to run
    // out.
    void Rest() { Wait(0.1f); }

    // SDL_Event is a union, so the type decides which member must be filled: motion for moves,
    // button for presses and releases. Window 0 stands for a place outside the window.
    static SDL_Event Mouse(Uint32 type, int x, int y, Uint32 window = WindowTells::Number()) {
        if (type == SDL_MOUSEMOTION) return {.motion = {.type = type, .windowID = window, .x = x, .y = y}};
        return {.button = {.type = type, .windowID = window, .button = SDL_BUTTON_LEFT, .x = x, .y = y}};
    }
    // The state says that the left button is down during the move. A mouse that comes back like
    // this must not be taken for a new press.
    static SDL_Event HeldMotion(int x, int y) {
        SDL_Event event = Mouse(SDL_MOUSEMOTION, x, y);
        event.motion.state = SDL_BUTTON_LMASK;
        return event;
    }
    // SDL gives fingers in fractions of the window, so 0.5, 0.5 is the same place as the mouse at
    // 640, 360.
    static SDL_Event Finger(Uint32 type, SDL_FingerID id, float x, float y) {
        return {.tfinger = {.type = type, .touchId = 7, .fingerId = id, .x = x, .y = y}};
    }
    static SDL_Event Window(Uint8 what) { return {.window = {.type = SDL_WINDOWEVENT, .event = what}}; }
    static SDL_Event Key(SDL_Keycode key) { return {.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key}}}; }
    static SDL_Event Text(const std::string& text) {
        SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
        // copy writes no closing zero. The array is zeroed when the event is made, and leaving out
        // its last byte keeps one there. Longer text is cut off.
        text.copy(event.text.text, sizeof event.text.text - 1);
        return event;
    }
    static SDL_Event Composing(const std::string& text) {
        SDL_Event event{.edit = {.type = SDL_TEXTEDITING}};
        text.copy(event.edit.text, sizeof event.edit.text - 1);
        return event;
    }
};
}  // namespace

TEST_F(WindowEventsTest, AHeldTouchEndsWithoutAClickWhenTheWindowIsLeft) {
    std::string calls;
    auto* button = Make("{ 'at': 'fill', 'type': 'button' }")->Get<Button>();
    button->AddPressListener([&] { calls += "down "; });
    button->AddReleaseListener([&] { calls += "up "; });
    button->AddListener([&] { calls += "click "; });
    // Losing the focus must end a held press with "up" and no "click". Whatever the same press
    // still sends afterwards, moves or a release, must do nothing.
    const SDL_Event left = Window(SDL_WINDOWEVENT_FOCUS_LOST), back = Window(SDL_WINDOWEVENT_FOCUS_GAINED);
    const SDL_Event press = Mouse(SDL_MOUSEBUTTONDOWN, 640, 360),
                    release = Mouse(SDL_MOUSEBUTTONUP, 640, 360);
    const SDL_Event thumb = Finger(SDL_FINGERDOWN, 90, 0.5f, 0.5f),
                    index = Finger(SDL_FINGERDOWN, 91, 0.5f, 0.4f);
    struct Case {
        const char* what;
        std::vector<SDL_Event> events;  // a frame each
        const char* calls;
    };
    // In "the next press counts again", the focus loss ends the first press, the late release is
    // ignored, and a full press follows: "down up " and then "down up click ". In the last case
    // the focus stays, so a release outside the window is an ordinary one, and it clicks because
    // the button fills the canvas.
    const Case cases[] = {
        {"the mouse goes on over the window that has come back",
         {press, left, back, HeldMotion(650, 360), HeldMotion(660, 360), release},
         "down up "},
        {"the button is released elsewhere",
         {press, left, back, Mouse(SDL_MOUSEMOTION, 650, 360)},
         "down up "},
        {"a finger goes on",
         {thumb, left, Finger(SDL_FINGERMOTION, 90, 0.6f, 0.5f), Finger(SDL_FINGERUP, 90, 0.6f, 0.5f)},
         "down up "},
        {"fingers go up in another order",
         {thumb, index, left, Finger(SDL_FINGERMOTION, 91, 0.6f, 0.5f), Finger(SDL_FINGERUP, 90, 0.6f, 0.5f),
          Finger(SDL_FINGERUP, 91, 0.6f, 0.5f)},
         "down up "},
        {"the program goes to the background", {thumb, {.type = SDL_APP_WILLENTERBACKGROUND}}, "down up "},
        {"the next press counts again", {press, left, release, press, release}, "down up down up click "},
        {"a mouse that leaves the window is released",
         {press, HeldMotion(640, 600), Mouse(SDL_MOUSEBUTTONUP, 640, 600, 0)},
         "down up click "},
    };
    for (const Case& c : cases)
        for (bool isOneFrame : {false, true}) {
            for (const SDL_Event& event : c.events) isOneFrame ? TakeWindowEvent(event) : Send({event});
            Rest();
            // exchange empties the string for the next pass, which works on the same button.
            EXPECT_EQ(std::exchange(calls, ""), c.calls) << c.what << (isOneFrame ? ", in one frame" : "");
            // A touch left over here would be taken for part of the next case.
            EXPECT_TRUE(Input::Touches().empty()) << c.what;
        }
}

TEST_F(WindowEventsTest, AHeldListIsLetGoWhenTheWindowIsLeft) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'type': 'scroll', 'children': [
        { 'name': 'content', 'at': 'fillTop', 'size': [0, 3000], 'type': 'button' } ] })");
    root->Find("content")->Get<Button>()->AddListener([] { ADD_FAILURE() << "a scroll is no click"; });
    // How far the list has scrolled; it grows as the content moves up.
    auto place = [&] { return root->Find("content")->GetRect()->AnchoredPosition().y; };
    Send({Mouse(SDL_MOUSEBUTTONDOWN, 640, 700)});
    // Up by 200 in window coordinates, so the content follows upwards. It is itself a button, and
    // the drag must not click it.
    for (int y : {600, 500}) Send({HeldMotion(640, y)});
    Send({Window(SDL_WINDOWEVENT_FOCUS_LOST)});
    // Losing the focus lets the list go while it may still have speed. After five seconds it has
    // come to rest, and the place can be compared.
    Wait(5);
    const float rest = place();
    EXPECT_GT(rest, 100);
    // The mouse button is still down, but the hold ended with the focus: neither the moves nor the
    // release may shift the list.
    for (int y : {400, 300}) Send({HeldMotion(640, y)});
    Send({Mouse(SDL_MOUSEBUTTONUP, 640, 300)});
    EXPECT_EQ(place(), rest);
}

/// An input method keeps the last syllable until the next key, or until it is told to end.
TEST_F(WindowEventsTest, WhatIsBeingComposedBelongsToTheFieldThatIsLeft) {
    // The syllable being composed is taken into the field that is left, at once. If the input
    // method then sends the same syllable as finished text, it must be dropped, or it would appear
    // twice or in the next field.
    SceneObject* root = Make(R"({ 'at': 'fill', 'children': [
        { 'name': 'first', 'at': 'top', 'size': [400, 64], 'type': 'input', 'limit': 5 },
        { 'name': 'second', 'at': 'bottom', 'size': [400, 64], 'type': 'input' } ] })");
    auto* first = root->Find("first")->Get<InputField>();
    auto* second = root->Find("second")->Get<InputField>();
    std::string submitted;
    first->AddSubmitListener([&](const std::string& text) { submitted = text; });
    const SDL_Event enter = Key(SDLK_RETURN), none = Composing("");
    // y counts from the top here, so 700 lies on the second field at the bottom.
    const SDL_Event press = Mouse(SDL_MOUSEBUTTONDOWN, 640, 700),
                    release = Mouse(SDL_MOUSEBUTTONUP, 640, 700);
    struct Case {
        const char* what;
        std::vector<std::vector<SDL_Event>> frames;
        const char *first, *second, *submitted;
    };
    // In the first case "한" goes into the first field with the press, and the late copy is
    // swallowed. In the second the copy does not come: a new composition starts in the second
    // field, so both syllables that follow are typed there. In the third a key comes first, which
    // likewise shows that the text is new. With Enter, the submitted text already holds the
    // syllable, whether it comes later or not.
    const Case cases[] = {
        {"a press on another field, after which the syllable comes late",
         {{press}, {release}, {none, Text("한"), none}},
         "안녕한",
         "",
         ""},
        {"and one that never comes does not take the next one's place",
         {{press}, {release}, {Composing("한")}, {none, Text("한")}, {Text("한")}},
         "안녕한",
         "한한",
         ""},
        {"nor that of a letter from a key",
         {{press}, {release}, {Key(SDLK_a), Text("한")}},
         "안녕한",
         "한",
         ""},
        {"Enter, and the syllable after it", {{enter, none, Text("한")}}, "안녕한", "", "안녕한"},
        {"Enter, and the syllable a frame later", {{enter}, {none, Text("한")}}, "안녕한", "", "안녕한"},
        {"Enter, and no syllable", {{enter}}, "안녕한", "", "안녕한"},
    };
    for (const Case& c : cases) {
        first->SetText("");
        second->SetText("");
        submitted.clear();
        first->Focus();
        Send({Text("안녕")});
        // One syllable growing under the hand: each event replaces the one before, so "한" alone is
        // left to be finished.
        for (const char* syllable : {"ㅎ", "하", "한"}) Send({Composing(syllable)});
        for (const auto& frame : c.frames) {
            for (const SDL_Event& event : frame) TakeWindowEvent(event);
            app.Step(kFrame);
        }
        Rest();
        EXPECT_EQ(first->GetText(), c.first) << c.what;
        EXPECT_EQ(second->GetText(), c.second) << c.what;
        EXPECT_EQ(submitted, c.submitted) << c.what;
        // Leaving a field takes in what is still being composed. Nothing may be left at this
        // point, so the second field keeps its text.
        second->Leave();
        first->Leave();
        EXPECT_EQ(second->GetText(), c.second) << c.what << ": nothing is left for the next field";
    }
    // No field has the focus at this moment, so this composition belongs to none. Focusing the
    // field later must not pull it in.
    Send({Composing("ㅎ")});
    first->SetText("1234");
    first->Focus();
    Rest();
    first->Leave();
    EXPECT_EQ(first->GetText(), "1234") << "what was typed before is no part of it";
    first->Focus();
    // Two syllables are being composed, but "1234" leaves room for one within the limit of 5.
    Send({Composing("한글")});
    first->Leave();
    EXPECT_EQ(first->GetText(), "1234한") << "the limit holds";
}

/// What different input methods and versions of the window's library tell, and in which order.
TEST_F(WindowEventsTest, AKeyTypesAfterTheSyllableThatItEnds) {
    // When a key ends a syllable, its own letter or movement may reach the app before the syllable
    // does. The field has to put the syllable first in either order, also when they are a frame
    // apart.
    auto* field = Make("{ 'at': 'fill', 'type': 'input' }")->Get<InputField>();
    const SDL_Event none = Composing(""), syllable = Text("녕");
    const SDL_Event space = Key(SDLK_SPACE), blank = Text(" "), shift = Key(SDLK_LSHIFT);
    // Typed after an arrow key to show where the caret stands: "안a녕" means that the syllable went
    // in first and the caret then stepped back over it.
    const std::vector<SDL_Event> letter{Key(SDLK_a), Text("a")};
    struct Case {
        const char* what;
        std::vector<std::vector<SDL_Event>> frames;
        const char* text;
    };
    // Each inner list is one frame. With {space, blank, syllable, none}, the blank waits until "녕"
    // is in, giving "안녕 ". In the case with backspace the composition shrinks to nothing first, so
    // the key takes the "안" before it and the field ends up empty.
    const Case cases[] = {
        {"a key before the syllable", {{space, blank, syllable, none}}, "안녕 "},
        {"by a frame", {{space, blank}, {syllable, none}}, "안녕 "},
        {"an arrow key by a frame", {{Key(SDLK_LEFT)}, {syllable, none}, letter}, "안a녕"},
        {"which ends twice", {{space, blank, none, syllable, none, none}}, "안녕 "},
        {"or before the key's letter", {{space, none, blank, syllable}}, "안녕 "},
        {"the syllable before the key", {{syllable, none, space, blank}}, "안녕 "},
        {"which ends after the key", {{syllable, space, blank, none}}, "안녕 "},
        {"a frame each", {{syllable}, {space, blank}, {none}}, "안녕 "},
        {"a mark", {{shift}, {Key(SDLK_1), Text("!"), syllable, none}}, "안녕!"},
        {"an arrow key", {{Key(SDLK_LEFT), syllable, none}, letter}, "안a녕"},
        {"a key that takes the syllable apart, and then the letter before it",
         {{Composing("녀")}, {Composing("ㄴ")}, {none}, {Key(SDLK_BACKSPACE), none}},
         ""},
        {"a quick hand: the syllable grows and the next one begins",
         {{Composing("녀")}, {space, blank, Composing("녕"), syllable, none, Composing("ㅎ")}},
         "안녕 ㅎ"},
        {"and a slow frame", {{syllable, none, space, blank, Composing("하"), Text("하"), none}}, "안녕 하"},
    };
    for (const Case& c : cases) {
        field->SetText("");
        field->Focus();
        // Each case starts with "안" typed and "녕" being composed, grown from "ㄴ" over two frames.
        Send({Text("안"), Composing("ㄴ")});
        Send({Composing("녕")});
        for (const auto& frame : c.frames) {
            for (const SDL_Event& event : frame) TakeWindowEvent(event);
            app.Step(kFrame);
        }
        // No rest before this: leaving must itself settle what is still open, such as the "ㅎ" that
        // the quick hand has just begun.
        field->Leave();
        EXPECT_EQ(field->GetText(), c.text) << c.what;
    }
}

TEST_F(WindowEventsTest, AKeyWithCtrlTypesNoLetterThoughTheWindowTellsOne) {
    auto* field = Make("{ 'at': 'fill', 'type': 'input' }")->Get<InputField>();
    // A key press together with the modifiers that are held during it.
    auto with = [](Uint16 held, SDL_Keycode code) {
        SDL_Event key = Key(code);
        key.key.keysym.mod = held;
        return key;
    };
    const SDL_Event paste = with(KMOD_LCTRL, SDLK_v), released{.key = {.type = SDL_KEYUP}};
    SDL_SetClipboardText("map ");
    struct Case {
        const char* what;
        std::vector<SDL_Event> events;
        const char* text;
    };
    // Ctrl+V pastes, and the "v" that the window sends along is dropped; three presses paste "map
    // " three times. Text that does not come from the shortcut must stay: the "a" after the key is
    // released, a finished syllable, and "@", which some layouts reach with Ctrl and the right Alt
    // or with the mode key. The last two cases finish a composed "n" while Ctrl is down, and it
    // must be typed once.
    const Case cases[] = {
        {"paste, held", {paste, paste, Text("v"), paste, Text("v")}, "map map map "},
        {"the next letter", {paste, released, Text("a")}, "map a"},
        {"a syllable that ends", {with(KMOD_LCTRL, SDLK_SPACE), Text("한")}, "한"},
        {"a third letter on the key", {with(KMOD_LCTRL | KMOD_RALT, SDLK_q), Text("@")}, "@"},
        {"and with a key for it", {with(KMOD_MODE, SDLK_q), Text("@")}, "@"},
        {"a letter being composed, when Ctrl+Space switches the language",
         {Composing("n"), with(KMOD_LCTRL, SDLK_LCTRL), Text("n"), Composing("")},
         "n"},
        {"or Ctrl+Shift",
         {Composing("n"), with(KMOD_LCTRL, SDLK_LCTRL), with(KMOD_LCTRL | KMOD_LSHIFT, SDLK_LSHIFT),
          Text("n"), Composing("")},
         "n"},
    };
    for (const Case& c : cases) {
        field->SetText("");
        field->Focus();
        // All events go in before the first frame, so the field has to tell them apart by their
        // order alone.
        for (const SDL_Event& event : c.events) TakeWindowEvent(event);
        Rest();
        EXPECT_EQ(field->GetText(), c.text) << c.what;
    }
}

TEST_F(WindowEventsTest, AButtonThatWaitsForAPhraseTakesThePressThatCompletesIt) {
    SceneObject* root = Make(R"({ 'at': 'fill', 'children': [
        { 'name': 'phrase', 'at': 'top', 'size': [400, 64], 'type': 'input' },
        { 'name': 'ok', 'at': 'center', 'size': [200, 80], 'type': 'button', 'interactable': false } ] })");
    auto* ok = root->Find("ok")->Get<Button>();
    int clicks = 0;
    ok->AddListener([&] { ++clicks; });
    auto* phrase = root->Find("phrase")->Get<InputField>();
    // The button is on just while the phrase is complete. This listener therefore has to run
    // during the press that is meant for the button.
    phrase->AddChangeListener([&](const std::string& text) { ok->SetInteractable(text == "삭제"); });
    phrase->Focus();
    // "제" is still being composed, so the text is "삭" and the button is off when the mouse goes
    // down.
    Send({Text("삭"), Composing("제")});
    // The press leaves the field, which takes in "제" and tells the change, and that switches the
    // button on. Only if this happens before the button is asked about the press does the release
    // below count as a click.
    Send({Mouse(SDL_MOUSEBUTTONDOWN, 640, 360)});
    Send({Mouse(SDL_MOUSEBUTTONUP, 640, 360)});
    EXPECT_EQ(clicks, 1);
}
