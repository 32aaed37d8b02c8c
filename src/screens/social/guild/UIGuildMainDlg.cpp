/*
 * Shows the player's guild and leads on to its members, raid, ranking, shop and chat. Opening the
 * screen first draws what is already stored, then asks the server only if the guild is unknown or
 * marked for refresh, and the answer draws it again through ResetData. The notice has an editing
 * mode in which an input replaces the label, and much of the code keeps a draft from being lost
 * while the data behind it changes. Guild data is shared with other screens and may vanish between
 * a request and its answer, so it is fetched anew and tested for null at each use.
 */
#include "screens/social/guild/UIGuildMainDlg.h"

#include "net/chat/SocketMgr.h"
#include "net/requests/GuildRequests.h"
#include "screens/shop/store/UIEventShopDlg.h"
#include "screens/social/chat/ChatScreens.h"
#include "screens/social/guild/GuildMessages.h"
#include "screens/social/guild/UIGuildCreateDlg.h"
#include "screens/social/guild/UIGuildMemberDlg.h"
#include "screens/social/guild/UIGuildRaidDlg.h"
#include "screens/social/guild/UIGuildRankDlg.h"
#include "state/social/SaveData_Guild.h"
#include "tables/base/Etc.h"
#include "tables/social/GuildContentsTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowExp.h"

namespace {
constexpr int32_t kTextDefaultNotice = 1291;
constexpr int32_t kTextEdit = 1292;
constexpr int32_t kTextNoticeChanged = 1293;
constexpr int32_t kTextNotOpenYet = 1312;
constexpr int32_t kTextNoticeFailed = 1319;
constexpr int32_t kTextGuildFailed = 1327;
constexpr int32_t kTextOpensAtGuildLevel = 1337;
constexpr int32_t kTextSave = 40439;
constexpr int kGuildShopTab = 4;
constexpr size_t kLongestNotice = 200;

const Registered<UIGuildMainDlg> registered;
const Registered<UIShowGuildLock> registeredLock;

// The pointer is borrowed from the saved data and is null without a guild. Don't keep it across a
// request, because the guild may be replaced or dropped meanwhile.
GuildInfo* OwnGuild() {
    return SaveData_Guild::Instance()->m_GuildInfo.get();
}

/// Nothing is locked until the guild is known.
bool IsUnlocked(GuildContentType type) {
    return !OwnGuild() || TableMgr::Instance()->guildContentTable->CheckLevel(type);
}

// The result serves both the label and the input, so a guild without a notice starts its first
// edit from the default text.
std::string GetNotice() {
    const GuildInfo* guild = OwnGuild();
    if (!guild || guild->notice.empty()) return GetText(kTextDefaultNotice);
    return OtherPlayers::Line(guild->notice, kLongestNotice);
}
}  // namespace

// UIShowGuildLock

void UIShowGuildLock::Widgets(Binder& bind) {
    bind("lock", lock)("textLock", textLock)("contentType", contentType);
}

void UIShowGuildLock::Open() {
    UIBase::Open();
    // The Update type stands for content still to come: it is locked at any guild level and names
    // no level that would open it.
    const bool isComing = contentType == GuildContentType::Update;
    const bool isLocked = isComing || !IsUnlocked(contentType);
    const GuildContentRecord* level = TableMgr::Instance()->guildContentTable->GetContentRecord(contentType);
    SetBtnEnable(Get<Button>(), !isLocked);
    SetImgActive(lock, isLocked);
    // The level comes from the content's record, so a record with index 3 puts 3 into the text. A
    // type without a record gets an empty text.
    SetText(textLock, level && !isComing ? Format(GetText(kTextOpensAtGuildLevel), level->index) : "");
}

// UIGuildMainDlg

void UIGuildMainDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("textName", textName)("textMaster", textMaster)("showExp", showExp)("btnOption", btnOption);
    bind("textNotice", textNotice)("inputNotice", inputNotice)("btnEditNotice", btnEditNotice);
    bind("btnMember", btnMember)("btnRaid", btnRaid)("btnRank", btnRank);
    bind("btnShop", btnShop)("btnBattle", btnBattle)("btnGuildChat", btnGuildChat);
}

void UIGuildMainDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    SetBtn(btnMember, [this] { LeaveFor(UIGuildMemberDlg::kPath); });
    SetBtn(btnRaid, [this] { LeaveFor(UIGuildRaidDlg::kPath); });
    SetBtn(btnRank, [this] { LeaveFor(UIGuildRankDlg::kPath); });
    SetBtn(btnOption, [] { UILobbyScene::Instance()->OpenDlg(UIGuildOptionDlg::kPath); });
    SetBtn(btnEditNotice, [this] { OnClickEditNotice(); });
    SetBtn(btnShop, [this] { OnClickGuildShop(); });
    SetBtn(btnBattle, [this] { OnClickGuildBattle(); });
    SetBtn(btnGuildChat, [this] { OnClickGuildChat(); });
}

void UIGuildMainDlg::Open() {
    UILobbyDlg::Open();
    // A player who has just joined comes from the list, which would show between two of the guild's screens.
    if (auto* guilds = UILobbyScene::Instance()->getDlgPool()->FindOpen<UIGuildSelectDlg>()) guilds->Close();
    SetImgActive(btnGuildChat, EtcInt(kEtcChatOn) == 1);
    SocketMgr::Instance()->Connect();
    // Editing ends before ResetData runs, because ResetData leaves the notice label empty while
    // the mode is on.
    SetNoticeEdit(false);
    ResetData();
    // The exchange reads the flag and clears it in one step, so the return from a raid opens the
    // raid page once. The guild request is skipped on that path, as the screen is being left.
    if (std::exchange(SaveData_Guild::Instance()->m_EndRaid, false))
        LeaveFor(UIGuildRaidDlg::kPath);
    else if (!OwnGuild() || OwnGuild()->IsRefresh())
        Send(Reported(PacketData_GuildInfo{}), &UIGuildMainDlg::OnResultInfo);
}

void UIGuildMainDlg::ResetData() {
    ShowLevelLock();
    const GuildInfo* guild = OwnGuild();
    // Every grade but Default counts as a manager and gets the buttons for the notice and the
    // options.
    const bool isManager = guild && guild->m_grade != GUserGrade::Default;
    SetImgActive(btnEditNotice, isManager);
    SetImgActive(btnOption, isManager);
    SetText(textName, guild ? OtherPlayers::Name(guild->guildName) : "");
    SetText(textMaster, guild ? OtherPlayers::Name(guild->guildMaster) : "");
    // During an edit only the hidden label is emptied. The input isn't touched, so fresh data can
    // arrive without wiping the draft.
    SetText(textNotice, guild && !m_isEditing ? GetNotice() : "");
    if (guild)
        showExp->Open(guild->getLv(), guild->getMaxLevel(), guild->getCurExp(), guild->getMaxExp());
    else
        showExp->Close();
}

// During an edit the command carries a copy of the draft, so it doesn't depend on this screen's
// input still holding it.
std::shared_ptr<Command> UIGuildMainDlg::ReopenCommand() {
    if (!m_isEditing) return UILobbyDlg::ReopenCommand();
    return std::make_shared<Command_Reopen>([notice = inputNotice->GetText()](UILobbyScene& lobby) {
        auto* guild = PoolObjectGroup_UI::As<UIGuildMainDlg>(lobby.OpenDlg(DlgPath::kGuildMain));
        if (!guild) return guild;
        // Opening the screen switches editing off, and switching it on fills the input with the
        // stored notice. The draft therefore has to be set last, or it would be overwritten.
        guild->SetNoticeEdit(true);
        guild->inputNotice->SetText(notice);
        return guild;
    });
}

void UIGuildMainDlg::ShowLevelLock() {
    // The locks depend on the guild, so each ResetData opens them again. They are found by
    // searching the tree, so a new lock in the layout needs no binding here.
    for (UIShowGuildLock* lock : Object()->GetAllInTree<UIShowGuildLock>()) lock->Open();
}

// Switching the mode off doesn't fill the label, which may have been emptied during the edit. The
// callers in this class follow it with ResetData for that reason.
void UIGuildMainDlg::SetNoticeEdit(bool isEditing) {
    m_isEditing = isEditing;
    SetImgActive(inputNotice, isEditing);
    SetImgActive(textNotice, !isEditing);
    SetText(LabelOf(btnEditNotice), GetText(isEditing ? kTextSave : kTextEdit));
    if (isEditing) OnResetNotice();
}

void UIGuildMainDlg::OnResetNotice() {
    inputNotice->SetText(GetNotice());
}

void UIGuildMainDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    GuildMessages::GoHome();
}

void UIGuildMainDlg::OnClickEditNotice() {
    // One button does both jobs: the first click starts the edit, the next one checks the text and
    // sends it.
    if (!m_isEditing) return SetNoticeEdit(true);
    const std::string notice = inputNotice->GetText();
    // Closing the box about a refused text puts the stored notice back into the input, and the
    // edit goes on.
    if (!GuildMessages::CheckWords(notice, /*forbidsSpaces=*/false, Guard([this] { OnResetNotice(); })))
        return;
    // The callback keeps its own copy of the notice, so what is stored on success is the text that
    // was sent, even if the input has changed since.
    Send(Reported(PacketData_Guildupdate{}.SetNotice(notice)),
         [this, notice](eRESULT result) { OnResultNotice(result, notice); });
}

void UIGuildMainDlg::OnClickGuildShop() {
    // A click on a locked shop does nothing. The lock on the button shows why.
    if (IsUnlocked(GuildContentType::Shop)) LeaveFor<UIEventShopDlg>(kGuildShopTab);
}

void UIGuildMainDlg::OnClickGuildBattle() {
    // Even a guild of sufficient level only gets a message here.
    if (IsUnlocked(GuildContentType::GuildBattle)) GuildMessages::Tell(kTextNotOpenYet);
}

/// Over this screen the chat opens on the guild's channel, and asks for its history.
void UIGuildMainDlg::OnClickGuildChat() {
    UILobbyScene::Instance()->OpenChatDlg();
}

// The request can succeed and still leave no guild, for instance after an expulsion. That case is
// told apart from a failed request, which shows a text and leads home.
void UIGuildMainDlg::OnResultInfo(eRESULT result) {
    if (result != eRESULT::succ) return GuildMessages::TellAndGoHome(kTextGuildFailed);
    if (!OwnGuild()) return ChatScreens::NotifyGuildGone();
    // A player who lost the rank also loses the draft, since the save button is about to be
    // hidden. A manager's edit continues.
    if (OwnGuild()->m_grade == GUserGrade::Default) SetNoticeEdit(false);  // no longer a manager
    ResetData();
}

void UIGuildMainDlg::OnResultNotice(eRESULT result, const std::string& notice) {
    // A failure leaves the editing mode on, with the draft still in the input for another try.
    if (result != eRESULT::succ) return GuildMessages::TellFailure(kTextNoticeFailed);
    // The new notice is stored before ResetData, which reads it from the guild data to fill the
    // label.
    if (GuildInfo* guild = OwnGuild()) guild->notice = notice;
    SetNoticeEdit(false);
    ResetData();
    GuildMessages::Tell(kTextNoticeChanged);
}
