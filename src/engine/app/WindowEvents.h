#pragma once

class Window;
union SDL_Event;

/// Forwards the window's events: input, resizing, quitting and resuming.
void TakeWindowEvents(Window& window);
void TakeWindowEvent(const SDL_Event& event);
/// Makes the screen as large as the window.
void FitScreen(const Window& window);
