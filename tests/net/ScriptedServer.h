/*
 * Lets a test act as the server end of the client's HTTP channel, over fake transports. Requests
 * collect in the fake and are decoded in sending order once the test asks for the last one.
 * Answers get a 4-byte header, are scrambled and go out in a single poll. Both directions depend
 * on session keys that must keep step with the client's.
 */
#pragma once
#include "../GameFixture.h"
#include "core/GameText.h"
#include "engine/net/FakeHttp.h"
#include "engine/net/FakeTcp.h"
#include "engine/ui/Text.h"
#include "net/channel/PacketData.h"
#include "net/channel/Server.h"
#include "protocol/Message.h"
#include "protocol/common_generated.h"
#include "state/account/SaveData_ServerData.h"
#include "ui/base/UIPopup.h"

/// A logged-in client in an empty scene. The test plays the server, one answer at a time, so it can send what
/// the stand-in never would.
class ScriptedServer : public GameFixture {
protected:
    using Id = nsProtocol_HTTP::enumHeaderType;
    using Code = nsProtocol_HTTP::enumResult;
    using Builder = flatbuffers::FlatBufferBuilder;
    using Bytes = std::vector<uint8_t>;
    using Results = std::vector<eRESULT>;
    static constexpr int64_t kUser = 4711;

    struct Request {
        Id id;
        uint16_t sequence;
        Bytes body;
    };

    ScriptedServer()
        : GameFixture(AppOptions{.http = std::make_shared<FakeHttp>(), .tcp = std::make_shared<FakeTcp>()}) {
        // Gives out each scripted answer once, then nullopt until Deliver() sets another.
        http.answer = [this](const FakeHttp::Request&) { return std::exchange(m_answer, std::nullopt); };
        Write("Scene/Page", "{'children': [{'name': 'UI', 'from': 'UI/Frame/Scene', 'class': 'UIScene'}]}");
        Write("Scene/IntroScene",
              "{'children': [{'name': 'UI', 'from': 'UI/Frame/Scene', 'class': 'UIScene'}]}");
        Scene::Load("Page");
        app.Step(kFrame);
        app.Step(kFrame);
        BeginSession();
    }

    void BeginSession() {
        ForgetKeys();
        server().SetUserIdx(kUser);
        SaveData_ServerData::Instance()->SetServerChannelSaveData(
            {{.ip = "game", .port = 80, .tcpIp = "chat", .chatTcpPort = 90}});
    }
    /// The server's side of a new session.
    void ForgetKeys() {
        m_keys = {};
        // Requests from before belong to the old keys and are skipped. Until a new one is sent,
        // Last() returns what it decoded earlier.
        m_read = http.requests.size();
    }
    static Server& server() { return *Server::Instance(); }
    /// Sends a request whose outcomes go to `results`.
    template <class Record>
    bool Send(Record record) {
        return SendRequest(std::move(record), [this](eRESULT result) { results.push_back(result); });
    }

    /// Returns the last request as the server reads it. A resend is not read twice.
    const Request& Last() {
        // The key depends on the packets before, so every unread request is decoded in order, even
        // if only the last is wanted.
        for (; m_read < http.requests.size(); ++m_read) {
            const std::string& sent = http.requests[m_read].body;
            // A new request differs from the one before at least in its sequence number, so equal
            // bytes mean a resend, which must not move the keys again. A session's first request
            // is read even if it equals the old session's last.
            if (m_read > 0 && m_keys.sendPacketSeq > 0 && sent == http.requests[m_read - 1].body) continue;
            Bytes bytes(sent.begin(), sent.end());
            PacketCrypto::unscramble(bytes, Header_ToClient::SIZE_HEADER_DATA, m_keys.sendCryptoKeys);
            ++m_keys.sendPacketSeq;
            // The header is little-endian: bytes 2, 1 give id 0x0102.
            m_last = {static_cast<Id>(bytes[0] | bytes[1] << 8),
                      static_cast<uint16_t>(bytes[6] | bytes[7] << 8),
                      {bytes.begin() + Header_ToClient::SIZE_HEADER_DATA, bytes.end()}};
        }
        return m_last;
    }

    void Deliver(HttpAnswer answer) {
        m_answer = std::move(answer);
        http.Poll();
        // An answer that was not taken stays in m_answer for a later poll.
        EXPECT_FALSE(m_answer) << "no request was waiting";
    }
    void AnswerBytes(Id id, Bytes body) {
        // Id 201 becomes 201, 0, 0, 0; scrambling starts behind these 4 bytes.
        body.insert(body.begin(),
                    {static_cast<uint8_t>(id), static_cast<uint8_t>(static_cast<uint16_t>(id) >> 8), 0, 0});
        PacketCrypto::scramble(body, Header_ToServer::SIZE_HEADER_DATA, m_keys.recvCryptoKeys);
        Deliver({.status = 200, .body = {body.begin(), body.end()}});
    }
    template <class Build>
    static Bytes BytesOf(Build build) {
        Builder b;
        b.Finish(build(b));
        // Copied out because the buffer dies with the builder.
        return {b.GetBufferPointer(), b.GetBufferPointer() + b.GetSize()};
    }
    // An answer's id is the request's plus one, such as 201 for 200, but the first request is
    // answered under its own id.
    Id ExpectedId() {
        return Last().id == Id::eSystem_FirstRequest ? Last().id
                                                     : static_cast<Id>(static_cast<uint16_t>(Last().id) + 1);
    }
    /// Answers the last request under the id that it expects.
    template <class Build>
    void Answer(Build build) {
        AnswerBytes(ExpectedId(), BytesOf(build));
    }
    /// A table without fields reads as any answer.
    void AnswerEmpty() {
        Answer([](Builder& b) { return nsProtocol_HTTP::CreateS2C_Common(b); });
    }
    void AnswerCode(Code code) {
        AnswerBytes(Id::eS2C_Result, BytesOf([code](Builder& b) { return CreateS2C_Result(b, code); }));
    }

    /// Returns the open message box, or null.
    static UIMsgBoxDlg* Box() {
        for (const auto& entry : UIPopup::Instance()->getDlgPool()->getActiveList())
            if (auto* box = dynamic_cast<UIMsgBoxDlg*>(&*entry.model);
                UIDialog::IsOpen(box) && !box->IsClosing())
                return box;
        return nullptr;
    }
    /// Presses OK, and returns what the box said; nothing if there was none.
    static std::string Confirm() {
        UIMsgBoxDlg* box = Box();
        if (!box) return {};
        // Taken before the click, which may change or close the box.
        std::string text = box->textDest->GetText();
        box->OnClick_Ok();
        return text;
    }
    // Id 0 gives the same empty string as Confirm() without a box, so the two can be compared.
    static std::string TextOrNothing(int32_t id) { return id ? GetText(id) : ""; }

    Log::Capture log;
    // The cast relies on the fakes passed to GameFixture, which is constructed before this member.
    FakeHttp& http = static_cast<FakeHttp&>(App::Http());
    FakeTcp& tcp = static_cast<FakeTcp&>(App::Tcp());
    Results results;

private:
    // Named from the client's side: the send key reads its requests, the receive key scrambles the
    // answers.
    HttpSession m_keys;
    size_t m_read = 0;
    Request m_last{};
    std::optional<HttpAnswer> m_answer;
};
