#pragma once
#include "ui/base/UIDialog.h"

class UIListContentBase;

/// The books of equipment sets, tamer equipment and creatures, one on each tab.
class UIBookDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIBookDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Opens on the tab that was selected last.
    void Open() override;
    virtual void Open(int tabIdx);

private:
    void OpenPage(int tabIdx);

    Ref<UITabGroup> tabGroup;
    std::vector<Ref<UIListContentBase>> listContent;
};
