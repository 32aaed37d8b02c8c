#pragma once
#include <functional>
#include <memory>
#include <string>

class Texture;
union SDL_Event;

/// The program's window, and the GL context that draws into it.
class Window {
public:
    /// Without one SDL draws into memory and says nothing.
    static bool HasDisplay();
    /// `gl`: with a GL context; check HasGl, since not every machine has one. Null, with a line in the log,
    /// when this machine cannot open a window. `hidden`: only for the context, for drawing in memory.
    static std::unique_ptr<Window> Open(const std::string& title, int width, int height, bool gl,
                                        bool hidden = false);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// In pixels, which may be finer than the units of its size on the desktop.
    int Width() const;
    int Height() const;
    /// Returns false while the window is hidden or minimised.
    bool IsVisible() const;
    bool HasGl() const { return m_context != nullptr; }
    /// A function of GL by its name.
    void* GlFunction(const char* name) const;

    /// Shows what GL has drawn.
    void Swap();
    /// Shows a picture that was drawn without GL.
    void Show(const Texture& picture);
    /// Hands over everything that happened since the last call.
    void Poll(const std::function<void(const SDL_Event&)>& take);

private:
    Window() = default;
    struct SDL_Window* m_window = nullptr;
    void* m_context = nullptr;
};
