// What is offered: draws, the shop's pages, event shops.
#include "../state/StateFixture.h"
#include "tables/shop/EventShopTabTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/shop/ShopTabTable.h"

class ShopTablesTest : public StateFixture {
protected:
    static void SetWindow(SystemTimeRecord& window, int64_t start, int64_t end) {
        window.startTime = start;
        window.endTime = end;
    }
    // The other times are computed from noon, so it has to be declared before them. Each neighbour
    // is one second away, just enough to test both sides of a limit.
    const DateTime noon{2024, 5, 1, 12};
    const int64_t now = noon.ticks, before = now - TimeSpan::kSecond, after = now + TimeSpan::kSecond;
};

TEST_F(ShopTablesTest, DrawsOfAGroupShareABannerAndOthersStandAlone) {
    int32_t index = 0;
    // The two draws of group 5 share one banner, while group 0 means no group, so each of those
    // gets its own. Banners come in the order in which their first draw appears: 5, 0, 0.
    for (int32_t group : {5, 0, 5, 0}) Record(Tables()->gachaShopTable, ++index).group = group;
    Record(Tables()->gachaShopTable, ++index).gacha = eGACHA_TYPE::equip;
    GachaShopTable& draws = *Tables()->gachaShopTable;
    // The second load must replace the banners of the first and not add to them.
    for (int i = 0; i < 2; ++i) draws.OnLoad();

    std::vector<std::pair<int32_t, size_t>> banners;
    for (const GachaShopGroup& group : draws.GetGachaShopGroupRenew(eGACHA_TYPE::zibbet))
        banners.emplace_back(group.GroupIdx, group.dataList.size());
    EXPECT_EQ(banners, (std::vector<std::pair<int32_t, size_t>>{{5, 2}, {0, 1}, {0, 1}}));
    // This lookup ignores the groups and gathers the four draws of the kind; the equip draw stays
    // out.
    EXPECT_EQ(draws.GetGachaShopGroup(eGACHA_TYPE::zibbet)->dataList.size(), 4u);
    // The number counts as a position from 0, so 4 is past the end, although a draw with index 4
    // is among them.
    EXPECT_EQ(draws.GetGachaShopGroup(eGACHA_TYPE::zibbet)->GetRecord(4), nullptr);
    EXPECT_EQ(draws.GetGachaShopGroup(eGACHA_TYPE::piece), nullptr);
    EXPECT_TRUE(log.Has("no find : piece"));
}

TEST_F(ShopTablesTest, ADrawIsPaidByCouponOrByItsFirstCurrency) {
    GachaShopRecord draw;
    draw.costTypeList = {eCOST_TYPE::cupon, eCOST_TYPE::cash};
    // Values belong to the types at the same position: the coupon has 50001 and cash has 300.
    draw.costValueList = {50001, 300};
    EXPECT_EQ(draw.GetCost(eCOST_TYPE::cupon), 50001);
    // Positions count from 1 here, and cash is the second. A currency that is not listed also
    // gives 1, so the position alone does not show whether it was found; its cost is 0.
    EXPECT_EQ(draw.GetCostIdx(eCOST_TYPE::cash), 2);
    EXPECT_EQ(draw.GetCostType(), eCOST_TYPE::cash);
    EXPECT_EQ(draw.GetCostIdx(eCOST_TYPE::packagecoin), 1);
    EXPECT_EQ(draw.GetCost(eCOST_TYPE::packagecoin), 0);
    // GetCostType passes over coupons. With nothing else in the list it falls back to cash and
    // logs that.
    draw.costTypeList = {eCOST_TYPE::cupon, eCOST_TYPE::cupon};
    EXPECT_EQ(draw.GetCostType(), eCOST_TYPE::cash);
    EXPECT_TRUE(log.Has("Not Have Cost Type"));
}

TEST_F(ShopTablesTest, EachKindOfOfferHasItsOwnRuleForTime) {
    SetClock(noon);
    // The start counts as open for all three kinds. They differ at the end: a page is still open
    // at the very moment of its end, a draw and an event shop are not. Without an end, a page that
    // has started stays open, an event shop is closed, and a draw is open only if it has no start
    // either.
    struct {
        int64_t start, end;
        bool draw, page, eventShop;
    } rows[] = {{0, 0, true, true, false},         {before, 0, false, true, false},
                {0, after, true, true, true},      {now, after, true, true, true},
                {before, now, false, true, false}, {after, after, false, false, false}};
    GachaShopRecord draw;
    GachaShopGroup banner;
    EXPECT_FALSE(banner.IsEnable()) << "without draws";
    // The banner keeps a pointer to the draw: the windows set later in the loop show through it,
    // so the draw must outlive the banner.
    banner.SetData(&draw);
    ShopTabRecord& page = Record(Tables()->shopTabTable, 1);
    page.sortIdx = 1;
    EventShopTabRecord& shop = Record(Tables()->eventShopTabTable, 1);
    shop.sortIdx = 1;
    for (const auto& row : rows) {
        for (SystemTimeRecord* window : {&draw.systemTime, &page.systemTime, &shop.systemTime})
            SetWindow(*window, row.start, row.end);
        EXPECT_EQ(banner.IsEnable(), row.draw) << row.start << " " << row.end;
        EXPECT_EQ(Tables()->shopTabTable->GetRecordList(eSHOP_TAB::none).size(), row.page ? 1u : 0u);
        EXPECT_EQ(Tables()->eventShopTabTable->IsEnableShop(), row.eventShop) << row.start << " " << row.end;
    }
    SetWindow(page.systemTime, now, after);
    SetWindow(shop.systemTime, now, after);
    // The page opens exactly at now, so asking for that moment finds it and asking for one second
    // earlier does not.
    EXPECT_TRUE(Tables()->shopTabTable->CheckNewShopTab(now));
    EXPECT_FALSE(Tables()->shopTabTable->CheckNewShopTab(before));
    // The window is open, so the refusal comes from the type alone.
    shop.tabType = eEventTabType::level;
    EXPECT_FALSE(shop.IsDateEnable());
    // A sortIdx of 0 hides a page even while its window is open.
    page.sortIdx = 0;
    EXPECT_TRUE(Tables()->shopTabTable->GetRecordList(eSHOP_TAB::none).empty());
}

TEST_F(ShopTablesTest, RowsBelongToTheirPageAndEventShopsStandByTheirPlace) {
    // The index runs on through both loops, so the list rows are 1 to 3 and the event shops 4 to
    // 6. Their places 3, 1, 2 therefore give the order 5, 6, 4.
    int32_t index = 0;
    for (int32_t page : {7, 3, 7}) Record(Tables()->shopListTable, ++index).shopTapIdx = page;
    for (int32_t place : {3, 1, 2}) Record(Tables()->eventShopTabTable, ++index).sortIdx = place;
    for (int i = 0; i < 2; ++i) {
        Tables()->shopListTable->OnLoad();
        Tables()->eventShopTabTable->OnLoad();
    }
    EXPECT_EQ(Tables()->shopListTable->GetRecordList(7).size(), 2u);
    // A page without rows gives an empty list from one lookup and null from the other.
    EXPECT_TRUE(Tables()->shopListTable->GetRecordList(1).empty());
    EXPECT_EQ(Tables()->shopListTable->GetShopListGroup(1), nullptr);
    std::vector<int32_t> shops;
    for (const EventShopTabRecord* shop : Tables()->eventShopTabTable->GetSortList())
        shops.push_back(shop->index);
    EXPECT_EQ(shops, (std::vector<int32_t>{5, 6, 4}));
    // Sorting must not disturb the lookup by index: record 4 still has place 3.
    EXPECT_EQ(Tables()->eventShopTabTable->GetRecord(4)->sortIdx, 3);
}
