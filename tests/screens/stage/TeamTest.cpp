/*
 * Plays the team editors through their buttons and checks the boards they leave behind. A test
 * opens the scene, sets boards or table records directly, presses creatures and places, and reads
 * the team back. The editors differ in when an edit counts: an easy team changes with the press, a
 * ladder team when BtnSelect sends it, and in the older dialog a team waits for btnApply while a
 * preset is stored on leaving it. Values in account() are set before OpenScene.
 */
#include "../../PlayFixture.h"
#include "core/SettingData.h"
#include "net/channel/Server.h"
#include "screens/collection/roster/UIEntityListSortDlg.h"
#include "screens/stage/team/UICampStrenDlg.h"
#include "screens/stage/team/UIDeck.h"
#include "screens/stage/team/UIDeckDlg.h"
#include "screens/stage/team/UIDeckDlg_Renew.h"
#include "screens/stage/team/UIDeckStrenDlg.h"
#include "screens/stage/team/UIDeckStrenDlg_Renew.h"
#include "screens/stage/team/UIFamilyBuffs.h"
#include "screens/stage/team/UIZibbetBuffDlg.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/creature/EntityTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/team/UIShowDeckGroup.h"

namespace {
constexpr int32_t kTextSelectFirst = 751, kTextInTeam = 1042, kTextFull = 1111;
constexpr int32_t kTextLadderEmpty = 1266, kTextSaved = 1271, kTextAskReset = 10011, kTextTeamTip = 2500060;

class TeamTest : public PlayFixture {
protected:
    using Board = std::map<int, int64_t>;  ///< serials by position

    /// The notice about the arena's leader would take the back key.
    TeamTest() { Manager::Instance()->settingData->isShowPvpRank = false; }

    static UILobbyScene& lobby() { return *UILobbyScene::Instance(); }
    static std::shared_ptr<DeckSaveDataGroup> Team(int index = 0, eSTAGE_TYPE type = eSTAGE_TYPE::easy) {
        return SaveData_Deck::Instance()->GetDeckGroup(type, index);
    }
    // Leaves out places whose serial is 0, so an empty team equals Board{}. The map orders by
    // position, so the order of dataList doesn't matter.
    static Board BoardOf(const std::shared_ptr<DeckSaveDataGroup>& team) {
        Board board;
        for (const auto& position : team->dataList)
            if (position->entitySlot != 0) board[position->slot] = position->entitySlot;
        return board;
    }
    // Writes team 0 without the editor. Init comes first, or creatures of an earlier board would
    // stay at positions that the new one doesn't name.
    static void SetBoard(const Board& board, eSTAGE_TYPE type = eSTAGE_TYPE::easy) {
        Team(0, type)->Init();
        for (auto [position, serial] : board) Team(0, type)->GetDeckData(position)->entitySlot = serial;
    }
    static EntitySaveData& Creature(int i) { return *SaveData_Entity::Instance()->dataList.at(i); }
    static int64_t Serial(int i) { return Creature(i).slotIdx; }
    // Changes the table record, not the creature, so creatures that share a record change family
    // together.
    static void SetFamily(int i, eSET_TYPE family) { Edit(Creature(i).getRecord()).setType = family; }

    void OpenEditor(eSTAGE_TYPE type = eSTAGE_TYPE::easy) {
        lobby().CloseAllDlg();
        lobby().OpenDlg<UIDeckDlg_Renew>(TableMgr::Instance()->stageTable->GetRecord(type, 1, 1));
        Pass(0.3f);
    }
    // Finds the cell by the address of the save data, so it still works while two creatures share
    // a tableIdx. FAIL leaves only this function; the test runs on after it.
    void PressCreature(int i) {
        for (UIEntitySlot* cell : Shown<UIEntityListSortDlg>()->getActiveSlotList())
            if (cell->getSaveData().get() == &Creature(i)) return Press(cell);
        FAIL() << "no cell for creature " << i;
    }
    // Positions count from 1 and the cells from 0, so position 5 is deckSlot4.
    void PressPlace(int position) { Press("deckGroup/deckSlot" + std::to_string(position - 1)); }
    void Dismiss(int32_t text) {
        See(text);
        Press("btnOk");
        Pass(0.3f);
    }
};
}  // namespace

TEST_F(TeamTest, CreaturesArePlacedSwappedReplacedAndTakenOut) {
    OpenScene();
    SetBoard({});
    OpenEditor();
    Press("showTip");
    See(kTextTeamTip);
    Back();
    PressCreature(0);
    PressPlace(1);
    PressPlace(5);
    PressCreature(1);
    EXPECT_EQ(BoardOf(Team()), (Board{{1, Serial(0)}, {5, Serial(1)}}));
    See("2/5");

    PressCreature(0);  // selects its place, too
    // Creature 0 goes from 1 to 5, and creature 1 takes its old place. The next two presses carry
    // creature 1 on from 1 to the empty 9.
    PressPlace(5);
    PressPlace(1);
    PressPlace(9);
    EXPECT_EQ(BoardOf(Team()), (Board{{5, Serial(0)}, {9, Serial(1)}}));

    PressPlace(9);
    PressCreature(0);  // moves, and the one that stood there leaves
    EXPECT_EQ(BoardOf(Team()), (Board{{9, Serial(0)}}));

    PressCreature(2);
    PressCreature(2);  // was not in the team, so it is only deselected
    // A second press on the same occupied place empties it. If creature 2 were still selected, the
    // first press would put it there instead.
    PressPlace(9);
    PressPlace(9);
    EXPECT_EQ(BoardOf(Team()), Board{});

    PressCreature(2);
    PressPlace(2);
    PressCreature(2);
    PressCreature(2);
    EXPECT_EQ(BoardOf(Team()), Board{});
}

TEST_F(TeamTest, ACreatureThatAFilterHidesIsNotPlaced) {
    OpenScene();
    SetBoard({});
    OpenEditor();
    PressCreature(0);
    const auto isListed = [] {
        return std::ranges::any_of(
            Shown<UIEntityListSortDlg>()->getActiveSlotList(),
            [](const UIEntitySlot* cell) { return cell->getSaveData().get() == &Creature(0); });
    };
    // Which tab hides creature 0 depends on its record, so they are tried in turn until its cell
    // is gone.
    for (int filter = 1; isListed(); ++filter) Press(Format("attach_tabList/#{0}", filter));
    // Creature 0 was selected while it was listed. The selection has to go with its cell, or this
    // press would place a creature the player can't see.
    PressPlace(1);
    EXPECT_EQ(BoardOf(Team()), Board{});
}

TEST_F(TeamTest, ATeamHoldsFiveDifferentCreaturesAndALaneEight) {
    OpenScene();
    const Board five{{1, Serial(0)}, {2, Serial(1)}, {3, Serial(2)}, {4, Serial(3)}, {5, Serial(4)}};
    SetBoard(five);
    SetBoard(five, eSTAGE_TYPE::defence);
    OpenEditor();
    PressCreature(5);
    PressPlace(6);
    Dismiss(kTextFull);

    // Creatures count as the same by tableIdx, not by serial. Creature 5 becomes a second one of
    // creature 0's kind and is refused even at place 1, where it would replace its twin.
    const int32_t kind = std::exchange(Creature(5).tableIdx, Creature(0).tableIdx);
    PressCreature(5);
    PressPlace(1);
    Dismiss(kTextInTeam);
    EXPECT_EQ(BoardOf(Team()), five);
    // Restored before the defence team is edited, where creature 5 has to count as a different
    // creature again to be the sixth.
    Creature(5).tableIdx = kind;

    Press("BtnSelect");
    Pass(0.5f);
    OpenEditor(eSTAGE_TYPE::defence);
    PressCreature(5);
    PressPlace(8);
    See("6/8");
}

TEST_F(TeamTest, AnotherTabIsEditedWithoutBeingSelectedAndOutlastsARestart) {
    OpenScene();
    Press("UIHomeDlg/deckSlot0");
    Press("DeckTabGroup/#1");
    PressCreature(3);
    PressPlace(7);
    Press("BtnSelect");
    Pass(0.5f);
    EXPECT_TRUE(IsShown("UIHomeDlg"));

    Team(1)->Init();  // only the device's file has it now
    Server::Instance()->LoadFile();
    EXPECT_EQ(BoardOf(Team(1)), (Board{{7, Serial(3)}}));
    // BtnSelect has stored team 1 without choosing it for easy stages.
    EXPECT_EQ(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy)->index, 0);
}

TEST_F(TeamTest, OnlyTheIslandsTeamsDoWithoutItsDefendersEvenRightAfterAnIslandBattle) {
    OpenScene();
    const auto land = std::make_shared<CragmereMapInfo>(1);
    land->m_ZsnList = {Serial(0)};
    SaveData_Cragmere::Instance()->myisLandMap = {land};
    // Leaves the manager on an island stage, as after a battle there. The list has to go by the
    // type its editor was opened with, not by this record.
    Manager::Instance()->SetStageRecord(
        TableMgr::Instance()->stageTable->GetRecord(eSTAGE_TYPE::cragmere, 1, 1));
    for (eSTAGE_TYPE type : {eSTAGE_TYPE::easy, eSTAGE_TYPE::pvp, eSTAGE_TYPE::cragmere}) {
        OpenEditor(type);
        // The comparison below yields 0 or 1, which is also the number of locked cells expected:
        // creature 0 for cragmere, none for the others.
        EXPECT_EQ(std::ranges::count_if(Shown<UIEntityListSortDlg>()->getActiveSlotList(),
                                        [](UIEntitySlot* cell) { return cell->isLock(); }),
                  type == eSTAGE_TYPE::cragmere);
    }
}

TEST_F(TeamTest, TheLadderTeamChangesOnlyWhenItIsSent) {
    account().arenaTeam.clear();
    OpenScene();
    OpenEditor(eSTAGE_TYPE::pvp);
    Press("BtnSelect");
    Dismiss(kTextLadderEmpty);

    PressCreature(1);
    PressPlace(4);
    // The press has changed only the editor's own copy; the saved team follows once it is sent.
    EXPECT_EQ(BoardOf(Team(0, eSTAGE_TYPE::pvp)), Board{});
    Press("BtnSelect");
    Dismiss(kTextSaved);
    WaitForClosed<UIDeckDlg_Renew>();
    EXPECT_EQ(BoardOf(Team(0, eSTAGE_TYPE::pvp)), (Board{{4, Serial(1)}}));
    ExpectInStep();
}

TEST_F(TeamTest, ALadderTeamThatIsBeingEditedOutlastsALookAtFamiliesAndTraining) {
    for (eSTAGE_TYPE type : {eSTAGE_TYPE::pvp, eSTAGE_TYPE::event_Pvp, eSTAGE_TYPE::tower}) {
        SCOPED_TRACE(EnumName(type));
        account().arenaTeam.clear();
        OpenScene();
        OpenEditor(type);
        PressCreature(1);
        PressPlace(4);
        // The unsent team has to be handed on from the editor to the families and to training, and
        // still be there on the way back.
        Press("BtnBuffEffect");
        EXPECT_TRUE(IsShown("UIZibbetBuffDlg/fieldSlot0")) << "the edited team has a family";
        Press("UIZibbetBuffDlg/BtnStren");
        Back();
        EXPECT_TRUE(IsShown("UIZibbetBuffDlg/fieldSlot0"));
        Back();
        Press("UIDeckDlg_Renew/BtnCampSten");
        Back();
        EXPECT_EQ(BoardOf(Shown<UIDeck>()->getDeckSaveData()), (Board{{4, Serial(1)}}));

        // Leaving by Back drops the edit, so the next editor begins from the empty team again.
        Back();
        WaitForClosed<UIDeckDlg_Renew>();
        OpenEditor(type);
        EXPECT_EQ(BoardOf(Shown<UIDeck>()->getDeckSaveData()), Board{}) << "it was not sent";
    }
}

TEST_F(TeamTest, AFamilyLightsUpFromTwoMembersAndIsListedByItsSize) {
    OpenScene();
    SetFamily(0, eSET_TYPE::ka);
    for (int i : {1, 2, 3}) SetFamily(i, eSET_TYPE::lor);
    // Of these two, only creature 1 may count. Were position 12 counted too, lor would have two
    // members already, and the panel would light up when creature 0 is placed, which adds just one
    // of ka.
    SetBoard({{1, Serial(1)}, {12, Serial(3)}});  // an old file may hold a position beyond the board
    OpenEditor();
    PressCreature(0);
    PressPlace(2);
    EXPECT_FALSE(IsShown("fieldPanel"));
    PressCreature(2);
    PressPlace(3);
    Pass(0.2f);
    Picture("family");
    EXPECT_TRUE(IsShown("fieldPanel") && IsShown("fieldEffect1"));
    EXPECT_FALSE(IsShown("fieldEffect2"));
    Pass(2);
    EXPECT_FALSE(IsShown("fieldPanel") || IsShown("fieldEffect0") || IsShown("landEffect"));

    // Written into the team that the editor is showing, so the next dialog sees it without
    // reopening the editor.
    SetBoard({{1, Serial(0)}, {2, Serial(1)}, {3, Serial(2)}, {4, Serial(3)}});
    Press("BtnBuffEffect");
    // The field slots have ka first with 1 of 5, then lor with 3. The list below goes by size
    // instead: lor leads with 3 members where 2 are needed, and ka follows with 1.
    EXPECT_EQ(TextOf("fieldSlot0") + " " + TextOf("fieldSlot1"), "1/5 3/5");
    EXPECT_FALSE(IsShown("fieldSlot2"));
    EXPECT_EQ(TextOf("buffList/#0/textCount0") + " " + TextOf("buffList/#1/textCount0"), "3/2 1/2");
}

TEST_F(TeamTest, TheEditorStaysAwayUntilThePlayerComesBack) {
    OpenScene();
    OpenEditor();
    Press("DeckTabGroup/#1");
    Press("BtnBuffEffect");
    // Compares pointers, so this must be the very team on the open tab, not a copy with the same
    // creatures.
    EXPECT_EQ(Shown<UIShowDeckGroup>()->getDeckGroup(), Team(1));
    Press("BtnStren");
    // The wait shows that neither dialog reopens by itself while training is in front.
    Pass(1);
    EXPECT_FALSE(Shown<UIDeckDlg_Renew>() || Shown<UIZibbetBuffDlg>());
    Back();
    Press("UIZibbetBuffDlg/btnClose");
    Press("DeckTabGroup/#2");
    Press("BtnCampSten");
    Pass(1);
    EXPECT_FALSE(Shown<UIDeckDlg_Renew>());
    Press("UIDeckStrenDlg_Renew/btnClose");
    WaitFor<UIDeckDlg_Renew>();
    Pass(0.5f);
    EXPECT_EQ(Shown<UIDeck>()->getDeckSaveData(), Team(2)) << "the next press would change another team";
    Back();
    Pass(1);
    EXPECT_TRUE(IsShown("UIHomeDlg"));
    EXPECT_FALSE(Shown<UIDeckDlg_Renew>());
}

TEST_F(TeamTest, ACampBuffIsRaisedAndResetWhileThePlayerCanPay) {
    account().campBuffs[0] = {};
    account().campBuffs[1].level = EtcInt(kEtcCampBuffMaxLevel);
    // Gold pays for exactly one raise and one reset, and diamonds fall one short of a premium
    // raise. Once both are paid nothing is left, so the second raise at the end asks for a charge.
    account().gold = EtcInt(kEtcCampBuffGold) + EtcInt(kEtcCampBuffResetGold);
    account().diamonds = EtcInt(kEtcCampBuffCash) - 1;
    OpenScene();
    // The list's order must not matter: a buff has to be found by its own number, not by its
    // index.
    std::ranges::reverse(SaveData_User::Instance()->campBuffDataList);
    OpenEditor();
    Press("BtnCampSten");
    Press("btnStren");
    Dismiss(kTextSelectFirst);

    Press("Attach/#1");
    EXPECT_FALSE(CanPress("btnStren") || CanPress("btnPremiumStren")) << "it has reached the highest level";
    Press("Attach/#0");
    // Buff 0 is still at level 0, so there is nothing to reset and no request goes out.
    Press("btnReset");
    EXPECT_EQ(standIn().handled[Id::eC2S_CampBuff], 0);
    Press("btnPremiumStren");
    Dismiss(kTextAskCharge);

    Press("btnStren");
    WaitFor<UICampStrenDlg>();
    EXPECT_EQ(TextOf("textStat_2"), "0.0");
    EXPECT_EQ(TextOf("textUpStat_1"), std::to_string(account().campBuffs[0].values[0]));
    Press("UICampStrenDlg/btnClose0");
    See("1 / 10");

    Press("btnReset");
    Dismiss(kTextAskReset);
    EXPECT_FALSE(Shown<UICampStrenDlg>());
    EXPECT_EQ(account().campBuffs[0].level, 0);
    Press("btnStren");
    See(kTextAskCharge);
    ExpectInStep();

    // Buff 1 is at its highest level and can't be raised by a press, so its result is opened
    // directly to check the unit of its value.
    UIPopup::Instance()->OpenDlg<UICampStrenDlg>(SaveData_User::Instance()->GetCampBuffData(1),
                                                 PacketData_CampBuff{false, 1, {}});
    EXPECT_TRUE(TextOf("textUpStat_2").ends_with("‰"));
}

TEST_F(TeamTest, TheOlderDialogStoresOnApplyAndAPresetAlways) {
    OpenScene();
    SetBoard({{1, Serial(0)}});
    lobby().CloseAllDlg();
    lobby().OpenDlg<UIDeckDlg>(eSTAGE_TYPE::guild_raid);
    PressCreature(1);
    PressPlace(2);
    Press("btnPreset_Open");
    Press("btnPreset_1");
    Pass(0.3f);
    // Going over to a preset stores nothing in the team: creature 1 at place 2 is still just an
    // edit.
    EXPECT_EQ(BoardOf(Team()).size(), 1u);

    PressCreature(2);
    PressPlace(3);
    Press("btnPreset_Open");
    // Preset 1 is the one being edited, so it isn't offered. Choosing preset 3 stores it on the
    // way out.
    EXPECT_FALSE(IsShown("btnPreset_1"));
    Press("btnPreset_3");
    EXPECT_EQ(TextOf("textPreset"), "3");
    PressCreature(3);
    PressPlace(4);
    Back();
    // Preset n is team n + 1: preset 1 went to team 2, and Back stored preset 3 in team 4.
    EXPECT_EQ(BoardOf(Team(2)), (Board{{3, Serial(2)}}));
    EXPECT_EQ(BoardOf(Team(4)), (Board{{4, Serial(3)}}));

    WaitForClosed<UIPresetDlg>();
    PressCreature(1);
    PressPlace(5);
    Press("btnApply");
    EXPECT_EQ(BoardOf(Team()), (Board{{1, Serial(0)}, {5, Serial(1)}}));
}

TEST_F(TeamTest, TheOlderDialogsEditsOutlastALookAtTrainingAndPresets) {
    OpenScene();
    SetBoard({{1, Serial(0)}});
    Team(2)->Init();
    // The selected team is the first preset, too.
    SaveData_Deck::Instance()->SetSelectGroup(eSTAGE_TYPE::guild_raid, Team(2).get());
    lobby().CloseAllDlg();
    lobby().OpenDlg<UIDeckDlg>(eSTAGE_TYPE::guild_raid);
    const auto board = [] { return BoardOf(Shown<UIDeck>()->getDeckSaveData()); };
    PressCreature(1);
    PressPlace(2);
    Press("btnOpenStren");
    EXPECT_EQ(board(), (Board{{2, Serial(1)}}));
    Back();
    // The preset is opened and left unchanged, so the unapplied edit survives although the stored
    // team is empty.
    Press("UIDeckDlg/btnPreset_Open");
    Press("btnPreset_1");
    Back();
    WaitForClosed<UIPresetDlg>();
    EXPECT_EQ(board(), (Board{{2, Serial(1)}}));
    EXPECT_EQ(BoardOf(Team(2)), Board{}) << "it was not applied";

    Press("btnPreset_Open");
    Press("btnPreset_1");
    PressCreature(3);
    // This time the preset changes. Back stores it, and the dialog takes it over in place of
    // creature 1 at 2.
    PressPlace(4);
    Back();
    WaitForClosed<UIPresetDlg>();
    EXPECT_EQ(board(), (Board{{4, Serial(3)}})) << "or applying would undo the preset";
}

TEST_F(TeamTest, TheOlderTrainingResetsWithoutAskingAndStopsAtTheTop) {
    account().campBuffs[2].level = EtcInt(kEtcCampBuffMaxLevel);
    OpenScene();
    lobby().OpenDlg<UIDeckStrenDlg>(eSTAGE_TYPE::easy);
    Press("UIDeckStrenDlg/tab2");
    EXPECT_TRUE(IsShown("deckGroup/deckSlot8/imgSelect"));
    EXPECT_FALSE(CanPress("btnStren"));
    // One press is enough here, without the question that the newer dialog asks. The level leaves
    // the top, so raising is possible again.
    Press("btnReset");
    EXPECT_TRUE(CanPress("btnStren"));
    ExpectInStep();
}
