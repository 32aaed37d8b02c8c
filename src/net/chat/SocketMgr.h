#pragma once
#include "base/Command.h"
#include "core/SceneLogic.h"
#include "net/chat/ClientSession.h"
#include "state/social/SaveData_Chat.h"

class UIMsgBoxDlg;

/// The chat connection. It is updated like a battle, but never is the scene's battle.
class SocketMgr : public SceneLogic {
public:
    static SocketMgr* Instance();

    void OnCreate() override;
    /// Works off one received message, and reconnects when that is due.
    void UpdateLogic() override;

    /// Connects if the chat is switched on and this character is not connected yet.
    void Connect();
    /// Closes the connection and forgets its messages. It stays closed until the next Connect.
    void DisConnent();
    bool IsConnected() const { return m_session.getConnected(); }  ///< returns true also while it connects

    /// The line is only shown when the server sends it back.
    void Send_Chat(ChatData::eCHAT_TYPE type, int64_t csn, uint8_t profile, const std::string& text,
                   int32_t gsn);
    void Request_GuildChatList(ChatData::eCHAT_TYPE type, int64_t csn, int32_t gsn);

private:
    static constexpr int retryCount = 3;    ///< automatic attempts between two calls of Connect
    static constexpr float retryTime = 10;  ///< seconds before each of them

    void OnReceive(TCPSocket::ChatMessage message);
    void OnDisConnent();

    TCPSocket::ClientSession m_session;
    Ref<UIMsgBoxDlg> m_question;  ///< asks whether to connect again
    QueueCommand packetCommand;
    bool isRetry = false;
    int nowCount = 0;
    bool isWait = false;
    float checkTime = 0;
};
