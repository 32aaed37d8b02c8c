#include "engine/app/WindowEvents.h"

#include <SDL.h>

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/app/App.h"
#include "engine/app/Window.h"
#include "engine/core/Scene.h"
#include "engine/input/Input.h"

namespace {
constexpr SDL_FingerID kMouse = -1;
std::vector<std::optional<SDL_FingerID>> g_fingers;  // that are down, by the game's number for them
Uint32 g_mouseWindow = 0;                            // the last one that the mouse was over
std::string g_taken;        // a field has this text already, though the input method may still send it
bool g_isShortcut = false;  // the last key went down with Ctrl

/// Only a press begins a touch: after LiftAll the window still tells what the fingers do that were down.
void TakeFinger(SDL_FingerID id, Uint32 type, Vec2 position) {
    auto found = std::find(g_fingers.begin(), g_fingers.end(), id);
    if (type == SDL_FINGERDOWN && found == g_fingers.end()) {
        found = std::find(g_fingers.begin(), g_fingers.end(), std::nullopt);
        if (found == g_fingers.end()) found = g_fingers.emplace(found);
        *found = id;
    }
    if (found == g_fingers.end()) return;
    if (type == SDL_FINGERUP) found->reset();
    Input::PushPointer(static_cast<int>(found - g_fingers.begin()), position, type != SDL_FINGERUP);
}

/// From shares of the window, y down, to pixels, y up.
Vec2 ToScreen(float x, float y) {
    return {x * static_cast<float>(Screen::Width()), (1 - y) * static_cast<float>(Screen::Height())};
}

/// The mouse does what a finger does. `type` is that of a finger's event.
void TakeMouse(Uint32 windowId, Uint32 device, int x, int y, Uint32 type) {
    if (windowId != 0) g_mouseWindow = windowId;  // a button that is released outside tells none
    int width = 0, height = 0;
    SDL_GetWindowSize(SDL_GetWindowFromID(g_mouseWindow), &width, &height);
    if (device == SDL_TOUCH_MOUSEID || width <= 0 || height <= 0) return;
    const Vec2 position = ToScreen(static_cast<float>(x) / static_cast<float>(width),
                                   static_cast<float>(y) / static_cast<float>(height));
    TakeFinger(kMouse, type, position);
    const bool isHovering = g_fingers.empty() || !g_fingers[0];
    if (type == SDL_FINGERMOTION && isHovering) Input::PushPointer(0, position, false);  // for the wheel
}

void TakeTouch(const SDL_TouchFingerEvent& touch) {
    if (touch.touchId != SDL_MOUSE_TOUCHID)
        TakeFinger(touch.fingerId, touch.type, ToScreen(touch.x, touch.y));
}

void LiftAll() {
    g_fingers.clear();
    Input::PushCancel();
}

/// Types the clipboard's text as one line; its control characters must not act as keys.
void Paste() {
    char* clipboard = SDL_GetClipboardText();
    std::string text = clipboard;
    SDL_free(clipboard);
    std::erase_if(text, [](unsigned char c) { return c < ' ' || c == Input::kDelete; });
    Input::PushKeys(text);
}

void TakeText(const std::string& text) {
    if (g_taken.starts_with(text)) {
        g_taken.erase(0, text.size());  // a long one comes in pieces
        return;
    }
    const bool isFromKey = text.size() == 1;  // an input method hands over syllables
    if (isFromKey && g_isShortcut) return;    // Wayland tells the letter of a key that is held
    isFromKey ? Input::PushKeys(text) : Input::PushText(text);
}

void TakeComposing(const std::string& text) {
    if (!text.empty()) g_taken.clear();
    Input::PushComposing(text);
}

void TakeKey(const SDL_KeyboardEvent& key) {
    g_taken.clear();
    // With Alt it types: some keyboards have "@" there. Ctrl itself has no letter: one that comes after it
    // was being composed, as when Ctrl+Space switches the language.
    const bool isModifier = key.keysym.sym >= SDLK_LCTRL && key.keysym.sym <= SDLK_RGUI;
    g_isShortcut = !isModifier && (key.keysym.mod & KMOD_CTRL) && !(key.keysym.mod & (KMOD_ALT | KMOD_MODE));
    constexpr std::pair<SDL_Keycode, char> kEditing[] = {
        {SDLK_BACKSPACE, '\b'},    {SDLK_RETURN, '\n'},          {SDLK_KP_ENTER, '\n'},
        {SDLK_LEFT, Input::kLeft}, {SDLK_RIGHT, Input::kRight},  {SDLK_HOME, Input::kHome},
        {SDLK_END, Input::kEnd},   {SDLK_DELETE, Input::kDelete}};
    for (auto [code, typed] : kEditing)
        if (key.keysym.sym == code) Input::PushKeys({typed});
    switch (key.keysym.sym) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            if (!key.repeat) Input::PushBack();
            break;
        case SDLK_v:
            if (key.keysym.mod & (KMOD_CTRL | KMOD_GUI)) Paste();
            break;
        case SDLK_INSERT:
            if (key.keysym.mod & KMOD_SHIFT) Paste();
            break;
    }
}
}  // namespace

void TakeWindowEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            App::Quit();
            break;
        case SDL_MOUSEMOTION:
            TakeMouse(event.motion.windowID, event.motion.which, event.motion.x, event.motion.y,
                      SDL_FINGERMOTION);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                TakeMouse(event.button.windowID, event.button.which, event.button.x, event.button.y,
                          event.type == SDL_MOUSEBUTTONDOWN ? SDL_FINGERDOWN : SDL_FINGERUP);
            break;
        case SDL_MOUSEWHEEL:
            Input::PushWheel(event.wheel.preciseY);
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            TakeTouch(event.tfinger);
            break;
        case SDL_KEYDOWN:
            TakeKey(event.key);
            break;
        case SDL_KEYUP:
            g_isShortcut = false;
            break;
        case SDL_TEXTINPUT:
            TakeText(event.text.text);
            break;
        case SDL_TEXTEDITING:
            TakeComposing(event.edit.text);
            break;
        case SDL_TEXTEDITING_EXT:
            TakeComposing(event.editExt.text);
            SDL_free(event.editExt.text);
            break;
        case SDL_APP_WILLENTERBACKGROUND:
            LiftAll();
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) LiftAll();
            break;
    }
}

void BeginWindowEvents() {
    g_fingers.clear();
    g_mouseWindow = 0;
    g_taken.clear();
    g_isShortcut = false;
}

void TakeWindowEvents(Window& window) {
    window.Poll([&](const SDL_Event& event) {
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
            FitScreen(window);
        TakeWindowEvent(event);
    });
}

void EndComposing(const std::string& taken) {
    g_taken = taken;
    Input::PushComposing("");
    // A keyboard on the screen ends it when it goes. SDL_ClearComposition does nothing on Linux.
    if (!App::Get().HasWindow() || SDL_HasScreenKeyboardSupport()) return;
    SDL_StopTextInput();
    SDL_StartTextInput();
}

void PlaceComposing(const Area& line) {
    SDL_Window* window = SDL_GetKeyboardFocus();
    if (!window) return;
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const float x = static_cast<float>(width) / static_cast<float>(Screen::Width());
    const float y = static_cast<float>(height) / static_cast<float>(Screen::Height());
    const SDL_Rect rect{static_cast<int>(line.x * x), height - static_cast<int>(line.Top() * y),
                        static_cast<int>(line.width * x), static_cast<int>(line.height * y)};
    SDL_SetTextInputRect(&rect);
}

void FitScreen(const Window& window) {
    float dpi = 0;
    if (SDL_GetDisplayDPI(0, &dpi, nullptr, nullptr) != 0 || dpi < 1) dpi = 160;
    Screen::Set(window.Width(), window.Height(), dpi);
}
