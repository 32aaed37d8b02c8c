#pragma once
#include "ui/base/UIBase.h"

class PlayTurnPosGroup;

/// The MP of the player's team, and the button that raises its level.
class UIPlay_UserMp : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic() override;
    virtual void OnClick_MpLvUp();

protected:
    void SetMp(float mp, float maxMp);
    void SetLevel(int32_t level);

    Ref<Image> imgMp;
    Ref<Text> textMp, textMpLvUp, textNeedMpLvUp;
    Ref<Button> btnMpLvUp;
    Ref<SceneObject> effect_loop, effect_click;

private:
    void ResetMpLvUp(const PlayTurnPosGroup& side);

    std::pair<float, int32_t> m_shown{-1, 0};  ///< the MP and the level on the screen
};
