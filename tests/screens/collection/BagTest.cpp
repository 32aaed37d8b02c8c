/*
 * Plays the bag as a player would, by presses on named controls, and covers sorting, selling,
 * salvage, gift boxes, renaming and the routes from the item dialog to other screens. Tests that
 * need goods add them to account() first and then open the scene, so that the bag is filled from
 * the altered account. Checks read the shown cells and texts, the client's SaveData singletons, or
 * the stock in the account. Many tests finish with ExpectInStep(), after the last dialog has done
 * its work.
 */
#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "screens/collection/bag/UIGetDlg.h"
#include "screens/collection/bag/UIInvenDlg.h"
#include "screens/collection/user/UINickNameChangeDlg.h"
#include "screens/lobby/home/UIHomeDlg.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/RewardData.h"
#include "tables/item/ItemTable.h"

namespace {
constexpr int32_t kTextWhereToGet = 85, kTextItemInfo = 197, kTextBadName = 1018, kTextBadWord = 1230,
                  kTextAskQuit = 1244, kTextTooManyTicks = 1260, kTextNoGear = 1262;
constexpr int32_t kPiece = 1001, kAnyPiece = 2001, kFood = 3001, kEssence = 3101, kBottle = 3111,
                  kPowder = 3201, kNameTag = 4102, kGiftBox = 4301, kRibbon = 50111, kGold = 90001,
                  kArenaCoin = 90006;
// IsOpen takes the whole resource path, while Press starts from the dialog's object name, which is
// the last part of this path.
constexpr const char* kShop = "UI/Shop/UIItemShopDlg_Renew";

class BagTest : public PlayFixture {
protected:
    // Worn gear is all that stays, so "#0", the counts in Have and a null from CellOf depend on
    // what the test itself adds.
    BagTest() {
        Use("mid");
        std::erase_if(account().items,
                      [&](const standin::Item& item) { return !account().IsWorn(item.serial); });
    }
    // Opens the scene too, so goods must be in the account before the call. As used here, tab 0
    // holds worn and free gear, 1 pieces, 2 materials and usable items, and 3 the whistle.
    void OpenBag(int tab = 0) {
        OpenScene();
        Press("naviBar/tab4");
        Press("UIInvenDlg/tabGroup/tab" + std::to_string(tab));
    }
    /// Returns the first cell of the bag that shows this item.
    static UIItemSlot* CellOf(int32_t id) {
        // The bag must be open, since Shown gives null for a closed dialog. The tree may hold
        // cells that are not shown, so visibility is tested before the item is read.
        for (UIItemSlot* cell : Shown<UIInvenDlg>()->Object()->GetAllInTree<UIItemSlot>())
            if (cell->IsShown() && cell->getSaveData()->tableIdx == id) return cell;
        // Null is a useful answer: tests compare with it to prove that an item has left the list.
        return nullptr;
    }
    // Expected prices and yields are read from this row, so a change of balance in the table
    // doesn't break the tests.
    static const ItemRecord* Row(int32_t id) { return TableMgr::Instance()->itemTable->GetRecord(id); }
    // Waits half a second first, which lets a dialog that is opening or closing settle before the
    // question is put.
    static bool IsOpen(const std::string& path) {
        Pass(0.5f);
        return UILobbyScene::Instance()->isOpen(path);
    }
};
}  // namespace

// Ties must be broken by fixed rules. If two items counted as equal, their result would follow the
// input order and some permutation would fail.
TEST_F(BagTest, EachSortGivesOneOrderWhateverTheOrderBefore) {
    using enum UIInvenDlg::eSORT_TYPE;
    LogIn();
    const std::pair<UIInvenDlg::eSORT_TYPE, std::vector<int32_t>> cases[] = {
        {none, {50231, 50211, 50131, 50122, 50111}},
        {atk, {50112, 50111, 50231, 50131, 50121}},  // without attack the higher socket comes first
        {def, {50123, 50121, 50131, 50111}},
        {set, {50132, 50211, 50231, 50111, 50121, 50131}}};
    for (const auto& [sort, expected] : cases) {
        std::vector<int32_t> order = expected;
        // Permutations run upwards from the ascending order, so the start must be sorted or some
        // would be missed. Four ids give 24 orders, five give 120 and six give 720.
        std::ranges::sort(order);
        do {
            SaveList<ItemSaveData> items;
            // A new list is built for each permutation, because SortList reorders the one it is
            // given.
            for (int32_t id : order)
                items.emplace_back(std::make_shared<ItemSaveData>())->SetData(id, id, 0, 1);
            UIInvenDlg::SortList(items, sort);
            // Stops at the first wrong order; an EXPECT could repeat the same failure hundreds of
            // times.
            ASSERT_TRUE(std::ranges::equal(items, expected, {}, &ItemSaveData::tableIdx))
                << static_cast<int>(sort);
        } while (std::ranges::next_permutation(order).found);
    }
}

// The bag opens with sort tab 0 already chosen. The first press therefore clears it, which moves
// 50211 to the front, and the second restores 50112.
TEST_F(BagTest, APressOnTheChosenSortClearsItAndTheNextOneBringsItBack) {
    OpenBag();
    // Finds the cell anew at each call, because a sort changes which item stands first.
    const auto first = [] {
        return FindAll("UIInvenDlg/#0").at(0)->Get<UIItemSlot>()->getSaveData()->tableIdx;
    };
    EXPECT_EQ(first(), 50112);
    Press("sortTabGroup/tab0");
    EXPECT_EQ(first(), 50211);
    Press("sortTabGroup/tab0");
    EXPECT_EQ(first(), 50112);
}

TEST_F(BagTest, ANewItemKeepsItsMarkForOneVisit) {
    const int64_t serial = account().AddItem(kRibbon).serial;
    OpenScene();
    // Marked by hand in the client once the scene is open, using the serial that the account gave
    // the ribbon.
    SaveData_Inven::Instance()->newItemList = {{serial}};
    Press("naviBar/tab4");
    Pass(1);
    EXPECT_TRUE(CellOf(kRibbon)->New->IsActive());
    // The list of new items is already used up while the page still shows the mark. That is why
    // the mark lasts for this visit and is gone when the bag is opened again.
    EXPECT_FALSE(SaveData_Inven::Instance()->CheckNewItem());
    Press("naviBar/tab0");
    Press("naviBar/tab4");
    EXPECT_FALSE(CellOf(kRibbon)->New->IsActive());
}

TEST_F(BagTest, TheSaleCountWrapsAndTheSoldOutItemIsNoLongerSelected) {
    account().AddItem(kPowder, 5);
    // The essence keeps the tab from becoming empty, so the sell button hidden at the end shows
    // that the selection was dropped, not that the bag ran out.
    account().AddItem(kEssence, 1);
    OpenBag(2);
    Press(CellOf(kPowder));
    Press("UIInvenDlg/btnSell");
    // The count starts at 1 of 5. Left wraps it to 5, right wraps it back to 1, and left again
    // leaves 5, so the whole stack is sold.
    for (const auto& [button, count] :
         {std::pair{"btnLeft", "5/5"}, {"btnRight", "1/5"}, {"btnLeft", "5/5"}}) {
        Press(button);
        See(count);
    }
    Press("UISellDlg/btnSell");
    Press("btnOk");
    WaitUntil("the gain", [] { return IsShown("UIRewardListDlg/'100'"); });
    Press("btnCenter");
    EXPECT_EQ(Have(kPowder), 0);
    EXPECT_FALSE(IsShown("UIInvenDlg/btnSell"));
    ExpectInStep();
}

// Worn gear is listed in the bag but its sell button can't be pressed. A free piece from either
// gear tab goes through the count, the question and the reward list.
TEST_F(BagTest, BothKindsOfGearAreSoldUnlessTheyAreWorn) {
    constexpr int32_t kWornRibbon = 50112, kWhistle = 60111;
    account().AddItem(kRibbon);
    account().AddItem(kWhistle);
    OpenBag();
    Press(CellOf(kWornRibbon));
    EXPECT_FALSE(CanPress("UIInvenDlg/btnSell"));
    for (const auto& [tab, item] : {std::pair{"tab0", kRibbon}, {"tab3", kWhistle}}) {
        // Read again for each item, since the first sale has already raised the gold.
        const int64_t gold = SaveData_Wealth::Instance()->GetWealth(eASSET_KIND::gold);
        Press(std::string("UIInvenDlg/tabGroup/") + tab);
        Press(CellOf(item));
        Press("UIInvenDlg/btnSell");
        Press("UISellDlg/btnSell");
        Press("btnOk");
        Press("btnCenter");
        // One free piece of each kind was added, so after its sale no cell may carry that id.
        EXPECT_EQ(CellOf(item), nullptr);
        EXPECT_EQ(SaveData_Wealth::Instance()->GetWealth(eASSET_KIND::gold), gold + Row(item)->sellCost);
    }
    ExpectInStep();
}

// One salvage takes at most 50 items. With 51 ribbons the last press brings the message about too
// many ticks, and one ribbon stays behind for a second round.
TEST_F(BagTest, FiftyFreeItemsAreSalvagedAtOnce) {
    for (int i = 0; i < 51; ++i) account().AddItem(kRibbon);
    OpenBag();
    Press("btnDecomposition");
    EXPECT_EQ(CellOf(50112), nullptr) << "it is worn";
    // Neighbouring scroll positions can show the same item twice. Remembering its slot gives one
    // press per item, so a tick isn't pressed again by accident.
    std::set<int64_t> pressed;
    auto* list = FindAll("UIInvenDlg/scrollRt").at(0)->Get<ScrollView>();
    for (float position : {1.f, 0.5f, 0.f}) {
        list->SetVerticalPosition(position);
        Pass(0.2f);
        for (UIItemSlot* cell : list->Object()->GetAllInTree<UIItemSlot>())
            if (cell->IsShown() && pressed.insert(cell->getSaveData()->slot).second) cell->OnClick();
    }
    See(kTextTooManyTicks);
    SaveData_Inven::Instance()->SetNotify(true);  // a redraw keeps the ticks
    Press("btnOk");
    Press("btnDecompositionComplete");
    Press("btnOk");
    Press("btnCenter");
    // The bag began without powder, so the stock is exactly the yield of 50 ribbons; a 51st would
    // show up here.
    EXPECT_EQ(Have(kPowder), 50 * Row(kRibbon)->decomposition);

    // The 51st ribbon is now the first cell, as worn gear is hidden in this mode. Once it is
    // salvaged too, the text for an empty list appears.
    Press("UIInvenDlg/#0");  // the mode stays on
    Press("btnDecompositionComplete");
    Press("btnOk");
    Press("btnCenter");
    See(kTextNoGear);
    // With nothing ticked, the same button leaves the mode, and the worn gear is listed again.
    Press("btnDecompositionComplete");
    EXPECT_NE(CellOf(50112), nullptr);
    ExpectInStep();
}

TEST_F(BagTest, TheDialogOfAGiftBoxClosesWithTheLastBox) {
    account().AddItem(kGiftBox, 2);
    OpenBag(2);
    // The first press selects the cell and the second, on the chosen cell, opens the item dialog.
    Press("UIInvenDlg/#0");
    Press("UIInvenDlg/#0");
    // Two boxes give two rounds: after the first the dialog stays open for the other box, after
    // the second nothing is left to use and it closes.
    for (bool isLast : {false, true}) {
        Press("btnUse");
        Press("btnOk");
        Press("btnCenter");
        EXPECT_EQ(IsOpen(UIGetDlg::kPath), !isLast);
    }
    ExpectInStep();
}

TEST_F(BagTest, ANameTagChangesTheNameToAnAllowedOne) {
    account().AddItem(kNameTag, 1);
    standin::Guild& guild = account().guilds[0];
    std::swap(guild.members[0].csn, guild.Find(account().csn)->csn);  // the player leads it
    OpenScene();
    // Without this visit the page would first be built after the change and would show the new
    // name anyway. Now it has to replace an old one.
    Press("tab5");  // its page has shown the old name
    OpenBag(2);
    Hold("UIInvenDlg/#0", 0.8f);
    Press("UIGetDlg/btnUse");
    // A single syllable and a name with a space are turned down with different texts. The name
    // dialog stays open behind the message, so the next name can be typed at once.
    for (const auto& [name, refusal] : {std::pair{"한", kTextBadName}, {"a b", kTextBadWord}}) {
        Type("inputNickName", name);
        Press("UINickNameChangeDlg/btnUse");
        See(refusal);
        Press("btnOk");
    }
    // Ten syllables take thirty bytes in UTF-8, so a length counted in bytes would differ from one
    // counted in characters.
    Type("inputNickName", "가나다라마바사아자차");
    Press("UINickNameChangeDlg/btnUse");
    Press("btnOk");
    // Using up the one tag closes the item dialog as well as the name dialog.
    WaitForClosed<UINickNameChangeDlg>();
    WaitForClosed<UIGetDlg>();
    EXPECT_EQ(SaveData_User::Instance()->nickName, "가나다라마바사아자차");
    Press("tab5");
    EXPECT_EQ(TextOf("UIGuildMainDlg/textMaster"), "가나다라마바사아자차");
    ExpectInStep();
}

TEST_F(BagTest, RoutesLeadToTheirScreensAndBack) {
    const struct {
        int32_t item;
        const char* route;
        std::vector<const char*> screens;  ///< where it leads, then where each step back does
    } cases[] = {{kFood, "#0", {"UI/Dlg/UIStageReadyDlg_Renew", DlgPath::kAdventure, DlgPath::kBattleSelect}},
                 {kFood, "#1", {DlgPath::kDaily, DlgPath::kBattleSelect}},
                 {kBottle, "#1", {DlgPath::kEventDaily, DlgPath::kBattleSelect}},
                 {kArenaCoin, "#0", {DlgPath::kPvp, DlgPath::kPvpSelect}},
                 {kAnyPiece, "#0", {kShop}},
                 {kPiece, "#0", {DlgPath::kGacha}},
                 {kRibbon, "#0", {DlgPath::kGacha}},
                 {kPowder, "#0", {DlgPath::kInven}}};
    OpenScene();
    for (const auto& [item, route, screens] : cases) {
        // Returns to the home tab first, so that a failed case doesn't leave its screens under the
        // next one.
        UILobbyScene::Instance()->OpenTabDlg(UILobbyScene::kTabHome, true);
        for (int trip = 0; trip < 2; ++trip) {  // the way back must not grow with each
            UIGetDlg::Show(Row(item));
            See(kTextWhereToGet);
            Press(std::string("attach_get/") + route);
            WaitForClosed<UIGetDlg>();
        }
        // Checks a screen, then steps back from it. The first route of the food passes the stage
        // dialog, the adventure and the battle choice, and one more step reaches home.
        for (const char* screen : screens) {
            EXPECT_TRUE(IsOpen(screen)) << screen;
            Back();
        }
        EXPECT_TRUE(IsOpen(DlgPath::kHome)) << item << route;
    }
}

TEST_F(BagTest, ARouteFromTheBagEndsAtHomeWithNothingLeftOpen) {
    const struct {
        int32_t item;
        int tab;
        const char* route;
        std::vector<const char*> screens;  ///< each is left by its own button
    } cases[] = {{kAnyPiece, 1, "#0", {"UIItemShopDlg_Renew"}},
                 {kPiece, 1, "#0", {"UIRenewGachaDlg"}},
                 {kBottle, 2, "#1", {"UIEventDailyDlg", "UIBattleSelectDlg"}}};
    // These routes start from a cell in the bag, so the items must be owned before the scene
    // opens.
    for (const auto& each : cases) account().AddItem(each.item, 1);
    OpenScene();
    for (const auto& [item, tab, route, screens] : cases) {
        Press("naviBar/tab4");
        Press("UIInvenDlg/tabGroup/tab" + std::to_string(tab));
        Press(CellOf(item));
        Press("UIInvenDlg/btnInfo");
        Press(std::string("attach_get/") + route);
        for (const char* screen : screens) Press(std::string(screen) + "/btnClose");
        EXPECT_TRUE(IsOpen(DlgPath::kHome)) << item;
        // Neither the item dialog nor the bag may wait beneath the screens that were just closed.
        EXPECT_FALSE(IsOpen(UIGetDlg::kPath) || IsOpen(DlgPath::kInven)) << item;
    }
}

// After the route's screen is closed, a single Back must bring the question about quitting. A
// screen left open would use up that key press. The second Back dismisses the question, so the
// other button starts from the same lobby.
TEST_F(BagTest, ARouteLeavesNoScreenBehindThatTheBackKeyWouldHaveToClose) {
    OpenScene();
    for (const char* route : {"btnCommonPieceGet", "btnPieceGet"}) {
        Press("btnZibbet");
        Press(route);
        Press("attach_get/#0");
        Pass(1);
        Press("btnClose");
        WaitFor<UIHomeDlg>();
        Back();
        See(kTextAskQuit);
        Back();
    }
}

TEST_F(BagTest, ARouteThatIsBarredSaysWhy) {
    OpenScene();
    // Takes the hearts from the client after the scene has opened. The route then stops at a
    // message, and confirming it leads to the exchange dialog.
    SaveData_Wealth::Instance()->heart = 0;
    UIGetDlg::Show(Row(kFood));
    Press("attach_get/#0");
    See(kTextNoHearts);
    Press("btnOk");
    Press("UIExchangeDlg/btnClose");
    Press("UIGetDlg/btnClose");

    // Without experience the player falls below the level that the arena route asks for.
    SaveData_User::Instance()->exp = 0;
    UIGetDlg::Show(Row(kArenaCoin));
    Press("attach_get/#0");
    Pass(1);
    EXPECT_TRUE(Sees(kTextOpensAtLevel));
}

TEST_F(BagTest, ARewardShowsItsItemIfItHasOne) {
    OpenScene();
    // The kind decides whether there is an item to show. Experience has none, so nothing opens
    // although kFood is a valid row; gold opens the dialog with the text of its own row.
    UIGetDlg::Show(RewardData(eASSET_KIND::exp, kFood, 1));
    EXPECT_EQ(Shown<UIGetDlg>(), nullptr);
    UIGetDlg::Show(RewardData(eASSET_KIND::gold, kGold, 1));
    See(kTextItemInfo);
    See(Row(kGold)->getDest());
}
