/*
 * Builds four serialized login answers for one made-up account and keeps them as plain bytes. The
 * constructor runs Build once per answer, each time with a FlatBufferBuilder of its own, so the
 * four share nothing and can be read in whatever order a test likes. The numbers of creatures and
 * items are chosen by the caller, the rest is fixed, and tests compare the state with these fixed
 * values.
 */
#pragma once
#include <vector>

#include "protocol/login_generated.h"

/// The four answers that bring an account with something of everything.
struct SampleAccount {
    using Bytes = std::vector<uint8_t>;

    // The items go into the second answer and the creatures into the fourth. With zero the list is
    // still written, but empty, which differs from a list that is absent.
    SampleAccount(int creatures, int items) {
        using namespace nsProtocol_HTTP;
        info = Build([](Builder& b) {
            const std::vector<int32_t> stages = {1, 2, 3};
            const std::vector<uint8_t> counts = {1, 0, 2};
            const std::vector tamers = {CreateTamerCommon(b, 1, 100)};
            const std::vector bought = {CreateItemBuyCntCommon(b, 5, 2)};
            const std::vector quests = {CreateQuestCommon(b, 1, 1, 5), CreateQuestCommon(b, 2)};
            const std::vector boards = {CreateAttendInfoCommon(b, 0, 3, 1)};
            const std::vector events = {CreateAttendEventInfoCommon(b, 3, 1)};
            const std::vector stamps = {CreateProductStampCommon(b, 1, 2, 0, 50)};
            const std::vector team = {CreateSNnValue(b, 1, 5)};
            const std::vector buffs = {CreateCampBuffCommon(b, 1, 2, 30, 40)};
            // The arguments are matched by position only, so a field added to the schema in
            // between shifts those behind it. The vectors and strings are copied into the buffer,
            // so the locals may end with the lambda.
            return CreateS2C_CharacterInfoDirect(
                b, 77, 1709600000, "Ada", 1, 500, 1000, 50, 5, 7, 30, 12, 20, &stages, &stages, &stages,
                &stages, &stages, &tamers, &counts, &bought, &quests, &boards, &events, &counts, 3001, 4,
                1500, 2, 8, 3, &team, "Bea", &buffs, &stamps, 60, 0, "Cleo");
        });
        info2 = Build([&](Builder& b) {
            std::vector<flatbuffers::Offset<ItemCommon>> list;
            // The first value differs for each item, while the second wraps within 1 to 300: i =
            // 299 gives 399 and 300, i = 300 gives 400 and 1.
            for (int i = 0; i < items; ++i)
                list.push_back(CreateItemCommon(b, 100 + i, 1 + i % 300, 1, i * 10, 5, 100, 6, 50));
            return CreateS2C_CharacterInfo_2Direct(b, &list);
        });
        info3 = Build([](Builder& b) {
            const std::vector mails = {CreatePostBoxCommon(b, 1, 2, 0, 1, 1709600000, 5, 1)};
            const std::vector winners = {CreateBattleMapWinnerCommonDirect(b, 9, 1, "Dora", 100, 3, 7)};
            const std::vector<uint8_t> maps = {1, 2};
            const auto storage = CreateBattleMapRepositCommon(b, 40, 1, 1, 2);
            const auto reward = CreateBattleMapRewardCommon(b, 500, 0, 3);
            const auto season = CreateBattleMapWorldInfoCommonDirect(b, 9, 1709500000, &maps, &maps, &maps);
            return CreateS2C_CharacterInfo_3Direct(b, &mails, 1, 0, 1, 0, storage, reward, &winners, season);
        });
        info4 = Build([&](Builder& b) {
            std::vector<flatbuffers::Offset<ZibbetCommon>> list;
            // The first value and the fifth stay distinct, the second wraps after 100 and the
            // fourth after 5: i = 100 gives 101, 1, 10000, 1 and 200.
            for (int i = 0; i < creatures; ++i)
                list.push_back(CreateZibbetCommonDirect(b, 1 + i, 1 + i % 100, i * 100, 1 + i % 5, 100 + i, 0,
                                                        0, 0, 0, 5, 4, 3, 2, 1));
            const std::vector draws = {CreateGachaIDCommon(b, 3, 1709600000)};
            const std::vector<int32_t> ids = {1, 2};
            const std::vector totals = {CreateAchieveCommon(b, 1, 1, 300)};
            const auto box = CreateLuckyBoxCommon(b, 1, 50, 600);
            const auto event = CreatePvPEventCommon(b, 1200, 1, 2, 3);
            return CreateS2C_CharacterInfo_4Direct(b, &list, box, event, 7, &draws, 0, &ids, &totals, &ids);
        });
    }

    Bytes info, info2, info3, info4;

private:
    using Builder = flatbuffers::FlatBufferBuilder;
    // Takes a callable that writes one message and returns the offset of its root table.
    template <class Make>
    static Bytes Build(Make make) {
        Builder fbb;
        fbb.Finish(make(fbb));
        // The builder frees its memory at the end of this function, so the finished bytes are
        // copied out. The two pointers pick the range constructor of the vector.
        return {fbb.GetBufferPointer(), fbb.GetBufferPointer() + fbb.GetSize()};
    }
};
