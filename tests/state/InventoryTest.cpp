/*
 * Checks the inventory, the levels and options of items, the currencies and the lucky box against
 * the server's answers and the tables. Change sends one inventory change through a real answer, so
 * the tests run the same merging by serial as the game. Limits and intervals come from table rows
 * that each test sets itself, and time passes through Wait and Skip.
 */
#include "StateFixture.h"
#include "base/Stat.h"
#include "protocol/shop_generated.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/TitleTable.h"
#include "tables/shop/LuckyBoxTable.h"
#include "tables/shop/ShopTabTable.h"

using namespace nsProtocol_HTTP;

class InventoryTest : public StateFixture {
protected:
    InventoryTest() {
        for (int32_t id : {1, 2, 3}) Record(Tables()->itemTable, id).grade = id;
        Record(Tables()->itemTable, 2).itemType = eITEM_TYPE::material;
    }
    /// An answer with one change of the inventory.
    void Change(enumAddType type, int64_t serial, int32_t itemId, uint16_t count) {
        const auto answer = Answer<S2C_ItemBuy>([&](Builder& b) {
            const auto item = CreateItemCommon(b, serial, itemId, count);
            const std::vector updates = {CreateItem_Update(b, type, item)};
            return CreateS2C_ItemBuyDirect(b, 0, &updates);
        });
        inven.SetUpdate(answer->ItemUpdate());
    }
    SaveData_Inven& inven = *SaveData_Inven::Instance();
};

TEST_F(InventoryTest, ChangesMergeBySerial) {
    // An update for an unknown serial adds the stack, but unlike an addition does not mark it as
    // new.
    Change(enumAddType::eUpdate, 10, 1, 5);
    Change(enumAddType::eAdd, 11, 2, 1);
    EXPECT_FALSE(inven.CheckNewItem(10));
    EXPECT_TRUE(inven.CheckNewItem(11));

    const std::shared_ptr<ItemSaveData> held = inven.GetSaveData_ItemSlot(10);
    // The count is replaced and not added: the stack of 5 holds 7 now, not 12. The object stays
    // the same.
    Change(enumAddType::eAdd, 10, 1, 7);
    EXPECT_EQ(held->count, 7);
    EXPECT_EQ(inven.dataList.size(), 2u);

    EXPECT_TRUE(inven.CheckNewItem());
    Change(enumAddType::eUpdate, 11, 2, 0);
    EXPECT_FALSE(inven.CheckNewItem()) << "it is used up";

    Change(enumAddType::eDelete, 10, 1, 0);
    // Deleting an unknown serial does nothing, and the unknown type 7 is only logged. Stack 11, at
    // count 0, is the one that remains.
    Change(enumAddType::eDelete, 99, 1, 0);
    Change(static_cast<enumAddType>(7), 11, 2, 3);
    EXPECT_EQ(inven.dataList.size(), 1u);
    EXPECT_TRUE(log.Has("no code: 7"));
}

TEST_F(InventoryTest, TheLastFullStackCountsAndTheFirstIsFound) {
    Change(enumAddType::eAdd, 10, 1, 0);
    Change(enumAddType::eAdd, 11, 1, 5);
    Change(enumAddType::eAdd, 12, 1, 3);
    Change(enumAddType::eAdd, 13, 1, 0);
    // The stacks hold 0, 5, 3 and 0. The count is that of the last stack that is not empty, not
    // the sum of 8, while the search finds the first such stack.
    EXPECT_EQ(inven.GetHaveCount(1), 3);
    EXPECT_EQ(inven.GetSaveData_ItemIdx(1)->slot, 11);
    EXPECT_EQ(inven.GetInvenCount(), 2);
    for (int64_t serial : {11, 12}) Change(enumAddType::eUpdate, serial, 1, 0);
    EXPECT_EQ(inven.GetSaveData_ItemIdx(1)->slot, 10) << "an empty stack still has its place";
}

TEST_F(InventoryTest, EachTestOfRoomHasItsOwnBound) {
    // Two of three places are taken, as the empty stack does not count. IsFullInven lets the bound
    // be reached: 2 + 1 fits, 2 + 2 does not. IsFullI is already true at the bound, 2 + 1.
    Record(Tables()->etcTable, 10069).etcData = 3;
    Change(enumAddType::eAdd, 10, 1, 1);
    Change(enumAddType::eAdd, 11, 1, 1);
    Change(enumAddType::eAdd, 12, 1, 0);
    EXPECT_FALSE(inven.IsFullInven(1));
    EXPECT_TRUE(inven.IsFullInven(2));
    EXPECT_FALSE(inven.IsFullI(0));
    EXPECT_TRUE(inven.IsFullI(1));
    EXPECT_TRUE(inven.CheckBuyInven(0));
    // One piece is held: 1 + 9998 just reaches the limit, 1 + 9999 passes it.
    EXPECT_FALSE(inven.CheckMaxItem(1, 9998, 9999));
    EXPECT_TRUE(inven.CheckMaxItem(1, 9999, 9999));
}

TEST_F(InventoryTest, AnItemsLevelEndsWithItsGrade) {
    for (int i = 1; i <= 40; ++i) Record(Tables()->expTable, 3).expList.push_back(i * 100);
    ItemSaveData item(7);
    item.SetData(7, 2, 1050, 1);
    // 1050 is past ten bounds, the last at 1000, which makes level 11 with 50 into it. Another
    // 9000 would lead much further, but grade 2 ends at level 20.
    EXPECT_EQ(item.GetLevel(), 11);
    EXPECT_EQ(item.GetCurExp(), 50);
    EXPECT_EQ(item.GetNextLevel(9000), 20);
    item.AddExp(-5000);
    EXPECT_EQ(item.exp, 0);
    // Without a row in the item table there is no grade to go by, and the level is 1.
    item.tableIdx = 99;
    EXPECT_EQ(item.GetLevel(), 1);
}

TEST_F(InventoryTest, OptionsCountForTheCreaturesTheyAreMeantFor) {
    TitleRecord& rate = Record(Tables()->titleTable, 5);
    rate.calType = eSTAT_USE_TYPE::rate;
    rate.statType = eSTAT::atk;
    rate.attriType = eTITLE_ATTRI::lun;
    ItemSaveData item;
    item.SetData(1, 1, 0, 5, 125, 0, 50, 1);
    // The stored 125 counts in thousandths: 0.125 for calculation, 12.5 for display. Another
    // attribute or another way of use gives 0.
    EXPECT_FLOAT_EQ(item.GetTitleStat(eSTAT::atk, eATTRI::lun, eSET_TYPE::ka, eSTAT_USE_TYPE::rate), 0.125f);
    EXPECT_EQ(item.GetTitleStat(eSTAT::atk, eATTRI::sol, eSET_TYPE::ka, eSTAT_USE_TYPE::rate), 0);
    EXPECT_EQ(item.GetTitleStat(eSTAT::atk, eATTRI::lun, eSET_TYPE::ka, eSTAT_USE_TYPE::add), 0);
    EXPECT_FLOAT_EQ(item.GetTitleData(0)->GetStat_UI(), 12.5f);
}

TEST_F(InventoryTest, CurrenciesAreReplacedTogetherAndStaminaGrowsByItself) {
    SaveData_Wealth& wealth = *SaveData_Wealth::Instance();
    wealth.SetWealth(eASSET_KIND::cash, 9);
    // Without an update nothing changes. The one below names only gold, and the currencies that it
    // leaves out become 0.
    wealth.SetGoldUpdate(nullptr);
    EXPECT_EQ(wealth.cash, 9);
    const auto answer = Answer<S2C_ItemBuy>([](Builder& b) {
        const auto gold = CreateGold_Update(b, 500);
        return CreateS2C_ItemBuy(b, 0, 0, gold, 0, CreateStamina_Update(b, 59, 290));
    });
    wealth.SetGoldUpdate(answer->GoldUpdate());
    EXPECT_EQ(wealth.gold, 500);
    EXPECT_EQ(wealth.cash, 0);
    wealth.SetWealth(eASSET_KIND::piece, 3);
    EXPECT_TRUE(log.Has("no code : piece"));

    Record(Tables()->etcTable, 10011).etcData = 60;
    wealth.SetStaminaUpdate(answer->StaminaUpdate());
    Wait(400);  // no interval, no growth
    EXPECT_EQ(wealth.heart, 59);
    Record(Tables()->etcTable, 10013).etcData = 300;
    // The answer brought 290 of the interval of 300, so one heart is added during these waits, up
    // to the limit of 60.
    for (int i = 0; i < 11; ++i) Wait(1);
    EXPECT_EQ(wealth.heart, 60);
    Wait(400);
    EXPECT_EQ(wealth.heart, 60);

    wealth.heart = 10;
    // 930 asleep and 1 awake make 931: three intervals of 300 give three hearts, and 31 remain on
    // the clock.
    Time::Skip(3 * 300 + 30);  // the device sleeps
    Wait(1);
    EXPECT_EQ(wealth.heart, 13);
    EXPECT_EQ(wealth.heartTime, 31);
    // This is enough for more than 3000 hearts, but the limit holds after a long sleep too.
    Time::Skip(1e6);
    Wait(1);
    EXPECT_EQ(wealth.heart, 60);
}

TEST_F(InventoryTest, AFullLuckyBoxIsLostWhenItsTimeIsOver) {
    inven.SetLuckBoxCommon(1, 100, 60);
    EXPECT_EQ(inven.luckBoxCommon.exp, 0);  // the shop has no such page
    ShopTabRecord& page = Record(Tables()->shopTabTable, 1);
    page.shopTab = eSHOP_TAB::event1;
    page.shopSubTab = eSHOP_TAB_SUB::luckyBox;
    Record(Tables()->luckyBoxTable, 1).staminaUse = 100;
    inven.SetLuckBoxCommon(1, 100, 60);
    EXPECT_TRUE(inven.IsAlarmLuckBox());
    // The box is full at 100 and lasts for 60, so after 61 its content is gone.
    Wait(61);
    EXPECT_FALSE(inven.IsAlarmLuckBox());
    EXPECT_EQ(inven.luckBoxCommon.exp, 0);
}
