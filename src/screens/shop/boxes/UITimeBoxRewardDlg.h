#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"

class Effect;
struct ItemRecord;
struct PacketData_TimeBoxOpen;

/// Shows a time box that the player has just won, and offers to open it for diamonds or to go to the box
/// shop.
class UITimeBoxRewardDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UITimeBoxRewardDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// A box that the player had no room for has a serial of 0.
    void Open(int64_t serial, int32_t itemIdx);
    void OpenSample() override;

private:
    int32_t GetNeedDia() const;
    void OnClick_Open();
    void OnClick_Ok();
    void OnClick_Shop();
    void OnResult(eRESULT result, const PacketData_TimeBoxOpen& request);

    Ref<SceneObject> attach;
    Ref<Text> textName;
    Ref<Button> btnShop, btnOpen;
    Ref<Effect> m_timeBox;
    const ItemRecord* m_item = nullptr;
    int64_t m_serial = 0;
};
