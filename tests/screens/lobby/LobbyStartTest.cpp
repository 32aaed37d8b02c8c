/*
 * Follows a well-filled account into the real lobby, both at the start and on the way back from a
 * battle. Tests that need another account state change it before LogIn or fetch it with a request
 * afterwards. The others go straight to OpenScene or to Start, and check what opens by itself,
 * what moves, which dots are lit and where the player ends up.
 */
#include "../../battle/TurnBattleFixture.h"
#include "core/GameText.h"
#include "net/channel/PacketData.h"
#include "screens/battle/result/UIResultDlg.h"
#include "screens/lobby/home/UIHomeDlg.h"
#include "screens/shop/attendance/UIAttendanceDlg.h"
#include "screens/shop/store/UIItemShopDlg_Renew.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Notification.h"
#include "state/account/SaveData_Post.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/shop/SaveData_Shop.h"
#include "tables/text/TutoTable.h"
#include "ui/dialogs/UINotifyTopDlg.h"
#include "ui/displays/UIShowEntity.h"
#include "ui/lists/UIBannerSlot.h"
#include "ui/team/UIDeckSlot.h"

namespace {
constexpr int32_t kTextAskGiveUp = 1033, kTextAskQuit = 1244;
constexpr int32_t kTextArenaLeader = 1276, kTextLastChampion = 1280;

/// What the rich account finds when it arrives in the real lobby, also from a battle.
class LobbyStartTest : public TurnBattleFixture {
protected:
    // Reads the scene without a null check, so it may be called only while a lobby exists.
    static bool IsOpen(const char* path) { return UILobbyScene::Instance()->isOpen(path); }
};

TEST_F(LobbyStartTest, UnclaimedBoardsOpenOneAfterTheOther) {
    // The boards are reopened before LogIn, so that the login already brings them as unclaimed.
    for (standin::Board& board : account().boards) board.isTaken = false;
    LogIn();
    PlatformStandIn::Instance()->FailNext(PlatformStandIn::eOPERATION::contact, 77);
    OpenScene();
    WaitFor<UIAttendanceDlg>();
    // The boards queue up: the stamp board must not appear until the attendance board is closed.
    EXPECT_FALSE(Shown<UIItemShopDlg_Renew>());
    Press("UIAttendanceDlg/btnClose");
    // Between the two boards comes the contact page, which was told to fail with 77. Its error box
    // has to be closed before the stamp board can be checked.
    See("Error code : 77");
    Press("btnOk");
    Pass(1);
    EXPECT_TRUE(IsShown("UIContentStamp")) << "the end of the contact page leaves the stamp board open";
    Press("UIItemShopDlg_Renew/btnClose");
    // With the last board gone, a button of the home page can be reached again.
    EXPECT_TRUE(CanPress("btnAdventure"));
}

TEST_F(LobbyStartTest, TheArenasLeadersAreNamedOnceInARunAndTakeNoBackKey) {
    OpenScene();
    See(kTextArenaLeader);
    // Leaves home while the notice is running, so that Back has a screen to close. The notice must
    // survive this, and Back must neither close it nor go on to ask about quitting.
    Press("tab2");
    Back();
    WaitFor<UIHomeDlg>();
    EXPECT_TRUE(Sees(kTextArenaLeader));
    EXPECT_FALSE(Sees(kTextAskQuit));
    See(kTextLastChampion);

    // The lobby is opened a second time in the same run, and now the notice must stay away.
    OpenScene();
    Pass(1);
    EXPECT_FALSE(Shown<UINotifyTopDlg>());
}

TEST_F(LobbyStartTest, TheTeamBreathesAndTheBannersTurn) {
    OpenScene();
    const auto front = [] { return FindAll("bannerSwipe/UIBannerSlot").front()->Get<UIBannerSlot>(); };
    const Entity* leader = Shown<UIHomeDlg>()->deckSlotList[0]->showEntity->getEntity();
    const float breath = leader->getAni()->GetAniTime();
    const Vec3 place = front()->Object()->Position();
    // Holds on to this one object, because front() may return a different slot once the column has
    // turned.
    const Ref<SceneObject> banner = front()->Object();
    Pass(0.3f);
    EXPECT_NE(leader->getAni()->GetAniTime(), breath);
    WaitUntil("the next banner", [&] { return banner->Position() != place; });
}

TEST_F(LobbyStartTest, EachRedDotGoesOutWithItsOwnReason) {
    auto* bag = SaveData_Inven::Instance();
    auto* boards = SaveData_Attendance::Instance();
    auto* creatures = SaveData_Entity::Instance();
    auto* events = SaveData_Event::Instance();
    auto* guild = SaveData_Notification::Instance();
    auto* mail = SaveData_Post::Instance();
    auto* shop = SaveData_Shop::Instance();
    // Each row names a button, the data to notify and the change that removes the reason for its
    // dot. btnZeroShop and btnZibbet have two reasons each, so both are cleared at once.
    const struct {
        std::string button;
        Subject* set;
        std::function<void()> end;
    } rows[] = {
        {"tab2", mail, [&] { mail->dataList.clear(); }},
        {"tab4", bag, [&] { bag->newItemList.clear(); }},
        {"tab5", guild, [&] { guild->CheckNotice(); }},
        {"btnShop", boards, [&] { boards->ClearData(); }},
        {"btnCostEvent", events, [&] { events->CostEvent.GetCostEventGroup(1)->SetTotalUseCost(0); }},
        {"btnZeroShop", shop, [&] { shop->timeBoxInfoList.clear(), bag->luckBoxCommon = {}; }},
        {"btnZibbet", creatures, [&] { creatures->dataList.clear(), bag->dataList.clear(); }},
    };
    OpenScene();
    // The guild notice takes the real way: it is set on the server's account and fetched with a
    // lobby request. The new item and the unclaimed boards are written straight into the client's
    // data.
    account().guildNotices = {standin::Account::applied};
    SendRequest(PacketData{ePACKET_TYPE::lobby});
    Settle();
    bag->newItemList = {{bag->dataList.front()->slot}};
    bag->SetNotify(true);
    for (const auto& board : boards->dataList) board->isReceive = false;
    boards->SetNotify(true);
    Pass(0.2f);

    for (const auto& [button, set, end] : rows) {
        // Checked before the row's own change, so it also proves that the rows above did not put
        // out this dot along with theirs.
        EXPECT_TRUE(IsShown(button + "/imgAlarm")) << button;
        end();
        set->SetNotify(true);
        Pass(0.2f);
        EXPECT_FALSE(IsShown(button + "/imgAlarm")) << button;
    }
}

TEST_F(LobbyStartTest, AScreenWithoutAGuideSaysSo) {
    OpenScene();
    EXPECT_FALSE(Manager::Instance()->CheckLocalTuto(eTUTO_OPEN_TYPE::BattleScene));
    // The message names the guide that was looked for, so it is matched as plain text and not by a
    // text number.
    See("100002_BattleScene");
}

TEST_F(LobbyStartTest, AFullBagLeadsToTheInventoryAlsoFromABattle) {
    OpenScene();
    // The first round starts in the lobby and the second in a battle, where the button must also
    // bring the player back to the lobby scene.
    for (bool isInBattle : {false, true}) {
        if (isInBattle) Start(kFirstStage);
        UIPopup::Instance()->OpenMsg_BagFull();
        PressText(kTextOpenBag);
        // Coming from a battle there may be no lobby yet, so the instance is tested before IsOpen
        // uses it.
        WaitUntil("the inventory", [] { return UILobbyScene::Instance() && IsOpen(DlgPath::kInven); });
        Back();
        WaitFor<UIHomeDlg>();
    }
}

TEST_F(LobbyStartTest, GivingUpFromThePauseIsADefeat) {
    Start(kFirstStage);
    Toughen();
    Press("btnPause");
    Press("btnAbandonment");
    // Declines the question first. The battle must still be paused, or it would run on behind the
    // pause menu.
    Press("UIMsgBoxDlg/btnClose0");
    EXPECT_TRUE(Manager::Instance()->isPause()) << "thinking better of it keeps the pause";

    Press("btnAbandonment");
    See(kTextAskGiveUp);
    Press("btnOk");
    WaitFor<UIResultDlg>();
    // Giving up must also lift the pause, otherwise the game would stay halted after the result.
    EXPECT_FALSE(Manager::Instance()->isPause());
    EXPECT_FALSE(logic().isClear);
    Press("btnEnter");
    WaitFor<UIHomeDlg>();
    ExpectInStep();
}
}  // namespace
