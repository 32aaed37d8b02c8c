#pragma once
#include "ui/base/UIDialog.h"

class UIShowEntityRT;
class UISkillTab;
struct EntityRecord;

/// A look at a form that the player may not own: its model and its skills. The popup manager has it.
class UIShowSkillDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIShowSkillDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const EntityRecord* record, std::function<void()> closeEvent = {});
    void OpenSample() override;
    void Close() override;

private:
    void OnClick_Type();

    Ref<UISkillTab> skillTab;
    Ref<UIShowEntityRT> showEntity;
    Ref<Image> imgAttri, imgType;
    Ref<Button> btnType;
    Ref<Text> textName;
    const EntityRecord* m_record = nullptr;
    std::function<void()> m_closeEvent;
};
