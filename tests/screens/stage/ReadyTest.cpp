/*
 * Checks what happens between choosing a stage and its battle: which costs are examined and in
 * which order, what the ready dialogs show, which team is used, and whether a win pays the rewards
 * announced. Some tests press the dialogs' buttons, while others drive StageStart directly, which
 * StageStartGroup provides for a stage record. The expected state lives in two places, the account
 * that answers requests and the client's SaveData objects, and several tests have to set both.
 * Most of them also edit the loaded tables in place, so the scene is opened before that.
 */
#include "../../PlayFixture.h"
#include "net/requests/GuildRequests.h"
#include "net/requests/IslandRequests.h"
#include "net/requests/LadderRequests.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TowerRequests.h"
#include "screens/stage/ready/UIPvpReadyDlg_Renew.h"
#include "screens/stage/ready/UIStageReadyDlg.h"
#include "screens/stage/ready/UIStageReadyDlg_Renew.h"
#include "screens/stage/ready/UIWaveInfoDlg.h"
#include "screens/stage/team/UIDeckDlg_Renew.h"
#include "standin/Call.h"
#include "state/account/SaveData_Wealth.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/WaveTable.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"

namespace {
constexpr int32_t kTextNoTicket = 720, kTextNoTeam = 739, kTextNoEntries = 1221, kTextPay = 1222;
constexpr int32_t kTextOneAttribute = 1223;
// Stage ids, one for each mode that the tests need. They are looked up in the loaded tables, so
// the content must contain them.
constexpr int32_t kFirst = 10101, kBoss = 10110, kTuesday = 60101, kEvent = 120101, kArena = 180101;
constexpr int32_t kEventArena = 200101, kGuildRaid = 220102, kTower = 230101, kLane = 240101;
constexpr int32_t kIsland = 250101, kNest = 260101;
// kPrice is what a paid entry costs in diamonds, and kManyPlays is meant to lie above the daily
// limit of the modes tested.
constexpr int32_t kTicket = 4101, kTimeBox = 4201, kPrice = 30, kManyPlays = 99;

class ReadyTest : public PlayFixture {
protected:
    // Takes the constness off the loaded record, so a change made through it is seen by the
    // dialogs and stays for the rest of the test.
    static StageRecord* Stage(int32_t id) {
        return const_cast<StageRecord*>(TableMgr::Instance()->stageTable->GetRecord(id));
    }
    static UILobbyScene& lobby() { return *UILobbyScene::Instance(); }
    static SaveData_Deck& decks() { return *SaveData_Deck::Instance(); }
    // The pause lets the old dialogs finish closing; otherwise a path could still find the
    // controls of the previous one.
    void OpenReady(int32_t id) {
        lobby().CloseAllDlg();
        Pass(0.3f);
        lobby().OpenStageReadyDlg(Stage(id));
    }
    // Needs an open scene. The pointer is shared with SaveData_Pvp, so a change to the opponent is
    // seen there as well; at(0) throws if no opponent came.
    std::shared_ptr<PvpCharInfo> FetchOpponent() {
        SendRequest(PacketData_PvpMatching{false, true, ePVP_TYPE::pvp});
        Settle();
        return SaveData_Pvp::Instance()->GetDataInfo(ePVP_TYPE::pvp).charInfoList.at(0);
    }
    // Sets the count in the account and in the client alike, so that neither side still sees plays
    // left.
    void UseUpPlays(int32_t id) {
        account().plays[standin::PlayGroup(Stage(id)->stageType)] = kManyPlays;
        SaveData_Stage::Instance()->SetPlayCnt(Stage(id)->stageType, kManyPlays);
    }
    /// The shown cells of a row, from left to right.
    template <class Slot>
    static std::vector<Slot*> Cells(const std::string& row) {
        // The row itself must exist, or at(0) throws. The argument false leaves out hidden cells,
        // so an empty result means that none is shown.
        return FindAll(row).at(0)->GetAllInTree<Slot>(false);
    }
};
}  // namespace

TEST_F(ReadyTest, EachTypeChecksItsOwnCostsInItsOwnOrder) {
    struct Row {
        int32_t stage, hearts, diamonds;
        bool isOverLimit, isPaidOffered;
        int32_t refusal;  ///< 0 if the request is sent
    };
    // Neighbouring rows fix the order and the amounts. Tuesday's stage takes 6 hearts, since 6
    // pass and 5 do not; with 0 hearts and 29 diamonds the diamonds are named, so they are checked
    // first. The arena needs hearts only for a paid entry, and the tower does not ask for them
    // even then. Event, nest and guild raid offer no paid entry at all.
    const Row rows[] = {
        {kFirst, 5, 0, false, false, 0},
        {kFirst, 4, 0, false, false, kTextNoHearts},
        {kTuesday, 6, kPrice, true, true, 0},
        {kTuesday, 0, kPrice - 1, true, true, kTextNoDiamonds},
        {kTuesday, 5, kPrice, true, true, kTextNoHearts},
        {kEvent, 99, 99, true, false, kTextNoEntries},
        {kNest, 99, 99, true, false, kTextNoEntries},
        {kGuildRaid, 99, 99, true, false, kTextNoEntries},
        {kGuildRaid, 0, 99, false, false, kTextNoHearts},
        {kArena, 0, 0, false, false, 0},
        {kArena, 0, kPrice, true, true, kTextNoHearts},
        {kEventArena, 99, kPrice - 1, true, true, kTextNoDiamonds},
        {kTower, 0, 0, false, false, 0},
        {kTower, 0, kPrice, true, true, 0},
        {kTower, 99, kPrice - 1, true, true, kTextNoDiamonds},
        {kIsland, 4, 0, false, false, kTextNoHearts},
    };
    OpenScene();
    const auto opponent = FetchOpponent();
    // Only the client hears of these costs, so that it is seen whether it checks them.
    for (int32_t id : {kArena, kTower, kGuildRaid}) Stage(id)->stamina = 1;

    for (const Row& row : rows) {
        // The difference of the addresses is the index of the row, which works because the loop
        // takes the rows by reference.
        SCOPED_TRACE(&row - rows);
        // Without this a stage left over from an earlier row could pass for a request that was
        // sent now.
        account().battle = {};
        account().plays.clear();
        account().diamonds = row.diamonds;
        SaveData_Stage::Instance()->SetPlayCnt(Stage(row.stage)->stageType, 0);
        if (row.isOverLimit) UseUpPlays(row.stage);
        // Hearts are set in the client alone, since its own check is what is tested. Diamonds are
        // set on both sides, because the price is taken from the account.
        SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::heart, row.hearts);
        SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::cash, row.diamonds);

        StageStartGroup group;
        group.SetStageRecord(Stage(row.stage));
        StageStart* start = group.GetStageStart();
        // The cast gives null for modes without an opponent. Those with one must know it before
        // the start.
        if (auto* ladder = dynamic_cast<StageStart_Pvp*>(start)) ladder->SetPvpInfo(opponent, false);
        start->resultAction = [](eRESULT) { lobby().fade->Close(); };  // stays in the lobby
        start->OnClick_Start();
        if (row.isPaidOffered) {
            See(kTextPay);
            Press("UIPurchaseDlg/btnOk");
        }
        Settle();

        if (row.refusal != 0) See(row.refusal);
        const bool isSent = row.refusal == 0;
        // The account enters a battle only through an accepted request, so stage 0 proves that a
        // refused start changed nothing. A paid entry must cost 30 diamonds exactly once, and a
        // refused one nothing.
        EXPECT_EQ(account().battle.stage, isSent ? row.stage : 0);
        EXPECT_EQ(account().diamonds, row.diamonds - (isSent && row.isPaidOffered ? kPrice : 0));
        UIPopup::Instance()->AllClose();
        Pass(0.3f);
    }
}

TEST_F(ReadyTest, TheTabSelectsTheTeamAndStartLoadsTheBattleOnce) {
    OpenScene();
    // Gives the third tab a team by copying the first, so that it can be selected as a usable one.
    decks().GetDeckGroup(eSTAGE_TYPE::easy, 2)->SetData(*decks().GetDeckGroup(eSTAGE_TYPE::easy, 0));
    OpenReady(kFirst);
    Press("deckTabGroup/#2");
    // Reads the saved files again, so the selection must have been written and not merely kept in
    // memory.
    ReloadFiles();
    EXPECT_EQ(decks().GetSelectDeckGroup(eSTAGE_TYPE::easy)->index, 2);

    OpenReady(kTower);
    // The tower has no further teams to choose from, and opening it must not disturb the choice
    // made for the adventure.
    EXPECT_FALSE(IsShown("deckTabGroup/#1"));
    EXPECT_EQ(decks().GetSelectDeckGroup(eSTAGE_TYPE::easy)->index, 2);

    OpenReady(kFirst);
    Press("BtnStart");
    // A second touch while the first is still being handled. The count of 1 below shows that it
    // does not start another battle.
    Tap("BtnStart");
    WaitForScene("TurnPlayScene");
    EXPECT_EQ(Manager::Instance()->getStageRecord(), Stage(kFirst));
    EXPECT_EQ(standIn().handled[Id::eC2S_StartStage], 1);
}

TEST_F(ReadyTest, AnEmptyTeamLeadsToTheEditorAndBackUnlessAModeRefusesFirst) {
    OpenScene();
    OpenReady(kFirst);
    // This tab has no team, so the start leads to the editor. BtnSelect there must return to the
    // ready dialog with the same stage.
    Press("deckTabGroup/#1");
    Press("BtnStart");
    See(kTextNoTeam);
    Press("UINormalDlg/btnOk");
    WaitForClosed<UIStageReadyDlg_Renew>();
    Press("BtnSelect");
    EXPECT_EQ(WaitFor<UIStageReadyDlg_Renew>()->getStageRecord(), Stage(kFirst));

    // The stage now has a rule about attributes that the empty team fails too. The rule must be
    // named first, and the missing team not at all.
    Stage(kFirst)->startMode = {eStageMod::attribute};
    Stage(kFirst)->startValue = {0};
    Press("BtnStart");
    See(kTextOneAttribute);
    EXPECT_FALSE(Sees(kTextNoTeam));
}

TEST_F(ReadyTest, ButtonsFollowTheStageType) {
    // Without a ticket the sweep button is shown but refuses. The first stage comes last in the
    // list, so its dialog is still open for that press after the loop.
    account().SetCount(kTicket, 0);
    OpenScene();
    struct Row {
        int32_t stage;
        bool hasWaves, hasRepeat, hasSweep;
    };
    for (const Row& row : {Row{kLane, false, false, false}, Row{kTuesday, true, true, false},
                           Row{kIsland, false, false, false}, Row{kFirst, true, true, true}}) {
        SCOPED_TRACE(row.stage);
        lobby().CloseAllDlg();
        Pass(0.3f);
        lobby().OpenDlg<UIStageReadyDlg_Renew>(Stage(row.stage));
        EXPECT_EQ(IsShown("BtnWave"), row.hasWaves);
        EXPECT_EQ(IsShown("autoBattle"), row.hasRepeat);
        EXPECT_EQ(IsShown("BtnClear"), row.hasSweep);
        EXPECT_FALSE(Cells<UIEntitySlot>("Attach_Monster").empty());
    }
    Press("BtnClear");
    See(kTextNoTicket);
}

TEST_F(ReadyTest, TimeBoxesComeFirstAndARewardWithoutLinesEndsTheRow) {
    OpenScene();
    const TableMgr& tables = *TableMgr::Instance();
    const auto item = [](int32_t id) { return RewardData{eASSET_KIND::item, id, 2}; };
    // The first reward has type 0 and shows only its first line, 3001. The second has type 1 and
    // shows both lines, with the time box in front. The third has no lines and ends the row, so
    // the ticket in the fourth is not shown.
    const std::pair<int32_t, std::vector<RewardData>> rewards[] = {
        {0, {item(3001), item(3002)}}, {1, {item(3201), item(kTimeBox)}}, {1, {}}, {1, {item(kTicket)}}};
    OpenReady(kFirst);  // the cells of the normal row are made first
    std::vector<int32_t>& ids = Stage(kBoss)->getRewardRecord()->rewardList;
    ids.clear();
    for (const auto& [type, lines] : rewards) {
        // The number of ids collected so far is the index of the next record, so the first four
        // reward records are overwritten and then listed for the boss stage.
        auto* record = const_cast<RewardRecord*>(tables.rewardTable->getRecordList().at(ids.size()));
        record->rewardType = type;
        record->rewardList = lines;
        ids.push_back(record->index);
    }
    OpenReady(kBoss);

    std::vector<int32_t> shown;
    for (auto* cell : Cells<UIRewardSlot_Renew>("Attach_Reward"))
        shown.push_back(cell->rewardData.rewardValue);
    // Time boxes first, then the fixed reward, and the drawn one last, although it stands first in
    // the list.
    EXPECT_EQ(shown, (std::vector{kTimeBox, 3201, 3001}));
    EXPECT_TRUE(Cells<UIEntitySlot>("Attach_Monster").at(0)->imgBossMark->IsActive());
}

TEST_F(ReadyTest, AWinPaysWhatItsScreenHasShown) {
    using enum eSTAGE_TYPE;
    // Forgets the progress, so that the first visit to a stage is due its first reward.
    account().furthest.clear();
    OpenScene();
    const TableMgr& tables = *TableMgr::Instance();
    std::map<eSTAGE_TYPE, const StageRecord*> lastOfType;
    // Later records replace earlier ones of the same type, so the last stage of each type in table
    // order remains.
    for (const StageRecord* stage : tables.stageTable->getRecordList())
        if (stage->stageType != tuto && !SaveData_Stage::IsPvpType(stage->stageType))  // they show none
            lastOfType[stage->stageType] = stage;

    // Modes report their end with different requests. One of them takes the number from the field
    // stage instead of the index.
    const auto reportWin = [this](const StageRecord& stage) {
        if (stage.stageType == tower)
            SendRequest(PacketData_EndTower{stage.index, true, ePVP_TYPE::tower});
        else if (stage.stageType == guild_raid)
            SendRequest(PacketData_GuildRaidEnd{stage.index, 1});
        else if (stage.stageType == cragmere)
            SendRequest(PacketData_CragmereEnd{stage.stage, true, {}, 0});
        else
            SendRequest(PacketData_StageEnd{stage.index, true, {}});
        Settle();
    };
    // Adds up every place where a reward may arrive: currencies, items, time boxes and mail. For
    // an item that is no currency, wallet[item] creates an entry of 0, so the sum stays right.
    const auto held = [](const standin::Account& me, const RewardData& reward) {
        const int32_t item = standin::ItemIdOf(reward.rewardKind, reward.rewardValue);
        std::map<int32_t, int64_t> wallet = {{standin::kGold, me.gold},
                                             {standin::kDiamonds, me.diamonds},
                                             {standin::kCoins, me.coins},
                                             {standin::kSouls, me.island.souls}};
        int64_t count = wallet[item] + me.Count(item);
        count += std::ranges::count(me.timeBoxes, item, &standin::TimeBox::item);
        for (const standin::Mail& mail : me.mail) count += mail.item == item ? mail.count : 0;
        return count;
    };
    /// Of a reward that is drawn only the first line is shown, and any may come.
    const auto mayBe = [&](const StageRecord& stage, const RewardData& shown) {
        // Looks for a drawn reward of this stage whose first line has the shown value and returns
        // all its lines. A fixed reward has to come exactly as shown, so it is returned alone.
        for (const RewardGroupRecord* group : {stage.getRewardRecord(), stage.getFirstRewardRecord()})
            for (const RewardRecord* reward : tables.rewardTable->GetRecords(group->rewardList))
                if (reward->rewardType == 0 && reward->rewardList[0].rewardValue == shown.rewardValue)
                    return reward->rewardList;
        return std::vector{shown};
    };

    for (const auto& [type, stage] : lastOfType) {
        // The second round runs after the win of the first, so the dialog may no longer promise
        // the first reward.
        for (const char* time : {"the first time", "again"}) {
            SCOPED_TRACE(EnumName(type) + ", " + time);
            OpenReady(stage->index);
            std::vector<RewardData> promised;
            for (auto* cell : Cells<UIRewardSlot_Renew>("Attach_Reward"))
                promised.push_back(cell->rewardData);
            EXPECT_FALSE(promised.empty());
            account().timeBoxes.clear();  // there is room for the next one
            account().island = {};        // and nobody holds the land
            // No battle is played: the account is put into it by hand, so that the report of the
            // win matches a running battle.
            account().battle.stage = stage->index;
            // A full copy, against which the gain is measured. The gain may exceed the promise,
            // since two rewards can pay the same thing.
            const standin::Account before = account();
            reportWin(*stage);
            for (const RewardData& shown : promised)
                EXPECT_TRUE(std::ranges::any_of(mayBe(*stage, shown), [&](const RewardData& line) {
                    return held(account(), line) - held(before, line) >= line.rewardCount;
                })) << shown.rewardValue;
        }
    }
}

TEST_F(ReadyTest, ThePreviewSkipsEnemiesOutsideTheGrid) {
    OpenScene();
    auto* wave = const_cast<WaveRecord*>(Stage(kFirst)->GetLastWave());
    const int32_t monster = wave->waveDataList.at(0).monsterIdx;
    // Only 22 lies within three rows of three and fills the middle cell, index 4. In 14 and 41 one
    // digit is beyond 3, and 0 has no place at all. The skipped ones must neither appear nor shift
    // the valid one.
    wave->waveDataList = {{monster, 22}, {monster, 14}, {monster, 41}, {monster, 0}};
    OpenReady(kFirst);
    Press("BtnWave");

    const auto waves = Cells<UIWaveInfoSlot>("UIWaveInfoDlg");
    // Stops the test here if the count is wrong, because waves[1] would be out of range. The
    // second one is the last wave, edited above.
    ASSERT_EQ(waves.size(), 2u);
    for (int i = 0; i < 9; ++i) EXPECT_EQ(waves[1]->entitySlotList[i]->isOpen(), i == 4) << i;
}

TEST_F(ReadyTest, AnOpponentShowsThreeCreaturesAndSurvivesTheEditor) {
    OpenScene();
    const auto opponent = FetchOpponent();
    const auto team = opponent->zibbetInfoList;
    // Makes the team larger than the dialog may show. The original is kept in a copy and put back
    // before the battle.
    opponent->zibbetInfoList.resize(5, team.at(0));
    lobby().OpenDlg<UIPvpReadyDlg_Renew>(Stage(kArena), opponent, false);
    Press("BtnDeck");
    Press("UIDeckDlg_Renew/btnClose");
    WaitFor<UIPvpReadyDlg_Renew>();

    std::vector<bool> shown;
    for (UIEntitySlot* cell : Cells<UIEntitySlot>("Attach_Monster")) shown.push_back(cell->isShow());
    EXPECT_EQ(shown, (std::vector{true, true, true, false, false}));
    opponent->zibbetInfoList = team;
    Press("BtnStart");
    WaitForScene("TurnPlayScene");
    // Compares the pointers: the battle must get the very opponent that the dialog was opened
    // with, even after the detour through the editor.
    EXPECT_EQ(Manager::Instance()->getPvpCharInfo(), opponent);
}

TEST_F(ReadyTest, ARevengeMakesTheHistoryStaleOnlyWhenItIsAccepted) {
    OpenScene();
    StageStartGroup group;
    group.SetStageRecord(Stage(kArena));
    auto& ladder = dynamic_cast<StageStart_Pvp&>(*group.GetStageStart());
    ladder.SetPvpInfo(FetchOpponent(), true);
    // Sets the time to 5 and binds the reference to the same field, so the checks below read the
    // live value.
    double& received = SaveData_Pvp::Instance()->GetDataInfo(ePVP_TYPE::pvp).resetTime_history = 5;

    // A refused start must leave the history fresh and the screen visible. Only success sets the
    // time to 0, which makes the next visit fetch the history again.
    ladder.OnResult(eRESULT::failed);
    EXPECT_EQ(received, 5);
    EXPECT_FALSE(lobby().fade->isOpen());
    ladder.OnResult(eRESULT::succ);
    EXPECT_EQ(received, 0);
}

TEST_F(ReadyTest, OnlyTheOlderDialogOffersAGuildRaidForDiamonds) {
    OpenScene();
    // With the plays used up, StageStart refuses a guild raid outright in the cost table above,
    // while this dialog asks for diamonds.
    UseUpPlays(kGuildRaid);
    lobby().OpenDlg<UIStageReadyDlg>(Stage(kGuildRaid));
    Press("deckSlotGroup/deckSlot1");
    EXPECT_TRUE(IsShown("zibbetInfo"));
    Press("btnClose_Zibbet");
    Press("btnStart");
    See(kTextPay);
    UIPopup::Instance()->AllClose();

    // The team is replaced while the dialog is open; the start button has to notice it without
    // being opened again.
    decks().SetDeck(eSTAGE_TYPE::guild_raid, DeckSaveDataGroup(0));
    Pass(0.3f);
    EXPECT_FALSE(CanPress("btnStart"));
}
