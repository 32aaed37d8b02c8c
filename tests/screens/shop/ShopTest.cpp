#include "../../PlayFixture.h"
#include "base/ResUtil.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "core/SettingData.h"
#include "core/Util.h"
#include "core/rules/AssetDefine.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/attendance/UIAttendPage.h"
#include "screens/shop/boxes/UIContent_TimeBox.h"
#include "screens/shop/boxes/UITimeBoxRewardDlg.h"
#include "screens/shop/boxes/UITimeBoxSendDlg.h"
#include "screens/shop/store/ShopOffer.h"
#include "screens/shop/store/UIBuyDlg.h"
#include "screens/shop/store/UIEventShopDlg.h"
#include "standin/Days.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Wealth.h"
#include "state/device/SaveData_Option.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Shop.h"
#include "tables/TableMgr.h"
#include "tables/event/AttendanceTable.h"
#include "tables/item/RewardTable.h"
#include "tables/shop/EventShopListTable.h"
#include "tables/shop/EventShopTabTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/shop/ShopTabTable.h"
#include "tables/stage/StageTable.h"
#include "ui/CostColor.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextNotForSale = 1238, kTextFromTheBox = 617, kTextTimeBoxes = 2500028;
constexpr int32_t kTextTimeBoxTip = 2500058;
constexpr int32_t kTextBought = 41406, kTextReady = 41412, kTextNothingOnSale = 41407;
constexpr int32_t kDailyTab = 1, kFoodOffer = 3001, kWeeklyPass = 4502, kFood = 3002;
constexpr int32_t kTextFreeBagSlots = 1283, kTextNoMileage = 1277, kTextShortOfItem = 743;
constexpr int32_t kTextLimitReached = 1021070, kTextEnded = 1021071, kTextContents = 524,
                  kTextNewGoods = 1405;
constexpr int32_t kSmallBundleOffer = 3103, kGlimPieces = 1001, kRibbon = 50111, kArenaCoins = 90006;

class ShopTest : public PlayFixture {
protected:
    ShopTest() : PlayFixture({.width = 960}) {  // the narrowest screen hides the most
        Use("mid");
        Manager::Instance()->settingData->isShowPvpRank = false;  // its banner would cover the pictures
    }
    void OpenFromHome(const char* button) {
        OpenScene();
        Press(button);
    }
    void OpenTimeBoxes() {
        OpenFromHome("btnZeroShop");
        Press("tabScroll/'Time boxes'");
    }
    // Edits the existing row of the food offer: fields that the change leaves alone keep their
    // values, so a test names just those it depends on.
    void ChangeFoodOffer(const std::function<void(ShopListRecord&)>& change) {
        ChangeTables([&](TableMgr& tables) { change(*tables.shopListTable->AddRecord(kFoodOffer)); });
    }
    /// Presses each control in turn, from the home page.
    void Walk(const std::vector<const char*>& way) {
        OpenScene();
        for (const char* control : way) Press(control);
    }
};
}  // namespace

TEST_F(ShopTest, ASalePriceIsPaidExactlyAndOnceAndASoldOutOfferGoesLast) {
    // 30 percent off 1000 leaves 700, the whole purse. As one of the two purchases is already
    // made, this one also uses up the limit.
    ChangeFoodOffer(
        [](ShopListRecord& offer) { offer.cost = 1000, offer.sale = 30, offer.maxbuy = 2; });  // one is gone
    account().diamonds = 700;
    OpenFromHome("btnShop");
    const int before = Have(kFood);
    EXPECT_EQ(TextOf("offers/#0/TextSaleCost"), "700");
    Press("offers/#0");
    EXPECT_EQ(TextOf("UIShopBuyDlg/textCost"), "700");
    // The late answer keeps the first purchase pending while the second tap arrives. The purse
    // ends at 0 and the food grows by one lot of 5, so the tap must not buy again.
    standIn().faults.Add({.kind = Fault::delay, .value = 40});
    Press("BtnBuy");
    Tap("BtnBuy");
    See(kTextBought);
    EXPECT_EQ(account().diamonds, 0);
    EXPECT_EQ(Have(kFood), before + 5);
    EXPECT_EQ(ShopOffer::Listed(kDailyTab).back()->index, kFoodOffer);

    Press("UIShopBuyDlg/btnClose0");
    // Row 0 now holds another offer, because the sold-out one went to the end. So this message is
    // about diamonds and not about the limit.
    Press("offers/#0");
    See(kTextAskCharge);
    EXPECT_FALSE(Shown<UIShopBuyDlg>());
    ExpectInStep();
}

TEST_F(ShopTest, WhatEndsOnScreenSaysSoCostsNothingAndLeavesAWayOut) {
    // Each case holds the way to a control, the control whose request is refused, and the refusal.
    // Two codes have to lead to the same text: one for a time that has not begun and one for a
    // time that is over.
    const std::tuple<std::vector<const char*>, const char*, Code> cases[] = {
        {{"btnZeroShop", "btnOpenLucky"}, "btnOk", Code::eTimeNotStart},
        {{"btnCostEvent"}, "list/#0", Code::eTimeEnd},
        {{"btnEventGacha"}, "BtnPick_1", Code::eTimeEnd},
        {{"btnAdventure", "btnMat", "UIEventDailyDlg/btnStart"}, "BtnStart", Code::eTimeEnd},
        {{"btnShop", "offers/#0"}, "BtnBuy", Code::eTimeEnd},
    };
    Use("rich");
    for (const auto& [way, last, refusal] : cases) {
        SCOPED_TRACE(way.front());
        Walk(way);
        RefuseNext(refusal);
        Press(last);
        Confirm(kTextEnded);
    }
    EXPECT_FALSE(Sees(kTextBought));
    Press("UIShopBuyDlg/btnClose");
    Press("UIItemShopDlg_Renew/btnClose");
    EXPECT_TRUE(CanPress("btnShop"));
    ExpectInStep();
}

TEST_F(ShopTest, AShopWithoutTabsSelectsNothing) {
    OpenScene();
    // There is no tab to select in this shop, so the selection has to come back false and the
    // first page has to stay hidden.
    EXPECT_FALSE(
        UILobbyScene::Instance()->OpenDlg<UIItemShopDlg_Renew>(eSHOP_TAB::event2)->SelectTabRecord());
    EXPECT_FALSE(IsShown("UIItemShopDlg_Renew/page0"));
}

TEST_F(ShopTest, APassIsBoughtOnceAndGivesTodaysStamp) {
    // Only the discount is set and the cost stays as the table has it. A price of 140 at 30
    // percent off means a cost of 200.
    ChangeTables([](TableMgr& tables) { tables.shopListTable->AddRecord(kWeeklyPass)->sale = 30; });
    account().diamonds = 140;  // exactly enough
    OpenFromHome("btnShop");
    Press("tabScroll/'Stamps'");
    // This scrolls the list away from its top, where the position is 1. The wealth notice that
    // follows must not throw the list back, so the position has to stay below 0.9.
    Swipe("slotScroll", {0, 200});
    SaveData_Wealth::Instance()->SetNotify(true);
    Pass(0.1f);
    EXPECT_LT(Shown<UIAttendNormalDlg>()->Object()->GetInTree<ScrollView>()->VerticalPosition(), 0.9f);

    Press("Attach_Tab/#1");
    EXPECT_EQ(TextOf("btnBuy/textCost"), "140");
    Press("btnBuy");
    Press("btnOk");
    Press("btnOk");
    // Buying leaves today's stamp untaken. The dot shows it on the pass and on the shop's tab
    // until btnReward takes the stamp.
    EXPECT_TRUE(IsShown("Attach_Tab/#1/dot") && IsShown("tabScroll/dot"));
    Press("btnReward");
    EXPECT_FALSE(IsShown("Attach_Tab/#1/dot") || IsShown("btnBuy"));
    const auto type = SaveData_Attendance::GetAttenType(eRATION_TYPE::ration_week);
    EXPECT_TRUE(SaveData_Attendance::Instance()->GetAttendData(type, kWeeklyPass)->isReceive);
    ExpectInStep();
}

TEST_F(ShopTest, TheExchangeSellsHeartsAtTheirSalePriceUpToItsLimit) {
    ChangeTables([](TableMgr& tables) {
        ShopListRecord& hearts = *tables.shopListTable->AddRecord(1001);
        // 70 percent off 100 leaves 30, so 60 diamonds would pay twice. With maxbuy at 1 it is the
        // limit that stops the second press, and 30 diamonds remain.
        hearts.cost = 100, hearts.sale = 70, hearts.maxbuy = 1;
    });
    account().diamonds = 60;  // exactly enough for two
    OpenScene();
    UILobbyScene::Instance()->OpenChargeHeart();
    EXPECT_EQ(TextOf("UIExchangeDlg/textCost"), "30");
    EXPECT_FALSE(IsRed("UIExchangeDlg/textCost"));
    Press("btnBuy");
    Press("UIDetailDlg/btnClose");
    EXPECT_TRUE(TextOf("UIExchangeDlg/textDest").ends_with(": 0")) << "no purchase is left";
    Press("btnBuy");
    See(kTextNotForSale);
    EXPECT_EQ(account().diamonds, 30);
    ExpectInStep();
}

TEST_F(ShopTest, AMarketSellsASlotOnceUntilItIsRenewed) {
    OpenFromHome("btnEventShop");
    Press("tabScroll/'Village market'");
    const int64_t before = account().gold;
    Press("goods/#2");
    const std::string price = TextOf("UIBuyDlg/textCost");
    Press("BtnBuy");
    EXPECT_EQ(price, Util::GetGoldText(before - account().gold));
    EXPECT_EQ(price, TextOf("goods/#2/textCost"));
    Press("UIBuyDlg/btnClose0");
    EXPECT_TRUE(IsShown("goods/#2/objSoldOut"));
    EXPECT_EQ(FindAll("objSoldOut").size(), 1u);

    const int64_t gold = account().gold;
    // A sold-out slot still opens its dialog and sends the purchase, so the server's refusal is
    // expected here. It has to end in a message and leave the gold as it was.
    ExpectRefusal(Code::eMaxLimit);
    Press("goods/#2");
    Press("BtnBuy");
    See(kTextLimitReached);
    EXPECT_EQ(account().gold, gold);
    Press("btnOk");
    Press("UIBuyDlg/btnClose");

    Press("btnReset");
    Press("btnOk");
    EXPECT_FALSE(IsShown("objSoldOut"));
    ExpectInStep();
}

TEST_F(ShopTest, AtMidnightAMarketShowsItsNewGoodsAndNoQuestionAboutTheOldOnesCosts) {
    for (const char* question : {"goods/#0", "btnReset"}) {
        // Each round starts ten seconds before midnight with the account set up again and a new
        // login, first with the purchase dialog open, then with the question about renewing.
        SetClock({2025, 6, 17, 23, 59, 50});
        Use("mid");
        LogIn();
        OpenFromHome("btnEventShop");
        const int64_t diamonds = account().diamonds;
        Press(question);
        // The clock reaches midnight here. The two seconds after it give the screen time to notice
        // and to close what still asks about the old goods.
        Skip(10);
        Pass(2);
        if (Shown<UIMsgBoxDlg>()) Press("btnOk");
        EXPECT_FALSE(Shown<UIBuyDlg>() || Sees(kTextNewGoods));
        EXPECT_EQ(account().diamonds, diamonds);
    }
    Press("goods/#0");
    Press("BtnBuy");
    See(kTextBought);
    ExpectInStep();
}

TEST_F(ShopTest, AMarketSellsPiecesUnderTheFaceThatTheyAreNamedAfter) {
    ChangeTables([](TableMgr& tables) {
        for (const auto* row : tables.eventShopListTable->getRecordList()) Edit(row).itemIdx = kGlimPieces;
    });
    OpenFromHome("btnEventShop");
    EXPECT_TRUE(TextOf("goods/#0/textName").starts_with("Glimmer")) << "the form that the player has";
    EXPECT_EQ(FindAll("goods/#0/imgItem")[0]->Get<Image>()->GetSprite(),
              ResUtil::Load<Sprite>("Icon/Creature/Glimmer"));
}

TEST_F(ShopTest, AMarketOpensOnTheTabAskedForAndSaysWhenItIsRefused) {
    constexpr int32_t kFestival = 1, kGuildMarket = 4;
    // Ends a market by giving its window no length. Its record stays, but its tab goes.
    const auto end = [this](int32_t market) {
        ChangeTables([=](TableMgr& tables) {
            SystemTimeRecord& window = tables.eventShopTabTable->AddRecord(market)->systemTime;
            window.endTime = window.startTime;
        });
    };
    end(kFestival);  // the others move up
    OpenFromHome("btnEventShop");
    Press("UIEventShopDlg/btnClose");
    WaitForClosed<UIEventShopDlg>();
    RefuseNext(Code::eTimeEnd);
    UILobbyScene::Instance()->OpenDlg<UIEventShopDlg>(kGuildMarket);
    See(kTextNothingOnSale);
    // Without market 1, market 4 stands in row 2. Its tab is selected although its goods were
    // refused, and btnReset is hidden as there is nothing to renew.
    EXPECT_EQ(TextOf("tabScroll/#2"), "Guild market");
    EXPECT_TRUE(IsShown("tabScroll/#2/imgSelect"));
    EXPECT_FALSE(IsShown("btnReset"));
    Press("tabScroll/'Village market'");
    EXPECT_TRUE(IsShown("goods/#0") && CanPress("btnReset"));

    Press("UIEventShopDlg/btnClose");
    WaitForClosed<UIEventShopDlg>();
    end(kGuildMarket);
    // The market asked for has now ended too, so the dialog falls back to the first tab and shows
    // its goods.
    UILobbyScene::Instance()->OpenDlg<UIEventShopDlg>(kGuildMarket);
    EXPECT_TRUE(IsShown("tabScroll/#0/imgSelect") && IsShown("goods/#0"));
}

TEST_F(ShopTest, ACreatureHasItsNameAndItsFaceWhereverItIsSoldOrGiven) {
    constexpr int32_t kMorchi = 10142, kFirstOfJune = 601, kFirstStage = 10101, kItsReward = 1010101;
    ChangeTables([](TableMgr& tables) {
        const RewardData creature{eASSET_KIND::zibbet, kMorchi, 1};
        for (int32_t id : {kFoodOffer, kSmallBundleOffer}) {
            ShopListRecord& offer = *tables.shopListTable->AddRecord(id);
            // With a titleIdx of 0 the offer has no title of its own, so its name has to come from
            // the reward.
            offer.reward = creature, offer.titleIdx = 0;
        }
        AttendanceRecord& day = *tables.attendanceTable->AddRecord(kFirstOfJune);
        day.itemKind = creature.rewardKind, day.itemValue = kMorchi, day.itemCount = 1;
        tables.rewardTable->AddRecord(kItsReward)->rewardList = {creature};
    });
    const auto expectFace = [](const char* picture) {
        EXPECT_EQ(FindAll(picture).at(0)->Get<Image>()->GetSprite(),
                  ResUtil::Load<Sprite>("Icon/Creature/Morchi"));
    };
    const std::string morchi = AssetDefine::GetName(eASSET_KIND::zibbet, kMorchi);
    // Each place gives the way, the label and the picture. The last way has to end in the purchase
    // dialog, because BtnBuy is pressed there after the loop.
    const std::tuple<std::vector<const char*>, const char*, const char*> places[] = {
        {{"btnBonus"}, "slotScroll/#0/textAmount", "slotScroll/#0/icon"},
        {{"btnZeroShop", "tabScroll/#2"}, "offers/#0/textName", "offers/#0/icon"},
        {{"btnShop"}, "offers/#0/TextName", "offers/#0/icon"},
        {{"btnShop", "offers/#0"}, "UIShopBuyDlg/TextItemName", "UIShopBuyDlg/ImgItem"},
    };
    for (const auto& [way, name, picture] : places) {
        SCOPED_TRACE(name);
        Walk(way);
        EXPECT_TRUE(TextOf(name).starts_with(morchi)) << TextOf(name);
        expectFace(picture);
        EXPECT_FALSE(IsShown("offers/#0/SoldOut"));
    }
    Press("BtnBuy");
    See(kTextBought);
    EXPECT_TRUE(std::ranges::count(account().creatures, kMorchi, &standin::Creature::id));
    ExpectInStep();

    OpenScene();
    UILobbyScene::Instance()->OpenStageReadyDlg(TableMgr::Instance()->stageTable->GetRecord(kFirstStage));
    Pass(0.5f);
    expectFace("Attach_Reward/icon");
    Picture("the ready screen");
}

TEST_F(ShopTest, SoulsAndHeartsPayWhereTheirItemIsThePrice) {
    constexpr int32_t kHearts = 90003, kSouls = 90008;
    ChangeTables([](TableMgr& tables) {
        ShopListRecord& offer = *tables.shopListTable->AddRecord(kFoodOffer);
        // In the shop table costValue names the item and cost holds the amount. In the market
        // table costIdx names the item and costValue holds the amount, so the same field name
        // means two things.
        offer.costKind = eASSET_KIND::item, offer.costValue = kSouls, offer.cost = 600, offer.sale = 0;
        for (const auto* row : tables.eventShopListTable->getRecordList())
            Edit(row).costKind = eASSET_KIND::item, Edit(row).costIdx = kHearts, Edit(row).costValue = 40;
        for (const auto* tab : tables.eventShopTabTable->getRecordList())
            Edit(tab).resetCostIdx = kHearts, Edit(tab).resetCostValue = 20;
    });
    // 600 souls pay for one purchase, and the second is refused. 60 hearts pay for one slot at 40
    // and one renewal at 20, which ends at exactly 0.
    account().souls = 600;
    account().stamina = 60;
    OpenFromHome("btnShop");
    Press("offers/#0");
    Press("BtnBuy");
    See(kTextBought);
    EXPECT_EQ(account().souls, 0);
    Press("UIShopBuyDlg/btnClose0");
    Press("offers/#0");
    See(kTextShortOf);
    ExpectInStep();

    Walk({"btnEventShop"});
    EXPECT_FALSE(IsRed("goods/#0/textCost"));
    Press("goods/#0");
    Press("BtnBuy");
    See(kTextBought);
    // The account keeps hearts as stamina and the client's state keeps them as heart, so this
    // reads the client's count.
    EXPECT_EQ(SaveData_Wealth::Instance()->heart, 20);
    Press("UIBuyDlg/btnClose0");
    Press("btnReset");
    Press("btnOk");
    EXPECT_FALSE(IsShown("objSoldOut"));
    EXPECT_EQ(SaveData_Wealth::Instance()->heart, 0);
    ExpectInStep();
}

TEST_F(ShopTest, AnEmptyPurseIsToldAndNothingIsBought) {
    struct Case {
        std::vector<const char*> way;
        int32_t text;
        const char* redPrice = nullptr;
    };
    const Case cases[] = {
        {{"btnShop", "tabScroll/'Mileage'", "offers/#0"}, kTextNoMileage},
        {{"btnShop", "tabScroll/'Stamps'", "Attach_Tab/#1", "btnBuy"}, kTextAskCharge, "btnBuy/textCost"},
        {{"btnEventShop", "goods/#0"}, kTextAskCharge, "btnReset/textCost"},
        {{"btnEventShop", "btnReset", "btnOk"}, kTextShortOf},
        {{"btnEventShop", "tabScroll/'Arena market'", "goods/#0"}, kTextShortOfItem},
        {{"btnZeroShop", "btnOpenLucky"}, kTextAskCharge, "btnOpenLucky/textCost"},
        {{"btnZeroShop", "tabScroll/'Time boxes'", "attachSlot/#1", "btnOpen", "btnOk"},
         kTextAskCharge,
         "btnOpen/textCost"},
        {{"btnZeroShop", "tabScroll/'Payback shop'", "btnBuy"}, kTextAskCharge},
    };
    Use("rich");
    account().diamonds = account().coins = account().mileage = 0;
    account().SetCount(kArenaCoins, 0);
    // A pass that is already bought shows no btnBuy, so the boards that come from a product are
    // taken away first.
    std::erase_if(account().boards, [](const standin::Board& board) { return board.product != 0; });
    ExpectRefusal(Code::eOutOfGold);
    for (const Case& test : cases) {
        SCOPED_TRACE(test.way.back());
        Walk(test.way);
        See(test.text);
        EXPECT_TRUE(!test.redPrice || IsRed(test.redPrice));
    }
    ExpectInStep();
}

TEST_F(ShopTest, AnOverfullBagStopsEachPurchase) {
    // A full bag does not stop a time box from being started. So the last way presses btnOpen and
    // btnOk twice: the first pair starts the box, and the second tries to open it and meets the
    // refusal.
    const std::pair<std::vector<const char*>, int32_t> cases[] = {
        {{"btnShop", "offers/#0"}, kTextBagFull},
        {{"btnEventShop", "goods/#0"}, kTextBagFull},
        {{"btnZeroShop", "tabScroll/'Payback shop'", "btnBuy"}, kTextBagFull},
        {{"btnZeroShop", "tabScroll/'Time boxes'", "btnOpen", "btnOk", "btnOpen", "btnOk"},
         kTextFreeBagSlots},
    };
    while (std::ssize(account().items) <= 200) account().AddItem(kRibbon);
    const int64_t diamonds = account().diamonds;
    for (const auto& [way, text] : cases) {
        SCOPED_TRACE(way.front());
        Walk(way);
        See(text);
    }
    EXPECT_EQ(account().diamonds, diamonds);
}

TEST_F(ShopTest, HoldingAnOfferShowsItsContentsOrWhereElseToGetIt) {
    ChangeTables([](TableMgr& tables) {
        // An offer that gives a single item tells where else to get it. The offer in row 1 is left
        // as it is and shows its contents.
        tables.shopListTable->AddRecord(kSmallBundleOffer)->reward = {eASSET_KIND::item, kFood, 1};
    });
    Walk({"btnZeroShop", "tabScroll/'Payback shop'"});
    Hold("offers/#0", 1.5f);
    Press("UIGetDlg/btnClose");
    Hold("offers/#1", 1.5f);
    See(kTextContents);
}

TEST_F(ShopTest, ABoxThatWasJustWonOpensForDiamondsIfTheyAreEnough) {
    const standin::TimeBox box = account().timeBoxes.back();
    // Each try logs in anew, so that it starts from the diamonds just set. The dialog is opened
    // directly, as no battle is played here.
    const auto open = [&] {
        LogIn();
        OpenScene();
        UIPopup::Instance()
            ->GetDlg<UITimeBoxRewardDlg>(UITimeBoxRewardDlg::kPath)
            ->Open(box.serial, box.item);
        Press("btnOpen");
        Press("btnOk");
    };
    const int64_t diamonds = std::exchange(account().diamonds, 0);
    open();
    See(kTextNoDiamonds);
    EXPECT_EQ(account().timeBoxes.back().serial, box.serial);

    account().diamonds = diamonds;
    open();
    Press("btnCenter");
    WaitForClosed<UITimeBoxRewardDlg>();
    EXPECT_FALSE(std::ranges::count(account().timeBoxes, box.serial, &standin::TimeBox::serial));
    ExpectInStep();
}

TEST_F(ShopTest, ANewPlayerFindsSomethingInEachScreenOnAnyDate) {
    // The row in a path also sets a least length: #29 needs 30 slots and #27 needs 28.
    const std::pair<std::vector<const char*>, const char*> screens[] = {
        {{"btnShop"}, "offers/#0"},
        {{"btnShop", "tabScroll/'Stamps'"}, "slotScroll/#29"},
        {{"btnEventShop"}, "goods/#0"},
        {{"btnZeroShop"}, "prizes/#0"},
        {{"btnZeroShop", "tabScroll/'Time boxes'"}, "attachSlot/#0"},
        {{"btnZeroShop", "tabScroll/'Payback shop'"}, "offers/#0"},
        {{"btnGacha"}, "btn10"},
        {{"btnEventGacha"}, "BtnPick_1"},
        {{"btnBonus"}, "slotScroll/#27"},
        {{"btnCostEvent"}, "list/#0"},
        {{"btnNotice"}, "UINoticeDlg/list/#0"},
        {{"tab3"}, "list/#0"},
        {{"tab2"}, "list/#0"},
    };
    // Copied before Use("fresh") replaces the account. The newcomer takes over its tutorial
    // progress, so that no tutorial gets in the way of the presses below.
    const standin::Account veteran = account();
    // The last day of a year and a leap day, many years apart, show whether a screen depends on
    // fixed dates or on the length of a month.
    for (const char* date : {"2023-12-31 12:00", "2044-02-29 06:00"}) {
        SetClock(*DateTime::Parse(date));
        Use("fresh");
        standin::CreateCharacter(standIn().Now(), account(), "Newcomer", veteran.tamer);
        account().tutorialStep = veteran.tutorialStep;
        account().subTutorials = veteran.subTutorials;
        for (standin::Board& board : account().boards) board.isTaken = true;
        LogIn();
        OpenScene();
        for (const auto& [way, content] : screens) {
            SCOPED_TRACE(std::string(date) + " " + way.front());
            for (const char* control : way) Press(control);
            WaitUntil(content, [path = content] { return IsShown(path); });
            Back();
        }
    }
}

TEST_F(ShopTest, AFullLuckyBoxOpensAndAPaybackBundleIsBought) {
    Use("rich");
    OpenScene();
    Press("btnZeroShop");
    const int32_t box = SaveData_Inven::Instance()->luckBoxCommon.index;
    Press("btnOpenLucky");
    Press("btnOk");
    EXPECT_NE(SaveData_Inven::Instance()->luckBoxCommon.index, box);
    Press("btnCenter");

    Press("tabScroll/'Payback shop'");
    Press("btnBuy");
    Press("btnOk");
    Press("btnCenter");
    EXPECT_TRUE(IsShown("offers/#2/soldOut"));
    // A sold-out offer cannot be selected, so the press on row 2 leaves the choice on row 1. The
    // wealth notice that follows must leave it there too.
    Press("offers/#1");
    Press("offers/#2");
    SaveData_Wealth::Instance()->SetNotify(true);  // as when a heart grows back
    Pass(0.1f);
    EXPECT_TRUE(IsShown("offers/#1/imgSelect"));
    ExpectInStep();
}

TEST_F(ShopTest, APlaceForATimeBoxIsNotCalledEmptyBeforeTheBoxesAreKnown) {
    // Without this answer the client cannot know whether the player has boxes, so no slot may
    // appear, not even after the wealth notice below.
    Refuse(Id::eC2S_TimeBoxInfo);
    OpenTimeBoxes();
    Confirm(kTextRequestFailed);
    Press("showTip");
    See(kTextTimeBoxTip);
    Back();
    SaveData_Wealth::Instance()->SetNotify(true);  // a heart grows back
    Pass(0.1f);
    EXPECT_FALSE(IsShown("UITimeBoxSlot"));
}

TEST_F(ShopTest, TheHomePageTellsWhenABoxGetsReady) {
    // Just one box is kept, so that no other can light the dot before the 600 seconds are over.
    account().timeBoxes.resize(1);
    account().timeBoxes[0].endTime = standIn().Now().now + 600;
    OpenTimeBoxes();
    Back();
    EXPECT_FALSE(IsShown("btnZeroShop/imgAlarm"));
    Skip(600);
    WaitUntil("the dot", [] { return IsShown("btnZeroShop/imgAlarm"); });
}

TEST_F(ShopTest, TheOpeningShowIgnoresTheBackKeyUntilARefusalClosesIt) {
    OpenTimeBoxes();
    const size_t boxes = account().timeBoxes.size();
    Press("btnOpen");
    Press("btnOk");  // starts the box
    Press("btnOpen");
    // The first sending is lost, and the refusal is left for the second. In between the outcome is
    // still open, so closing the show must do nothing.
    standIn().faults.Add({.kind = Fault::loseRequest});
    RefuseNext(Code::eNotFind);
    Press("btnOk");  // for diamonds
    Shown<UITimeBoxSendDlg>()->OnClick_Close();
    EXPECT_TRUE(Shown<UITimeBoxSendDlg>() && !Sees(kTextFromTheBox));
    Press("btnOk");  // sends it again
    WaitForClosed<UITimeBoxSendDlg>();
    EXPECT_EQ(account().timeBoxes.size(), boxes);
    ExpectInStep();
}

using TimeBoxJourney = ShopTest;

// The alias runs the same fixture under a suite name of its own. This test sets up no box but
// follows one from the battle to its opening.
TEST_F(TimeBoxJourney, ABoxIsWonInBattleWaitedForAndOpened) {
    constexpr int32_t kStageWithBox = 10105;
    account().timeBoxes.clear();
    OpenScene();
    // With isAuto on, the battle needs no presses. The test just waits, up to a limit of 600,
    // until the account has a box.
    SaveData_Option::Instance()->isAuto = true;
    UILobbyScene::Instance()->OpenStageReadyDlg(TableMgr::Instance()->stageTable->GetRecord(kStageWithBox));
    Press("BtnStart");
    WaitUntil(
        "a time box", [&] { return !account().timeBoxes.empty(); }, 600);
    WaitUntil("the box on the victory screen", [] { return IsShown("timeBoxAttach/item"); });
    Pass(0.5f);
    Picture("the box that was won");
    Press("btnEnter");
    WaitForScene("LobbyScene");
    // The number of screens over the home page is not fixed here, so this goes back until the
    // shop's button can be pressed, five times at most.
    for (int screens = 0; screens < 5 && !CanPress("btnZeroShop"); ++screens) Back();
    Press("btnZeroShop");
    PressText(kTextTimeBoxes);

    Press("btnOpen");
    Press("btnOk");
    const auto box = SaveData_Shop::Instance()->timeBoxInfoList.front();
    ASSERT_TRUE(box->isStartTime);
    Skip(box->endTimeLeft());
    See(kTextReady);
    const int64_t diamonds = account().diamonds;
    Press("btnOpen");
    for (int taps = 0; taps < 20 && !Sees(kTextFromTheBox); ++taps) {
        Pass(1.2f);
        Press("btnScreen");
    }
    Press("btnCenter");
    WaitForClosed<UITimeBoxSendDlg>();
    EXPECT_TRUE(account().timeBoxes.empty());
    // After the wait the opening is free. The count may rise, as a box can hold diamonds, but must
    // not fall.
    EXPECT_GE(account().diamonds, diamonds);
    EXPECT_FALSE(IsShown("btnOpen"));
    ExpectInStep();
}
