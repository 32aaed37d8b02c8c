/*
 * Builds SDL events by hand and passes them to TakeWindowEvent, so a test needs no real finger,
 * keyboard or input method.
 */
#include "WindowTells.h"

#include <SDL.h>

#include "engine/app/App.h"
#include "engine/app/WindowEvents.h"

void WindowTells::Of(Touched what, int finger, Vec2 place) {
    // Touched is the index here, so the order must stay that of the enum.
    constexpr Uint32 kTypes[] = {SDL_FINGERDOWN, SDL_FINGERMOTION, SDL_FINGERUP};
    // SDL wants fractions of the window counted from its top: on a screen 800 high, y = 200 from
    // the bottom becomes 0.75.
    TakeWindowEvent({.tfinger = {.type = kTypes[what],
                                 .touchId = 1,
                                 .fingerId = finger,
                                 .x = place.x / static_cast<float>(Screen::Width()),
                                 .y = 1 - place.y / static_cast<float>(Screen::Height())}});
}

void WindowTells::FocusLostAndWon() {
    for (Uint8 what : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_GAINED})
        TakeWindowEvent({.window = {.type = SDL_WINDOWEVENT, .event = what}});
}

void WindowTells::Typed(const std::string& text) {
    SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
    // copy adds no terminator. The last byte stays zero from the initializer, and longer text is
    // cut there.
    text.copy(event.text.text, sizeof event.text.text - 1);
    TakeWindowEvent(event);
}

void WindowTells::Composing(const std::string& text) {
    SDL_Event event{.edit = {.type = SDL_TEXTEDITING}};
    text.copy(event.edit.text, sizeof event.edit.text - 1);
    TakeWindowEvent(event);
}

uint32_t WindowTells::Number() {
    // Ids start at 1; with no window open the search ends at 10000.
    uint32_t number = 1;
    while (number < 10000 && !SDL_GetWindowFromID(number)) ++number;  // some SDLs never use one again
    return number;
}
