/*
 * Draws a chat line on one of two mirrored sides, picked by whether the sender's nick is the
 * player's own, and draws the tab of a channel. Both ways of opening a line, with real data or
 * with a sample phrase, end in Show, which fills the picture and name and then displays either an
 * emoticon or a text bubble. The height of that content becomes the height of the whole slot, so
 * the content has to be measured before the slot is resized.
 */
#include "screens/social/chat/UIChatSlot.h"

#include "engine/anim/Skeleton.h"
#include "engine/data/Unicode.h"
#include "engine/gfx/Sprite.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/SaveData_Chat.h"
#include "tables/creature/TamerTable.h"
#include "tables/text/ChatMacroTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
constexpr size_t kLongestText = 100, kLongestUnbroken = 24, kFirstLineLength = 20;  // in characters
constexpr float kWidestText = 480;
constexpr Vec2 kBubblePadding{32, 20};
constexpr float kNameHeight = 30;

const Registered<UIChatSlot> registered;
const Registered<UIChatChannerSlot> registeredChannel;

// Lengths are in characters but substr needs bytes, so the size of the cut prefix gives the place
// to split. A text of 24 characters stays whole, while one of 25 becomes 20, a line break and the
// other 5.
std::string BreakLine(const std::string& text) {
    if (Unicode::Length(text) <= kLongestUnbroken) return text;
    const size_t cut = Unicode::Cut(text, kFirstLineLength).size();
    return text.substr(0, cut) + '\n' + text.substr(cut);
}

/// The sender chooses the number, so there may be no such picture. The first one stands in for it.
std::string GetPortrait(uint8_t profile) {
    // Without a selected tamer there is no record to build a path from, so the path is empty.
    const TamerRecord* tamer = SaveData_Tamer::Instance()->GetSelectRecord();
    if (!tamer) return "";
    const std::string path = tamer->GetTamerIcon(eICON_TYPE::icon, profile);
    return Resources::Exists(path, Sprite::kEndings) ? path : tamer->GetTamerIcon(eICON_TYPE::icon, 1);
}
}  // namespace

// UIChatSlot

void UIChatSlot::Side::Widgets(Binder& bind, const std::string& suffix) {
    const auto part = [&](const char* prefix, auto& widget) { bind((prefix + suffix).c_str(), widget); };
    part("side", root);
    part("picture", picture);
    part("name", name);
    part("text", text);
    part("bubble", bubble);
    part("emoticon", emoticon);
}

void UIChatSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    m_other.Widgets(bind, "Other");
    m_mine.Widgets(bind, "Mine");
}

void UIChatSlot::Open(const std::shared_ptr<ChatData>& line) {
    if (line) Show(line->nick, line->profile, line->dest);
}

// The sample uses the player's own nick, so it shows on the player's side. Without text macros the
// slot isn't opened at all.
void UIChatSlot::OpenSample() {
    const auto& phrases = TableMgr::Instance()->chatMacroTable->GetRecordList(eCHAT_MACRO_TYPE::text);
    if (!phrases.empty()) Show(SaveData_User::Instance()->nickName, 1, phrases.front()->getDest());
}

void UIChatSlot::Show(const std::string& nick, uint8_t profile, const std::string& text) {
    UISlot::Open();
    // Both roots are set on each call, so a slot that is opened again for another sender doesn't
    // keep the earlier side.
    const bool isMine = OtherPlayers::IsMe(nick);
    SetImgActive(m_mine.root, isMine);
    SetImgActive(m_other.root, !isMine);
    const Side& side = isMine ? m_mine : m_other;
    SetIcon(side.picture, GetPortrait(profile));
    SetText(side.name, OtherPlayers::Name(nick));

    // A line is an emoticon if its text finds a record among the icon macros. Any other text gets
    // the bubble.
    const ChatMacroRecord* macro =
        TableMgr::Instance()->chatMacroTable->GetRecord(eCHAT_MACRO_TYPE::icon, text);
    SetImgActive(side.emoticon->Object()->Parent(), macro);
    SetImgActive(side.bubble, !macro);
    if (macro) side.emoticon->Play(macro->path, false);
    const float height =
        macro ? side.emoticon->Object()->Parent()->GetRect()->Height() : ShowText(side, text);
    // The name takes 30 above the content, so a bubble of 60 makes the slot 90 high. The width
    // stays as it is.
    getRectTr()->SetSize({getRectTr()->Width(), kNameHeight + height});
}

float UIChatSlot::ShowText(const Side& side, const std::string& text) {
    side.text->SetText(BreakLine(OtherPlayers::Line(text, kLongestText)));
    // The width is settled first because the height depends on where the text wraps. A preferred
    // width of 200.3 gives 202 and a bubble 234 wide; one of 600 is held at 480 and gives 512. The
    // font size is the least height, which keeps a bubble open for a text that measures less.
    const float width = std::min(std::ceil(side.text->PreferredSize().x) + 1, kWidestText);
    const float height = std::max(std::ceil(side.text->PreferredSize(width).y), side.text->FontSize());
    side.bubble->SetSize(Vec2{width, height} + kBubblePadding);
    return side.bubble->Height();
}

// UIChatChannerSlot

void UIChatChannerSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textNames);
}

void UIChatChannerSlot::Open(const std::string& name) {
    UISlot::Open();
    SetText(textNames, name);
}
