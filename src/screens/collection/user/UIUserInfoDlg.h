/*
 * Declares the account page, whose state is little more than its widgets and the tamer shown last.
 * ResetData is the one place that refreshes everything, with the tamer and the login split into
 * two helpers.
 */
#pragma once
#include "screens/lobby/UILobbyDlg.h"

class TamerSaveData;
class UIBuffDestSlot;
class UIImgSelect;
class UIItemSlot;
class UIShowExp;
class UIShowTamerBuff;
class UISkillInfoDlg;

/// The player's own page: the account and its login, the tamer in use, and the ways to settings and books.
class UIUserInfoDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    void ResetTamer();
    void SetOsData();

    void OnClick_OsSelect();
    void OnClick_Slot(UIItemSlot* slot);
    void OnClickSlot_Change(UIItemSlot* slot);
    void OnClick_Logout();
    void OnClick_Withdrawal();
    // Static, so the withdrawal callback holds no pointer to the dialog and can run after the page
    // has gone.
    static void Result_WithDraw(eRESULT result);

    Ref<Text> textVersion, textUserNic, textOs, textTamerName;
    std::vector<Ref<Button>> btnChange;
    Ref<Button> btnWithdrawal, btnOption, btnEquipBook, btnZibbetBook, btnOsSelect, btnLogout, btnLanguage;
    Ref<UIImgSelect> osSelect;
    Ref<SceneObject> linkHint;
    Ref<Image> imgTamer;
    Ref<UIShowExp> showExp;
    // Optional in the template, so it may be null and is checked before use.
    Ref<UIBuffDestSlot> buffSlot;
    std::vector<Ref<UIItemSlot>> equipSlotList;
    Ref<UISkillInfoDlg> skillInfoDlg;
    Ref<SceneObject> noSkill;
    Ref<UIShowTamerBuff> tamerbuffDlg;
    // Set anew by ResetTamer, and null while no tamer is selected.
    std::shared_ptr<TamerSaveData> m_tamerSavedata;
};
