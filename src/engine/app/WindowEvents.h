#pragma once
#include <string>

#include "engine/core/Math.h"

class Window;
union SDL_Event;

/// Forgets what an application before this one was told.
void BeginWindowEvents();
/// Forwards the window's events: input, resizing, quitting and resuming.
void TakeWindowEvents(Window& window);
void TakeWindowEvent(const SDL_Event& event);
/// Makes the screen as large as the window.
void FitScreen(const Window& window);

/// Ends what the input method is putting together, of which a field has taken that text. It is not typed
/// again when the input method hands it over after all.
void EndComposing(const std::string& taken);
/// Tells the input method where the player types, in pixels from the lower left: its list opens there.
void PlaceComposing(const Area& line);
