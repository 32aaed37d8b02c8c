/*
 * Turns the records of the island requests into wire messages and carries the answers into the
 * shared SaveData_Cragmere. A sender's Build writes the request from its record, Apply passes the
 * answer on to that state and, for a finished battle, also fills in the record, and OnResult
 * reacts to the code, mostly by telling the player why a request was refused. Refusals that prove
 * the player's map outdated go through NoticeOldMap. The senders are private to this unit and
 * become usable only through AddIslandSenders.
 */
#include "net/requests/IslandRequests.h"

#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/island_generated.h"
#include "state/social/SaveData_Cragmere.h"

using namespace nsProtocol_HTTP;

namespace {
// Ids of the notice texts. One code can need different texts: eMapNotItemTimeEnd means a shielded
// target when starting or ending a battle, but a shield still running on the player's own map when
// using the item.
constexpr int32_t kTextShieldUsed = 5000019;
constexpr int32_t kTextShieldFailed = 5000045;
constexpr int32_t kTextOwnMap = 5000056;
constexpr int32_t kTextNoMapToShield = 5000101;
constexpr int32_t kTextNoMapToCollect = 5000102;
constexpr int32_t kTextStillShielded = 5000103;
constexpr int32_t kTextTargetShielded = 5000104;
constexpr int32_t kTextMapLost = 5000105;
constexpr int32_t kTextRewardTaken = 5000106;
constexpr int32_t kTextMapClosed = 5000107;

// Dereferences the instance without a check, so SaveData_Cragmere must exist before an answer or a
// refusal is handled here.
SaveData_Cragmere& Island() {
    return *SaveData_Cragmere::Instance();
}

/// Tells the player why the request was refused, and then reads the map again: the screens show an old one.
void NoticeOldMap(int32_t textId) {
    // The reset is handed to the notice as a callback instead of being called here, so the message
    // comes first and the map under it is not replaced early.
    SendPacket_Http::OpenNotice(textId, [] { Island().ResetBattleMapInfo(); });
}

// Keeps the reward from being offered again. Without a loaded reward there is nothing to mark, and
// the call does nothing.
void MarkRewardReceived() {
    if (Island().m_battleReward) Island().m_battleReward->m_reciveReward = true;
}

struct SendPacket_BattleMapInfo : TSendPacket<PacketData_BattleMapInfo, S2C_Battle_Map_Info> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_BattleMapInfo&) override {
        return CreateC2S_Battle_Map_Info(body, usn).Union();
    }
    void Apply(const S2C_Battle_Map_Info& answer, PacketData_BattleMapInfo&) override {
        Island().UpdateCragmereMapInfo(answer.BasicInfo());
    }
    // An unasked read counts as settled whatever the code is, so a background refresh does not
    // bother the player. The |= keeps a flag that was already set.
    void OnResult(Code, PacketData_BattleMapInfo& data) override { m_isSettled |= data.isUnasked; }
};

struct SendPacket_Battle_Map_Detail : TSendPacket<PacketData_Battle_Map_Detail, S2C_Battle_Map_Detail> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_Battle_Map_Detail& data) override {
        return CreateC2S_Battle_Map_Detail(body, usn, data.m_mapIdx).Union();
    }
    void Apply(const S2C_Battle_Map_Detail& answer, PacketData_Battle_Map_Detail&) override {
        Island().UpdateFilesMapDetail(answer);
    }
};

struct SendPacket_CragmereStart : TSendPacket<PacketData_CragmereStart, S2C_Battle_Map_Start> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CragmereStart& data) override {
        // The message takes the holder's serial before the map id, while the record's constructor
        // takes the map id first. Both are integers that convert implicitly, so swapping them
        // would still compile.
        return CreateC2S_Battle_Map_Start(body, usn, data.m_CSN, data.m_mapId, data.m_entityCnt).Union();
    }
    void Apply(const S2C_Battle_Map_Start& answer, PacketData_CragmereStart&) override {
        Island().SetFilesMapDetail(answer);
    }
    // These refusals mean that the map changed after the player last read it: the target got a
    // shield, the land is already the player's own, or it closed. Each one therefore leads to a
    // new read.
    void OnResult(Code code, PacketData_CragmereStart&) override {
        if (code == Code::eMapNotItemTimeEnd) NoticeOldMap(kTextTargetShielded);
        if (code == Code::eMapMine) NoticeOldMap(kTextOwnMap);
        if (code == Code::eTimeEnd) NoticeOldMap(kTextMapClosed);
    }
};

// Reports a finished battle. Besides updating the shared state, it leaves the souls gained and the
// conquest in the record for whoever sent it.
struct SendPacket_CragmereEnd : TSendPacket<PacketData_CragmereEnd, S2C_Battle_Map_End> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CragmereEnd& data) override {
        // The member tables are finished before the outer message is begun, because a FlatBuffers
        // builder cannot nest one table inside another that is still open. The vector only has to
        // live until the Direct call has copied its offsets.
        std::vector<flatbuffers::Offset<ZibbetBasicCommon>> team;
        for (const ServerZibbetBasic& member : data.list)
            team.push_back(CreateZibbetBasicCommon(body, member.pos, member.zsn, member.zibbetIdx));
        return CreateC2S_Battle_Map_EndDirect(body, usn, data.m_mapId, data.m_isClear, &team,
                                              data.m_entityCnt)
            .Union();
    }
    void Apply(const S2C_Battle_Map_End& answer, PacketData_CragmereEnd& data) override {
        // Meanwhile the land may have closed, or the season ended, which empties the storage.
        data.m_isConquest =
            data.m_isClear && Island().IsEnterBattle() && !Island().CheckUnplugMap(data.m_mapId);
        // The answer holds the new total, so the gain is its difference from the stored one and
        // must be taken before UpdateZibSoul overwrites that. With 500 stored and 620 answered the
        // gain is 120; if the storage was emptied and 0 comes back, -500 is raised to 0. The
        // 64-bit type keeps the subtraction from overflowing.
        const int64_t gained = int64_t{answer.ZibSoul()} - Island().getZibSoul();
        data.m_rewardCoin = static_cast<int32_t>(std::max<int64_t>(0, gained));
        Island().UpdateZibSoul(answer.ZibSoul());
        UpdateQuests(answer.QuestUpdate());
        UpdateStamina(answer.StaminaUpdate());
        UpdateSpendEvents(answer.AchiveInfo());
    }
    void OnResult(Code code, PacketData_CragmereEnd& data) override {
        // Other codes leave isReportRefusal as it was, so only these two replace the usual report
        // with a box of their own.
        if (code != Code::eMapNotItemTimeEnd && code != Code::eMapMine) return;
        data.isReportRefusal = false;  // the box leads back to the lobby
        OpenNotice(code == Code::eMapMine ? kTextOwnMap : kTextTargetShielded, [] { Island().GoToMain(); });
    }
};

/// Its request is the generic one, and nothing of the answer is read.
struct SendPacket_CragmereHistory : TSendPacket<PacketData_CragmereHistory, S2C_Battle_History> {
    using TSendPacket::TSendPacket;
};

struct SendPacket_CragmereRecive : TSendPacket<PacketData_CragmereRecive, S2C_Battle_Map_Get> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CragmereRecive& data) override {
        return CreateC2S_Battle_Map_Get(body, usn, data.m_mapId).Union();
    }
    // The soul count goes through the same setter as after a battle, so it is a new total and not
    // the amount collected.
    void Apply(const S2C_Battle_Map_Get& answer, PacketData_CragmereRecive&) override {
        Island().UpdateZibSoul(answer.ZibSoul());
    }
    // Both codes mean that the player's view is outdated: the map is gone, or somebody else holds
    // it now.
    void OnResult(Code code, PacketData_CragmereRecive&) override {
        if (code == Code::eMapNotFind) NoticeOldMap(kTextNoMapToCollect);
        if (code == Code::eMapNotMine) NoticeOldMap(kTextMapLost);
    }
};

struct SendPacket_CragmereItemUse : TSendPacket<PacketData_CragmereItemUse, S2C_Battle_Item_Use> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CragmereItemUse& data) override {
        return CreateC2S_Battle_Item_Use(body, usn, data.m_mapid, data.m_idx).Union();
    }
    void Apply(const S2C_Battle_Item_Use& answer, PacketData_CragmereItemUse&) override {
        UpdateWealth(answer.GoldUpdate());
        // The map and the time of use come from the answer, so the shield is set by the server's
        // values and not by the device's clock.
        Island().UpdateShield(answer.MapID(), answer.ItemUseTime());
    }
    void OnResult(Code code, PacketData_CragmereItemUse&) override {
        switch (code) {
            case Code::eMapNotFind:
                return NoticeOldMap(kTextNoMapToShield);
            case Code::eMapNotMine:
                return NoticeOldMap(kTextMapLost);
            case Code::eMapNotItemTimeEnd:
                return NoticeOldMap(kTextStillShielded);
            // Unlike the cases above, this one says nothing about an outdated map, so the notice
            // opens without a new read.
            case Code::eMapAlreadyUseOnce:
                return OpenNotice(kTextShieldUsed);
            default:
                OpenNotice(kTextShieldFailed);
        }
    }
};

struct SendPacket_CragmereUpgrade : TSendPacket<PacketData_CragmereUpgrade, S2C_Battle_Upgrade> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CragmereUpgrade& data) override {
        return CreateC2S_Battle_Upgrade(body, usn, data.m_type, data.m_upgradeidx).Union();
    }
    void Apply(const S2C_Battle_Upgrade& answer, PacketData_CragmereUpgrade&) override {
        UpdateSpendEvents(answer.AchiveInfo());
        UpdateQuests(answer.QuestUpdate());
        UpdateWealth(answer.GoldUpdate());
        // The level in the answer is stored as it is instead of adding one to the local level, so
        // a local level that had drifted is corrected too. The cast relies on F_UpgradeType using
        // the wire's numbers.
        Island().UpdateUpgrade(static_cast<F_UpgradeType>(answer.UpgradeType()), answer.UpgradeLevel());
    }
};

struct SendPacket_CragmereReward : TSendPacket<PacketData_CragmereReward, S2C_Battle_RewardRound> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CragmereReward&) override {
        return CreateC2S_Battle_RewardRound(body, usn).Union();
    }
    void Apply(const S2C_Battle_RewardRound& answer, PacketData_CragmereReward&) override {
        MarkRewardReceived();
        UpdateWealth(answer.GoldUpdate());
    }
    void OnResult(Code code, PacketData_CragmereReward& data) override {
        if (code == Code::eRewardRecv && Island().m_battleReward) OpenNotice(kTextRewardTaken);
        // A reward already taken and a season without gain are both final, since asking again
        // cannot change them. They are marked as received just like a successful claim, which
        // stops further claims.
        m_isSettled = code == Code::eRewardRecv || code == Code::eMapNothigGain;
        if (m_isSettled) MarkRewardReceived();
        // The record is told of the failure even when the refusal was settled above, so a waiting
        // caller gets its result in both cases.
        if (code != Code::eSuccess) data.ResultAction(eRESULT::failed);
    }
};
}  // namespace

// Ties each sender to the packet type that its record passes to PacketData and to the header of
// its message. The names on the two sides can differ, as with cragmereRecive and
// eC2S_Battle_Map_Get, so compare them with the record and the Build method when adding a line.
void AddIslandSenders(HttpServer& server) {
    AddSender<SendPacket_BattleMapInfo>(server, ePACKET_TYPE::cragmereMapInfo,
                                        enumHeaderType::eC2S_Battle_Map_Info);
    AddSender<SendPacket_Battle_Map_Detail>(server, ePACKET_TYPE::cragmereMapDetail,
                                            enumHeaderType::eC2S_Battle_Map_Detail);
    AddSender<SendPacket_CragmereStart>(server, ePACKET_TYPE::cragmereStart,
                                        enumHeaderType::eC2S_Battle_Map_Start);
    AddSender<SendPacket_CragmereEnd>(server, ePACKET_TYPE::cragmereEnd, enumHeaderType::eC2S_Battle_Map_End);
    AddSender<SendPacket_CragmereHistory>(server, ePACKET_TYPE::cragmereHistory,
                                          enumHeaderType::eC2S_Battle_History);
    AddSender<SendPacket_CragmereRecive>(server, ePACKET_TYPE::cragmereRecive,
                                         enumHeaderType::eC2S_Battle_Map_Get);
    AddSender<SendPacket_CragmereItemUse>(server, ePACKET_TYPE::cragmereItemUse,
                                          enumHeaderType::eC2S_Battle_Item_Use);
    AddSender<SendPacket_CragmereUpgrade>(server, ePACKET_TYPE::cragmereUpgrade,
                                          enumHeaderType::eC2S_Battle_Upgrade);
    AddSender<SendPacket_CragmereReward>(server, ePACKET_TYPE::cragmereReward,
                                         enumHeaderType::eC2S_Battle_RewardRound);
}
