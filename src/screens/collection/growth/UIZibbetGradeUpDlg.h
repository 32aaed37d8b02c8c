/*
 * Declares a dialog whose two states, enter and loop, are driven by time.
 */
#pragma once
#include "ui/base/UIDialog.h"

class Effect;
class EntitySaveData;
class UIEntitySlot;

/// Celebrates a creature's new grade.
class UIZibbetGradeUpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetGradeUpDlg";
    enum class eSTATE { enter, loop };

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& zibbet);
    void OpenSample() override;
    void UpdateLogic() override;

private:
    void SetState(eSTATE state);

    // Defaults; Widgets binds both names and waitTime by key.
    std::string aniName_enter = "gradeup", aniName_loop = "gradeup_loop";
    float waitTime = 1;  ///< seconds of the first animation
    Ref<Button> btnOK;
    Ref<UIEntitySlot> curEntitySlot, evolEntitySlot;
    Ref<Effect> gradeUpEffect;
    Ref<SceneObject> slotObj;

    std::shared_ptr<EntitySaveData> m_entityData;
    // Starts as loop, so UpdateLogic counts no time until Open has set the enter state.
    eSTATE m_curState = eSTATE::loop;
    float m_curTick = 0;
};
