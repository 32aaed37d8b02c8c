// The client's chat reader, from the bytes of the connection to the player's state. The input is a row of
// pieces: a kind, a length and so many bytes. Scrambling would hide the messages from the fuzzer, so most
// kinds lay their bytes over a sound message, which is then framed as the server would. The others are sent
// raw.
#include "base/BuildSettings.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/net/FakeTcp.h"
#include "net/chat/SocketMgr.h"
#include "protocol/chat_generated.h"
#include "state/account/SaveData_ServerData.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/EtcTable.h"

namespace {
using namespace nsProtocol_TCP;
using namespace TCPSocket;
using Builder = flatbuffers::FlatBufferBuilder;

template <class Build>
ChatMessage Sound(enumHeaderType id, Build build) {
    Builder b;
    b.Finish(build(b));
    return {static_cast<uint16_t>(id), {b.GetBufferPointer(), b.GetBufferPointer() + b.GetSize()}};
}

struct World {
    const std::shared_ptr<FakeTcp> tcp = std::make_shared<FakeTcp>();
    App app{AppOptions{.assets = {"/nowhere"}, .tcp = tcp}};
    const std::vector<ChatMessage> messages{
        Sound(enumHeaderType::eS2C_Chatting,
              [](Builder& b) { return CreateS2C_ChattingDirect(b, 1, 2, "Ada", "hello"); }),
        Sound(enumHeaderType::eS2C_ChattingList,
              [](Builder& b) {
                  const std::vector lines{CreateChatt_CommonDirect(b, 1, "Ada", "hello", 0, 200),
                                          CreateChatt_CommonDirect(b, 2, "Bea", "hi", 0, 100)};
                  return CreateS2C_ChattingListDirect(b, &lines);
              }),
        Sound(enumHeaderType::eS2C_GuildInfo, [](Builder& b) { return CreateS2C_GuildInfo(b); }),
        Sound(enumHeaderType::eS2C_BattleInfo,
              [](Builder& b) { return CreateS2C_BattleInfo(b, 0, 1, 1, 5); })};

    World() {
        TableMgr::Instance()->etcTable->AddRecord(kEtcChatOn)->etcData = 1;
        SaveData_ServerData::Instance()->SetServerChannelSaveData({{.tcpIp = "chat", .chatTcpPort = 90}});
    }
};
}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    const Log::Capture log;
    static World& world = *new World;
    SocketMgr& chat = *SocketMgr::Instance();
    chat.Connect();
    world.tcp->Tell(1, TcpEvent::Kind::connected);

    PacketCrypto::Key key = BuildSettings::ChatRecvKeys();
    uint16_t sequence = 0;
    for (std::span<const uint8_t> rest(data, size); rest.size() >= 2;) {
        const size_t kind = rest[0] % (world.messages.size() + 1);
        const auto piece = rest.subspan(2, std::min<size_t>(rest[1], rest.size() - 2));
        rest = rest.subspan(2 + piece.size());

        std::string bytes(piece.begin(), piece.end());
        if (kind < world.messages.size()) {
            ChatMessage message = world.messages[kind];
            message.body.resize(std::max(message.body.size(), piece.size()));
            for (size_t i = 0; i < piece.size(); ++i) message.body[i] ^= piece[i];
            bytes = Header_TCP::CreatePacket(message.type, message.body, sequence, key);
        }
        world.tcp->Tell(1, TcpEvent::Kind::received, bytes);
        chat.UpdateLogic();
    }
    chat.DisConnent();
    world.tcp->connections.clear();
    return 0;
}
