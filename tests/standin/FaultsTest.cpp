#include "../PlayFixture.h"
#include "BrokenPackets.h"
#include "RandomRequests.h"
#include "core/GameText.h"
#include "dev/Gallery.h"
#include "dev/standin/SampleLogin.h"
#include "dev/standin/StandInLink.h"
#include "net/channel/Server.h"
#include "net/chat/SocketMgr.h"
#include "net/requests/AccountRequests.h"
#include "net/requests/ShopRequests.h"
#include "state/social/SaveData_Guild.h"
#include "ui/dialogs/UIMsgBoxDlg.h"

class StandInFaultsTest : public PlayFixture {
protected:
    void Buy() {
        // Reset first, so that a later eRESULT::none means this purchase has no answer yet, not
        // that an older result was left standing.
        outcome = eRESULT::none;
        SendRequest(PacketData_ItemBuy{2001, 1}, [this](eRESULT result) { outcome = result; });
    }
    static void Say(const std::string& text) {
        SocketMgr::Instance()->Send_Chat(ChatData::eCHAT_TYPE::guild, Server::Instance()->userCSN, 1, text,
                                         SaveData_Guild::Instance()->gsn);
    }

    eRESULT outcome = eRESULT::none;
};

/// REQUESTS=10000 in the environment makes it a long run.
TEST(StandInRandomRequestsTest, NothingIsLostOrPaidTwiceWhenOneRequestInTenGoesWrong) {
    const char* wanted = std::getenv("REQUESTS");
    const Log::Capture log;  // without a scene, the senders' messages go here
    App app(AppOptions{});
    standin::StandIn& standIn = StandInLink::Instance()->Get();
    standin::Chance chance(7);
    // Between includes its upper end, hence the - 1: a limit of 10 gives 0 to 9.
    const auto choose = [&](size_t limit) { return chance.Between(0, static_cast<int32_t>(limit) - 1); };
    for (const char* sample : {"mid", "rich"}) {
        standIn.Play(sample);
        ASSERT_TRUE(SampleLogin::Run());
        // The total is shared by the two samples: 250 requests each by default, 5000 each with
        // REQUESTS=10000. Text that is no number counts as 0, which sends nothing.
        EXPECT_EQ(SendRandomRequests(standIn, (wanted ? std::atoi(wanted) : 500) / 2, choose), "") << sample;
    }
}

TEST_F(StandInFaultsTest, AnAnswerGarbledBeyondReadingEndsInAMessageAndAWayOn) {
    ExpectError("unreadable message");
    for (Fault::Kind kind : {Fault::spoil, Fault::cutBody, Fault::emptyBody, Fault::endSession}) {
        SCOPED_TRACE(kind);
        Gallery::Open("UI/Kit/Dot");
        standIn().faults.Add({.kind = kind});
        Buy();
        WaitFor<UIMsgBoxDlg>();
        See(kTextSessionLost);
        EXPECT_FALSE(Server::Instance()->IsBusy());
        Buy();  // must not be posted, or the stand-in complains
        Settle();
        LogIn();
        ExpectInStep();
    }
}

TEST_F(StandInFaultsTest, AGameThatWasLongInTheBackgroundAsksWhatItHasMissed) {
    LogIn();
    // The order of the rows matters: the first 200 seconds must pass without a lobby request, and
    // the same span again, 400 in all, must bring exactly one.
    for (const auto& [seconds, requests] : {std::pair{200, 0}, {200, 1}}) {
        Skip(seconds);
        Settle();
        EXPECT_EQ(standIn().handled[Id::eC2S_Lobby], requests);
    }
}

TEST_F(StandInFaultsTest, AHeldAnswerComesWhenItIsReleased) {
    LogIn();
    standIn().faults.Add({.kind = Fault::hold, .id = Id::eC2S_ItemBuy});
    Buy();
    Wait(0.5f);
    EXPECT_EQ(outcome, eRESULT::none);
    standIn().faults.Release();
    Settle();
    EXPECT_EQ(outcome, eRESULT::succ);
    ExpectInStep();
}

TEST_F(StandInFaultsTest, AChatLineComesBackWithAReplyHoweverItsFramesTravel) {
    using standin::ChatServer;
    // Two lines are due, the player's own and a reply. One doubled frame makes it three, since the
    // client shows what arrives and drops no repeats.
    const std::pair<std::function<void(ChatServer&)>, size_t> rows[] = {
        {[](ChatServer&) {}, 2},
        {[](ChatServer& chat) { chat.splitSize = 3; }, 2},
        {[](ChatServer& chat) { chat.joinsFrames = true; }, 2},
        {[](ChatServer& chat) { chat.framesToDouble = 1; }, 3},
    };
    for (const auto& [order, count] : rows) {
        LogIn();
        order(standIn().chat);
        Say("hello");
        Wait(0.2f);
        const auto& lines = SaveData_Chat::Instance()->dataList;
        ASSERT_EQ(lines.size(), count);
        EXPECT_EQ(std::pair(lines[0]->nick, lines[0]->dest), std::pair(account().name, std::string("hello")));
        EXPECT_TRUE(standIn().Now().cast.HasName(lines.back()->nick));
    }
}

TEST_F(StandInFaultsTest, ADroppedChatComesBackAndTellsOfAnExpulsion) {
    LogIn("mid");
    standIn().chat.Drop();
    // Still away after 5, back after 5 + 6 = 11. The next test passes 11 at once for the same
    // reason.
    Pass(5);
    EXPECT_FALSE(standIn().chat.IsConnected());
    Pass(6);
    ASSERT_TRUE(standIn().chat.IsConnected());
    standIn().chat.Expel();
    Wait(0.1f);
    EXPECT_FALSE(SaveData_Guild::Instance()->isJoinGuild());
}

TEST_F(StandInFaultsTest, AChatThatComesBackBeforeTheWithdrawalIsAnsweredIsTurnedAwayWithoutComplaint) {
    LogIn("mid");
    standIn().chat.Drop();
    standIn().faults.Add({.kind = Fault::hold, .id = Id::eC2S_UserDelete});
    SendRequest(PacketData_UserDelete{});
    Pass(11);
    ASSERT_FALSE(account().HasCharacter());
    EXPECT_FALSE(standIn().chat.IsConnected());
    EXPECT_TRUE(standIn().complaints.empty());
}

TEST(StandInBrokenPacketsTest, NoInputBreaksTheAccount) {
    const Log::Capture log;
    // Made outside the loop, so the runs get different bytes, while the fixed seed lets a failing
    // run be repeated.
    standin::Chance chance(3);
    for (int run = 0; run < 12; ++run) {
        std::vector<uint8_t> input(2000);
        for (uint8_t& byte : input) byte = static_cast<uint8_t>(chance.Between(0, UINT8_MAX));
        EXPECT_EQ(BrokenPackets(input).Run(), "") << run;
    }
}
