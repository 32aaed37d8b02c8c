/*
 * Drives the chat session from the game's update and decides when to connect again. Received
 * messages become Command_Socket objects in packetCommand, which UpdateLogic works off after
 * updating the session. A loss returns through OnDisConnent, which either starts the wait for
 * another attempt or asks the player. Outgoing requests call Connect first, which also renews the
 * allowance of attempts if there is no connection.
 */
#include "net/chat/SocketMgr.h"

#include "core/GameText.h"
#include "core/Manager.h"
#include "engine/core/Time.h"
#include "net/chat/Command_Socket.h"
#include "protocol/chat_generated.h"
#include "state/account/SaveData_User.h"
#include "tables/base/Etc.h"
#include "ui/base/UIPopup.h"

using namespace nsProtocol_TCP;

namespace {
constexpr int32_t kTextAskReconnect = 1358;

/// Connects at once, since a player who writes does not wait for the next attempt.
void Send(TCPSocket::ClientSession& session, enumHeaderType id, const flatbuffers::FlatBufferBuilder& body) {
    SocketMgr::Instance()->Connect();
    // If Connect could not start a connection, the session drops this message with a warning.
    session.Send(static_cast<uint16_t>(id), {body.GetBufferPointer(), body.GetSize()});
}
}  // namespace

SocketMgr* SocketMgr::Instance() {
    return Manager::Ask(&Manager::getSocketMgr);
}

void SocketMgr::OnCreate() {
    m_session.eventRecevie = [this](TCPSocket::ChatMessage message) { OnReceive(std::move(message)); };
    m_session.m_DisConnectCallBack = [this] { OnDisConnent(); };
}

void SocketMgr::UpdateLogic() {
    m_session.Update();
    packetCommand.Update();
    if (!isWait) return;
    checkTime += Time::Delta();
    if (checkTime < retryTime) return;
    isWait = false;
    ++nowCount;
    // If this attempt fails, OnDisConnent is called again and starts the next wait. If the world
    // has no chat address, no attempt begins and no further wait follows.
    m_session.Connect();
}

void SocketMgr::Connect() {
    // Once it connects, the question's Cancel would end that.
    if (UIMsgBoxDlg* question = std::exchange(m_question, nullptr); UIDialog::IsOpen(question))
        question->Close();
    // An outdated connection has to go first, or IsConnected would keep the old character's
    // connection in use.
    if (m_session.IsOutdated()) DisConnent();
    if (EtcInt(kEtcChatOn) == 0 || IsConnected()) return;
    isWait = false;
    isRetry = true;
    nowCount = 0;
    m_session.Connect();
}

void SocketMgr::DisConnent() {
    // With isRetry off, OnDisConnent ignores losses until Connect sets it again.
    isRetry = isWait = false;
    m_question = nullptr;  // the same box may ask something else
    m_session.DisConnect();
    packetCommand.Clear();
}

void SocketMgr::Send_Chat(ChatData::eCHAT_TYPE type, int64_t csn, uint8_t profile, const std::string& text,
                          int32_t gsn) {
    flatbuffers::FlatBufferBuilder body;
    const std::string& name = SaveData_User::Instance()->nickName;
    body.Finish(CreateC2S_ChattingDirect(body, csn, static_cast<uint8_t>(type), profile, name.c_str(),
                                         text.c_str(), 0, gsn));
    Send(m_session, enumHeaderType::eC2S_Chatting, body);
}

void SocketMgr::Request_GuildChatList(ChatData::eCHAT_TYPE, int64_t csn, int32_t gsn) {
    flatbuffers::FlatBufferBuilder body;
    body.Finish(CreateC2S_ChattingList(body, csn, gsn));
    Send(m_session, enumHeaderType::eC2S_ChattingList, body);
}

void SocketMgr::OnReceive(TCPSocket::ChatMessage message) {
    // Only queues the message; its effect on the game comes when packetCommand executes it.
    packetCommand.Add(std::make_shared<Command_Socket>(std::move(message.body), message.type));
}

void SocketMgr::OnDisConnent() {
    if (!isRetry) return;
    // With retryCount 3, losses at nowCount 0, 1 and 2 each start a wait of 10 seconds, and the
    // loss after the third attempt opens the question. OK starts over with nowCount 0, while
    // Cancel ends the retries.
    if (nowCount >= retryCount) {
        if (UIPopup* popup = UIPopup::Instance())
            m_question = popup->OpenMsg_OkCancel(
                GetText(kTextAskReconnect), [] { Instance()->Connect(); }, {}, {}, {},
                [] { Instance()->DisConnent(); });
    } else if (!isWait) {
        isWait = true;
        checkTime = 0;
    }
}
