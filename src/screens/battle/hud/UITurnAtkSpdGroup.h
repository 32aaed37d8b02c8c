#pragma once
#include "battle/creature/Entity.h"
#include "ui/lists/UISlot.h"

class UIImgSelect;

/// A creature in the turn order, with its speed.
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
    EntityRef m_entity;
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
