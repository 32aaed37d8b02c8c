#pragma once
#include "screens/shop/draw/UIGachaSendBaseDlg.h"

class UIBasicGachaEffect;

/// The older reveal. It sends the draw or the tutorial step itself, and plays its entry while it waits.
class UIGachaSendDlg : public UIGachaSendBaseDlg {
public:
    static constexpr const char* kPath = "UI/Shop/UIGachaSendDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    /// Reveals the rewards of a tutorial step. The player cannot skip these.
    void Open(int32_t tutoTableIdx);
    /// `resultAction` runs when the draw has been answered.
    void Open(int32_t tableIdx, int count, eCOST_TYPE costType, std::function<void()> resultAction,
              int costCol);
    void OnClick_Skip() override;

private:
    void BeginWaiting();
    void ResultTuto(eRESULT result, const PacketData_Tuto& data);
    void ResultGacha(eRESULT result, const PacketData_Gacha& data);
    void ForceClose();
    void OpenRewardDlg();
    /// The result list calls this after the dialog has closed, when the pool may have destroyed it.
    static void RepeatGacha(const PacketData_Gacha& last, const std::function<void()>& resultAction);

    Ref<UIBasicGachaEffect> m_reveal;
    // At most one of the two is set, once its answer has arrived.
    std::optional<PacketData_Gacha> m_gachaPacketData;
    std::optional<PacketData_Tuto> m_tutoPacketData;
    std::function<void()> m_resultAction;
};
