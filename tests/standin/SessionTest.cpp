#include <gtest/gtest.h>

#include <filesystem>

#include "../ScratchFolder.h"
#include "Caller.h"
#include "engine/data/Files.h"
#include "engine/data/JsonArchive.h"

using namespace wire;
using Code = standin::Code;
using Id = standin::Id;

namespace {
// Builds the packet without sending it, so that a test can damage it, post it twice or post it
// into a lost session.
std::string Purchase(Caller& caller) {
    return caller.Packet(Id::eC2S_ItemBuy, CreateC2S_ItemBuy(caller.out, caller.usn, 2001, 1).Union());
}

Code Create(Caller& caller, const char* name) {
    return caller.Send(Id::eC2S_CharacterCreate,
                       CreateC2S_CharacterCreateDirect(caller.out, caller.usn, 1, name));
}

class StandInStoreTest : public testing::Test {
protected:
    const ScratchFolder scratch;
    // The order of these members matters: folder is read from scratch, and file is worked out from
    // folder.
    const std::string folder = scratch.path;
    const std::string file = standin::AccountStore(folder).FileOf("guest");
    Log::Capture log;
};
}  // namespace

TEST(StandInSessionTest, AnUnsoundPacketEndsTheSessionWithAComplaint) {
    // Flipping the lowest bit changes the byte whatever its value, so the packet is sure to differ
    // from a sound one.
    const auto flip = [](size_t at) {
        return [at](Caller& caller) {
            std::string packet = Purchase(caller);
            packet[at] ^= 1;
            return packet;
        };
    };
    // Each row pairs a word that the complaint must contain with a maker of the packet. Changes at
    // 6 and 8 must be named by their own words, while one at 20 must surface as a checksum
    // complaint. The last row raises the user number before the packet is built, so the packet
    // itself carries the wrong one.
    const std::pair<const char*, std::function<std::string(Caller&)>> rows[] = {
        {"length", [](Caller& c) { return Purchase(c).substr(0, 11); }},
        {"checksum", flip(4)},
        {"sequence", flip(6)},
        {"session key", flip(8)},
        {"checksum", flip(20)},
        {"unknown",
         [](Caller& c) { return c.Packet(Id::eC2S_Cheat, CreateC2S_Cheat(c.out, c.usn).Union()); }},
        {"body",
         [](Caller& c) { return c.Packet(Id::eC2S_Coupon, CreateC2S_Common(c.out, c.usn, 9999).Union()); }},
        {"user number", [](Caller& c) { return ++c.usn, Purchase(c); }},
    };
    const Log::Capture log;
    for (const auto& [word, make] : rows) {
        SCOPED_TRACE(word);
        // A new caller for each row keeps the complaints apart, so exactly one is expected.
        Caller caller;
        caller.Play("mid");
        const std::string before = ToJson(caller.me);
        EXPECT_EQ(caller.Post(make(caller)), Caller::kSessionLost);
        ASSERT_EQ(caller.standIn.complaints.size(), 1u);
        EXPECT_NE(caller.standIn.complaints[0].find(word), std::string::npos) << caller.standIn.complaints[0];
        // Even a sound packet is refused now; only the login below opens the session again.
        EXPECT_EQ(caller.Post(Purchase(caller)), Caller::kSessionLost);
        EXPECT_EQ(ToJson(caller.me), before);
        EXPECT_EQ(caller.LogIn(), Code::eSuccess);
    }
}

TEST(StandInSessionTest, AResendGetsTheStoredAnswerAndPaysNothing) {
    Caller caller;
    caller.Play("mid");
    const int32_t diamonds = caller.me.diamonds;
    const std::string packet = Purchase(caller), answer = caller.standIn.Post(packet).body;
    EXPECT_EQ(caller.standIn.Post(packet).body, answer);
    EXPECT_EQ(caller.Post(packet), Code::eSuccess);
    EXPECT_EQ(caller.me.diamonds, diamonds - 150);
    EXPECT_EQ(caller.Post(Purchase(caller)), Code::eSuccess);  // the keys are still in step
    EXPECT_EQ(caller.Answer<S2C_ItemBuy>()->GoldUpdate()->CashDia(), diamonds - 300);
}

TEST(StandInSessionTest, ANewCharacterNeedsAFreeNameOfTwoToTenUnits) {
    Caller caller;
    caller.Play("fresh");
    EXPECT_EQ(caller.Send(Id::eC2S_CharacterInfo), Code::eNotFind);
    // One unit is too short and eleven are too long; the third name ends in a byte that is not
    // valid UTF-8.
    for (const char* name : {"A", "ElevenUnits", "ab\xff"})
        EXPECT_EQ(Create(caller, name), Code::eInvalid) << name;
    EXPECT_EQ(Create(caller, "JUNIPER"), Code::eDuplication);
    // Ten syllables take 30 bytes in UTF-8, so a limit counted in bytes would wrongly refuse this
    // name.
    EXPECT_EQ(Create(caller, "가나다라마바사아자차"), Code::eSuccess);
    EXPECT_EQ(Create(caller, "Second"), Code::eAlreadyExist);
}

TEST_F(StandInStoreTest, AnAccountOutlastsTheRunUntilItIsDeleted) {
    std::string saved;
    {
        // The inner scope ends this caller before the second one opens the folder, since an
        // account in use refuses another login.
        Caller first(folder);
        first.LogIn();
        Create(first, "Keeper");
        first.Post(Purchase(first));
        saved = ToJson(first.me);
    }
    Caller second(folder);
    second.LogIn("../google");
    EXPECT_FALSE(second.me.HasCharacter());
    second.LogIn();
    EXPECT_EQ(ToJson(second.me), saved);
    EXPECT_EQ(second.Send(Id::eC2S_UserDelete), Code::eSuccess);
    second.LogIn();
    EXPECT_FALSE(second.me.HasCharacter());
    // Deleting keeps the old contents under a new name beside the account's file.
    EXPECT_EQ(Files::Read(file + ".deleted-1"), saved);
}

TEST_F(StandInStoreTest, AFileThatIsUnreadableOrInUseIsLeftAlone) {
    {
        Caller holder(folder), other(folder);
        holder.LogIn();
        EXPECT_EQ(other.LogIn(), Code::eLogin_Inspecting);
    }
    // The texts include JSON that is cut off, a number field holding a string, and an object that
    // parses but has no fields.
    for (const char* text : {R"({"usn": 5, "gol)", R"({"usn": 5, "gold": "much"})", "{}", ""}) {
        Files::Write(file, text);
        // Without this, the last line checked below could stem from an earlier round.
        log.Clear();
        EXPECT_EQ(Caller(folder).LogIn(), Code::eLogin_Inspecting) << text;
        EXPECT_EQ(Files::Read(file), text);
        EXPECT_TRUE(!log.Lines().empty() && log.Lines().back().ends_with(file));
    }
}

TEST_F(StandInStoreTest, ARequestThatCannotBeSavedChangesNothing) {
    Caller caller(folder);
    caller.LogIn();
    Create(caller, "Keeper");
    // The login has already succeeded, so it is the saving of the purchase that fails. Had it been
    // charged all the same, 150 of the 300 diamonds would be left.
    std::filesystem::remove_all(folder);
    EXPECT_EQ(caller.Post(Purchase(caller)), Code::eSystemError);
    EXPECT_EQ(caller.me.diamonds, 300);
}
