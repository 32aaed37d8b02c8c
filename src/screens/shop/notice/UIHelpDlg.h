#pragma once
#include "ui/base/UIDialog.h"

class UISwipe;
struct LocalTutoRecord;

/// The pages of a picture guide. Closing it tells the server that the player has seen the guide.
class UIHelpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIHelpDlg";

    /// Takes the dialog from the popup manager and opens it.
    static void OpenDlg(const LocalTutoRecord* record);

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    /// Does nothing without a record.
    void Open(const LocalTutoRecord* record);
    void OpenSample() override;
    void ResetData() override;
    void OnClick_Close() override;

private:
    Ref<UISwipe> swipe;
    const LocalTutoRecord* m_record = nullptr;
};
