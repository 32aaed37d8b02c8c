/*
 * Checks how the lobby scene moves between screens: tabs replace what is open, dialogs lie above
 * home, and Back or btnClose undoes the steps kept in the command stack. Nearly all tests call
 * Enter and then compare Screens, the selected tab and the stack count, since a page can look
 * right while a wrong step waits behind it. Others set a stage, a shortcut or a switch first and
 * check where the lobby leads. UIChainDlg is a small screen of its own for steps that carry an
 * argument.
 */
#include "LobbyFixture.h"
#include "engine/core/EnumName.h"
#include "engine/res/Template.h"
#include "screens/lobby/UILobbyDlg.h"
#include "screens/lobby/home/UIHomeDlg.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/base/RewardData.h"
#include "ui/lists/UITabGroup.h"

/// A screen with an argument, which leads to another of its kind.
class UIChainDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIChainDlg";
    using UILobbyDlg::Open;
    // The overload would hide the base class's Open without the using line above. The number is
    // stored after the base has opened, so code run during the opening still sees the old one.
    void Open(int value) {
        Open();
        number = value;
    }
    // Leaves this screen for a new one with the next number. The way back is the command from
    // ReopenCommand, so 1 leads to 2 and closing 2 brings back 1.
    void Next() { LeaveFor<UIChainDlg>(number + 1); }
    // The number is passed at the moment the command is made. Without this override the screen
    // would come back without its argument.
    std::shared_ptr<Command> ReopenCommand() override { return Reopen<UIChainDlg>(number); }

    int number = 0;
};

namespace {
constexpr int32_t kTextNoHelpDesk = 40424;
// Makes the class known by name, so that the template written in the chain test can ask for it.
const Registered<UIChainDlg> registered;
constexpr int32_t kTextAskQuit = 1244;

class LobbyTest : public LobbyFixture {
protected:
    int Tab() { return lobby().tabGroup->getSelect(); }
    // Counts the steps back that are waiting. Zero is expected whenever home alone is open.
    int Stack() { return lobby().getCommand().getCount(); }
};

TEST_F(LobbyTest, ATabReplacesAllScreensAndLeadsBackHome) {
    Enter();
    lobby().OpenPvpDlg();
    // The tab clears both home and the arena screen, so only the post page is listed. Going on to
    // tab4 leaves one step and not two: tabs do not pile up.
    lobby().OpenTabDlg(UILobbyScene::kTabPost, true);
    EXPECT_EQ(Screens(), "uipostdlg");
    Press("tab4");
    EXPECT_EQ(Screens(), "uiinvendlg");
    EXPECT_EQ(Stack(), 1);
    Press("btnClose");
    EXPECT_EQ(Screens(), "uihomedlg");
    EXPECT_EQ(Tab(), UILobbyScene::kTabHome);
    EXPECT_EQ(Stack(), 0);

    lobby().OpenPvpDlg();
    // Home is already the selected tab here, so this must close the arena above it and reuse the
    // existing page.
    lobby().OpenTabDlg(UILobbyScene::kTabHome, true);
    EXPECT_EQ(Screens(), "uihomedlg") << "the shown tab again closes what lies above its page";
    EXPECT_EQ(lobby().attachDlg->GetAllInTree<UIDialog>().size(), 4u) << "and no second home page is made";
    EXPECT_EQ(Stack(), 0);
}

TEST_F(LobbyTest, AScreenWithoutATemplateIsAnErrorAndOpensNothing) {
    Enter();
    ExpectError("UINowhereDlg");
    EXPECT_FALSE(lobby().OpenDlg("UI/Dlg/UINowhereDlg"));
    EXPECT_EQ(Screens(), "uihomedlg");
}

TEST_F(LobbyTest, TabsThatOpenNoPageLeadHome) {
    Enter();
    // Only the first press of tab1 fails with 77. The second gets through to the answer that there
    // is no help desk.
    PlatformStandIn::Instance()->FailNext(PlatformStandIn::eOPERATION::contact, 77);
    Press("tab1");
    EXPECT_EQ(Screens(), "uihomedlg");
    EXPECT_EQ(TakeMessage(), "Error code : 77");
    Press("tab1");
    EXPECT_EQ(TakeMessage(), GetText(kTextNoHelpDesk));

    user().exp = 0;
    Press("tab5");
    EXPECT_EQ(TakeMessage(), Format(GetText(kTextOpensAtLevel), 4));
    // Experience is still 0, yet the message is no longer about the level: the switch is tested
    // before it.
    SetEtc(kEtcGuildOn, 0);
    Press("tab5");
    EXPECT_EQ(TakeMessage(), GetText(1312));
    EXPECT_EQ(Screens(), "uihomedlg");
    EXPECT_EQ(Tab(), UILobbyScene::kTabHome);

    ExpectError("none index");
    // Six is no known tab. The old pages are closed, nothing replaces them, and Back must still
    // find the way home.
    lobby().OpenTabDlg(6, true);
    EXPECT_EQ(Screens(), "");
    Back();
    EXPECT_EQ(Screens(), "uihomedlg");
}

TEST_F(LobbyTest, AChainOfScreensUnwindsWithTheirArguments) {
    Write(UIChainDlg::kPath, "{'from': 'UI/Frame/Page', 'class': 'UIChainDlg'}");
    Enter();
    lobby().OpenDlg<UIChainDlg>(1)->Next();
    Pass(0.5f);
    Shown<UIChainDlg>()->Next();
    // The screens were opened as 1, 2, 3, one replacing the other above home. Each close reopens
    // the one before with its own number.
    for (int number : {3, 2, 1}) {
        EXPECT_EQ(Screens(), "uihomedlg uichaindlg");
        EXPECT_EQ(Shown<UIChainDlg>()->number, number);
        Press("UIChainDlg/btnClose");
    }
    EXPECT_EQ(Screens(), "uihomedlg");
}

TEST_F(LobbyTest, TheBarsStandAboveThePagesThatLeaveRoomForThem) {
    Write("UI/Dlg/UIBox", "{'from': 'UI/Frame/Popup'}");
    Enter();
    EXPECT_TRUE(CanPress("tab2") && CanPress("wealth_Gold/btnShopOpen"));
    // The frames decide: a Page such as the arena covers the tabs but not the wealth bar, a
    // TabPage such as the post leaves both free, and a Popup covers both.
    lobby().OpenDlg(DlgPath::kPvp);
    EXPECT_FALSE(CanPress("tab2"));
    EXPECT_TRUE(CanPress("wealth_Gold/btnShopOpen"));
    lobby().OpenDlg(DlgPath::kPost);
    EXPECT_TRUE(CanPress("tab2") && CanPress("wealth_Gold/btnShopOpen"));
    lobby().OpenDlg("UI/Dlg/UIBox");
    EXPECT_FALSE(CanPress("tab2") || CanPress("wealth_Gold/btnShopOpen"));

    SetEtc(kEtcChatOn, 0);
    lobby().SetActiveTopMenu(true);
    EXPECT_FALSE(IsShown("btnChat")) << "a chat that is switched off stays hidden";
}

TEST_F(LobbyTest, TheBackKeyAfterABattleWalksBackToHomeAndEndsThere) {
    StageRecord stage;
    stage.stageType = eSTAGE_TYPE::pvp;
    // The scene is handed the address of a local record, so the record has to live until the lobby
    // has been entered.
    setting().SetOpenStage(&stage);
    Enter();
    EXPECT_EQ(Screens(), "uihomedlg uipvpdlg");
    Back();
    // After a battle the arena was not opened from home by hand, so Back goes through the battle
    // selection before it reaches home.
    EXPECT_EQ(Screens(), "uibattleselectdlg");
    Back();
    EXPECT_EQ(Screens(), "uihomedlg");
    Back();
    EXPECT_EQ(TakeMessage(), GetText(kTextAskQuit));
}

TEST_F(LobbyTest, TheBackKeyClosesAScreenOverHomeBeforeItAsksToQuit) {
    Enter();
    lobby().OpenDlg(DlgPath::kPost);
    // OpenDlg lays these pages above home instead of replacing it as OpenTabDlg does, so Back
    // takes them off one by one.
    lobby().OpenDlg(DlgPath::kQuest);
    Back();
    EXPECT_EQ(Screens(), "uihomedlg uipostdlg");
    Back();
    EXPECT_EQ(Screens(), "uihomedlg");
    Back();
    EXPECT_EQ(TakeMessage(), GetText(kTextAskQuit));
}

TEST_F(LobbyTest, AStageLeadsBackToItsList) {
    const struct {
        int32_t stage;
        const char* list;
    } rows[] = {{50101, "uidailydlg"},
                {120101, "uieventdailydlg"},
                {55901, "uiadventuredlg"},
                {110101, "uibattleselectdlg"},
                {230101, "uipvpselectdlg"}};
    for (const auto& [stage, list] : rows) {
        setting().SetOpenStage(TableMgr::Instance()->stageTable->GetRecord(stage));
        Enter();
        // Entering uses up the stage. If it stayed set, the next visit would lead to the same list
        // again.
        EXPECT_FALSE(setting().getStage());
        Back();
        EXPECT_EQ(Screens(), list);
    }
}

TEST_F(LobbyTest, AShortcutWaitsWhileAGuildRaidReturns) {
    SaveData_Guild::Instance()->gsn = 3;
    setting().SetOpenStage(TableMgr::Instance()->stageTable->GetRecord(220101));
    setting().lobbyState = SettingData::eLOBBY_STATE::equip;
    // Both wishes are set once and the lobby is entered three times. The raid wins the first
    // visit, the equip shortcut waits for the second, and the third finds nothing left and stays
    // at home.
    for (const char* screens : {"uiguildmaindlg", "uiinvendlg", "uihomedlg"}) {
        Enter();
        EXPECT_EQ(Screens(), screens);
    }
    EXPECT_TRUE(SaveData_Guild::Instance()->m_EndRaid);
}

TEST_F(LobbyTest, AGateRefusesWithItsReasonAndPushesNothing) {
    Enter();
    const struct {
        std::function<void()> open;
        int32_t exp, level, onSwitch;
        const char* screen;
    } rows[] = {
        {[] { lobby().OpenPvpDlg(); }, EtcInt(kEtcPvpOpenExp), 5, kEtcPvpOn, "uihomedlg uipvpdlg"},
        {[] { lobby().OpenTowerPvpDlg(); }, EtcInt(kEtcTowerOpenExp), 8, kEtcTowerOn,
         "uihomedlg uitowerpvpdlg"},
    };
    for (const auto& [open, exp, level, onSwitch, screen] : rows) {
        // Goes home through the tab, which also empties the stack that the row before left at 1.
        lobby().OpenTabDlg(UILobbyScene::kTabHome, true);
        // One point below the threshold must name the level. Exactly at the threshold the level
        // passes, so the message changes to the one for a switched-off feature.
        user().exp = exp - 1;
        open();
        EXPECT_EQ(TakeMessage(), Format(GetText(kTextOpensAtLevel), level));
        user().exp = exp;
        SetEtc(onSwitch, 0);
        open();
        EXPECT_EQ(TakeMessage(), GetText(kTextNotReady));
        EXPECT_EQ(Stack(), 0);
        SetEtc(onSwitch, 1);
        open();
        EXPECT_EQ(Screens(), screen);
        EXPECT_EQ(Stack(), 1);
    }

    // The last row left the player at level 8. That is refused at 10 and no longer for its level
    // once the constant is 8, which shows that a level is compared and not experience.
    lobby().OpenCragmere();
    EXPECT_EQ(TakeMessage(), Format(GetText(kTextOpensAtLevel), 10)) << "the island's constant is a level";
    SetEtc(kEtcIslandOpenLevel, 8);
    lobby().OpenCragmere();
    EXPECT_NE(TakeMessage(), Format(GetText(kTextOpensAtLevel), 8));
}

TEST_F(LobbyTest, ABannerClosesTheHomePageExactlyWhenItOpensAScreen) {
    using enum eQUICK_MENU;
    const std::pair<eQUICK_MENU, const char*> rows[] = {
        {none, "uihomedlg"},
        {gangrim_dungeon, "uiadventuredlg"},
        {material_dungeon, "uidailydlg"},
        {event_dungeon, "uieventstageselectdlg"},
        {gacha_eqiup_dc, "uirenewgachadlg"},
        {gacha_event, "uieventgachadlg"},
        {realEvent, "uihomedlg"},
        {pvp, "uihomedlg"},
        {zero_shop, "uihomedlg"},
        {eventPvp, "uihomedlg"},
    };
    Enter();
    // Switches off what zero_shop and eventPvp need, so those banners have nothing to open. The
    // pvp banner reports an unknown code instead.
    SetEtc(kEtcShopOn, 0);
    SetEtc(kEtcEventPvpOn, 0);
    ExpectError("none code : pvp");
    for (const auto& [quick, screens] : rows) {
        // The callback closes home. A row that lists uihomedlg therefore proves that the callback
        // was not run, and the other rows that it was.
        lobby().ClickBanner(quick, "", 0, [] { Shown<UIHomeDlg>()->Close(); });
        EXPECT_EQ(Screens(), screens) << EnumName(quick);
        lobby().OpenTabDlg(UILobbyScene::kTabHome, true);
    }
    EXPECT_TRUE(lobby().GetChargeEvent(eASSET_KIND::heart));
    EXPECT_FALSE(lobby().GetChargeEvent(eASSET_KIND::cash));
}

TEST_F(LobbyTest, ASeasonRewardIsShownOnce) {
    Enter();
    const std::vector<RewardData> rewards = {{eASSET_KIND::gold, 90001, 5}};
    SaveData_Pvp::Instance()->GetDataInfo(ePVP_TYPE::pvp).IsRecive = true;
    SaveData_Pvp::Instance()->SetBeforeRank(ePVP_TYPE::pvp, 12);
    const std::string rank = Format(GetText(413), 12);
    setting().OpenPvpReward(&rewards, ePVP_TYPE::pvp);
    See(rank);
    // Used only to close the box; its text was already checked above.
    TakeMessage();
    // Repeats the call with the same rewards and rank, so only the memory of the first showing can
    // keep the box away.
    setting().OpenPvpReward(&rewards, ePVP_TYPE::pvp);
    EXPECT_FALSE(Sees(rank));
}
}  // namespace
