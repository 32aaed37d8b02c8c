/*
 * Gathers input events as they are pushed and hands them out frame by frame. The Push functions
 * fill the `g_pushed` variables, and NextFrame moves these into the state that the getters read,
 * so that state holds still during a frame. Events that cannot take effect yet stay queued for a
 * later frame. Nothing is locked, so pushing and NextFrame must not run at the same time.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <map>
#include <utility>

namespace {
struct PointerEvent {
    int finger;
    Vec2 position;
    bool down;
    bool cancelled = false;
};

std::vector<PointerEvent> g_pushed;
std::vector<Touch> g_touches;  // in the order in which they went down
Vec2 g_pointer;
float g_pushedWheel = 0, g_wheel = 0;
bool g_pushedBack = false, g_back = false;
std::string g_pushedText, g_pushedKeys, g_typed, g_pushedComposing, g_composing;
bool g_doKeysWait = false;

/// False when the finger already went down or up in this frame: the player must see both.
bool Apply(const PointerEvent& event) {
    auto touch = std::find_if(g_touches.begin(), g_touches.end(),
                              [&](const Touch& t) { return t.finger == event.finger; });
    if (touch == g_touches.end()) {
        if (event.down) g_touches.push_back({event.finger, event.position, {}, TouchPhase::began});
    } else {
        if (touch->phase == TouchPhase::began || touch->phase == TouchPhase::ended) return false;
        // Several moves in one frame add up: steps of 3 and 4 to the right give a delta of 7.
        touch->delta += event.position - touch->position;
        touch->position = event.position;
        if (!event.down) {
            touch->phase = TouchPhase::ended;
            touch->cancelled = event.cancelled;
        } else if (!(touch->delta == Vec2())) {
            touch->phase = TouchPhase::moved;
        }
    }
    // This runs without a touch as well, so a mouse that moves with no button down still moves the
    // pointer.
    if (event.finger == 0) g_pointer = event.position;
    return true;
}

// Returns null when finger 0 has no touch. The pointer leads into g_touches and must not be kept
// across a change to it.
const Touch* Primary() {
    for (const Touch& touch : g_touches)
        if (touch.finger == 0) return &touch;
    return nullptr;
}
}  // namespace

const std::vector<Touch>& Input::Touches() {
    return g_touches;
}
bool Input::PointerPressed() {
    return Primary() && Primary()->phase == TouchPhase::began;
}
bool Input::PointerHeld() {
    return Primary() && Primary()->phase != TouchPhase::ended;
}
bool Input::PointerReleased() {
    return Primary() && Primary()->phase == TouchPhase::ended;
}
Vec2 Input::PointerPosition() {
    return g_pointer;
}
float Input::Wheel() {
    return g_wheel;
}
bool Input::BackPressed() {
    return g_back;
}
const std::string& Input::Typed() {
    return g_typed;
}
const std::string& Input::Composing() {
    return g_composing;
}

void Input::PushPointer(int finger, Vec2 position, bool down) {
    g_pushed.push_back({finger, position, down});
}
// The map yields one event per finger, at its latest known position, since queued events overwrite
// the touches. They go to the end of the queue, so a finger still waiting to go down begins first
// and is cancelled a frame later.
void Input::PushCancel() {
    std::map<int, Vec2> fingers;  // also those that come down in this frame
    for (const Touch& touch : g_touches) fingers[touch.finger] = touch.position;
    for (const PointerEvent& event : g_pushed) fingers[event.finger] = event.position;
    for (auto [finger, position] : fingers) g_pushed.push_back({finger, position, false, true});
}
void Input::PushWheel(float steps) {
    g_pushedWheel += steps;
}
void Input::PushBack() {
    g_pushedBack = true;
}
void Input::PushText(const std::string& text) {
    g_pushedText += text;
    // Without the cast, UTF-8 bytes above 0x7f could be negative and pass for control keys. An
    // empty text counts as a key, because text[0] is then the closing zero, and leaves the
    // composing text alone.
    const bool isKey = static_cast<unsigned char>(text[0]) < ' ' || text[0] == kDelete;
    if (!isKey) g_pushedComposing.clear();
}
void Input::PushKeys(const std::string& text) {
    g_pushedKeys += text;
    // With "\n" pushed while a syllable is showing, the key is held back; when the syllable's text
    // follows, NextFrame puts it before the "\n".
    const bool isSyllableToCome = !g_composing.empty() && g_pushedText.empty();
    if (!isSyllableToCome) PushText(std::exchange(g_pushedKeys, {}));
}
void Input::PushComposing(const std::string& text) {
    g_pushedComposing = text;
}

void Input::Begin() {
    g_pushed.clear();
    g_pushedWheel = 0;
    g_pushedBack = false;
    g_pushedText.clear();
    g_pushedKeys.clear();
    g_doKeysWait = false;
    g_pushedComposing.clear();
    g_touches.clear();
    g_pointer = {};
    // With all queues empty, this also resets the wheel, the back key and the texts of the current
    // frame.
    NextFrame();
}

void Input::NextFrame() {
    // An ended touch is seen for one frame. It must go before events are applied, or the same
    // finger could not go down again.
    std::erase_if(g_touches, [](const Touch& touch) { return touch.phase == TouchPhase::ended; });
    for (Touch& touch : g_touches) {
        touch.phase = TouchPhase::stationary;
        touch.delta = {};
    }
    // Once an event waits, later ones of the same finger wait too, which keeps their order. Down,
    // up and down pushed together thus take three frames.
    std::vector<PointerEvent> later;
    for (const PointerEvent& event : std::exchange(g_pushed, {})) {
        bool waits = std::any_of(later.begin(), later.end(),
                                 [&](const PointerEvent& e) { return e.finger == event.finger; });
        if (waits || !Apply(event)) later.push_back(event);
    }
    g_pushed = std::move(later);
    g_wheel = std::exchange(g_pushedWheel, 0.0f);
    g_back = std::exchange(g_pushedBack, false);
    // On Wayland the syllable may come a frame later.
    const bool isSyllableToCome = !g_pushedComposing.empty() && g_pushedText.empty();
    // Keys wait one frame at most: if they waited last time, the flag falls and they are appended
    // below, syllable or not.
    g_doKeysWait = !g_doKeysWait && !g_pushedKeys.empty() && isSyllableToCome;
    g_typed = std::exchange(g_pushedText, {});
    if (!g_doKeysWait) g_typed += std::exchange(g_pushedKeys, {});
    // Copied rather than taken, because a syllable stays on show until a later push changes it.
    g_composing = g_pushedComposing;
}
