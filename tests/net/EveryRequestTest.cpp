#include <thread>

#include "RequestFixture.h"
#include "engine/core/EnumName.h"
#include "engine/net/CurlHttp.h"
#include "engine/net/FakeHttp.h"
#include "net/requests/AccountRequests.h"
#include "net/requests/CreatureRequests.h"
#include "net/requests/GachaRequests.h"
#include "net/requests/GuildRequests.h"
#include "net/requests/IslandRequests.h"
#include "net/requests/ItemRequests.h"
#include "net/requests/LadderRequests.h"
#include "net/requests/LoginRequests.h"
#include "net/requests/RewardRequests.h"
#include "net/requests/ShopRequests.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TamerRequests.h"
#include "net/requests/TowerRequests.h"
#include "protocol/item_generated.h"
#include "protocol/stage_generated.h"
#include "standin/Cast.h"
#include "standin/program/Sockets.h"
#include "state/social/PvpCharInfo.h"
#include "tables/event/AttendanceTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/GachaShopTable.h"

// Each row logs in to the rich account, sends its request, and compares the client's state with the account.
// It checks by itself what that comparison leaves out. The numbers are ids of the sample game.

using enum ePACKET_TYPE;

namespace {
class EveryRequestTest : public RequestFixture {
protected:
    using Rows = std::vector<Row>;
    static constexpr ePVP_TYPE kArena = ePVP_TYPE::pvp, kEventArena = ePVP_TYPE::event_pvp,
                               kTower = ePVP_TYPE::tower;

    static SaveData_Pvp& Ladders() { return *SaveData_Pvp::Instance(); }
    static SaveData_Guild& Guild() { return *SaveData_Guild::Instance(); }
    static SaveData_Cragmere& Island() { return *SaveData_Cragmere::Instance(); }
    // Forgets the client's state and logs in anew. Rows that test entering the world need this,
    // since they have to run right after the first login step.
    void StartOver() {
        Server::Instance()->InitSaveData();
        Ask(first);
    }

    Rows AccountRows() {
        // Entering the world and creating a character both load the whole account, so they share
        // this list of notified sets.
        const std::string all = "Attendance Entity Gacha Inven Post Pvp Stage Tamer User Wealth";
        return {
            {first, "", [this] { Ask(first); }},
            {enterWorld, all, [this] { StartOver(), Ask(enterWorld); }},
            {char_crate, all,
             [this] {
                 // The fresh account has no character yet, so entering the world must end in
                 // need_nickname before a character can be created.
                 StartOver();
                 Ask(PacketData{enterWorld}, eRESULT::need_nickname);
                 Ask(PacketData_CharacterCreate{"Newcomer", 2});
                 EXPECT_EQ(std::pair(account().name, account().tamer), std::pair(std::string("Newcomer"), 2));
             },
             [this] { Use("fresh"); }},
            {nickname_change, "Inven User",
             [this] {
                 Ask(PacketData_CharNameChange{"Renamed", Item(4102)});
             }},
            {coupon, "Post",
             [this] {
                 Ask(PacketData_Coupon{"WELCOME"});
                 // The coupon pays by mail, so the client's letters have to match the account's in
                 // number.
                 EXPECT_EQ(SaveData_Post::Instance()->dataList.size(), account().mail.size());
             }},
            {tuto, "Entity User Wealth",
             [this] { EXPECT_EQ(Ask(PacketData_Tuto{3}).gachaReward.size(), 3u); },
             [this] {
                 // Puts the account one step before the requested step 3, with no creatures and no
                 // team, as a new player would be when the three rewards arrive.
                 account().tutorialStep = 2;
                 account().creatures.clear(), account().arenaTeam.clear();
             }},
            {tuto, "User Wealth",
             [this] {
                 Ask(PacketData_Tuto{1, 1});
             },
             [this] { account().subTutorials.clear(); }},
            {lobby, "Notification Quest",
             [this] {
                 // An admission waits in the account, which the lobby answer has to turn into the
                 // guild alarm.
                 account().guildNotices = {standin::Account::admitted};
                 Ask(lobby);
                 EXPECT_TRUE(SaveData_Notification::Instance()->IsGuildAlram());
             }},
            {user_delete, "", [this] { Ask(PacketData_UserDelete{}); }},
        };
    }

    // Starts a stage and then ends it, so the end has a fight to settle. CharExp is compared with
    // the account's experience after the fight, so it is a new total and not a gain.
    void FightStage(int32_t stage, bool isWon) {
        Ask(PacketData_StageStart{stage, false});
        const auto end = Ask(PacketData_StageEnd{stage, isWon, {Creature(10014), Creature(10052)}});
        // Without a result the next line would dereference nothing. Leaving here ends just this
        // helper, not the row that called it.
        ASSERT_TRUE(end.packetResult);
        EXPECT_EQ(end.packetResult->CharExp(), account().exp);
    }

    Rows StageRows() {
        // With 50101 as the furthest stage, winning 50102 in the row below is progress to a new
        // stage.
        const auto beginner = [this] { account().furthest[static_cast<int32_t>(eSTAGE_TYPE::mon)] = 50101; };
        return {
            {stage_start, "Quest Wealth",
             [this] {
                 // Fifty plays are already counted and the flag is true, so this start has to cost
                 // diamonds. The balance is read first because the request changes it.
                 const int32_t before = account().diamonds;
                 Ask(PacketData_StageStart{50101, true});
                 EXPECT_LT(account().diamonds, before);
             },
             [this] {
                 account().openedDays[0] = 1, account().plays[standin::PlayGroup(eSTAGE_TYPE::mon)] = 50;
             }},
            {stage_end, "Entity Inven Quest User Wealth", [this] { FightStage(10101, true); }},
            {stage_end, "Entity Inven Quest User Wealth", [this] { FightStage(50102, true); },
             [=, this] { beginner(), account().openedDays[0] = 1; }},
            {stage_end, "Quest User Wealth", [this] { FightStage(10101, false); }},
            {stage_open, "Stage Wealth", [this] { Ask(PacketData_StageOpen{eSTAGE_TYPE::wed}); }},
            {use_ClearTicket, "Entity Inven Quest User Wealth",
             [this] {
                 EXPECT_TRUE(Ask(PacketData_UseClearTicket{10101, Item(4101)}).packetResult);
             }},
            {camp_buff, "Quest Wealth",
             [this] {
                 // Read ahead of the request, which replaces the stat; beforeStat_2 must return
                 // this old value.
                 const float before = SaveData_User::Instance()->GetCampBuffData(1)->GetStatValue(1);
                 EXPECT_EQ(
                     Ask(PacketData_CampBuff{false, 1, PacketData_CampBuff::eCOST_TYPE::cash}).beforeStat_2,
                     before);
             }},
        };
    }

    Rows GrowthRows() {
        return {
            {entity_createByPiece, "Entity Inven Quest",
             [this] {
                 // Creature(10022) can only mean the new one, because the row first removes those
                 // the account had.
                 const auto made = Ask(PacketData_EntityCreateByPiece{10022}).rewardData;
                 EXPECT_TRUE(made && made->slotIdx == Creature(10022));
             },
             [this] {
                 std::erase_if(account().creatures,
                               [](const auto& creature) { return creature.id == 10022; });
             }},
            {entity_LvUp, "Entity Inven Quest",
             [this] {
                 Ask(PacketData_EntityLvUp{Creature(10052), Item(3001), 3});
             }},
            {entity_gradeUp, "Entity Inven Quest Wealth",
             [this] {
                 Ask(PacketData_EntityGradeUp{Creature(10082), 0});
             }},
            {entity_skillUp, "Entity Wealth",
             [this] {
                 Ask(PacketData_EntitySkillUp{Creature(10052), 1});
             }},
            {entity_evolution, "Entity Inven Quest",
             [this] { Ask(PacketData_EntityEvolution{Creature(10052)}); }},
            {entity_itemEquip, "Entity",
             [this] {
                 Ask(PacketData_EntityItemEquip{Creature(10052), Item(50124), 1});
             }},
            {item_sell, "Inven Quest Wealth",
             [this] {
                 Ask(PacketData_ItemSell{{{Item(3001), 7}, {Item(50111), 1}}});
             }},
            {item_Decomposition, "Inven Quest",
             [this] {
                 // Counts the material before, so that the reported gain can be compared with the
                 // real difference.
                 const int32_t before = account().Count(3201);
                 const auto gains = Ask(PacketData_ItemDecomposition{{Item(50111), Item(50121)}}).rewardList;
                 EXPECT_EQ(gains.at(0).rewardCount, account().Count(3201) - before);
             }},
            {item_gradeUp, "Inven Quest Wealth",
             [this] { EXPECT_EQ(Ask(PacketData_ItemGradeUp{Item(50221)}).gradeUpResult, eRESULT::succ); }},
            {item_LvUp, "Inven Quest",
             [this] {
                 Ask(PacketData_ItemLvUp{Item(50121), Item(3001), 2});
             }},
            {item_LvUp, "Inven Quest",
             [this] {
                 Ask(PacketData_ItemLvUp{Item(60111), {Item(60411)}});
             }},
            {item_optionChange, "Wealth",
             [this] {
                 // The new titles are a proposal until they are applied, so they are compared with
                 // the account's titleProposal in both slots, and Inven is not among the notified
                 // sets.
                 const auto proposal = Ask(PacketData_ItemOptionChange{Item(50114)}).optionChange.value();
                 for (int32_t slot : {0, 1}) {
                     EXPECT_EQ(proposal.GetTitleData(slot)->tableIdx, account().titleProposal.titles[slot]);
                     EXPECT_EQ(proposal.GetTitleData(slot)->statValue,
                               account().titleProposal.titleStats[slot]);
                 }
             }},
            {item_optionChangeApply, "Inven",
             [this] {
                 // There must be a proposal before it can be applied; the comma keeps this order.
                 Ask(PacketData_ItemOptionChange{Item(50114)}),
                     Ask(PacketData_ItemOptionChangeApply{Item(50114)});
             }},
            {useitem, "Inven Quest Wealth",
             [this] {
                 // Searches the client's inventory for the first item whose record is a package
                 // box. The account has to hold one, and its id and slot go into the request.
                 const int32_t box =
                     (*std::ranges::find(SaveData_Inven::Instance()->dataList, eITEM_TYPE::packagebox,
                                         [](const auto& item) { return item->getRecord()->itemType; }))
                         ->tableIdx;
                 EXPECT_TRUE(Ask(PacketData_UseItem{Item(box), box}).packetResult);
             }},
            {tamer_buy, "Tamer Wealth", [this] { Ask(PacketData_TamerBuy{4}); }},
            {tamer_change, "Tamer", [this] { Ask(PacketData_TamerChange{1}); }},
            {tamer_equip, "Tamer",
             [this] {
                 Ask(PacketData_TamerItemEquip{3, Spare(60321).at(0), 1});
             }},
        };
    }

    Rows ShopRows() {
        // Draws and expects one reward line per draw, 10 for a count of 10. A repeat draw changes
        // no set until gachaRepeatApply, so that row draws with gachaRepeat first.
        const auto draw = [this](ePACKET_TYPE kind, int32_t id, int32_t count) {
            const size_t lines =
                Ask(PacketData_Gacha{kind, id, count, eCOST_TYPE::cash, 2}).rewardList.size();
            EXPECT_EQ(lines, static_cast<size_t>(count));
        };
        return {
            {item_buy, "Inven Quest Wealth",
             [this] {
                 Ask(PacketData_ItemBuy{2001, 5});
             }},
            {item_buy, "Attendance Quest Wealth",
             [this] {
                 Ask(PacketData_ItemBuy{4501, 1});
             },
             [this] {
                 // Board and purchase of product 4501 are removed together, so this counts as a
                 // first purchase and has to bring the board back.
                 std::erase_if(account().boards, [](const auto& board) { return board.product == 4501; });
                 account().purchases.erase(4501);
             }},
            {productStamp, "Attendance Wealth", [this] { Ask(PacketData_ProductStamp{4501}); },
             [this] {
                 // Reopens the board, so that today's stamp is still there to be claimed.
                 std::ranges::find(account().boards, 4501, &standin::Board::product)->isTaken = false;
             }},
            {luck_box, "Inven Quest Wealth", [this] { Ask(PacketData_LuckyBox{}); }},
            {timebox_info, "",
             [this] {
                 Ask(timebox_info), Ask(timebox_info);
                 EXPECT_TRUE(SaveData_Shop::Instance()->isReceiveTimeBox);
             }},
            {timebox_startTime, "",
             [this] {
                 // The client needs the list before it can start a box. The row first sets the end
                 // time of box 0 to 0, leaving box 1 as the one that runs.
                 Ask(timebox_info);
                 Ask(PacketData_TimeBoxStartTime{account().timeBoxes[1].serial});
                 EXPECT_GT(SaveData_Shop::Instance()->timeBoxInfoList.at(1)->endTimeLeft(), 0);
             },
             [this] { account().timeBoxes[0].endTime = 0; }},
            {timebox_open, "Inven Quest Shop Wealth",
             [this] {
                 Ask(timebox_info);
                 // A copy, so that serial and item stay as they were before the opening.
                 const standin::TimeBox box = account().timeBoxes[0];
                 EXPECT_FALSE(Ask(PacketData_TimeBoxOpen{box.serial, box.item, true}).rewardData.empty());
             }},
            {eventshop, "Wealth",
             [this] {
                 Ask(PacketData_EventShopData{0, 2}), Ask(PacketData_EventShopData{1, 2});
                 EXPECT_TRUE(SaveData_Shop::Instance()->GetEventShopData(2));
             }},
            {eventshopBuy, "Inven Wealth",
             [this] {
                 // The shop is asked for first, and the comma makes sure that lineUp is read from
                 // the account after that.
                 Ask(PacketData_EventShopData{0, 2}),
                     Ask(PacketData_EventShopBuy{2, account().eventShops[2].lineUp, 3});
             }},
            {quest_reward, "Inven Quest User Wealth", [this] { Ask(PacketData_QuestReward{4}); }},
            {attend_reward, "Attendance Inven Wealth",
             [this] {
                 // Makes the newbie boards claimable again, whatever the account had taken.
                 for (standin::Board& board : account().boards)
                     if (board.type == static_cast<int32_t>(eATTENDANCE_TYPE::newbie)) board.isTaken = false;
                 Ask(PacketData_AttendReward{eATTENDANCE_TYPE::newbie});
             }},
            {post_reward, "Inven Post Wealth",
             [this] {
                 const auto& mail = account().mail;
                 // The serials are collected before the request goes out, so it does not matter
                 // that taking letters changes the list they come from.
                 Ask(PacketData_PostReward{{mail[1].serial, mail[4].serial, mail[5].serial}, false});
             }},
            {post_delete, "Post", [this] { Ask(PacketData_PostDelete{{account().mail.back().serial}}); }},
            {costEventReward, "Inven Quest Wealth",
             [this] {
                 EXPECT_EQ(Ask(PacketData_CostEventReward{3, 1}).RewardList.at(0).rewardCount, 5);
             }},
            {gacha, "Entity Gacha Inven Quest Wealth", [=] { draw(gacha, 1, 10); }},
            {gachaRepeat, "", [=] { draw(gachaRepeat, 7, 10); }},
            {gachaRepeatApply, "Entity Gacha Inven Quest Wealth",
             [=] { draw(gachaRepeat, 7, 10), draw(gachaRepeatApply, 7, 10); }},
            {gacha_info, "",
             [this] {
                 Ask(gacha_info), Ask(gacha_info);
                 EXPECT_TRUE(SaveData_Gacha::Instance()->isRecevePickupInfo);
             }},
            {gacha_history, "Gacha",
             [this] {
                 Ask(PacketData_GachaHistory{1});
                 EXPECT_TRUE(SaveData_Gacha::Instance()->isHistory);
                 EXPECT_EQ(SaveData_Gacha::Instance()->historyDataList.size(),
                           account().draws[1].history.size());
             }},
        };
    }

    // Matches, then starts against the first opponent found. The end request needs the same
    // opponent, which is why the slot is returned.
    int64_t StartArena(ePVP_TYPE type) {
        Ask(PacketData_PvpMatching{false, true, type});
        const int64_t opponent = Ladders().GetDataInfo(type).charInfoList.at(0)->slot;
        Ask(PacketData_PvpStart{opponent, false, type, false});
        return opponent;
    }
    void FightArena(ePVP_TYPE type, bool isWon) {
        const int32_t coins = account().Count(90006);
        // The ranking is fetched before the fight so that there is one for the end to mark as
        // outdated.
        Ask(PacketData_PvpRank{1, type});
        // StartArena runs while the argument is built, so the fight has begun before its end is
        // sent. The coins gained are the change in item 90006.
        const auto end = Ask(PacketData_PvpEnd{StartArena(type), isWon, type});
        EXPECT_EQ(end.pvpWealth, account().Count(90006) - coins);
        EXPECT_TRUE(Ladders().GetDataInfo(type).charInfoList.empty());
        EXPECT_TRUE(Ladders().GetPvpRankGrop(type, 1)->IsNeedReset()) << "it shows the old score";
    }

    Rows LadderRows() {
        static constexpr int32_t kFloor = 230108;
        // Clears the counted plays, so that those made earlier cannot stand in the way of a start.
        const auto rested = [this] { account().plays.clear(); };
        return {
            {pvp_zibbetPos, "Pvp",
             [this] {
                 Ask(PacketData_PvpZibbetPos{{{Creature(10052), 1}, {Creature(10014), 8}}});
             }},
            {pvp_matching, "Pvp Wealth",
             [this] {
                 // After two matchings the list holds three opponents, so the second answer takes
                 // the place of the first and is not added to it.
                 Ask(PacketData_PvpMatching{false, true, kArena}),
                     Ask(PacketData_PvpMatching{true, false, kArena});
                 EXPECT_EQ(Ladders().GetDataInfo(kArena).charInfoList.size(), 3u);
             }},
            {pvp_start, "Quest Wealth", [this] { StartArena(kArena); }, rested},
            {pvp_end, "Inven Pvp", [this] { FightArena(kArena, true); }, rested},
            {pvp_end, "Pvp", [this] { FightArena(kEventArena, false); }, rested},
            {pvp_rank, "Pvp",
             [this] {
                 Ask(PacketData_PvpRank{1, kEventArena});
                 // The player's line in the ranking and the rank kept outside it must agree.
                 EXPECT_EQ(Ladders().GetPvpRankGrop(kEventArena, 1)->GetMyRank(account().name)->rank,
                           Ladders().GetRank(kEventArena));
             }},
            {pvp_history, "",
             [this] {
                 Ask(PacketData_PvpHistory{kEventArena});
                 EXPECT_EQ(Ladders().GetDataInfo(kEventArena).historyList.size(), 4u);
             }},
            {pvp_history_detail, "",
             [this] {
                 Ask(PacketData_PvpHistory_Detail{account().ladders[0].history[0].attacker, kArena});
             }},
            {pvp_reward, "Inven Pvp Quest Wealth",
             [this] {
                 EXPECT_FALSE(Ask(PacketData_PvpReward{kEventArena}).rewardList.empty());
                 EXPECT_EQ(Ladders().GetBeforeRank(kEventArena), 4);
             }},
            {tower_start, "Quest Wealth",
             [this] {
                 Ask(PacketData_StartTower{kFloor, false});
             },
             rested},
            {startStageTime, "",
             [this] {
                 Ask(PacketData_StartTower{kFloor, false}), Ask(PacketData_StartStageTime{kFloor});
             },
             rested},
            {tower_end, "Inven Quest Wealth",
             [this] {
                 // The order matters: the owner list is loaded so that the end has something to
                 // reset, the fight starts, and then its clock.
                 Ask(PacketData_TowerOwnerList{}), Ask(PacketData_StartTower{kFloor, false}),
                     Ask(PacketData_StartStageTime{kFloor});
                 // Time has to pass between clock and end, because the best time is measured from
                 // it. The run must also beat an older time, if there is one, for IsBestRecord to
                 // hold.
                 Skip(33);
                 const auto end = Ask(PacketData_EndTower{kFloor, true, kTower});
                 EXPECT_EQ(end.bestTime, account().towerTimes[kFloor]);
                 EXPECT_TRUE(end.IsBestRecord && end.packetResult);
                 EXPECT_TRUE(Ladders().towerOwnerGroup.IsReset()) << "its holders may have changed";
             },
             rested},
            {tower_ownerList, "",
             [this] {
                 Ask(PacketData_TowerOwnerList{});
                 EXPECT_FALSE(Ladders().towerOwnerGroup.IsReset());
             }},
            {tower_rank, "",
             [this] {
                 Ask(PacketData_TowerRank{0, kTower});
                 // Asked for with 0 where the arena rows pass 1, the tower ranking is still found
                 // under 1.
                 EXPECT_EQ(Ladders().GetPvpRankGrop(kTower, 1)->GetMyRank(account().name)->rank,
                           Ladders().GetRank(kTower));
             }},
            {tower_legend, "",
             [this] {
                 Ask(PacketData_TowerLegend{0});
                 EXPECT_FALSE(Ladders().towerLegendGroup.dataList.empty());
             }},
        };
    }

    Rows GuildRows() {
        static constexpr int32_t kRaid = 220103;  // the boss of the sample day
        // Returns a reference; without the written type the lambda would return a copy and changes
        // to it would be lost. It reaches the guild even after the player has left, when OwnGuild
        // finds none.
        const auto own = [this]() -> standin::Guild& { return account().guilds[0]; };
        // The player is the last member, so removing it leaves the account without a guild. With
        // confirms off, a join takes effect without approval.
        const auto guildless = [=] { own().members.pop_back(), own().confirms = false; };
        const auto rested = [this] { account().plays.clear(); };
        return {
            {guild_create, "Wealth",
             [this] {
                 Ask(PacketData_GuildCreate{"Owls", true});
                 EXPECT_TRUE(account().OwnGuild()->confirms);
             },
             guildless},
            {guild_join, "", [=, this] { Ask(PacketData_GuildJoin{own().gsn}); }, guildless},
            {guild_list, "",
             [this] {
                 Ask(PacketData_GuildList{});
                 EXPECT_FALSE(Guild().m_dataList.empty());
             },
             guildless},
            {guild_find, "",
             [=, this] {
                 Ask(PacketData_GuildFind{own().name, 1});
                 EXPECT_EQ(Guild().m_searchList.at(0)->gsn, own().gsn);
             }},
            {guild_rank, "",
             [this] {
                 Ask(PacketData_GuildRank{});
                 EXPECT_EQ(Guild().m_rankList.size(), account().guilds.size());
             }},
            {guild_info, "Guild",
             [=, this] {
                 Ask(PacketData_GuildInfo{});
                 EXPECT_EQ(Guild().m_GuildInfo->notice, own().notice);
                 EXPECT_EQ(Guild().m_GuildInfo->m_grade, GUserGrade::GuildMaster);
             }},
            {guild_memberinfo, "",
             [this] {
                 Ask(PacketData_GuildMember{});
                 // The player stands last in the account's member list but first in the client's.
                 EXPECT_EQ(Guild().m_MemberList.at(0)->m_csn, account().csn);
             }},
            {guild_joinList, "",
             [=, this] {
                 Ask(PacketData_GuildJoinList{});
                 EXPECT_EQ(Guild().m_joinList.size(), own().applicants.size());
             }},
            {guild_join_check, "",
             [=, this] {
                 // The id is copied, because the applicant becomes a member and may leave this
                 // list.
                 const int64_t applicant = own().applicants.at(0);
                 Ask(PacketData_GuildJoinCheck{applicant, 1, "", 1});
                 EXPECT_TRUE(own().Find(applicant));
             }},
            {guild_update, "",
             [=, this] {
                 // Notice and type go in separate requests, and the second must not undo the
                 // notice set by the first.
                 Ask(PacketData_Guildupdate{}.SetNotice("Hello")),
                     Ask(PacketData_Guildupdate{}.SetType(GuildJoinType::AUTO));
                 EXPECT_EQ(std::pair(own().notice, own().confirms), std::pair(std::string("Hello"), false));
             }},
            {guild_update_member, "",
             [=, this] {
                 Ask(PacketData_GuildMemberUpdate{PacketData_GuildMemberUpdate::kSetGrade,
                                                  own().members[2].csn, 5});
                 EXPECT_EQ(own().members[2].grade, 5);
             }},
            {guild_leave, "",
             [this] {
                 // The row first swaps the grades of the first and last member: the player was
                 // guild master and now leaves with the other's grade.
                 Ask(PacketData_GuildLeave{});
                 EXPECT_FALSE(account().OwnGuild());
             },
             [=] { std::swap(own().members.front().grade, own().members.back().grade); }},
            {guild_raidmemberinfo, "",
             [=, this] {
                 Ask(PacketData_GuildRiadMemberInfo{});
                 EXPECT_FALSE(Guild().m_MemberRaidList.empty());
                 // The raid answer also has to fill the member list, though this row does not ask
                 // for it separately.
                 EXPECT_EQ(Guild().m_MemberList.size(), own().members.size());
             }},
            {guild_raidstart, "Wealth",
             [this] {
                 Ask(PacketData_GuildRaidStart{kRaid, false});
             },
             rested},
            {guild_raidend, "",
             [this] {
                 const int64_t before = account().raidScore;
                 Ask(PacketData_GuildRaidStart{kRaid, false}), Ask(PacketData_GuildRaidEnd{kRaid, 4321});
                 // The damage is added to the score and does not replace it.
                 EXPECT_EQ(account().raidScore, before + 4321);
             },
             rested},
        };
    }

    // An attack names the holder it is aimed at, so the detail of the map is loaded first and the
    // holder is read from the account.
    void Attack(int32_t map) {
        Ask(PacketData_Battle_Map_Detail{map});
        Ask(PacketData_CragmereStart{map, account().island.territories.at(map).holder, 1});
    }

    Rows IslandRows() {
        return {
            {cragmereMapInfo, "",
             [this] {
                 Ask(PacketData_BattleMapInfo{});
                 EXPECT_TRUE(Island().isMainMap(1) && Island().isMainMap(9));
             }},
            {cragmereMapDetail, "",
             [this] {
                 Ask(PacketData_Battle_Map_Detail{1});
                 EXPECT_TRUE(Island().detailMap);
             }},
            {cragmereStart, "",
             [this] {
                 Attack(2);
                 EXPECT_EQ(Island()._userData->zibbetInfoList.size(), 5u);
             }},
            {cragmereEnd, "Quest Wealth",
             [this] {
                 // Souls are read before the fight, as m_rewardCoin reports the gain. After the
                 // win the attacker's creature stands at position 7 of the territory's team, which
                 // shows that the map changed hands.
                 const int32_t before = account().island.souls;
                 Attack(2);
                 const auto end = Ask(PacketData_CragmereEnd{2, true, {{7, Creature(10014), 10014}}, 1});
                 EXPECT_EQ(end.m_rewardCoin, account().island.souls - before);
                 EXPECT_EQ(account().island.territories[2].team.at(0).position, 7);
             }},
            {cragmereRecive, "", [this] { Ask(PacketData_CragmereRecive{1}); }},
            {cragmereItemUse, "Cragmere Wealth",
             [this] {
                 // The map list is loaded first, so the client has island data for the item to
                 // change.
                 Ask(PacketData_BattleMapInfo{}), Ask(PacketData_CragmereItemUse{1, 302});
             }},
            {cragmereUpgrade, "Cragmere Quest Wealth",
             [this] {
                 Ask(PacketData_CragmereUpgrade{0, 105}), Ask(PacketData_CragmereUpgrade{1, 202});
             }},
            {cragmereReward, "Wealth", [this] { Ask(PacketData_CragmereReward{}); }},
        };
    }

    void PlayEveryKind() {
        // Starts with the kinds that have no row of their own, so the final check reports just
        // those that were forgotten.
        std::set covered{ping,  cheat,     everyHour,   cragmereHistory,                // never sent
                         login, char_info, char_info_2, char_info_3,     char_info_4};  // sent by the chains
        // The rows are built anew on each call, and their lambdas read the account when played,
        // not when the table is made.
        for (const Rows& rows : {AccountRows(), StageRows(), GrowthRows(), ShopRows(), LadderRows(),
                                 GuildRows(), IslandRows()}) {
            for (const Row& row : rows) {
                SCOPED_TRACE(EnumName(row.kind));
                Play(row);
                covered.insert(row.kind);
            }
        }
        // EnumName gives the plain number for a value without a name. Such gaps pass, while a
        // named kind that was not played fails, so a new kind needs a row.
        for (int number = 0; number < 127; ++number) {  // EnumName knows no higher ones
            const auto kind = static_cast<ePACKET_TYPE>(number);
            EXPECT_TRUE(covered.contains(kind) || EnumName(kind) == std::to_string(number))
                << EnumName(kind) << " has no row";
        }
    }
};
}  // namespace

TEST_F(EveryRequestTest, LeavesTheClientInStepWithTheAccountAndNotifiesItsSets) {
    PlayEveryKind();
}

TEST_F(EveryRequestTest, DoesTheSameOverRealSockets) {
    standin::Sockets sockets(standIn());
    ASSERT_TRUE(sockets.IsListening());
    // The test waits for each answer, so it never touches the account while the stand-in's thread does.
    CurlHttp curl;
    static_cast<FakeHttp&>(App::Http()).answer = [&](const FakeHttp::Request& request) {
        std::optional<HttpAnswer> answer;
        const auto keep = [&answer](HttpAnswer received) { answer = std::move(received); };
        // An empty body marks a GET. sizeof counts the closing zero, so the search starts at 8,
        // past both slashes of the scheme: with the host game:80 it finds the slash at 14 and
        // keeps the path from there.
        if (request.body.empty())
            curl.Get(standIn().Address() + request.url.substr(request.url.find('/', sizeof "http://")), keep);
        else
            curl.Post(standIn().Address(), request.body, keep);
        // curl calls keep from within Poll, so polling goes on until the answer is there, with a
        // short sleep to spare the processor. The loop has no time limit of its own.
        for (curl.Poll(); !answer; curl.Poll()) std::this_thread::sleep_for(std::chrono::microseconds(100));
        return answer;
    };
    PlayEveryKind();
}
