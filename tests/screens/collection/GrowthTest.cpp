/*
 * Covers the ways a creature grows: food, skills, grade, evolution and the rolled options of its
 * gear. Stocks are set in account() before the roster opens, often exactly at or one below a
 * price, and the pages must then allow or bar the step. Where the answer matters, a fault is
 * queued before the press to refuse, delay or hold it, so the tests can see what the client does
 * until it is confirmed. Owned() gives the client's record for comparison.
 */
#include "RosterFixture.h"
#include "core/GameText.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "screens/collection/growth/UIEvolutionSendDlg.h"
#include "screens/collection/growth/UITitleChangeDlg.h"
#include "screens/collection/growth/UIZibbetExpUpDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/device/SaveData_Deck.h"
#include "tables/item/ItemTable.h"

namespace {
constexpr int32_t kTextTopGrade = 747, kTextAtLevelCap = 1267;
constexpr int32_t kGlimPiece = 1001, kSmallFood = 3001, kLargeFood = 3003, kSunStone = 3101,
                  kSunCrystal = 3111, kSouls = 90008;

class GrowthTest : public RosterFixture {};
}  // namespace

TEST_F(GrowthTest, TheInfoPageOffersWhatThePiecesAllow) {
    // The rise costs 80 pieces and the 16 common ones count towards it: 63 + 16 = 79 is one short,
    // 64 + 16 = 80 is enough. At grade 5 even 500 pieces change nothing, since no grade follows.
    const struct {
        int32_t grade, pieces;
        bool canRise;
    } rows[] = {{3, 63, false}, {3, 64, true}, {5, 500, false}};  // beside 16 common pieces, of 80
    for (const auto& [grade, pieces, canRise] : rows) {
        account().CreatureOf(kGlimmer)->grade = grade;
        account().SetCount(kGlimPiece, pieces);
        // Logs in anew in each round, so the client takes over the grade and pieces just set in
        // the account.
        LogIn();
        OpenRoster();
        EXPECT_EQ(CanPress("btnUpgrade"), canRise);
        EXPECT_EQ(CanPress("btnPieceGet"), !canRise);
        EXPECT_EQ(CanPress("btnCommonPieceGet"), !canRise);
        EXPECT_EQ(CanPress("entityInfo/tabGroup/tab4"), grade < 5);
        EXPECT_EQ(Sees(kTextTopGrade), grade == 5);
    }
    // A creature not yet owned, and short of pieces: its button is shown but can't be pressed.
    Press(CellOf(10072));
    EXPECT_TRUE(IsCountRed("ItemList_Right"));
    EXPECT_TRUE(IsShown("btnGetEntity"));
    EXPECT_FALSE(CanPress("btnGetEntity"));
    EXPECT_FALSE(IsShown("statTabGroup")) << "it has no stats for the lane battle yet";
}

TEST_F(GrowthTest, TheCountOfFoodStopsAtWhatTheCreatureCanTake) {
    account().SetCount(kSmallFood, 500);
    account().SetCount(kLargeFood, 0);
    OpenRoster();
    Press("btnLvUp");
    const auto* dialog = WaitFor<UIZibbetExpUpDlg>();
    // A small food gives 100 experience, so the number needed is rounded up: 250 missing points
    // would take (250 + 99) / 100 = 3. With 500 in stock, the need sets the limit and not the
    // supply.
    const int32_t need = Owned(kGlimmer)->GetMaxExp(10), most = (need + 99) / 100;
    ASSERT_GT(most, 2);
    // The arguments are the experience per item and the number held. One item worth the whole need
    // is enough, and one point less takes two. An item worth nothing still gives 1, without a
    // division by zero, and items worth one point are capped by the 9 held.
    EXPECT_EQ(dialog->GetMaxItemCount(need, 9), 1);
    EXPECT_EQ(dialog->GetMaxItemCount(need - 1, 9), 2);
    EXPECT_EQ(dialog->GetMaxItemCount(0, 9), 1);
    EXPECT_EQ(dialog->GetMaxItemCount(1, 9), 9);

    const auto count = [] { return std::stoi(TextOf("inputCount")); };
    // The large food has a count of zero, so choosing it leaves the button barred.
    Press("attachItemSlot/#2");
    EXPECT_FALSE(CanPress("btnExpUp"));
    Press("attachItemSlot/#0");
    Press("btnPlus");
    EXPECT_EQ(count(), 2);
    // Letters don't get into the count, and a number beyond the limit is cut down to it.
    FindAll("inputCount")[0]->Get<InputField>()->SetText("2x");
    EXPECT_EQ(count(), 2);
    FindAll("inputCount")[0]->Get<InputField>()->SetText("999999999");
    EXPECT_EQ(count(), most);
    EXPECT_FALSE(CanPress("btnPlus"));
    // Holding the button runs down to 0 and stops there, though a chosen food starts at 1.
    Hold("btnMinus", 2);
    EXPECT_EQ(count(), 0);
    Hold("btnPlus", 2);
    EXPECT_EQ(count(), most);

    // The largest amount lifts the creature to level 10, the player's own, so trying to feed it
    // again brings the text about the cap.
    Press("btnExpUp");
    Press("btnLvUp");
    Press("attachItemSlot/#0");
    Press("btnExpUp");
    See(kTextAtLevelCap);
    ExpectInStep();
}

TEST_F(GrowthTest, ASkillIsRaisedOnceForTwoTapsAndAgainAfterARefusal) {
    OpenRoster();
    const auto glimmer = Owned(kGlimmer);
    const int32_t level = glimmer->GetSkillLv(1);
    Press("entityInfo/tabGroup/tab2");
    // A refused request must leave the level alone and must not block the button for the later
    // taps.
    Refuse(Id::eC2S_ZibbetSkillLevelup, Code::eOutOfLevel);
    Press("attachSkillSlot/#1/btnStren");
    UIPopup::Instance()->AllClose();
    Pass(0.5f);
    EXPECT_EQ(glimmer->GetSkillLv(1), level);

    // The delay keeps the first answer away until the second tap has been made. Invoke is called
    // directly so that both taps come with no waiting between them; the level may rise by one, not
    // two.
    standIn().faults.Add({.kind = Fault::delay, .value = 20});
    Button* button = FindAll("attachSkillSlot/#1/btnStren").at(0)->Get<Button>();
    button->Invoke();
    button->Invoke();
    Settle();
    EXPECT_EQ(glimmer->GetSkillLv(1), level + 1);

    Press("attachSkillSlot/#1/btnSkillInfo");
    WaitFor<UISkillInfoDlg>();
    EXPECT_EQ(TextOf("UISkillInfoDlg/textDest"), glimmer->GetSkill(1)->GetDest(level + 1));
    EXPECT_TRUE(IsShown("UISkillInfoDlg/objSkillRange"));
    ExpectInStep();
}

TEST_F(GrowthTest, EverySkillThatAimsSaysAtHowMany) {
    OpenScene();
    for (const SkillRecord* skill : TableMgr::Instance()->skillTable->getRecordList()) {
        UISkillInfoDlg::Show(skill, 1);
        // The range picture and its text belong together: for each skill in the table either both
        // are shown or neither is.
        EXPECT_EQ(IsShown("objSkillRange"), IsShown("textRangeDest")) << skill->index;
        UISkillInfoDlg::Hide();
    }
}

TEST_F(GrowthTest, WithoutGoldNothingIsSentAndTheExchangeIsOffered) {
    account().gold = 0;
    // With 200 pieces of its own the creature needs no common ones, so their count is 0 and the
    // note about them is hidden. Gold is then what stops the rise.
    account().SetCount(kGlimPiece, 200);
    OpenRoster();
    Press("entityInfo/tabGroup/tab2");
    Press("attachSkillSlot/#1/btnStren");
    See(kTextAskCharge);
    Back();
    Press("entityInfo/tabGroup/tab4");
    EXPECT_TRUE(IsCountRed("ItemList_Left2"));
    Press("btnGradeUp");
    EXPECT_EQ(TextOf("UIZibbetPieceDlg/textCommonPieceCnt"), "0");
    EXPECT_FALSE(IsShown("UIZibbetPieceDlg/TextDest"));
    Press("BtnOk");
    See(kTextAskCharge);
}

TEST_F(GrowthTest, ASocketLeadsToItsItemOrToTheChoiceOfOne) {
    OpenRoster();
    Press(CellOf(10032));  // it wears one item, in its first socket
    Press("entityInfo/tabGroup/tab1");
    // An empty socket opens the choice, a filled one its item, and the change button of the filled
    // one the choice again. Closing the dialog by name fails if a different one has opened.
    const struct {
        const char *control, *dialog;
    } rows[] = {{"#2/btnClick", "UIEquipItemSelectDlg"},
                {"#0/btnClick", "UIEquipItemInfoDlg"},
                {"#0/btnEquipChange", "UIEquipItemSelectDlg"}};
    for (const auto& [control, dialog] : rows) {
        Press(Format("tabPage1/attachSlot/{0}", control));
        Press(Format("{0}/btnClose", dialog));
    }
}

TEST_F(GrowthTest, AnEvolutionNeedsAllMaterials) {
    // Each round lacks a single unit of one material, so exactly one count is red and the button
    // must still be barred.
    for (const auto& [stones, crystals] : {std::pair{99, 30}, {100, 29}}) {
        account().SetCount(kSunStone, stones);
        account().SetCount(kSunCrystal, crystals);
        LogIn();
        OpenRoster();
        Press("entityInfo/tabGroup/tab3");
        EXPECT_EQ(IsCountRed("ItemList_Left0"), stones == 99);
        EXPECT_EQ(IsCountRed("ItemList_Left1"), crystals == 29);
        EXPECT_FALSE(CanPress("btnEvol"));
    }
    Press("btnInfo");
    EXPECT_EQ(NameInPreview(), Form(kGlimmane)->getName());
}

TEST_F(GrowthTest, ARefusedEvolutionNeverShowsTheNewFormAndASkippedOneEndsOnce) {
    account().SetCount(kSunStone, 100);
    account().SetCount(kSunCrystal, 30);
    OpenScene();
    int ends = 0;
    // Opens the evolution show directly, without the roster. The callback counts how often a show
    // reports its end, which must be once for each run.
    const auto evolve = [&] {
        UIPopup::Instance()
            ->GetDlg<UIEvolutionSendDlg>(UIEvolutionSendDlg::kPath)
            ->Open(account().CreatureOf(kGlimmer)->serial, [&] { ++ends; });
    };
    Refuse(Id::eC2S_ZibbetEvolution, Code::eOutOfItem);
    evolve();
    Pass(1);
    EXPECT_FALSE(Shown<UIEvolutionSendDlg>());
    EXPECT_EQ(ends, 1);
    UIPopup::Instance()->AllClose();

    // Holds back the answer. After four seconds the name must still be empty, since the new form
    // may not be revealed before the evolution is confirmed.
    standIn().faults.Add({.kind = Fault::hold});
    evolve();
    Pass(4);
    EXPECT_EQ(TextOf("textEntityName"), "");
    standIn().faults.Release();
    See(Form(kGlimmane)->getName());
    // The back key doesn't end the show: the skip buttons can still be pressed afterwards, and the
    // end is reported once.
    Back();
    Press("btnShowSkip");
    Press("btnSkip");
    Pass(1);
    EXPECT_FALSE(Shown<UIEvolutionSendDlg>());
    EXPECT_EQ(ends, 2);
    ExpectInStep();
}

TEST_F(GrowthTest, RolledOptionsTouchTheItemOnlyWhenTheyAreTaken) {
    OpenScene();
    const auto item = Owned(kGlimmer)->GetItemSaveData(0);
    // Copies the options into plain numbers, so a later change of the item can't alter the
    // remembered state.
    const auto options = [&] {
        std::vector<int32_t> values;
        for (const ItemTitleData& option : item->titleDataList)
            values.insert(values.end(), {option.tableIdx, option.statValue});
        return values;
    };
    const auto before = options();
    SaveData_Wealth* wealth = SaveData_Wealth::Instance();
    const int64_t gold = wealth->GetWealth(eASSET_KIND::gold);
    // Empties the gold in the client alone to see the button barred, then restores it for the real
    // roll.
    wealth->SetWealth(eASSET_KIND::gold, 0);
    UITitleChangeDlg::OpenFor(item);
    EXPECT_FALSE(CanPress("UITitleEquipChangeDlg/btnGacha"));
    wealth->SetWealth(eASSET_KIND::gold, gold);
    Press("UITitleEquipChangeDlg/btnGacha");
    EXPECT_TRUE(IsShown("statDlg_new"));
    EXPECT_EQ(options(), before);
    // While an offer is open, the close button drops the offer and keeps the dialog, so the next
    // roll can start from it.
    Press("UITitleEquipChangeDlg/btnClose");
    EXPECT_FALSE(IsShown("newTitle"));
    EXPECT_EQ(options(), before);

    Press("btnGacha");
    // Tap is used here because it follows at once, before the new button accepts a touch. After
    // Settle the same button takes the options.
    Tap("UITitleEquipChangeDlg/btnChange");  // it appeared under the finger
    Settle();
    EXPECT_EQ(options(), before);
    Press("UITitleEquipChangeDlg/btnChange");
    EXPECT_NE(options(), before);
    const int64_t paid = account().gold;
    // A roll tapped straight after taking the options must not cost gold, which is checked in the
    // account and not in the client's copy.
    Tap("UITitleEquipChangeDlg/btnGacha");
    Settle();
    EXPECT_EQ(account().gold, paid);
    EXPECT_TRUE(TextOf("UITitleEquipChangeDlg/textTotalAtk")
                    .ends_with(Util::GetGoldText_T1(Define::GetEntityTotalAtk(*Owned(kGlimmer)))));
    Press("UITitleEquipChangeDlg/btnClose");
    WaitForClosed<UITitleChangeDlg>();
    ExpectInStep();

    // The account holds 38 small foods and 610 souls. A price equal to the stock can be paid, one
    // more can't, for an item and for a currency alike.
    for (const auto& [currency, held] : {std::pair(kSmallFood, 38), {kSouls, 610}})
        for (int32_t price : {held, held + 1}) {
            ChangeTables([&](TableMgr& tables) {
                ItemRecord* record = tables.itemTable->AddRecord(item->tableIdx);
                record->titleItem = currency;
                record->titleValue = price;
            });
            ItemSaveData copy(item->slot);
            copy.tableIdx = item->tableIdx;
            EXPECT_EQ(UITitleChangeDlg::IsChangeable(&copy), price == held);
        }
}
