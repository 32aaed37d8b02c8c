/*
 * Declares a lobby dialog in which one list of rows serves two tabs. m_tab decides which request
 * is sent, which saved list fills the rows and which failure text is shown, so it has to be set
 * before any of these run.
 */
#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/social/guild/UIGuildMemberSlot.h"
#include "ui/lists/UISlotList.h"

/// The guild's members and, for those who manage it, its applicants. The player also leaves the guild here.
class UIGuildMemberDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGuildMemberDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OpenSample() override;
    void ResetData() override;

private:
    // The values double as tab indexes: OnClickTab casts the index straight to this type.
    enum class MemberTap { member, joinmember };

    void ShowControls();
    void OnClickTab(int index);
    void OnClickOut();
    void OnResultList(eRESULT result);
    void OnRemoved();
    void OnResultOut(eRESULT result, int32_t farewell);

    Ref<UITabGroup> tabGroup;
    Ref<SceneObject> tabJoin;
    Ref<ScrollView> list;
    Ref<Button> btnOut;
    Ref<SceneObject> memberCount;
    Ref<Text> textCount;
    UISlotList<UIGuildMemberSlot> m_slotList;
    MemberTap m_tab = MemberTap::member;
};
