/*
 * Covers lobby actions that depend on an answer from the server or the platform: the island map,
 * draws, guilds, coupons and account linking. The constructor logs in and silences what could open
 * by itself, and each test then opens the scene when its own conditions are ready. Refusals are
 * set up before the action that sends the request.
 */
#include "../../PlayFixture.h"
#include "core/SettingData.h"
#include "screens/lobby/home/UIHomeDlg.h"
#include "screens/lobby/options/UICouponDlg.h"
#include "screens/lobby/options/UILoginChangeDlg.h"
#include "screens/social/island/UICragmereMainDlg.h"
#include "startup/platform/PlatformManager.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Post.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/social/SaveData_Guild.h"
#include "tables/TableMgr.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextEnterCode = 1062, kTextUnknownCoupon = 1066, kTextCouponSent = 1071,
                  kTextLinked = 1254;

class LobbyRequestTest : public PlayFixture {
protected:
    // The tests press buttons on the bare home page, so these settings must be in place before
    // OpenScene; a board on top would take the presses.
    LobbyRequestTest() {
        LogIn();
        SaveData_Attendance::Instance()->ClearData();  // no board opens by itself
        Manager::Instance()->settingData->isShowPvpRank = false;
    }
};

TEST_F(LobbyRequestTest, AnIslandThatDoesNotAnswerLeadsHome) {
    // The map is asked for while the scene opens, so the refusal has to be in place first. The
    // player must land on the home page with no step back left over from the failed island.
    Refuse(Id::eC2S_Battle_Map_Info);
    Manager::Instance()->settingData->SetOpenStage(TableMgr::Instance()->stageTable->GetRecord(250101));
    OpenScene();
    Settle();
    EXPECT_TRUE(Shown<UIHomeDlg>());
    EXPECT_EQ(UILobbyScene::Instance()->getCommand().getCount(), 0);
}

TEST_F(LobbyRequestTest, AfterAnIslandBattleTheMapIsReadOnce) {
    Manager::Instance()->settingData->SetOpenStage(TableMgr::Instance()->stageTable->GetRecord(250101));
    OpenScene();
    WaitFor<UICragmereMainDlg>();
    // Gives a second request time to arrive; the count would otherwise be taken too early to catch
    // it.
    Settle();
    EXPECT_EQ(Handled(Id::eC2S_Battle_Map_Info), 1);
}

TEST_F(LobbyRequestTest, DrawsAndGuildsOpenAlsoWhenTheirRequestFails) {
    // Both paths get a bare frame without a class, so that only the opening itself is tested.
    for (const char* path : {DlgPath::kGacha, DlgPath::kGuildSelect})
        Write(path, "{'from': 'UI/Frame/TabPage'}");
    // Clears what the client already knows about draws and guilds. With that data at hand the
    // pages could open without sending the requests that are refused here.
    SaveData_Gacha::Instance()->isRecevePickupInfo = false;
    SaveData_Guild::Instance()->ResetGuildInfo();
    OpenScene();
    Refuse(Id::eC2S_GachaInfo);
    Press("btnGacha");
    EXPECT_TRUE(UILobbyScene::Instance()->isOpen(DlgPath::kGacha));
    // Clears whatever the failed request put on top, so that tab5 can be pressed.
    UIPopup::Instance()->AllClose();
    Refuse(Id::eC2S_GuildInfo);
    Press("tab5");
    EXPECT_TRUE(UILobbyScene::Instance()->isOpen(DlgPath::kGuildSelect));
}

TEST_F(LobbyRequestTest, ACouponIsConfirmedAndLeavesTheFieldEmpty) {
    OpenScene();
    UIPopup::Instance()->OpenDlg(UICouponDlg::kPath);
    const size_t mails = SaveData_Post::Instance()->GetPostList().size();
    const std::pair<const char*, int32_t> rows[] = {{"NOTHING", kTextUnknownCoupon},
                                                    {"WELCOME", kTextCouponSent}};
    for (const auto& [code, answer] : rows) {
        Type("inputText", std::string(code) + "\n");  // Enter does what the OK button does
        Press("UIMsgBoxDlg/btnOk");
        See(answer);
        Back();
        // Pressing OK again without typing must ask for a code. That shows the field was emptied
        // after the unknown coupon as well as after the accepted one.
        Press("UICouponDlg/btnOK");
        See(kTextEnterCode);
        Back();
    }
    // Two codes were sent but only WELCOME brings a mail, so the count grows by one.
    EXPECT_EQ(SaveData_Post::Instance()->GetPostList().size(), mails + 1);
}

TEST_F(LobbyRequestTest, ALinkedAccountStartsTheGameAnew) {
    PlatformManager::Instance()->Init({});
    Pass(0.2f);
    // Logs in to the platform directly and ignores the answer, which gives the link dialog a guest
    // account to work with.
    PlatformSdk::Instance()->Login("guest", [](auto&&...) {});
    OpenScene();
    UILobbyScene::Instance()->OpenDlg<UILoginChangeDlg>();
    EXPECT_FALSE(IsShown("btnGoogle") || IsShown("btnApple"));
    Press("btnFacebook");
    See(kTextLinked);
    // The dialog closes by itself after linking, while the notice stays. Back dismisses that
    // notice, and only then is the intro expected.
    WaitForClosed<UILoginChangeDlg>();
    Back();
    WaitForScene("IntroScene");
}
}  // namespace
