#pragma once
#include "screens/battle/result/UIBattleResultContentBase.h"

class Effect;

/// The page of every stage but the tower: the experience bars fill, and the rewards appear one by one. The
/// dialog's buttons wait until the last one is there or the player skips.
class UIBattleResultContent_Adventure : public UIBattleResultContentBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    void Open(const std::shared_ptr<PacketData>& packet, UIBattleResultDlg_Renew* dialog) override;
    void ResetData() override;
    void UpdateLogic() override;
    bool IsOpenType(eSTAGE_TYPE type) const override;

    void SkipRewardEffect();

private:
    void SetTamerExp();
    void ResetZibbetList();
    void ResetRewardList();
    void InitData();
    void RewardUpdateLogic();
    void EndReveal();

    // A time box is shown large, and then flies into its cell.
    void PlayTimeBoxEffect(const std::string& path);
    void FlyTimeBox();
    void FinishTween();

    Ref<SceneObject> TimeBoxAttach;
    Ref<Effect> EmphasisEffect;
    Ref<Button> BtnSkipRewardEffect;
    Ref<UIShowExp> ShowExp_Tamer;
    Ref<Text> TextTamerAddExp;

    std::shared_ptr<PacketData_StageEnd> packetData;
    ExpGainView m_exp;
    std::vector<RewardData> rewardList;  ///< in the order of their appearance
    Ref<UIRewardSlot_Renew> rewardSlot;  ///< the cell that appeared last
    int rewardIdx = 0;                   ///< the next to appear
    bool IsShowRewardFx = false;         ///< false while a time box flies, and after the end
    bool m_isRevealed = false;
    Ref<SceneObject> m_timeBox;
};
