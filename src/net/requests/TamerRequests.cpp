/*
 * Sends the purchase, the selection and the equipping of tamers, and brings SaveData_Tamer up to
 * date once the server has answered. Buying and selecting take the tamer from the request, whereas
 * equipping takes tamers and items from the answer. AddTamerSenders ties each sender to its packet
 * type.
 */
#include "net/requests/TamerRequests.h"

#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/account_generated.h"
#include "state/creature/SaveData_Tamer.h"

using namespace nsProtocol_HTTP;

namespace {
constexpr int32_t kTextRequestFailed = 1064;

struct SendPacket_TamerBuy : TSendPacket<PacketData_TamerBuy, S2C_TamerBuy> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_TamerBuy& data) override {
        return CreateC2S_TamerBuy(body, usn, data.tableIdx).Union();
    }
    void Apply(const S2C_TamerBuy& answer, PacketData_TamerBuy& data) override {
        UpdateSpendEvents(answer.AchiveInfo());
        // The new tamer comes from the request's own tableIdx; the answer is read only for events,
        // wealth and items.
        SaveData_Tamer::Instance()->AddTamer(data.tableIdx);
        UpdateWealth(answer.GoldUpdate());
        UpdateItems(answer.ItemUpdate());
    }
};

// A TResultPacket, whose Apply receives no answer, so the selection is repeated locally from the
// request.
struct SendPacket_TamerChange : TResultPacket<PacketData_TamerChange> {
    using TResultPacket::TResultPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_TamerChange& data) override {
        return CreateC2S_TamerChange(body, usn, data.tableIdx).Union();
    }
    void Apply(PacketData_TamerChange& data) override {
        SaveData_Tamer::Instance()->SetSelect(data.tableIdx);
    }
};

struct SendPacket_TamerItemEquip : TSendPacket<PacketData_TamerItemEquip, S2C_TamerItemEquip> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_TamerItemEquip& data) override {
        return CreateC2S_TamerItemEquip(body, usn, data.tamerId, data.slotIdx, data.socketIdx).Union();
    }
    void Apply(const S2C_TamerItemEquip& answer, PacketData_TamerItemEquip&) override {
        size_t position = 0;
        // Follows the answer rather than the request, so every pair of tamer and item that the
        // server reports is stored, not just the one asked for.
        ForEachWearer(answer.TamerID(), answer.ItemEquip(),
                      [&position](int64_t tamerId, const SNnValue& item) {
                          Log::Info(Format("{0}-Tamer ID:{1}", position, tamerId));
                          // Counts up only in the second line, so both lines about one item share
                          // a number: 0 and 0, then 1 and 1.
                          Log::Info(Format("{0}-Item ID:{1}value:{2}", position++, item.SN(), item.Value()));
                          SaveData_Tamer::Instance()->UpdateTamer(tamerId, item);
                      });
    }
    void OnUnexpected(Id) override {
        Log::Info("Fail Equip");
        OpenNotice(kTextRequestFailed);
    }
};
}  // namespace

// The packet types must equal those set in TamerRequests.h; equipping, for example, goes under
// tamer_equip.
void AddTamerSenders(HttpServer& server) {
    AddSender<SendPacket_TamerBuy>(server, ePACKET_TYPE::tamer_buy, enumHeaderType::eC2S_TamerBuy);
    AddSender<SendPacket_TamerChange>(server, ePACKET_TYPE::tamer_change, enumHeaderType::eC2S_TamerChange);
    AddSender<SendPacket_TamerItemEquip>(server, ePACKET_TYPE::tamer_equip,
                                         enumHeaderType::eC2S_TamerItemEquip);
}
