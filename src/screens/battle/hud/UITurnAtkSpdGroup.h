#pragma once
#include "battle/creature/Entity.h"
#include "ui/lists/UISlot.h"

class UIHealthStrip;
class UIImgSelect;

/// A creature in the turn order, with its speed and health.
class UITurnAtkSpdSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(Entity* entity);
    void OpenSample() override;
    void UpdateLogic() override;

private:
    Ref<UIImgSelect> teamSelect;
    Ref<Text> textAtkSpd;
    Ref<UIHealthStrip> health;
    EntityRef m_entity;
    float m_baseSpd = 0;  ///< without timed buffs, which alone can change during an action
    float m_atkSpd = -1;  ///< what is shown
};

/// Shows who acts next: the rest of this turn, then the turns to come.
class UITurnAtkSpdGroup : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void UpdateLogic() override;

private:
    std::vector<Ref<UITurnAtkSpdSlot>> atkSpdSlotList;
};
