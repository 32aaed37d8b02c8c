#pragma once
#include "base/PooledRef.h"
#include "ui/dialogs/UIRewardListDlg.h"

class Effect;
struct GachaRecord;
struct TutoRecord;

/// Shows all rewards of a draw, one cell after the other. A creature that the player already had appears as
/// itself and turns into its pieces at the end. The first press of any button only completes this reveal.
class UIGachaRewardDlg : public UIRewardListDlg {
public:
    using Rewards = std::vector<GachaRewardData>;

    // These take the dialog from the popup manager and open it. They return null if there is none.
    static UIGachaRewardDlg* OpenGachaRewardDlg(const GachaRecord* pool, const Rewards& rewards,
                                                bool isCenter, const Label& ok = {}, const Label& cancel = {},
                                                const Label& center = {}, Action okAction = {},
                                                Action cancelAction = {});
    static UIGachaRewardDlg* OpenGachaRewardDlg(const GachaRecord* pool, const Rewards& rewards,
                                                const Label& ok, const Label& cancel, const Label& center,
                                                Action okAction, Action cancelAction, Action centerAction);
    static UIGachaRewardDlg* OpenGachaRewardDlg(const TutoRecord* step, const Rewards& rewards, bool isCenter,
                                                const Label& ok = {}, const Label& cancel = {},
                                                const Label& center = {}, Action okAction = {},
                                                Action cancelAction = {});
    /// The line that stands for a reward of that pool: the whole creature, if the reward was matched to one.
    static RewardData ShownLine(const GachaRecord* pool, const GachaRewardData& reward);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    void Close() override;
    void UpdateLogic() override;

    /// Completes a running reveal, and returns whether there was one.
    bool OnClick();
    void OnClick_Close() override;
    void OnClick_Ok() override;
    void OnClick_Center() override;

    bool isRevealing() const { return m_isAniShow; }

private:
    using LineOf = std::function<RewardData(const GachaRewardData&)>;

    static UIGachaRewardDlg* Take();
    void ResetGachaReward(const GachaRecord* pool, const Rewards& rewards);
    void BeginReveal(const Rewards& rewards, const LineOf& lineOf);
    void RevealNext();
    void ShowResult(bool showEffect);
    void PlayEffect(const UISlot& slot);
    void UpdateEffect();
    void ClearEffect();

    std::string effectPath = "fx/Etc/gacha_eff_Result";
    float aniSize = 1;
    float speed_Common = 0.3f, speed_Rare = 1;  ///< seconds that the reveal waits after a cell
    float speed_End = 0.4f;                     ///< further seconds after the last cell
    Ref<SceneObject> attach_Effect;

    Rewards m_gachaRewardList;
    bool m_isAniShow = false;
    size_t m_isCurAniIdx = 0;  ///< the next cell
    float m_curTick = 0, m_waitTick = 0;
    Vec3 m_addEffectPos{0, 0, -10};
    std::vector<PooledRef<Effect>> m_effectList;
};
