#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"

class UIOptionSlot;
enum class GuildJoinType;

/// Base of the pop-ups with a switch for how players join the guild.
class UIGuildJoinTypeDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

protected:
    GuildJoinType getJoinType() const;
    void SetJoinType(GuildJoinType type);

private:
    Ref<UIOptionSlot> joinTypeSlot;  ///< It is selected if players have to apply.
};

/// Founds a guild, for gold.
class UIGuildCreateDlg : public UIGuildJoinTypeDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGuildCreateDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    void OnClickCreate();
    void OnCallBack(eRESULT result);

    Ref<InputField> inputName;
    Ref<Button> btnCreate;
    Ref<Text> textCost;
};

/// Lets a manager change how players join.
class UIGuildOptionDlg : public UIGuildJoinTypeDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGuildOptionDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    void OnClickSave();
    void OnResult(eRESULT result);

    Ref<Button> btnSave;
};
