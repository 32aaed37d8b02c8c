#pragma once
#include "ui/base/UIDialog.h"

/// Asks before the player collects more souls than the storage has room for.
class UICragmereZibSoulNotiDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereZibSoulNotiDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// `action` runs if the player collects all the same.
    virtual void Open(int64_t zibCnt, std::function<void()> action);
    void OpenSample() override { Open(12'000, {}); }

private:
    void OnClick();

    Ref<Text> m_textDesc, m_textRoom;
    Ref<Button> m_btnOk;
    std::function<void()> m_callBack;
};
