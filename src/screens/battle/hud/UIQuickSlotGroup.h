#pragma once
#include "screens/battle/hud/UIQuickSlot.h"
#include "ui/lists/UISlotList.h"

/// The skill bar: a button for each of the player's creatures, in the order of their places.
class UIQuickSlotGroup : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    /// Sorts the list itself by place, and later searches through the team rely on that.
    void Open(EntityList& entities);
    void ResetData() override { m_slotList.ResetData(); }
    void ResetCoolTime();
    void UpdateLogic() override { m_slotList.UpdateLogic(); }

    /// Returns the first creature whose active skill is wanted, ready and affordable.
    Entity* GetEnableActiveSkillEntity() const;
    bool IsActiveSkill(const Entity* entity) const;
    void SetSelect(const Entity* entity, bool select);
    void SetAllSelect(bool select);

    /// Empties the creature's cell, which closes at the next redraw.
    void RemoveEntity(Entity* entity);
    void RemoveEntity(const EntityList& entities);
    /// Gives the first emptied cell to the creature.
    void ResetSlot(Entity* entity);
    /// Returns null past the last cell.
    UIQuickSlot* GetQuickSlot(int32_t index) const;

private:
    std::vector<UIQuickSlot*> OpenSlots() const;

    Ref<SceneObject> attach;
    UISlotList<UIQuickSlot> m_slotList;
};
