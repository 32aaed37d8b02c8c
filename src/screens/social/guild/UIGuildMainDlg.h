#pragma once
#include "screens/lobby/UILobbyDlg.h"

class UIShowExp;
enum class GuildContentType;

/// Stands on a button, and locks it until the guild has the level for what it leads to.
class UIShowGuildLock : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void Open() override;

private:
    GuildContentType contentType{};
    Ref<SceneObject> lock;
    Ref<Text> textLock;
};

/// The player's guild: its name, level and notice, and the ways to all that it offers.
class UIGuildMainDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;
    void OnClick_Close() override;

protected:
    /// Brings back a notice that is being edited, too.
    std::shared_ptr<Command> ReopenCommand() override;

private:
    void ShowLevelLock();
    void SetNoticeEdit(bool isEditing);
    void OnResetNotice();
    void OnClickEditNotice();
    void OnClickGuildShop();
    void OnClickGuildBattle();
    void OnClickGuildChat();
    void OnResultInfo(eRESULT result);
    void OnResultNotice(eRESULT result, const std::string& notice);

    Ref<Text> textName, textMaster, textNotice;
    Ref<UIShowExp> showExp;
    Ref<InputField> inputNotice;
    Ref<Button> btnOption, btnEditNotice, btnMember, btnShop, btnBattle, btnRaid, btnRank, btnGuildChat;
    bool m_isEditing = false;
};
