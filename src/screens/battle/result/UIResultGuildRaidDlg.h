#pragma once
#include "screens/battle/result/UIResultDlg.h"

/// A text that rolls up to a score. Its owner updates it.
class UIScoreIncrease : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    /// `msg` is a format with "{0}" for the number, or empty.
    virtual void Open(float value, const std::string& msg);
    void UpdateLogic() override;

private:
    Ref<Text> m_textCount;
    float m_speed = 10;  ///< how fast the steps grow
    float m_value = 0, m_preValue = 0, m_score = 0, m_time = 0;
    bool m_isStart = false;
    std::string m_msg;
};

/// The end of a guild raid. Won or not, it celebrates the damage dealt, which is the score.
class UIResultGuildRaidDlg : public UIResultDlg {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void OpenSample() override;
    void ResetData() override;
    void UpdateLogic() override;
    void StartEffect() override { PlayOutcome(true); }
    void EffectFinished() override;
    void OnClick_Enter() override;

private:
    Ref<UIScoreIncrease> scoreIncrese;
    Ref<Text> textReward;
};
