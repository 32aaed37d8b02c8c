/*
 * Feeds message bodies straight into the chat command, with no connection in between, and checks
 * what reaches the guild and chat state. The id picks the handling, and a body that cannot be read
 * must be logged without changing the list.
 */
#include "../state/StateFixture.h"
#include "net/chat/Command_Socket.h"
#include "protocol/chat_generated.h"
#include "state/social/SaveData_Chat.h"
#include "state/social/SaveData_Guild.h"

using nsProtocol_TCP::enumHeaderType;

class ChatMessageTest : public StateFixture {
protected:
    static void Receive(enumHeaderType id, const std::vector<uint8_t>& body) {
        Command_Socket(body, static_cast<uint16_t>(id)).Execute();
    }
};

TEST_F(ChatMessageTest, TheEndOfTheGuildIsToldByItsIdAlone) {
    SaveData_Guild& guild = *SaveData_Guild::Instance();
    guild.gsn = 7;
    // Both bodies are empty, so the id alone tells the end of the guild from a message that leaves
    // it as it is.
    Receive(enumHeaderType::eS2C_SystemMessage, {});
    EXPECT_TRUE(guild.isJoinGuild());
    Receive(enumHeaderType::eS2C_GuildInfo, {});
    EXPECT_FALSE(guild.isJoinGuild());
}

TEST_F(ChatMessageTest, ALineIsKeptAndAnUnreadableOneOnlyReported) {
    Builder b;
    b.Finish(nsProtocol_TCP::CreateS2C_ChattingDirect(b, 1, 3, "Ada", "hello"));
    const std::vector<uint8_t> body(b.GetBufferPointer(), b.GetBufferPointer() + b.GetSize());
    Receive(enumHeaderType::eS2C_Chatting, body);
    // Cut by 8 bytes, the same line must not be added a second time.
    Receive(enumHeaderType::eS2C_Chatting, {body.begin(), body.end() - 8});
    const auto& lines = SaveData_Chat::Instance()->dataList;
    ASSERT_EQ(lines.size(), 1u);
    EXPECT_EQ(lines[0]->nick + lines[0]->dest, "Adahello");
    EXPECT_EQ(lines[0]->chatType, ChatData::eCHAT_TYPE::guild);
    EXPECT_TRUE(log.Has("unreadable message : nsProtocol_TCP.S2C_Chatting"));
}
