#pragma once
#include <optional>

#include "ui/base/UIDialog.h"

class InputField;

/// All questions, notices and confirmations of a cost. What a box shows depends on its template: it fills the
/// widgets that are there. UIPopup has an operation for each kind.
class UIMsgBoxDlg : public UIDialog {
public:
    using Action = std::function<void()>;
    /// A button's label. nullopt gives "OK" or "Cancel"; an empty string gives no text.
    using Label = std::optional<std::string>;

    using UIDialog::Open;
    virtual void Open(const std::string& title, const std::string& dest, const std::string& icon,
                      const std::string& iconDest, const Label& ok, const Label& cancel, Action okAction,
                      Action cancelAction);
    /// Opens the withdrawal box, whose OK is disabled until the player has typed the phrase.
    virtual void Open(Action okAction, Action cancelAction);
    void SetSubTitle(const std::string& text);
    void CheckWithdrawalString();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    void Close() override;

    // Each opening has exactly one outcome. OK runs its action and then closes; any other way out closes and
    // then runs the cancel action.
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

    /// The frame shows the first if the box has a title, and the second if it has none.
    Ref<SceneObject> m_titled, m_untitled;
};
