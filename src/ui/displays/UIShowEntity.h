#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class Effect;
class Entity;
class EntityCreate;
struct EntityRecord;

/// A living creature in a screen, drawn by the canvas like any other widget. It updates itself.
class UIShowEntity : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    using UIBase::Open;
    virtual void Open(int tableIdx);
    /// Replaces the creature; a null record keeps the one that is shown.
    virtual void Open(const EntityRecord* record);
    void OpenSample() override;
    /// Destroys the creature. The effects stay for the next one.
    virtual void Delete();
    void Close() override;

    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override { UpdateLogic(); }
    void UpdateLogic() override;

    /// The first path counts: later calls only reopen that effect and fit it to the creature.
    void SetFloorEffect(const std::string& fxPath);
    /// The decoration of a ladder's leader.
    void SetPvpTopEffect();
    void StopPvpTopEffect();
    /// Showing the template's "effect" restarts it.
    void SetEffect(bool isActive);
    /// Replaces what builds the parts of the next creature.
    void SetEntityCreate(std::shared_ptr<EntityCreate> create) { m_entityCreate = std::move(create); }
    Entity* getEntity() const;

    float size = 100;                       ///< at 100, a unit of the creature's drawing is one of the canvas
    Ref<SceneObject> attach, effectAttach;  ///< the widget itself, unless its template has them
    Ref<SceneObject> effect;

protected:
    /// The layer of the creature and its effects.
    virtual int ModelLayer() const;

    Ref<SceneObject> m_model;
    const EntityRecord* m_record = nullptr;  ///< of the creature that is shown

private:
    void PlayEffect(Ref<Effect>& fx, const std::string& path, float factor, bool isInFront);

    Ref<Entity> m_entity;
    Ref<Effect> fxPvpTop_Back, fxPvpTop_Front, fxFloorEffect;
    std::shared_ptr<EntityCreate> m_entityCreate;
};
