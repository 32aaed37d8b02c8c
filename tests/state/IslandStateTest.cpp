/*
 * Checks the state of the island's maps: who holds them, which are closed, when battles are open,
 * and how shields, souls, defenders and the storage are worked out. Hold sends the server's map
 * list, and Remembered shows what the device keeps of the player's own maps. The tests compare
 * these two, since a loss shows only as the difference between the remembered maps and the next
 * list. The clock is set by hand where a result depends on the time.
 */
#include "StateFixture.h"
#include "protocol/chat_generated.h"
#include "protocol/island_generated.h"
#include "state/device/SaveData_Local.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/base/EtcTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"

using namespace nsProtocol_HTTP;

class IslandStateTest : public StateFixture {
protected:
    static constexpr int64_t kMe = 77;
    // Rows count as the player's own by this number, so it has to be set before the first list
    // arrives.
    IslandStateTest() { Server::Instance()->userCSN = kMe; }

    /// The map list says that the player holds these, and a stranger map 9.
    void Hold(const std::vector<uint8_t>& maps) {
        const auto answer = Answer<S2C_Battle_Map_Info>([&](Builder& b) {
            std::vector rows = {CreateBattleMapBasicInfoData(b, 9, 5)};
            for (uint8_t map : maps)
                rows.push_back(CreateBattleMapBasicInfoData(b, map, kMe, 1, 1, 11, 0, 12));
            return CreateS2C_Battle_Map_InfoDirect(b, &rows);
        });
        island.UpdateCragmereMapInfo(answer->BasicInfo());
    }
    /// The maps by which the next list finds out what was lost.
    static std::vector<int32_t> Remembered() {
        std::vector<int32_t> maps;
        for (const auto& map : SaveData_Local::Instance()->cragmereInfos) maps.push_back(map->m_MapID);
        return maps;
    }

    SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
};

TEST_F(IslandStateTest, ALostMapIsForgotten) {
    Hold({3, 7});
    // The row names the serials 11, 0 and 12; the 0 is an empty place and is left out.
    EXPECT_EQ(island.getFileMapInfo(3)->m_ZsnList, (std::vector<int64_t>{11, 12}));
    EXPECT_FALSE(island.isUseZibbet(12));
    Hold({7});
    EXPECT_EQ(Remembered(), std::vector{7});
    EXPECT_TRUE(island.isMainMap(7));
    // The second list replaces the first, so only map 7 and the stranger's map 9 are known.
    EXPECT_EQ(island.isLandMapInfos.size(), 2u);
}

TEST_F(IslandStateTest, MapsOfAnotherCharacterOnThisDeviceAreForgotten) {
    Hold({3});
    // The list still gives map 3 to player 77. For player 78 it is a stranger's map, and what the
    // device remembered from before has to go.
    Server::Instance()->userCSN = 78;
    Hold({3});
    EXPECT_TRUE(SaveData_Local::Instance()->cragmereInfos.empty());
}

TEST_F(IslandStateTest, AMapThatTheChatReportsLostIsForgotten) {
    const auto News = [](uint8_t map) {
        return Answer<nsProtocol_TCP::S2C_BattleInfo>(
            [&](Builder& b) { return nsProtocol_TCP::CreateS2C_BattleInfo(b, 0, map, 4, 50); });
    };
    Hold({3, 7});
    // The shield is set first so that the test can see the loss reset it to 0.
    island.UpdateShield(3, 5);
    island.SetMapInfoNotify(*News(3));
    EXPECT_EQ(Remembered(), std::vector{7});
    EXPECT_FALSE(island.isMainMap(3));
    const CragmereMapInfo& map = *island.getFileMapInfo(3);
    EXPECT_EQ(std::tuple(map.m_TamerID, map.m_userLevel, map.m_shieldTime), std::tuple(4, 50, 0));
    island.SetMapInfoNotify(*News(20));  // not in the list so far
    EXPECT_EQ(island.getFileMapInfo(20)->m_TamerID, 4);
}

TEST_F(IslandStateTest, MapsCloseDayByDay) {
    const auto answer = Answer<BattleMapWorldInfoCommon>([](Builder& b) {
        const std::vector<uint8_t> first = {1}, second = {2, 3}, third = {4};
        // The lists close on the first, second and third calendar day after the given time. March
        // 6 at 1:00 is only two and a half hours later but already closes map 1; March 7 adds maps
        // 2 and 3, and map 4 is still open.
        return CreateBattleMapWorldInfoCommonDirect(b, 0, Unix(DateTime(2024, 3, 5, 22, 30)), &first, &second,
                                                    &third);
    });
    const auto Closed = [&] {
        std::string maps;
        for (int32_t map : {1, 2, 3, 4})
            if (island.CheckUnplugMap(map)) maps += std::to_string(map);
        return maps;
    };
    SetClock(DateTime(2024, 3, 5, 23));
    EXPECT_EQ(Closed(), "");
    island.SetUnPlugMap(&*answer);
    EXPECT_EQ(Closed(), "");
    // At 23:00 the map that closes at midnight is announced.
    EXPECT_EQ(island.CheckUnplugAlram(), std::vector<uint8_t>{1});
    Watcher watcher(&island);
    SetClock(DateTime(2024, 3, 6, 1));
    EXPECT_EQ(Closed(), "1");
    EXPECT_TRUE(island.CheckUnplugAlram().empty());
    // The first call sees the new day and notifies the watcher; the second finds that day already
    // noted.
    island.CheckDay();
    island.CheckDay();
    EXPECT_EQ(watcher.count, 1);
    // New data also notes the current day, so the next CheckDay has nothing to report.
    island.SetUnPlugMap(&*answer);
    island.CheckDay();
    EXPECT_EQ(watcher.count, 1) << "no day has begun since the login";
    SetClock(DateTime(2024, 3, 7, 1));
    EXPECT_EQ(Closed(), "123");
}

TEST_F(IslandStateTest, BattlesHaveTheirHours) {
    // Monday opens at 6:00 sharp. Wednesday at 3:00 shows that the early hours of a later day are
    // not closed in the same way.
    const std::pair<DateTime, bool> cases[] = {{DateTime(2024, 3, 4, 5, 59), false},  // Monday
                                               {DateTime(2024, 3, 4, 6), true},
                                               {DateTime(2024, 3, 6, 3), true},
                                               {DateTime(2024, 3, 7, 12), false},  // Thursday
                                               {DateTime(2024, 3, 8, 5), false}};
    for (const auto& [time, isOpen] : cases) {
        SetClock(time);
        EXPECT_EQ(island.IsEnterBattle(), isOpen) << time.Text();
    }
}

TEST_F(IslandStateTest, AShieldHoldsUntilItsEndAndSoulsAreCountedInTicks) {
    Hold({3});
    SetClock(DateTime(2024, 3, 5));
    CragmereMapInfo& map = *island.getFileMapInfo(3);
    EXPECT_FALSE(map.UseSheild());
    // The end is exactly now, and the shield still holds at that moment.
    island.UpdateShield(3, Unix(DateTime(2024, 3, 5)));
    EXPECT_TRUE(map.UseSheild());
    // The end is 30 hours away, but the text shows no day.
    island.UpdateShield(3, Unix(DateTime(2024, 3, 6, 6)));
    EXPECT_EQ(map.getLastShieldTime(), "06:00:00");
    // Map 200 is not in the list, so this must pass without effect.
    island.UpdateShield(200, 5);

    map.m_UpdateTime = 1;
    map.m_sysUpdate = DateTime(2024, 3, 4, 23);
    EXPECT_EQ(map.getTickCnt(), 0);  // no tick is set
    Record(Tables()->etcTable, 17018).etcData = 600;
    // From 23:00 to midnight are 3600 seconds, which makes 6 ticks of 600. Without a tick length
    // the count has to be 0 and not a division by zero.
    EXPECT_EQ(map.getTickCnt(), 6);
}

TEST_F(IslandStateTest, DefendersStandWhereTheMapsViewSays) {
    const auto start = Answer<S2C_Battle_Map_Start>([](Builder& b) {
        const std::vector zibbets = {CreateBattleZibbetInfoDirect(b, 1, 100),
                                     CreateBattleZibbetInfoDirect(b, 2, 101)};
        return CreateS2C_Battle_Map_StartDirect(b, &zibbets);
    });
    // Without the map's view there are no places yet, so the start of a battle sets up nothing.
    island.SetFilesMapDetail(*start);
    EXPECT_EQ(island._userData, nullptr);
    const auto detail = Answer<S2C_Battle_Map_Detail>([](Builder& b) {
        const std::vector places = {CreateZibbetBasicCommon(b, 5, 2, 101),
                                    CreateZibbetBasicCommon(b, 6, 2, 101)};
        return CreateS2C_Battle_Map_DetailDirect(b, 3, 5, "Ada", 9, &places);
    });
    island.UpdateFilesMapDetail(*detail);
    island.SetFilesMapDetail(*start);
    // Creature 1 has no place in the view and is left out. Creature 2 is listed at 5 and 6 and
    // stands at the first of them.
    ASSERT_EQ(island._userData->zibbetInfoList.size(), 1u);
    EXPECT_EQ(island._userData->zibbetInfoList[0].pos, 5);
    EXPECT_EQ(island._userData->charName, "Ada");
}

TEST_F(IslandStateTest, TheStorageGrowsStepByStep) {
    Record(Tables()->etcTable, 17011).etcData = 100;
    for (int32_t step : {1, 2}) Record(Tables()->cragmereSoulUpgradeTable, step).zibsoulValue = step * 500;
    // The rows were put in by hand, so OnLoad has to run after them for the steps to be known.
    Tables()->cragmereSoulUpgradeTable->OnLoad();
    // This step comes before the storage is known and is not kept for later: the size below is the
    // basic 100, not the 500 of step 1.
    island.UpdateUpgrade(F_UpgradeType::storage, 1);  // nothing known yet
    EXPECT_EQ(island.getZibSoul(), 0);
    const auto answer =
        Answer<BattleMapRepositCommon>([](Builder& b) { return CreateBattleMapRepositCommon(b, 40); });
    island.SetReposit(&*answer);
    EXPECT_EQ(island.m_BattleMapReposit->getCurInven(), 100);
    island.UpdateUpgrade(F_UpgradeType::storage, 2);
    // Step 2 sets the size to its own 1000 instead of adding to the 100, and no step follows it.
    EXPECT_EQ(island.m_BattleMapReposit->getCurInven(), 1000);
    EXPECT_EQ(island.m_BattleMapReposit->getNextUpgradeRecord(), nullptr);
}
