/*
 * Checks the message layer down to its bytes: requests must equal a table built by field numbers,
 * and answers must find each field under its number. Body turns a table into plain bytes, Table
 * writes fields without the generated classes, and Numbered gives each field its own number, so
 * that a shifted field shows up as a wrong value. The other cases cover missing fields, lists,
 * damaged or unaligned bodies, and numbers that their field can't hold.
 */
#include "protocol/Message.h"

#include <gtest/gtest.h>

#include <cmath>

#include "protocol/MessageList.h"
#include "protocol/WireValue.h"
#include "protocol/account_generated.h"
#include "protocol/chat_generated.h"
#include "protocol/ladder_generated.h"
#include "protocol/login_generated.h"
#include "protocol/shop_generated.h"

using namespace nsProtocol_HTTP;

namespace {
using Builder = flatbuffers::FlatBufferBuilder;
using Bytes = std::vector<uint8_t>;

// Each generated Create function returns an offset of another type, so the raw offset is wrapped
// again without a type and one template can finish them all. The bytes are copied out, because the
// buffer dies with the builder.
template <class Build>
Bytes Body(Build build) {
    Builder fbb;
    fbb.Finish(flatbuffers::Offset<void>(build(fbb).o));
    return {fbb.GetBufferPointer(), fbb.GetBufferPointer() + fbb.GetSize()};
}

/// Builds a table by the numbers of its fields, as the server reads it.
struct Table {
    // This must stay above `start`, whose initialiser opens the table on it. Strings and lists
    // have to be finished before a Table is made, since FlatBuffers doesn't allow them to be built
    // inside an open table.
    Builder& fbb;
    uint32_t start = fbb.StartTable();
    template <class T>
    Table& Field(int id, T value) {
        // The vtable begins with two sizes of 2 bytes each, so field 0 has its entry at 4 and
        // field 4 at 12. The default of 0 means that a value of 0 is left out, as in the generated
        // code.
        fbb.AddElement<T>(static_cast<flatbuffers::voffset_t>(4 + 2 * id), value, 0);
        return *this;
    }
    template <class T>
    Table& Field(int id, flatbuffers::Offset<T> value) {
        fbb.AddOffset(static_cast<flatbuffers::voffset_t>(4 + 2 * id), value);
        return *this;
    }
    flatbuffers::Offset<void> End() { return fbb.EndTable(start); }
};

/// A table whose fields hold their own number, counted from 1. The letters are their types: l 8 bytes,
/// i 4, s 2, b 1, v a list of int; others are left out.
template <class T>
Message<T> Numbered(const std::string& types) {
    return Message<T>(Body([&](Builder& b) {
        // One place for each letter, so that an index is also a field number. The lists are built
        // ahead of the table, which only takes their offsets.
        std::vector<flatbuffers::Offset<flatbuffers::Vector<int32_t>>> lists(types.size());
        for (size_t i = 0; i < types.size(); ++i)
            if (types[i] == 'v') lists[i] = b.CreateVector(std::vector{static_cast<int32_t>(i + 1)});
        Table table{b};
        for (size_t i = 0; i < types.size(); ++i) {
            const int id = static_cast<int>(i);
            if (types[i] == 'l') table.Field<int64_t>(id, id + 1);
            if (types[i] == 'i') table.Field<int32_t>(id, id + 1);
            if (types[i] == 's') table.Field<uint16_t>(id, static_cast<uint16_t>(id + 1));
            if (types[i] == 'b') table.Field<uint8_t>(id, static_cast<uint8_t>(id + 1));
            if (types[i] == 'v') table.Field(id, lists[i]);
        }
        return table.End();
    }));
}
}  // namespace

TEST(Message, ARequestHasTheBytesThatTheServerExpects) {
    // The order of the calls decides the bytes. The generated code adds the largest fields first
    // and, among equals, the highest number first: 1 before 0, then 4, 3, 2.
    EXPECT_EQ(Body([](Builder& b) { return CreateC2S_StartPvP(b, 7, 8, 1, 1, 1); }), Body([](Builder& b) {
                  return Table{b}
                      .Field<int64_t>(1, 8)
                      .Field<int64_t>(0, 7)
                      .Field<uint8_t>(4, 1)
                      .Field<uint8_t>(3, 1)
                      .Field<uint8_t>(2, 1)
                      .End();
              }));
    EXPECT_EQ(Body([](Builder& b) { return CreateC2S_PvPReward(b, 7, 5, b.CreateString("")); }),
              Body([](Builder& b) {
                  const auto text = b.CreateString("");
                  // Again by size: eight bytes, then the four of the string's offset, then the
                  // single one.
                  return Table{b}.Field<int64_t>(0, 7).Field(2, text).Field<uint8_t>(1, 5).End();
              }));
    // Fields that hold their default of 0 aren't written, and the vtable ends at the last written
    // field. Three different requests with nothing but a user therefore have the same bytes.
    const Bytes onlyUser = Body([](Builder& b) { return CreateC2S_UserDelete(b, 7); });
    EXPECT_EQ(Body([](Builder& b) { return CreateC2S_Common(b, 7, 0, 0, 0, 0, 0); }), onlyUser);
    EXPECT_EQ(Body([](Builder& b) { return CreateC2S_Cheat(b, 7); }), onlyUser);
}

TEST(Message, TheServerFindsAFieldByItsNumber) {
    using Numbers = std::vector<int64_t>;
    const auto item = Numbered<ItemCommon>("lisisbsbsbsbb");
    EXPECT_EQ((Numbers{item->ISN(), item->ItemID(), item->ItemCnt(), item->Exp(), item->OptionID1(),
                       item->OptionStat1(), item->OptionID2(), item->OptionStat2(), item->OptionID3(),
                       item->OptionStat3(), item->OptionID4(), item->OptionStat4(), item->LockState()}),
              (Numbers{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13}));

    // The dash leaves out the fifteenth field, so the expected numbers go from 14 to 16.
    const auto zibbet = Numbered<ZibbetCommon>("liiblllllbbbbb-lbb");
    EXPECT_EQ(
        (Numbers{zibbet->ZSN(), zibbet->ZibbetID(), zibbet->Exp(), zibbet->Grade(), zibbet->EquipISN1(),
                 zibbet->EquipISN2(), zibbet->EquipISN3(), zibbet->EquipISN4(), zibbet->EquipISN5(),
                 zibbet->SkillLeval1(), zibbet->SkillLeval2(), zibbet->SkillLeval3(), zibbet->SkillLeval4(),
                 zibbet->SkillLeval5(), zibbet->WispNFCHash(), zibbet->WispCharType(), zibbet->LockState()}),
        (Numbers{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 18}));

    // Each v becomes a list whose one element is the field's number: the first v is the thirteenth
    // letter, so Get(0) gives 13. The runs of dashes explain the jumps from 17 to 25 and from 30
    // to 35.
    const auto info = Numbered<S2C_CharacterInfo>("ll-biiiiisssvvvvv-------ibibss----ii-s-");
    EXPECT_EQ((Numbers{info->BiCSN(),
                       info->CurTime(),
                       info->TamerID(),
                       info->Exp(),
                       info->Gold(),
                       info->CashDia(),
                       info->CashPackage(),
                       info->Zibsoul(),
                       info->Stamina(),
                       info->StaminaHealTime(),
                       info->QuestExp(),
                       info->StageClearIDNormal()->Get(0),
                       info->StageClearIDWeek()->Get(0),
                       info->StageClearIDRaid()->Get(0),
                       info->StageClearIDEvent()->Get(0),
                       info->StageClearIDDefence()->Get(0),
                       info->RaidIDToday(),
                       info->TutorialID(),
                       info->PvPPoint(),
                       info->PvPCnt(),
                       info->PvPWinCnt(),
                       info->PvPLoseCnt(),
                       info->Mileage(),
                       info->FriendPoint(),
                       info->DefenceHuntCnt()}),
              (Numbers{1,  2,  4,  5,  6,  7,  8,  9,  10, 11, 12, 13, 14,
                       15, 16, 17, 25, 26, 27, 28, 29, 30, 35, 36, 38}));
}

TEST(Message, AnswersOfEqualLayoutReadAsEachOther) {
    const Bytes body = Body([](Builder& b) {
        // Written as one type and read as another below. That holds only while both tables give
        // gold and quests the same field numbers and types.
        const auto gold = CreateGold_Update(b, 500);
        const auto quests = b.CreateVector(std::vector{CreateQuest_Update(b, CreateQuestCommon(b, 3, 1, 9))});
        return CreateS2C_StartPvP(b, gold, quests);
    });
    const Message<S2C_StartTower> answer(body);  // has its opponents where the other keeps spend events
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->GoldUpdate()->Gold(), 500);
    EXPECT_EQ(answer->QuestUpdate()->Get(0)->Quest()->CurCnt(), 9);
    EXPECT_EQ(answer->CharInfo(), nullptr);
}

TEST(Message, WhatIsMissingReadsAsNothing) {
    // A table without fields is still a valid message, so the message itself reads as true.
    const Message<S2C_Login> login(Body([](Builder& b) { return CreateS2C_Login(b); }));
    ASSERT_TRUE(login);
    const MessageList<int32_t> ports = login->ChattingPort();
    const MessageList<WorldInfo> worlds = login->WorldInfo();
    EXPECT_TRUE(ports.empty());
    // An index beyond the end gives 0 for numbers and null for records, even when the list was
    // never sent.
    EXPECT_EQ(ports[0], 0);
    EXPECT_EQ(worlds[0], nullptr);
    EXPECT_EQ(login->USN(), 0);
}

TEST(Message, AListGivesItsRecordsInOrderAndNothingBeyondThem) {
    const Message<S2C_Login> login(Body([](Builder& b) {
        const std::vector<int32_t> ports = {9000, 9001};
        const std::vector worlds = {CreateWorldInfoDirect(b, 0, "one"), CreateWorldInfoDirect(b, 0, "two")};
        return CreateS2C_LoginDirect(b, 1, 0, &worlds, &ports);
    }));
    std::string names;
    for (const WorldInfo* world : MessageList<WorldInfo>(login->WorldInfo()))
        names += world->Name()->str() + " ";
    EXPECT_EQ(names, "one two ");
    const MessageList<int32_t> ports = login->ChattingPort();
    EXPECT_EQ(ports[1], 9001);
    // Two ports were sent, so index 2 is the first one beyond the end.
    EXPECT_EQ(ports[2], 0);
}

TEST(Message, ABodyThatIsNotTheExpectedTableIsReportedAndNeverRead) {
    Bytes body = Body([](Builder& b) {
        const auto lines =
            b.CreateVector(std::vector{nsProtocol_TCP::CreateChatt_CommonDirect(b, 1, "A", "hello")});
        return nsProtocol_TCP::CreateS2C_ChattingList(b, lines);
    });
    Log::Capture log;
    // The intact body must pass without a word in the log, so that the refusals below can come
    // only from the damage.
    EXPECT_TRUE(Message<nsProtocol_TCP::S2C_ChattingList>(body));
    EXPECT_TRUE(log.Lines().empty());
    EXPECT_FALSE(Message<nsProtocol_TCP::S2C_ChattingList>({}));
    EXPECT_TRUE(log.Has("unreadable message : nsProtocol_TCP.S2C_ChattingList"));
    // Cuts the body at each multiple of four below its full size. The longer cuts keep the start
    // intact and lack only the end, yet they must be refused too.
    for (size_t size = 0; size < body.size(); size += 4) {
        EXPECT_FALSE(Message<nsProtocol_TCP::S2C_ChattingList>({body.data(), size})) << size;
    }
    // The body begins with the offset of its root table, which now leads to a wrong place.
    body[0] = 0xFF;
    EXPECT_FALSE(Message<nsProtocol_TCP::S2C_ChattingList>(body));
}

TEST(Message, ABodyMayStandAnywhereInMemory) {
    const Bytes body = Body([](Builder& b) { return CreateS2C_EnterWorld(b, 0x0102030405060708); });
    // Puts the body behind headers of 0 to 7 bytes, which covers each alignment that an 8-byte
    // field can meet.
    for (size_t header = 0; header < 8; ++header) {
        Bytes packet(header);
        packet.insert(packet.end(), body.begin(), body.end());
        const Message<S2C_EnterWorld> answer({packet.data() + header, body.size()});
        // Whatever the header's length, the table must end up at an address divisible by four.
        EXPECT_EQ(reinterpret_cast<uintptr_t>(&*answer) % 4, 0u);
        EXPECT_EQ(answer->CSN(), 0x0102030405060708);
    }
}

TEST(WireValue, ANumberThatAFieldCannotHoldIsNeverCut) {
    Log::Capture log;
    EXPECT_TRUE(FitsWire<uint8_t>({0, 10, 255}));
    EXPECT_TRUE(log.Lines().empty());
    // One number that doesn't fit refuses the whole list, and the log names it. Cut to a byte, 256
    // would arrive as 0.
    EXPECT_FALSE(FitsWire<uint8_t>({10, 256}));
    EXPECT_TRUE(log.Has("does not fit a message : 256"));
    // Cut to a byte, -1 would arrive as 255.
    EXPECT_FALSE(FitsWire<uint8_t>({-1}));
    EXPECT_TRUE(FitsWire<uint16_t>({256, 65535}));
    EXPECT_FALSE(FitsWire<uint16_t>({65536}));

    EXPECT_EQ(ToWireScore(1234.9), 1234);
    // C++ leaves the cast of such values to an integer undefined, so they need an answer of their
    // own: 0 for what is no number, the largest integer for what is too big, infinity included.
    EXPECT_EQ(ToWireScore(std::nan("")), 0);
    EXPECT_EQ(ToWireScore(1e30), INT64_MAX);
    EXPECT_EQ(ToWireScore(HUGE_VAL), INT64_MAX);
}
