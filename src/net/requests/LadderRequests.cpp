/*
 * Turns ladder requests into wire messages and books the server's answers. A sender's Build reads
 * the PacketData, and its Apply writes into SaveData_Pvp, the wealth, the items or the quests and
 * fills the request's own result fields for the caller. Ladder state is filed under the request's
 * pvpType, since no answer is read for its ladder. A battle runs from PvpMatching, which fills the
 * opponents, through PvpStart to PvpEnd, which empties them again. AddLadderSenders ties the
 * senders to their packet types.
 */
#include "net/requests/LadderRequests.h"

#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/ladder_generated.h"
#include "screens/social/ladder/LadderScreens.h"
#include "startup/platform/AnalyticsBase.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/item/ItemTable.h"

using namespace nsProtocol_HTTP;

namespace {
// The coin is an inventory item whose id comes from the Etc table. A missing inventory entry
// counts as 0, so the difference taken in PvpEnd also holds for the first coins a player wins.
int32_t GetLadderCoins() {
    const auto coins = SaveData_Inven::Instance()->GetSaveData_ItemIdx(EtcInt(kEtcPvpCoinItem));
    return coins ? coins->count : 0;
}

// Keeps the local tally by reading a counter, adding one and writing it back, so it must run once
// per finished battle. The play count of the matching stage type grows after a win and after a
// defeat alike.
void CountBattle(ePVP_TYPE type, bool isVictory) {
    SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
    if (isVictory) {
        ladders.SetWinCnt(type, ladders.GetWinCnt(type) + 1);
        AnalyticsBase::Instance()->VictoryPvp();
    } else {
        ladders.SetLoseCnt(type, ladders.GetLoseCnt(type) + 1);
        AnalyticsBase::Instance()->LosePvp();
    }
    SaveData_Stage::Instance()->AddPlayCnt(SaveData_Pvp::GetStageType_PvpType(type), 1);
}

// Decides which kind of asset a reward item counts as. Stamina maps to `heart`, and an item type
// without a case of its own, also one added later, falls to `item`.
eASSET_KIND GetRewardKind(eITEM_TYPE type) {
    switch (type) {
        case eITEM_TYPE::cash:
            return eASSET_KIND::cash;
        case eITEM_TYPE::gold:
            return eASSET_KIND::gold;
        case eITEM_TYPE::stamina:
            return eASSET_KIND::heart;
        default:
            return eASSET_KIND::item;
    }
}

struct SendPacket_PvpZibbetPos : TResultPacket<PacketData_PvpZibbetPos> {
    using TResultPacket::TResultPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PvpZibbetPos& data) override {
        for (const ServerSNnValue& place : data.list)
            Log::Info(Format("pvp [sn :{0} : {1}", place.slot, place.Value));
        return CreateC2S_PvPZibbetPos(body, usn, CreatePairs(body, data.list)).Union();
    }
    // Apply gets no answer body here, so the team that is stored is the list that was sent.
    void Apply(PacketData_PvpZibbetPos& data) override { SaveData_Pvp::Instance()->SetPosition(data.list); }
};

struct SendPacket_PvpEnd : TSendPacket<PacketData_PvpEnd, S2C_EndPvP> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PvpEnd& data) override {
        // The ladder type is narrowed to one byte, here and in every builder below, so its values
        // must stay within 0 to 255; 256 would arrive as 0.
        return CreateC2S_EndPvP(body, usn, data.isVictory, static_cast<uint8_t>(data.pvpType)).Union();
    }
    void Apply(const S2C_EndPvP& answer, PacketData_PvpEnd& data) override {
        // The gain is the difference of two readings around UpdateItems, so this one has to come
        // first. With 120 coins before and 150 after, pvpWealth becomes 30; read after the update,
        // both would be 150 and the gain 0.
        const int32_t coinsBefore = GetLadderCoins();
        UpdateItems(answer.ItemUpdate());
        SaveData_Pvp::Instance()->SetPoint(data.pvpType, answer.PvPPoint());
        // The opponents on offer are dropped for this ladder alone. Its list stays empty until a
        // PvpMatching answer fills it again.
        SaveData_Pvp::Instance()->GetDataInfo(data.pvpType).charInfoList.clear();
        // The battle may have moved the ranks, so rankings fetched earlier no longer count.
        SaveData_Pvp::Instance()->ExpireRankings();
        CountBattle(data.pvpType, data.isVictory);
        data.pvpWealth = GetLadderCoins() - coinsBefore;
        data.enemyRank = answer.Rank();
    }
};

struct SendPacket_PvpStart : TSendPacket<PacketData_PvpStart, S2C_StartPvP> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PvpStart& data) override {
        return CreateC2S_StartPvP(body, usn, data.targetUser, data.useCashDia,
                                  static_cast<uint8_t>(data.pvpType), data.isHistory)
            .Union();
    }
    // Books the price and the progress of starting a battle. No ladder state changes here; points,
    // counters and opponents wait for PvpEnd.
    void Apply(const S2C_StartPvP& answer, PacketData_PvpStart&) override {
        UpdateWealth(answer.GoldUpdate());
        UpdateQuests(answer.QuestUpdate());
        UpdateSpendEvents(answer.AchiveInfo());
    }
};

struct SendPacket_PvpMatching : TSendPacket<PacketData_PvpMatching, S2C_PvPMatching> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PvpMatching& data) override {
        return CreateC2S_PvPMatching(body, usn, data.isUseCashDia, data.isGetRemainData,
                                     static_cast<uint8_t>(data.pvpType))
            .Union();
    }
    void Apply(const S2C_PvPMatching& answer, PacketData_PvpMatching& data) override {
        UpdateWealth(answer.GoldUpdate());
        // The same call serves a new roll and a mere reading of the current list, and the time
        // left comes from the server both times.
        SaveData_Pvp::Instance()->SetCharInfo(data.pvpType, answer.CharInfo(), answer.MatchingTimeLeft());
        UpdateSpendEvents(answer.AchiveInfo());
    }
};

struct SendPacket_PvpRank : TSendPacket<PacketData_PvpRank, S2C_PvPRank> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PvpRank& data) override {
        return CreateC2S_PvPRank(body, usn, data.rankType, static_cast<uint8_t>(data.pvpType)).Union();
    }
    // SetRank has two forms: with a rankType it stores one page of the ranking, without it the
    // player's own rank. The page number is taken from the request, so the answer lands on the
    // page that was asked for.
    void Apply(const S2C_PvPRank& answer, PacketData_PvpRank& data) override {
        SaveData_Pvp::Instance()->SetRank(data.pvpType, data.rankType, answer.PvPRankData());
        SaveData_Pvp::Instance()->SetRank(data.pvpType, answer.PvPRankOwn());
        Log::Info(Format("rank : {0}", answer.PvPRankOwn()));
    }
};

struct SendPacket_PvpHistory : TSendPacket<PacketData_PvpHistory, S2C_PvPHistory> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PvpHistory& data) override {
        return CreateC2S_PvPHistory(body, usn, static_cast<uint8_t>(data.pvpType)).Union();
    }
    void Apply(const S2C_PvPHistory& answer, PacketData_PvpHistory& data) override {
        SaveData_Pvp::Instance()->SetHistory(data.pvpType, answer.PvPHistory());
    }
};

struct SendPacket_PvpHistory_Detail : TSendPacket<PacketData_PvpHistory_Detail, S2C_PvPHistory_Detail> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PvpHistory_Detail& data) override {
        return CreateC2S_PvPHistory_Detail(body, usn, data.targetIdx, static_cast<uint8_t>(data.pvpType))
            .Union();
    }
    // Saves nothing and hands the first character record straight to the dialog; a null record
    // opens no dialog. The record is a view into the answer's buffer, so the dialog gets a
    // PvpCharInfo built from it instead of the pointer.
    void Apply(const S2C_PvPHistory_Detail& answer, PacketData_PvpHistory_Detail& data) override {
        if (const PvPCharInfo* attacker = MessageList<PvPCharInfo>(answer.CharInfo())[0])
            LadderScreens::OpenHistoryDetail(data.targetIdx, std::make_shared<PvpCharInfo>(*attacker),
                                             data.pvpType);
    }
};

struct SendPacket_PvpReward : TSendPacket<PacketData_PvpReward, S2C_PvPReward> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PvpReward& data) override {
        return CreateC2S_PvPRewardDirect(body, usn, static_cast<uint8_t>(data.pvpType), data.strEmail.c_str())
            .Union();
    }
    // Balances come from the update parts of the answer, rewardList from its separate list of
    // rewards. An id without a record in the item table is left out of rewardList, but its effect
    // on the balances stays.
    void Apply(const S2C_PvPReward& answer, PacketData_PvpReward& data) override {
        UpdateWealth(answer.GoldUpdate());
        UpdateItems(answer.ItemUpdate());
        UpdateQuests(answer.QuestUpdate());
        SaveData_Pvp::Instance()->SetBeforeRank(data.pvpType, answer.Rank());
        for (const IDnValue* reward : MessageList<IDnValue>(answer.RewardItem())) {
            const ItemRecord* item =
                Known(TableMgr::Instance()->itemTable->GetRecord(reward->ID()), reward->ID());
            // The kind follows the item's type in the table: a gold item with id 7 and value 500
            // becomes {gold, 7, 500}.
            if (item)
                data.rewardList.emplace_back(GetRewardKind(item->itemType), reward->ID(), reward->Value());
        }
    }
};
}  // namespace

// A new ladder request needs a line here. The packet type has to be the one its PacketData
// constructor sets, and the header the one for the message its Build creates; both are plain enum
// values, so a mix-up still compiles.
void AddLadderSenders(HttpServer& server) {
    AddSender<SendPacket_PvpZibbetPos>(server, ePACKET_TYPE::pvp_zibbetPos,
                                       enumHeaderType::eC2S_PvPZibbetPos);
    AddSender<SendPacket_PvpEnd>(server, ePACKET_TYPE::pvp_end, enumHeaderType::eC2S_EndPvP);
    AddSender<SendPacket_PvpStart>(server, ePACKET_TYPE::pvp_start, enumHeaderType::eC2S_StartPvP);
    AddSender<SendPacket_PvpMatching>(server, ePACKET_TYPE::pvp_matching, enumHeaderType::eC2S_PvPMatching);
    AddSender<SendPacket_PvpRank>(server, ePACKET_TYPE::pvp_rank, enumHeaderType::eC2S_PvPRank);
    AddSender<SendPacket_PvpHistory>(server, ePACKET_TYPE::pvp_history, enumHeaderType::eC2S_PvPHistory);
    AddSender<SendPacket_PvpHistory_Detail>(server, ePACKET_TYPE::pvp_history_detail,
                                            enumHeaderType::eC2S_PvPHistory_Detail);
    AddSender<SendPacket_PvpReward>(server, ePACKET_TYPE::pvp_reward, enumHeaderType::eC2S_PvPReward);
}
