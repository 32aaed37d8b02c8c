#pragma once
#include "Caller.h"
#include "base/BuildSettings.h"
#include "engine/data/JsonArchive.h"
#include "protocol/chat_generated.h"
#include "standin/Bytes.h"

/// Turns any bytes into a visit to the stand-in: raw noise, and soundly framed requests and chat frames whose
/// fields hold anything, mostly numbers that mean something to the account.
class BrokenPackets : Caller {
public:
    explicit BrokenPackets(std::span<const uint8_t> input) : m_input(input) {}

    /// Returns the first broken promise, or nothing.
    std::string Run() {
        Play(std::array{"fresh", "mid", "rich", "rich"}[Next() % 4]);
        while (!m_input.empty()) {
            // Below 4 is noise, 4 moves the clock, 5 to 15 open a chat, and the other 240 values
            // send a request.
            const uint8_t what = Next();
            if (what < 4) standIn.Post(Noise());
            if (what == 4) now += Next() * standin::kHour;
            if (what > 4 && what < 16) Chat();
            if (what < 5) LogIn();
            if (what < 16) continue;
            const auto before = std::tuple(me.gold, me.diamonds, me.nextSerial, me.items.size());
            // Odd values reach ids 110 to 365, even ones 365 to 412.
            const auto id = static_cast<Id>(110 + (what % 2 ? Next() : 255 + Next() % 48));
            const Code code = Post(Packet(id, Table(usn)));
            if (code != Code::eSuccess &&
                before != std::tuple(me.gold, me.diamonds, me.nextSerial, me.items.size()))
                return "a refusal has changed the account";
            if (std::min({me.gold, me.diamonds, me.coins, me.souls, me.mileage, me.stamina}) < 0)
                return "a debt";
            if (code == kSessionLost) LogIn();
        }
        standin::Account read;
        return FromJson(ToJson(me), read) && ToJson(read) == ToJson(me)
                   ? ""
                   : "an account that can't be read back";
    }

private:
    // Gives 0 once the input is used up, so a packet begun on the last byte is still completed.
    uint8_t Next() {
        if (m_input.empty()) return 0;
        return std::exchange(m_input, m_input.subspan(1))[0];
    }
    std::string Noise() {
        std::string bytes;
        for (int size = Next() % 40; size > 0; --size) bytes += static_cast<char>(Next());
        return bytes;
    }
    // Half of the kinds give a base plus 0 to 11: kind 6 and value 13 make 501 + 1 = 502. One in
    // 32 lands near the top of int32, and the rest between 1001 and nextSerial, which has to be
    // above 1000 for the remainder.
    int64_t Number() {
        constexpr int64_t bases[] = {0,    0,    0,    71,    101,   301,    501,    1001,
                                     2001, 3001, 4501, 10012, 10101, 220101, 230101, -8};
        const uint8_t kind = Next(), value = Next();
        if (kind % 32 < 16) return bases[kind % 16] + value % 12;
        if (kind % 32 == 31) return INT32_MAX - value;
        return 1001 + value % (me.nextSerial - 1000);
    }
    flatbuffers::Offset<wire::SNnValue> Pair() {
        // Drawn in its own statement, because the order in which arguments are evaluated is
        // unspecified.
        const int64_t serial = Number();
        return wire::CreateSNnValue(out, serial, static_cast<int32_t>(Number()));
    }

    /// Builds a table whose first field is given. The others are numbers, texts, lists or pairs.
    flatbuffers::Offset<void> Table(int64_t first) {
        std::vector<std::pair<flatbuffers::uoffset_t, int64_t>> fields(Next() % 6);
        // Strings, lists and pairs are built before StartTable, since FlatBuffers can't nest them
        // in an open table. An offset of 0 marks a plain number.
        for (auto& [offset, number] : fields) {
            const uint8_t kind = Next() % 10;
            if (kind == 0) offset = out.CreateString(Noise()).o;
            if (kind == 1)
                offset = out.CreateVector(std::vector{Number(), Number()}.data(), 1 + Next() % 2).o;
            if (kind == 2) offset = Pair().o;
            if (kind == 3) offset = out.CreateVector(std::vector{Pair()}).o;
            if (kind > 3) number = Number();
        }
        const flatbuffers::uoffset_t start = out.StartTable();
        // The first field of a FlatBuffers table has vtable offset 4, and each further one adds 2.
        // A number equal to the default 0 isn't written, so its field is absent.
        flatbuffers::voffset_t field = 4;
        out.AddElement<int64_t>(field, first, 0);
        for (const auto& [offset, number] : fields) {
            field += 2;
            if (offset != 0)
                out.AddOffset(field, flatbuffers::Offset<void>(offset));
            else
                out.AddElement<int64_t>(field, number, 0);
        }
        return out.EndTable(start);
    }

    void Chat() {
        const int connection = *standIn.chat.Open();
        PacketCrypto::Key key = BuildSettings::ChatSendKeys();
        size_t sequence = 0;
        const auto send = [&](size_t id, flatbuffers::Offset<void> root) {
            out.Finish(root);
            const std::span body(out.GetBufferPointer(), out.GetSize());
            std::string frame;
            // The hash is of the plain body, so the header has to be made before scramble.
            for (size_t field : {8 + body.size(), id, size_t{PacketCrypto::hash(body)}, sequence++})
                standin::Append16(frame, field);
            PacketCrypto::scramble(body, 0, key);
            standIn.chat.Receive(connection, frame.append(body.begin(), body.end()));
            out.Clear();
        };
        if (Next() % 8)
            send(1015, nsProtocol_TCP::CreateC2S_TCPSessionKey(out, me.csn, session.sessionKey).Union());
        for (int frames = Next() % 4; frames > 0; --frames) {
            const size_t id = std::array{1020, 1020, 1017, 1015}[Next() % 4];
            send(id, Table(me.csn));
        }
        standIn.chat.Receive(connection, Noise());
        standIn.chat.Drop();
        standIn.chat.TakeOutput();
    }

    std::span<const uint8_t> m_input;
};
