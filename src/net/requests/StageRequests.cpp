/*
 * Builds the requests around stages (start, end, opening a weekday, the timed start, the sweep and
 * the camp buff) and writes their answers into the saved state. Each sender turns its packet into
 * a FlatBuffers request in Build, and those with an Apply pass the answer on to the SaveData
 * singletons. A battle and a sweep share ApplyStageEnd and then keep the whole answer in the
 * packet. PacketData_StageEnd copies the old levels when it is constructed, so it must be created
 * before its answer is applied.
 */
#include "net/requests/StageRequests.h"

#include "core/GameText.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/stage_generated.h"
#include "startup/platform/AnalyticsBase.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Shop.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/creature/ExpTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

using namespace nsProtocol_HTTP;

namespace {
// Text ids of the notices with which SendPacket_UseClearTicket explains a refused sweep.
constexpr int32_t kTextNotCleared = 460;
constexpr int32_t kTextNoAdventure = 461;
constexpr int32_t kTextNoTicket = 720;

/// Experience beyond the end of the account's curve is ignored.
void UpdateAccountExp(int32_t exp) {
    const ExpRecord* curve = TableMgr::Instance()->expTable->GetRecord(eEXP_KIND::user);
    // The limit itself still counts: with a maximum of 5000, 5000 is stored, while 5001 leaves the
    // old value in place instead of being cut to 5000. Without a curve nothing is stored.
    if (curve && curve->GetMaxExp() >= exp) SaveData_User::Instance()->SetExp(exp);
}

/// Applies what a battle and a sweep both bring.
template <class Answer>
void ApplyStageEnd(const Answer& answer, int32_t stageId, bool isVictory) {
    // A template because the two answers are separate generated types that merely share these
    // accessor names; a field used here must exist in both.
    UpdateItems(answer.ItemUpdate());
    SaveData_Shop::Instance()->SetUpdate_timebox(answer.RewardTimeBox());
    UpdateWealth(answer.GoldUpdate());
    UpdateStamina(answer.StaminaUpdate());
    UpdateAccountExp(answer.CharExp());
    SaveData_Entity::Instance()->SetUpdateExp(answer.ZibbetExp());
    RecordStageEnd(stageId, isVictory);
    // The lucky box may be absent from the answer, so the pointer is tested before it is
    // dereferenced; a defeat leaves the stored box alone.
    if (isVictory && answer.LuckyBoxCommon())
        SaveData_Inven::Instance()->SetLuckBoxCommon(*answer.LuckyBoxCommon());
    UpdateQuests(answer.QuestUpdate());
    UpdateSpendEvents(answer.AchiveInfo());
}

struct SendPacket_StageStart : TSendPacket<PacketData_StageStart, S2C_StartStage> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_StageStart& data) override {
        return CreateC2S_StartStage(body, usn, data.stageId, data.isUseCashDia).Union();
    }
    void Apply(const S2C_StartStage& answer, PacketData_StageStart&) override {
        UpdateWealth(answer.GoldUpdate());
        UpdateQuests(answer.QuestUpdate());
        UpdateSpendEvents(answer.AchiveInfo());
    }
};

struct SendPacket_StageEnd : TSendPacket<PacketData_StageEnd, S2C_EndStage> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_StageEnd& data) override {
        // The request carries the outcome and the team but no stage id; stageId stays in the
        // packet for Apply, which records the result under it.
        return CreateC2S_EndStageDirect(body, usn, data.isSucc, &data.entityList).Union();
    }
    void Apply(const S2C_EndStage& answer, PacketData_StageEnd& data) override {
        ApplyStageEnd(answer, data.stageId, data.isSucc);
        // Keeps the answer with the packet, so that whoever sent it can still read the rewards
        // after Apply.
        data.packetResult = Keep();
        const int32_t level = SaveData_User::Instance()->GetLevel();
        if (data.lastLv_user && level >= data.lastLv_user->lv) AnalyticsBase::Instance()->LevelUP_User(level);
    }
};

struct SendPacket_StageOpen : TSendPacket<PacketData_StageOpen, S2C_WeekStageOpen> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_StageOpen& data) override {
        // The same conversion of stageType is used in Apply, so the day that is requested and the
        // day that is marked open agree.
        const auto day = static_cast<uint8_t>(SaveData_Stage::GetStageTypeOpen(data.stageType));
        Log::Info("stageOpen : " + std::to_string(day));
        return CreateC2S_WeekStageOpen(body, usn, day).Union();
    }
    void Apply(const S2C_WeekStageOpen& answer, PacketData_StageOpen& data) override {
        SaveData_Stage::Instance()->SetStageOpne(SaveData_Stage::GetStageTypeOpen(data.stageType), true);
        UpdateWealth(answer.GoldUpdate());
        UpdateSpendEvents(answer.AchiveInfo());
    }
};

// Has no Apply of its own: the answer changes no saved state here.
struct SendPacket_StartStageTime : TSendPacket<PacketData_StartStageTime, S2C_StartStage_Time> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_StartStageTime& data) override {
        return CreateC2S_StartStage_Time(body, usn, data.stageID).Union();
    }
};

void OfferStamina() {
    UIPopup* popup = UIPopup::Instance();
    if (!popup) return;
    // The dialog answers later, when the popup may be gone, so the callback holds a Ref and tests
    // it again instead of keeping the raw pointer.
    popup->OpenMsg_OkCancel(GetText(kTextNoHearts), [popup = Ref<UIPopup>(popup)] {
        if (popup) popup->OpenChargeHeart();
    });
}

struct SendPacket_UseClearTicket : TSendPacket<PacketData_UseClearTicket, S2C_UseClearTicket> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_UseClearTicket& data) override {
        // The packet holds no team; the deck selected for the stage's type is read at the moment
        // of sending. For a stage that the table does not know, the list goes out empty. The
        // Direct call copies the list into the buffer, so a local vector is enough.
        std::vector<int64_t> team;
        if (const StageRecord* stage = TableMgr::Instance()->stageTable->GetRecord(data.stageIdx))
            team = SaveData_Deck::Instance()->GetSelectDeckGroup(stage->stageType)->GetSlotList();
        return CreateC2S_UseClearTicketDirect(body, usn, data.stageIdx, data.tickIsn, &team).Union();
    }
    void Apply(const S2C_UseClearTicket& answer, PacketData_UseClearTicket& data) override {
        // A sweep has no battle to lose, so it always counts as a victory.
        ApplyStageEnd(answer, data.stageIdx, true);
        data.packetResult = Keep();
    }
    // Lack of stamina opens an offer to recharge, the three other codes a plain notice. Any
    // further code shows no text here, but the packet is still told that it failed.
    void OnResult(Code code, PacketData_UseClearTicket& data) override {
        if (code == Code::eOutofClearTicket) OpenNotice(kTextNoTicket);
        if (code == Code::eNotClearStage) OpenNotice(kTextNotCleared);
        if (code == Code::eNoAdventureStage) OpenNotice(kTextNoAdventure);
        if (code == Code::eOutOfStamina) OfferStamina();
        data.ResultAction(eRESULT::failed);
    }
};

struct SendPacket_CampBuff : TSendPacket<PacketData_CampBuff, S2C_CampBuff> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CampBuff& data) override {
        // The request knows only a flag: cash becomes true, gold false.
        const bool isCash = data.costType == PacketData_CampBuff::eCOST_TYPE::cash;
        return CreateC2S_CampBuff(body, usn, data.reset, data.idx, isCash).Union();
    }
    void Apply(const S2C_CampBuff& answer, PacketData_CampBuff& data) override {
        SaveData_User& user = *SaveData_User::Instance();
        const CampBuffCommon* buff = Required(answer.CampBuff());
        if (buff) {
            // The old stats must be read before SetCampBuffData below replaces them, or a screen
            // comparing before and after would see no difference.
            const std::shared_ptr<CampBuffData> before = user.GetCampBuffData(buff->Idx());
            data.beforeStat_1 = before->GetStatValue(0);
            data.beforeStat_2 = before->GetStatValue(1);
        }
        UpdateWealth(answer.GoldUpdate());
        UpdateQuests(answer.QuestUpdate());
        if (buff) user.SetCampBuffData(*buff);
        UpdateSpendEvents(answer.AchiveInfo());
    }
};
}  // namespace

LastExpData::LastExpData(const EntitySaveData* entity) {
    // The braces build a temporary with the four-value constructor and assign it. For null the
    // defaults stay, so a level of -1 marks an unknown creature.
    if (entity) *this = {entity->GetLevel(), entity->GetCurExp(), entity->GetMaxExp(), entity->exp};
}

float LastExpData::GetExpRate() const {
    if (exp <= 0) return 0;
    // 30 of 120 gives 0.25; without the casts the integer division would give 0. Since exp is
    // above 0 here, a maxExp of 0 or less ends in the first branch, so there is no division by
    // zero.
    return exp >= maxExp ? 1 : static_cast<float>(exp) / static_cast<float>(maxExp);
}

PacketData_StageEnd::PacketData_StageEnd(int32_t stageId, bool isSucc, std::vector<int64_t> entityList)
    : PacketData(ePACKET_TYPE::stage_end),
      stageId(stageId),
      isSucc(isSucc),
      entityList(std::move(entityList)) {
    // After a defeat lastLv_user and lastEntityLv stay empty, which is how GetLastLvData comes to
    // return null.
    if (!isSucc) return;
    const SaveData_User& user = *SaveData_User::Instance();
    lastLv_user.emplace(user.GetLevel(), user.GetCurExp(), user.GetMaxExp(), user.exp);
    // Reads the member, because the parameter of the same name has been moved from. Each serial
    // adds one entry, even if its creature is not found, so that positions match entityList.
    for (const int64_t serial : this->entityList)
        lastEntityLv.emplace_back(SaveData_Entity::Instance()->GetEntityData(serial).get());
}

const LastExpData* PacketData_StageEnd::GetLastLvData(int64_t serial) const {
    // A serial that is not found gives the size of entityList, which is past the end of
    // lastEntityLv too. With the team {11, 12, 13}, serial 13 gives position 2 and an entry,
    // serial 99 gives 3 and null. The pointer is valid as long as the packet lives and its list is
    // unchanged.
    const size_t position = std::ranges::find(entityList, serial) - entityList.begin();
    return position < lastEntityLv.size() ? &lastEntityLv[position] : nullptr;
}

// The senders are local to this source, so they can be registered only from here. Each packet type
// must be the one that the matching PacketData constructor sets.
void AddStageSenders(HttpServer& server) {
    AddSender<SendPacket_StageStart>(server, ePACKET_TYPE::stage_start, enumHeaderType::eC2S_StartStage);
    AddSender<SendPacket_StageEnd>(server, ePACKET_TYPE::stage_end, enumHeaderType::eC2S_EndStage);
    AddSender<SendPacket_StageOpen>(server, ePACKET_TYPE::stage_open, enumHeaderType::eC2S_WeekStageOpen);
    AddSender<SendPacket_StartStageTime>(server, ePACKET_TYPE::startStageTime,
                                         enumHeaderType::eC2S_StartStage_Time);
    AddSender<SendPacket_UseClearTicket>(server, ePACKET_TYPE::use_ClearTicket,
                                         enumHeaderType::eC2S_UseClearTicket);
    AddSender<SendPacket_CampBuff>(server, ePACKET_TYPE::camp_buff, enumHeaderType::eC2S_CampBuff);
}
