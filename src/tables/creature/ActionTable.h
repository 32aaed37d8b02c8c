#pragma once
#include "base/CreatureEnums.h"
#include "tables/base/TJsonTable.h"

class Effect;
class Entity;

/// A sound at a moment of an action.
struct ActionFx_sound : Record {
    float time = 0;
    std::string path;
    bool isNoise = true;  ///< one that comes in crowds

    void Fields(Archive& a) override;
    void Play() const;
};

/// An effect at a moment of an action.
struct ActionFx_effect : Record {
    float time = 0;
    std::string path;
    bool isAni = false;  ///< a skeleton, which plays "skill"
    bool isSkin = false;
    bool isAttach = false;  ///< it follows the creature
    bool isSelf = false;    ///< at the one who acts, not at the target
    eDUMMY dummy = eDUMMY::around;
    float size = 1;

    void Fields(Archive& a) override;
    /// Plays the effect where a skill hits.
    void Play(Entity* owner, Entity* target, float scale) const;
    /// Plays the effect at the acting creature. Returns null if there is no such effect.
    Effect* Play(Entity* creature, float scale) const;
    Effect* Play(Vec3 pos, Quat rot, float scale, bool isInverse) const;

private:
    Effect* PlayAttached(Entity* creature, bool isInverse, float scale) const;
};

struct ActionFx : Record {
    std::vector<ActionFx_sound> sound;
    std::vector<ActionFx_effect> effect;

    void Fields(Archive& a) override;
    bool isEmpty() const { return sound.empty() && effect.empty(); }

    // Plays all effects at once, ignoring their times, where a skill or a projectile hits.
    void Play(Entity* owner, Entity* target, float scale) const;
    void Play(Vec3 pos, float scale) const;
};

/// The projectile of an attack, or the effect shown where it hits.
struct ActionAtk_weapon : Record {
    std::string path;
    bool isAni = false;
    bool isSkin = false;
    float size = 1;
    float backward = 0;
    ActionFx fx;  ///< at the point of impact

    void Fields(Archive& a) override;
};

struct ActionAtk_HitType : Record {
    enum class eHIT_TYPE { none, splash, max };

    eHIT_TYPE hitType{};
    float splashRange = 0;

    void Fields(Archive& a) override;
};

/// The moment at which an action strikes.
struct ActionAtk : Record {
    /// How the hit travels.
    enum class eATTACK_TYPE { normal, straight, spline, spine, self_spine, spine_Straight, max };
    /// The kind of battle in which the entry applies.
    enum class eBATTLEMODE_TYPE { all, turn, defence, max };

    float time = 0;
    eATTACK_TYPE atkType{};
    eDUMMY dummy = eDUMMY::attack;  ///< where it starts
    eBATTLEMODE_TYPE battleMode{};
    float lifeTime = 0;
    float speed = 7;
    float backward = 0;  ///< how far the target is pushed away
    bool isLoop = false;
    ActionAtk_weapon weapon;
    std::string hitEffectPath;
    std::vector<ActionAtk_weapon> weaponList;
    ActionAtk_HitType hitData;

    void Fields(Archive& a) override;
};

/// The moment at which the creature moves.
struct ActionMove : Record {
    float time = 0;
    float dis = 1;
    float speed = 1;

    void Fields(Archive& a) override;
};

/// The timeline of a skill's animation. Times are seconds from the animation's start.
struct ActionRecord : RecordBase {
    std::string aniName;
    std::vector<ActionAtk> atkList;
    std::vector<ActionMove> moveList;
    ActionFx fx;

    void Fields(Archive& a) override;
};

class ActionTable : public TJsonTable<ActionRecord> {
public:
    using TJsonTable::TJsonTable;
};
