/*
 * Moves m_place between 0 and 1 from frame to frame and passes it, eased, to Step through Show.
 * Play sets the direction and the wait, OnAnimate advances, and `finished` fires at the end of the
 * run.
 */
#include "engine/anim/Tween.h"

#include "engine/core/Time.h"
#include "engine/res/NodeReader.h"

void Tween::Play(bool forward) {
    m_forward = forward;
    m_wait = forward && m_place <= 0 ? m_delay : 0;
    m_playing = true;
    m_begun = Time::Frame();
    Show();
}

void Tween::ResetToBeginning() {
    m_place = 0;
    m_forward = true;
    m_wait = m_delay;
    Show();
}

void Tween::Restart() {
    ResetToBeginning();
    PlayForward();
}

void Tween::SkipToEnd() {
    // A tween at rest jumps to its end, even if it last ran in reverse.
    m_forward = m_forward || !m_playing;
    m_place = m_forward ? 1 : 0;
    m_wait = 0;
    Show();
    if (std::exchange(m_playing, false)) finished();
}

void Tween::SetEnabled(bool enabled) {
    m_playing = enabled && (m_playing || m_place != (m_forward ? 1 : 0));
}

void Tween::Read(NodeReader& node) {
    int ease = static_cast<int>(m_ease);
    node("time", m_duration)("timeBack", m_back)("delay", m_delay)("ease", ease, kEaseWords)("playing",
                                                                                             m_plays);
    m_ease = static_cast<Ease>(ease);
}

void Tween::CopyFrom(const Component& other) {
    auto& tween = static_cast<const Tween&>(other);
    m_duration = tween.m_duration;
    m_back = tween.m_back;
    m_delay = tween.m_delay;
    m_ease = tween.m_ease;
    m_plays = tween.m_plays;
}

void Tween::OnShow() {
    if (m_plays) Restart();
}

void Tween::OnAnimate() {
    if (!m_playing || m_begun == Time::Frame()) return;  // the first picture shows where it starts
    float time = Time::Delta();
    if (m_wait > 0) {
        m_wait -= time;
        if (m_wait > 0) return;
        // What is left of the frame after the wait counts: 0.01 s of waiting in a frame of 0.03
        // leaves 0.02.
        time = -m_wait;
    }
    float way = m_forward || m_back < 0 ? m_duration : m_back;
    float step = way > 0 ? time / way : 1;
    m_place = Clamp01(m_place + (m_forward ? step : -step));
    Show();
    if (m_place != (m_forward ? 1 : 0)) return;
    // Cleared before the event, so a listener can start the tween again.
    m_playing = false;
    finished();
}
