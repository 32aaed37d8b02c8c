/*
 * Drives the chat client over a fake TCP layer, which records its connections and lets a test
 * report that one was accepted, received bytes or ended. The fixture plays the server: Accept
 * loads the receiving keys, so it has to come before Frame or Line, and Sent decodes what the
 * client wrote on the newest connection. Time moves in steps of app, which is how the ten second
 * pause before a reconnect is measured.
 */
#include "ScriptedServer.h"
#include "base/BuildSettings.h"
#include "net/chat/SocketMgr.h"
#include "protocol/chat_generated.h"
#include "state/social/SaveData_Guild.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/EtcTable.h"

using namespace nsProtocol_TCP;
using namespace TCPSocket;
using enum TcpEvent::Kind;

namespace {
class ChatConnectionTest : public ScriptedServer {
protected:
    ChatConnectionTest() {
        Switch(1);
        server().userCSN = 77;
        server().SetSessionKey(987654321);
    }
    static void Switch(float value) {
        Edit(TableMgr::Instance()->etcTable->GetRecord(kEtcChatOn)).etcData = value;
    }
    // Tell numbers connections from 1, so the count is also the number of the newest one; the
    // vector itself is indexed one lower.
    int Newest() const { return static_cast<int>(tcp.connections.size()); }
    void Accept() {
        m_key = BuildSettings::ChatRecvKeys();
        tcp.Tell(Newest(), connected);
    }
    /// Returns the next frame of the server.
    std::string Frame(enumHeaderType id, const Bytes& body) {
        return Header_TCP::CreatePacket(static_cast<uint16_t>(id), body, m_sequence, m_key);
    }
    std::string Line(const char* text) {
        return Frame(enumHeaderType::eS2C_Chatting,
                     BytesOf([text](Builder& b) { return CreateS2C_ChattingDirect(b, 0, 1, "Ada", text); }));
    }
    /// Returns what the server reads on the newest connection.
    std::vector<ChatMessage> Sent() const {
        // The keys are fresh for each call, because a connection is read from its first frame.
        // Byte 6 of a frame has to match its position, 0 for the first.
        PackageExample reader(BuildSettings::ChatSendKeys());
        std::vector<ChatMessage> messages;
        for (const std::string& frame : tcp.connections.back().sent) {
            EXPECT_EQ(frame.at(6), static_cast<char>(messages.size())) << "the sequence";
            reader.Unpack(frame, messages);
        }
        return messages;
    }
    static std::string Heard() {
        std::string all;
        for (const auto& line : SaveData_Chat::Instance()->dataList) all += line->dest;
        return all;
    }
    /// Ends the newest connection, and returns whether another follows after ten seconds and not before.
    bool Reconnects(TcpEvent::Kind ending) {
        // The count is taken before the ending, so a reconnect within the first nine seconds fails
        // the check and one in the tenth returns true.
        const int before = Newest();
        tcp.Tell(before, ending);
        for (int second = 0; second < 9; ++second) app.Step(1);
        EXPECT_EQ(Newest(), before);
        app.Step(1);
        return Newest() > before;
    }

    SocketMgr& chat = *SocketMgr::Instance();

private:
    PacketCrypto::Key m_key{};
    uint16_t m_sequence = 0;
};
}  // namespace

TEST_F(ChatConnectionTest, EveryConnectionStartsWithTheSessionKeyAndFreshKeys) {
    SaveData_Guild::Instance()->gsn = 5;
    chat.Connect();
    for (int connection = 1; connection <= 2; ++connection) {
        // Asked before the server accepts, the list has to wait; the hello with the session key
        // still goes first, giving 1015, 1017 and 1020.
        chat.Request_GuildChatList(ChatData::eCHAT_TYPE::guild, 77, 5);
        Accept();
        chat.Send_Chat(ChatData::eCHAT_TYPE::guild, 77, 2, "hello", 5);
        const std::vector<ChatMessage> sent = Sent();
        ASSERT_EQ(sent.size(), 3u);
        EXPECT_EQ(std::tuple(sent[0].type, sent[1].type, sent[2].type), std::tuple(1015, 1017, 1020));
        const Message<C2S_TCPSessionKey> hello(sent[0].body);
        EXPECT_EQ(std::tuple(hello->CSN(), hello->SocketDatasessionKey(), hello->GSN()),
                  std::tuple(77, 987654321, 5));
        EXPECT_EQ(Message<C2S_Chatting>(sent[2].body)->Message()->str(), "hello");
        tcp.Tell(connection, received, Line("a"));
        EXPECT_TRUE(Reconnects(disconnected));
    }
    EXPECT_EQ(Heard(), "aa");
    for (const std::string& line : log.Lines()) EXPECT_EQ(line.find("987654321"), line.npos) << line;
}

TEST_F(ChatConnectionTest, JoinedAndSplitFramesAreWorkedOffOneAFrame) {
    chat.Connect();
    Accept();
    std::string stream = Line("a");
    stream += Frame(enumHeaderType::eS2C_Test, {});
    stream += Line("b");
    const std::string last = Line("c");
    // The first byte of the last frame arrives with the rest. One frame is worked off in each
    // step: a, then the test message that shows no line, then b; the lone byte adds nothing.
    tcp.Tell(1, received, stream + last[0]);
    for (const char* heard : {"a", "a", "ab", "ab"}) {
        app.Step(kFrame);
        EXPECT_EQ(Heard(), heard);
    }
    for (const char byte : last.substr(1)) tcp.Tell(1, received, {byte});
    Wait(3 * kFrame);
    EXPECT_EQ(Heard(), "abc");
}

TEST_F(ChatConnectionTest, AFrameShorterThanItsHeaderEndsTheConnection) {
    chat.Connect();
    Accept();
    // The length 8 is given because the text holds zero bytes. What came before the bad header is
    // still shown, what comes after is not.
    tcp.Tell(1, received, Line("a") + std::string("\7\0\0\0\0\0\0\0", 8));
    tcp.Tell(1, received, Line("b"));
    Wait(3 * kFrame);
    EXPECT_TRUE(tcp.connections[0].closed);
    EXPECT_EQ(Heard(), "a");
    for (int second = 0; second < 10; ++second) app.Step(1);
    EXPECT_EQ(Newest(), 2);
}

TEST_F(ChatConnectionTest, ThreeReconnectsAreTriedInAllAndThenThePlayerIsAsked) {
    chat.Connect();
    EXPECT_TRUE(Reconnects(error));
    EXPECT_TRUE(Reconnects(error));
    // Being accepted in between does not refill the count: the next disconnect uses up the third
    // and last reconnect. Confirming then opens connection 5 and grants three more.
    Accept();
    chat.Connect();  // changes nothing while it is connected
    EXPECT_TRUE(Reconnects(disconnected));
    EXPECT_FALSE(Reconnects(error));
    EXPECT_EQ(Confirm(), GetText(1358));
    EXPECT_EQ(Newest(), 5);
    EXPECT_TRUE(Reconnects(error));
    EXPECT_TRUE(Reconnects(error));
    EXPECT_TRUE(Reconnects(error));
    EXPECT_FALSE(Reconnects(error));
    ASSERT_TRUE(Box());
    chat.Connect();  // as some screens do by themselves
    EXPECT_FALSE(Box()) << "its Cancel would end the new connection";
}

TEST_F(ChatConnectionTest, WhatIsWrittenWithoutAConnectionWaitsForTheNext) {
    const auto say = [this](const char* text) {
        chat.Send_Chat(ChatData::eCHAT_TYPE::normal, 77, 2, text, 0);
    };
    chat.Connect();
    Accept();
    tcp.Tell(1, disconnected);
    app.Step(1);
    say("a");  // connects at once
    ASSERT_EQ(Newest(), 2);
    EXPECT_TRUE(Reconnects(error));
    say("b");
    Accept();
    const std::vector<ChatMessage> sent = Sent();
    // The session hello comes first, then both lines: a has survived the failed second connection,
    // b was written while the third was opening.
    ASSERT_EQ(sent.size(), 3u);
    EXPECT_EQ(Message<C2S_Chatting>(sent[1].body)->Message()->str(), "a");
    EXPECT_EQ(Message<C2S_Chatting>(sent[2].body)->Message()->str(), "b");

    tcp.Tell(Newest(), disconnected);
    app.Step(1);
    say("a secret of this guild");
    // The line was meant for the old guild, so after the change just the hello may go out.
    ++SaveData_Guild::Instance()->gsn;
    EXPECT_TRUE(Reconnects(error));
    Accept();
    EXPECT_EQ(Sent().size(), 1u) << "the next guild must not read it";
}

TEST_F(ChatConnectionTest, TheConnectionFollowsTheSession) {
    const std::function<void()> changes[] = {
        [] { ++server().userCSN; }, [] { server().SetSessionKey(1); },
        [] { ++SaveData_Guild::Instance()->gsn; },
        [] { ++SaveData_ServerData::Instance()->dataList[0].chatTcpPort; }};
    chat.Connect();
    for (const auto& change : changes) {
        const int before = Newest();
        change();
        // A change of user, session key, guild or port is enough for Connect to replace the open
        // connection, although nothing was wrong with it.
        chat.Connect();
        EXPECT_TRUE(tcp.connections[before - 1].closed);
        EXPECT_EQ(Newest(), before + 1);
    }
    Accept();
    // The line is delivered but no step has run, so the reset must discard it along with the
    // connection.
    tcp.Tell(Newest(), received, Line("a"));
    server().InitSaveData();
    BeginSession();
    EXPECT_TRUE(tcp.connections.back().closed);
    EXPECT_FALSE(Reconnects(disconnected));
    EXPECT_EQ(Heard(), "");
}

TEST_F(ChatConnectionTest, NobodyConnectsWithoutTheSwitchAnAddressAndAPort) {
    Switch(0);
    chat.Connect();
    Switch(1);
    for (const ServerChannelSaveData& world : {ServerChannelSaveData{.tcpIp = "chat"}, {.chatTcpPort = 90}}) {
        SaveData_ServerData::Instance()->SetServerChannelSaveData({world});
        chat.Connect();
    }
    EXPECT_EQ(Newest(), 0);
    EXPECT_FALSE(chat.IsConnected());
}
