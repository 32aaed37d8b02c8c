#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "engine/input/Input.h"
#include "engine/ui/Rect.h"
#include "net/channel/PacketData.h"
#include "screens/social/island/Island.h"
#include "screens/social/island/UICragmereDefendersDlg.h"
#include "screens/social/island/UICragmereMainDlg.h"
#include "screens/social/island/UICragmereRewardDlg.h"
#include "screens/social/island/UICragmereStageDlg.h"
#include "screens/social/island/UICragmereZibSoulNotiDlg.h"
#include "screens/social/island/UIStageReadyDlg_Cragmere.h"
#include "screens/social/ladder/UIPvpSelectDlg.h"
#include "state/device/SaveData_Deck.h"
#include "state/device/SaveData_Local.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/base/TableEnums.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextNoTeam = 739, kTextNoDefence = 5000066, kTextNoHolder = 5000022;
constexpr int32_t kTextShieldUp = 5000044, kTextShieldEnded = 5000065, kTextOnlyRewards = 5000039;
constexpr int32_t kTextNoHistory = 41041, kTextLandLost = 5000105;
constexpr int32_t kTextShieldOnce = 5000019, kTextShieldFailed = 5000045;

/// The mid account holds territory 1, which has made 180 souls. Its storage holds 1,000. Territory 3 is
/// closed, the even ones are held by others.
class IslandTest : public PlayFixture {
protected:
    IslandTest() { Use("mid"); }

    static SaveData_Cragmere& State() { return *SaveData_Cragmere::Instance(); }
    standin::Island& island() { return account().island; }
    // Goes the way a player does, from the home page through the PvP choice to the map. Popups are
    // closed before the first press, and again after a second on the map, so that none is left to
    // take the presses meant for the page.
    void Enter() {
        OpenScene();
        UIPopup::Instance()->AllClose();
        Press("UIHomeDlg/btnPvp");
        Press("btnCragmere");
        WaitFor<UICragmereMainDlg>();
        Pass(1);
        UIPopup::Instance()->AllClose();  // the guide of the first visit
    }
    // Needs the map page to be open, since it waits for it first. The view is moved to the
    // territory before the press because a land may lie outside the visible part of the map.
    void Visit(int32_t territory) {
        WaitFor<UICragmereMainDlg>()->OnClickMoveDrive(territory);
        Press("land" + std::to_string(territory));
        WaitFor<UICragmereStageDlg>();
    }
    // Makes the client drop its map and fetch it again, then reports whether the loss notice
    // opened. A false result after a loss was already shown proves that it isn't told twice.
    bool IsLossToldByANewList() {
        State().ResetBattleMapInfo();
        Settle();
        Pass(1);
        return Shown<UICragmereDefenceFailDlg>() != nullptr;
    }
    // Changes the holder on the server only. Called before `Enter`, it is part of the first map
    // the client reads; called later, the client needs `ResetBattleMapInfo` to learn of it.
    void Own(int32_t territory) { island().territories[territory].holder = account().csn; }
};
}  // namespace

TEST_F(IslandTest, OnlyOpenTerritoriesOfOthersCanBeAttackedAndEveryWayBackEndsOnOneMap) {
    Enter();
    // The number of open pages on the map is kept to show later that closing the ready page leaves
    // no extra page behind.
    const int depth = UILobbyScene::Instance()->getCommand().getCount();
    // One case for each kind: 1 is the player's own, 3 is closed and 2 is held by another, so only
    // the last offers the start button.
    for (auto [territory, canAttack] : {std::pair(1, false), {3, false}, {2, true}}) {
        Visit(territory);
        EXPECT_EQ(IsShown("UICragmereStageDlg/btnStart"), canAttack) << territory;
        Press("UICragmereStageDlg/btnClose");
    }
    Visit(5);
    EXPECT_TRUE(Sees(kTextNoHolder) && Sees(kTextNoHistory));
    Press("UICragmereStageDlg/btnStart");
    Press("UIStageReadyDlg_Cragmere/btnClose");
    WaitFor<UICragmereMainDlg>();
    EXPECT_EQ(UILobbyScene::Instance()->getCommand().getCount(), depth);

    Press("UICragmereMainDlg/btnClose");
    WaitForClosed<UICragmereMainDlg>();
    Press("UIPvpSelectDlg/btnClose");
    WaitForClosed<UIPvpSelectDlg>();
    EXPECT_TRUE(IsShown("UIHomeDlg"));
    EXPECT_TRUE(UILobbyScene::Instance()->naviBar->IsActive());
}

TEST_F(IslandTest, ADefenderOutsideTheFormationIsSkipped) {
    Enter();
    Visit(2);
    auto& defenders = State().detailMap->_fileUserDatas;
    // Positions 0 and 10 lie just outside the formation at either end. Both defenders must be left
    // out while the rest still get their slots, hence two fewer open slots than defenders.
    defenders.at(0).m_Pos = 0;
    defenders.at(1).m_Pos = 10;
    ExpectError("has the position");
    Shown<UICragmereStageDlg>()->ResetData();
    EXPECT_EQ(std::ranges::count_if(Shown<UIWaveInfoFileSlot>()->entitySlotList,
                                    [](UIEntitySlot* slot) { return slot->isOpen(); }),
              std::ssize(defenders) - 2);
}

TEST_F(IslandTest, TheNamesOfOthersAreShownAsOneCleanLine) {
    const std::string name = "<b>a\nb\xff" + std::string(500, 'W');
    // The line break becomes a space, the invalid byte becomes the replacement character, and the
    // tag stays as plain text. The result is cut to 20 characters: 7 up to the replacement
    // character, then 13 of the 500 W.
    const std::string shown = "<b>a b\uFFFD" + std::string(13, 'W');
    Enter();
    const_cast<BattlWinData*>(State().getWinData())->m_charName = name;
    Press("btnRank");
    EXPECT_EQ(TextOf("UICragmereWinDlg/textUser"), shown);
    Press("UICragmereWinDlg/btnClose");

    Visit(10);
    State().detailMap->m_Name = State().detailMap->_historyList.at(0).m_charName = name;
    Shown<UICragmereStageDlg>()->ResetData();
    EXPECT_EQ(TextOf("UICragmereStageDlg/textUser"), shown);
    EXPECT_EQ(TextOf("historyList/textName"), shown);
    Press("UICragmereStageDlg/btnClose");
}

TEST_F(IslandTest, AnAttackNeedsBothTeamsUnlessEveryPlaceIsTaken) {
    Enter();
    // Both teams are emptied first, so the start button meets the missing attack team, and once
    // that has a creature, the missing defence team.
    const auto attack = UIStageReadyDlg_Cragmere::GetAttackTeam();
    attack->Init();
    UIStageReadyDlg_Cragmere::GetDefenceTeam()->Init();
    Visit(5);
    Press("UICragmereStageDlg/btnStart");
    Press("BtnStart");
    See(kTextNoTeam);
    Back();

    attack->GetDeckData(1)->entitySlot = account().creatures.front().serial;
    Press("BtnStart");
    See(kTextNoDefence);
    Back();

    // With territory 1 these make three held lands, which fills the open places. A won land could
    // not be kept, so the attack starts although the defence team is still empty.
    for (int32_t territory : {7, 9}) Own(territory);
    State().ResetBattleMapInfo();
    Settle();
    Press("deckTabGroup/#1");
    See(kTextOnlyRewards);
    // Pressing the defence tab only shows the notice; the attack team must stay the selected one.
    EXPECT_EQ(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::cragmere), attack);
    Press("BtnStart");
    EXPECT_EQ(account().battle.stage, 250105);
}

TEST_F(IslandTest, CollectingAsksFirstOnlyIfSoulsWouldBeLost) {
    // 820 stored and 180 waiting make exactly 1,000, the storage limit. Nothing would be lost, so
    // collecting must not ask, which tests the boundary itself.
    island().souls = 1000 - 180;
    Enter();
    Press("btnCollect");
    EXPECT_FALSE(Shown<UICragmereZibSoulNotiDlg>());
    PressText(kTextOk);
    See("1,000 / 1,000");
    EXPECT_EQ(TextOf("textWaiting"), "0");

    // The first press finds nothing waiting. After an hour there are new souls but the storage is
    // full, so the second press asks, and closing the question must send nothing either. Only the
    // confirmed collection raises the count by one.
    const auto requests = standIn().handled[Id::eC2S_Battle_Map_Get];
    Press("btnCollect");
    Skip(3600);
    Press("btnCollect");
    Press("UICragmereZibSoulNotiDlg/btnClose");
    EXPECT_EQ(standIn().handled[Id::eC2S_Battle_Map_Get], requests);
    Press("btnCollect");
    Press("UICragmereZibSoulNotiDlg/btnOk");
    EXPECT_EQ(standIn().handled[Id::eC2S_Battle_Map_Get], requests + 1);
    ExpectInStep();
}

TEST_F(IslandTest, AShieldIsBoughtOnceAndAPlaceAndStorageForTheirPrice) {
    // Exactly enough for the first shield, the larger storage and one more place. The dearer
    // shield and the second place must therefore be refused, and both balances end at zero.
    account().gold = 10'000 + 5'000;
    account().diamonds = 100;
    Enter();
    Press("btnShield");
    Press("btnItem2");
    Press("UICragmereSBPoPDlg/btnBuy");  // too dear
    Back();
    Press("UICragmereSBPoPDlg/btnClose");
    Press("btnItem0");
    Press("UICragmereSBPoPDlg/btnBuy");
    See(kTextShieldUp);
    PressText(kTextOk);
    EXPECT_TRUE(IsShown("land1/shield"));
    // Passes the end of the shield by a few seconds. The button must then be gone as well, as a
    // shield can be bought only once.
    Skip(2 * 3600 + 5);
    See(kTextShieldEnded);
    EXPECT_FALSE(IsShown("btnShield") || IsShown("land1/shield"));

    Press("btnUpgrade");
    Press("UICragmereSoulUpgradeDlg/btnBuy");
    See("/ 2,000");
    EXPECT_EQ(FindAll("driveList/btnLock").size(), 2u);
    Press("driveList/#3/btnLock");
    PressText(kTextOk);
    EXPECT_EQ(FindAll("driveList/btnLock").size(), 1u);
    Press("driveList/#4/btnLock");
    PressText(kTextOk);
    Confirm(kTextShortOf);
    // Of the five places, one holds territory 1 and the last is still locked, which leaves three
    // free, the bought one among them.
    EXPECT_EQ(FindAll("driveList/free").size(), 3u);
    EXPECT_EQ(account().gold + account().diamonds, 0);
    ExpectInStep();
}

TEST_F(IslandTest, ALossIsToldOnceAndAboveTheMapWhetherItHappensWhileAwayOrWhileWatching) {
    Own(5);
    Enter();
    const standin::Player rival = standIn().Now().cast.players.front();
    island().territories[5].holder = rival.csn;
    // Here the loss reaches the client by a chat message while the map is open. The later loss of
    // territory 1 is told by nobody and must be found when the page opens again.
    standIn().chat.TellConquest(5, rival);
    Press("UICragmereDefenceFailDlg/btnClose0");
    EXPECT_EQ(FindAll("driveList/territory").size(), 1u);
    EXPECT_FALSE(IsLossToldByANewList());

    Press("UICragmereMainDlg/btnClose");
    island().territories[1].holder = rival.csn;
    Press("btnCragmere");
    WaitFor<UICragmereMainDlg>();
    EXPECT_EQ(FindAll("UICragmereDefenceFailDlg/UIEntityRenewSlot").size(), 2u);
    Press("UICragmereDefenceFailDlg/btnClose0");
    EXPECT_FALSE(IsShown("driveList/territory"));
    EXPECT_FALSE(IsLossToldByANewList());

    // The device remembers held lands between visits. Land 7 was remembered for a different
    // character, so its absence from this player's lands must not count as a loss.
    auto othersMap = std::make_shared<CragmereMapInfo>(7);  // another character has played on this device
    othersMap->m_CSN = account().csn + 1;
    SaveData_Local::Instance()->SetCragmereInfo({othersMap});
    EXPECT_FALSE(IsLossToldByANewList());
}

TEST_F(IslandTest, ALossThatNobodyToldIsFoundWhenThePageOpensAgainAndAfterARefusal) {
    for (int32_t territory : {5, 7}) Own(territory);
    Enter();
    const auto lose = [&](int32_t territory) {
        island().territories[territory].holder = standIn().Now().cast.players.front().csn;
    };
    // Closes the notice by going back, which must leave the map page open, and then counts the
    // lands still listed.
    const auto expectLeft = [&](size_t count) {
        WaitFor<UICragmereDefenceFailDlg>();
        Back();
        WaitForClosed<UICragmereDefenceFailDlg>();
        EXPECT_TRUE(Shown<UICragmereMainDlg>()) << "going back closes the notice alone";
        EXPECT_EQ(FindAll("driveList/territory").size(), count);
    };
    // The loss happens while the stage page covers the map, so it is the return to the map that
    // brings it to light.
    Visit(2);
    lose(7);
    Press("UICragmereStageDlg/btnClose");
    expectLeft(2);

    // The client still lists land 1, so its collect button can be pressed. The server's refusal is
    // what reveals the loss: first the message, then the notice. The shield purchase below takes
    // the same path.
    lose(1);
    ExpectRefusal(Code::eMapNotMine);
    Press("driveList/#0/btnCollect");
    Confirm(kTextLandLost);
    expectLeft(1);

    lose(5);
    ExpectRefusal(Code::eMapNotMine);
    Press("btnShield");
    Press("btnItem0");
    Press("UICragmereSBPoPDlg/btnBuy");
    Confirm(kTextLandLost);
    expectLeft(0);
}

TEST_F(IslandTest, AtMidnightTheLandsThatCloseAreGivenUpAndCannotBeAttacked) {
    constexpr int32_t kOwnClosing = 7, kOthersClosing = 8;
    Own(kOwnClosing);
    Enter();
    Visit(kOthersClosing);
    // Stops the test if the button is missing from the start, since its absence after midnight
    // would then prove nothing.
    ASSERT_TRUE(IsShown("UICragmereStageDlg/btnStart"));
    // The lobby answer is held back while the clock crosses midnight and released afterwards, so
    // it arrives on a different day from the one it was asked on.
    standIn().faults.Add({.kind = Fault::hold, .id = Id::eC2S_Lobby});
    SendRequest(PacketData{ePACKET_TYPE::lobby});
    Skip(9.5 * 3600);  // it is Wednesday
    Pass(1);
    standIn().faults.Release();
    WaitFor<UICragmereDefenceFailDlg>();
    EXPECT_FALSE(IsShown("UICragmereStageDlg/btnStart"));
    EXPECT_FALSE(State().isMainMap(kOwnClosing));
    Back();
    Press("UICragmereStageDlg/btnClose");
    WaitFor<UICragmereMainDlg>();
    EXPECT_EQ(FindAll("driveList/territory").size(), 1u);
}

TEST_F(IslandTest, APageThatIsOpenAtTheSeasonsEndSaysSo) {
    Screen::Set(960, 720, 96);            // the narrowest window
    // Screen and clock are set before the account is loaded again. Skipping 20 seconds from
    // 23:59:50 then ends ten seconds into the next day, with the page open throughout.
    SetClock({2025, 6, 18, 23, 59, 50});  // the season's last seconds
    Use("mid");
    Enter();
    EXPECT_FALSE(Sees(Island::kTextResting));
    Skip(20);
    See(Island::kTextResting);
    const auto bounds = [](const char* name) { return FindAll(name)[0]->GetRect()->WorldBounds(); };
    EXPECT_LT(bounds("textDriveCnt").Right(), bounds("side").x) << "the panel covers none of it";
}

TEST_F(IslandTest, ARefusedMapIsToldOnlyToAPlayerWhoHasAskedForIt) {
    Enter();
    // Here the page itself asks for the map, so the refusal must stay silent. The second refusal
    // answers the player's own press and has to be told.
    Refuse(Id::eC2S_Battle_Map_Info);
    Skip(9.5 * 3600);  // the page reads its map again at midnight
    Pass(1);
    EXPECT_FALSE(Shown<UIMsgBoxDlg>());

    Press("UICragmereMainDlg/btnClose");
    Refuse(Id::eC2S_Battle_Map_Info);
    Press("btnCragmere");
    Confirm(kTextRequestFailed);
}

TEST_F(IslandTest, ARefusedShieldIsToldOnce) {
    Enter();
    const std::pair<Code, int32_t> refusals[] = {{Code::eMapAlreadyUseOnce, kTextShieldOnce},
                                                 {Code::eOutOfInven, kTextBagFull},
                                                 {Code::eOutOfGold, kTextShieldFailed}};
    for (const auto& [code, text] : refusals) {
        Press("btnShield");
        Press("btnItem0");
        // The refusal is set only just before buying, so that it meets this request. The short
        // wait after the confirmation would let a second message appear if there were one.
        Refuse(Id::eC2S_Battle_Item_Use, code);
        Press("UICragmereSBPoPDlg/btnBuy");
        Confirm(text);
        Pass(0.5f);
        EXPECT_FALSE(Shown<UIMsgBoxDlg>());
    }
}

TEST_F(IslandTest, TheSeasonsRewardOpensOnceAndItsCloseButtonClaimsIt) {
    island().lastSouls = 1234;
    Enter();
    // The reward is already open after `Enter`, so another notification must not put a second
    // window on top.
    State().Notify();
    EXPECT_EQ(FindAll("UICragmereRewardDlg").size(), 1u);
    // The bonus is a fifth of the souls: 1234 gives 246.8, shown as 247, while 1000 gives an even
    // 200.
    See("1234 (+247)");
    EXPECT_EQ(UICragmereRewardDlg::getRewardZibSoul(1000), "1000 (+200)");

    Refuse(Id::eC2S_Battle_RewardRound, Code::eOutOfInven);
    Press("UICragmereRewardDlg/btnGet");
    Confirm(kTextBagFull);
    WaitForClosed<UICragmereRewardDlg>();
    State().Notify();  // offers it again

    Press("UICragmereRewardDlg/btnClose");
    WaitForClosed<UICragmereRewardDlg>();
    State().Notify();
    EXPECT_FALSE(Shown<UICragmereRewardDlg>());
    // Two claims were made, but the refused one is not counted as handled. The one counted came
    // from the close button, which claims just as the get button does.
    EXPECT_EQ(standIn().handled[Id::eC2S_Battle_RewardRound], 1);
    ExpectInStep();
}

TEST_F(IslandTest, TheMapIsZoomedByPinchAndWheelWithinItsLimits) {
    Enter();
    const auto zoom = [] { return FindAll("view/map").at(0)->LocalScale().x; };
    // Moves two fingers apart or together around a fixed middle, with `from` and `to` as the
    // distance between them. From 100 to 500, step 5 has them 300 apart, 150 on each side. The
    // extra last step lifts both fingers where they ended.
    const auto pinch = [this](float from, float to) {
        constexpr int kSteps = 10;
        const Vec2 middle{450, 330};
        for (int step = 0; step <= kSteps + 1; ++step) {
            const Vec2 half{std::lerp(from, to, std::min(step, kSteps) / float{kSteps}) / 2, 0};
            Input::PushPointer(0, middle - half, step <= kSteps);
            Input::PushPointer(1, middle + half, step <= kSteps);
            app.Step(kFrame);
        }
        Pass(0.5f);
        Picture("pinched");
    };
    EXPECT_FLOAT_EQ(zoom(), 0.6f);
    // Spreading the fingers to five times the distance stops at 1, and closing them to a fifth
    // stops at 0.4: the two limits of the zoom.
    pinch(100, 500);
    EXPECT_FLOAT_EQ(zoom(), 1);
    pinch(500, 100);
    EXPECT_FLOAT_EQ(zoom(), 0.4f);
    EXPECT_FALSE(Shown<UICragmereStageDlg>()) << "a pinch presses no territory";

    Input::PushWheel(20);
    app.Step(kFrame);
    EXPECT_FLOAT_EQ(zoom(), 1);
    Visit(6);  // lies at the very edge
    Press("UICragmereStageDlg/btnClose");
    WaitFor<UICragmereMainDlg>();
    // Opening a territory and coming back leaves the map at its starting zoom, even though the
    // wheel had taken it to the upper limit.
    EXPECT_FLOAT_EQ(zoom(), 0.6f);
}

TEST_F(IslandTest, TheMapIsDraggedFromATerritoryWithoutOpeningItAndThePanelFoldsAway) {
    Enter();
    // Brings land 12 into view so that the swipe can begin on it; a drag that starts on a land
    // must move the map without opening that land.
    Visit(12);
    Press("UICragmereStageDlg/btnClose");
    WaitFor<UICragmereMainDlg>();
    Pass(1);
    const Ref<SceneObject> land = FindAll("land12").at(0);
    const float before = land->Position().x;
    Swipe("land12", {-120, 0});
    const float after = land->Position().x;
    EXPECT_LT(after, before);
    State().Notify();
    Pass(1);
    EXPECT_FLOAT_EQ(land->Position().x, after) << "a redraw leaves the view where it is";
    EXPECT_FALSE(Shown<UICragmereStageDlg>());

    // The first press folds the panel away with its collect button, and the second brings it back.
    Press("btnArrow");
    EXPECT_FALSE(CanPress("btnCollect"));
    Press("btnArrow");
    EXPECT_TRUE(CanPress("btnCollect"));
}
