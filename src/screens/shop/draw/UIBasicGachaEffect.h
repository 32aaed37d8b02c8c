#pragma once
#include <optional>

#include "screens/shop/draw/UIGachaEffectBase.h"
#include "tables/base/RewardData.h"
#include "ui/base/UIBase.h"

class EffectSound;
class UIRewardSlot;
class UIShowEntity;

/// For each reward an egg appears, waits for a tap and hatches. A rare reward has animations of its own.
class UIBasicGachaEffect : public UIGachaEffectBase {
public:
    enum class eState { enter, show, loop_show, open, loop_open, close };

    void Widgets(Binder& bind) override;
    using UIBase::Open;
    void Open(const std::vector<GachaRewardData>& rewards, std::function<void()> action) override;
    /// Begins before the rewards are known, and stays in its entry until `SetRewards`.
    void OpenWaiting(std::function<void()> action);
    void SetRewards(const std::vector<GachaRewardData>& rewards);
    /// Acts only once the reveal has ended.
    void Close() override;
    /// Ends without the close action.
    void Abort();
    void UpdateLogic() override;
    void Continue() override;
    void Skip() override { SetState(eState::close); }

    eState getState() const { return state; }

private:
    void SetState(eState next);
    void BeginReward();
    void NextGachaOpen();
    void PlayStep(bool isLoop, const std::string& rare, const std::string& common);
    void ShowSlot(const GachaRewardData& reward);
    void CloseSlot();
    void PlaySound(const char* path);
    void StopSound();

    float waitTime_NextState = 5;  ///< seconds that a revealed reward stays
    bool isKeepOpenSound = false;  ///< the sound of hatching plays on while the reward is shown
    std::string effectAni_Enter = "eff_drawing";
    std::string effectAni_Press_Rare = "eff_drawing_3_1", effectAni_Press_Rare_Loop = "eff_drawing_3_2";
    std::string effectAni_Close_Rare = "eff_drawing_3_3", effectAni_Close_Rare_Loop = "eff_drawing_3_4";
    std::string effectAni_Press_Common = "eff_drawing_2_1", effectAni_Press_Common_Loop = "eff_drawing_2_2";
    std::string effectAni_Close_Common = "eff_drawing_2_3", effectAni_Close_Common_Loop = "eff_drawing_2_4";

    std::vector<Ref<Tween>> slotTweenList;
    Ref<UIRewardSlot> RewardSlot;
    Ref<Text> TextSlotTitle, textProgress;
    Ref<SceneObject> objReward, objRare, objHint;
    Ref<Image> imgReward;          ///< the large picture of an item
    Ref<UIShowEntity> showEntity;  ///< stands in its place for a creature
    Ref<EffectSound> soundEnter;

    std::optional<GachaRewardData> m_curGachareward;
    size_t m_curGachaIdx = 0;  ///< the next reward
    float m_curTick = 0;
    bool m_isWaiting = false;
    eState state = eState::close;
};
