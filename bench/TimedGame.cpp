/*
 * Runs the game frame by frame at a fixed step and records the highest processor time that each
 * named action cost. Press and Await open a span, and Finish steps until it closes; Step adds each
 * frame to the span, or notes it as a later frame when none is open. A scene change replaces the
 * span, and a new request can prolong it. Time spent in the fake server is measured apart and
 * subtracted.
 */
#include "TimedGame.h"

#include <malloc.h>

#include <ctime>

#include "core/Manager.h"
#include "dev/standin/StandInLink.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Font.h"
#include "engine/input/Input.h"

namespace {
// A sixteenth is exact in binary, so sums of frames do not drift: Pass(0.5f) takes 8 steps before
// it calls Finish.
constexpr float kFrame = 1 / 16.0f;
// Seconds of game time whose frames count: after the touch, after the load, and after the last answer.
constexpr double kPressSeconds = 0.75, kSceneSeconds = 2, kAnswerSeconds = 0.25;

/// The processor's time in this thread, on which the game does all but mixing sound.
double Milliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) * 1e-6;
}

FakeHttp& Http() {
    return static_cast<FakeHttp&>(App::Http());
}
}  // namespace

TimedGame::TimedGame(bool hasMixer) : m_app({.sound = hasMixer}), m_sceneMark(SceneObject::Create("mark")) {
    Manager::Instance();
    StandInLink::Instance()->Get().Play("rich");
    // Keeps the former handler in serve and times it. It captures this, so the object must stay
    // where it is while the app can send requests.
    Http().answer = [this, serve = Http().answer](const FakeHttp::Request& request) {
        const double start = Milliseconds();
        std::optional<HttpAnswer> answer = serve(request);
        m_serverMilliseconds += Milliseconds() - start;
        return answer;
    };
}

void TimedGame::Press(const std::string& name, Vec2 place) {
    ++presses;
    Begin(name);
    Input::PushPointer(0, place, true);
    Step();
    Input::PushPointer(0, place, false);
    Finish();
}

void TimedGame::Await(const std::string& name) {
    Begin(name);
    Finish();
}

void TimedGame::Pass(float seconds) {
    for (float passed = 0; passed < seconds; passed += kFrame) Step();
    Finish();
}

size_t TimedGame::HeapInUse() {
    m_log.Clear();
    Http().requests = {};
    return mallinfo2().uordblks + mallinfo2().hblkhd;
}

void TimedGame::Begin(const std::string& name) {
    m_name = name;
    m_span = Span{Kind::press, Time::Now() + kPressSeconds};
}

void TimedGame::Finish() {
    while (m_span) Step();
}

void TimedGame::Step() {
    const size_t requests = Http().requests.size();
    const double milliseconds = RunFrame();
    // The mark dies with its scene, so an empty reference means that a new scene has come.
    if (!m_sceneMark) {
        m_sceneMark = SceneObject::Create("mark");
        ++sceneChanges;
        // Cuts off an earlier scene first: "btnStart > A" becomes "btnStart > B", not a growing
        // chain.
        m_name = m_name.substr(0, m_name.find(" > ")) + " > " + Scene::Name();
        // The cost so far moves into the new span, so the frames that led to the change count with
        // it.
        m_span = Span{Kind::sceneChange, Time::Now() + kSceneSeconds, m_span ? m_span->milliseconds : 0};
    }
    if (!m_span) return Note(Kind::laterFrame, milliseconds);
    m_span->milliseconds += milliseconds;
    // The max lets a request extend the span but not shorten it.
    if (Http().requests.size() != requests) m_span->end = std::max(m_span->end, Time::Now() + kAnswerSeconds);
    if (Time::Now() < m_span->end) return;
    Note(m_span->kind, m_span->milliseconds);
    m_span.reset();
}

double TimedGame::RunFrame() {
    m_serverMilliseconds = 0;
    const double start = Milliseconds();
    m_app.Step(kFrame);
    DrawAllButPixels();
    return Milliseconds() - start - m_serverMilliseconds;
}

/// Glyphs and the smaller copies of pictures are made here, when they are first drawn.
void TimedGame::DrawAllButPixels() {
    Font::Tidy();
    for (const Camera* camera : Camera::Shown()) {
        m_batch.Begin(static_cast<int>(camera->PixelSize().x), static_cast<int>(camera->PixelSize().y));
        m_walk.Draw(m_batch, *camera);
    }
}

void TimedGame::Note(Kind kind, double milliseconds) {
    double& most = costs[kind][m_name];
    most = std::max(most, milliseconds);
}
