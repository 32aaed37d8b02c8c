#pragma once
#include "screens/social/guild/UIGuildSelectDlg.h"

/// A guild in the ranking.
class UIGuildRankSlot : public UIGuildSlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const GuildData& guild, int rank);
    void OpenSample() override;

private:
    Ref<Text> textRank, textExp;
};

/// The guilds in the order in which the server ranks them.
class UIGuildRankDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGuildRankDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    Ref<ScrollView> list;
    UISlotList<UIGuildRankSlot> m_slotList;
};
