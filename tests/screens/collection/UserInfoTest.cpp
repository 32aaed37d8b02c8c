/*
 * Plays the player's info screen as a user would: link or log out, withdraw the account, and watch
 * the panels follow a table switch. Tests enter through OpenUserInfo, which logs in with a given
 * kind and leaves isAutoBattle set. The paths that end an account finish in ExpectAFreshStart,
 * which expects the intro scene and that flag cleared again. Changes to the account, such as an
 * emptied guild list, come before OpenUserInfo.
 */
#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "core/SettingData.h"
#include "screens/lobby/UILobbyScene.h"
#include "startup/login/LoginControl.h"
#include "startup/platform/PlatformManager.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/account/SaveData_User.h"
#include "state/device/SaveData_Local.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/EtcTable.h"

namespace {
constexpr int32_t kTextPhrase = 998, kTextLeaveGuildFirst = 1340, kTextNotDeleted = 40460;

class UserInfoTest : public PlayFixture {
protected:
    // The login callback drops its result, so the wait goes by the stored loginKind instead. A
    // login that never saves its kind stops here and not in a later step.
    void OpenUserInfo(eLOGIN_KIND kind) {
        OpenScene();
        PlatformManager::Instance()->Init({});
        Pass(0.25f);
        LoginControl::Instance()->Login(kind, [](eRESULT) {});
        WaitUntil("the login", [kind] { return SaveData_Local::Instance()->loginKind == kind; });
        Settle();
        UILobbyScene::Instance()->OpenDlg(DlgPath::kUserInfo);
        // Set to the opposite of what ExpectAFreshStart wants; otherwise that check would pass
        // even if nothing reset the flag.
        Manager::Instance()->settingData->isAutoBattle = true;
    }
    /// The next player starts without the repeating of stages.
    void ExpectAFreshStart() {
        WaitForScene("IntroScene");
        EXPECT_FALSE(Manager::Instance()->settingData->isAutoBattle);
    }
    void Withdraw() {
        Press("btnWithdrawal");
        Type("inputfield", GetText(kTextPhrase));
        Press("btnOk");
    }
};
}  // namespace

TEST_F(UserInfoTest, AGuestLinksAndOthersLogOut) {
    OpenUserInfo(eLOGIN_KIND::guest);
    Press("btnOsSelect");
    Press("UILoginChangeDlg/btnClose");
    EXPECT_FALSE(IsShown("btnLogout"));

    // The saved kind is changed by hand, so the screen is closed and opened again before btnLogout
    // can be expected.
    SaveData_Local::Instance()->loginKind = eLOGIN_KIND::google;
    Press("UIUserInfoDlg/btnClose");
    Pass(1);
    UILobbyScene::Instance()->OpenDlg(DlgPath::kUserInfo);
    Press("btnOsSelect");
    Press("btnLogout");
    Press("btnOk");
    ExpectAFreshStart();
}

// The guild list stays untouched here, whereas the withdrawal tests below empty it to get past
// this message.
TEST_F(UserInfoTest, AGuildMemberCannotWithdraw) {
    OpenUserInfo(eLOGIN_KIND::guest);
    Press("btnWithdrawal");
    See(kTextLeaveGuildFirst);
}

TEST_F(UserInfoTest, WithdrawalEndsInTheIntro) {
    Use("mid");
    account().guilds.clear();
    OpenUserInfo(eLOGIN_KIND::guest);
    Withdraw();
    ExpectAFreshStart();
}

TEST_F(UserInfoTest, ARefusedWithdrawalLeavesThePlayerOrSaysWhatIsGone) {
    ExpectError("Fail to WithDraw");
    Use("mid");
    account().guilds.clear();
    OpenUserInfo(eLOGIN_KIND::guest);
    // Two refusals in turn. The platform fails first, and the player stays logged in as a guest.
    // On the second try the server refuses the deletion: the text says so and the intro follows,
    // though the character still exists.
    PlatformStandIn::Instance()->FailNext(PlatformStandIn::eOPERATION::withdraw, 9);
    Withdraw();
    Pass(1);
    EXPECT_EQ(SaveData_Local::Instance()->loginKind, eLOGIN_KIND::guest);

    Refuse(Id::eC2S_UserDelete);
    Withdraw();
    Confirm(kTextNotDeleted);
    WaitForScene("IntroScene");
    EXPECT_TRUE(account().HasCharacter());
}

TEST_F(UserInfoTest, TheSwitchOfTamerSkillsChoosesThePanels) {
    Use("mid");
    OpenUserInfo(eLOGIN_KIND::guest);
    // Mode 0 shows only tamerbuffDlg, mode 1 equipSlot1 with skillInfoDlg, and mode 2 equipSlot1
    // with tamerbuffDlg.
    for (int mode : {0, 1, 2}) {
        ChangeTables(
            [mode](TableMgr& tables) { Edit(tables.etcTable->GetRecord(kEtcTamerSkillsOn)).etcData = mode; });
        SaveData_User::Instance()->SetNotify(true);
        Pass(0.2f);
        EXPECT_EQ(IsShown("equipSlot1"), mode != 0);
        EXPECT_EQ(IsShown("skillInfoDlg"), mode == 1);
        EXPECT_EQ(IsShown("tamerbuffDlg"), mode != 1);
        // Drops the sounds of the redraw that switched panels, so that only the second, unchanged
        // redraw is judged.
        audio->played.clear();
        SaveData_User::Instance()->SetNotify(true);
        Pass(0.2f);
        EXPECT_TRUE(audio->played.empty()) << "a redraw makes no sound";
    }
}
