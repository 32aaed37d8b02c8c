#pragma once
#include "ui/cells/UIBuffDestSlot.h"
#include "ui/lists/UISlotList.h"

/// The page of the pause dialog that lists what the tamer and the team's families give, and lets the player
/// give up.
class UIOptionTab_Buff : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OpenSample() override;
    void OnClick_Abandonment();
    /// Ends the battle as a defeat.
    void OpenBattleResult();

    Ref<Button> btnAbandonment;
    Ref<ScrollView> attachSlot;

private:
    void FillBuffs();

    Ref<SceneObject> m_empty;
    UISlotList<UIBuffDestSlot> m_slotList;
    bool m_isInit = false;  ///< the cells are filled; the team does not change during a battle
};
