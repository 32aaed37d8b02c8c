#pragma once
#include "battle/creature/Entity.h"
#include "screens/battle/hud/UISkillButton.h"

class UICoolTime;
class UIHealthStrip;
class UIImgSelect;

/// A creature's button in the skill bar. A tap asks for its active skill, and a swipe up for its evolution.
/// The button belongs to a place of the formation, and looks its creature up whenever it is redrawn.
class UIQuickSlot : public UISkillButton {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    void Open(int32_t posIdx);
    void OpenSample() override;
    void ResetData() override;
    void ResetCoolTime();
    void UpdateLogic() override;
    void OnClick() override;

    /// Returns whether the creature could be picked to evolve now.
    bool CheckEvolEffect() const;
    /// Returns whether the active skill is ready and wanted, by a tap or by auto. Its cost is not looked at.
    bool IsSkillWanted() const;

    int32_t getPosIdx() const { return m_posIdx; }
    void SetPosIdx(int32_t posIdx) { m_posIdx = posIdx; }
    Entity* getEntity() const { return m_entity; }
    bool isBattleEvoSelect() const { return imgEvoSelect->IsActive(); }
    void SetBattleEvoSelect(bool select) { SetImgActive(imgEvoSelect, select); }

private:
    void ShowDead();
    void OnMoveUpAction();

    Ref<UICoolTime> cooltime;
    Ref<UIImgSelect> attri;
    Ref<UIHealthStrip> health;
    Ref<SceneObject> imgEvoSelect;
    Ref<SceneObject> imgShort;  ///< turns the cost red while the team can't pay it
    EntityRef m_entity;
    int32_t m_posIdx = -1;     ///< negative in an empty cell
    bool m_hasEntity = false;  ///< still true in the frame in which the creature is gone
};
