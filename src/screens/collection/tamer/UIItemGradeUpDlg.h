#pragma once
#include "ui/base/UIDialog.h"

class ItemSaveData;
class UIItemSlot;

/// Asks whether an item should be turned into its next grade at this price.
class UIItemGradeUpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIItemGradeUpDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& cur, const std::string& costText,
                      const std::string& costIcon, std::function<void()> okAction);
    void OpenSample() override;

private:
    void OnClick_Ok();

    Ref<UIItemSlot> curSlot, nextSlot;
    Ref<Image> imgCost;
    Ref<Text> textCost;
    Ref<Button> btnOk;
    std::function<void()> m_okAction;
};
