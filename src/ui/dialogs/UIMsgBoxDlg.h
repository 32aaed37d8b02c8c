#pragma once
#include <optional>

#include "ui/base/UIDialog.h"

class InputField;

/// All questions, notices and confirmations of a cost. What a box shows depends on its template: it fills the
/// widgets that are there. UIPopup has an operation for each kind.
class UIMsgBoxDlg : public UIDialog {
public:
    using Action = std::function<void()>;
    /// What stands on a button: without one "OK" and "Cancel", with an empty one nothing.
    using Label = std::optional<std::string>;

    using UIDialog::Open;
    virtual void Open(const std::string& title, const std::string& dest, const std::string& icon,
                      const std::string& iconDest, const Label& ok, const Label& cancel, Action okAction,
                      Action cancelAction);
    /// The box of a withdrawal: its OK waits until the player has typed the word that it asks for.
    virtual void Open(Action okAction, Action cancelAction);
    void SetSubTitle(const std::string& text);
    void CheckWithdrawalString();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    void Close() override;

    // Each opening has one outcome, however often and wherever the player taps: OK, which runs its action and
    // then closes, or any other way out, which closes and then runs the action of cancelling.
    virtual void OnClick_Ok();
    void OnClick_Close() override;

    Ref<Button> btnOk;
    Ref<Text> textTitle, textSubTitle, textDest;
    Ref<Image> icon;
    Ref<Text> textIconDest;
    Ref<Text> textOk, textCancel;
    bool isSound = true;  ///< opening is heard
    Ref<InputField> inputfield;

protected:
    static constexpr float kHighestPanel = 680;

    Action m_okAction, m_cancelAction;
    Ref<Rect> m_panel;
    Vec2 m_panelSize;  ///< as its template has it

private:
    void PlaySound();
    void FitPanel();

    Ref<SceneObject> m_titled, m_untitled;  ///< the frame's room for a title, and what it has in its place
};
