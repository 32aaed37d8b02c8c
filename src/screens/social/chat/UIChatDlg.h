#pragma once
#include <memory>

#include "ui/base/UIDialog.h"

class UIChatDlg;
class UIChatMain;
class UIMacroPopupDlg;
enum class eCHAT_MACRO_TYPE;
struct ChatData;

/// The chat window. UIChatMain is its body; the window adds the phrases and the emoticons.
class UIChatDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIChatDlg";
    /// Returns null unless the lobby shows the window.
    static UIChatDlg* GetOpen();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void Close() override;
    void UpdateLogic() override;

    void AddChat(const std::shared_ptr<ChatData>& line);
    UIChatMain& getChatMain() const;
    static bool IsBanned();

private:
    void ToggleMacros(UIMacroPopupDlg& popup, const char* slotPath, eCHAT_MACRO_TYPE type);
    void CloseMacros();

    Ref<UIChatMain> chatMain;
    Ref<Button> btnMacroText, btnMacroIcon;
    Ref<SceneObject> imgMacroIconSelect;
    Ref<UIMacroPopupDlg> macroText, macroIcon;
};
