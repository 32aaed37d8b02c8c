#include <thread>

#include "../GameFixture.h"
#include "../engine/Loopback.h"
#include "RandomRequests.h"
#include "dev/standin/InStep.h"
#include "engine/core/Scene.h"
#include "engine/net/AsioTcp.h"
#include "engine/net/CurlHttp.h"
#include "net/channel/Server.h"
#include "net/chat/SocketMgr.h"
#include "net/requests/ShopRequests.h"
#include "standin/StandIn.h"
#include "standin/program/Sockets.h"
#include "startup/patch/Patch.h"
#include "startup/platform/PlatformManager.h"
#include "startup/platform/PlatformStandIn.h"

class StandInSocketsTest : public GameFixture {
protected:
    StandInSocketsTest()
        : GameFixture({.http = std::make_shared<CurlHttp>(), .tcp = std::make_shared<AsioTcp>()}),
          standIn({.tables = Tables(), .clock = [] {
                       return standin::UnixTime({2025, 6, 17, 14, 30});
                   }}) {}

    static std::shared_ptr<TableMgr> Tables() {
        auto tables = std::make_shared<TableMgr>();
        tables->Load();
        return tables;
    }

    // The sleep leaves the other threads time to answer. As each step takes at least a
    // millisecond, 30 seconds of waiting hold at most 30,000 steps, which is 0.3 seconds of game
    // time.
    void Step() {
        app.Step(1e-5f);  // the game's time must not run away from the stand-in's clock, which stands
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // Asks done once more after the loop, so a condition met by the very last step still counts.
    // It must therefore bear being called repeatedly.
    bool Await(const std::function<bool()>& done) {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!done() && std::chrono::steady_clock::now() < limit) Step();
        return done();
    }
    /// Starts something that calls back with whether it has succeeded, and waits for that.
    bool Succeeds(const std::function<void(std::function<void(bool)>)>& start) {
        // Shared with the callback, which may still arrive after the wait has timed out and this
        // function has returned. The optional tells "no answer yet" from "answered with false".
        const auto outcome = std::make_shared<std::optional<bool>>();
        start([outcome](bool isDone) { *outcome = isDone; });
        return Await([&] { return outcome->has_value(); }) && **outcome;
    }
    // Sends one request and waits for its outcome, so that requests written one after another also
    // run in that order.
    template <class Record>
    bool Ask(Record record) {
        return Succeeds([&](auto done) {
            SendRequest(record, [done](eRESULT result) { done(result == eRESULT::succ); });
        });
    }

    Log::Capture log;
    standin::StandIn standIn;
};

TEST_F(StandInSocketsTest, TheGamePatchesLogsInChatsAndPlaysOverLoopback) {
    standIn.Play("rich");
    standin::Sockets sockets(standIn);
    ASSERT_TRUE(sockets.IsListening());
    Manager::Instance();
    PlatformStandIn::Instance()->serverAddress = standIn.Address();
    ASSERT_TRUE(Succeeds([](auto done) {
        PlatformManager::Instance()->Init([done](eRESULT result) { done(result == eRESULT::succ); });
    }));
    ASSERT_TRUE(Succeeds([](auto done) { Patch::Instance()->CheckPatch(done); }));
    EXPECT_GT(Patch::Instance()->GetPatchMegaByte(), 0);
    ASSERT_TRUE(Succeeds([](auto done) { Patch::Instance()->DownPatch(done, [](int32_t, int32_t) {}); }));
    Manager::Instance()->ReLoadTable();

    ASSERT_TRUE(Ask(PacketData{ePACKET_TYPE::first}));
    ASSERT_TRUE(Ask(PacketData{ePACKET_TYPE::enterWorld}));
    ASSERT_TRUE(Ask(PacketData_ItemBuy{2001, 2}));

    // The chat has a connection of its own, so the answered requests above do not prove that it is
    // up. Sending before it is would make the test depend on timing.
    ASSERT_TRUE(Await([&] {
        bool isConnected = false;
        sockets.With([&](standin::StandIn& locked) { isConnected = locked.chat.IsConnected(); });
        return isConnected;
    }));
    SocketMgr::Instance()->Send_Chat(ChatData::eCHAT_TYPE::normal, Server::Instance()->userCSN, 1, "hello",
                                     0);
    EXPECT_TRUE(Await([] { return SaveData_Chat::Instance()->dataList.size() == 2; }));

    // These look at the stand-in only between two requests, while its threads rest.
    standin::Chance chance(5);
    // Picks an index below limit: a limit of 3 gives 0, 1 or 2. There must be at least one choice.
    const auto choose = [&](size_t limit) { return chance.Between(0, static_cast<int32_t>(limit) - 1); };
    EXPECT_EQ(SendRandomRequests(standIn, 150, choose, [this] { Step(); }), "");

    sockets.With([](standin::StandIn& locked) {
        EXPECT_EQ(locked.complaints, std::vector<std::string>());
        EXPECT_EQ(FindDifferences(locked), std::vector<std::string>());
    });
}

TEST_F(StandInSocketsTest, AWebPageInTheBrowserCannotReachTheSession) {
    standin::Sockets sockets(standIn);
    // Port and address are converted to network byte order, as the socket calls expect.
    sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(standIn.options.httpPort)};
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const int browser = socket(AF_INET, SOCK_STREAM, 0);
    ASSERT_EQ(connect(browser, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    // The request is complete, with a length of 5 matching the body, so what sets it apart is the
    // Origin header, which browsers add to a page's POST.
    Loopback::Write(browser, "POST / HTTP/1.1\r\nOrigin: http://a.page\r\nContent-Length: 5\r\n\r\nhello");
    // Reading stops at the first line end, so only the status line is compared.
    EXPECT_EQ(Loopback::Read(browser, "\r\n"), "HTTP/1.1 403 Forbidden\r\n");
    close(browser);
    // The refusal comes before the body is treated as a packet, or there would be a complaint
    // about it.
    sockets.With([](standin::StandIn& locked) { EXPECT_TRUE(locked.complaints.empty()); });
}
