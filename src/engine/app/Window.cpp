#include "engine/app/Window.h"

#include <SDL.h>

#include <cstring>

#include "engine/core/Log.h"
#include "engine/gfx/Sprite.h"

namespace {
bool BeginVideo() {
    // SDL's usual way to GL ends the process with an X error where the graphics driver is broken.
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}
}  // namespace

bool Window::HasDisplay() {
    bool named = SDL_GetHint(SDL_HINT_VIDEODRIVER) || SDL_getenv("DISPLAY") || SDL_getenv("WAYLAND_DISPLAY");
    bool desktop = std::strcmp(SDL_GetPlatform(), "Linux") == 0;
    if ((desktop && !named) || !BeginVideo()) return false;
    std::string driver = SDL_GetCurrentVideoDriver();
    // The video system stays open for the window.
    if (driver != "offscreen" && driver != "dummy") return true;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return false;
}

std::unique_ptr<Window> Window::Open(const std::string& title, int width, int height, bool gl, bool hidden) {
    if (hidden && !HasDisplay()) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    // Without a display SDL draws into memory and says nothing; a player would wait before a blank screen.
    if (!BeginVideo()) {
        Log::Warning(std::string("no window : ") + SDL_GetError());
        return nullptr;
    }
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // a sentence that is being composed comes whole
    std::unique_ptr<Window> window(new Window);
    bool inMemory = std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") == 0;
    if (inMemory && !hidden && !SDL_getenv("SDL_VIDEODRIVER")) {
        Log::Warning("no window : this machine has no display");
        return nullptr;
    }
    // SDL sends a picture that was drawn without GL through GL all the same, which takes far longer than
    // drawing it where there is no graphics card. X can do without, Wayland cannot.
    if (!gl && std::strcmp(SDL_GetCurrentVideoDriver(), "x11") == 0)
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (hidden) flags |= SDL_WINDOW_HIDDEN;
    if (gl) {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    }
    auto open = [&](Uint32 more) {
        return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                flags | more);
    };
    if (gl) window->m_window = open(SDL_WINDOW_OPENGL);
    if (window->m_window) {
        window->m_context = SDL_GL_CreateContext(window->m_window);
        if (window->m_context) SDL_GL_SetSwapInterval(1);
    } else {
        window->m_window = open(0);
    }
    if (!window->m_window) {
        Log::Warning(std::string("no window : ") + SDL_GetError());
        return nullptr;
    }
    return window;
}

Window::~Window() {
    if (m_context) SDL_GL_DeleteContext(m_context);
    if (m_window) SDL_DestroyWindow(m_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

int Window::Width() const {
    int width = 0;
    SDL_GetWindowSizeInPixels(m_window, &width, nullptr);
    return width;
}

int Window::Height() const {
    int height = 0;
    SDL_GetWindowSizeInPixels(m_window, nullptr, &height);
    return height;
}

bool Window::IsVisible() const {
    return !(SDL_GetWindowFlags(m_window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED));
}

void* Window::GlFunction(const char* name) const {
    return SDL_GL_GetProcAddress(name);
}

void Window::Swap() {
    SDL_GL_SwapWindow(m_window);
}

void Window::Show(const Texture& picture) {
    SDL_Surface* from =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(picture.pixels.data()), picture.width,
                                           picture.height, 32, picture.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetSurfaceBlendMode(from, SDL_BLENDMODE_NONE);
    if (SDL_Surface* to = SDL_GetWindowSurface(m_window)) SDL_BlitSurface(from, nullptr, to, nullptr);
    SDL_FreeSurface(from);
    SDL_UpdateWindowSurface(m_window);
}

void Window::Poll(const std::function<void(const SDL_Event&)>& take) {
    SDL_Event event;
    while (SDL_PollEvent(&event)) take(event);
}
