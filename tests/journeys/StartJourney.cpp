#include "../startup/IntroFixture.h"
#include "engine/core/Scene.h"
#include "engine/net/FakeHttp.h"
#include "screens/lobby/UILobbyScene.h"
#include "startup/intro/UIMiniGameDlg.h"
#include "startup/intro/UIServerSelectDlg.h"
#include "startup/platform/AttributionStandIn.h"
#include "tables/stage/StageTable.h"

namespace {
constexpr int32_t kTextAskName = 1019, kTextAskQuit = 1244;
constexpr int32_t kTextWelcome = 2700001;
constexpr int32_t kFirstBattle = 55901;

// Counts the requests that name a file, and leaves out the others. The cast needs App::Http() to
// be the fake client.
int Downloads() {
    return std::ranges::count_if(static_cast<FakeHttp&>(App::Http()).requests,
                                 [](const FakeHttp::Request& request) { return !request.file.empty(); });
}
}  // namespace

class StartJourney : public IntroFixture {};

TEST_F(StartJourney, ANewPlayerGetsFromTheLogoToTheFirstBattle) {
    Scene::Load("LogoScene");
    Pass(1);
    Picture("logo");
    Confirm(kTextAskDownload);

    // The game must be closed before its button can be tried as a way to open it.
    WaitForClosed<UIMiniGameDlg>();
    Press("btnMiniGame");
    Press("card0");
    Press("UIMiniGameDlg/btnClose");

    Press("btnGuestLogin");
    Press("togAgree_1");
    Press("togAgree_2");
    Press("btnAgree");
    // Reads the files again, so that the check below sees the consent that was saved and not just
    // the one in memory.
    ReloadFiles();
    EXPECT_TRUE(SaveData_Local::Instance()->isAgree_1);
    Press("btnStart");

    See(kTextWelcome);
    Back();
    EXPECT_FALSE(Sees(kTextAskQuit)) << "the back key rests during the tutorial";
    ReadOn();
    // This choice is the one that the account must hold as tamer 3 below.
    Press("UINicknameDlg/#2");
    Type("nickname", "Momo");
    Press("btnCreate");
    Confirm(kTextAskName);
    See("Momo");
    EXPECT_FALSE(IsShown("btnMiniGame"));
    ReadOn();

    // The record is null until a stage is chosen, and the next line dereferences it.
    WaitUntil("a stage", [] { return Manager::Instance()->getStageRecord(); });
    EXPECT_EQ(Manager::Instance()->getStageRecord()->index, kFirstBattle);
    EXPECT_EQ(account().name, "Momo");
    EXPECT_EQ(account().tamer, 3);
    EXPECT_EQ(account().tutorialStep, 1);
    // The whole list is compared, so a missing, extra or misplaced event fails as well.
    EXPECT_EQ(
        AttributionStandIn::Instance()->events,
        (std::vector<std::string>{"signUp userId nickname=Momo", "login " + std::to_string(account().usn),
                                  "property nickname=Momo", "tutorial"}));
    ExpectInStep();
}

TEST_F(StartJourney, AReturningPlayerIsHomeWithOnePress) {
    Use("mid");
    PlayedBefore("google");
    OpenIntroAndDownload();  // on an earlier day
    WaitFor<UIServerSelectDlg>();

    Scene::Load("LogoScene");
    // The dialog of the earlier visit is still open. Without this wait, the next line could be
    // satisfied by the old one.
    WaitForClosed<UIServerSelectDlg>();
    WaitFor<UIServerSelectDlg>();
    Back();
    See(kTextAskQuit);
    // The first press of the back key asks whether to quit, and the second takes the question
    // away.
    Back();
    Press("btnStart");

    WaitFor<UILobbyScene>();
    See(account().name);
    Pass(1);
    Picture("home");
    EXPECT_EQ(Downloads(), 1);
    EXPECT_EQ(SaveData_Local::Instance()->loginKind, eLOGIN_KIND::google);
    ExpectInStep();
}
