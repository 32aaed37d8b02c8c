/*
 * Builds battles that were never fought from the account's own deck. Report comes first, since the
 * other functions take the team and the stage from it. The answers are encoded as real FlatBuffers
 * messages, so the screens read them with the same code as genuine ones.
 */
#include "screens/battle/result/ResultSample.h"

#include "core/rules/Define.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TowerRequests.h"
#include "protocol/ladder_generated.h"
#include "protocol/stage_generated.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/TableMgr.h"
#include "tables/base/RewardData.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"

using namespace nsProtocol_HTTP;

namespace {
constexpr int32_t kGold = 1250, kDiamonds = 30, kClearSeconds = 83;

/// Builds an answer with some rewards; `more` adds what only this kind of answer has.
template <class Answer, class More>
KeptAnswer<Answer> MakeAnswer(More more) {
    auto bytes = std::make_shared<flatbuffers::FlatBufferBuilder>();
    // FlatBuffers does not allow a table or vector to be started inside an open table, so the
    // items and their vector are complete before the answer's builder starts.
    std::vector<flatbuffers::Offset<IDnValue>> items;
    for (const RewardData& reward : Sample::Rewards())
        if (reward.rewardKind == eASSET_KIND::item)
            items.push_back(CreateIDnValue(*bytes, reward.rewardValue, reward.rewardCount));
    const auto list = bytes->CreateVector(items);
    typename Answer::Builder answer(*bytes);
    answer.add_RewardItem(list);
    answer.add_RewardGold(kGold);
    answer.add_RewardCashDia(kDiamonds);
    // The table is still open here, so `more` may only set plain values or offsets made earlier.
    more(answer);
    bytes->Finish(answer.Finish());
    // The root points into the builder's buffer, so the builder is handed over with it to keep the
    // bytes alive.
    return {bytes, flatbuffers::GetRoot<Answer>(bytes->GetBufferPointer())};
}
}  // namespace

BattleReport ResultSample::Report(eSTAGE_TYPE type) {
    BattleReport report{.isClear = true, .isTurnBattle = true, .player = {}, .enemy = {}};
    // The first record of the type wins; without one the stage stays null and the team empty.
    for (const StageRecord* stage : TableMgr::Instance()->stageTable->getRecordList())
        if (!report.stage && stage->stageType == type) report.stage = stage;
    // Counting from 1 avoids a division by zero. Three creatures with a power of 600 get 600, 1200
    // and 1800 for the player and 600, 300 and 200 for the enemy, so the last one leads the
    // player's ranking.
    int32_t place = 0;
    for (const auto& creature : report.GetTeam()) {
        const float power = Define::GetEntityTotalAtk(*creature);
        ++place;
        report.player.SetDmg(creature->slotIdx, power * static_cast<float>(place));
        report.enemy.SetDmg(place, power / static_cast<float>(place));
    }
    return report;
}

std::shared_ptr<PacketData_StageEnd> ResultSample::StageEnd(const BattleReport& report) {
    std::vector<int64_t> team;
    for (const auto& creature : report.GetTeam()) team.push_back(creature->slotIdx);
    // The report must have a stage, as its index goes into the request.
    auto packet = std::make_shared<PacketData_StageEnd>(report.stage->index, true, team);
    packet->lastLv_user.reset();  // nobody has gained anything since
    packet->lastEntityLv.clear();
    packet->packetResult = MakeAnswer<S2C_EndStage>([](auto&) {});
    return packet;
}

std::shared_ptr<PacketData_EndTower> ResultSample::TowerEnd(const BattleReport& report) {
    auto packet = std::make_shared<PacketData_EndTower>(report.stage->index, true, ePVP_TYPE::tower);
    packet->packetResult =
        MakeAnswer<S2C_EndTower>([](auto& answer) { answer.add_StageClearTick(kClearSeconds); });
    packet->IsBestRecord = true;
    // Equal to the clear time in the answer, as fits a run marked as the best record.
    packet->bestTime = kClearSeconds;
    return packet;
}

PvpCharInfo ResultSample::Opponent(const BattleReport& report) {
    PvpCharInfo opponent;
    opponent.charName = SaveData_User::Instance()->nickName;
    if (const auto& tamers = SaveData_Tamer::Instance()->dataList; !tamers.empty())
        opponent.tamerId = tamers.back()->tableIdx;
    opponent.pvpPoint = SaveData_Pvp::Instance()->GetPoint(ePVP_TYPE::pvp) / 2;
    for (const auto& creature : report.GetTeam()) {
        PvpZibbetInfo& copy = opponent.zibbetInfoList.emplace_back();
        copy.zibbetId = creature->tableIdx;
        copy.exp = creature->exp;
        copy.grade = creature->grade;
        // Read after emplace_back, so the size counts this creature and positions start at 1.
        copy.pos = static_cast<int32_t>(opponent.zibbetInfoList.size());
    }
    return opponent;
}
