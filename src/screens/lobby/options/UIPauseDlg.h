#pragma once
#include "ui/base/UIDialog.h"

class UITabBtn;

/// Pauses a battle until the player closes it. Its pages "optionTab0", "optionTab1" belong to its tabs.
class UIPauseDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPauseDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OnClick_Tab(UITabBtn* tab);
    void OnClick_Close() override;

    std::vector<Ref<UIBase>> optionTab;
    Ref<UITabGroup> tabGroup;

private:
    bool m_hasPaused = false;  ///< false if the battle stood still already
};
