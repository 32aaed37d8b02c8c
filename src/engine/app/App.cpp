/*
 * Builds the engine's parts in order, runs them frame by frame and takes them down. The
 * constructor chooses devices, then starts the global services; Step moves them on by one frame,
 * and Run feeds Step from the clock. The static accessors reach the parts through g_app, which the
 * constructor sets and the destructor clears, so they need a living App. Quit only sets a flag,
 * which Run reads between frames.
 */
#include "engine/app/App.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <filesystem>
#include <thread>

#include "engine/app/Device.h"
#include "engine/app/Installation.h"
#include "engine/app/Window.h"
#include "engine/app/WindowEvents.h"
#include "engine/audio/MixerAudio.h"
#include "engine/audio/SilentAudio.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/gfx/Font.h"
#include "engine/gfx/Renderer.h"
#include "engine/input/Input.h"
#include "engine/net/AsioTcp.h"
#include "engine/net/CurlHttp.h"
#include "engine/net/FakeHttp.h"
#include "engine/net/FakeTcp.h"
#include "engine/phys/Triggers.h"
#include "engine/res/Resources.h"
#include "engine/ui/EventSystem.h"

namespace {
App* g_app = nullptr;
bool g_quit = false;

/// Seconds; goes on while the device sleeps.
double RealTime() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}
}  // namespace

// Members are destroyed in reverse order, so the renderer goes before the window it was created
// with. This happens after the destructor's body, when g_app is already null.
struct App::Parts {
    AppOptions options;
    std::string folder;
    bool folderGoes = false;
    std::unique_ptr<Window> window;
    std::unique_ptr<Renderer> renderer;
    double lastFrame = 0;  ///< the engine's time
};

App::App(AppOptions options) : m_parts(std::make_unique<Parts>()) {
    g_app = this;
    // The flag outlives an App, so a later one in the same process must clear it to run.
    g_quit = false;
    m_parts->options = std::move(options);
    AppOptions& o = m_parts->options;
    Screen::Set(o.width, o.height, o.dpi);
    if (o.window) m_parts->window = Window::Open(o.title, o.width, o.height, o.renderer == RendererKind::gl);
    if (m_parts->window) FitScreen(*m_parts->window);
    if (!o.audio && o.sound) o.audio = MixerAudio::Open();
    if (!o.audio) o.audio = std::make_shared<SilentAudio>();
    // HasWindow looks at the window opened above, so one that was asked for but could not be
    // opened gives the fakes too.
    if (!o.http)
        o.http = HasWindow() ? std::shared_ptr<HttpClient>(new CurlHttp) : std::make_shared<FakeHttp>();
    if (!o.tcp) o.tcp = HasWindow() ? std::shared_ptr<TcpClient>(new AsioTcp) : std::make_shared<FakeTcp>();

    Time::Begin(o.utc);
    Random::Seed(o.seed);
    Resources::Begin(o.assets.empty() ? Installation::AssetFolders() : o.assets);
    Input::Begin();
    BeginWindowEvents();
    EventSystem::Begin();
    Triggers::Begin();
    m_parts->renderer = Renderer::Create(o.renderer, m_parts->window.get());
    Scene::Begin();
}

App::~App() {
    m_parts->options.tcp->CloseAll();  // its threads must not call objects that are being destroyed
    Scene::End();
    Font::End();
    Resources::End();
    if (m_parts->folderGoes) std::filesystem::remove_all(m_parts->folder);
    g_app = nullptr;
}

void App::Step(float dt) {
    if (m_parts->window) TakeWindowEvents(*m_parts->window);
    Time::Advance(dt);
    constexpr double kAsleep = 5;  // seconds between two frames in which the device must have slept
    if (Time::Now() - std::exchange(m_parts->lastFrame, Time::Now()) > kAsleep) Scene::Resume();
    Input::NextFrame();
    m_parts->options.http->Poll();
    Scene::RunStarts();
    EventSystem::Update();
    Scene::RunPhase(kPhaseUpdate);
    Scene::RunPhase(kPhaseAnimate);
    Scene::RunPhase(kPhaseLate);
    Triggers::Step();
    Scene::RunPhase(kPhaseLayout);
    m_parts->options.audio->Advance(dt);
    // A hidden or minimised window stops only the drawing; the frame's phases, network and sound
    // go on.
    if (!m_parts->window || m_parts->window->IsVisible()) m_parts->renderer->DrawFrame();
    Scene::EndFrame();
}

void App::Run() {
    constexpr double kShortest = 1.0 / 62, kLongest = 0.25;  // seconds a frame
    for (double last = RealTime(); !IsQuitting();) {
        double now = RealTime(), passed = now - std::exchange(last, now);
        // After a gap of 8 s, 7.75 s are skipped and 0.25 s is played, so the phases don't get one
        // huge step.
        if (passed > kLongest) Time::Skip(passed - kLongest);
        Step(static_cast<float>(std::min(passed, kLongest)));
        // After a slow frame the duration is negative, and sleep_for returns at once.
        std::this_thread::sleep_for(std::chrono::duration<double>(now + kShortest - RealTime()));
    }
}

bool App::HasWindow() const {
    return m_parts->window != nullptr;
}

App& App::Get() {
    return *g_app;
}
AudioDevice& App::Audio() {
    return *g_app->m_parts->options.audio;
}
HttpClient& App::Http() {
    return *g_app->m_parts->options.http;
}
TcpClient& App::Tcp() {
    return *g_app->m_parts->options.tcp;
}
Renderer& App::Graphics() {
    return *g_app->m_parts->renderer;
}

void App::Quit() {
    g_quit = true;
}
bool App::IsQuitting() {
    return g_quit;
}

const std::string& App::PersistentFolder() {
    Parts& parts = *g_app->m_parts;
    // The folder is chosen on the first call and then kept. folderGoes is set only if no folder
    // was given and there is no window, so a given folder and the user's own one stay.
    if (parts.folder.empty()) {
        parts.folder = parts.options.persistent;
        parts.folderGoes = parts.folder.empty() && !parts.window;
        if (parts.folder.empty()) parts.folder = parts.window ? UserFolder() : NewTemporaryFolder();
        std::filesystem::create_directories(parts.folder);
    }
    return parts.folder;
}
