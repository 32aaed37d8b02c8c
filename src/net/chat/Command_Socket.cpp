#include "net/chat/Command_Socket.h"

#include "protocol/Message.h"
#include "protocol/chat_generated.h"
#include "screens/social/CragmereScreens.h"
#include "state/social/SaveData_Chat.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Guild.h"

using namespace nsProtocol_TCP;

void Command_Socket::Execute() {
    switch (static_cast<enumHeaderType>(packetType)) {
        case enumHeaderType::eS2C_Chatting:
            return OnReceive_Chatting();
        case enumHeaderType::eS2C_ChattingList:
            return OnReceive_GuildChatList();
        case enumHeaderType::eS2C_GuildInfo:
            return OnReceive_GuildInfo();
        case enumHeaderType::eS2C_BattleInfo:
            return OnReceive_CragmereInfo();
        default:
            return;
    }
}

void Command_Socket::OnReceive_Chatting() {
    const Message<S2C_Chatting> line(buf);
    if (!line) return;
    SaveData_Chat::Instance()->AddChatData(std::make_shared<ChatData>(*line));
    Log::Missing("UIChatDlg::AddChat");
}

void Command_Socket::OnReceive_GuildChatList() {
    Log::Missing("UIChatMain::ClearGuildChat");  // the history lives in the open chat window alone
}

/// The player's guild is gone. The id tells it all: the body may be empty.
void Command_Socket::OnReceive_GuildInfo() {
    Log::Missing("UIChatDlg::Close");
    Log::Missing("Command_Socket::OpenHome");
    SaveData_Guild::Instance()->ResetGuildInfo();
}

/// News of a closed island are dropped: it asks for the whole map when it opens.
void Command_Socket::OnReceive_CragmereInfo() {
    if (!CragmereScreens::IsMainOpen()) return;
    if (const Message<S2C_BattleInfo> news(buf); news) SaveData_Cragmere::Instance()->SetMapInfoNotify(*news);
}
