/*
 * Sends the draws of the gacha shop and the requests for its counters and history, and turns the
 * answers into reward lines for the screen. The three draw senders share PacketData_Gacha:
 * ApplyDraw books costs and gains in the save data, while ReadRewardLines fills rewardList in the
 * request and touches no save data. A repeat draw may be shown without being booked; the apply
 * request books it later. SaveData_Gacha also keeps a flag that tells whether a history is loaded,
 * set by the history answer and cleared by each booked draw.
 */
#include "net/requests/GachaRequests.h"

#include "core/GameText.h"
#include "core/rules/AssetDefine.h"
#include "engine/core/EnumName.h"
#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/WireValue.h"
#include "protocol/shop_generated.h"
#include "startup/platform/AnalyticsBase.h"
#include "state/creature/SaveData_Entity.h"
#include "state/shop/SaveData_Gacha.h"
#include "tables/TableMgr.h"
#include "tables/shop/GachaShopTable.h"

using namespace nsProtocol_HTTP;

namespace {
// Returns null for an unknown shop index, after logging it. Callers must check before they use the
// record.
const GachaShopRecord* GetShopRecord(const PacketData_Gacha& data) {
    return Known(TableMgr::Instance()->gachaShopTable->GetRecord(data.tableIdx), data.tableIdx);
}

/// Applies what a draw has cost and given.
template <class Answer>
void ApplyDraw(const Answer& answer, const PacketData_Gacha& data) {
    SaveData_Gacha& draws = *SaveData_Gacha::Instance();
    // A history fetched earlier does not contain this draw, so it no longer counts as loaded.
    draws.isHistory = false;
    draws.Update_DiscountData(data.tableIdx, answer.GachaTick());
    draws.SetPickupCnt(data.tableIdx, answer.GachaPickCnt());
    SaveData_Entity::Instance()->SetUpdate_Zibbet(answer.Zibbet());
    UpdateItems(answer.ItemUpdate());
    UpdateWealth(answer.GoldUpdate());
    UpdateQuests(answer.QuestUpdate());
    AnalyticsBase::Instance()->GachaReward(GetShopRecord(data), data.count, data.costType);
}

/// Gives each whole creature to one line. The later lines choose first.
void MatchCreatures(std::vector<GachaRewardData>& lines, std::vector<int32_t> creatures) {
    // Works from the back and removes each creature once a line has claimed it, so no creature is
    // given twice. If the first and the last of three lines both want the single creature 40, the
    // last takes position 0, the list becomes empty and the first gets none. The list is a copy,
    // so erasing does not affect the caller.
    for (auto line = lines.rbegin(); line != lines.rend(); ++line)
        if (const int32_t position = line->CheckZibbetList(creatures); position >= 0)
            creatures.erase(creatures.begin() + position);
}

template <class Answer>
void ReadRewardLines(const Answer& answer, PacketData_Gacha& data) {
    // Cleared first, so that a request object used again does not show lines from its last answer.
    data.rewardList.clear();
    const GachaShopRecord* shop = GetShopRecord(data);
    // The gacha type of the shop decides how a reward id is read, so without the record the list
    // stays empty.
    if (!shop) return;
    const MessageList<IDnValue> rewards = answer.RewardID();
    const MessageList<uint8_t> rarities = answer.RewardRare();
    // Rewards and rarities are parallel lists, and the shorter one sets the limit. Three rewards
    // with two rarities give two lines and the error below.
    for (size_t i = 0; i < std::min(rewards.size(), rarities.size()); ++i) {
        std::optional<RewardData> reward = RewardData::ConvertGachaData(shop->gachaType, rewards[i]->ID());
        // Known expects a pointer, so the optional is turned into one or into null. An id that
        // can't be converted is logged and skipped, which makes the list shorter than the answer.
        if (!Known(reward ? &*reward : nullptr, rewards[i]->ID())) continue;
        reward->rewardCount = rewards[i]->Value();
        // The rarity is taken by the position in the answer, not in rewardList, so a skipped
        // reward does not shift the rarities of the later ones.
        data.rewardList.emplace_back(*reward, rarities[i]);
    }
    if (rewards.size() > rarities.size())
        Log::Error(Format("SendPacket_Gacha: not Same Count->RewardId;{0}//rewardRare: {1}", rewards.size(),
                          rarities.size()));
    // Runs last, because it needs the finished list of lines to hand the creatures out from the
    // end.
    MatchCreatures(data.rewardList, MessageList<int32_t>(answer.RewardZibbetID()).Numbers());
}

struct SendPacket_Gacha : TSendPacket<PacketData_Gacha, S2C_Gacha> {
    using TSendPacket::TSendPacket;

    bool Fits(const PacketData_Gacha& data) const override {
        // Both values travel as one byte, so they must lie between 0 and 255. A count of 300 would
        // otherwise be narrowed to 44.
        return FitsWire<uint8_t>({data.count, data.costCol});
    }
    Offset Build(Builder& body, int64_t usn, const PacketData_Gacha& data) override {
        Log::Info(Format("gacha send : tableidx : {0} : count : {1} : {2} Col : {3}", data.tableIdx,
                         data.count, EnumName(data.costType), data.costCol));
        return CreateC2S_Gacha(body, usn, data.tableIdx, data.count, static_cast<uint8_t>(data.costType),
                               data.costCol)
            .Union();
    }
    void Apply(const S2C_Gacha& answer, PacketData_Gacha& data) override {
        ApplyDraw(answer, data);
        UpdateSpendEvents(answer.AchiveInfo());
        ReadRewardLines(answer, data);
    }
    /// No screen counts the tickets before it sends an event's draw.
    void OnResult(Code code, PacketData_Gacha& data) override {
        // Looked up before the code is examined, so an unknown shop index is logged for any code.
        // Only a draw paid with `cupon` that ran out gets the notice, which names the asset that
        // the shop charges.
        const GachaShopRecord* offer = GetShopRecord(data);
        if (code == Code::eOutOfItem && data.costType == eCOST_TYPE::cupon && offer)
            OpenNotice(Format(GetText(kTextShortOf), AssetDefine::GetName(offer->GetCost(data.costType))));
    }
    void Result_S2C(Code code, PacketData& data) override {
        // The shared handling comes first, and then `failed` is reported whatever the code was.
        // The other senders here leave this method as TSendPacket has it.
        TSendPacket::Result_S2C(code, data);
        data.ResultAction(eRESULT::failed);
    }
};

struct SendPacket_GachaRepeat : TSendPacket<PacketData_Gacha, S2C_Gacha_Repeat> {
    using TSendPacket::TSendPacket;

    bool Fits(const PacketData_Gacha& data) const override {
        // Here the table index is checked against one byte as well, so a shop index above 255 does
        // not fit a repeat draw.
        return FitsWire<uint8_t>({data.tableIdx, data.count, data.costCol});
    }
    Offset Build(Builder& body, int64_t usn, const PacketData_Gacha& data) override {
        return CreateC2S_Gacha_Repeat(body, usn, data.tableIdx, data.count,
                                      static_cast<uint8_t>(data.costType), data.costCol)
            .Union();
    }
    void Apply(const S2C_Gacha_Repeat& answer, PacketData_Gacha& data) override {
        // Only an answer marked 1 changes items, gold, creatures and counters. Otherwise the lines
        // are merely shown, and the player's state stays as it was.
        if (answer.IsUpdate() == 1) ApplyDraw(answer, data);
        ReadRewardLines(answer, data);
    }
};

struct SendPacket_GachaRepeatApply : TSendPacket<PacketData_Gacha, S2C_Gacha_Repeat_Apply> {
    using TSendPacket::TSendPacket;

    bool Fits(const PacketData_Gacha& data) const override {
        return FitsWire<uint8_t>({data.tableIdx, data.count, data.costCol});
    }
    Offset Build(Builder& body, int64_t usn, const PacketData_Gacha& data) override {
        return CreateC2S_Gacha_Repeat_Apply(body, usn, data.tableIdx, data.count,
                                            static_cast<uint8_t>(data.costType), data.costCol)
            .Union();
    }
    void Apply(const S2C_Gacha_Repeat_Apply& answer, PacketData_Gacha& data) override {
        UpdateSpendEvents(answer.AchiveInfo());
        // The draw is booked without a condition, since this request keeps a result that the
        // repeat draw has shown.
        ApplyDraw(answer, data);
        ReadRewardLines(answer, data);
    }
};

struct SendPacket_GachaInfo : TSendPacket<PacketData, S2C_GachaInfo> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData&) override {
        return CreateC2S_GachaInfo(body, usn).Union();
    }
    void Apply(const S2C_GachaInfo& answer, PacketData&) override {
        SaveData_Gacha& draws = *SaveData_Gacha::Instance();
        // The counters are added to the list, not replaced, so old ones must go first. The flag
        // follows once the list is filled.
        draws.pickupCntList.clear();
        draws.AddUpdate_PickCnt(answer.GachaCntPickup());
        draws.isRecevePickupInfo = true;
    }
};

struct SendPacket_GachaHistory : TSendPacket<PacketData_GachaHistory, S2C_GachaHistory> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GachaHistory& data) override {
        return CreateC2S_GachaHistory(body, usn, data.tableIdx).Union();
    }
    void Apply(const S2C_GachaHistory& answer, PacketData_GachaHistory& data) override {
        // The answer is filed under the shop index of the request. isHistory is raised last, after
        // the id and the entries are in place.
        SaveData_Gacha::Instance()->historyDrawId = data.tableIdx;
        SaveData_Gacha::Instance()->SetUpdate(answer.GachaHistoryData());
        SaveData_Gacha::Instance()->isHistory = true;
    }
};
}  // namespace

void AddGachaSenders(HttpServer& server) {
    AddSender<SendPacket_Gacha>(server, ePACKET_TYPE::gacha, enumHeaderType::eC2S_Gacha);
    AddSender<SendPacket_GachaRepeat>(server, ePACKET_TYPE::gachaRepeat, enumHeaderType::eC2S_Gacha_Repeat);
    AddSender<SendPacket_GachaRepeatApply>(server, ePACKET_TYPE::gachaRepeatApply,
                                           enumHeaderType::eC2S_Gacha_Repeat_Apply);
    AddSender<SendPacket_GachaInfo>(server, ePACKET_TYPE::gacha_info, enumHeaderType::eC2S_GachaInfo);
    AddSender<SendPacket_GachaHistory>(server, ePACKET_TYPE::gacha_history,
                                       enumHeaderType::eC2S_GachaHistory);
}
