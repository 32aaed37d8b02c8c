/*
 * Sends the requests of the tower (start, end, legend, ranking and owner list) and stores most of
 * what comes back in SaveData_Pvp, which thus holds the floors, ranks and owners. The end of a
 * battle also goes through the shared steps for items, wealth, stamina and quests. Its packet
 * carries the best time and the kept answer back to the sender.
 */
#include "net/requests/TowerRequests.h"

#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/ladder_generated.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/TableEnums.h"

using namespace nsProtocol_HTTP;

namespace {
struct SendPacket_StartTower : TSendPacket<PacketData_StartTower, S2C_StartTower> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_StartTower& data) override {
        return CreateC2S_StartTower(body, usn, data.stageIdx, data.useCashDia).Union();
    }
    void Apply(const S2C_StartTower& answer, PacketData_StartTower&) override {
        UpdateWealth(answer.GoldUpdate());
        UpdateQuests(answer.QuestUpdate());
        SaveData_Pvp::Instance()->SetTowerCharInfo(answer.CharInfo());
        UpdateSpendEvents(answer.AchiveInfo());
    }
};

struct SendPacket_EndTower : TSendPacket<PacketData_EndTower, S2C_EndTower> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EndTower& data) override {
        // The team is not in the packet: the deck selected for the tower at the moment of sending
        // is reported.
        const auto team = SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::tower);
        return CreateC2S_EndTower(body, usn, data.isVictory,
                                  CreatePairs(body, SaveData_Pvp::GetDeckList(*team)))
            .Union();
    }
    void Apply(const S2C_EndTower& answer, PacketData_EndTower& data) override {
        UpdateSpendEvents(answer.AchiveInfo());
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(answer.GoldUpdate());
        UpdateStamina(answer.StaminaUpdate());
        RecordStageEnd(data.stageIdx, data.isVictory);
        UpdateQuests(answer.QuestUpdate());
        // A defeat leaves the floors and rankings untouched, and the packet's record fields as
        // they were.
        if (data.isVictory) {
            TowerDataGroup& floors = SaveData_Pvp::Instance()->towerOwnerGroup;
            data.IsBestRecord = floors.SetClear(data.stageIdx, answer.StageClearTick());
            // Read after SetClear, so it is the time the floor holds once this victory has been
            // entered, which need not be the time just played. If 90 were kept over a new 100,
            // bestTime would be 90.
            data.bestTime = floors.GetTowerData(data.stageIdx)->clearTick;
            SaveData_Pvp::Instance()->ExpireRankings();
        }
        data.packetResult = Keep();
    }
};

struct SendPacket_TowerLegend : TSendPacket<PacketData_TowerLegend, S2C_TowerLegend> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_TowerLegend& data) override {
        return CreateC2S_TowerLegend(body, usn, data.rankIdx).Union();
    }
    void Apply(const S2C_TowerLegend& answer, PacketData_TowerLegend&) override {
        // The legend goes only into the saved state; the packet gets nothing back, so readers must
        // look in SaveData_Pvp.
        SaveData_Pvp::Instance()->SetTowerLegend(answer.TowerLegendData());
    }
};

struct SendPacket_TowerRank : TSendPacket<PacketData_TowerRank, S2C_TowerRank> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_TowerRank& data) override {
        return CreateC2S_TowerRank(body, usn, data.rankIdx).Union();
    }
    void Apply(const S2C_TowerRank& answer, PacketData_TowerRank& data) override {
        constexpr int32_t kPage = 1;
        SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
        // The list fills page 1 of the group for the packet's pvpType, while the player's own rank
        // on the next line goes to the tower's entry whatever that type is.
        ladders.GetPvpRankGrop(data.pvpType, kPage)->SetData(answer.TowerRankData());
        ladders.GetDataInfo(ePVP_TYPE::tower).rank = answer.TowerRankOwn();
    }
};

struct SendPacket_TowerOwnerList : TSendPacket<PacketData_TowerOwnerList, S2C_TowerOwnerList> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_TowerOwnerList&) override {
        return CreateC2S_TowerOwnerList(body, usn).Union();
    }
    void Apply(const S2C_TowerOwnerList& answer, PacketData_TowerOwnerList&) override {
        SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
        // Must come before SetClearStage, which takes the last stage from towerOwnerGroup and
        // would otherwise pass on the value from before this answer.
        ladders.SetTowerData(answer.TowerUserInfo(), answer.TowerOwnerInfo());
        // The login does not tell them, and the stage's screens ask there which rewards are still to come.
        SaveData_Stage::Instance()->SetClearStage(eSTAGE_TYPE::tower, ladders.towerOwnerGroup.lastStageIdx);
    }
};
}  // namespace

// Makes the senders above known to the server object; a request added to this source needs its own
// line here, with the packet type its PacketData sets.
void AddTowerSenders(HttpServer& server) {
    AddSender<SendPacket_StartTower>(server, ePACKET_TYPE::tower_start, enumHeaderType::eC2S_StartTower);
    AddSender<SendPacket_EndTower>(server, ePACKET_TYPE::tower_end, enumHeaderType::eC2S_EndTower);
    AddSender<SendPacket_TowerLegend>(server, ePACKET_TYPE::tower_legend, enumHeaderType::eC2S_TowerLegend);
    AddSender<SendPacket_TowerRank>(server, ePACKET_TYPE::tower_rank, enumHeaderType::eC2S_TowerRank);
    AddSender<SendPacket_TowerOwnerList>(server, ePACKET_TYPE::tower_ownerList,
                                         enumHeaderType::eC2S_TowerOwnerList);
}
