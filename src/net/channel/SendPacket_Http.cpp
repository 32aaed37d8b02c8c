/*
 * Frames a request, posts it through the HTTP server object and sorts the answer. Send keeps the
 * record in m_packetData and gives the server a handler that points back to this sender, so the
 * sender must outlive the post. Receive unpacks the answer and takes one of three ways: a lost
 * session, a result code, or data for the derived class. A result code is first matched against
 * the endings and the full bag, and only then reaches ResultData. Whatever the way, the callback
 * runs at most once, because the record gives it up on first use.
 */
#include "net/channel/SendPacket_Http.h"

#include "core/GameText.h"
#include "core/Manager.h"
#include "engine/core/EnumName.h"
#include "engine/ui/Text.h"
#include "net/channel/HttpServer.h"
#include "net/channel/PacketType.h"
#include "protocol/Message.h"
#include "protocol/common_generated.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIPopup.h"
#include "ui/base/UIScene.h"

namespace {
constexpr int32_t kTextRequestFailed = 1064;
constexpr int32_t kTextNewDay = 1261;
constexpr int32_t kTextEnded = 1021071;
constexpr int32_t kTextMaintenance = 995106;
constexpr int32_t kTextBlocked = 995107;

void Quit() {
    Manager::Instance()->Quit();
}

void OpenIntroAtOnce() {
    Manager::Instance()->OpenIntroScene();
}

void OpenIntroScene() {
    const UIScene* scene = Manager::Instance()->getUI();
    // Without a scene or a fade nothing would call OpenIntroAtOnce later, so the change happens
    // directly.
    if (!scene || !scene->fade) return OpenIntroAtOnce();
    scene->fade->FadeIn(OpenIntroAtOnce, UIFade::kSceneChangeSeconds);
}

/// Returns whether a message box is open that says this, or anything.
bool IsOnScreen(const UIPopup& popup, const std::optional<std::string>& text = {}) {
    return std::ranges::any_of(popup.getDlgPool()->getActiveList(), [&](const PoolObject<UIDialog>& entry) {
        const auto* box = dynamic_cast<const UIMsgBoxDlg*>(entry.model.Get());
        // A box that is closing does not count, so the same message can be opened anew. Given a
        // text, a box without a text field never matches.
        return UIDialog::IsOpen(box) && !box->IsClosing() &&
               (!text || (box->textDest && box->textDest->GetText() == *text));
    });
}

/// The first two follow no press. The tutorial and the withdrawal have words of their own.
bool NeedsNoWord(ePACKET_TYPE kind) {
    using enum ePACKET_TYPE;
    return kind == lobby || kind == startStageTime || kind == tuto || kind == user_delete;
}

/// A result code after which the session cannot go on.
struct Ending {
    SendPacket_Http::Code code;
    int32_t text;
    void (*leave)();
};
constexpr Ending kEndings[] = {
    {SendPacket_Http::Code::eLogin_Inspecting, kTextMaintenance, Quit},
    {SendPacket_Http::Code::eLogin_Block, kTextBlocked, Quit},
    {SendPacket_Http::Code::eInvalid, kTextBackToIntro, OpenIntroScene},
    {SendPacket_Http::Code::eDailyReConnect, kTextNewDay, OpenIntroAtOnce},
    {SendPacket_Http::Code::eSystemError, kTextBackToIntro, OpenIntroAtOnce},
};
}  // namespace

SendPacket_Http::SendPacket_Http(HttpServer& server, ePACKET_TYPE kind, Id request)
    : SendPacket(kind), m_server(server), m_c2s(request) {}

std::string SendPacket_Http::GetUrl() const {
    return m_server.getGameServerUrl();
}

// An answer's id is the request's plus one, except that the first request is answered under its
// own id.
SendPacket_Http::Id SendPacket_Http::AnswerId() const {
    return m_c2s == Id::eSystem_FirstRequest ? m_c2s : static_cast<Id>(static_cast<uint16_t>(m_c2s) + 1);
}

void SendPacket_Http::Send(std::shared_ptr<PacketData> data) {
    // Nothing is framed or posted any more; the player gets the notice again and the request ends
    // without calling back.
    if (m_server.IsSessionLost()) return OpenSessionLost(*data);
    Builder builder;
    std::span<const uint8_t> body;
    if (const Offset root = CreateBody(builder, m_server.getUserIdx(), *data); !root.IsNull()) {
        builder.Finish(root);
        body = {builder.GetBufferPointer(), builder.GetSize()};
    }
    const Header_ToClient packet(static_cast<uint16_t>(m_c2s), body, m_server.getSession());
    // A packet that could not be framed is reported as failed at once, before m_packetData is
    // touched and without occupying the channel.
    if (packet.rawData.empty()) return data->ResultAction(eRESULT::failed);
    m_packetData = std::move(data);
    m_server.SendPacket(
        packet.rawData, [this](std::span<const uint8_t> bytes) { Receive(bytes); }, GetUrl(),
        m_packetData->isShowLoading);
}

void SendPacket_Http::SendNext(std::shared_ptr<PacketData> next) {
    // The callback casts the record to the type it was sent with, so it must be given the first
    // record and not the one that follows. The lambda also keeps that first record alive until
    // then. If the first has no callback, the next one keeps its own.
    if (PacketData::Action action = m_packetData->TakeResultAction())
        next->SetResultAction(
            [action, first = m_packetData](eRESULT result, PacketData&) { action(result, *first); });
    // A refusal of the second request is reported if either of the two asks for it.
    next->isReportRefusal |= m_packetData->isReportRefusal;
    m_server.Send(std::move(next));
}

void SendPacket_Http::Receive(std::span<const uint8_t> bytes) {
    const std::shared_ptr<PacketData> data = m_packetData;  // its callback may send the next one of this kind
    const Header_ToServer answer(bytes, m_server.getSession());
    const Id id = static_cast<Id>(answer.protocolID);
    if (id == Id::eSystem_FirstRequest_Need)
        OpenSessionLost(*data);
    else if (id == Id::eS2C_Result)
        ReceiveResult(answer.rawData, *data);
    else
        ReceiveData(id, answer.rawData, *data);
    // If the callback has sent another request of this kind, m_packetData already holds the new
    // record and must stay. Otherwise it is released here; Command_QuestReward waits for its
    // record to expire.
    if (m_packetData == data) m_packetData = nullptr;
}

void SendPacket_Http::ReceiveResult(std::span<const uint8_t> body, PacketData& data) {
    const Message<nsProtocol_HTTP::S2C_Result> message(body);
    // A result that cannot be read is treated like keys out of step.
    if (!message) return OpenSessionLost(data);
    const Code code = message->Result();
    // This is set before Result_S2C runs, so that a derived sender can still change it while
    // handling the code.
    m_isSettled = code == Code::eSuccess || NeedsNoWord(packetType);
    Result_S2C(code, data);
    // Result_S2C has to run first, since an ending clears the flag. If ResultData has already
    // reported an outcome, this call does nothing.
    if (data.isReportRefusal) data.ResultAction(eRESULT::failed);
    // Without a word from the sender or the screen, the button would seem dead.
    const UIPopup* popup = UIPopup::Instance();
    // Any open box will do here, whatever it says: after eOutOfInven, for instance, the bag's
    // notice is already up and no general one follows.
    if (m_isSettled || !popup || IsOnScreen(*popup)) return;
    code == Code::eTimeEnd ? NoticeEnded() : OpenNotice(kTextRequestFailed);
}

void SendPacket_Http::Result_S2C(Code code, PacketData& data) {
    Log::Info("S2C_Result : " + EnumName(code));
    for (const Ending& ending : kEndings) {
        if (ending.code != code) continue;
        // The player is leaving the scene, so ReceiveResult must not call back into its screens.
        data.isReportRefusal = false;
        return OpenNotice(ending.text, ending.leave);
    }
    if (code == Code::eOutOfInven) return OpenNotice(kTextBagFull);
    ResultData(code, data);
}

void SendPacket_Http::OpenSessionLost(PacketData& data) {
    m_server.LoseSession();
    // The callback is discarded without being run, even for kinds that report refusals.
    data.TakeResultAction();
    OpenNotice(kTextSessionLost, OpenIntroScene);
}

void SendPacket_Http::NoticeEnded() {
    OpenNotice(kTextEnded);
}

void SendPacket_Http::Refuse(int32_t textId, PacketData& data) {
    OpenNotice(textId);
    if (data.isReportRefusal) data.ResultAction(eRESULT::failed);
    // Drops the callback if it was not reported above, so nothing that runs later for this record
    // can call it.
    data.TakeResultAction();
}

void SendPacket_Http::OpenNotice(int32_t textId, std::function<void()> action) {
    OpenNotice(GetText(textId), std::move(action));
}

void SendPacket_Http::OpenNotice(const std::string& text, std::function<void()> action) {
    UIPopup* popup = UIPopup::Instance();
    // Without a popup layer the text is only logged and the action is lost.
    if (!popup) return Log::Warning("no scene for the message : " + text);
    // One request after the other may be refused for the same reason, which is told once.
    if (!IsOnScreen(*popup, text)) popup->OpenMsg_Ok(text, std::move(action));
}
