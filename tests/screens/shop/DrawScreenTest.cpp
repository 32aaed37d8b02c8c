/*
 * Plays the draw screens, from choosing an offer and paying for it through the reveal to the
 * result list. A press on a draw button sends a request; its answer feeds the reveal, which passes
 * the rewards on to the results, and their buttons close, repeat or keep the draw. Some tests hand
 * rewards straight to the reveal or the results, so no offer has to be paid. The account on the
 * test server holds tickets, diamonds and counters, and most checks compare it with what the
 * screen showed. The older screen and its reveal are tested at the end.
 */
#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "core/SettingData.h"
#include "engine/ui/Text.h"
#include "screens/lobby/home/UIHomeDlg.h"
#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIBasicGachaEffect.h"
#include "screens/shop/draw/UIEventGachaDlg.h"
#include "screens/shop/draw/UIExchangeTicketDlg.h"
#include "screens/shop/draw/UIGachaDetailDlg.h"
#include "screens/shop/draw/UIGachaRecordDlg.h"
#include "screens/shop/draw/UIGachaRewardDlg.h"
#include "screens/shop/draw/UIGachaSendBaseDlg.h"
#include "screens/shop/draw/UIRenewGachaDlg.h"
#include "screens/shop/draw/UIRenewGachaSlot.h"
#include "screens/shop/draw/older/UIGachaDlg.h"
#include "screens/shop/draw/older/UIGachaSendDlg.h"
#include "screens/shop/store/UIItemShopDlg_Renew.h"
#include "tables/TableMgr.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/shop/ShopTabTable.h"
#include "tables/text/TutoTable.h"
#include "ui/CostColor.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextNoHistory = 40812, kTextEnded = 1021071;
constexpr int32_t kTicket = 4001, kEventTicket = 4003, kGold = 90001, kFood = 3001, kRibbon = 50111;
constexpr int32_t kPickUp = 1, kCreatures = 2, kEquipment = 4, kEvent = 6, kInfinity = 7;  // offers
constexpr int32_t kPickUpPool = 2, kEquipmentPool = 3;
constexpr int32_t kGlim = 10012, kGlimPieces = 1001;

using State = UIBasicGachaEffect::eState;

class DrawScreenTest : public PlayFixture {
protected:
    DrawScreenTest() {
        Use("mid");
        // The counters start from nothing, so a test can compare the totals with exactly the draws
        // it made.
        account().draws.clear();
        Manager::Instance()->settingData->isShowPvpRank = false;  // its banner would take the back key
    }
    void OpenDraws() {
        OpenScene();
        Press("btnGacha");
        WaitFor<UIRenewGachaDlg>();
    }
    /// Skips the reveal and completes the result list.
    void SkipToResults() {
        // The click on the results matters as much as the skip. While cells are still appearing, a
        // press on a result button only completes the list, so the caller's next press would be
        // lost.
        Press("BtnSkip");
        WaitFor<UIGachaRewardDlg>()->OnClick();
    }
    void WaitForState(State state) {
        // A reveal must already be on screen, since the lookup is dereferenced at every check.
        WaitUntil("the reveal's next step",
                  [state] { return Shown<UIBasicGachaEffect>()->getState() == state; });
    }
    /// Reveals these rewards as a draw from the pick-up offer.
    void Reveal(std::vector<GachaRewardData> rewards) {
        // The packet is filled by hand, so no draw is asked of the server. The rewards are
        // revealed in the order given, and an empty list is allowed.
        PacketData_Gacha draw{ePACKET_TYPE::gacha, kPickUp, 1, eCOST_TYPE::cupon, 1};
        draw.rewardList = std::move(rewards);
        GachaDraw::OpenReveal(draw, {});
    }
    int Heard(const std::string& sound) const {
        // The count runs over everything played so far and matches parts of paths. A caller that
        // wants the sounds of one step has to subtract the count from before it.
        return std::ranges::count_if(audio->played,
                                     [&](const auto& path) { return path.find(sound) != path.npos; });
    }
    // An offer must be on display, because the slot is dereferenced without a check.
    static int32_t ShownOffer() { return Shown<UIRenewGachaSlot>()->getShopRecord()->index; }
    static GachaRewardData Food(int rare) { return {{eASSET_KIND::item, kFood, 2}, rare}; }
};
}  // namespace

class DrawJourney : public DrawScreenTest {};

TEST_F(DrawJourney, TenDrawsWithTicketsBoughtOnTheWay) {
    // Ten draws need 3 tickets more than these 7. With 50 percent off 300 a ticket costs 150, so
    // 450 diamonds pay for exactly 3, while the 45 coins asked for them are one more than the 44
    // at hand.
    account().SetCount(kTicket, 7);
    account().diamonds = 450;
    account().coins = 44;
    ChangeTables([](TableMgr& tables) {  // they are on sale
        ShopListRecord& ticket =
            Edit(tables.shopListTable->GetRecord(tables.itemTable->GetRecord(kTicket)->buyDia));
        ticket.cost = 300, ticket.sale = 50;
    });
    OpenDraws();
    EXPECT_FALSE(IsRed("textCost_1"));
    EXPECT_TRUE(IsRed("textCost_10"));

    Press("btn10");
    WaitFor<UIExchangeTicketDlg>();
    EXPECT_TRUE(TextOf("textCost1").starts_with("450 "));
    EXPECT_TRUE(TextOf("textCost2").starts_with("45 "));
    EXPECT_TRUE(IsRed("textCost2"));
    // Coins fall one short, so the player is asked about charging and no purchase is sent. The
    // exchange dialog stays open for the other currency.
    Press("btn_Cost2");
    Confirm(kTextAskCharge);
    EXPECT_EQ(Handled(Id::eC2S_ItemBuy), 0);

    // The purchase leads on into the ten draws by itself, and btn10 is not pressed again.
    Press("btn_Cost1");
    WaitForState(State::loop_show);
    Press("BtnContinue");
    WaitForState(State::loop_open);
    Pass(0.5f);
    SkipToResults();
    EXPECT_EQ(FindAll("UIGachaRewardDlg/textRewardName").size(), 10u);
    Press("btnCenter");

    EXPECT_EQ(account().diamonds, 0);
    EXPECT_EQ(account().Count(kTicket), 0);
    EXPECT_EQ(account().draws[kPickUp].total, 10);
    EXPECT_TRUE(IsRed("textCost_1"));
    Press("UIRenewGachaDlg/btnClose");
    WaitFor<UIHomeDlg>();
    // The ticket display belongs to the draw screen and has to go with it, or it would stay over
    // the home page.
    EXPECT_FALSE(IsShown("customWealth"));
    ExpectInStep();
}

TEST_F(DrawScreenTest, TheTicketsAreCountedAgainOnceTheShopAboveTheDrawsHasClosed) {
    OpenDraws();
    // The shop opens above the draws, which stay open beneath it. The ticket display has to step
    // aside and come back without the draws being opened again.
    UILobbyScene::Instance()->OpenItemShop(eSHOP_TAB::normal, eSHOP_TAB_SUB::none);
    Pass(1);
    EXPECT_FALSE(IsShown("customWealth"));
    Press("UIItemShopDlg_Renew/btnClose");
    Pass(0.5f);
    EXPECT_TRUE(IsShown("customWealth"));
}

TEST_F(DrawScreenTest, ADoubleTapDrawsOnce) {
    account().SetCount(kTicket, 5);
    OpenDraws();
    ASSERT_TRUE(CanPress("btn1"));
    // The delay keeps the first answer away while the second tap lands. One ticket less, 4 of 5,
    // shows that only one draw was made.
    standIn().faults.Add({.kind = Fault::delay, .value = 10});
    Tap("btn1");
    Tap("btn1");
    SkipToResults();
    EXPECT_EQ(account().Count(kTicket), 4);
    ExpectInStep();
}

TEST_F(DrawScreenTest, AFullBagStopsTheDrawBeforeAnyRequest) {
    // Ten tickets cover the draw, so only the 1000 entries in the bag can stop it. The client has
    // to notice this itself, as no request may reach the server.
    account().SetCount(kTicket, 10);
    while (std::ssize(account().items) < 1000) account().AddItem(kRibbon);
    OpenDraws();
    Press("btn10");
    See(kTextBagFull);
    EXPECT_EQ(Handled(Id::eC2S_Gacha), 0);
}

TEST_F(DrawScreenTest, ARefusedPurchaseOrDrawLeavesTheBannerUsable) {
    account().SetCount(kTicket, 1);
    account().diamonds = 5000;
    // Without a price in coins the second way to pay cannot be pressed.
    ChangeTables([](TableMgr& tables) { Edit(tables.itemTable->GetRecord(kTicket)).buyZibcoin = 0; });
    OpenDraws();

    Press("btn10");
    EXPECT_FALSE(CanPress("btn_Cost2"));
    // The diamonds vanish on the server after the client has offered the purchase. The client
    // still believes it can pay, so the refusal comes with the answer.
    account().diamonds = 0;
    ExpectRefusal(Code::eOutOfGold);
    Press("btn_Cost1");
    Confirm(kTextRequestFailed);
    WaitForClosed<UIExchangeTicketDlg>();
    // Nine tickets were to be bought for the ten draws. As the purchase failed, the draw behind it
    // must not be sent.
    EXPECT_EQ(Handled(Id::eC2S_Gacha), 0);

    RefuseNext(Code::eOutOfGold);
    Press("btn1");
    Confirm(kTextRequestFailed);
    EXPECT_FALSE(Shown<UIGachaSendBaseDlg>());
    // The same button is pressed again after the refusal, which works only if the banner has been
    // released.
    Press("btn1");
    WaitFor<UIBasicGachaSendDlg>();
}

TEST_F(DrawScreenTest, AnOfferThatEndsOnScreenCostsNothingAndLosesItsTab) {
    account().SetCount(kTicket, 1);
    ChangeTables([](TableMgr& tables) {
        SystemTimeRecord& window = Edit(tables.gachaShopTable->GetRecord(kPickUp)).systemTime;
        window.startTime = DateTime(2025, 6, 1).ticks;
        // The offer is still open when the screen shows it. Skipping 15 minutes carries the clock
        // past 14:40 while the banner stays, so the server is the one that refuses.
        window.endTime = DateTime(2025, 6, 17, 14, 40).ticks;
    });
    OpenDraws();
    EXPECT_TRUE(IsShown("objDate"));
    Skip(15 * 60);
    ExpectRefusal(Code::eTimeEnd);
    Press("btn1");
    Confirm(kTextEnded);
    Press("UIRenewGachaDlg/btnClose");
    Press("btnGacha");
    WaitFor<UIRenewGachaDlg>();
    // On the next opening the ended offer has no tab, and the one after it comes first.
    EXPECT_EQ(ShownOffer(), kCreatures);
    EXPECT_EQ(account().Count(kTicket), 1);
}

TEST_F(DrawScreenTest, OnlyTheFirstOpeningShowsTheAskedPool) {
    OpenScene();
    // No offer has the pool 12345, so nothing is shown. This does not use up the one opening that
    // follows the asked pool: the next call shows the equipment, and the same call after it falls
    // back to the first offer.
    auto* screen = UILobbyScene::Instance()->OpenDlg<UIRenewGachaDlg>(12345);
    EXPECT_FALSE(Shown<UIRenewGachaSlot>());
    screen->Open(kEquipmentPool);
    EXPECT_EQ(ShownOffer(), kEquipment);
    EXPECT_TRUE(IsShown("typeA"));
    screen->Open(kEquipmentPool);
    EXPECT_EQ(ShownOffer(), kPickUp);

    Press("tabSlotScroll/#1");
    EXPECT_EQ(ShownOffer(), kCreatures);
    EXPECT_TRUE(IsShown("typeB"));
    Press("tabSlotScroll/#2");
    // The infinity offer has its own button on the home page and must not appear among the tabs.
    EXPECT_NE(ShownOffer(), kInfinity);
}

TEST_F(DrawScreenTest, TheRevealWaitsForATapAndThenMovesOnByItself) {
    OpenScene();
    Reveal({Food(0), Food(1)});
    // A tap during the entrance is ignored, so the state is still enter right after it.
    Tap("BtnContinue");
    EXPECT_EQ(Shown<UIBasicGachaEffect>()->getState(), State::enter);
    WaitForState(State::loop_show);
    // Eight seconds without a tap must not open anything. A closed reward waits for the player,
    // however long it takes.
    Pass(8);
    EXPECT_FALSE(IsShown("RewardSlot"));

    Press("BtnContinue");
    WaitForState(State::loop_open);
    EXPECT_TRUE(IsShown("RewardSlot"));
    EXPECT_FALSE(IsShown("objRare"));
    // No tap is made from here on, as an opened reward gives way to the next by itself. That one
    // waits at loop_show again, and being of rare 1 it shows objRare, which the first with rare 0
    // did not.
    Pass(4);
    See("1 / 2");
    WaitForState(State::loop_show);
    Press("BtnContinue");
    WaitForState(State::loop_open);
    EXPECT_TRUE(IsShown("objRare"));
    Pass(0.5f);
    Press("BtnContinue");
    WaitFor<UIGachaRewardDlg>();
    EXPECT_FALSE(Shown<UIGachaSendBaseDlg>());
}

TEST_F(DrawScreenTest, ARevealWithoutRewardsOrLeftByTheBackKeyEndsInTheResults) {
    OpenScene();
    // With nothing to reveal the results open at once. The back key below takes the same way out
    // and does not lose the reward.
    Reveal({});
    WaitFor<UIGachaRewardDlg>()->Close();
    WaitForClosed<UIGachaRewardDlg>();
    Reveal({Food(0)});
    Back();
    WaitFor<UIGachaRewardDlg>();
}

TEST_F(DrawScreenTest, TheResultsAppearOneByOneAndASecondCreatureTurnsIntoPieces) {
    OpenScene();
    // The reward is 20 pieces, but zibbetIdx names the creature they came from. The cell shows the
    // creature first and turns into the pieces afterwards.
    GachaRewardData second{{eASSET_KIND::item, kGlimPieces, 20}, 2};
    second.zibbetIdx = kGlim;
    auto* results = UIGachaRewardDlg::OpenGachaRewardDlg(
        TableMgr::Instance()->gachaTable->GetRecord(kPickUpPool), {second, Food(0), Food(0)}, true);
    WaitUntil("the first cell", [] { return IsShown("UIGachaRewardDlg/zibbetSlot"); });
    Pass(0.2f);
    Picture("burst");
    // Shortly after the first cell has appeared, the creature has not turned yet and the two foods
    // have not come.
    EXPECT_FALSE(IsShown("UIGachaRewardDlg/itemSlot"));
    EXPECT_EQ(TextOf("UIGachaRewardDlg/textRewardName"), "Glimmer");  // the form that the player has
    WaitUntil("the end", [results] { return !results->isRevealing(); });
    // All three cells hold items at the end, which includes the one that began as a creature.
    EXPECT_EQ(FindAll("UIGachaRewardDlg/itemSlot").size(), 3u);
    EXPECT_EQ(std::tuple(Heard("result1"), Heard("result2"), Heard("result3")), std::tuple(2, 1, 1));
}

TEST_F(DrawScreenTest, TheFirstPressOnlyCompletesTheResultsAndOnlyClosingRestartsTheMusic) {
    OpenScene();
    for (const std::string button : {"btnOk", "btnCenter", "btnClose0"}) {
        std::string pressed;
        // The callbacks write to pressed by reference, so it must outlive the dialog. The wait for
        // its closing at the end of each round sees to that.
        const auto note = [&](const char* name) { return [&pressed, name] { pressed += name; }; };
        auto* results =
            UIGachaRewardDlg::OpenGachaRewardDlg(nullptr, std::vector(10, Food(1)), {}, {}, {}, note("btnOk"),
                                                 note("btnClose0"), note("btnCenter"));
        // Sounds add up over the three rounds, so only the difference from here counts. It has to
        // be 1 for btnClose0 and 0 for the other two buttons.
        const int music = Heard("bgm/lobby");
        Press("UIGachaRewardDlg/" + button);
        EXPECT_FALSE(results->isRevealing());
        EXPECT_EQ(pressed, "");
        Press("UIGachaRewardDlg/" + button);
        WaitForClosed<UIGachaRewardDlg>();
        EXPECT_EQ(pressed, button);
        EXPECT_EQ(Heard("bgm/lobby") - music, button == "btnClose0");
    }
}

TEST_F(DrawScreenTest, TheGearBookOpensWhereResultsAreStillAppearing) {
    OpenScene();
    const std::vector<GachaRewardData> ribbons(10, {{eASSET_KIND::item, kRibbon, 1}, 1});
    const GachaRecord* pool = TableMgr::Instance()->gachaTable->GetRecord(kEquipmentPool);
    auto* results = UIGachaRewardDlg::OpenGachaRewardDlg(pool, ribbons, /*isCenter=*/true);
    // The list is not completed first, so the cell is held while others are still to come. Opening
    // the book then has to close the results, or they would go on above it.
    Hold("UIGachaRewardDlg/#0", 1);
    Press("UIGetDlg/btnBook");
    EXPECT_FALSE(results->isOpen());
    EXPECT_TRUE(CanPress("UIBookDlg/btnClose"));
}

TEST_F(DrawScreenTest, TheTutorialDrawRevealsItsCreatures) {
    OpenScene();
    const auto& steps = TableMgr::Instance()->tutoTable->getRecordList();
    // The content must have a tutorial step with rewards, because the result of the search is
    // dereferenced directly.
    const TutoRecord* step =
        *std::ranges::find_if(steps, [](auto* step) { return !step->rewardList.empty(); });
    // The answer is built from the step's own rewards, so the number of cells at the end can be
    // compared with the table and not with a fixed count.
    PacketData_Tuto answer{step->index};
    for (const RewardData& reward : step->rewardList) answer.gachaReward.emplace_back(reward, 0);
    UIPopup::Instance()->GetDlg<UITutorialGachaSendDlg>(UITutorialGachaSendDlg::kPath)->Open(answer);
    SkipToResults();
    EXPECT_EQ(FindAll("UIGachaRewardDlg/textRewardName").size(), step->rewardList.size());
    Press("btnCenter");
    WaitForClosed<UIGachaRewardDlg>();
}

TEST_F(DrawScreenTest, TheInfinityDrawIsRepeatedUntilAResultIsKept) {
    // Both tests of the infinity draw empty this list before the scene opens and then find
    // btnInfinity on the home page.
    account().subTutorials.clear();
    account().diamonds = 300;
    OpenScene();
    Press("btnInfinity");
    EXPECT_FALSE(IsShown("btn10"));
    EXPECT_EQ(TextOf("textCost_1"), "300");
    Press("btn1");
    SkipToResults();
    Press("UIGachaRewardDlg/btnOk");
    UIRepeatGachaSendDlg* reveal = WaitFor<UIRepeatGachaSendDlg>();
    SkipToResults();
    // Two requests have been handled and all 300 diamonds are still there. Drawing costs nothing,
    // and the price falls due only when a result is kept.
    EXPECT_EQ(Handled(Id::eC2S_Gacha_Repeat), 2);
    EXPECT_EQ(account().diamonds, 300);

    // The results must be able to keep the draw on their own, without the reveal that opened them.
    reveal->Object()->Destroy();  // as a full pool does
    Press("UIGachaRewardDlg/btnCenter");
    Settle();
    EXPECT_EQ(account().diamonds, 0);
    WaitUntil("a home page without the infinity draw",
              [] { return Shown<UIHomeDlg>() && !IsShown("btnInfinity"); });
    ExpectInStep();
}

TEST_F(DrawScreenTest, AResultThatCannotBePaidIsNotKeptAndThePlayerIsTold) {
    account().subTutorials.clear();
    // One diamond short of the price of 300. The draw itself still works, and only keeping the
    // result is refused, after which the offer has to remain on the home page.
    account().diamonds = 299;
    OpenScene();
    Press("btnInfinity");
    Press("btn1");
    SkipToResults();
    ExpectRefusal(Code::eOutOfGold);
    Press("UIGachaRewardDlg/btnCenter");
    Confirm(kTextNoDiamonds);
    EXPECT_TRUE(CanPress("btnInfinity"));
    ExpectInStep();
}

TEST_F(DrawScreenTest, EveryWayToADrawKnowsHowFarItsGuaranteeIs) {
    // Each way lists the buttons pressed one after another from the home page. The guarantee lies
    // at 50 draws for the pick-up offer and at 40 for the event, so 11 and 12 draws since the last
    // one leave 39 and 28.
    const struct {
        std::vector<const char*> way;
        const char *counter, *text;
    } cases[] = {{{"btnGacha"}, "textPickupCount", "Draws until guaranteed: 39"},
                 {{"bannerSwipe"}, "textPickupCount", "Draws until guaranteed: 39"},
                 {{"btnEventGacha"}, "TextPickCount", "Draws until Hushel: 28"},
                 {{"btnNotice", "btnBanner"}, "TextPickCount", "Draws until Hushel: 28"}};
    account().draws[kPickUp].sincePick = 11;
    account().draws[kEvent].sincePick = 12;
    for (const auto& [way, counter, text] : cases) {
        // A new login in each round makes every way fetch the counters for itself, instead of
        // finding those of the round before.
        LogIn();
        OpenScene();
        for (const char* button : way) Press(button);
        EXPECT_EQ(TextOf(counter), text) << way.front();
    }
}

TEST_F(DrawScreenTest, TheHomePageStaysWhileADrawWaitsForItsCounters) {
    OpenScene();
    // The held answer keeps the draw screen from opening. The home page has to stay until then, or
    // the player would face an empty lobby.
    standIn().faults.Add({.kind = Fault::hold});
    Tap("btnGacha");
    Pass(1);
    EXPECT_TRUE(Shown<UIHomeDlg>());
    // The shop opens while the draw is still waiting. Once the answer is released, the draw screen
    // has to replace both the home page and this shop.
    UILobbyScene::Instance()->OpenItemShop(eSHOP_TAB::normal);  // as the stamps do by themselves
    standIn().faults.Release();
    WaitFor<UIRenewGachaDlg>();
    WaitForClosed<UIHomeDlg>();
    WaitForClosed<UIItemShopDlg_Renew>();
}

TEST_F(DrawScreenTest, TheEventDrawChargesWhatItsButtonsShow) {
    // 900 diamonds are 100 short of ten draws at 1000 but enough for a single one at 100, which
    // leaves 800. The 10 tickets then pay for ten more, and the total comes to 11.
    account().diamonds = 900;
    account().SetCount(kEventTicket, 10);
    OpenScene();
    Press("btnEventGacha");
    EXPECT_EQ(TextOf("TextCost_10a"), "10");
    EXPECT_EQ(TextOf("TextCost_10b"), "1000");

    Press("BtnPick_10b");
    See(kTextNoDiamonds);
    Back();
    EXPECT_EQ(TextOf("TextCost_1"), "100");
    Press("BtnPick_1");
    SkipToResults();
    Press("btnCenter");
    EXPECT_EQ(account().diamonds, 800);

    Press("BtnDetail");
    Press("UIGachaInfoDlg/btnClose");
    Press("BtnPick_10a");
    SkipToResults();
    EXPECT_EQ(account().Count(kEventTicket), 0);
    EXPECT_EQ(account().draws[kEvent].total, 11);
    ExpectInStep();

    Press("btnCenter");
    // The tickets are spent, and the refusal from the server has to be turned into a message that
    // names the shortage.
    ExpectRefusal(Code::eOutOfItem);
    Press("BtnPick_10a");
    Confirm(kTextShortOf);
}

TEST_F(DrawScreenTest, RatesLeaveOutPlaceholdersAndCountUnlistedRewards) {
    using enum eASSET_KIND;
    // The fifth value is the weight. In the first case the entry of weight 1 is left out of the
    // sum, so each glim has 100 of 300, or 33.333 percent. In the second the sum is 800: glim has
    // 100, or 12.5 percent, and the food has 300, or 37.5, though it gets no row. The 400 for gold
    // count in the sum but appear in neither share.
    const GachaPieceRecord glim{0, zibbet, kGlim, 1, 100, true};
    const struct {
        std::vector<GachaPieceRecord> pool;
        const char *creatures, *others, *firstRow;
        size_t rows;
    } cases[] = {
        {{glim, glim, glim, {3, zibbet, kGlim, 1, 1, true}}, "100.00%", "0.00%", "33.333%", 3},
        {{glim, {0, item, kFood, 1, 300, false}, {0, item, kGold, 1, 400, true}},
         "12.50%",
         "37.50%",
         "12.5%",
         1},
        {{glim}, "100.00%", "0.00%", "100%", 1},
        {{}, "0.00%", "0.00%", "", 0},
    };
    OpenScene();
    auto* rates = UILobbyScene::Instance()->GetDlg<UIGachaDetailDlg>(UIGachaDetailDlg::kPath);
    for (const auto& c : cases) {
        // The pool is exchanged before the dialog opens again, so each case must be worked out
        // anew. The last one is empty and has to give 0.00% without a division by its sum of 0.
        ChangeTables(
            [&](TableMgr& tables) { Edit(tables.gachaTable->GetRecord(kPickUpPool)).dataList = c.pool; });
        rates->Open(TableMgr::Instance()->gachaShopTable->GetRecord(kPickUp));
        EXPECT_EQ(TextOf("textZibbet"), c.creatures);
        EXPECT_EQ(TextOf("textItemEtc"), c.others);
        EXPECT_EQ(TextOf("UIGachaRateSlot/textPercent"), c.firstRow);
        EXPECT_EQ(FindAll("UIGachaRateSlot").size(), c.rows);
    }
}

TEST_F(DrawScreenTest, TheHistoryIsFetchedAgainAfterADrawAndForAnotherOffer) {
    account().SetCount(kTicket, 1);
    OpenDraws();
    // Opens the history of the offer on screen, counts its rows and closes both dialogs again, so
    // that it can be called repeatedly. The text for an empty history must show exactly when there
    // are no rows.
    const auto rowsOfHistory = [&] {
        Press("btnChance");
        Press("btnTraceRate");
        WaitFor<UIGachaRecordDlg>();
        const size_t rows = FindAll("UIGachaRecordSlot").size();
        EXPECT_EQ(Sees(kTextNoHistory), rows == 0);
        Press("UIGachaRecordDlg/btnClose");
        Press("UIGachaInfoDlg/btnClose");
        return rows;
    };
    EXPECT_EQ(rowsOfHistory(), 0u);
    EXPECT_EQ(rowsOfHistory(), 0u);
    // The second look was answered from what the first had fetched. A draw or a change of offer
    // makes that out of date, as the next counts show.
    EXPECT_EQ(Handled(Id::eC2S_GachaHistory), 1);

    Press("btn1");
    SkipToResults();
    Press("btnCenter");
    EXPECT_EQ(rowsOfHistory(), 1u);
    Press("tabSlotScroll/#1");
    EXPECT_EQ(rowsOfHistory(), 0u);
    EXPECT_FALSE(Shown<UIHomeDlg>());
}

TEST_F(DrawScreenTest, TheOlderScreenTakesTicketsOnlyWhenTheyCoverTheDrawAndDiscountsASingleOne) {
    ChangeTables([](TableMgr& tables) {
        GachaShopRecord& offer = Edit(tables.gachaShopTable->GetRecord(kCreatures));
        offer.discount_time = 86400;
        offer.discount_cost = 75;
    });
    account().SetCount(kTicket, 9);
    // This is the discounted single draw at 75 and ten draws at 1500, so nothing is left for a
    // further one.
    account().diamonds = 1575;
    OpenScene();
    UILobbyScene::Instance()->OpenDlg<UIGachaDlg>(eGACHA_TYPE::zibbet, 1, 0);
    const auto draw = [&](const std::string& button) {
        Press(button);
        SkipToResults();
        Press("btnCenter");
    };
    EXPECT_EQ(TextOf("textDiscountCost_1"), "75");
    draw("btnPickUp_1");
    EXPECT_EQ(account().diamonds, 1500);
    // The discount holds for one draw only, and its price is gone as soon as that draw has been
    // made.
    EXPECT_FALSE(IsShown("textDiscountCost_1"));
    EXPECT_TRUE(IsShown("discountPopup"));

    // With tickets preferred, a single draw is priced at 1 ticket. The 9 tickets do not cover ten
    // draws, which therefore keep their full price in diamonds and take no tickets at all.
    Press("checkTicket");
    EXPECT_EQ(TextOf("textCost_1"), "1");
    EXPECT_EQ(TextOf("textCost_10"), "1,500");
    draw("btnPickUp_10");
    draw("btnPickUp_1");
    // Ten draws took the 1500 diamonds and the single one a ticket, from 9 to 8. Neither is enough
    // for ten more, so the last press only brings the message.
    EXPECT_EQ(std::pair(account().diamonds, account().Count(kTicket)), std::pair(0, 8));
    Press("btnPickUp_10");
    See(kTextNoDiamonds);
    ExpectInStep();
}

TEST_F(DrawScreenTest, TheOlderScreenListsOffersByCurrencyAndComesBackWithItsTabs) {
    OpenScene();
    UILobbyScene::Instance()->OpenDlg(UIGachaDlg::kPath);
    EXPECT_EQ(FindAll("UIGachaTabSlot").size(), 2u);
    // This currency has no offers, so neither tabs nor a draw button may be left over from the
    // page before.
    Press("tabLeftGroup/tab1");
    EXPECT_FALSE(IsShown("UIGachaTabSlot") || IsShown("btnPickUp_1"));
    Press("tabLeftGroup/tab0");
    Press("tabRightGroup/tab1");
    // The detail dialog replaces this screen instead of lying above it. Closing it has to bring
    // the screen back with the same tabs, which the equipment offer proves.
    Press("UIGachaDlg/btnDetail");
    WaitForClosed<UIGachaDlg>();
    Press("UIGachaInfoDlg/btnClose");
    WaitFor<UIGachaDlg>();
    EXPECT_EQ(Shown<UIGachaTabSlot>()->getRecord()->index, kEquipment);
}

TEST_F(DrawScreenTest, TheOlderRevealWaitsForItsAnswerAndClosesOnARefusal) {
    account().diamonds = 300;
    OpenScene();
    int answers = 0;
    const auto open = [&] {
        UIPopup::Instance()
            ->GetDlg<UIGachaSendDlg>(UIGachaSendDlg::kPath)
            ->Open(
                kInfinity, 1, eCOST_TYPE::cash, [&] { ++answers; }, 2);
    };
    standIn().faults.Add({.kind = Fault::hold});
    open();
    Pass(2);
    // The handler is called directly while the answer is held. There is nothing to reveal yet, so
    // the state must not change and skipping is not offered.
    Shown<UIGachaSendDlg>()->OnClick_Continue();
    EXPECT_EQ(Shown<UIBasicGachaEffect>()->getState(), State::enter);
    EXPECT_FALSE(IsShown("BtnSkip"));
    standIn().faults.Release();
    SkipToResults();
    // This button draws again from the results, which brings the second of the two answers counted
    // below.
    Press("UIGachaRewardDlg/btnOk");
    SkipToResults();
    Press("UIGachaRewardDlg/btnClose0");
    EXPECT_EQ(answers, 2);
    EXPECT_EQ(account().diamonds, 0);

    // The old results must be gone first, or the check at the end could find them and not those of
    // the refused draw.
    WaitForClosed<UIGachaRewardDlg>();
    RefuseNext(Code::eOutOfGold);
    open();
    WaitForClosed<UIGachaSendDlg>();
    EXPECT_FALSE(Shown<UIGachaRewardDlg>());
    ExpectInStep();
}

TEST_F(DrawScreenTest, TheOlderRevealOfATutorialStepCannotBeSkipped) {
    constexpr int32_t kFirstFriends = 3;
    OpenScene();
    // The account stands one step before the tutorial step that is opened, so its answer is the
    // next one due.
    account().tutorialStep = kFirstFriends - 1;
    account().creatures.clear();
    UIPopup::Instance()->GetDlg<UIGachaSendDlg>(UIGachaSendDlg::kPath)->Open(kFirstFriends);
    const size_t rewards = TableMgr::Instance()->tutoTable->GetRecord(kFirstFriends)->rewardList.size();
    // Every reward takes one tap to open and one to move on. The back key in between must neither
    // leave the reveal nor offer to skip it.
    for (size_t i = 0; i < rewards; ++i) {
        WaitForState(State::loop_show);
        Back();
        EXPECT_FALSE(IsShown("BtnSkip"));
        Press("BtnContinue");
        WaitForState(State::loop_open);
        Press("BtnContinue");
    }
    WaitFor<UIGachaRewardDlg>()->OnClick();
    EXPECT_EQ(FindAll("UIGachaRewardDlg/textRewardName").size(), rewards);
}
