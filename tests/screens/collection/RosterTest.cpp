/*
 * Follows one creature from its pieces to its second form, then checks the list, the selection,
 * the representative and the older roster one by one. Presses change the state, while Listed,
 * CellOf and FormInDetail read the lists and the detail page, and Owned reads the client's record.
 * The expected orders rest on the middle account, so a change to its creatures also changes these
 * tables.
 */
#include "RosterFixture.h"
#include "screens/collection/growth/UIEvolutionSendDlg.h"
#include "screens/collection/growth/UIZibbetGetDlg.h"
#include "screens/collection/roster/UIZibbetDlg.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Cragmere.h"

namespace {
constexpr int32_t kTextFullyGrown = 746, kTextNoneOfTheKind = 40704, kTextReady = 40712,
                  kTextNotEnough = 40713;
constexpr int32_t kWendelPiece = 1006, kEarthStone = 3103;

// Adds nothing to the fixture. GoogleTest names a suite after its class, so a class of its own
// lets the journey be run apart from the other tests.
class RosterJourney : public RosterFixture {};
class RosterTest : public RosterFixture {};
}  // namespace

TEST_F(RosterJourney, ACreatureGrowsFromItsPiecesToItsSecondForm) {
    // Creating Wendel costs 30 pieces and leaves 30 for the rise in grade, which costs 40. The 10
    // missing ones are then taken from the 16 common pieces.
    account().SetCount(kWendelPiece, 60);
    account().SetCount(kEarthStone, 15);
    OpenRoster();
    Press(CellOf(kWendel));
    // The pages for growth belong to owned creatures, so they are absent until the pieces have
    // been turned into one.
    EXPECT_FALSE(IsShown("entityInfo/tabGroup"));
    Press("btnGetEntity");
    WaitFor<UIZibbetGetDlg>();
    Pass(0.7f);
    Picture("pieces gather");
    Pass(2);
    See(Form(kWendel)->getName());
    Picture("a new friend");
    WaitForClosed<UIZibbetGetDlg>();
    // This pointer is kept through the later steps, so the checks read the client's record as it
    // grows.
    const auto wendel = Owned(kWendel);
    ASSERT_TRUE(wendel);
    EXPECT_FALSE(IsShown("btnGetEntity"));

    Press("btnLvUp");
    Press("attachItemSlot/#1");
    Press("btnPlus");
    // Read before the food is given, because the promise must be compared with the level that is
    // really reached.
    const std::string promised = TextOf("textNextLv");
    Press("btnExpUp");
    Pass(0.4f);
    Picture("level up");
    EXPECT_GT(wendel->GetLevel(), 1);
    EXPECT_EQ(std::to_string(wendel->GetLevel()), promised);

    Press("entityInfo/tabGroup/tab2");
    Press("attachSkillSlot/#0/btnStren");
    EXPECT_EQ(wendel->GetSkillLv(0), 2);
    EXPECT_FALSE(CanPress("attachSkillSlot/#2/btnStren"));
    Press("entityInfo/tabGroup/tab1");

    // Neither its own 30 pieces nor the 16 common ones make 40, but together they do.
    Press("entityInfo/tabGroup/tab4");
    EXPECT_TRUE(IsCountRed("ItemList_Left0") && IsCountRed("ItemList_Left1"));
    Press("btnGradeUp");
    EXPECT_EQ(TextOf("UIZibbetPieceDlg/textPieceCnt"), "30");
    EXPECT_EQ(TextOf("UIZibbetPieceDlg/textCommonPieceCnt"), "10");
    Press("BtnOk");
    Pass(0.6f);
    Picture("the star lands");
    // The star is still landing and the button isn't there yet, so the press after this has to
    // wait for it.
    EXPECT_FALSE(IsShown("UIZibbetGradeUpDlg/btnOK"));
    Press("UIZibbetGradeUpDlg/btnOK");
    EXPECT_EQ(wendel->grade, 3);
    // The rise used up its own 30 pieces and 10 common ones. The 6 that remain can't pay for
    // another.
    See(kTextNotEnough);
    Press("UIEntityDlg/btnClose");

    Press("entityInfo/tabGroup/tab3");
    See(kTextReady);
    Press("btnEvol");
    Pass(1.2f);
    Picture("the old form");
    Pass(1.8f);
    Picture("the new form");
    EXPECT_EQ(TextOf("textEntityName"), Form(kWendel + 1)->getName());
    WaitForClosed<UIEvolutionSendDlg>();
    See(kTextFullyGrown);  // its last form leads back to the info page
    EXPECT_FALSE(CanPress("entityInfo/tabGroup/tab3"));
    // The selection must move along to the cell of the new form.
    EXPECT_TRUE(CellOf(kWendel + 1)->isSelect());

    Press("UIEntityDlg/btnClose");
    EXPECT_TRUE(CanPress("tab4"));  // the shows have given the lobby its bar back
    ExpectInStep();
}

// The list

TEST_F(RosterTest, CategoriesFilterAndOrderTheList) {
    UIEntityListSortDlg& list = OpenList("UI/Collection/CreatureList", false);
    list.ResetData();
    // Works out the locked part from the tables: each visible species of which no form is owned,
    // shown by its first form and in the order of the table.
    Forms notOwned;  // the lowest form of each
    for (const EntityGroupData& species : TableMgr::Instance()->entityTable->getGroupList())
        if (species.isShow &&
            std::ranges::none_of(species.entityList, [](auto form) { return Owned(form->index) != nullptr; }))
            notOwned.push_back(species.first->index);
    EXPECT_FALSE(notOwned.empty());
    EXPECT_EQ(Listed(list, true), notOwned);
    // Pressing a locked cell must not select it.
    Press(CellOf(kWendel));
    EXPECT_EQ(list.getSelectSlot(), nullptr);

    // The last category sorts where the others filter: its rows hold the same eight creatures as
    // the first row, in other orders.
    const struct {
        int category, subTab;
        Forms owned;
    } rows[] = {
        {0, 0, {10013, 10052, 10032, 10082, 10093, 10022, 10042, 10122}},
        {0, 1, {10013, 10052}},
        {1, 3, {10032, 10122, 10022}},
        {2, 2, {10042, 10032}},
        {2, 5, {}},
        {3, 0, {10013, 10042, 10093, 10032, 10082, 10122, 10052, 10022}},
        {3, 2, {10093, 10013, 10032, 10042, 10052, 10082, 10022, 10122}},
    };
    for (const auto& [category, subTab, owned] : rows) {
        Press(Format("categoryGroup/tab{0}", category));
        Press(Format("attach_tabList/#{0}", subTab));
        EXPECT_EQ(Listed(list), owned) << category << " " << subTab;
        // Locked creatures are listed under sub-tab 0 alone; any other sub-tab shows owned ones
        // or, if there are none, the text.
        EXPECT_EQ(Listed(list, true).empty(), subTab != 0);
        EXPECT_EQ(Sees(kTextNoneOfTheKind), owned.empty());
    }
}

TEST_F(RosterTest, TheDropDownListReversesItsOrderAndShowsANewMarkOnce) {
    // Piece 1012 goes with form 10122, as 1001 does with 10012. With none in stock, the mark on
    // the cell comes from the list of new creatures and not from a possible growth step.
    account().SetCount(1012, 0);
    UIEntityListSortDlg& list = OpenList("UI/Collection/CreatureListDrop", true);
    SaveData_Entity::Instance()->newEntityList.push_back({Owned(kBimbel)->slotIdx});
    // The list was opened before the creature was marked as new, so it is opened again to pick up
    // the mark.
    list.Open(nullptr, {}, true);
    list.ResetData();
    EXPECT_TRUE(CellOf(kBimbel)->imgAlram->IsActive());

    Press("sortDropBox/btnClick");
    Press("item4");
    EXPECT_FALSE(CellOf(kBimbel)->imgAlram->IsActive());
    Forms byLevel{10093, 10013, 10032, 10042, 10052, 10082, 10022, 10122};
    EXPECT_EQ(Listed(list), byLevel);
    Press("btnOrder");
    // The button must give the exact mirror of the order, with ties turned round as well.
    std::ranges::reverse(byLevel);
    EXPECT_EQ(Listed(list), byLevel);
    EXPECT_TRUE(Listed(list, true).empty());
}

TEST_F(RosterTest, TheIslandsDefendersComeLastAndLockedInAnIslandTeam) {
    UIEntityListSortDlg& list = OpenList("UI/Collection/CreatureList", true);
    SaveData_Cragmere::Instance()->myisLandMap = {std::make_shared<CragmereMapInfo>(1)};
    // Makes 10022 a defender of an island. That alone locks nothing; the lock appears once the
    // list serves an island team.
    SaveData_Cragmere::Instance()->myisLandMap[0]->m_ZsnList = {Owned(10022)->slotIdx};
    list.ResetData();
    EXPECT_TRUE(Listed(list, true).empty());

    list.SetEquipDeck(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::cragmere));
    list.ResetData();
    EXPECT_EQ(Listed(list, true), (Forms{10022}));
    EXPECT_EQ(list.getActiveSlotList().back(), CellOf(10022));
    EXPECT_TRUE(CellOf(kGlimmer)->isEquip());
}

TEST_F(RosterTest, TheSelectionOutlastsASwapOfPanelsAndAGrowthPage) {
    OpenRoster();
    EXPECT_EQ(FormInDetail(), kGlimmer);
    Press("slotList0/attach_entitySlot/#2");
    const int32_t chosen = FormInDetail();
    Press("slotList0/btnSwap");
    // A second tap on the panel that is leaving must not undo the swap, as the next press expects
    // slotList1.
    Tap("slotList0/btnSwap");
    Press("slotList1/btnOrder");
    EXPECT_TRUE(CellOf(chosen)->isSelect());

    Press("entityInfo/tabGroup/tab4");
    EXPECT_FALSE(IsShown("slotList1"));
    // Forces a redraw while the growth page covers the list; the choice must survive that as well.
    SaveData_Entity::Instance()->SetNotify(true);
    Press("UIEntityDlg/btnClose");
    EXPECT_TRUE(CellOf(chosen)->isSelect());
    EXPECT_EQ(FormInDetail(), chosen);

    Press("slotList1/btnSwap");
    Press("slotList0/attach_entitySlot/#0");
    // The attack value must be the same in both stat lists. Choosing another creature then returns
    // to the adventure list.
    const std::string attack = TextOf("statList_Adventure/showStat0/textValue");
    Press("statTabGroup/tab0");
    EXPECT_EQ(TextOf("statList_defence/showStat_Defence0/textValue"), attack);
    Press("slotList0/attach_entitySlot/#1");
    EXPECT_TRUE(IsShown("statList_Adventure"));
    Press("UIEntityDlg/btnClose");
    EXPECT_TRUE(CanPress("btnZibbet"));
}

// The representative and the older roster

TEST_F(RosterTest, OnlyAFormThatWasReachedCanRepresentThePlayer) {
    OpenScene();
    Press("btnTypicalChange");
    Press("UITypicalChangeDlg/list/#0");
    EXPECT_TRUE(IsShown("UITypicalChangeDlg/btnChange"));
    Press("UITypicalChangeDlg/tab3");  // the same cell now shows a form that is locked
    EXPECT_FALSE(IsShown("UITypicalChangeDlg/btnChange"));
    Press("UITypicalChangeDlg/list/#0");
    EXPECT_FALSE(IsShown("UITypicalChangeDlg/btnChange"));

    // The first form may be chosen although the account now owns the second, since it was reached
    // on the way.
    Press("UITypicalChangeDlg/tab1");
    Press("UITypicalChangeDlg/list/#0");
    Press("UITypicalChangeDlg/btnChange");
    EXPECT_EQ(SaveData_Deck::Instance()->GetTypicalEntity(), Form(kGlim));
}

TEST_F(RosterTest, TheOlderRosterCreatesACreatureAndReturnsToTheNewerOne) {
    OpenScene();
    SaveData_Deck::Instance()->SetTypicalEntitiy(kBimbel);
    // Runs one step beyond the filters on both sides. This form passes 0, 2 and 9 and must be
    // turned away by the rest, -1 and 10 included.
    for (int filter = -1; filter <= 10; ++filter)
        EXPECT_EQ(UIZibbetDlg::IsShowRecord(filter, *Form(10152)), filter == 0 || filter == 2 || filter == 9);

    UILobbyScene::Instance()->OpenDlg(UIZibbetDlg::kPath);
    EXPECT_EQ(TextOf("UIZibbetDlg/showEntityInfo/textName"), Form(kBimbel)->getName());
    Press("UIZibbetDlg/list/#8");
    // With 31 of 30 pieces the button creates the creature instead of leading to a place to find
    // more.
    EXPECT_EQ(TextOf("textPiece"), "31/30");
    Press("btnPieceGet");
    Press("UIDetailDlg/btnClose0");
    EXPECT_TRUE(Owned(kWendel));

    // This cell is Glimmer. Its info button closes the older roster, and closing the detail page
    // leads to the newer one with the same creature selected.
    Press("UIZibbetDlg/list/#1");
    Press("btnInfo1");
    WaitForClosed<UIZibbetDlg>();
    Press("UIZibbetEquipDlg/btnClose");
    WaitFor<UIEntityDlg>();
    EXPECT_TRUE(CellOf(kGlimmer)->isSelect());
    EXPECT_EQ(FormInDetail(), kGlimmer);
    ExpectInStep();
}
