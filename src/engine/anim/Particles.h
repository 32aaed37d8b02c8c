#pragma once
#include <memory>
#include <vector>

#include "engine/core/SceneObject.h"

class Sprite;

/// Emits small pictures that move, change and fade. It starts when it is shown.
class Particles : public Component {
public:
    /// Starts emitting. Does nothing if it is already emitting.
    void Play();
    /// Stops emitting; live particles continue.
    void Stop() { m_throwing = false; }
    /// Returns true until the last particle has faded.
    bool IsPlaying() const { return m_throwing || !m_flying.empty(); }

    void SetSpeed(float speed) { m_speed = speed; }
    /// Returns the size of the particles, independent of the object's scale. Until code sets it, they scale
    /// with the object.
    float StartSize() const { return m_startSize; }
    void SetStartSize(float size) { m_startSize = size, m_sized = true; }
    /// Returns for how many seconds it emits.
    float Duration() const { return m_settings->duration; }

    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;
    void OnShow() override;
    void OnHide() override;
    unsigned Phases() const override { return kPhaseAnimate; }
    void OnAnimate() override;
    bool Draws() const override { return true; }
    void Draw(Painter& painter) override;

private:
    /// Each pair holds the minimum and maximum of a random value.
    struct Settings {
        std::shared_ptr<Sprite> sprite;
        float duration = 1;
        bool loop = false, add = false, stay = false;
        float burst = 0, rate = 0;
        Vec2 life{0.5f, 1}, speed{1, 1}, angle{0, 360}, size{1, 1}, turn{0, 0}, spin{0, 0};
        Vec2 area, pull;
        float drag = 0, grow = 1, fadeIn = 0, fadeOut = 0.5f;
        Color color, colorEnd;
        bool along = false;
    };
    struct Particle {
        Vec2 place, speed;
        float age = 0, life = 1, size = 1, turn = 0, spin = 0;
    };
    void Burst();
    void Throw(float way);  ///< 0 to 1 stands for the least to the greatest angle
    float Chance(Vec2 range);

    std::shared_ptr<const Settings> m_settings = std::make_shared<Settings>();
    std::vector<Particle> m_flying;
    float m_speed = 1, m_startSize = 1, m_time = 0, m_due = 0;
    bool m_throwing = false, m_fresh = false, m_sized = false;
    uint32_t m_chance = 1;
};
