/*
 * Takes a player from the first contact with the server to a loaded character by chaining
 * requests. A link's Apply stores its part of the answer and then passes the next request to
 * SendNext, so a link whose Apply does not run ends the chain there. The links share state through
 * the server object, which gets the session key first, then the user number and then userCSN.
 * Between the two chains the list of worlds waits in SaveData_ServerData.
 */
#include "net/requests/LoginRequests.h"

#include "core/Manager.h"
#include "engine/app/App.h"
#include "engine/core/EnumName.h"
#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/chat/SocketMgr.h"
#include "net/requests/AllSenders.h"
#include "net/requests/CharacterInfo.h"
#include "net/requests/TNamePacket.h"
#include "protocol/login_generated.h"
#include "startup/login/LoginControl.h"
#include "startup/platform/AnalyticsBase.h"
#include "state/account/SaveData_ServerData.h"
#include "state/account/SaveData_User.h"
#include "state/device/SaveData_Local.h"

using namespace nsProtocol_HTTP;

namespace {
struct SendPacket_first : TSendPacket<PacketData, S2C_Common> {
    using TSendPacket::TSendPacket;

    void Apply(const S2C_Common& answer, PacketData&) override {
        // The session key is set before the next request is handed over, so that it is in place
        // for `login`.
        m_server.SetSessionKey(answer.Value1());
        // Who logs in is read now and not when `first` was sent, so LoginControl must hold the
        // user id and the token by the time this answer arrives.
        const LoginControl& login = *LoginControl::Instance();
        SendNext(std::make_shared<PacketData_Login>(login.getUserIdx(), login.getToken(),
                                                    login.getLoginKind(),
                                                    Manager::Instance()->GetCountryCode()));
    }
    /// The server begins a new session, also if an earlier login has failed half-way.
    void Send(std::shared_ptr<PacketData> data) override {
        m_server.ResetSession();
        TSendPacket::Send(std::move(data));
    }
    // The addresses of the worlds arrive with the login answer, so this request and `login` go to
    // the first URL. The later senders leave GetUrl to the base.
    std::string GetUrl() const override { return m_server.getFirstUrl(); }
};

// Converts by number, so both enums must keep the same values from `guest` to `naver`, both ends
// included. A kind outside that range becomes the value 0.
enumUserIDType UserIdType(eLOGIN_KIND kind) {
    const bool isProvider = kind >= eLOGIN_KIND::guest && kind <= eLOGIN_KIND::naver;
    return isProvider ? static_cast<enumUserIDType>(kind) : enumUserIDType{};
}

// Turns the world list of the answer into records to save, in the server's order.
std::vector<ServerChannelSaveData> ReadWorlds(const S2C_Login& answer) {
    using flatbuffers::GetString;
    // All worlds share one chat port: the first entry of the port list is copied into each record.
    const int32_t chatPort = MessageList<int32_t>(answer.ChattingPort())[0];
    std::vector<ServerChannelSaveData> worlds;
    for (const WorldInfo* info : MessageList<WorldInfo>(answer.WorldInfo())) {
        // The size before the push is the slot, so the worlds get 0, 1, 2 and so on, equal to
        // their index in the vector. GetString turns an absent field into an empty string. The
        // initialisers have to keep the order in which ServerChannelSaveData declares its members.
        const ServerChannelSaveData world{.slot = static_cast<int32_t>(worlds.size()),
                                          .ip = GetString(info->IpWeb()),
                                          .port = info->PortWeb(),
                                          .tcpIp = GetString(info->IpTCP()),
                                          .tcpPort = info->PortTCP(),
                                          .chatTcpPort = chatPort,
                                          .serverName = GetString(info->Name())};
        Log::Info(Format("ip : {0}  Port : {1} name : {2} Chatting Port : {3}", world.ip, world.port,
                         world.serverName, chatPort));
        worlds.push_back(world);
    }
    return worlds;
}

struct SendPacket_Login : TSendPacket<PacketData_Login, S2C_Login> {
    using TSendPacket::TSendPacket;

    // The user number stays unnamed and unsent, because the answer to this very request supplies
    // it.
    Offset Build(Builder& body, int64_t, const PacketData_Login& data) override {
        // Only the exact name "iOS" selects iOS; every other platform name is sent as Android.
        const enumOSType os = App::Platform() == "iOS" ? enumOSType::eiOS : enumOSType::eAndroid;
        return CreateC2S_LoginDirect(body, data.userIdx.c_str(), data.token.c_str(),
                                     UserIdType(data.loginKind), os, data.countryCode.c_str())
            .Union();
    }
    // Ends the first chain, as nothing is sent next. Entering a world is a separate request.
    void Apply(const S2C_Login& answer, PacketData_Login&) override {
        SaveData_ServerData::Instance()->SetServerChannelSaveData(ReadWorlds(answer));
        m_server.SetUserIdx(answer.USN());
    }
    std::string GetUrl() const override { return m_server.getFirstUrl(); }
};

struct SendPacket_EnterWorld : TSendPacket<PacketData, S2C_EnterWorld> {
    using TSendPacket::TSendPacket;

    void Apply(const S2C_EnterWorld& answer, PacketData& data) override {
        // A CSN of 0 means that there is no character yet. The early return leaves userCSN as it
        // was and asks for no character data; a successful PacketData_CharacterCreate picks the
        // chain up again.
        if (answer.CSN() == 0) return data.ResultAction(eRESULT::need_nickname);
        m_server.userCSN = answer.CSN();
        SendNext(std::make_shared<PacketData>(ePACKET_TYPE::char_info));
    }
    void OnResult(Code code, PacketData&) override {
        Log::Info("EnterWorld Result : " + EnumName(code));
        if (code == Code::eDuplication) OpenNotice(kTextNameRefused);
    }
};

// Both outcomes are handled in OnResult. A refusal passes the code and the request to RefuseName
// and stops, while success joins the chain at `char_info`, where EnterWorld goes on for an
// existing character.
struct SendPacket_CharacterCreate : TNamePacket<TResultPacket<PacketData_CharacterCreate>> {
    using TNamePacket::TNamePacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CharacterCreate& data) override {
        return CreateC2S_CharacterCreateDirect(body, usn, data.tamerId, data.nickname.c_str()).Union();
    }
    void OnResult(Code code, PacketData_CharacterCreate& data) override {
        if (code != Code::eSuccess) return RefuseName(code, data);
        SendNext(std::make_shared<PacketData>(ePACKET_TYPE::char_info));
        // The login kind comes from the local save, since the request does not carry it.
        AnalyticsBase::Instance()->Create(data.nickname, SaveData_Local::Instance()->loginKind);
    }
};

// Loads the first of four parts of the character. Each part is requested after the one before it
// has been applied, which fixes the order in which they are stored. OnUnexpected writes to the log
// and requests nothing further.
struct SendPacket_CharacterInfo : TSendPacket<PacketData, S2C_CharacterInfo> {
    using TSendPacket::TSendPacket;

    void Apply(const S2C_CharacterInfo& answer, PacketData&) override {
        ApplyCharacterInfo(answer);
        // Analytics hears of the login after the first part, so once per pass through the chain,
        // while three parts are still to come.
        AnalyticsBase::Instance()->Login();
        SendNext(std::make_shared<PacketData>(ePACKET_TYPE::char_info_2));
    }
    void OnUnexpected(Id) override { Log::Error("SendPacket_CharacterInfo Failed"); }
};

struct SendPacket_CharacterInfo_2 : TSendPacket<PacketData, S2C_CharacterInfo_2> {
    using TSendPacket::TSendPacket;

    void Apply(const S2C_CharacterInfo_2& answer, PacketData&) override {
        // The answer's type picks the matching ApplyCharacterInfo, so the four senders look alike
        // but store different parts.
        ApplyCharacterInfo(answer);
        SendNext(std::make_shared<PacketData>(ePACKET_TYPE::char_info_3));
    }
    void OnUnexpected(Id) override { Log::Error("SendPacket_CharacterInfo_2 Failed"); }
};

struct SendPacket_CharacterInfo_3 : TSendPacket<PacketData, S2C_CharacterInfo_3> {
    using TSendPacket::TSendPacket;

    void Apply(const S2C_CharacterInfo_3& answer, PacketData&) override {
        ApplyCharacterInfo(answer);
        SendNext(std::make_shared<PacketData>(ePACKET_TYPE::char_info_4));
    }
    void OnUnexpected(Id) override { Log::Error("SendPacket_CharacterInfo_3 Failed"); }
};

struct SendPacket_CharacterInfo_4 : TSendPacket<PacketData, S2C_CharacterInfo_4> {
    using TSendPacket::TSendPacket;

    // The last link, and the one of the four that reports success. The report goes out before the
    // tutorial index is stored and the chat socket connects, so code that runs directly from it
    // must not count on either.
    void Apply(const S2C_CharacterInfo_4& answer, PacketData& data) override {
        ApplyCharacterInfo(answer);
        data.ResultAction(eRESULT::succ);
        SaveData_User::Instance()->SetSubTutoClearIdx(answer.TutorialInfo());
        SocketMgr::Instance()->Connect();
    }
    void OnUnexpected(Id) override { Log::Error("SendPacket_CharacterInfo_4 Failed"); }
};
}  // namespace

// Six of these senders take a plain PacketData, so the packet type is what tells their requests
// apart. The type given here must match the one that SendNext or the caller puts into the request.
void AddLoginSenders(HttpServer& server) {
    AddSender<SendPacket_first>(server, ePACKET_TYPE::first, enumHeaderType::eSystem_FirstRequest);
    AddSender<SendPacket_Login>(server, ePACKET_TYPE::login, enumHeaderType::eC2S_Login);
    AddSender<SendPacket_EnterWorld>(server, ePACKET_TYPE::enterWorld, enumHeaderType::eC2S_EnterWorld);
    AddSender<SendPacket_CharacterCreate>(server, ePACKET_TYPE::char_crate,
                                          enumHeaderType::eC2S_CharacterCreate);
    AddSender<SendPacket_CharacterInfo>(server, ePACKET_TYPE::char_info, enumHeaderType::eC2S_CharacterInfo);
    AddSender<SendPacket_CharacterInfo_2>(server, ePACKET_TYPE::char_info_2,
                                          enumHeaderType::eC2S_CharacterInfo_2);
    AddSender<SendPacket_CharacterInfo_3>(server, ePACKET_TYPE::char_info_3,
                                          enumHeaderType::eC2S_CharacterInfo_3);
    AddSender<SendPacket_CharacterInfo_4>(server, ePACKET_TYPE::char_info_4,
                                          enumHeaderType::eC2S_CharacterInfo_4);
}
