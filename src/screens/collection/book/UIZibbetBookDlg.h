#pragma once
#include "screens/collection/book/SpeciesRows.h"
#include "ui/base/UIDialog.h"

/// The creature book as a pop-up of its own.
class UIZibbetBookDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetBookDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override { m_rows.Fill(); }

private:
    Ref<SceneObject> attach;
    SpeciesRows m_rows;
};
