#pragma once
#include <functional>
#include <memory>
#include <string>

class Texture;
union SDL_Event;

/// The program's window, and the GL context that draws into it.
class Window {
public:
    /// Returns whether there is a display. Without one, SDL silently draws into memory.
    static bool HasDisplay();
    /// Opens a window. Returns null and logs if the machine cannot. With `gl` it asks for a GL context; check
    /// HasGl afterwards. A `hidden` window only provides a context for off-screen drawing.
    static std::unique_ptr<Window> Open(const std::string& title, int width, int height, bool gl,
                                        bool hidden = false);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// Returns the size in pixels, which may be finer than desktop units.
    int Width() const;
    int Height() const;
    /// Returns false while the window is hidden or minimised.
    bool IsVisible() const;
    bool HasGl() const { return m_context != nullptr; }
    /// Returns a function of GL by its name.
    void* GlFunction(const char* name) const;

    /// Shows what GL has drawn.
    void Swap();
    /// Shows a picture that was drawn without GL.
    void Show(const Texture& picture);
    /// Passes each event since the last call to `take`.
    void Poll(const std::function<void(const SDL_Event&)>& take);

private:
    Window() = default;
    struct SDL_Window* m_window = nullptr;
    void* m_context = nullptr;
};
