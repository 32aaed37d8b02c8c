#pragma once
#include <deque>
#include <map>
#include <memory>
#include <vector>

#include "base/DateTime.h"
#include "engine/core/Component.h"
#include "net/channel/HttpPacket.h"
#include "state/base/SaveDataControl.h"

class Command;
class PacketData;
class SendPacket;
enum class ePACKET_TYPE;

/// The link to the game server, and the owner of the player's state.
class Server : public Component {
public:
    static Server* Instance();

    Server();
    ~Server() override;
    virtual void Init() {}
    virtual void UpdateLogic();
    void OnResume() override;

    void AddSendPacket(std::unique_ptr<SendPacket> sender);
    /// Starts a request, or holds it until the channel is free. Returns false if it is dropped instead.
    /// Screens call `Send` of UIElement, other code `SendRequest`.
    bool Send(std::shared_ptr<PacketData> data);
    /// Queues a command. The queue only moves while a user is logged in and the channel is free.
    virtual void AddCommnad(std::shared_ptr<Command>) {}
    /// Returns whether a request is in flight.
    bool isConnecting() const { return m_isConnecting; }
    /// Returns whether a request is in flight or waits to be sent again.
    virtual bool IsBusy() const { return m_isConnecting; }
    bool IsOverSendTime(float seconds) const;

    HttpSession& getSession() { return m_session; }
    int32_t getSessionKey() const { return m_session.sessionKey; }
    void SetSessionKey(int32_t key) { m_session.sessionKey = key; }
    int64_t getUserIdx() const { return userIdx; }
    void SetUserIdx(int64_t usn) { userIdx = usn; }
    /// Forgets the keys, the sequence and the user, as before the first request.
    void ResetSession();

    /// Returns the set of exactly that class.
    template <class T>
    T* GetSaveData() const {
        return static_cast<T*>(GetSaveData(typeid(T)));
    }
    SaveData* GetSaveData(const std::type_info& type) const;
    void LoadFile();
    /// Begins a new session: empties all sets but those that the device keeps.
    virtual void InitSaveData();
    /// Empties those that the device keeps, too, because the account is gone.
    void ClearFileSaveData();

    /// Returns the server's wall clock, or the device's until the server has told its time. It moves in whole
    /// seconds.
    DateTime getNowTime();
    void SetServerTime(int64_t unixSeconds);

    int64_t userCSN = 0;  ///< the character's serial

protected:
    /// Queues the lobby's request, unless one still waits there: the queue may rest for hours.
    void QueueLobby();
    /// Starts the next held request if the channel is free.
    void SendHeld();

    std::vector<std::unique_ptr<ISaveDataControl>> m_saveDataList;
    bool m_isConnecting = false;
    bool m_isInQueue = false;  ///< a command of the queue is running, and what is sent now comes from it

private:
    struct Request {
        std::shared_ptr<PacketData> data;
        bool isQueued = false;
    };
    void Start(const Request& request);
    bool MayHold(const PacketData& data) const;

    std::map<ePACKET_TYPE, std::unique_ptr<SendPacket>> m_sendList;
    Request m_current;  ///< the request that keeps the channel busy
    std::deque<Request> m_held;
    std::weak_ptr<Command> m_lobby;  ///< the lobby's request that was queued last
    HttpSession m_session;
    int64_t userIdx = 0;  ///< the user's serial; 0 while nobody is logged in
    double m_lastSendTime = 0;
    bool m_isServerTime = false;
    DateTime m_serverTime;
    double m_startTime = 0;  ///< the engine's time when m_serverTime was right
};
