#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/anim/Playhead.h"
#include "engine/anim/SkeletonData.h"
#include "engine/core/Event.h"
#include "engine/ui/Graphic.h"

/// A figure of pieces on bones that plays clips: a creature or an effect. In an object with a Rect it belongs
/// to the interface and one unit of its drawing is one of the canvas; in the scene a hundred are one of the
/// world.
class Skeleton : public Graphic {
public:
    struct Track : Playhead {
        std::string name;
    };
    using Event = SkeletonEvent;

    /// Fires when a clip passes one of its events.
    ::Event<const Track&, const Event&> events;

    bool IsInInterface() const { return Object()->GetRect() != nullptr; }

    /// Returns false, and keeps playing the current clip, if there is no clip with this name.
    bool Play(const std::string& clip, bool loop, float start = 0);
    /// Returns the track that is playing or has ended, or null if nothing was played yet. Callers may set its
    /// time.
    Track* Current() { return m_clip ? &m_track : nullptr; }
    const Track* Current() const { return m_clip ? &m_track : nullptr; }
    /// Puts the figure into its rest pose.
    void Clear();

    bool HasClip(const std::string& name) const { return m_data && m_data->FindClip(name); }
    /// Returns all clips with their lengths.
    std::vector<std::pair<std::string, float>> Clips() const;

    void SetTimeScale(float scale) { m_timeScale = scale; }
    /// Selects a skin: pieces that have a picture of this name show it.
    void SetSkin(const std::string& skin) { m_skin = skin; }

    void SetData(std::shared_ptr<const SkeletonData> data);
    const std::shared_ptr<const SkeletonData>& Data() const { return m_data; }
    /// Returns a bone's joint in local coordinates, or the origin for an unknown bone.
    Vec3 BonePlace(const std::string& bone) const;

    void Read(NodeReader& node) override;  ///< figure, play, loop, skin, speed; and those of a graphic
    void CopyFrom(const Component& other) override;
    void OnCreate() override;
    unsigned Phases() const override { return kPhaseAnimate; }
    void OnAnimate() override;
    void Draw(Painter& painter) override;

private:
    struct Joint {
        float turn = 0;
        Vec2 move, size{1, 1};
    };
    struct Place {
        Vec2 right{1, 0}, up{0, 1}, origin;
        Vec2 operator()(Vec2 p) const { return right * p.x + up * p.y + origin; }
    };
    float Unit() const { return IsInInterface() ? 1 : 0.01f; }
    void Pose();
    void Sample();
    const SkeletonData::Picture* PictureOf(size_t piece) const;

    std::shared_ptr<const SkeletonData> m_data;
    std::string m_skin, m_first;  ///< the clip that the template plays
    bool m_firstLoops = true;
    float m_timeScale = 1;

    const SkeletonData::Clip* m_clip = nullptr;
    Track m_track;
    int64_t m_begun = -1;
    float m_blend = 0;                        ///< how much of the pose before this clip is left
    std::vector<Joint> m_joints, m_before;    ///< now, and when this clip began
    std::vector<Place> m_places;              ///< where the bones are, in the figure's coordinates
    std::vector<Color> m_colors;              ///< the colours of the pieces
    std::vector<const std::string*> m_shown;  ///< the pictures that the clip asks for
    Color m_clipColor;                        ///< what the clip gives the whole figure
    float m_flash = 0;
};

/// Keeps its object on the bone of the same name: an attach point.
class BoneFollower : public Component {
public:
    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;
    void OnCreate() override;
    unsigned Phases() const override { return kPhaseAnimate; }
    void OnAnimate() override;

private:
    std::string m_bone;  ///< the bone's name; empty stands for the object's own name
    Ref<Skeleton> m_skeleton;
};
