#pragma once
#include <flatbuffers/flatbuffers.h>

#include <span>
#include <string>

#include "net/channel/SendPacket.h"
#include "protocol/ids_generated.h"

class HttpServer;

/// The course of every request: build, frame and post it, then tell the kinds of answer apart. Senders derive
/// from TSendPacket, which adds the types of record and answer.
class SendPacket_Http : public SendPacket {
public:
    using Builder = flatbuffers::FlatBufferBuilder;
    using Offset = flatbuffers::Offset<void>;
    using Id = nsProtocol_HTTP::enumHeaderType;
    using Code = nsProtocol_HTTP::enumResult;

    SendPacket_Http(HttpServer& server, ePACKET_TYPE kind, Id request);
    void Send(std::shared_ptr<PacketData> data) override;

    /// Opens a box with one button. Its action also runs if the player dismisses it.
    static void OpenNotice(int32_t textId, std::function<void()> action = {});
    static void OpenNotice(const std::string& text, std::function<void()> action = {});

protected:
    virtual std::string GetUrl() const;
    /// A null offset leaves the packet without a body.
    virtual Offset CreateBody(Builder& body, int64_t usn, const PacketData& data) = 0;
    /// Reads any answer but a result code.
    virtual void ReceiveData(Id id, std::span<const uint8_t> body, PacketData& data) = 0;
    /// Handles the codes that mean the same for every request, and passes the others to ResultData.
    virtual void Result_S2C(Code code, PacketData& data);
    virtual void ResultData(Code, PacketData&) {}

    Id AnswerId() const;
    /// Goes on with another request, whose outcome is reported as that of the current one.
    void SendNext(std::shared_ptr<PacketData> next);
    /// The keys may be out of step with the server's, and only a new session mends that.
    virtual void OpenSessionLost(PacketData& data);
    /// Tells the player that something has ended which a screen still offers.
    static void NoticeEnded();
    /// Ends a request that its answer table refuses. Like a result code, that seldom calls back.
    static void Refuse(int32_t textId, PacketData& data);

    HttpServer& m_server;
    bool m_isSettled = false;  ///< the result code needs no word

private:
    void Receive(std::span<const uint8_t> bytes);
    void ReceiveResult(std::span<const uint8_t> body, PacketData& data);

    const Id m_c2s;
    std::shared_ptr<PacketData> m_packetData;  ///< the record of the request under way
};
