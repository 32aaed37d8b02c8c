/*
 * Checks the state shared with other players: ladders and their rankings, the tower, the guild and
 * the chat. Tests build an answer, hand its lists to the ladder, guild or chat singleton and then
 * read the stored entries. Many of the rules depend on time, so Wait, Time::Skip and SetClock move
 * it between an update and the question asked. The ladders keep their opponents separately for
 * each type, while the tower has one group for all its floors.
 */
#include "StateFixture.h"
#include "protocol/chat_generated.h"
#include "protocol/guild_generated.h"
#include "protocol/ladder_generated.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Chat.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/base/EtcTable.h"
#include "tables/stage/StageTable.h"
#include "tables/text/StringTable.h"

using namespace nsProtocol_HTTP;

class SocialStateTest : public StateFixture {
protected:
    SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
    SaveData_Guild& guild = *SaveData_Guild::Instance();
};

TEST_F(SocialStateTest, EmptyPlacesAreNoOpponentsAndARankingClearsThem) {
    const auto answer = Answer<S2C_PvPMatching>([](Builder& b) {
        // A serial of 0 marks an empty place. It is left out even though it has a name.
        const std::vector info = {CreatePvPCharInfoDirect(b, 0, "nobody"),
                                  CreatePvPCharInfoDirect(b, 5, "Ada")};
        return CreateS2C_PvPMatchingDirect(b, 0, &info, 60);
    });
    // Both ladders get the same opponents, so that the ranking below can be seen to clear those of
    // one ladder only.
    for (ePVP_TYPE type : {ePVP_TYPE::pvp, ePVP_TYPE::event_pvp})
        ladders.SetCharInfo(type, answer->CharInfo(), 60);
    ASSERT_EQ(ladders.GetDataInfo(ePVP_TYPE::pvp).charInfoList.size(), 1u);
    // Of the 60 seconds given with the opponents, 15 are left.
    Wait(45);
    EXPECT_EQ(ladders.GetResetTime(ePVP_TYPE::pvp), 15);

    const auto ranking = Answer<S2C_PvPRank>([](Builder& b) {
        // The rows arrive out of order on purpose, as the page has to sort them by rank.
        const std::vector rows = {CreatePvPRankDirect(b, 2, "Bea"), CreatePvPRankDirect(b, 1, "Ada")};
        return CreateS2C_PvPRankDirect(b, &rows);
    });
    // A new ranking makes the opponents of that ladder stale, so they are dropped.
    ladders.SetRank(ePVP_TYPE::pvp, 1, ranking->PvPRankData());
    EXPECT_TRUE(ladders.GetDataInfo(ePVP_TYPE::pvp).charInfoList.empty());
    EXPECT_FALSE(ladders.GetDataInfo(ePVP_TYPE::event_pvp).charInfoList.empty());
    const PvpRankGroup& page = *ladders.GetPvpRankGrop(ePVP_TYPE::pvp, 1);
    EXPECT_EQ(page.rankList[0].charName, "Ada");
    // A page is good for 1800 seconds inclusive and is due one second later. Page 0 was never
    // received and is due from the start.
    Wait(1800);
    EXPECT_FALSE(page.IsNeedReset());
    Wait(1);
    EXPECT_TRUE(page.IsNeedReset());
    EXPECT_TRUE(ladders.GetPvpRankGrop(ePVP_TYPE::pvp, 0)->IsNeedReset());
}

TEST_F(SocialStateTest, TheTowerKeepsTheHighestFloorAndTheBestTimes) {
    for (int32_t floor : {1, 2, 3, 4}) {
        // Floors 1 to 4 have the stage ids 41 to 44.
        StageRecord& stage = Record(Tables()->stageTable, 40 + floor);
        stage.stageType = eSTAGE_TYPE::tower;
        stage.chapter = 1;
        stage.stage = floor;
    }
    Tables()->stageTable->OnLoad();
    // The state is worked out from the current progress at each call, so the same floor may give
    // another answer after an update.
    const auto State = [&](int32_t floor) {
        return TowerDataGroup::GetState(*Tables()->stageTable->GetRecord(40 + floor));
    };
    using eSTATE = TowerDataGroup::eSTATE;
    EXPECT_EQ(State(1), eSTATE::progress);

    const auto answer = Answer<S2C_TowerOwnerList>([](Builder& b) {
        // The holder's 90 is the record of another player and must stay out of the own total,
        // which is 120 + 95 = 215.
        const std::vector holders = {CreateTowerRankCommonDirect(b, 42, "Ada", 90)};
        const std::vector clears = {CreateTowerClearIDCommon(b, 41, 120),
                                    CreateTowerClearIDCommon(b, 42, 95)};
        return CreateS2C_TowerOwnerListDirect(b, &holders, &clears);
    });
    ladders.SetTowerData(answer->TowerUserInfo(), answer->TowerOwnerInfo());
    TowerDataGroup& tower = ladders.towerOwnerGroup;
    EXPECT_EQ(tower.GetTotalTime(), 215);
    EXPECT_EQ(tower.GetTowerData(42)->pvpRank->charName, "Ada");
    // The highest floor cleared is 2, so 3 is the one to play and 4 is locked.
    EXPECT_EQ(State(2), eSTATE::clear);
    EXPECT_EQ(State(3), eSTATE::progress);
    EXPECT_EQ(State(4), eSTATE::stageLock);

    // The result tells whether the time is a new best: 100 is slower than 95, 80 is faster, and
    // floor 4 had no time before.
    EXPECT_FALSE(tower.SetClear(42, 100));
    EXPECT_TRUE(tower.SetClear(42, 80));
    EXPECT_TRUE(tower.SetClear(44, 70));
    // Floor 3 was never reported. The tower counts as done because its highest floor is cleared.
    EXPECT_TRUE(tower.IsAllClear());
    // An answer that knows less than the device, here without its second list, does not lower the
    // highest floor.
    ladders.SetTowerData(answer->TowerUserInfo(), {});
    EXPECT_TRUE(tower.IsAllClear());
}

TEST_F(SocialStateTest, WeeksOfAMonthBeginOnSunday) {
    // Each call replaces the list, so the first entry is the day just given.
    const auto Week = [&](DateTime day) {
        const auto answer = Answer<S2C_TowerLegend>([&](Builder& b) {
            const std::vector rows = {CreateTowerLegendCommonDirect(b, "Ada", 1, 1, Unix(day))};
            return CreateS2C_TowerLegendDirect(b, &rows);
        });
        ladders.SetTowerLegend(answer->TowerLegendData());
        return ladders.towerLegendGroup.dataList[0].GetWeekCnt();
    };
    // 1 September 2024 is a Sunday, so the first week is full and the 8th begins the second.
    EXPECT_EQ(Week(DateTime(2024, 9, 7)), 1);  // a month that begins on Sunday
    EXPECT_EQ(Week(DateTime(2024, 9, 8)), 2);
    // 1 June 2024 is a Saturday, so the first week has one day and the 2nd already belongs to the
    // second.
    EXPECT_EQ(Week(DateTime(2024, 6, 1)), 1);  // on Saturday
    EXPECT_EQ(Week(DateTime(2024, 6, 2)), 2);
}

TEST_F(SocialStateTest, AGuildIsToldAtOnceAndDueAfterAMinute) {
    Watcher watcher(&guild);
    SetClock(DateTime(2024, 3, 5));
    const auto answer = Answer<S2C_GuildInfo>(
        [](Builder& b) { return CreateS2C_GuildInfo(b, CreateGuildCommonDirect(b, 7, 0, "Owls")); });
    guild.SetGuildInfo(*answer->Guild());
    // No Wait comes before this check: the watcher has been told within SetGuildInfo and not at a
    // later frame.
    EXPECT_EQ(watcher.count, 1);
    EXPECT_FALSE(guild.m_GuildInfo->IsRefresh());
    // The refresh is due at 60 seconds exactly, not after them.
    Wait(60);
    EXPECT_TRUE(guild.m_GuildInfo->IsRefresh());
    // One blank entry is enough, since only the count is looked at. ResetGuildInfo drops the guild
    // but keeps the members, and LeaveGuild empties the list as well.
    guild.m_MemberList.resize(1);
    guild.ResetGuildInfo();
    EXPECT_FALSE(guild.isJoinGuild());
    EXPECT_EQ(guild.getMemberCount(), 1);
    guild.LeaveGuild();
    EXPECT_EQ(guild.getMemberCount(), 0);
}

TEST_F(SocialStateTest, AGuildIsOpenOnlyWithTheJoinTypeZero) {
    // The value arrives as a plain byte, so unknown ones such as 2 and 255 are tried too. They
    // must not open a guild to all, neither in the list nor in the own guild.
    for (const uint8_t value : {0, 1, 2, 255}) {
        const auto list = Answer<S2C_GuildList>([value](Builder& b) {
            const std::vector guilds = {CreateGuildListDirect(b, 7, 0, "Owls", "Ada", 1, value)};
            return CreateS2C_GuildListDirect(b, &guilds);
        });
        const auto own = Answer<S2C_GuildInfo>([value](Builder& b) {
            return CreateS2C_GuildInfo(b, CreateGuildCommonDirect(b, 7, 0, "Owls", "", "Ada", value));
        });
        guild.SetGuildList(list->GuildList());
        guild.SetGuildInfo(*own->Guild());
        const GuildJoinType expected = value == 0 ? GuildJoinType::AUTO : GuildJoinType::CONFIRM;
        // As a uint8_t the value would be printed as a character, so it is widened to int.
        EXPECT_EQ(guild.m_dataList[0]->joinType, expected) << int{value};
        EXPECT_EQ(guild.m_GuildInfo->joinType, expected) << int{value};
    }
}

TEST_F(SocialStateTest, TimesPastAreToldInWholeHoursOrMinutes) {
    Record(Tables()->stringTable, 1322).korea = "{0} min";
    Record(Tables()->stringTable, 1323).korea = "{0} h";
    SetClock(DateTime(2024, 3, 5, 12));
    const auto answer = Answer<S2C_GuildMemberInfo>([](Builder& b) {
        const std::vector members = {
            CreateGuildMemberCommonDirect(b, 1, 0, 0, 1, "A", Unix(DateTime(2024, 3, 5, 10, 30))),
            CreateGuildMemberCommonDirect(b, 1, 10, 0, 2, "B", Unix(DateTime(2024, 3, 5, 11, 0, 1)))};
        return CreateS2C_GuildMemberInfoDirect(b, &members);
    });
    guild.SetGuildMember(answer->GuildMember());
    EXPECT_EQ(guild.m_MemberList[0]->m_name, "B");  // the master comes first
    EXPECT_EQ(guild.m_MemberList[0]->getLoginTime(), "59 min");
    EXPECT_EQ(guild.m_MemberList[1]->getLoginTime(), "1 h");
    const auto requests = Answer<S2C_GuildJoinList>([](Builder& b) {
        const std::vector list = {
            CreateGuildJoinListDirect(b, 1, 1, "C", Unix(DateTime(2024, 3, 5, 10, 30)))};
        return CreateS2C_GuildJoinListDirect(b, &list);
    });
    // Requests to join use the same wording: 90 minutes are again 1 h.
    guild.SetGuildJoinList(requests->GuildJoinList());
    EXPECT_EQ(guild.m_joinList[0]->GetLastTime(), "1 h");
}

TEST_F(SocialStateTest, TheChatKeepsFiftyLinesAndABanIsNotProlonged) {
    SaveData_Chat& chat = *SaveData_Chat::Instance();
    // The 51st line pushes out the first, so the oldest one left is 2.
    for (int i = 1; i <= 51; ++i) {
        const auto line = Answer<nsProtocol_TCP::S2C_Chatting>([&](Builder& b) {
            return nsProtocol_TCP::CreateS2C_ChattingDirect(b, 1, 2, "Ada", std::to_string(i).c_str());
        });
        chat.AddChatData(std::make_shared<ChatData>(*line));
    }
    EXPECT_EQ(chat.dataList.size(), 50u);
    EXPECT_EQ(chat.dataList.front()->dest, "2");
    EXPECT_EQ(chat.getLatestChat()->chatType, ChatData::eCHAT_TYPE::guild);

    // The length of a ban in seconds.
    Record(Tables()->etcTable, 10064).etcData = 30;
    Record(Tables()->stringTable, 1357).korea = "banned for {0}";
    EXPECT_EQ(chat.GetBanTime(), "");
    chat.SetChatBan();
    EXPECT_EQ(chat.GetBanTime(), "banned for 30");
    Wait(20);
    // The second call comes while the ban is running and must not start it anew. If it did, the
    // ban would last until second 50 instead of 30.
    chat.SetChatBan();
    // Together 20 + 10 + 1 = 31 seconds have passed, just beyond the end.
    Time::Skip(10);
    Wait(1);
    EXPECT_FALSE(chat.IsBanned()) << "the time counts while the device sleeps, too";
}

TEST_F(SocialStateTest, ATimeOfZeroAsksForTheHistoryAgain) {
    Record(Tables()->etcTable, 17007).etcData = 600;
    const ePVP_TYPE type = ePVP_TYPE{};
    EXPECT_TRUE(ladders.IsNeedReset_History(type));
    // An empty history still counts as received, so it is not asked for again at once.
    ladders.SetHistory(type, {});
    EXPECT_FALSE(ladders.IsNeedReset_History(type));
    // Setting the time to 0 is the way to force a new request before the 600 seconds are over.
    ladders.GetDataInfo(type).resetTime_history = 0;
    EXPECT_TRUE(ladders.IsNeedReset_History(type));
}
