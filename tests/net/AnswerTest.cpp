/*
 * Checks how the client takes single answers: what it tells the caller, which text it shows and
 * what it keeps in its saved state. A test sends a record, lets the scripted server answer with a
 * code, a built message or raw bytes, and then looks at the results that Send has gathered. Tests
 * with several cases run them on one fixture, so saved state carries over from case to case and
 * their order is often part of the test. Where results are taken out with std::exchange, the next
 * case starts from an empty list.
 */
#include "ScriptedServer.h"
#include "engine/data/Format.h"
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
#include "protocol/creature_generated.h"
#include "protocol/guild_generated.h"
#include "protocol/item_generated.h"
#include "protocol/login_generated.h"
#include "protocol/stage_generated.h"
#include "startup/platform/AttributionStandIn.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/stage/StageTable.h"

// The rules of single senders, for answers that the stand-in does not give.

using namespace nsProtocol_HTTP;
using enum eRESULT;

namespace {
class AnswerTest : public ScriptedServer {
protected:
    // Wraps the sending of a record in a plain function, so that records of different types fit in
    // one table. The record is copied into it, but the fixture is held by pointer, so the function
    // must not outlive the test.
    template <class Record>
    std::function<void()> Sending(Record record) {
        return [this, record] { Send(record); };
    }
    /// Sends a request, and returns its record as the callback saw it.
    template <class Record, class Build>
    Record Exchange(Record record, Build build) {
        // The callback writes to the local record by reference, so it has to run within Answer,
        // before this function returns. If it did not run, the record would come back as it was
        // sent.
        SendRequest(record, [&](eRESULT result, const Record& answered) {
            EXPECT_EQ(result, succ);
            record = answered;
        });
        Answer(build);
        return record;
    }
    // Dereferences the row at once, so the stage has to be in the table.
    static const StageRecord& Stage(eSTAGE_TYPE type, int32_t number) {
        return *TableMgr::Instance()->stageTable->GetRecord(type, 1, number);
    }
    // Events pile up in the list during a test, so this tells whether the event was ever reported,
    // not whether the last request did it.
    static bool WasReported(const std::string& event) {
        return std::ranges::count(AttributionStandIn::Instance()->events, event) > 0;
    }
};
}  // namespace

TEST_F(AnswerTest, ARefusalShowsItsTextAndCallsBackOnceWhereSomebodyWaits) {
    PacketData_TamerBuy waitedFor{1};
    // Makes the difference between two rows below: the same purchase refused for lack of gold
    // calls nobody back without this flag, and calls back with a failure when it is set.
    waitedFor.isReportRefusal = true;
    const PacketData_Gacha draw{ePACKET_TYPE::gacha, 1, 1, eCOST_TYPE::cash, 1};
    // In each row a text of 0 expects no message, and empty results expect no callback. One code
    // may lead to different texts, depending on the request: eNotFind shows 1064 after a ladder
    // battle and nothing for the lobby, and for the guild's information it even counts as success.
    const struct {
        std::function<void()> send;
        Code code;
        int32_t text;
        Results results;
    } cases[] = {
        {Sending(PacketData_TamerBuy{1}), Code::eSuccess, 0, {}},
        {Sending(PacketData_TamerBuy{1}), Code::eOutOfInven, 1247, {}},
        {Sending(PacketData_TamerBuy{1}), Code::eOutOfGold, 1064, {}},
        {Sending(waitedFor), Code::eOutOfGold, 1064, {failed}},
        {Sending(PacketData_StageStart{1, false}), Code::eOutOfInven, 1247, {failed}},
        {Sending(PacketData_PvpEnd{1, true, ePVP_TYPE::pvp}), Code::eNotFind, 1064, {failed}},
        {Sending(PacketData_Tuto{3}), Code::eMaxLimit, 0, {failed}},
        {Sending(PacketData{ePACKET_TYPE::lobby}), Code::eNotFind, 0, {}},
        {Sending(PacketData_EntityEvolution{1}), Code::eOutOfItem, 1064, {failed}},
        {Sending(PacketData{ePACKET_TYPE::enterWorld}), Code::eDuplication, 1018, {failed}},
        {Sending(PacketData_CharacterCreate{"A", 1}), Code::eInvalid, 1018, {failed}},
        {Sending(PacketData_CharNameChange{"A", 1}), Code::eInvalid, 1018, {failed}},
        {Sending(PacketData_CharNameChange{"A", 1}), Code::eOutOfItem, 1231, {failed}},
        {Sending(PacketData_UseClearTicket{1, 1}), Code::eOutofClearTicket, 720, {failed}},
        {Sending(PacketData_UseClearTicket{1, 1}), Code::eNotClearStage, 460, {failed}},
        {Sending(PacketData_UseClearTicket{1, 1}), Code::eNoAdventureStage, 461, {failed}},
        {Sending(PacketData_UseClearTicket{1, 1}), Code::eOutOfInven, 1247, {failed}},
        {Sending(draw), Code::eOutOfInven, 1247, {failed}},
        {Sending(PacketData_ItemBuy{1, 1}), Code::eMaxLimitOver, 1021070, {}},
        {Sending(PacketData_EventShopBuy{1, 1, 0}), Code::eMaxLimit, 1021070, {}},
        {Sending(PacketData_AttendReward{{}}), Code::eMaxLimit, 1064, {failed}},
        {Sending(PacketData_PostDelete{{1}}), Code::eDuplication, 1064, {failed}},
        {Sending(PacketData_GuildInfo{}), Code::eNotFind, 0, {succ}},
        {Sending(PacketData_GuildJoin{1}), Code::eMaxLimit, 1287, {}},
        {Sending(PacketData_GuildJoinCheck{1, 1, "A", 1}), Code::eDuplication, 1355, {}},
        {Sending(PacketData_CragmereStart{1, 1, 1}), Code::eMapNotItemTimeEnd, 5000104, {failed}},
        {Sending(PacketData_CragmereStart{1, 1, 1}), Code::eTimeEnd, 5000107, {failed}},
        {Sending(PacketData_CragmereRecive{1}), Code::eMapNotFind, 5000102, {}},
        {Sending(PacketData_CragmereItemUse{1, 1}), Code::eMapNotItemTimeEnd, 5000103, {}},
        {Sending(PacketData_CragmereItemUse{1, 1}), Code::eMapAlreadyUseOnce, 5000019, {}},
        {Sending(PacketData_CragmereReward{}), Code::eMapNothigGain, 0, {failed}},
        {Sending(PacketData_CragmereEnd{1, true, {}, 0}), Code::eMapMine, 5000056, {}},
    };
    for (const auto& c : cases) {
        // The difference of the pointers is the row's number. It works only because c is a
        // reference into the array; a copy would have an unrelated address.
        SCOPED_TRACE(&c - cases);
        c.send();
        AnswerCode(c.code);
        EXPECT_EQ(Confirm(), TextOrNothing(c.text));
        // Comparing the whole list also catches a second callback, which a look at the last result
        // would miss.
        EXPECT_EQ(std::exchange(results, {}), c.results);
        // A request that is still open here would otherwise receive the answer meant for the next
        // row.
        if (server().IsBusy()) AnswerEmpty();  // the island reads its map again
    }
}

TEST_F(AnswerTest, AnAnswerWithoutItsRequiredPartsSkipsThemAndSucceeds) {
    // An amount other than zero, so that the check at the end would notice if a missing gold part
    // were taken for a balance of 0.
    SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::gold, 77);
    constexpr int32_t kUnknown = 251;
    const std::function<void()> requests[] = {
        Sending(PacketData_EntityCreateByPiece{1}),
        Sending(PacketData_EntityLvUp{1, 1, 1}),
        Sending(PacketData_EntityGradeUp{1, 0}),
        Sending(PacketData_EntitySkillUp{1, 0}),
        Sending(PacketData_EntityEvolution{1}),
        Sending(PacketData_ItemOptionChangeApply{1}),
        Sending(PacketData_UseItem{1, 1}),
        Sending(PacketData_CampBuff{false, 0, {}}),
        Sending(PacketData_EventShopData{0, 1}),
        Sending(PacketData_LuckyBox{}),
        Sending(PacketData_ItemBuy{kUnknown, 1}),
        Sending(PacketData_CostEventReward{kUnknown, 1}),
        Sending(PacketData_EndTower{-1, true, ePVP_TYPE::tower}),
        Sending(PacketData_Gacha{ePACKET_TYPE::gacha, kUnknown, 1, eCOST_TYPE::cash, 1})};
    for (const auto& send : requests) {
        SCOPED_TRACE(&send - requests);
        send();
        // Cleared after sending, so that the lines found below can only come from the handling of
        // the answer: a skipped part has to leave a trace in the log.
        log.Clear();
        AnswerEmpty();
        EXPECT_FALSE(log.Lines().empty());
        EXPECT_EQ(std::exchange(results, {}), Results{succ});
    }
    EXPECT_EQ(SaveData_Wealth::Instance()->gold, 77);
}

TEST_F(AnswerTest, ANumberThatDoesNotFitItsFieldIsNotSent) {
    // 256 is the first number that does not fit in 8 bits, and 65536 the first that does not fit
    // in 16. The coupon's 70,000 letters are likewise more than a 16-bit length can count.
    Send(PacketData_Gacha{ePACKET_TYPE::gachaRepeat, 256, 1, eCOST_TYPE::cash, 1});
    Send(PacketData_Gacha{ePACKET_TYPE::gachaRepeatApply, 256, 1, eCOST_TYPE::cash, 1});
    Send(PacketData_Gacha{ePACKET_TYPE::gacha, 1, 256, eCOST_TYPE::cash, 1});
    Send(PacketData_ItemBuy{1, 65536});
    Send(PacketData_CostEventReward{1, 256});
    Send(PacketData_Coupon{std::string(70000, 'x')});
    // No answer has been given so far, so these failures come from the client itself.
    EXPECT_EQ(results, Results(6, failed));
    // The same index of 256 that the two repeat requests refuse is accepted here. As the only
    // request that went out it has sequence 0, which shows that the refused ones used up no
    // number.
    Send(PacketData_Gacha{ePACKET_TYPE::gacha, 256, 1, eCOST_TYPE::cash, 1});
    EXPECT_EQ(http.requests.size(), 1u);
    EXPECT_EQ(Last().sequence, 0);
}

TEST_F(AnswerTest, OnlyTheMainTutorialsCurrentStepIsAnsweredWithoutTheServer) {
    SaveData_User::Instance()->SetTutoIdx(4);
    // Equals the saved step, so success is reported at once and nothing reaches the server.
    Send(PacketData_Tuto{4});
    EXPECT_EQ(results, Results{succ});
    EXPECT_TRUE(http.requests.empty());
    // With the second argument the same number means a sub tutorial. It has to go through the
    // server, and clearing it leaves the main step at 4.
    Send(PacketData_Tuto{4, 1});
    AnswerEmpty();
    EXPECT_TRUE(SaveData_User::Instance()->IsClear_SubTuto(4));
    EXPECT_EQ(SaveData_User::Instance()->tutoIdx, 4);
}

TEST_F(AnswerTest, AWithdrawalCountsOnlyWhenTheServerAgreesAndItsCallerHearsEveryRefusal) {
    using enum Code;
    // Success has to come last: its event stays in the list, and a code after it would find the
    // withdrawal reported although it was refused.
    for (const Code code : {eNotFind, eInvalid, eDailyReConnect, eSystemError, eSuccess}) {
        Send(PacketData_UserDelete{});
        EXPECT_EQ(results, Results{});
        AnswerCode(code);
        EXPECT_EQ(std::exchange(results, {}), Results{code == eSuccess ? succ : failed});
        EXPECT_EQ(Box(), nullptr);
        EXPECT_EQ(WasReported("custom guest_out"), code == eSuccess);
    }
    Send(PacketData_UserDelete{});
    // An answer of another kind than the one awaited also counts as a refusal, and again without a
    // message box.
    AnswerBytes(Id::eSystem_FirstRequest_Need, {});
    EXPECT_EQ(results, Results{failed});
    EXPECT_EQ(Box(), nullptr);
}

TEST_F(AnswerTest, ACouponErrorIsToldByItsCode) {
    // The message's own code is success in every case, so only the error number decides. Two
    // numbers share text 1066, and -1, which has no text of its own, is written into the general
    // one.
    const std::pair<int32_t, std::string> cases[] = {
        {-100011, GetText(1066)}, {-100004, GetText(1066)}, {-100007, GetText(1068)},
        {-100005, GetText(1067)}, {-100002, GetText(1065)}, {-1, Format(GetText(1070), -1)}};
    for (const auto& [error, text] : cases) {
        Send(PacketData_Coupon{"X"});
        Answer([error = error](Builder& b) { return CreateS2C_Coupon(b, Code::eSuccess, error); });
        EXPECT_EQ(Confirm(), text);
    }
    // The results are not emptied between the cases, so this counts one failure for each of the
    // six.
    EXPECT_EQ(results, Results(6, failed));
}

TEST_F(AnswerTest, AGuildIsOnlyFoundedWithASerial) {
    const struct {
        Code code;
        int32_t gsn, text;
        Results results;
    } cases[] = {{Code::eDuplication, 3, 1341, {}},
                 {Code::eOutOfTime, 3, 1343, {}},
                 {Code::eSuccess, 0, 0, {failed}},
                 {Code::eSuccess, 17, 0, {succ}}};
    for (const auto& c : cases) {
        Send(PacketData_GuildCreate{"Owls", false});
        Answer([&c](Builder& b) { return CreateS2C_GuildCreate(b, c.code, 0, 0, c.gsn); });
        EXPECT_EQ(Confirm(), TextOrNothing(c.text));
        EXPECT_EQ(std::exchange(results, {}), c.results);
        EXPECT_EQ(SaveData_Guild::Instance()->gsn, c.results == Results{succ} ? 17 : 0);
    }
}

TEST_F(AnswerTest, AGuildsAnswerThatSaysAnythingButSuccessHasFailed) {
    const auto refuse = [this](auto request, auto create) {
        SCOPED_TRACE(TypeName<decltype(request)>());
        // The refusal goes first, while the state is still untouched by a success, so that
        // anything it changed by mistake can show.
        for (const Code code : {Code::eOutOfLevel, Code::eSuccess}) {
            Send(request);
            Answer([&](Builder& b) { return create(b, code); });
            EXPECT_EQ(std::exchange(results, {}), Results{code == Code::eSuccess ? succ : failed});
        }
    };
    // Runs while an answer is being built, thus before the client sees it. On the second round the
    // refusal naming guild 5 has already been handled, and the player must still be without a
    // guild.
    refuse(PacketData_GuildJoin{5}, [](Builder& b, Code code) {
        EXPECT_FALSE(SaveData_Guild::Instance()->isJoinGuild()) << "the refusal before this named a guild";
        return CreateS2C_GuildJoin(b, code, 5);
    });
    // The generated function is passed as it is, which works because it takes just the builder and
    // the code. Joining also carries the guild's serial and so needs a lambda of its own.
    refuse(PacketData_GuildJoinCheck{7, 1, "Ada", 1}, CreateS2C_GuildJoinCheck);
    refuse(PacketData_Guildupdate{}, CreateS2C_GuildUpdate);
    refuse(PacketData_GuildMemberUpdate{PacketData_GuildMemberUpdate::kExpel, 7, 0},
           CreateS2C_GuildMemberUpdate);
    refuse(PacketData_GuildLeave{}, CreateS2C_GuildLeave);
    refuse(PacketData_GuildRaidEnd{Stage(eSTAGE_TYPE::guild_raid, 1).index, 9}, CreateS2C_EndGuildRaid);

    Send(PacketData_GuildJoinCheck{7, 1, "Ada", 1});
    Answer([](Builder& b) { return CreateS2C_GuildJoinCheck(b, Code::eDuplication); });
    EXPECT_EQ(Confirm(), GetText(1355));
    EXPECT_EQ(results, Results{succ}) << "who is in another guild applies no more";
}

TEST_F(AnswerTest, RaidScoresWithoutMembersReportTheOutcomeOfAskingForThem) {
    Send(PacketData_GuildRiadMemberInfo{});
    AnswerEmpty();
    // The client has sent this second request by itself. The caller hears nothing of the first
    // answer alone: the one result below is that of the second request, which fails because a
    // lobby answer does not match it.
    EXPECT_EQ(Last().id, Id::eC2S_GuildMemberInfo);
    AnswerBytes(Id::eS2C_Lobby, {});
    EXPECT_EQ(results, Results{failed});
}

TEST_F(AnswerTest, OnlyAVictoryOnAFurtherStageAdvancesTheProgress) {
    const auto type = eSTAGE_TYPE::easy;
    // The victory on stage 3 has to come first, as it sets the mark. Stage 2 is then behind it,
    // and stage 4 is further but lost, so the progress stays at 3 throughout.
    for (const auto& [number, isVictory] : {std::pair{3, true}, {2, true}, {4, false}}) {
        const auto end = Exchange(PacketData_StageEnd{Stage(type, number).index, isVictory, {5}},
                                  [](Builder& b) { return CreateS2C_EndStage(b, 0, 0, 0, INT32_MAX); });
        EXPECT_EQ(SaveData_Stage::Instance()->GetClearStage(type), &Stage(type, 3));
        // Creature 5 was sent along and has its earlier level data only after a victory. Creature
        // 6 was not in the battle and has none either way.
        EXPECT_EQ(end.GetLastLvData(5) != nullptr, isVictory);
        EXPECT_EQ(end.GetLastLvData(6), nullptr);
    }
    EXPECT_EQ(SaveData_User::Instance()->exp, 0);  // more than the curve has is ignored
}

TEST_F(AnswerTest, OnlyAFasterVictoryIsANewBestTime) {
    // The best time is carried from row to row. An equal 60 is no record, and the defeat after 5
    // seconds reports a best of 0. That 59 then counts as a record shows that the 5 was not
    // stored.
    const struct {
        bool isVictory;
        int32_t seconds;
        bool isBest;
        int32_t best;
    } cases[] = {{true, 60, true, 60}, {true, 60, false, 60}, {false, 5, false, 0}, {true, 59, true, 59}};
    for (const auto& c : cases) {
        const auto end =
            Exchange(PacketData_EndTower{Stage(eSTAGE_TYPE::tower, 1).index, c.isVictory, ePVP_TYPE::tower},
                     [&c](Builder& b) {
                         S2C_EndTowerBuilder answer(b);
                         answer.add_StageClearTick(c.seconds);
                         return answer.Finish();
                     });
        EXPECT_EQ(std::pair(end.IsBestRecord, end.bestTime), std::pair(c.isBest, c.best));
    }
}

TEST_F(AnswerTest, GainsAreCountedAgainstTheInventoryOfBefore) {
    constexpr int32_t kDust = 3201, kOther = 3202;
    const auto updates = [](Builder& b,
                            std::vector<std::tuple<enumAddType, int64_t, int32_t, uint16_t>> rows) {
        // FlatBuffers does not allow nested building, so the rows are finished first and only
        // their offsets go into the vector.
        std::vector<flatbuffers::Offset<Item_Update>> list;
        for (const auto& [type, serial, item, count] : rows)
            list.push_back(CreateItem_Update(b, type, CreateItemCommon(b, serial, item, count)));
        return b.CreateVector(list);
    };
    using enum enumAddType;
    const auto lines = [](const std::vector<RewardData>& rewards) {
        std::vector<std::pair<int32_t, int32_t>> pairs;
        for (const RewardData& reward : rewards) pairs.emplace_back(reward.rewardValue, reward.rewardCount);
        return pairs;
    };
    using Lines = std::vector<std::pair<int32_t, int32_t>>;
    // The server states how much there is now, not how much was added; the client has to work out
    // the gain. The other item stays at 4.
    const auto claim = [&](uint16_t dust) {
        return lines(Exchange(PacketData_CostEventReward{1, 1}, [&](Builder& b) {
                         return CreateS2C_CostEvent_Reward(
                             b, updates(b, {{eUpdate, 1, kDust, dust}, {eUpdate, 2, kOther, 4}}));
                     }).RewardList);
    };
    // Its result is not needed. It only brings the inventory to 7 dust and 4 of the other, so that
    // the next claim gains 10 - 7 = 3 and 4 - 4 = 0, the latter still with a line.
    claim(7);
    EXPECT_EQ(claim(10), (Lines{{kDust, 3}, {kOther, 0}}));

    // Dust starts at 10. The first stack grows to 25 and a new one brings 2, which makes 15 + 2 =
    // 17 in a single line. The other item falls from 4 to 3 and the deleted one is gone, so
    // neither gets a line.
    const auto decomposed = Exchange(PacketData_ItemDecomposition{{9}}, [&](Builder& b) {
        return CreateS2C_ItemDecomposition(b, updates(b, {{eUpdate, 1, kDust, 25},
                                                          {eUpdate, 2, kOther, 3},
                                                          {eAdd, 3, kDust, 2},
                                                          {eDelete, 9, kDust, 1}}));
    });
    EXPECT_EQ(lines(decomposed.rewardList), (Lines{{kDust, 17}}));
}

TEST_F(AnswerTest, AnEquipAnswerAppliesThePairsThatItHas) {
    auto& creatures = SaveData_Entity::Instance()->dataList;
    for (int64_t serial : {1, 2}) creatures.push_back(std::make_shared<EntitySaveData>(serial));
    // The answer names two wearers but one item. The first pair is applied, the second is skipped
    // with a line in the log, and the request still succeeds.
    Exchange(PacketData_EntityItemEquip{1, 50, 2}, [](Builder& b) {
        const std::vector<int64_t> wearers{1, 2};
        const std::vector items{CreateSNnValue(b, 50, 2)};
        return CreateS2C_ZibbetItemEquipDirect(b, &wearers, &items);
    });
    EXPECT_TRUE(creatures[0]->IsEquipItem(50));
    EXPECT_TRUE(log.Has("_packet.ItemEquipLength <= i : 1 : 1"));
}

TEST_F(AnswerTest, DrawnCreaturesGoToTheLastLinesAndAPreviewChangesNothing) {
    const TableMgr& tables = *TableMgr::Instance();
    const GachaShopRecord& shop = *tables.gachaShopTable->getRecordList().front();
    const EntityRecord& creature = *tables.entityTable->getRecordList().front();
    // The value 1 comes last because it alone applies the gold; the saved 5 would spoil the check
    // for the two previews.
    for (const uint8_t isUpdate : {0, 2, 1}) {
        const auto draw = Exchange(
            PacketData_Gacha{ePACKET_TYPE::gachaRepeat, shop.index, 10, eCOST_TYPE::cash, 1},
            [&](Builder& b) {
                // The parts differ in length on purpose of the check below: four rewards, three
                // rarities, two whole creatures. There are as many lines as rarities, and the
                // creatures fill them from the end, so 3 - 2 = 1 line stays without one.
                const std::vector rewards(4, CreateIDnValue(b, creature.zibbetidx, creature.pieceNum));
                const std::vector<uint8_t> rarities{1, 2, 3};
                const std::vector whole(2, creature.index);
                return CreateS2C_Gacha_RepeatDirect(b, &rewards, &rarities, &whole, nullptr, nullptr,
                                                    CreateGold_Update(b, 5), nullptr, 0, 0, isUpdate);
            });
        std::vector<std::pair<int32_t, int32_t>> lines;
        for (const GachaRewardData& line : draw.rewardList) lines.emplace_back(line.rare, line.zibbetIdx);
        EXPECT_EQ(lines, (decltype(lines){{1, 0}, {2, creature.index}, {3, creature.index}}));
        EXPECT_EQ(SaveData_Wealth::Instance()->gold, isUpdate == 1 ? 5 : 0);
    }
}
