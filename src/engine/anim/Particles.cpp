/*
 * Throws, moves and draws small pictures, all of an emitter's in one mesh. Play only sets flags;
 * the next OnAnimate seeds the chance and throws the first burst, and later ones move the
 * particles, drop the old and throw new ones at the set rate. Places are in the object's own
 * space, or in world space with `stay`, and Throw, OnAnimate and Draw must agree on that. The
 * settings are shared between copies, the particles are not.
 */
#include "engine/anim/Particles.h"

#include "engine/core/Time.h"
#include "engine/data/Json.h"
#include "engine/gfx/Painter.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"

namespace {
const Registered<Particles> registered("particles");

// Limits the live particles, a single burst and the backlog of particles that are due.
constexpr size_t kMost = 500;

/// A pair of numbers, or one that stands for both.
void ReadRange(NodeReader& node, const char* key, Vec2& range) {
    const Json* value = node.Raw(key);
    if (value && value->IsNumber())
        range.x = range.y = static_cast<float>(value->AsNumber());
    else
        node(key, range);
}
}  // namespace

void Particles::Read(NodeReader& node) {
    auto settings = std::make_shared<Settings>();
    Settings& s = *settings;
    std::string sprite;
    node("sprite", sprite)("duration", s.duration)("loop", s.loop)("add", s.add)("stay", s.stay);
    node("burst", s.burst)("rate", s.rate)("area", s.area)("pull", s.pull)("drag", s.drag)("along", s.along);
    node("grow", s.grow)("fadeIn", s.fadeIn)("fadeOut", s.fadeOut)("color", s.color);
    // Set between the two reads, so that without a "colorEnd" the color stays the same for the
    // whole life.
    s.colorEnd = s.color;
    node("colorEnd", s.colorEnd);
    ReadRange(node, "life", s.life);
    ReadRange(node, "speed", s.speed);
    ReadRange(node, "angle", s.angle);
    ReadRange(node, "size", s.size);
    ReadRange(node, "turn", s.turn);
    ReadRange(node, "spin", s.spin);
    if (!sprite.empty()) {
        s.sprite = Resources::Load<Sprite>(sprite);
        if (!s.sprite) node.Problem("no picture " + sprite);
    }
    m_settings = std::move(settings);
}

void Particles::CopyFrom(const Component& other) {
    auto& from = static_cast<const Particles&>(other);
    m_settings = from.m_settings;
    m_speed = from.m_speed;
    m_startSize = from.m_startSize;
    m_sized = from.m_sized;
}

void Particles::OnShow() {
    Play();
}

// Clears m_throwing too, because Play returns early while it is set and the next OnShow would
// start nothing.
void Particles::OnHide() {
    m_throwing = false;
    m_flying.clear();
}

void Particles::Play() {
    if (m_throwing) return;
    m_throwing = m_fresh = true;
    m_time = m_due = 0;
}

// With a burst of 4 and angles from 0 to 360, the second particle flies somewhere between 90 and
// 180 degrees.
void Particles::Burst() {
    int count = static_cast<int>(std::min(m_settings->burst, static_cast<float>(kMost)));
    // The angles are spread evenly, with a little chance in each.
    for (int i = 0; i < count; ++i)
        Throw((static_cast<float>(i) + Chance({0, 1})) / static_cast<float>(count));
}

// A xorshift generator. Its state must not be 0, which it could never leave. The upper 24 bits fit
// a float exactly and give a fraction from 0 to just below 1.
float Particles::Chance(Vec2 range) {
    m_chance ^= m_chance << 13;
    m_chance ^= m_chance >> 17;
    m_chance ^= m_chance << 5;
    return Lerp(range.x, range.y, static_cast<float>(m_chance >> 8) / (1 << 24));
}

void Particles::Throw(float way) {
    if (m_flying.size() >= kMost) return;
    const Settings& s = *m_settings;
    Particle p;
    p.place = {Chance({-s.area.x / 2, s.area.x / 2}), Chance({-s.area.y / 2, s.area.y / 2})};
    float angle = Lerp(s.angle.x, s.angle.y, way) * kPi / 180, speed = Chance(s.speed);
    p.speed = Vec2{std::cos(angle), std::sin(angle)} * speed;
    // Draw divides by the life, so it is kept above 0.
    p.life = std::max(Chance(s.life), 0.01f);
    p.size = Chance(s.size);
    p.turn = Chance(s.turn);
    p.spin = Chance(s.spin);
    // Converted once at birth; from then on the particle no longer follows the object.
    if (s.stay) {
        const Matrix& world = Object()->World();
        p.place = world.Point(p.place).Xy();
        p.speed = world.Direction(p.speed).Xy();
    }
    m_flying.push_back(p);
}

void Particles::OnAnimate() {
    if (!IsPlaying()) return;
    if (std::exchange(m_fresh, false)) {  // the object has its final position by now
        // Bursts differ from each other, and the game's own chance is left alone.
        Vec3 place = Object()->Position();
        // The last bit is set so that the seed can't be 0.
        m_chance =
            static_cast<uint32_t>(Time::Frame() * 7919 + std::lround(place.x * 131 + place.y * 1031)) | 1;
        // Leaves out the movement below, so the first burst is drawn at age 0.
        return Burst();
    }
    const Settings& s = *m_settings;
    float time = Time::Delta() * m_speed;
    // Must be in the same space as the particles' speeds.
    Vec2 pull = s.stay ? Object()->World().Direction(s.pull).Xy() : s.pull;
    for (Particle& p : m_flying) {
        p.age += time;
        p.speed += pull * time;
        // The limit keeps strong drag from turning a particle round: a drag of 5 over 0.3 seconds
        // would give a factor of -0.5, and 0 is used.
        p.speed = p.speed * std::max(0.0f, 1 - s.drag * time);
        p.place += p.speed * time;
        p.turn += p.spin * time;
    }
    std::erase_if(m_flying, [](const Particle& p) { return p.age >= p.life; });
    // After Stop, the live particles have still been moved and aged above, but no new ones come.
    if (!m_throwing) return;
    m_time += time;
    // Keeps the fraction for the next frame: a rate of 30 at 60 frames a second adds 0.5 each
    // time, so one particle appears every second frame.
    m_due = std::min(m_due + s.rate * time, static_cast<float>(kMost));
    for (; m_due >= 1; m_due -= 1) Throw(Chance({0, 1}));
    if (m_time < s.duration) return;
    m_throwing = s.loop;
    m_time = 0;
    // A loop begins each new round with another burst.
    if (s.loop) Burst();
}

void Particles::Draw(Painter& painter) {
    const Settings& s = *m_settings;
    if (m_flying.empty() || !s.sprite) return;
    // Shared by all emitters, so it must be emptied before each use.
    static Mesh mesh;
    mesh.Clear();
    const Matrix& world = Object()->World();
    // The lower limit keeps the division below defined for an object scaled to 0.
    float scale = std::max(world.right.Length(), 1e-6f), unit = 1;
    if (m_sized) {
        auto* canvas = Object()->GetInParents<Canvas>();
        // Dividing by the object's scale cancels the one that `axes` brings in again. With a start
        // size of 20, a canvas scale of 0.5 and an object scale of 2, the unit is 5 and the drawn
        // factor 10.
        unit = m_startSize * (canvas ? canvas->Object()->World().right.Length() : 1) / scale;
    }
    // What stays behind no longer turns with the object.
    const Matrix axes = s.stay ? Matrix{{scale, 0, 0}, {0, scale, 0}, {0, 0, scale}, {}} : world;
    float shape = s.sprite->size.y / std::max(s.sprite->size.x, 1.0f);
    for (const Particle& p : m_flying) {
        float part = p.age / p.life;
        // Halved, because the quad reaches this far to both sides of its centre.
        float size = p.size * unit * Lerp(1, s.grow, part) / 2;
        Color color = Color::Lerp(s.color, s.colorEnd, part);
        // Neither fade can divide by 0: a part is never below a fadeIn of 0, and living particles
        // stay below 1, so a fadeOut of 0 is not reached.
        if (part < s.fadeIn) color.a *= part / s.fadeIn;
        if (part > 1 - s.fadeOut) color.a *= (1 - part) / s.fadeOut;
        Vec2 at = s.stay ? p.place : world.Point(p.place).Xy();
        float turn = p.turn * kPi / 180;
        if (s.along) turn += std::atan2(p.speed.y, p.speed.x);
        Vec2 way = Vec2{std::cos(turn), std::sin(turn)} * size;
        Vec2 right = axes.Direction(way).Xy(), up = axes.Direction(Vec2{-way.y, way.x} * shape).Xy();
        mesh.AddQuad({at - right - up, at + right - up, at + right + up, at - right + up}, s.sprite->uv,
                     color);
    }
    // The corners are already in world space, so the painter must not transform them again.
    painter.SetPlace(Matrix());
    painter.DrawMesh(s.sprite->texture.get(), mesh, s.add ? Blend::add : Blend::normal);
}
