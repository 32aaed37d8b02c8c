#pragma once
#include <array>
#include <string>

#include "base/CreatureEnums.h"
#include "base/PooledRef.h"
#include "base/Subject.h"
#include "engine/core/Math.h"

class Effect;
class Entity;
class SceneObject;
enum class eITEM_EQUIP;
struct ItemRecord;

/// The body of a creature: its attach points, its extent, and the lasting effects on it. It shows the status
/// that the creature's timed buffs give it.
class EntityModel : public Observer {
public:
    enum class eFX_TYPE { boss, battle_evo_ready, buff, fieldbuff };

    explicit EntityModel(Entity* entity) : m_entity(entity) {}

    void Notify(Subject* subject) override;
    virtual void Init() {}
    virtual void Equip(const ItemRecord*) {}
    virtual void UnEquip(eITEM_EQUIP) {}
    virtual void SetShow(bool) {}
    virtual void SetLayer(int) {}

    virtual float GetHeight() const { return 1; }
    virtual float GetWidth() const { return 1; }
    virtual Vec3 GetBodyPos() const;
    /// Returns a place in front of the body, or on its side that faces another creature.
    virtual Vec3 GetAroundPos();
    virtual Vec3 GetAroundPos(Entity* target);

    // Attach points. One that the template lacks is null; its position and rotation are the creature's.
    virtual SceneObject* GetDummy(eDUMMY dummy);
    virtual Vec3 GetDummyPos(eDUMMY dummy);
    virtual Quat GetDummyRot(eDUMMY dummy);

    /// Does nothing while an effect of that type is playing. `dummy` carries a `buff` effect in place of the
    /// center.
    void PlayFx(eFX_TYPE type, const std::string& aniName = {}, SceneObject* dummy = nullptr);
    /// Returns null once the effect has finished.
    Effect* GetEffect(eFX_TYPE type);
    void StopFx(eFX_TYPE type);
    /// Stops all effects.
    void Clear();

protected:
    /// Returns the point one body width away towards `way`, at half of `height`.
    Vec3 Beside(Vec3 way, float height) const;

    Entity* const m_entity;

private:
    Effect* StartFx(eFX_TYPE type, const std::string& aniName, SceneObject* dummy);

    std::array<Ref<SceneObject>, static_cast<size_t>(eDUMMY::max) + 1> m_dummyList;
    std::array<PooledRef<Effect>, 4> m_fxList;
};

/// The body of a flat figure, which has no extent.
class EntityModel_Spine : public EntityModel {
public:
    using EntityModel::EntityModel;
    using EntityModel::GetAroundPos;

    float GetHeight() const override { return 0; }
    float GetWidth() const override { return 0; }
    Vec3 GetAroundPos() override;
};
