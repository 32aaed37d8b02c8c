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
std::vector<std::optional<SDL_FingerID>> g_fingers;  // by the number that the game knows them by

int FingerNumber(SDL_FingerID id) {
    auto found = std::find(g_fingers.begin(), g_fingers.end(), id);
    if (found == g_fingers.end()) found = std::find(g_fingers.begin(), g_fingers.end(), std::nullopt);
    if (found == g_fingers.end()) found = g_fingers.emplace(found);
    *found = id;
    return static_cast<int>(found - g_fingers.begin());
}

/// From shares of the window, y down, to pixels, y up.
Vec2 ToScreen(float x, float y) {
    return {x * static_cast<float>(Screen::Width()), (1 - y) * static_cast<float>(Screen::Height())};
}

void TakeMouse(Uint32 windowId, Uint32 device, int x, int y, bool down) {
    int width = 0, height = 0;
    SDL_GetWindowSize(SDL_GetWindowFromID(windowId), &width, &height);
    if (device == SDL_TOUCH_MOUSEID || width <= 0 || height <= 0) return;
    Input::PushPointer(0,
                       ToScreen(static_cast<float>(x) / static_cast<float>(width),
                                static_cast<float>(y) / static_cast<float>(height)),
                       down);
}

void TakeTouch(const SDL_TouchFingerEvent& touch) {
    if (touch.touchId == SDL_MOUSE_TOUCHID) return;
    int finger = FingerNumber(touch.fingerId);
    bool down = touch.type != SDL_FINGERUP;
    if (!down) g_fingers[finger].reset();
    Input::PushPointer(finger, ToScreen(touch.x, touch.y), down);
}

void LiftAll() {
    g_fingers.clear();
    for (const Touch& touch : Input::Touches()) Input::PushPointer(touch.finger, touch.position, false);
}

/// Types the clipboard's text as one line; its control characters must not act as keys.
void Paste() {
    char* clipboard = SDL_GetClipboardText();
    std::string text = clipboard;
    SDL_free(clipboard);
    std::erase_if(text, [](unsigned char c) { return c < ' ' || c == Input::kDelete; });
    Input::PushText(text);
}

void TakeKey(const SDL_KeyboardEvent& key) {
    constexpr std::pair<SDL_Keycode, char> kEditing[] = {
        {SDLK_BACKSPACE, '\b'},    {SDLK_RETURN, '\n'},          {SDLK_KP_ENTER, '\n'},
        {SDLK_LEFT, Input::kLeft}, {SDLK_RIGHT, Input::kRight},  {SDLK_HOME, Input::kHome},
        {SDLK_END, Input::kEnd},   {SDLK_DELETE, Input::kDelete}};
    for (auto [code, typed] : kEditing)
        if (key.keysym.sym == code) Input::PushText({typed});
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

void Take(Window& window, const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            App::Quit();
            break;
        case SDL_MOUSEMOTION:
            TakeMouse(event.motion.windowID, event.motion.which, event.motion.x, event.motion.y,
                      event.motion.state & SDL_BUTTON_LMASK);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                TakeMouse(event.button.windowID, event.button.which, event.button.x, event.button.y,
                          event.type == SDL_MOUSEBUTTONDOWN);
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
        case SDL_TEXTINPUT:
            Input::PushText(event.text.text);
            break;
        case SDL_TEXTEDITING:
            Input::PushComposing(event.edit.text);
            break;
        case SDL_APP_WILLENTERBACKGROUND:
            LiftAll();
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) FitScreen(window);
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) LiftAll();
            break;
    }
}
}  // namespace

void TakeWindowEvents(Window& window) {
    window.Poll([&](const SDL_Event& event) { Take(window, event); });
}

void FitScreen(const Window& window) {
    float dpi = 0;
    if (SDL_GetDisplayDPI(0, &dpi, nullptr, nullptr) != 0 || dpi < 1) dpi = 160;
    Screen::Set(window.Width(), window.Height(), dpi);
}
