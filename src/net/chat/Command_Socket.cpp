#include "net/chat/Command_Socket.h"

#include <algorithm>

#include "protocol/Message.h"
#include "protocol/MessageList.h"
#include "protocol/chat_generated.h"
#include "screens/social/chat/ChatScreens.h"
#include "screens/social/island/CragmereScreens.h"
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
    const auto data = std::make_shared<ChatData>(*line);
    SaveData_Chat::Instance()->AddChatData(data);
    ChatScreens::AddChat(data);
}

/// The history lives in the open chat window alone.
void Command_Socket::OnReceive_GuildChatList() {
    const Message<S2C_ChattingList> history(buf);
    if (!history) return;
    SaveList<ChatData> lines;
    for (const Chatt_Common* line : MessageList<Chatt_Common>(history->ChattInfo())) {
        lines.push_back(std::make_shared<ChatData>(*line));
        lines.back()->chatType = ChatData::eCHAT_TYPE::guild;
    }
    std::ranges::stable_sort(lines, {}, &ChatData::time);
    ChatScreens::ShowGuildHistory(lines);
}

/// The player's guild is gone. The id tells it all: the body may be empty.
void Command_Socket::OnReceive_GuildInfo() {
    ChatScreens::NotifyGuildGone();
    SaveData_Guild::Instance()->ResetGuildInfo();
}

/// News of a closed island are dropped: it asks for the whole map when it opens.
void Command_Socket::OnReceive_CragmereInfo() {
    if (!CragmereScreens::IsMainOpen()) return;
    if (const Message<S2C_BattleInfo> news(buf); news) SaveData_Cragmere::Instance()->SetMapInfoNotify(*news);
}
