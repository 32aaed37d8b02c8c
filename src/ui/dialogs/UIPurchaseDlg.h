#pragma once
#include <optional>

#include "ui/base/UIDialog.h"

/// Asks whether the player buys something at its price. Unlike a message box it closes first and acts then.
class UIPurchaseDlg : public UIDialog {
public:
    using Action = std::function<void()>;
    using Label = std::optional<std::string>;

    using UIDialog::Open;
    /// `cost` is the price as text, `costIcon` the picture of what is paid with. A label that is not given is
    /// the usual one.
    virtual void Open(const std::string& reward, const std::string& cost, const std::string& costIcon,
                      const Label& title, const std::string& dest, const Label& ok, const Label& close,
                      Action okAction, Action cancelAction);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    void Close() override;

    virtual void OnClick_Ok();
    void OnClick_Close() override;

    Ref<Text> textTitle, textReward, textDest, textCost;
    Ref<Button> btnOk;
    Ref<Image> imgCost;
    Ref<Text> textOk, textClose;

private:
    Action m_ok, m_cancel;
};
