#pragma once

class Window;

/// Passes on what happened to the window: input, a new size, the end and the return of the application.
void TakeWindowEvents(Window& window);
/// Makes the screen as large as the window.
void FitScreen(const Window& window);
