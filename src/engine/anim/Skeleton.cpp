/*
 * Plays clips on a figure of bones and draws its pieces as textured quads. SetData, Play, Clear
 * and OnAnimate change what is playing and then call Pose, which samples the clip into m_joints
 * and chains the bones into m_places. Draw and BonePlace only read those results. m_clip and
 * m_shown point into m_data, so they must not outlive it. BoneFollower asks for BonePlace in the
 * animate phase and carries its object along.
 */
#include "engine/anim/Skeleton.h"

#include "engine/core/Time.h"
#include "engine/gfx/Painter.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"

namespace {
const Registered<Skeleton> skeleton("skeleton");
const Registered<BoneFollower> bone("bone");

constexpr float kBlendTime = 0.1f;  ///< in which one clip flows into the next
}  // namespace

void Skeleton::SetData(std::shared_ptr<const SkeletonData> data) {
    // The clip pointer aims into the old data, so it is dropped while that data is still held. The
    // lists then get their new sizes before Pose writes them by index.
    Clear();
    m_data = std::move(data);
    size_t bones = m_data ? m_data->bones.size() : 0;
    m_joints.assign(bones, {});
    m_before.clear();
    m_places.assign(bones, {});
    Pose();
}

bool Skeleton::Play(const std::string& name, bool loop, float start) {
    const SkeletonData::Clip* clip = m_data ? m_data->FindClip(name) : nullptr;
    if (!clip) return false;
    // Only a clip that follows another one blends; 1 means wholly the old pose. m_joints is saved
    // before Pose overwrites it and may itself be half blended, so quick changes of clip do not
    // jump.
    m_blend = m_clip ? 1 : 0;
    m_before = m_joints;
    m_clip = clip;
    m_track = {{std::max(start, 0.0f), clip->length, loop}, name};
    m_begun = Time::Frame();
    Pose();
    return true;
}

void Skeleton::Clear() {
    m_clip = nullptr;
    m_blend = 0;
    Pose();
}

std::vector<std::pair<std::string, float>> Skeleton::Clips() const {
    std::vector<std::pair<std::string, float>> all;
    if (m_data)
        for (const auto& clip : m_data->clips) all.emplace_back(clip.name, clip.length);
    return all;
}

void Skeleton::OnAnimate() {
    if (!m_clip || m_begun == Time::Frame()) return;
    float step = Time::Delta() * m_timeScale, before = m_track.Advance(step);
    // A step of 0.025 s takes 0.25 off, so the old pose is gone after four such steps. The time
    // scale stretches this too.
    m_blend = std::max(0.0f, m_blend - step / kBlendTime);
    Pose();
    // A listener may change the clip, the data or the playhead, so the walk uses its own playhead
    // and holds the data that owns the events. A clip begun this frame has returned above, so a
    // listener's restart changes m_begun even for the same clip.
    auto data = m_data;
    const SkeletonData::Clip* clip = m_clip;
    const Playhead head = m_track;
    int64_t begun = m_begun;
    head.TellPassed(clip->events, before, [&](const SkeletonEvent& event) {
        events(m_track, event);
        return IsAlive() && m_clip == clip && m_begun == begun;  // false if a listener started another clip
    });
}

void Skeleton::Sample() {
    std::fill(m_joints.begin(), m_joints.end(), Joint());
    m_colors.clear();
    for (const auto& piece : m_data->pieces) m_colors.push_back(piece.color);
    m_shown.assign(m_data->pieces.size(), nullptr);
    m_clipColor = {};
    m_flash = 0;
    if (!m_clip) return;
    float time = m_track.Place();
    for (const auto& moves : m_clip->bones) {
        Joint& joint = m_joints[moves.bone];
        moves.turn.At(time, &joint.turn);
        // The curve fills x and y from this one address, and a colour curve fills r to a, so those
        // members have to lie side by side.
        moves.move.At(time, &joint.move.x);
        moves.size.At(time, &joint.size.x);
    }
    for (const auto& moves : m_clip->pieces) {
        moves.color.At(time, &m_colors[moves.piece].r);
        // The last entry in the list whose time has come wins. Before the first one the skin
        // decides.
        for (const auto& [from, picture] : moves.pictures)
            if (time >= from) m_shown[moves.piece] = &picture;
    }
    m_clip->color.At(time, &m_clipColor.r);
    m_clip->flash.At(time, &m_flash);
    if (m_blend <= 0) return;
    float left = Eased(Ease::inOut, m_blend);
    for (size_t i = 0; i < m_joints.size(); ++i) {
        Joint &now = m_joints[i], &old = m_before[i];
        // With left at 1 this is the old pose, at 0 the clip's own. Angles mix as plain numbers:
        // halfway between 350 and 10 degrees is 180. Colours, pictures and flash switch at once.
        now.turn = Lerp(now.turn, old.turn, left);
        now.move += (old.move - now.move) * left;
        now.size += (old.size - now.size) * left;
    }
}

void Skeleton::Pose() {
    if (!m_data) return;
    Sample();
    for (size_t i = 0; i < m_places.size(); ++i) {
        const SkeletonData::Bone& bone = m_data->bones[i];
        const Joint& joint = m_joints[i];
        const Place around = bone.parent < 0 ? Place() : m_places[bone.parent];
        float angle = joint.turn * kPi / 180, c = std::cos(angle), s = std::sin(angle);
        m_places[i].origin = around(bone.at + joint.move);
        // Turns and sizes pass down from parent to child through `around`. At 90 degrees c is 0
        // and s is 1, so right becomes the parent's up, and up becomes its right reversed.
        m_places[i].right = (around.right * c + around.up * s) * (joint.size.x * bone.size);
        m_places[i].up = (around.up * c - around.right * s) * (joint.size.y * bone.size);
    }
}

Vec3 Skeleton::BonePlace(const std::string& name) const {
    const int bone = m_data ? m_data->FindBone(name) : -1;
    return bone < 0 ? Vec3() : Vec3(m_places[bone].origin * Unit());
}

// The clip's picture goes first, then the skin's, then the usual one. A name that the piece lacks
// falls through to the next, while "none" hides the piece.
const SkeletonData::Picture* Skeleton::PictureOf(size_t piece) const {
    const SkeletonData::Piece& own = m_data->pieces[piece];
    const SkeletonData::Picture* picture = nullptr;
    if (m_shown[piece] && !m_shown[piece]->empty()) {
        if (*m_shown[piece] == "none") return nullptr;
        picture = own.Find(*m_shown[piece]);
    }
    if (!picture) picture = own.Find(m_skin);
    return picture ? picture : own.Find("");
}

void Skeleton::Draw(Painter& painter) {
    if (!m_data || !m_enabled || m_color.a <= 0) return;
    // One mesh serves all skeletons, so the last flush has to leave it empty. flush draws with the
    // texture and blend of the quads gathered so far; that is why both change only after it.
    static Mesh mesh;
    const Texture* texture = nullptr;
    Blend blend = Blend::normal;
    auto flush = [&] {
        painter.DrawMesh(texture, mesh, blend);
        mesh.Clear();
    };
    float unit = Unit();
    for (size_t i = 0; i < m_data->pieces.size(); ++i) {
        const SkeletonData::Piece& piece = m_data->pieces[i];
        const SkeletonData::Picture* picture = PictureOf(i);
        Color color = m_colors[i] * m_clipColor * Shown();
        if (!picture || color.a <= 0) continue;
        const Place& place = m_places[piece.bone];
        const Area& area = picture->area;
        const std::array<Vec2, 4> around{place({area.x, area.y}) * unit, place({area.Right(), area.y}) * unit,
                                         place({area.Right(), area.Top()}) * unit,
                                         place({area.x, area.Top()}) * unit};
        auto add = [&](Color own, Blend how) {
            if (picture->sprite->texture.get() != texture || how != blend || mesh.IsFull()) flush();
            texture = picture->sprite->texture.get();
            blend = how;
            mesh.AddQuad(around, picture->uv, own);
        };
        add(color, piece.add ? Blend::add : Blend::normal);
        // What flashes is drawn once more, as light upon itself.
        if (m_flash > 0 && !piece.add) add(color.WithAlpha(color.a * m_flash), Blend::add);
    }
    flush();
}

void Skeleton::Read(NodeReader& node) {
    Graphic::Read(node);
    std::string figure;
    node("figure", figure)("play", m_first)("loop", m_firstLoops)("skin", m_skin)("speed", m_timeScale);
    if (figure.empty()) return;
    SetData(Resources::Load<SkeletonData>(figure));
    if (!m_data) node.Problem("no skeleton " + figure);
    if (m_data && !m_first.empty() && !HasClip(m_first)) node.Problem(figure + " has no clip " + m_first);
}

void Skeleton::CopyFrom(const Component& other) {
    Graphic::CopyFrom(other);
    auto& from = static_cast<const Skeleton&>(other);
    SetData(from.m_data);
    // A copy starts the clip that the original has now, but from its beginning, since OnCreate
    // passes no start time.
    m_first = from.m_clip ? from.m_track.name : from.m_first;
    m_firstLoops = from.m_clip ? from.m_track.loop : from.m_firstLoops;
    m_skin = from.m_skin;
    m_timeScale = from.m_timeScale;
}

void Skeleton::OnCreate() {
    if (!m_first.empty()) Play(m_first, m_firstLoops);
}

void BoneFollower::Read(NodeReader& node) {
    node("bone", m_bone);
}

void BoneFollower::CopyFrom(const Component& other) {
    m_bone = static_cast<const BoneFollower&>(other).m_bone;
}

void BoneFollower::OnCreate() {
    OnAnimate();
}

void BoneFollower::OnAnimate() {
    if (!m_skeleton) m_skeleton = Object()->GetInParents<Skeleton>();
    const Skeleton* skeleton = m_skeleton;
    if (!skeleton) return;
    Vec3 place = skeleton->BonePlace(m_bone.empty() ? Object()->Name() : m_bone);
    // BonePlace answers in the figure's local coordinates, which a direct child shares. Other
    // objects go by way of the world.
    if (Object()->Parent() == skeleton->Object())
        Object()->SetLocalPosition(place);
    else
        Object()->SetPosition(skeleton->Object()->World().Point(place));
}
