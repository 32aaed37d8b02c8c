#pragma once
#include <deque>

#include "screens/social/chat/UIChatSlot.h"
#include "ui/lists/UISlotList.h"

/// The channels of the chat with their latest lines, the input, and the limit on how fast one may write.
class UIChatMain : public UIBase {
public:
    enum { kPublicChannel, kGuildChannel };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void UpdateLogic() override;

    /// Shows the line if it belongs to the selected channel.
    void AddChat(const std::shared_ptr<ChatData>& line);
    void SetChannel(int index);
    void SetInputText(const std::string& text);
    void ClearGuildChat() { Clear(m_guild); }
    void ClearPublicChat() { Clear(m_public); }
    /// Scrolls to the newest line.
    void ResetScroll(ScrollView& view);
    ScrollView& getGuildScroll() const;

private:
    struct Channel {
        Ref<ScrollView> view;
        std::deque<Ref<UIChatSlot>> rows;  ///< the oldest first
    };

    void ResetChannelSlot();
    void ShowChannel(Channel& shown);
    void SetGuildChatList();
    void SetPublicChatList();
    void Clear(Channel& channel);
    void AddChatMessage(const std::shared_ptr<ChatData>& line, Channel& channel);
    /// Tells of a line that has come while the player reads older ones.
    void SetChatMessage(const ChatData& line);
    Channel& Selected();

    void OnClick_Channel(UIChatChannerSlot* tab);
    void OnClick_Send();
    /// Returns false, and says why, if the player cannot write in the selected channel.
    bool CheckUserState();
    /// Counts a line. Returns true if it must not be sent.
    bool CheckChatLimit();

    Ref<SceneObject> attachChannel, banned;
    Ref<InputField> inputChat;
    Ref<Button> btnSend, btnNewChat;
    Ref<Text> textNewNick, textNewChat, textBanTime;
    std::string slotPath = "UI/Slot/UIChatSlot";
    UISlotList<UIChatChannerSlot> m_channelList;
    Channel m_public, m_guild;

    // Lines that follow each other within m_chatTime seconds count as one run.
    int m_chatCount = 0, m_maxChathCnt = 0;
    float m_curTick = 0, m_chatTime = 0;
    bool m_isTickCount = false;
};
