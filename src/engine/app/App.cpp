#include "engine/app/App.h"

#include "engine/audio/Audio.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/gfx/Renderer.h"
#include "engine/input/Input.h"
#include "engine/net/Http.h"
#include "engine/net/Tcp.h"
#include "engine/phys/Triggers.h"
#include "engine/res/Resources.h"
#include "engine/ui/EventSystem.h"

namespace {
App* g_app = nullptr;
bool g_quit = false;
}  // namespace

struct App::Parts {
    AppOptions options;
    std::shared_ptr<AudioDevice> audio;
    std::shared_ptr<HttpClient> http;
    std::shared_ptr<TcpClient> tcp;
    std::unique_ptr<Renderer> renderer;
};

App::App(AppOptions options) : m_parts(std::make_unique<Parts>()) {
    g_app = this;
    g_quit = false;
    m_parts->audio = std::move(options.audio);
    m_parts->http = std::move(options.http);
    m_parts->tcp = std::move(options.tcp);
    m_parts->options = std::move(options);
    const AppOptions& o = m_parts->options;
    Time::Begin(o.utc);
    Random::Seed(o.seed);
    Screen::Set(o.width, o.height, o.dpi);
    Resources::Begin(o.assets.empty() ? std::vector<std::string>{ASSETS_SOURCE, ASSETS_BUILT} : o.assets);
    Input::Begin();
    EventSystem::Begin();
    Triggers::Begin();
    Scene::Begin();
}

App::~App() {
    Scene::End();
    Resources::End();
    g_app = nullptr;
}

void App::Step(float dt) {
    Time::Advance(dt);
    Input::NextFrame();
    if (m_parts->http) m_parts->http->Poll();
    Scene::RunStarts();
    EventSystem::Update();
    Scene::RunPhase(kPhaseUpdate);
    Scene::RunPhase(kPhaseAnimate);
    Scene::RunPhase(kPhaseLate);
    Triggers::Step();
    Scene::RunPhase(kPhaseLayout);
    if (m_parts->audio) m_parts->audio->Advance(dt);
    if (m_parts->renderer) m_parts->renderer->DrawFrame();
    Scene::EndFrame();
}

App& App::Get() {
    return *g_app;
}
AudioDevice& App::Audio() {
    return *g_app->m_parts->audio;
}
HttpClient& App::Http() {
    return *g_app->m_parts->http;
}
TcpClient& App::Tcp() {
    return *g_app->m_parts->tcp;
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
    return g_app->m_parts->options.persistent;
}
