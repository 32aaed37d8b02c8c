#pragma once
#include <string>

#include "engine/anim/Curve.h"
#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"

/// Animates a value between two ends, forward or back. It fires its finished event once for each completed
/// run.
class Tween : public Component {
public:
    Event<> finished;

    float Duration() const { return m_duration; }
    void SetDuration(float seconds) { m_duration = seconds; }
    /// Sets the delay before a forward run from the beginning. A reverse run starts at once.
    void SetDelay(float seconds) { m_delay = seconds; }

    /// Both continue from the current value.
    void PlayForward() { Play(true); }
    void PlayReverse() { Play(false); }
    void Play(bool forward);
    /// Sets the value to its start. A running tween continues from there.
    void ResetToBeginning();
    void Restart();
    /// Jumps to the end value, or to the start value while it runs in reverse. A running tween then reports
    /// that it has finished.
    void SkipToEnd();

    bool IsPlaying() const { return m_playing; }
    /// Pauses or resumes the tween.
    void SetEnabled(bool enabled);

    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;
    void OnShow() override;
    unsigned Phases() const override { return kPhaseAnimate; }
    void OnAnimate() override;

protected:
    /// Applies the value at a fraction of the distance. Only the ease "back" passes values outside 0 to 1.
    virtual void Step(float part) = 0;

private:
    void Show() { Step(m_place <= 0 ? 0 : m_place >= 1 ? 1 : Eased(m_ease, m_place)); }

    float m_duration = 0.3f, m_back = -1, m_delay = 0;  ///< if m_back is negative, m_duration counts
    Ease m_ease = Ease::out;
    bool m_plays = false;  ///< it plays whenever it is shown
    float m_place = 0, m_wait = 0;
    bool m_forward = true, m_playing = false;
    int64_t m_begun = -1;
};

inline float Between(float a, float b, float t) {
    return a + (b - a) * t;
}
inline Vec3 Between(Vec3 a, Vec3 b, float t) {
    return a + (b - a) * t;
}
inline Color Between(Color a, Color b, float t) {
    return Color::Lerp(a, b, t);
}

/// A tween between two values of one type. If neither template nor code gives an end, it is the object's
/// value at creation.
template <class V>
class ValueTween : public Tween {
public:
    void SetFrom(V from) { m_from = from, m_hasFrom = true; }
    void SetTo(V to) { m_to = to, m_hasTo = true; }
    /// Restarts the tween with new values.
    void Start(V from, V to, float duration, float delay = 0) {
        SetFrom(from);
        SetTo(to);
        SetDuration(duration);
        SetDelay(delay);
        Restart();
    }
    virtual V Value() const = 0;
    virtual void SetValue(V value) = 0;

    void Read(NodeReader& node) override {
        Tween::Read(node);
        m_hasFrom = ReadEnd(node, "from", m_from);
        m_hasTo = ReadEnd(node, "to", m_to);
    }
    void CopyFrom(const Component& other) override {
        Tween::CopyFrom(other);
        auto& tween = static_cast<const ValueTween&>(other);
        m_from = tween.m_from, m_hasFrom = tween.m_hasFrom;
        m_to = tween.m_to, m_hasTo = tween.m_hasTo;
    }
    void OnCreate() override {
        if (!m_hasFrom) m_from = Value();
        if (!m_hasTo) m_to = Value();
    }

protected:
    /// Reads one end and returns whether the node has it.
    bool ReadEnd(NodeReader& node, const char* key, V& value);
    void Step(float part) override {
        SetValue(part == 0 ? m_from : part == 1 ? m_to : Between(m_from, m_to, part));
    }

    V m_from{}, m_to{};
    bool m_hasFrom = false, m_hasTo = false;
};
