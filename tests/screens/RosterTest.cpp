#include "../PlayFixture.h"
#include "core/Manager.h"
#include "screens/collection/book/UIBookCategory.h"
#include "screens/collection/book/UIBookDlg.h"
#include "screens/collection/book/UIZibbetBookDlg.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/collection/growth/UIRevealDlg.h"
#include "screens/collection/growth/UITitleChangeDlg.h"
#include "screens/collection/growth/UIZibbetExpUpDlg.h"
#include "screens/collection/roster/UIEntityDlg.h"
#include "screens/collection/roster/UIEntityListSortDlg.h"
#include "screens/collection/roster/UIZibbetDlg.h"
#include "state/creature/DeckSaveDataGroup.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextFullyGrown = 746, kTextTopGrade = 747, kTextAtLevelCap = 1267, kTextGetMore = 1234;
constexpr int32_t kTextNoneOfTheKind = 40704, kTextReady = 40712, kTextNotEnough = 40713;
// The forms of one creature have successive numbers, and the tests count on it: kWendel + 1 is its
// second form, kGlim + 2 the third of Glim.
constexpr int32_t kGlim = 10012, kGlimmer = 10013, kGlimmane = 10014, kWendel = 10062, kBimbel = 10122;
constexpr int32_t kGlimPiece = 1001, kWendelPiece = 1006;
constexpr int32_t kSmallFood = 3001, kLargeFood = 3003, kSunStone = 3101, kEarthStone = 3103,
                  kSunCrystal = 3111;

using Forms = std::vector<int32_t>;

/// The middle account. Its roster begins with Glimmer, of grade 3 and level 9; the player has level 10.
class RosterTest : public PlayFixture {
protected:
    RosterTest() { Use("mid"); }

    void OpenRoster() {
        OpenScene();
        Press("btnZibbet");
        WaitFor<UIEntityDlg>();
    }
    /// The list alone, over the lobby.
    UIEntityListSortDlg& OpenList(const std::string& path, bool onlyOwned) {
        // Two layouts share this class, CreatureList and CreatureListDrop, so the path decides
        // which one opens.
        OpenScene();
        auto* list = UIPopup::Instance()->GetDlg<UIEntityListSortDlg>(path);
        list->Open(nullptr, {}, onlyOwned);
        return *list;
    }
    // Gives the forms in the order of their cells, either the open ones or the locked ones, so
    // that each group is compared apart from the other.
    static Forms Listed(const UIEntityListSortDlg& list, bool isLocked = false) {
        Forms forms;
        for (const UIEntitySlot* cell : list.getActiveSlotList())
            if (cell->isLock() == isLocked) forms.push_back(cell->getRecord()->index);
        return forms;
    }
    // Searches the list that is shown at the moment, so a new call is needed after a swap of
    // panels or a new order. Gives null when the form has no cell there.
    static UIEntitySlot* CellOf(int32_t form) {
        for (UIEntitySlot* cell : Shown<UIEntityListSortDlg>()->getActiveSlotList())
            if (cell->getRecord()->index == form) return cell;
        return nullptr;
    }
    static const EntityRecord* Form(int32_t index) {
        return TableMgr::Instance()->entityTable->GetRecord(index);
    }
    static std::shared_ptr<EntitySaveData> Owned(int32_t form) {
        return SaveData_Entity::Instance()->GetEntityData_TableIdx(form);
    }
    static int32_t FormInDetail() { return Shown<UIZibbetEquipDlg>()->getRecord()->index; }
    // `at` throws when no preview is open, which fails the test at once instead of comparing with
    // nothing.
    static std::string NameInPreview() {
        return FindAll("UIShowSkillDlg").at(0)->FindNearest("textName")->Get<Text>()->GetText();
    }
    // Asks the theme for its colour instead of naming a fixed one, so the tests survive a new
    // shade. A slot's count turns red when the player has too little of what it shows.
    static bool IsRed(const std::string& path) {
        Color red;
        Theme::FindColor("bad", red);
        return FindAll(path).at(0)->Get<UIItemSlot>()->textCount->GetColor() == red;
    }
    // Has to come before the press that sends the request. The fault is spent on one answer: the
    // skill test presses the same button again without clearing anything, and that time it
    // succeeds.
    void Refuse(Id request, Code code) {
        standIn().faults.Add({.kind = Fault::result, .id = request, .value = static_cast<int>(code)});
    }
};

class RosterJourney : public RosterTest {};
}  // namespace

TEST_F(RosterJourney, ACreatureGrowsFromItsPiecesToItsSecondForm) {
    // Creation takes 30 of these 60 pieces and leaves the 30 that the rise in grade counts on
    // further down.
    account().SetCount(kWendelPiece, 60);
    account().SetCount(kEarthStone, 15);
    OpenRoster();
    Press(CellOf(kWendel));
    EXPECT_FALSE(IsShown("entityInfo/tabGroup"));
    Press("btnGetEntity");
    WaitFor<UIZibbetGetDlg>();
    // The waits follow the stages of the show. If its timing changes, the pictures catch other
    // moments and the name may not be there yet.
    Pass(0.7f);
    Picture("pieces gather");
    Pass(2);
    See(Form(kWendel)->getName());
    Picture("a new friend");
    WaitForClosed<UIZibbetGetDlg>();
    // Level, skill and grade are read from this one object to the end, so growth has to change the
    // creature in place and not replace it.
    const auto wendel = Owned(kWendel);
    ASSERT_TRUE(wendel);
    EXPECT_FALSE(IsShown("btnGetEntity"));

    Press("btnLvUp");
    Press("attachItemSlot/#1");
    Press("btnPlus");
    // Read before the press, so that the level promised for this amount of food can be compared
    // with the one that is reached.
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
    EXPECT_TRUE(IsRed("ItemList_Left0") && IsRed("ItemList_Left1"));
    Press("btnGradeUp");
    // Common pieces only fill the gap: 30 of its own and 10 common ones make 40, and 6 of the 16
    // common ones remain.
    EXPECT_EQ(TextOf("UIZibbetPieceDlg/textPieceCnt"), "30");
    EXPECT_EQ(TextOf("UIZibbetPieceDlg/textCommonPieceCnt"), "10");
    Press("BtnOk");
    Pass(0.6f);
    Picture("the star lands");
    // At this point of the show the button that closes it must still be hidden.
    EXPECT_FALSE(IsShown("UIZibbetGradeUpDlg/btnOK"));
    Press("UIZibbetGradeUpDlg/btnOK");
    EXPECT_EQ(wendel->grade, 3);
    // The page already counts towards the next grade, for which no pieces of its own and only 6
    // common ones are left.
    See(kTextNotEnough);
    Press("UIEntityDlg/btnClose");

    Press("entityInfo/tabGroup/tab3");
    See(kTextReady);
    Press("btnEvol");
    Pass(1.2f);
    Picture("the old form");
    Pass(1.8f);
    Picture("the new form");
    // The second form has the next number: 10062 has become 10063.
    EXPECT_EQ(TextOf("textEntityName"), Form(kWendel + 1)->getName());
    WaitForClosed<UIEvolutionSendDlg>();
    See(kTextFullyGrown);  // its last form leads back to the info page
    EXPECT_FALSE(CanPress("entityInfo/tabGroup/tab3"));
    EXPECT_TRUE(CellOf(kWendel + 1)->isSelect());

    Press("UIEntityDlg/btnClose");
    EXPECT_TRUE(CanPress("tab4"));  // the shows have given the lobby its bar back
    ExpectInStep();
}

// The list

TEST_F(RosterTest, CategoriesFilterAndOrderTheList) {
    UIEntityListSortDlg& list = OpenList("UI/Collection/CreatureList", false);
    list.ResetData();
    // The kinds that the player doesn't own, each shown once by its first form.
    EXPECT_EQ(Listed(list, true), (Forms{10062, 10072, 10102, 10112, 10132, 10142, 10152, 10162}));
    Press(CellOf(kWendel));
    // A locked cell takes the press but doesn't become the selection.
    EXPECT_EQ(list.getSelectSlot(), nullptr);

    // Categories 0 to 2 narrow the list when a tab other than 0 is chosen. Category 3 keeps all
    // eight creatures in both of its rows, and the tab only changes their order.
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
        // Forms that aren't owned appear under tab 0 alone. The text for an empty list depends on
        // the owned ones only.
        EXPECT_EQ(Listed(list, true).empty(), subTab != 0);
        EXPECT_EQ(Sees(kTextNoneOfTheKind), owned.empty());
    }
}

TEST_F(RosterTest, TheDropDownListReversesItsOrderAndShowsANewMarkOnce) {
    account().SetCount(1012, 0);
    UIEntityListSortDlg& list = OpenList("UI/Collection/CreatureListDrop", true);
    SaveData_Entity::Instance()->newEntityList.push_back({Owned(kBimbel)->slotIdx});
    // The new entry was added after the list had been opened, so it is opened again to take it up.
    list.Open(nullptr, {}, true);
    list.ResetData();
    EXPECT_TRUE(CellOf(kBimbel)->imgAlram->IsActive());

    Press("sortDropBox/btnClick");
    Press("item4");
    // The mark was shown before the new order was chosen, and the cells that this order brings
    // must not show it a second time.
    EXPECT_FALSE(CellOf(kBimbel)->imgAlram->IsActive());
    Forms byLevel{10093, 10013, 10032, 10042, 10052, 10082, 10022, 10122};
    // The same order that category 3 gives under tab 2 in the test above.
    EXPECT_EQ(Listed(list), byLevel);
    Press("btnOrder");
    std::ranges::reverse(byLevel);
    EXPECT_EQ(Listed(list), byLevel);
    EXPECT_TRUE(Listed(list, true).empty());
}

TEST_F(RosterTest, TheIslandsDefendersComeLastAndLockedInAnIslandTeam) {
    UIEntityListSortDlg& list = OpenList("UI/Collection/CreatureList", true);
    SaveData_Cragmere::Instance()->myisLandMap = {std::make_shared<CragmereMapInfo>(1)};
    // The island names its defenders by their slot and not by their form.
    SaveData_Cragmere::Instance()->myisLandMap[0]->m_ZsnList = {Owned(10022)->slotIdx};
    StageRecord island;
    island.stageType = eSTAGE_TYPE::cragmere;
    Manager::Instance()->SetStageRecord(&island);
    list.ResetData();
    EXPECT_TRUE(Listed(list, true).empty());

    // Without a team to fill, the defender stands among the others unlocked. Only when the list
    // works for a team on an island is it locked and moved to the end.
    const auto team = SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy);
    list.SetEquipDeck(team);
    list.ResetData();
    EXPECT_EQ(Listed(list, true), (Forms{10022}));
    EXPECT_EQ(list.getActiveSlotList().back(), CellOf(10022));
    EXPECT_TRUE(CellOf(kGlimmer)->isEquip());
    // Manager holds the address of a local record, so it is cleared before that record goes out of
    // scope.
    Manager::Instance()->SetStageRecord(nullptr);
}

TEST_F(RosterTest, TheSelectionOutlastsASwapOfPanelsAndAGrowthPage) {
    OpenRoster();
    EXPECT_EQ(FormInDetail(), kGlimmer);
    Press("slotList0/attach_entitySlot/#2");
    const int32_t chosen = FormInDetail();
    // Two taps in a row must swap the panels only once: the second list is the one in use
    // afterwards.
    Press("slotList0/btnSwap");
    Tap("slotList0/btnSwap");
    Press("slotList1/btnOrder");
    EXPECT_TRUE(CellOf(chosen)->isSelect());

    Press("entityInfo/tabGroup/tab4");
    EXPECT_FALSE(IsShown("slotList1"));
    // A notice of changed creatures comes while the growth page hides the list. On the way back
    // the selection must survive it.
    SaveData_Entity::Instance()->SetNotify(true);
    Press("UIEntityDlg/btnClose");
    EXPECT_TRUE(CellOf(chosen)->isSelect());
    EXPECT_EQ(FormInDetail(), chosen);

    Press("slotList1/btnSwap");
    Press("slotList0/attach_entitySlot/#0");
    // The choice of a stat tab has to hold when another creature is selected.
    Press("statTabGroup/tab0");
    Press("slotList0/attach_entitySlot/#1");
    EXPECT_TRUE(IsShown("statList_Adventure"));
    Press("UIEntityDlg/btnClose");
    EXPECT_TRUE(CanPress("btnZibbet"));
}

// Growth

TEST_F(RosterTest, TheInfoPageOffersWhatThePiecesAllow) {
    // 63 and 16 pieces make 79, one short of the 80, while 64 and 16 are just enough. At grade 5
    // even 500 pieces change nothing, because there is no grade above it.
    const struct {
        int32_t grade, pieces;
        bool canRise;
    } rows[] = {{3, 63, false}, {3, 64, true}, {5, 500, false}};  // beside 16 common pieces, of 80
    for (const auto& [grade, pieces, canRise] : rows) {
        account().CreatureOf(kGlimmer)->grade = grade;
        account().SetCount(kGlimPiece, pieces);
        LogIn();
        OpenRoster();
        EXPECT_EQ(CanPress("btnUpgrade"), canRise);
        EXPECT_EQ(CanPress("btnPieceGet"), !canRise);
        EXPECT_EQ(CanPress("btnCommonPieceGet"), !canRise);
        EXPECT_EQ(CanPress("entityInfo/tabGroup/tab4"), grade < 5);
        EXPECT_EQ(Sees(kTextTopGrade), grade == 5);
    }
    // This one isn't owned and lacks pieces: the button to create it is shown but can't be
    // pressed.
    Press(CellOf(10072));
    EXPECT_TRUE(IsRed("ItemList_Right"));
    EXPECT_TRUE(IsShown("btnGetEntity"));
    EXPECT_FALSE(CanPress("btnGetEntity"));
}

TEST_F(RosterTest, TheCountOfFoodStopsAtWhatTheCreatureCanTake) {
    account().SetCount(kSmallFood, 500);
    account().SetCount(kLargeFood, 0);
    OpenRoster();
    Press("btnLvUp");
    const auto* dialog = WaitFor<UIZibbetExpUpDlg>();
    // One small food gives 100 points, and the division rounds up: a need of 250 would take 3.
    const int32_t need = Owned(kGlimmer)->GetMaxExp(10), most = (need + 99) / 100;
    ASSERT_GT(most, 2);
    // The arguments are what one item gives and how many are held. An item that covers the whole
    // need is taken once, one that gives a point less twice, and at 1 point each the 9 held are
    // the limit. An item that gives 0 yields 1.
    EXPECT_EQ(dialog->GetMaxItemCount(need, 9), 1);
    EXPECT_EQ(dialog->GetMaxItemCount(need - 1, 9), 2);
    EXPECT_EQ(dialog->GetMaxItemCount(0, 9), 1);
    EXPECT_EQ(dialog->GetMaxItemCount(1, 9), 9);

    const auto count = [] { return std::stoi(TextOf("inputCount")); };
    // None of the large food is held, so choosing it leaves the button shut.
    Press("attachItemSlot/#2");
    EXPECT_FALSE(CanPress("btnExpUp"));
    Press("attachItemSlot/#0");
    Press("btnPlus");
    EXPECT_EQ(count(), 2);
    // Text that isn't a number leaves the count as it was, while a number that is too large is
    // lowered to the most that the creature can take.
    FindAll("inputCount")[0]->Get<InputField>()->SetText("2x");
    EXPECT_EQ(count(), 2);
    FindAll("inputCount")[0]->Get<InputField>()->SetText("999999999");
    EXPECT_EQ(count(), most);
    EXPECT_FALSE(CanPress("btnPlus"));
    // A held button repeats its step and must stop at 0 on the way down and at the most on the way
    // up.
    Hold("btnMinus", 2);
    EXPECT_EQ(count(), 0);
    Hold("btnPlus", 2);
    EXPECT_EQ(count(), most);

    Press("btnExpUp");
    // The full count has brought the creature to the player's level, so a second helping only
    // brings up the text about the cap.
    Press("btnLvUp");
    Press("attachItemSlot/#0");
    Press("btnExpUp");
    See(kTextAtLevelCap);
    ExpectInStep();
}

TEST_F(RosterTest, ASkillIsRaisedOnceForTwoTapsAndAgainAfterARefusal) {
    OpenRoster();
    const auto glimmer = Owned(kGlimmer);
    const int32_t level = glimmer->GetSkillLv(1);
    Press("entityInfo/tabGroup/tab2");
    Refuse(Id::eC2S_ZibbetSkillLevelup, Code::eOutOfLevel);
    Press("attachSkillSlot/#1/btnStren");
    UIPopup::Instance()->AllClose();
    Pass(0.5f);
    // A refusal leaves the level alone, and the button must work again afterwards.
    EXPECT_EQ(glimmer->GetSkillLv(1), level);

    // The late answer keeps the first request open while the second tap comes. If both were sent,
    // the skill would rise by two.
    standIn().faults.Add({.kind = Fault::delay, .value = 20});
    Button* button = FindAll("attachSkillSlot/#1/btnStren").at(0)->Get<Button>();
    button->Invoke();
    button->Invoke();
    Settle();
    EXPECT_EQ(glimmer->GetSkillLv(1), level + 1);

    Press("attachSkillSlot/#1/btnSkillInfo");
    WaitFor<UISkillInfoDlg>();
    // The page must describe the level just reached and not the one it had when the roster was
    // opened.
    EXPECT_EQ(TextOf("UISkillInfoDlg/textDest"), glimmer->GetSkill(1)->GetDest(level + 1));
    EXPECT_TRUE(IsShown("UISkillInfoDlg/objSkillRange"));
    ExpectInStep();
}

TEST_F(RosterTest, WithoutGoldNothingIsSentAndTheExchangeIsOffered) {
    account().gold = 0;
    // With 200 pieces of its own the creature needs no common ones, hence the 0 below, and gold is
    // all that is missing.
    account().SetCount(kGlimPiece, 200);
    OpenRoster();
    Press("entityInfo/tabGroup/tab2");
    Press("attachSkillSlot/#1/btnStren");
    See(kTextGetMore);
    Back();
    Press("entityInfo/tabGroup/tab4");
    EXPECT_TRUE(IsRed("ItemList_Left2"));
    Press("btnGradeUp");
    EXPECT_EQ(TextOf("UIZibbetPieceDlg/textCommonPieceCnt"), "0");
    Press("BtnOk");
    See(kTextGetMore);
}

TEST_F(RosterTest, ASocketLeadsToItsItemOrToTheChoiceOfOne) {
    OpenRoster();
    Press(CellOf(10032));  // it wears one item, in its first socket
    Press("entityInfo/tabGroup/tab1");
    // The empty third socket leads to the choice of an item. The first is filled and leads to the
    // item's page, or through its change button to the choice. Closing each dialog by its name
    // proves which one has opened.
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

TEST_F(RosterTest, AnEvolutionNeedsAllMaterials) {
    account().SetCount(kSunStone, 40);
    // Ten crystals are enough in the next test, so nine keep the button shut although there are
    // stones enough.
    account().SetCount(kSunCrystal, 9);
    OpenRoster();
    Press("entityInfo/tabGroup/tab3");
    EXPECT_FALSE(IsRed("ItemList_Left0"));
    EXPECT_TRUE(IsRed("ItemList_Left1"));
    EXPECT_FALSE(CanPress("btnEvol"));
    Press("btnInfo");
    // The next form can be looked at before its materials are complete.
    EXPECT_EQ(NameInPreview(), Form(kGlimmane)->getName());
}

TEST_F(RosterTest, ARefusedEvolutionNeverShowsTheNewFormAndASkippedOneEndsOnce) {
    account().SetCount(kSunStone, 40);
    account().SetCount(kSunCrystal, 10);
    OpenScene();
    int ends = 0;
    const auto evolve = [&] {
        UIPopup::Instance()
            ->GetDlg<UIEvolutionSendDlg>(UIEvolutionSendDlg::kPath)
            ->Open(account().CreatureOf(kGlimmer)->serial, [&] { ++ends; });
    };
    Refuse(Id::eC2S_ZibbetEvolution, Code::eOutOfItem);
    evolve();
    Pass(1);
    EXPECT_FALSE(Shown<UIEvolutionSendDlg>());
    // A refusal closes the show and still reports its end, so that whoever opened it isn't left
    // waiting.
    EXPECT_EQ(ends, 1);
    UIPopup::Instance()->AllClose();

    // In the journey the new form is there after 3 seconds. Here 4 pass while the answer is held,
    // and the name must stay empty until the server has agreed.
    standIn().faults.Add({.kind = Fault::hold});
    evolve();
    Pass(4);
    EXPECT_EQ(TextOf("textEntityName"), "");
    standIn().faults.Release();
    See(Form(kGlimmane)->getName());
    // Back must not end the show. Only the two presses after it do, and the end is reported once
    // more, which makes 2.
    Back();
    Press("btnShowSkip");
    Press("btnSkip");
    Pass(1);
    EXPECT_FALSE(Shown<UIEvolutionSendDlg>());
    EXPECT_EQ(ends, 2);
    ExpectInStep();
}

TEST_F(RosterTest, RolledOptionsTouchTheItemOnlyWhenTheyAreTaken) {
    OpenScene();
    const auto item = Owned(kGlimmer)->GetItemSaveData(0);
    const auto options = [&] {
        std::vector<int32_t> values;
        for (const ItemTitleData& option : item->titleDataList)
            values.insert(values.end(), {option.tableIdx, option.statValue});
        return values;
    };
    const auto before = options();
    UITitleChangeDlg::OpenFor(item);
    Press("UITitleEquipChangeDlg/btnGacha");
    EXPECT_TRUE(IsShown("statDlg_new"));
    EXPECT_EQ(options(), before);
    // Closing the dialog without taking the new options discards them, and the item keeps its old
    // ones.
    Press("UITitleEquipChangeDlg/btnClose");
    EXPECT_FALSE(IsShown("newTitle"));
    EXPECT_EQ(options(), before);

    Press("btnGacha");
    Press("UITitleEquipChangeDlg/btnChange");
    // Taking the options is the only step that may change the item.
    EXPECT_NE(options(), before);
    Press("UITitleEquipChangeDlg/btnClose");
    WaitForClosed<UITitleChangeDlg>();
    ExpectInStep();

    for (int32_t price : {38, 39}) {  // of the 38 small foods
        ChangeTables([&](TableMgr& tables) {
            ItemRecord* record = tables.itemTable->AddRecord(item->tableIdx);
            record->titleItem = kSmallFood;
            record->titleValue = price;
        });
        ItemSaveData copy(item->slot);
        // The price is looked up by this number, so a bare copy is enough and the real item stays
        // untouched.
        copy.tableIdx = item->tableIdx;
        EXPECT_EQ(UITitleChangeDlg::IsChangeable(&copy), price == 38);
    }
}

// The representative, the books and the older roster

TEST_F(RosterTest, OnlyAFormThatWasReachedCanRepresentThePlayer) {
    OpenScene();
    Press("btnTypicalChange");
    Press("UITypicalChangeDlg/list/#0");
    EXPECT_TRUE(IsShown("UITypicalChangeDlg/btnChange"));
    Press("UITypicalChangeDlg/tab3");  // the same cell now shows a form that is locked
    EXPECT_FALSE(IsShown("UITypicalChangeDlg/btnChange"));
    Press("UITypicalChangeDlg/list/#0");
    EXPECT_FALSE(IsShown("UITypicalChangeDlg/btnChange"));

    // The player owns Glimmer, the second form, so the earlier Glim counts as reached as well.
    Press("UITypicalChangeDlg/tab1");
    Press("UITypicalChangeDlg/list/#0");
    Press("UITypicalChangeDlg/btnChange");
    EXPECT_EQ(SaveData_Deck::Instance()->GetTypicalEntity(), Form(kGlim));
}

TEST_F(RosterTest, TheBookLocksLaterFormsAndLeadsToTheirSkills) {
    OpenScene();
    UIPopup::Instance()->OpenDlg(UIZibbetBookDlg::kPath);
    std::vector<bool> locks;
    for (const UIEntitySlot* cell : WaitFor<UIZibbetBookSlot>()->Object()->GetAllInTree<UIEntitySlot>())
        locks.push_back(cell->isLock());
    // Glimmer is the second of three forms: it and the one before it are open, the one after it is
    // locked.
    EXPECT_EQ(locks, (std::vector{false, false, true}));

    Press("UIZibbetBookSlot/UIEntitySlot");
    // The locked third form goes first, since its skills may be looked at too.
    for (int32_t i : {2, 0}) {
        Press(Format("UIShowEntityDlg/attach/#{0}", i));
        EXPECT_EQ(NameInPreview(), Form(kGlim + i)->getName());
        Press("UIShowSkillDlg/btnClose");
    }
}

TEST_F(RosterTest, TheTabbedBookReopensOnItsLastTabWithThePresentState) {
    OpenScene();
    UILobbyScene::Instance()->OpenDlg<UIBookDlg>(0);
    Press("UIEquipBookSlot/UIItemSlot");
    Press("UIEquipItemInfoDlg/btnClose");
    Press("UIBookDlg/tab1");
    Press("UIEquipBookSlot/UIItemSlot");
    Press("UIEquipTamerInfoDlg/btnClose");
    Press("UIBookDlg/tab2");
    const auto isLastFormLocked = [] {
        return Shown<UIZibbetBookSlot>()->Object()->GetAllInTree<UIEntitySlot>().back()->isLock();
    };
    EXPECT_TRUE(isLastFormLocked());
    Press("UIBookDlg/btnClose");
    WaitForClosed<UIBookDlg>();

    // The state changes while the book is closed. Opened again without a tab number, it has to
    // return to the tab of the creatures and read the locks anew.
    Owned(kGlimmer)->tableIdx = kGlimmane;
    Pass(0.1f);
    UILobbyScene::Instance()->OpenDlg(UIBookDlg::kPath);
    WaitFor<UIZibbetBookSlot>();
    EXPECT_FALSE(isLastFormLocked());
}

TEST_F(RosterTest, ABookCategoryListsTheFormsOfItsTab) {
    OpenScene();
    UISlotList<UIBookSlot> cells(nullptr, UIPopup::Instance()->Object(), "UI/Slot/UIBookSlot");
    UITabBtn tab;
    tab.index = 4;
    UIBookCategory_evolve byGrade(&cells, nullptr, nullptr, nullptr);
    // The tab carries nothing but an index, and the category is called directly, so no book has to
    // be open.
    byGrade.OnClickTab(&tab);
    Forms forms;
    for (const UIBookSlot* cell : cells.getActiveSlotList()) forms.push_back(cell->getEntityRecord()->index);
    EXPECT_EQ(forms, (Forms{10152, 10153, 10154}));

    tab.index = 0;
    UIBookCategory_attri byAttribute(&cells, nullptr, nullptr, nullptr);
    byAttribute.OnClickTab(&tab);
    EXPECT_TRUE(byAttribute.IsCategoryEntity(Form(10032)));
    EXPECT_FALSE(byAttribute.IsCategoryEntity(Form(kGlim)));
    // Creatures and monsters share one table, so the category itself has to turn monsters away.
    EXPECT_FALSE(byAttribute.IsCategoryEntity(Form(20032)));  // a monster
}

TEST_F(RosterTest, TheOlderRosterCreatesACreatureAndReturnsToTheNewerOne) {
    OpenScene();
    SaveData_Deck::Instance()->SetTypicalEntitiy(kBimbel);
    for (int filter = -1; filter <= 10; ++filter)
        EXPECT_EQ(UIZibbetDlg::IsShowRecord(filter, *Form(10152)), filter == 0 || filter == 2 || filter == 9);

    UILobbyScene::Instance()->OpenDlg(UIZibbetDlg::kPath);
    // The older roster opens on the representative, which was set to Bimbel above.
    EXPECT_EQ(TextOf("UIZibbetDlg/showEntityInfo/textName"), Form(kBimbel)->getName());
    // The eight owned creatures take cells 0 to 7, so this is the first that isn't owned: Wendel,
    // with one piece more than its creation costs.
    Press("UIZibbetDlg/list/#8");
    EXPECT_EQ(TextOf("textPiece"), "31/30");
    Press("btnPieceGet");
    Press("UIDetailDlg/btnClose0");
    EXPECT_TRUE(Owned(kWendel));

    Press("UIZibbetDlg/list/#1");
    Press("btnInfo1");
    // The way to the details leaves the older roster for good. Closing them leads to the newer
    // one, where the same creature must be selected.
    WaitForClosed<UIZibbetDlg>();
    Press("UIZibbetEquipDlg/btnClose");
    WaitFor<UIEntityDlg>();
    EXPECT_TRUE(CellOf(kGlimmer)->isSelect());
    EXPECT_EQ(FormInDetail(), kGlimmer);
    ExpectInStep();
}
