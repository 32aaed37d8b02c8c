/*
 * Reads keyframe clips from a template and plays one at a time. The clips are shared and not
 * changed after Read, while the targets, the playhead and the flags belong to each component. Play
 * looks up the targets and shows the first pose; OnAnimate then advances the time, poses the
 * objects and calls the handlers whose moments have passed. Posing and handlers can both start
 * another clip in the middle of this, so the loops check for that.
 */
#include "engine/anim/Animation.h"

#include "engine/anim/Curve.h"
#include "engine/anim/Tweens.h"
#include "engine/core/Time.h"
#include "engine/data/Json.h"
#include "engine/res/Template.h"
#include "engine/ui/Rect.h"

namespace {
const Registered<Animation> registered("animation");

// The order must match kValues below, because Read casts an index of that table to this type.
enum class Value { pos, scale, turn, alpha, active };
struct Call {
    float time;
    std::string operation;
};
struct Track {
    std::string object;
    Value value;
    Curve curve;
};

void Set(SceneObject& object, Value value, const float* v) {
    switch (value) {
        case Value::pos:
            // An object with a Rect is placed by its anchor; for others the depth is kept, as the
            // curve has only x and y.
            if (Rect* rect = object.GetRect())
                rect->SetAnchoredPosition({v[0], v[1]});
            else
                object.SetLocalPosition({v[0], v[1], object.LocalPosition().z});
            break;
        case Value::scale:
            object.SetLocalScale({v[0], v[1], 1});
            break;
        case Value::turn:
            object.SetLocalRotation(Quat::AboutZ(v[0]));
            break;
        case Value::alpha:
            SetAlphaOf(object, v[0]);
            break;
        case Value::active:
            // The curve gives values between the keys too, so a smooth change from 0 to 1 switches
            // the object on just after half of the way.
            object.SetActive(v[0] > 0.5f);
            break;
    }
}
}  // namespace

struct Animation::Clip {
    std::string name;
    float length = 0;
    bool loop = false;
    std::vector<Track> tracks;
    std::vector<Call> calls;
};

namespace {
constexpr std::pair<const char*, int> kValues[] = {
    {"pos", 2}, {"scale", 2}, {"turn", 1}, {"alpha", 1}, {"active", 1}};
}

void Animation::Read(NodeReader& node) {
    node("default", m_default)("playing", m_plays)("speed", m_speed);
    auto clips = std::make_shared<std::vector<Clip>>();
    const Json* all = node.Raw("clips");
    for (const auto& [name, json] : all ? all->Members() : Json::Object()) {
        NodeReader reader(json, node.Where() + " " + name);
        Clip clip;
        clip.name = name;
        reader("time", clip.length)("loop", clip.loop);
        const Json* moves = reader.Raw("move");
        for (const auto& [object, values] : moves ? moves->Members() : Json::Object()) {
            NodeReader track(values, reader.Where() + " " + object);
            for (int i = 0; i < 5; ++i) {
                const Json* keys = track.Raw(kValues[i].first);
                if (!keys) continue;
                Curve curve;
                if (!curve.Read(*keys, kValues[i].second, clip.loop))
                    track.Problem(std::string(kValues[i].first) + " is no list of keys in their order");
                // The last key can lengthen a clip: with a "time" of 1 and a key at 1.5, it lasts
                // 1.5 seconds.
                clip.length = std::max(clip.length, curve.Length());
                clip.tracks.push_back({object, static_cast<Value>(i), std::move(curve)});
            }
            track.ReportUnread();
        }
        const Json* calls = reader.Raw("call");
        for (const Json& call : calls ? calls->Items() : Json::Array()) {
            const auto& parts = call.Items();
            if (parts.size() == 2 && parts[0].IsNumber() && parts[1].IsText())
                clip.calls.push_back({static_cast<float>(parts[0].AsNumber()), parts[1].AsText()});
            else
                reader.Problem("a call is [time, \"operation\"]");
        }
        reader.ReportUnread();
        clips->push_back(std::move(clip));
    }
    // Without a "default", the first clip read takes its place.
    if (m_default.empty() && !clips->empty()) m_default = clips->front().name;
    m_clips = std::move(clips);
}

// Shares the clips with the other component and copies its settings, but not what it is playing:
// the copy has no clip until its own Play.
void Animation::CopyFrom(const Component& other) {
    auto& from = static_cast<const Animation&>(other);
    m_clips = from.m_clips;
    m_default = from.m_default;
    m_plays = from.m_plays;
    m_speed = from.m_speed;
    m_enabled = from.m_enabled;
}

const Animation::Clip* Animation::Find(const std::string& name) const {
    if (m_clips)
        for (const Clip& clip : *m_clips)
            if (clip.name == name) return &clip;
    return nullptr;
}

// An unknown name returns false and leaves the running clip as it is.
bool Animation::Play(const std::string& name) {
    const Clip* clip = Find(name);
    if (!clip) return false;
    m_clip = clip;
    m_targets.clear();
    // m_targets runs parallel to the clip's tracks, which Pose relies on. An empty name stands for
    // the object itself.
    for (const Track& track : clip->tracks)
        m_targets.push_back(track.object.empty() ? Object() : Object()->Find(track.object));
    m_head = {0, clip->length, clip->loop};
    m_playing = true;
    // OnAnimate skips this frame, so the pose at time 0 that is set below isn't advanced in the
    // frame of its start.
    m_begun = Time::Frame();
    Pose();
    return true;
}

void Animation::OnShow() {
    if (m_plays) Play();
}

// Applies the tracks in order and stops as soon as m_clip is another one, so that the old clip
// doesn't overwrite the new clip's pose.
void Animation::Pose() {
    float values[4] = {};
    auto clips = m_clips;  // an object that is switched on or off may start another clip, or end this one
    const Clip* clip = m_clip;
    for (size_t i = 0; i < clip->tracks.size() && m_clip == clip; ++i) {
        if (!m_targets[i]) continue;
        clip->tracks[i].curve.At(m_head.Place(), values);
        Set(*m_targets[i], clip->tracks[i].value, values);
    }
}

void Animation::OnAnimate() {
    if (!m_playing || !m_enabled || m_begun == Time::Frame()) return;
    float before = m_head.Advance(Time::Delta() * m_speed);
    // Cleared before the pose and the handlers, so that a handler at the end of the clip sees it
    // finished, and a Play from there isn't undone.
    if (m_head.IsCompleted() && !m_head.loop) m_playing = false;
    // These copies keep the old state, because Pose or a handler can change the members through
    // Play.
    Playhead head = m_head;
    const Clip* clip = m_clip;
    int64_t begun = m_begun;
    Pose();
    // Comparing m_begun as well as m_clip notices a handler that starts the same clip again.
    head.TellPassed(clip->calls, before, [&](const Call& call) {
        Handlers::Call(Object(), call.operation);
        return IsAlive() && m_clip == clip && m_begun == begun;  // false if the handler started another clip
    });
}
