#pragma once
#include "base/SaveList.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

/// Base of the notices that show the defenders of a territory.
class UICragmereDefendersDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;

protected:
    void OpenWith(const SaveList<EntitySaveData>& defenders);

private:
    Ref<ScrollView> list;
    UISlotList<UIEntitySlot> m_zibbetList;
};

/// Tells that territories were lost, and which creatures have come home.
class UICragmereDefenceFailDlg : public UICragmereDefendersDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereDefenceFailDlg";

    using UIDialog::Open;
    virtual void Open(const SaveList<EntitySaveData>& defenders) { OpenWith(defenders); }
};

/// Shows who stays on the territory that the player has just taken. Closing it empties the defence team, so
/// that the next territory gets one of its own.
class UICragmereResultPosDlg : public UICragmereDefendersDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereResultPosDlg";

    using UIDialog::Open;
    virtual void Open(std::function<void()> closeAction);
    void OnClick_Close() override;

private:
    std::function<void()> CloseCallBack;
};
