#include "net/channel/HttpServer.h"

#include "base/BuildSettings.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "core/files/StringEasyFileSave.h"
#include "core/rules/ErrorDefine.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/net/Http.h"
#include "net/channel/PacketType.h"
#include "net/chat/SocketMgr.h"
#include "net/requests/AllSenders.h"
#include "protocol/ids_generated.h"
#include "screens/battle/UIPlayScene.h"
#include "startup/UIIntroScene.h"
#include "startup/patch/Patch.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Notification.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_ServerData.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "state/device/SaveData_Local.h"
#include "state/device/SaveData_Option.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/shop/SaveData_Shop.h"
#include "state/social/SaveData_Chat.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "ui/base/UIPopup.h"
#include "ui/dialogs/UILoadingDlg.h"

namespace {
bool IsManifestLanguage() {
    const PatchVersion* manifest = Patch::Instance()->getPatchVersion();
    return manifest && manifest->language == SaveData_Option::Instance()->getLanguage();
}

/// Returns whether the answer is too short for a packet, or begins like a text, as no packet does: something
/// on the way has answered in the server's place, such as the login page of a network.
bool IsForeign(std::span<const uint8_t> answer) {
    if (answer.size() < Header_ToServer::SIZE_HEADER_DATA) return true;
    // The game's messages have smaller ids, and the system's follow after all texts.
    constexpr int kMessagesEnd = 2048;
    constexpr int kSystemBegin = static_cast<int>(nsProtocol_HTTP::enumHeaderType::eSystem_Begin);
    const int id = answer[0] | answer[1] << 8;
    return id >= kMessagesEnd && id < kSystemBegin;
}

/// Adds sets that have no device file, in the given order.
template <class... Sets>
void Add(std::vector<std::unique_ptr<ISaveDataControl>>& list) {
    (list.push_back(std::make_unique<SaveDataControl<Sets>>()), ...);
}
}  // namespace

void HttpServer::Init() {
    const auto files = std::make_shared<StringEasyFileSave>();
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Local>>("local", files, true));
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Option>>("option", files, true));
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Deck>>("deck", files, true));
    Add<SaveData_Stage, SaveData_Quest, SaveData_Entity, SaveData_Post, SaveData_User, SaveData_Inven,
        SaveData_Wealth, SaveData_ServerData, SaveData_Tamer, SaveData_Gacha, SaveData_Attendance,
        SaveData_Pvp, SaveData_Guild, SaveData_Notification, SaveData_Shop, SaveData_Chat, SaveData_Event,
        SaveData_Cragmere>(m_saveDataList);
    AddAllSenders(*this);
    LoadFile();
}

void HttpServer::InitSaveData() {
    Server::InitSaveData();
    ++m_sessionCount;
    m_post = {};
    m_isResendDue = m_isSessionLost = false;
    if (UIMsgBoxDlg* box = std::exchange(m_resendBox, nullptr); UIDialog::IsOpen(box)) box->Close();
    CloseLoading();
    m_sendCommand.Clear();
    SocketMgr::Instance()->DisConnent();
}

// The frame

void HttpServer::UpdateLogic() {
    Server::UpdateLogic();
    // A change of scene takes the box with it, and without the box nothing would ever be sent again.
    if (m_isResendDue && !UIDialog::IsOpen(m_resendBox)) AskToResend();
    // Nor may a dialog cover it: a battle's result has no buttons until its request is answered. In the intro
    // only the question whether to quit does, which the player may answer first.
    if (m_isResendDue && m_resendBox && !UIIntroScene::Instance()) m_resendBox->SetSortLast();
    SendHeld();
    if (getUserIdx() <= 0 || m_isSessionLost) return;

    m_sendQuetTime.Update();
    if (m_sendQuetTime.IsFinished()) ArmLobbyTimer();
    // A battle and its result come first: an answer such as that of a new day would cover them.
    if (IsBusy() || Manager::Ask(&Manager::GetUI<UIPlayScene>)) return;
    m_isInQueue = true;
    m_sendCommand.Update();
    m_isInQueue = false;
}

/// The timer ends between one and two minutes after the next full hour.
void HttpServer::ArmLobbyTimer() {
    const float seconds = static_cast<float>((60 - getNowTime().Minute()) * 60 + 60);
    m_sendQuetTime = Command_TimeCheck(seconds, [this] { QueueLobby(); });
    m_sendQuetTime.Execute();
}

// Addresses

std::string HttpServer::getFirstUrl() const {
    const PatchVersion* manifest = Patch::Instance()->getPatchVersion();
    if (!manifest) return BuildSettings::GameAddress();
    return IsManifestLanguage() ? manifest->ip : std::string();
}

std::string HttpServer::getGameServerUrl() const {
    return GetSaveData<SaveData_ServerData>()->GetSelectServerUrl();
}

// The POST

void HttpServer::SendPacket(std::span<const uint8_t> bytes, Handler handler, std::string url,
                            bool isShowLoading) {
    if (bytes.empty()) return Log::Error("bytes == null");
    if (IsBusy()) return;
    m_post = {{bytes.begin(), bytes.end()}, std::move(handler), std::move(url), isShowLoading};
    StartPost();
}

void HttpServer::StartPost() {
    if (m_post.url.empty()) {
        Log::Error("error url : " + m_post.url);
        if (IsManifestLanguage()) return AskToResend();
        return ErrorDefine::OpenClientError(ErrorDefine::P_PatchLangNotMatch, 1);
    }
    m_isConnecting = true;
    OpenLoading();
    App::Http().Post(m_post.url, m_post.bytes,
                     [self = Ref<HttpServer>(this), session = m_sessionCount](const HttpAnswer& answer) {
                         if (self && self->m_sessionCount == session) self->OnAnswer(answer);
                     });
}

/// The channel is free before the handler runs, so that the handler can send the next request of a chain.
void HttpServer::OnAnswer(const HttpAnswer& answer) {
    m_isConnecting = false;
    CloseLoading();
    const std::span bytes(reinterpret_cast<const uint8_t*>(answer.body.data()), answer.body.size());
    if (answer.failed || IsForeign(bytes)) {
        Log::Warning(m_post.url + " : " + (answer.failed ? answer.error : "not the game server's answer"));
        return AskToResend();
    }
    const Handler handler = std::exchange(m_post.handler, nullptr);
    handler(bytes);
    SendHeld();
}

void HttpServer::AskToResend() {
    m_isResendDue = true;
    UIPopup* popup = UIPopup::Instance();
    if (!popup) return;
    const auto resend = [self = Ref<HttpServer>(this), session = m_sessionCount] {
        if (self && self->m_sessionCount == session) self->OnReSend();
    };
    m_resendBox = popup->OpenMsg_Ok(GetText(kTextAskRetry), resend, GetText(kTextNotice));
}

void HttpServer::OnReSend() {
    if (!std::exchange(m_isResendDue, false)) return;
    m_resendBox = nullptr;
    StartPost();
}

void HttpServer::OpenLoading() {
    CloseLoading();
    if (UIPopup* popup = UIPopup::Instance()) m_loadingDlg = popup->GetDlg<UILoadingDlg>(UILoadingDlg::kPath);
    if (m_loadingDlg) m_loadingDlg->Open(m_post.isShowLoading);
}

void HttpServer::CloseLoading() {
    if (UILoadingDlg* dialog = std::exchange(m_loadingDlg, nullptr); UIDialog::IsOpen(dialog))
        dialog->Close();
}
