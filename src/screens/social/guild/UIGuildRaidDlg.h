#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

struct GuildRaidMember;
struct PacketData_PvpReward;

/// A member's score in the raid.
class UIGuildRaidSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const GuildRaidMember& member, int rank);
    void OpenSample() override;

private:
    Ref<Text> textRank, textName, textScore;
    Ref<SceneObject> imgMine;
};

/// Today's raid of the guild: its boss, the creatures that are stronger in it, and the members' scores.
class UIGuildRaidDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGuildRaidDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    void Init();
    void SetBossEntity();
    void SetBuffUpEntity();
    void ShowReward();
    void OnClickTab(int index);
    void OnClick_Matching();
    void OnClick_deck();
    void OnResult_Scores(eRESULT result);
    void OnResult_Reward(eRESULT result, const PacketData_PvpReward& request);

    Ref<UITabGroup> tabGroup;
    Ref<ScrollView> list;
    Ref<UIEntitySlot> bossSlot;
    Ref<Button> btnDeck, btnReward, btnRewardInfo, btnMatching;
    Ref<Text> textBoss, textTotalScore, textMemberCount, textMyScore, textStartCount;
    Ref<SceneObject> noRaid, noBuff, attachBuff;
    UISlotList<UIGuildRaidSlot> m_slotList;
    UISlotList<UIEntitySlot> m_buffSlotList;
    const StageRecord* m_stage = nullptr;  ///< null on a day without a raid
};
