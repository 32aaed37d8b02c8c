/*
 * Runs the body of the chat: a public and a guild channel, their rows, the notice of new lines and
 * the sending of text. Choosing a tab clears both channels; public lines are then refilled from
 * the saved list, while guild lines are requested from the server. A new line gets a row only if
 * its type is that of the selected tab. Sending passes a guild check and a rate limit, whose clock
 * runs in UpdateLogic, so the owner has to call that regularly.
 */
#include "screens/social/chat/UIChatMain.h"

#include <charconv>

#include "engine/data/Unicode.h"
#include "engine/ui/Layout.h"
#include "net/channel/Server.h"
#include "net/chat/SocketMgr.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/SaveData_Guild.h"
#include "tables/base/Etc.h"
#include "tables/creature/TamerTable.h"
#include "tables/text/SlangTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextTooFast = 1356;
constexpr int32_t kTextEmoticon = 1360;
constexpr int32_t kTextPublic = 1400;
constexpr int32_t kTextGuild = 1401;
constexpr int32_t kTextNeedsGuild = 1402;
constexpr size_t kMostRows = 10;
// Within kNearNewest of the end the view follows new lines. Within kAtNewest they count as seen.
constexpr float kNearNewest = 0.05f, kAtNewest = 0.0001f;

const Registered<UIChatMain> registered;

// Zero means that the player has no guild; the code below relies on that.
int32_t GuildSerial() {
    return SaveData_Guild::Instance()->gsn;
}

/// The number in the path of the selected tamer's icon; 1 if it has none that fits a byte.
uint8_t GetOwnProfile() {
    std::string digits = GetTamerIcon(SaveData_Tamer::Instance()->select);
    // Digits from the whole path are joined, so a path with 1 in a folder and 2 in the file name
    // would give 12.
    std::erase_if(digits, [](char c) { return c < '0' || c > '9'; });
    uint8_t profile = 1;
    // On failure from_chars leaves the 1 in place, both for no digits at all and for a number such
    // as 300 that does not fit.
    std::from_chars(digits.data(), digits.data() + digits.size(), profile);
    return profile;
}

std::string GetPreview(const ChatData& line) {
    if (line.IsIconDest()) return GetText(kTextEmoticon);
    constexpr size_t limit = Define::newChatTextLimit;
    const std::string text = OtherPlayers::Line(line.dest, limit);
    // Text that reaches the limit is treated as too long. With a limit of 20, 19 characters are
    // shown whole, and 20 become the first 19 and three dots.
    return Unicode::Length(text) < limit ? text : Unicode::Cut(text, limit - 1) + "...";
}
}  // namespace

void UIChatMain::Widgets(Binder& bind) {
    bind("attachChannel", attachChannel)("publicList", m_public.view)("guildList", m_guild.view);
    bind("inputChat", inputChat)("btnSend", btnSend)("banned", banned)("textBanTime", textBanTime);
    bind("btnNewChat", btnNewChat)("textNewNick", textNewNick)("textNewChat", textNewChat);
    bind("slotPath", slotPath);
}

void UIChatMain::OnCreate() {
    m_channelList = {nullptr, attachChannel, "UI/Slot/UIChatChannerSlot",
                     [this](UIChatChannerSlot* tab) { OnClick_Channel(tab); }};
    SetBtn(btnSend, [this] { OnClick_Send(); });
    inputChat->AddSubmitListener([this](const std::string&) {
        OnClick_Send();
        // A refused message leaves its text in the field, and then the focus is not taken back.
        if (inputChat->GetText().empty()) inputChat->Focus();  // the next line needs no click
    });
    // The channel is worked out at the click, so the button serves whichever is shown then.
    SetBtn(btnNewChat, [this] { ResetScroll(*Selected().view); });
    for (const Channel* channel : {&m_public, &m_guild})
        channel->view->AddListener([this](Vec2 position) {
            // Position 0 is the newest end. Reaching it by hand removes the notice as the button
            // does.
            if (position.y <= kAtNewest) SetImgActive(btnNewChat, false);
        });
}

void UIChatMain::Open() {
    UIBase::Open();
    m_maxChathCnt = EtcInt(kEtcChatFastLines);
    m_chatTime = EtcFloat(kEtcChatFastSeconds);
    SocketMgr::Instance()->Connect();  // before the guild's channel asks for its history
    // Selecting the channel also draws its lines, so nothing more is needed to fill the view.
    ResetChannelSlot();
    SetInputText("");
}

void UIChatMain::UpdateLogic() {
    const SaveData_Chat* chat = SaveData_Chat::Instance();
    SetImgActive(banned, chat->IsBanned());
    SetText(textBanTime, chat->GetBanTime());
    // Repeated on each update, so a banned player cannot keep any text in the field.
    if (chat->IsBanned()) SetInputText("");
    if (!m_isTickCount) return;
    m_curTick += Time::Delta();
    // The count of fast lines ends once m_chatTime seconds have passed since the last attempt,
    // because each attempt sets m_curTick back to 0.
    m_isTickCount = m_curTick < m_chatTime;
}

void UIChatMain::SetInputText(const std::string& text) {
    inputChat->SetText(text);
}

// Channels

void UIChatMain::ResetChannelSlot() {
    // The order matters: a tab's index is compared with kGuildChannel and also serves as the chat
    // type of a line.
    std::vector<std::string> names{GetText(kTextPublic)};
    if (GuildSerial() != 0) names.push_back(GetText(kTextGuild));
    m_channelList.Fill(names);
    const UILobbyScene* lobby = UILobbyScene::Instance();
    // Opened over the guild's screen, the chat starts in the guild's channel.
    const bool isOverGuild = GuildSerial() != 0 && lobby && lobby->isOpen(DlgPath::kGuildMain);
    SetChannel(isOverGuild ? kGuildChannel : kPublicChannel);
}

void UIChatMain::SetChannel(int index) {
    // An index without an open slot is ignored, such as the guild's when there is no guild.
    if (index < m_channelList.GetOpenSlotCount()) OnClick_Channel(m_channelList.GetSlot(index));
}

void UIChatMain::OnClick_Channel(UIChatChannerSlot* tab) {
    // The selection must be set before the lists are drawn, since AddChat compares each line with
    // it.
    m_channelList.SetSelect(tab);
    m_channelList.getSelectIdx() == kGuildChannel ? SetGuildChatList() : SetPublicChatList();
}

UIChatMain::Channel& UIChatMain::Selected() {
    return m_channelList.getSelectIdx() == kGuildChannel ? m_guild : m_public;
}

ScrollView& UIChatMain::getGuildScroll() const {
    return *m_guild.view;
}

void UIChatMain::ShowChannel(Channel& shown) {
    for (Channel* channel : {&m_public, &m_guild}) {
        // The hidden channel is emptied as well, so rows exist for the shown one only and are
        // built anew at each change of tab.
        Clear(*channel);
        SetImgActive(channel->view, channel == &shown);
    }
    ResetScroll(*shown.view);
}

void UIChatMain::SetGuildChatList() {
    // Leaves the rows and views as they were, because no guild means no history to ask for.
    if (GuildSerial() == 0) return;
    ShowChannel(m_guild);
    SocketMgr::Instance()->Request_GuildChatList(ChatData::eCHAT_TYPE::guild, Server::Instance()->userCSN,
                                                 GuildSerial());
}

void UIChatMain::SetPublicChatList() {
    ShowChannel(m_public);
    // The whole saved list is run through, but the row limit leaves just its last ten lines of
    // this channel.
    for (const std::shared_ptr<ChatData>& line : SaveData_Chat::Instance()->dataList) AddChat(line);
}

// Lines

void UIChatMain::Clear(Channel& channel) {
    // The list is emptied before the rows are destroyed, so it never holds a destroyed row. A
    // reference that is already null is skipped.
    for (const Ref<UIChatSlot>& row : std::exchange(channel.rows, {}))
        if (row) row->Object()->Destroy();
    SetImgActive(channel.view->Object()->FindPath("empty"), true);
}

void UIChatMain::AddChat(const std::shared_ptr<ChatData>& line) {
    // Lines of the other channel are dropped here and not kept for later.
    if (line && static_cast<int>(line->chatType) == m_channelList.getSelectIdx())
        AddChatMessage(line, Selected());
}

void UIChatMain::AddChatMessage(const std::shared_ptr<ChatData>& line, Channel& channel) {
    ScrollView& view = *channel.view;
    // Measured before the row is added, since the new row changes the height and with it the
    // position. The player's own line is followed from anywhere.
    const bool follows = view.VerticalPosition() <= kNearNewest || OtherPlayers::IsMe(line->nick);
    auto* row = ResUtil::CreateUI<UIChatSlot>(slotPath, view.Content()->Object());
    if (!row) return;
    row->Open(line);
    channel.rows.push_back(row);
    // The eleventh row pushes out the oldest, so a channel holds ten at most.
    if (channel.rows.size() > kMostRows) {
        if (UIChatSlot* oldest = channel.rows.front()) oldest->Object()->Destroy();
        channel.rows.pop_front();
    }
    SetImgActive(view.Object()->FindPath("empty"), false);
    // A reader who has scrolled up keeps the place and gets the notice instead. While the rows all
    // fit there is no bar, and no notice is needed.
    if (follows)
        ResetScroll(view);
    else if (view.ShowsBar())
        SetChatMessage(*line);
}

void UIChatMain::SetChatMessage(const ChatData& line) {
    SetImgActive(btnNewChat, true);
    SetText(textNewNick, OtherPlayers::Name(line.nick));
    SetText(textNewChat, GetPreview(line));
}

void UIChatMain::ResetScroll(ScrollView& view) {
    // The layout has to be brought up to date first, or the end would be that of the content
    // without its new row. Stopping the view keeps leftover motion from carrying it away again.
    Layout::Now(view.Content()->Object());
    view.Stop();
    view.SetVerticalPosition(0);
    SetImgActive(btnNewChat, false);
}

// Writing

void UIChatMain::OnClick_Send() {
    if (!CheckUserState()) return;
    // Checked before the test for empty text, so an empty attempt counts towards the limit too.
    if (CheckChatLimit()) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextTooFast));
        return;
    }
    if (inputChat->GetText().empty()) return;
    // The tab's index is sent as the chat type, and the text goes through the slang filter first.
    // The guild's serial is sent for public lines as well.
    SocketMgr::Instance()->Send_Chat(
        static_cast<ChatData::eCHAT_TYPE>(m_channelList.getSelectIdx()), Server::Instance()->userCSN,
        GetOwnProfile(), TableMgr::Instance()->chatSlangTable->Filter(inputChat->GetText()), GuildSerial());
    SetInputText("");
}

// The guild can be gone while its tab is still selected, so membership is tested at each attempt.
bool UIChatMain::CheckUserState() {
    if (m_channelList.getSelectIdx() != kGuildChannel || GuildSerial() != 0) return true;
    UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNeedsGuild));
    return false;
}

bool UIChatMain::CheckChatLimit() {
    SaveData_Chat* chat = SaveData_Chat::Instance();
    if (chat->IsBanned()) return true;
    // Starts the clock and tells whether it was already running. If it was, this attempt follows
    // closely on the last one and is added to the count; if not, the count starts again at 1.
    const bool isRunning = std::exchange(m_isTickCount, true);
    m_chatCount = isRunning ? m_chatCount + 1 : 1;
    m_curTick = 0;
    // With a limit of 5, five attempts in quick succession pass and the sixth brings the ban. The
    // result is read after that, so the sixth is itself refused.
    if (isRunning && m_chatCount > m_maxChathCnt) chat->SetChatBan();
    return chat->IsBanned();
}
