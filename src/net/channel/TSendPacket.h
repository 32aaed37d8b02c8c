#pragma once
#include "engine/core/Component.h"
#include "net/channel/HttpServer.h"
#include "net/channel/SendPacket_Http.h"
#include "protocol/Message.h"
#include "protocol/common_generated.h"

/// The half of a sender that builds its request from a record of type Data.
template <class Data>
class TRequestPacket : public SendPacket_Http {
public:
    using SendPacket_Http::SendPacket_Http;

    void Send(std::shared_ptr<PacketData> data) override {
        if (const auto* own = dynamic_cast<const Data*>(data.get()); own && !Fits(*own))
            return data->ResultAction(eRESULT::failed);
        SendPacket_Http::Send(std::move(data));
    }

protected:
    /// A request whose numbers are too large for its fields fails without being sent.
    virtual bool Fits(const Data&) const { return true; }
    /// By default the request carries nothing but the user's serial.
    virtual Offset Build(Builder& body, int64_t usn, const Data&) {
        return nsProtocol_HTTP::CreateC2S_Common(body, usn).Union();
    }
    /// Handles a result code that the common handling has passed on.
    virtual void OnResult(Code, Data&) {}

private:
    Offset CreateBody(Builder& body, int64_t usn, const PacketData& data) final {
        if (const auto* own = dynamic_cast<const Data*>(&data)) return Build(body, usn, *own);
        Log::Error(TypeName<Data>() + " == null");
        return {};
    }
    void ResultData(Code code, PacketData& data) final {
        if (auto* own = dynamic_cast<Data*>(&data)) OnResult(code, *own);
    }
};

/// A sender whose request is answered with the table Answer. `succ` is reported after Apply, unless Apply has
/// reported an outcome itself or taken the callback away.
template <class Data, class Answer>
class TSendPacket : public TRequestPacket<Data> {
public:
    using TRequestPacket<Data>::TRequestPacket;

protected:
    virtual void Apply(const Answer&, Data&) {}
    /// Runs before `failed` is reported for an answer with another id.
    virtual void OnUnexpected(SendPacket_Http::Id) {}
    /// Returns the answer that is being applied, for a record that keeps it.
    KeptAnswer<Answer> Keep() const { return {m_answer, &**m_answer}; }

private:
    void ReceiveData(SendPacket_Http::Id id, std::span<const uint8_t> body, PacketData& data) final {
        auto* own = dynamic_cast<Data*>(&data);
        if (id != this->AnswerId() || !own) {
            OnUnexpected(id);
            return data.ResultAction(eRESULT::failed);
        }
        m_answer = std::make_shared<Message<Answer>>(body);
        if (!*m_answer) return this->OpenSessionLost(data);
        Apply(**m_answer, *own);
        m_answer = nullptr;
        data.ResultAction(eRESULT::succ);
    }

    std::shared_ptr<const Message<Answer>> m_answer;
};

/// A sender whose request is answered with a result code alone, where 0 means success.
template <class Data>
class TResultPacket : public TRequestPacket<Data> {
public:
    using TRequestPacket<Data>::TRequestPacket;

protected:
    virtual void Apply(Data&) {}
    void OnResult(SendPacket_Http::Code code, Data& data) override {
        const bool isSuccess = code == SendPacket_Http::Code::eSuccess;
        if (isSuccess) Apply(data);
        data.ResultAction(isSuccess ? eRESULT::succ : eRESULT::failed);
    }

private:
    void ReceiveData(SendPacket_Http::Id, std::span<const uint8_t>, PacketData& data) final {
        data.ResultAction(eRESULT::failed);
    }
};

template <class Sender>
void AddSender(HttpServer& server, ePACKET_TYPE kind, SendPacket_Http::Id request) {
    server.AddSendPacket(std::make_unique<Sender>(server, kind, request));
}
