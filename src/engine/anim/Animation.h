#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/anim/Playhead.h"
#include "engine/core/SceneObject.h"

/// Plays the keyframe clips that a template defines. A clip animates the object and named descendants, and
/// can call handlers.
class Animation : public Component {
public:
    /// Plays the default clip. Every overload starts from the clip's beginning.
    void Play() { Play(m_default); }
    bool Play(const std::string& clip);
    bool Has(const std::string& clip) const { return Find(clip) != nullptr; }
    /// Stops the clip and leaves the objects where they are.
    void Stop() { m_playing = false; }
    bool IsPlaying() const { return m_playing; }
    void SetSpeed(float speed) { m_speed = speed; }
    /// Pauses or resumes the clip.
    void SetEnabled(bool enabled) { m_enabled = enabled; }
    bool IsEnabled() const { return m_enabled; }

    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;
    void OnShow() override;
    unsigned Phases() const override { return kPhaseAnimate; }
    void OnAnimate() override;

private:
    struct Clip;
    const Clip* Find(const std::string& name) const;
    void Pose();

    std::shared_ptr<const std::vector<Clip>> m_clips;
    std::string m_default;
    bool m_plays = true;  ///< it plays whenever it is shown
    float m_speed = 1;

    const Clip* m_clip = nullptr;
    std::vector<Ref<SceneObject>> m_targets;  ///< the objects that the clip's tracks animate
    Playhead m_head;
    bool m_playing = false, m_enabled = true;
    int64_t m_begun = -1;
};
