#pragma once
#include "screens/battle/hud/UISkillButton.h"

/// The tamer's button in the turn battle. While it is selected, the skill follows the current action.
class UITamerQuickSlot : public UISkillButton {
public:
    using UISlot::Open;
    /// A tamer without a skill has no button.
    void Open(std::shared_ptr<SkillData> skill);
    void OpenSample() override;
    void ResetData() override;
    void UpdateLogic() override;
    void OnClick() override;

    bool IsTamerSkillUseable() const;
};

/// The tamer's button in the lane battle. Each press applies the skill at once.
class UITamerDefQuickSlot : public UISkillButton {
public:
    void OnCreate() override;
    using UISlot::Open;
    void Open(std::shared_ptr<SkillData> skill);
    void OpenSample() override;
    void ResetData() override;

private:
    void OnPressedAction();
};
