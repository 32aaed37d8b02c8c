#pragma once
#include "base/Result.h"
#include "tables/base/RewardData.h"
#include "ui/base/UIDialog.h"

class Effect;
class UIRewardListDlg;
class UIRewardSlot;
struct PacketData_TimeBoxOpen;
struct TimeboxInfo;

/// Creates a time box's model under `parent`. Returns null if the item has none.
Effect* CreateBoxModel(const ItemRecord& box, SceneObject* parent);

/// Opens a time box: it sends the request, reveals one reward at each tap, and then lists them all.
class UITimeBoxSendDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UITimeboxSendDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    void Open(const TimeboxInfo* box, bool useCash, std::function<void()> onClose);
    void OpenSample() override;
    void Close() override;
    void UpdateLogic() override;
    /// Skips to the list, or closes it. Does nothing until the server has answered.
    void OnClick_Close() override;

private:
    enum class eState { none, ready, open, result };

    /// Returns false, and logs why, if the box cannot be shown.
    bool ShowBox(const ItemRecord* item);
    void SetState(eState state);
    void Reveal(std::vector<RewardData> rewards);
    void PlayOpen();
    void OnClick_Screen();
    void OnPacketResult(eRESULT result, const PacketData_TimeBoxOpen& request);

    Ref<SceneObject> attach, rewardHolder, RewardCountObj;
    Ref<UIRewardSlot> rewardSlot;
    Ref<Button> btnScreen;
    Ref<Text> textRewardCount;
    Ref<UIRewardListDlg> resultListDlg;
    std::vector<Ref<Tween>> openTweens, resultTweens;
    Ref<Effect> m_effect;
    std::function<void()> m_onClose;
    eState m_state = eState::none;
    std::vector<RewardData> m_rewardList;
    size_t m_curRewardIdx = 0;
    float _boxEffectSize = 0.15f;
};
