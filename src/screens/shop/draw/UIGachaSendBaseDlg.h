#pragma once
#include <optional>

#include "net/requests/AccountRequests.h"
#include "net/requests/GachaRequests.h"
#include "ui/base/UIDialog.h"

class UIGachaEffectBase;
struct GachaRecord;

/// Base of the pop-ups that reveal a draw one reward at a time. The result list follows them.
class UIGachaSendBaseDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    void UpdateLogic() override;

    virtual void OnClick_Skip();
    void OnClick_Continue();
    /// The back key skips the rest, so that the player still sees what was drawn.
    void OnClick_Close() override { OnClick_Skip(); }

protected:
    static constexpr int32_t kTextDrawAgain = 119, kTextKeep = 644;

    /// Returns null if the offer or its pool is unknown.
    static const GachaRecord* PoolOf(const PacketData_Gacha& data);
    void PlayGachaEffect(const std::vector<GachaRewardData>& rewards, std::function<void()> closeAction);

    Ref<UIGachaEffectBase> GachaEffect;
    Ref<Button> BtnSkip, BtnContinue;
};

/// Reveals an ordinary draw.
class UIBasicGachaSendDlg : public UIGachaSendBaseDlg {
public:
    static constexpr const char* kPath = "UI/Shop/UIBasicGachaSendDlg";

    using UIDialog::Open;
    void Open(const PacketData_Gacha& data);

private:
    void OnEffectCloseAction();

    std::optional<PacketData_Gacha> gachaPacketData;
};

/// Reveals a draw that the player may repeat before keeping a result.
class UIRepeatGachaSendDlg : public UIGachaSendBaseDlg {
public:
    static constexpr const char* kPath = "UI/Shop/UIRepeatGachaSendDlg";

    using UIDialog::Open;
    /// `redraw` takes the number of draws.
    void Open(const PacketData_Gacha& data, std::function<void(int)> redraw);

private:
    void OnEffectCloseAction();
    // The result list calls these after this dialog has closed, when the pool may have destroyed it.
    static void SendPacket_RepeatGachaApply(const PacketData_Gacha& data);
    static void OnResult_RepeatGachaApply(eRESULT result, const PacketData_Gacha& data);

    std::optional<PacketData_Gacha> gachaPacketData;
    std::function<void(int)> sendGachaAction;
};

/// Reveals what a step of the tutorial has granted.
class UITutorialGachaSendDlg : public UIGachaSendBaseDlg {
public:
    static constexpr const char* kPath = "UI/Shop/UITutorialGachaSendDlg";

    using UIDialog::Open;
    void Open(const PacketData_Tuto& data);

private:
    void OnEffectCloseAction();

    std::optional<PacketData_Tuto> tutoPacketData;
};
