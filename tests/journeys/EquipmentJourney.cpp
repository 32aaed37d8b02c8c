/*
 * Plays the care of gear through the game's own dialogs: feeding, ranking up, wearing, replacing
 * and retitling it. A test first fills account(), the server's side, then opens the scene and
 * presses controls by name, and finally compares the client's SaveData with what the presses
 * should have brought. Held and SetGold reach the client's side only, so a test can make the two
 * differ on purpose. Tests that leave an item altered in that way do not end with ExpectInStep.
 */
#include "../PlayFixture.h"
#include "core/GameText.h"
#include "engine/ui/InputField.h"
#include "screens/collection/bag/UIGetDlg.h"
#include "screens/collection/bag/UIInvenDlg.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/collection/equipment/UIEquipItemExpUpDlg.h"
#include "screens/collection/equipment/UIEquipItemSelectDlg.h"
#include "screens/collection/growth/UITitleChangeDlg.h"
#include "screens/collection/tamer/UIEquipTamerInfoDlg.h"
#include "screens/collection/tamer/UITamerEquipExpDlg.h"
#include "screens/collection/tamer/UITamerEquipGradeUpDlg.h"
#include "screens/collection/tamer/UITamerEquipSelectDlg.h"
#include "screens/collection/user/UIUserInfoDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/TamerPriceTable.h"
#include "tables/item/ItemTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextNoSetBonus = 91, kTextTamerJoins = 1034, kTextAskBuy = 1215,
                  kTextChooseMaterials = 1371, kTextAskChangeTitle = 1372, kTextGradeUpFailed = 1373,
                  kTextNoMaterial = 1375, kTextAskReplace = 1382, kTextAskMeetTamer = 1383,
                  kTextRankUp = 41120;
constexpr int32_t kSmallFood = 3001, kPowder = 3201, kThread = 3202, kRibbon = 50111;
constexpr int32_t kHani = 1, kBori = 2, kWhistleOfHani = 60111, kWhistleOfBori = 60211, kBagOfBori = 60221;
constexpr int32_t kFullExp = 500;  // of tamer equipment with one star

class EquipmentJourney : public PlayFixture {
protected:
    EquipmentJourney() {
        Use("mid");
        // Only worn gear stays, so that the places in a list, such as #0 and #1, depend on what
        // the test itself gives.
        std::erase_if(account().items,
                      [&](const standin::Item& item) { return !account().IsWorn(item.serial); });
    }
    // Adds the item on the server's side and returns its serial, by which Held finds the client's
    // copy. Call it before the scene opens, as the tests here do.
    int64_t Give(int32_t id, int32_t exp = 0) {
        standin::Item& item = account().AddItem(id);
        item.exp = exp;
        return item.serial;
    }
    // The chance counts in thousandths: 1000 makes a rank-up certain and 0 makes it fail, which
    // takes the luck out of a test.
    void SetChance(int32_t id, float perMille) {
        ChangeTables([=](TableMgr& tables) { Edit(tables.itemTable->GetRecord(id)).success = perMille; });
    }
    // Looks the item up anew at each call, so a test sees its present state. The result is null
    // for an item that was used up as material.
    static std::shared_ptr<ItemSaveData> Held(int64_t serial) {
        return SaveData_Inven::Instance()->GetSaveData_ItemSlot(serial);
    }
    static UILobbyScene& lobby() { return *UILobbyScene::Instance(); }
    void OpenBag(int tab) {
        OpenScene();
        Press("naviBar/tab4");
        Press("UIInvenDlg/tabGroup/tab" + std::to_string(tab));
    }
    /// Presses the cell of the item in the dialog T.
    template <class T>
    void PressItem(int64_t serial) {
        // A cell is recognised by the save data it holds and not by its place, so the order of the
        // list does not matter. The return after the first match keeps the test from running into
        // FAIL.
        for (UIItemSlot* cell : WaitFor<T>()->Object()->template GetAllInTree<UIItemSlot>())
            if (cell->IsShown() && cell->getSaveData() == Held(serial)) return Press(cell);
        FAIL() << "no cell shows " << serial;
    }
    static std::string Count() { return Shown<InputField>()->GetText(); }
    // Changes the client's gold and leaves account() as it is. Set it back to account().gold
    // before anything is paid or compared.
    static void SetGold(int64_t gold) { SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::gold, gold); }
};
}  // namespace

TEST_F(EquipmentJourney, APieceGoesFromTheBagToItsNextGrade) {
    const int64_t ribbon = Give(kRibbon);
    account().AddItem(kSmallFood, 500);
    account().AddItem(kPowder, 5);
    OpenBag(0);
    PressItem<UIInvenDlg>(ribbon);
    Press("btnInfo");
    Press("btnEvolution");
    EXPECT_FALSE(CanPress("btnOk")) << "its level is too low";
    Press("UIEquipItemGradeUpDlg/btnClose");

    Press("btnLvUp");
    Press("UIEquipItemExpUpDlg/list/#1");
    EXPECT_FALSE(CanPress("btnExpUp")) << "the player has none of that";
    // Choosing a food sets the count to 1, so one press of btnPlus makes 2.
    Press("UIEquipItemExpUpDlg/list/#0");
    Press("btnPlus");
    EXPECT_EQ(Count(), "2");
    // Holding btnMinus runs the count down, but not below one.
    Hold("btnMinus", 1);
    EXPECT_EQ(Count(), "1");
    // Five seconds are enough to run into the cap. Level 10 is the last of this grade, so after
    // the feeding btnLvUp is dead and the dot invites to the evolution.
    Hold("btnPlus", 5);
    EXPECT_EQ(TextOf("textNextLv"), "Lv.10");
    Press("btnExpUp");
    WaitForClosed<UIEquipItemExpUpDlg>();
    EXPECT_FALSE(CanPress("btnLvUp"));
    EXPECT_TRUE(IsShown("dotEvolution"));

    // The level now suffices, so gold is the one thing that is lacking. The dialog is closed and
    // opened again around each change of gold, so that it starts from the new amount.
    SetGold(0);
    Press("btnEvolution");
    EXPECT_FALSE(CanPress("btnOk"));
    Press("UIEquipItemGradeUpDlg/btnClose");
    SetGold(account().gold);
    Press("btnEvolution");
    Press("btnOk");
    See(kTextRankUp);
    Pass(0.4f);
    Picture("ranked up");
    // The next grade is the next id in the table: 50111 becomes 50112. The piece has room for
    // experience again, so btnLvUp comes back to life.
    EXPECT_EQ(Held(ribbon)->tableIdx, kRibbon + 1);
    EXPECT_TRUE(CanPress("btnLvUp"));
    ExpectInStep();
}

TEST_F(EquipmentJourney, TheCountIsCappedByTheMissingExperience) {
    const int64_t ribbon = Give(kRibbon);
    account().AddItem(kSmallFood, 500);
    OpenScene();
    const auto expOf = [](int level) {
        return TableMgr::Instance()->expTable->GetMaxExp_Equip(eEXP_KIND::item, level);
    };
    // One food is worth 100, and a started hundred takes a whole one. With 250 missing, (250 + 99)
    // / 100 gives 3, since two foods would leave 50 open. The other round starts at the experience
    // of level 8 and has a longer way to go.
    for (const auto& [exp, need] : {std::pair{expOf(8), expOf(10) - expOf(8)}, {expOf(10) - 250, 250}}) {
        // Written to the client's item only, and before the dialog opens, which works out its cap
        // from it. The dialog is closed without feeding, so the server never hears of this number.
        Held(ribbon)->exp = exp;
        lobby().OpenDlg<UIEquipItemExpUpDlg>(Held(ribbon));
        Press("UIEquipItemExpUpDlg/list/#0");
        // Far more than the 500 foods in the bag, and the count must still fall to what the
        // missing experience asks for.
        Shown<InputField>()->SetText("9999");
        EXPECT_EQ(Count(), std::to_string((need + 99) / 100));
        Press("UIEquipItemExpUpDlg/btnClose");
        WaitForClosed<UIEquipItemExpUpDlg>();
    }
}

TEST_F(EquipmentJourney, ACreatureChangesItsGearOnlyWhenTheServerAgrees) {
    const int64_t best = Give(50114), ownedBefore = account().creatures[0].equipment[0];
    OpenScene();
    // IsEquipItem answers with the creature that wears the item, which saves the test from knowing
    // its place on the client's side.
    const auto creature = SaveData_Entity::Instance()->IsEquipItem(ownedBefore);
    auto* dialog = lobby().OpenDlg<UIEquipItemSelectDlg>(creature, 0);
    EXPECT_TRUE(CanPress("btnRemove"));
    Press("UIEquipItemSelectDlg/#2");  // after the two that are worn
    EXPECT_EQ(dialog->getSelectSlot()->getSaveData(), Held(best));

    // Must be set before the press, as it applies to the next request.
    RefuseNext(Code::eOutOfItem);
    Press("btnEquip");
    Confirm(kTextRequestFailed);
    // The refusal leaves the old piece in the slot and the dialog open with its choice intact: the
    // second press of btnEquip follows without choosing again.
    EXPECT_EQ(dialog->getEquipedItem(), Held(ownedBefore));
    Press("btnEquip");
    WaitForClosed<UIEquipItemSelectDlg>();
    EXPECT_EQ(creature->GetItemSaveData(0), Held(best));

    // Taking a piece off leaves null in the slot, not some empty item.
    lobby().OpenDlg<UIEquipItemSelectDlg>(creature, 0);
    Press("btnRemove");
    WaitForClosed<UIEquipItemSelectDlg>();
    EXPECT_EQ(creature->GetItemSaveData(0), nullptr);
    ExpectInStep();
}

TEST_F(EquipmentJourney, TheSummaryOfACreatureFollowsItsSetAndItsOptions) {
    OpenScene();
    const auto creature = SaveData_Entity::Instance()->IsEquipItem(account().creatures[0].equipment[0]);
    lobby().OpenDlg<UIZibbetEquipDlg>(creature, 0, UIZibbetEquipDlg::HideAction());
    Press("UIZibbetEquipDlg/tabGroup/tab1");
    // Counts the lines that tell of a real bonus, from 0 to 2, by adding up two comparisons.
    const auto bonuses = [] {
        return (TextOf("textSetBuff0") != GetText(kTextNoSetBonus)) +
               (TextOf("textSetBuff1") != GetText(kTextNoSetBonus));
    };
    EXPECT_EQ(bonuses(), 2);
    EXPECT_EQ(TextOf("totalStat/textHp"), TextOf("showStat2/textHp"));
    // The number of bonuses that should be left also names the cell: first #2 is taken off and one
    // bonus stays, then #1 and none does. The total of health must then fall to 0.
    for (int left : {1, 0}) {
        Press("UIItemTab/#" + std::to_string(left + 1) + "/btnEquipChange");
        Press("btnRemove");
        WaitForClosed<UIEquipItemSelectDlg>();
        EXPECT_EQ(bonuses(), left);
    }
    EXPECT_EQ(TextOf("totalStat/textHp"), "0");
    // Going through another tab first makes sure that the options are filled on a change of tabs
    // and not just at the opening.
    Press("infoTabs/tab1");
    Press("infoTabs/tab2");
    EXPECT_TRUE(IsShown("options0") && !IsShown("options1"));

    Press("UIItemTab/#0/btnClick");
    Press("btnTitleChange");
    WaitFor<UITitleEquipChangeDlg>();
    ExpectInStep();
}

TEST_F(EquipmentJourney, TheBookOfTamerGearOpensFromAnItemAndLeadsToItsInfo) {
    OpenScene();
    // The reward list stays open beneath the item's dialog, so the book has to open while another
    // popup is there.
    UIPopup::Instance()->OpenRewardListDlg({{eASSET_KIND::item, kRibbon, 1}});
    UIGetDlg::Show(TableMgr::Instance()->itemTable->GetRecord(kRibbon));
    Press("btnBook");
    WaitForClosed<UIGetDlg>();
    Press("UIBookDlg/tabGroup/tab1");
    Press("UIEquipBookSlot/UIItemSlot");
    WaitFor<UIEquipTamerInfoDlg>();
    // The book shows a record of the table and not a piece that the player owns, so there is
    // nothing to level up.
    EXPECT_FALSE(IsShown("btnLvUp"));
}

TEST_F(EquipmentJourney, ASecondTamerIsMetBoughtDressedAndPutInUse) {
    const int64_t whistle = Give(kWhistleOfHani);
    // Enough for the first tamer at 300 but not for the next at 600: the 100 that are left lead to
    // the question about a charge.
    account().diamonds = 400;
    OpenBag(3);
    PressItem<UIInvenDlg>(whistle);
    // The whistle is Hani's, whom the player has not met yet. The bag therefore asks about a
    // meeting and leads to the tamers instead of putting the whistle on.
    Press("btnTamerEquip");
    See(kTextAskMeetTamer);
    Press("btnOk");

    See("1/4");
    Press("UITamerDlg/#1");
    EXPECT_EQ(TextOf("btnBuy/textCost"), "300");
    Press("btnBuy");
    Press("btnOk");
    See(kTextTamerJoins);
    Press("btnOk");
    See("2/4");
    Press("UITamerDlg/#2");
    EXPECT_EQ(TextOf("btnBuy/textCost"), "600");
    Press("btnBuy");
    See(kTextAskCharge);
    Press("btnClose0");

    Press("UITamerDlg/#0");
    Press("btnSelect");
    EXPECT_EQ(SaveData_Tamer::Instance()->select, kHani);
    Press("m_Device/btnClick");
    Press("UITamerEquipSelectDlg/#0");
    EXPECT_FALSE(IsShown("UITamerEquipSelectDlg/#1")) << "the other whistle is Bori's";
    Press("btnEquip");
    See(Held(whistle)->getRecord()->getDest());

    // Closing the tamers must lead back to the bag with the same tab open, as the next press looks
    // for the whistle there.
    Press("UITamerDlg/btnClose");
    EXPECT_EQ(WaitFor<UIInvenDlg>()->getCurType(), UIInvenDlg::eTAB_TYPE::tamerequip);
    PressItem<UIInvenDlg>(whistle);
    Press("btnTamerEquipClear");
    Press("btnOk");
    // No tamer wears the whistle any more, so the search for its wearer finds null.
    EXPECT_EQ(SaveData_Tamer::Instance()->IsEquipItem(whistle), nullptr);
    ExpectInStep();
}

TEST_F(EquipmentJourney, ATamerMayCostAnItem) {
    account().AddItem(kPowder, 5);
    // The player has 5. A price of 6 is shown in red and leads to the charge; a price of 5 is just
    // met and leads to the purchase. The dear one comes first, since the purchase uses up the
    // powder.
    for (int32_t price : {6, 5}) {
        ChangeTables([&](TableMgr& tables) {
            TamerPriceRecord& next = *tables.tamerPriceTable->AddRecord(1);
            next.costType = eASSET_KIND::item, next.costIdx = kPowder, next.costCount = price;
        });
        // The scene is opened anew in each round, after the price has changed.
        OpenScene();
        lobby().OpenDlg(DlgPath::kTamer);
        Press("UITamerDlg/#1");
        EXPECT_EQ(IsRed("btnBuy/textCost"), price > 5);
        Press("btnBuy");
        Confirm(price > 5 ? kTextAskCharge : kTextAskBuy);
    }
    See(kTextTamerJoins);
    EXPECT_EQ(SaveData_Inven::Instance()->GetHaveCount(kPowder), 0);
    ExpectInStep();
}

TEST_F(EquipmentJourney, ADeviceIsFedInBothWaysAndRankedUpWithItsTwin) {
    const int64_t device = account().tamers[kBori].equipment[0];  // it has 200 of 500
    for (int i = 0; i < 4; ++i) Give(kWhistleOfHani);
    // The twin is the material for the rank-up at the end, so it must not be among the spares that
    // are fed before.
    Give(kWhistleOfBori, kFullExp);
    account().AddItem(kThread, 50);
    SetChance(kWhistleOfBori, 1000);
    OpenScene();
    lobby().OpenDlg(DlgPath::kUserInfo);
    Press("equipSlot0/btnClick");
    EXPECT_FALSE(CanPress("btnEvolution"));
    Press("btnLvUp");
    // Ticks a spare and leaves without feeding. On the next visit the tick must be gone, or the
    // player would feed away something chosen long ago.
    Press("spareList/#1");
    Press("UITamerEquipExpDlg/btnClose");
    Press("btnLvUp");
    EXPECT_FALSE(CanPress("btnFeed")) << "it was ticked at an earlier visit";

    // Each of these is worth 100. Three of them fill 200 up to 500, so the fourth is refused. The
    // second press of #3 unticks it, and the two that remain bring 400.
    for (const char* cell : {"#1", "#2", "#3", "#4", "#3"}) Press(std::string("spareList/") + cell);
    Press("btnFeed");  // the fourth tick was one too many, and the third was taken back
    Press("btnOk");
    See("400 / 500");
    Press("UITamerEquipExpDlg/tab1");
    Press("tabMat/#0");
    // With 400 of 500 a single thread is enough, so holding btnPlus must not move the count past
    // 1, though there are 50.
    Hold("btnPlus", 2);
    EXPECT_EQ(Count(), "1") << "one fills it";
    Press("btnExpUp");

    Press("UITamerEquipExpDlg/btnUpgrade");
    // Pressed before a material is chosen, to see that the dialog asks for one and sends nothing
    // away.
    Press("UITamerEquipGradeUpDlg/btnUpgrade");
    See(kTextChooseMaterials);
    Press("btnOk");
    Press("UITamerEquipGradeUpDlg/list/#0");
    // Gold is taken away only after the material is ticked, so that the refusal can have no other
    // reason.
    SetGold(0);
    Press("UITamerEquipGradeUpDlg/btnUpgrade");
    See(kTextAskCharge);
    EXPECT_TRUE(IsRed("UITamerEquipGradeUpDlg/textCost"));
    PressText(kTextCancel);
    SetGold(account().gold);
    Press("UITamerEquipGradeUpDlg/btnUpgrade");
    Press("UIItemGradeUpDlg/btnOk");
    WaitForClosed<UITamerEquipGradeUpDlg>();
    // The rank-up moves the device to the next id, 60211 to 60212, under the same serial. Its
    // experience starts again from 0 against a higher mark.
    EXPECT_EQ(Held(device)->tableIdx, kWhistleOfBori + 1);
    See("0 / 1500");
    ExpectInStep();
}

TEST_F(EquipmentJourney, ARankUpMayFailAndMayBringNewOptions) {
    const int64_t bag = Give(kBagOfBori, kFullExp);
    std::vector<int64_t> spares(4);
    // The spares are full as well, and each attempt below takes one of them as its material.
    for (int64_t& spare : spares) spare = Give(kBagOfBori, kFullExp);
    SetChance(kBagOfBori, 0);
    OpenScene();
    lobby().OpenDlg<UIEquipTamerInfoDlg>(Held(bag));
    Press("btnEvolution");
    Press("UITamerEquipGradeUpDlg/list/#0");
    // Goes as far as the question about new options and leaves it open. The material must be
    // ticked already, and the caller has to answer or leave.
    const auto ask = [&] {
        Press("UITamerEquipGradeUpDlg/btnUpgrade");
        Press("UIItemGradeUpDlg/btnOk");
        See(kTextAskChangeTitle);
    };
    const int64_t gold = account().gold;
    // The player can leave the question by going back, by its close button, or because all popups
    // are closed from elsewhere.
    const std::function<void()> waysOut[] = {[&] { Back(); }, [&] { Press("UIGradeUpTitleDlg/btnClose"); },
                                             [] { UIPopup::Instance()->AllClose(); }};
    // The dialog beneath stays open with its material ticked, which is why ask can be repeated
    // without choosing again.
    for (const auto& leave : waysOut) {
        ask();
        leave();
        WaitForClosed<UIGradeUpTitleDlg>();
        // Gives a request that was sent by mistake the time to be answered. Without this the gold
        // might be compared too early and the mistake go unseen.
        Settle();
        EXPECT_EQ(account().gold, gold) << "only the two answers rank up";
    }

    ask();
    Press("UIGradeUpTitleDlg/btnOk");
    See(kTextGradeUpFailed);
    Press("btnOk");
    EXPECT_EQ(Held(bag)->tableIdx, kBagOfBori);

    SetChance(kBagOfBori, 1000);
    // The failed attempt has ended the earlier choice of material, so it is made once more.
    Press("UITamerEquipGradeUpDlg/list/#0");
    ask();
    Press("UIGradeUpTitleDlg/btnOk");
    WaitForClosed<UITamerEquipGradeUpDlg>();
    EXPECT_EQ(Held(bag)->tableIdx, kBagOfBori + 1);
    // btnOk ranks up and accepts new options, so the first title is no longer empty. The other
    // answer, btnKeep, is tried below on a bag without options and must leave them empty.
    EXPECT_FALSE(ItemTitleData::IsEmpty(Held(bag)->GetTitleData(0)));

    // The place #0 did not tell which spares were taken, so those that Held no longer finds are
    // dropped. Two have to be left: one to rank up and one as its material.
    std::erase_if(spares, [this](int64_t spare) { return !Held(spare); });
    lobby().OpenDlg<UITamerEquipGradeUpDlg>(Held(spares.at(0)));
    Press("UITamerEquipGradeUpDlg/list/#0");
    ask();
    Press("UIGradeUpTitleDlg/btnKeep");
    WaitForClosed<UITamerEquipGradeUpDlg>();
    EXPECT_EQ(Held(spares[0])->tableIdx, kBagOfBori + 1);
    EXPECT_TRUE(ItemTitleData::IsEmpty(Held(spares[0])->GetTitleData(0)));
    ExpectInStep();
}

TEST_F(EquipmentJourney, ATamersBagIsReplacedAndRetitledFromTheUserInfo) {
    const int64_t bag = Give(kBagOfBori, kFullExp), spare = Give(kBagOfBori);
    OpenBag(3);
    PressItem<UIInvenDlg>(bag);
    // The tamer wears a bag already, so the game asks before it replaces that one.
    Press("btnTamerEquip");
    See(kTextAskReplace);
    Press("btnOk");

    lobby().OpenDlg(DlgPath::kUserInfo);
    Press("equipSlot1/btnEquipChange");
    Press("btnReroll");
    Settle();
    EXPECT_FALSE(ItemTitleData::IsEmpty(Held(bag)->GetTitleData(0)));
    Press("UITamerEquipSelectDlg/btnInfo");
    // The worn bag is full, but the spare has no experience. What stops the rank-up is therefore
    // the material and not the bag itself.
    Press("btnEvolution");
    See(kTextNoMaterial);
    Press("btnOk");
    Press("UIEquipTamerInfoDlg/btnClose");

    PressItem<UITamerEquipSelectDlg>(spare);
    Press("btnReroll");
    Settle();
    EXPECT_EQ(Shown<UITamerEquipSelectDlg>()->getSelectSlot()->getSaveData(), Held(spare))
        << "another press would change the bag that is worn";
    Press("UITamerEquipSelectDlg/btnClose");
    WaitFor<UIUserInfoDlg>();
    ExpectInStep();
}

TEST_F(EquipmentJourney, TheTamerInfoForgetsItsOtherMode) {
    const int64_t whistle = Give(kWhistleOfHani);
    OpenScene();
    auto* dialog = lobby().OpenDlg<UIEquipTamerInfoDlg>(Held(whistle));
    const ItemRecord* bag = TableMgr::Instance()->itemTable->GetRecord(kBagOfBori);
    // Without a skill in the table, the text of the skill must vanish. Had it been left over from
    // the whistle, this would show it.
    ChangeTables([](TableMgr& tables) { Edit(tables.itemTable->GetRecord(kBagOfBori)).skillIdx = 0; });
    dialog->Open(bag);
    // A notification refreshes the open dialog. It must stay with the record and not bring back
    // the controls of an owned item.
    SaveData_Inven::Instance()->SetNotify(true);
    EXPECT_FALSE(IsShown("UIEquipTamerInfoDlg/btnLeft") || IsShown("btnLvUp") || IsShown("textSkill"));
    // Three steps lead to the last rank, where btnRight goes away.
    for (int i = 0; i < 3; ++i) Press("UIEquipTamerInfoDlg/btnRight");
    EXPECT_EQ(TextOf("UIEquipTamerInfoDlg/textName"), bag->getName());
    EXPECT_FALSE(IsShown("UIEquipTamerInfoDlg/btnRight"));

    // The way back counts too: the arrows of the record are gone and the whistle can be levelled
    // up again.
    dialog->Open(Held(whistle));
    EXPECT_FALSE(IsShown("UIEquipTamerInfoDlg/btnLeft"));
    EXPECT_TRUE(CanPress("btnLvUp"));
}

TEST_F(EquipmentJourney, TamerGearThatTheTablesLackBreaksNoDialog) {
    constexpr int32_t kLost = 69999;
    const int64_t whistle = Give(kWhistleOfHani), lost = Give(kBagOfBori);
    OpenScene();
    // Only the client's item gets the unknown id, and only after the scene is open, so that
    // loading is not what is tested.
    Held(lost)->tableIdx = kLost;
    auto* info = lobby().OpenDlg<UIEquipTamerInfoDlg>(TableMgr::Instance()->itemTable->GetRecord(kBagOfBori));
    info->Open(Held(lost));
    Press("UIEquipTamerInfoDlg/btnRight");

    info->Open(Held(whistle));
    Press("btnLvUp");
    Held(whistle)->tableIdx = kLost;  // an answer brought a rank that only the server knows
    // The notification makes the open dialog look at its item again. As no record is found, the
    // dialog has to close by itself.
    SaveData_Inven::Instance()->SetNotify(true);
    WaitForClosed<UITamerEquipExpDlg>();

    // The known id is put back first, so that the next dialog opens in the normal way and loses
    // its record while it is open.
    Held(whistle)->tableIdx = kWhistleOfHani;
    lobby().OpenDlg<UITamerEquipGradeUpDlg>(Held(whistle));
    Held(whistle)->tableIdx = kLost;
    SaveData_Inven::Instance()->SetNotify(true);
    WaitForClosed<UITamerEquipGradeUpDlg>();
}
