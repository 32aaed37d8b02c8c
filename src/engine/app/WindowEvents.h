#pragma once

class Window;

/// Forwards the window's events: input, resizing, quitting and resuming.
void TakeWindowEvents(Window& window);
/// Makes the screen as large as the window.
void FitScreen(const Window& window);
