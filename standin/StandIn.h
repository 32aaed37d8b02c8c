#pragma once
#include <functional>
#include <memory>
#include <span>

#include "net/channel/PacketCrypto.h"
#include "standin/AccountStore.h"
#include "standin/ChatServer.h"
#include "standin/Faults.h"
#include "standin/PatchServer.h"
#include "standin/World.h"

namespace standin {

using Id = nsProtocol_HTTP::enumHeaderType;
using Code = nsProtocol_HTTP::enumResult;

struct Options {
    std::shared_ptr<const TableMgr> tables;  ///< loaded, and never the client's own
    std::function<int64_t()> clock;          ///< Unix seconds
    uint64_t seed = 1;
    std::string folder;  ///< the folder of the accounts' files; empty keeps them in memory
    /// Where the manifest and the login answer send the client.
    std::string host = "127.0.0.1";
    uint16_t httpPort = 22001, chatPort = 22002;
};

/// What comes back for an HTTP request.
struct Reply {
    static constexpr int kLost = 0, kOk = 200, kNotFound = 404, kServerError = 500;

    int status = kOk;
    std::string body;
    int delayFrames = 0;
    bool isHeld = false;  ///< it waits for Faults::Release
};

/// Stands in for the game, chat and patch servers: bytes in, bytes out, without sockets or threads.
class StandIn {
public:
    explicit StandIn(Options options);
    ~StandIn();

    Reply Post(const std::string& packet);
    Reply Get(const std::string& path);

    /// From now on every login gets this account, and nothing is saved.
    void Play(Account played);
    /// Plays a sample account, made for the present time. Returns false for an unknown name.
    bool Play(const std::string& sampleName);
    void SetTables(std::shared_ptr<const TableMgr> tables);

    /// The tables, the cast and the time of this moment.
    World Now();
    std::string Address() const;
    int32_t SessionKey() const { return m_session.key; }
    /// Returns whether a client may play: there is a session, and its character was not deleted in it.
    bool IsInSession() const { return m_session.key != 0 && !m_session.isWithdrawn; }
    /// Returns the most seconds that an answer of this session lay until it was asked for again.
    int64_t LongestResendWait() const { return m_session.longestResendWait; }
    /// Returns when the client last entered the game, even if that session has ended.
    int64_t LoginTime() const { return m_loginTime; }

    Options options;
    Account account;  ///< of the user who logged in last
    Faults faults;
    ChatServer chat{*this};

    /// What the client did that no sound client does. Each of them ends the session or the connection.
    std::vector<std::string> complaints;
    /// The requests that a handler has refused; not those that a fault answered.
    std::vector<std::pair<Id, Code>> refusals;
    /// How many requests of each id have reached their handler. Resends don't.
    std::map<Id, int> handled;

private:
    /// What both sides count along with each other from the first request on.
    struct Session {
        int32_t key = 0;  ///< 0 while there is none
        uint16_t sequence = 0;
        PacketCrypto::Key requestKey{}, answerKey{};
        bool isLoggedIn = false, isWithdrawn = false;
        std::string lastRequest, lastAnswer;  ///< as they travelled
        int64_t lastAnswerTime = 0, longestResendWait = 0;
    };
    /// An answer before it is scrambled.
    struct Plain {
        uint16_t id = 0;
        std::string body;
    };
    using Body = std::span<const uint8_t>;

    std::string Exchange(const std::string& packet, const std::optional<Fault>& fault);
    Plain Read(std::string packet, const std::optional<Fault>& fault);
    Plain First();
    Plain Login(Body body);
    Plain Handle(Id id, Body body);
    void NeedSameDay(Id id, int64_t now);
    void Keep(Id id, Account changed);
    Plain Complain(const std::string& about);
    Plain EndSession();

    std::unique_ptr<Cast> m_cast;
    Chance m_chance;
    AccountStore m_store;
    bool m_isPlayed = false;  ///< the account was handed in
    PatchServer m_patch;
    Session m_session;
    int64_t m_loginTime = 0;
};

}  // namespace standin
