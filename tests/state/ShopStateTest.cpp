/*
 * Checks the time and price rules of draws, time boxes, the event shop and the mailbox. Tests set
 * the clock and the table records the rules read, pass answers or single updates to the shop,
 * gacha or post singleton, and compare what it reports. Several checks sit right at a limit, such
 * as the last second before midnight.
 */
#include "StateFixture.h"
#include "protocol/account_generated.h"
#include "protocol/shop_generated.h"
#include "state/account/SaveData_Post.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/shop/SaveData_Shop.h"
#include "tables/base/EtcTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/text/StringTable.h"

using namespace nsProtocol_HTTP;

class ShopStateTest : public StateFixture {
protected:
    SaveData_Shop& shop = *SaveData_Shop::Instance();
    SaveData_Gacha& gacha = *SaveData_Gacha::Instance();
};

TEST_F(ShopStateTest, ADiscountComesBackAfterItsTime) {
    GachaShopRecord& draw = Record(Tables()->gachaShopTable, 5);
    draw.discount_cost = 10;
    // The discount returns 86400 seconds, or 24 hours, after its last use.
    draw.discount_time = 86400;
    Record(Tables()->stringTable, 537).korea = "{0}h {1}m";
    SetClock(DateTime(2024, 3, 5, 12));
    // A time of 0 means the discount was never used, so no entry is made and the lookup gives
    // null.
    gacha.Update_DiscountData(5, 0);
    EXPECT_EQ(gacha.GetDiscountData(5), nullptr);
    // One hour of the 24 has passed, which leaves 23h 0m.
    gacha.Update_DiscountData(5, Unix(DateTime(2024, 3, 5, 11)));
    EXPECT_FALSE(gacha.GetDiscountData(5)->IsDiscount());
    EXPECT_EQ(gacha.GetDiscountData(5)->GetRemainTime_Str(), "23h 0m");
    // Exactly 24 hours have passed, and that is already enough.
    gacha.Update_DiscountData(5, Unix(DateTime(2024, 3, 4, 12)));
    EXPECT_TRUE(gacha.GetDiscountData(5)->IsDiscount());
}

TEST_F(ShopStateTest, OnlyStartedBoxesCountDown) {
    const auto answer = Answer<S2C_TimeBoxInfo>([](Builder& b) {
        // Box 1 has not been started. Box 2 has, with 10 seconds to go.
        const std::vector boxes = {CreateTimeBoxCommon(b, 1, 31), CreateTimeBoxCommon(b, 2, 31, 1, 10)};
        return CreateS2C_TimeBoxInfoDirect(b, &boxes);
    });
    shop.SetUpdate_timebox(answer->TimeBox());
    // Box 1 is waiting, but no alarm is given while box 2 is counting down.
    EXPECT_FALSE(shop.IsAlarmTimeBox());
    Wait(1);
    EXPECT_EQ(shop.GetTimeboxInfo(2)->endTimeLeft(), 9);
    // One second waited and nine skipped make up the ten, so box 2 can be opened.
    Time::Skip(9);
    EXPECT_TRUE(shop.IsHaveOpen_TimeBox()) << "the time counts while the device sleeps, too";
    EXPECT_FALSE(shop.GetTimeboxInfo(1)->isStartTime);
    shop.DeleteTimeBox(2);
    EXPECT_TRUE(shop.IsAlarmTimeBox());  // the other waits to be started
    // No box has serial 9, and the update is reported in the log.
    shop.SetUpdate_timebox(9, 5);
    EXPECT_TRUE(log.Has("null == TimeboxInfo : 9"));
}

TEST_F(ShopStateTest, OpeningABoxAtOnceCostsByTheTimeLeft) {
    Record(Tables()->etcTable, 10053).etcData = 3600;
    Record(Tables()->etcTable, 10055).etcData = 10;
    Record(Tables()->itemTable, 31).grade = 2;
    const auto answer = Answer<S2C_TimeBoxInfo>([](Builder& b) {
        const std::vector boxes = {CreateTimeBoxCommon(b, 1, 31)};
        return CreateS2C_TimeBoxInfoDirect(b, &boxes);
    });
    shop.SetUpdate_timebox(answer->TimeBox());
    TimeboxInfo& box = *shop.GetTimeboxInfo(1);
    // A box that was not started is priced by its full time: 3600 for grade 2 gives 7200 seconds,
    // and at 10 seconds for each unit of cash that is 720.
    EXPECT_EQ(box.GetOpenNeedCash(), 720);
    box.isStartTime = true;
    // A started box is priced by the time left. Here 5.5 / 10 = 0.55 becomes 1, so a box still
    // counting is not free, and below 123.45 becomes 123.
    box.endTime = Time::Now() + 5.5;
    EXPECT_EQ(box.GetOpenNeedCash(), 1);
    box.endTime = Time::Now() + 1234.5;
    EXPECT_EQ(box.GetOpenNeedCash(), 123);
}

TEST_F(ShopStateTest, TheEventShopStartsAnewAtMidnight) {
    const auto open = [&](DateTime reset) {
        const auto answer = Answer<S2C_EventShop_Info>([&](Builder& b) {
            const std::vector<int32_t> bought = {0, 1};
            return CreateS2C_EventShop_Info(b, CreateEventShopCommonDirect(b, 3, 1, &bought, Unix(reset)));
        });
        shop.SetUpdate_EventShop(*answer->EventShopInfo());
    };
    SetClock(DateTime(2024, 3, 5, 23, 59, 59));
    // Nothing has been received for page 3 yet, so it has to be asked for.
    EXPECT_FALSE(shop.isCheckEventShop(3));
    // The calendar day decides and not the hours gone by: any time from midnight of 5 March on is
    // current, and one second earlier is out of date.
    open(DateTime(2024, 3, 5, 21, 30, 15));
    EXPECT_TRUE(shop.isCheckEventShop(3));
    open(DateTime(2024, 3, 5));
    EXPECT_TRUE(shop.isCheckEventShop(3));
    open(DateTime(2024, 3, 4, 23, 59, 59));
    EXPECT_FALSE(shop.isCheckEventShop(3));

    shop.SetUpdate_EventShop(3, 0);
    // The answer listed two places, so the list has to grow for index 7. The places in between
    // count as not bought, as index 6 shows.
    shop.SetUpdate_EventShop(3, 7);
    // Index 100 is beyond what a page may hold. It is logged and not stored.
    shop.SetUpdate_EventShop(3, 100);
    // Page 4 was never received, so this update has no page to land on.
    shop.SetUpdate_EventShop(4, 0);
    const EventShopInfo& page = *shop.GetEventShopData(3);
    EXPECT_TRUE(page.IsBuyItem(0));
    EXPECT_TRUE(page.IsBuyItem(7)) << "the server had listed fewer";
    EXPECT_FALSE(page.IsBuyItem(6));
    EXPECT_FALSE(page.IsBuyItem(100));
    EXPECT_TRUE(log.Has("buyItem Length Over Range. index : 100"));
}

TEST_F(ShopStateTest, MailNeedsRoomForWhatTheInventoryLacks) {
    Record(Tables()->itemTable, 1).itemType = eITEM_TYPE::equip;
    Record(Tables()->itemTable, 2).itemType = eITEM_TYPE::material;
    Record(Tables()->itemTable, 3).itemType = eITEM_TYPE::stamina;
    SaveData_Post& post = *SaveData_Post::Instance();
    int64_t serial = 0;
    // Item 0 is no item, and 1, 2 and 3 are the equip, material and stamina records above. The
    // serials run from 1 to 5 in this order.
    for (int32_t item : {0, 1, 1, 2, 3}) {
        const auto answer = Answer<S2C_Cheat>([&](Builder& b) {
            return CreateS2C_Cheat(b, 0, 0, 0, 0, CreatePostBoxCommon(b, ++serial, 0, 0, 0, 0, item, 1));
        });
        post.SetUpdate(*answer->PostboxUpdate(), true);
        // The same serial comes twice and has to stay one mail, or there would be ten.
        post.SetUpdate(*answer->PostboxUpdate(), true);
    }
    EXPECT_EQ(post.dataList.size(), 5u);
    // The two equips and the material need room. Stamina does not go into the inventory, and the
    // mail without an item needs none.
    EXPECT_EQ(post.GetItemCnt(), 3);
    // Serial 2 is the first of the two equips, so one place less is needed.
    post.Delete(2);
    EXPECT_EQ(post.GetItemCnt(), 2);
}
