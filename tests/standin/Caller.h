#pragma once
#include "net/channel/HttpPacket.h"
#include "protocol/Message.h"
#include "protocol/login_generated.h"
#include "standin/StandIn.h"

namespace wire = nsProtocol_HTTP;

/// Talks to a stand-in packet by packet. There is no application, so a handler that reached for the client's
/// objects would crash here as it would in the stand-in's own process.
class Caller {
public:
    using Code = standin::Code;
    using Id = standin::Id;
    using Builder = flatbuffers::FlatBufferBuilder;

    explicit Caller(const std::string& folder = "")
        : standIn({.tables = Tables(), .clock = [this] { return now; }, .folder = folder}) {}

    static std::shared_ptr<const TableMgr> Tables();
    /// Returns tables that a test may change.
    static std::shared_ptr<TableMgr> LoadTables();

    /// Frames what `out` holds, and empties it.
    std::string Packet(Id id, flatbuffers::Offset<void> root) {
        out.Finish(root);
        const Header_ToClient packet(static_cast<uint16_t>(id), {out.GetBufferPointer(), out.GetSize()},
                                     session);
        out.Clear();
        return {packet.rawData.begin(), packet.rawData.end()};
    }

    /// Returns the code of a bare result, eSuccess for any other answer, and kSessionLost for id 65529.
    Code Post(const std::string& packet) {
        const std::string bytes = standIn.Post(packet).body;
        const Header_ToServer received({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()},
                                       session);
        answer = received.rawData;
        const auto id = static_cast<Id>(received.protocolID);
        if (id == Id::eSystem_FirstRequest_Need) return kSessionLost;
        return id == Id::eS2C_Result ? Answer<wire::S2C_Result>()->Result() : Code::eSuccess;
    }

    template <class Request>
    Code Send(Id id, flatbuffers::Offset<Request> request) {
        return Post(Packet(id, request.Union()));
    }
    /// Sends a request that holds nothing but the user number.
    Code Send(Id id) { return Send(id, wire::CreateC2S_Common(out, usn)); }

    template <class T>
    Message<T> Answer() const {
        return Message<T>(answer);
    }

    Code LogIn(const char* user = "guest") {
        session = {};
        usn = 0;
        Send(Id::eSystem_FirstRequest);
        session.sessionKey = Answer<wire::S2C_Common>()->Value1();
        const Code code = Send(Id::eC2S_Login, wire::CreateC2S_LoginDirect(out, user));
        if (code != Code::eSuccess) return code;
        usn = Answer<wire::S2C_Login>()->USN();
        return Send(Id::eC2S_EnterWorld);
    }

    void Play(const std::string& sample) {
        standIn.Play(sample);
        LogIn();
    }

    static constexpr Code kSessionLost{255};

    int64_t now = standin::UnixTime({2025, 6, 17, 14, 30});  ///< a Tuesday
    standin::StandIn standIn;
    standin::Account& me = standIn.account;
    HttpSession session;
    Builder out;
    int64_t usn = 0;
    std::vector<uint8_t> answer;  ///< the body of the last one
};
