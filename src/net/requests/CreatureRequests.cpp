/*
 * Sends the requests that create, raise, evolve and equip creatures, and applies their answers.
 * Each sender turns its PacketData into a FlatBuffers body in Build, and its Apply writes the
 * answer into SaveData_Entity and, where the action costs or moves something, into the inventory,
 * wealth, quests and spending events. Parts that an answer must have pass through Required, which
 * logs a gap, and the steps that need them are then skipped. AddCreatureSenders ties each sender
 * to its packet type and its wire header, so a new request needs a sender and an entry there.
 */
#include "net/requests/CreatureRequests.h"

#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/creature_generated.h"
#include "startup/platform/AnalyticsBase.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/creature/EntityTable.h"

using namespace nsProtocol_HTTP;

namespace {
struct SendPacket_EntityCreateByPiece
    : TSendPacket<PacketData_EntityCreateByPiece, S2C_ZibbetCreate_ByPiece> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EntityCreateByPiece& data) override {
        // Union drops the table type from the offset, which lets every sender return its body
        // through the same Offset type.
        return CreateC2S_ZibbetCreate_ByPiece(body, usn, data.tableIdx).Union();
    }
    void Apply(const S2C_ZibbetCreate_ByPiece& answer, PacketData_EntityCreateByPiece& data) override {
        // Without a creature in the answer rewardData is not assigned here, so whoever reads it
        // after the answer must allow for null. The item and quest steps below still run.
        if (const ZibbetCommon* zibbet = Required(answer.Zibbet()))
            data.rewardData = SaveData_Entity::Instance()->SetUpdate_Zibbet(*zibbet, false);
        UpdateItem(Required(answer.ItemUpdate()));
        UpdateQuests(answer.QuestUpdate());
    }
};

struct SendPacket_EntityLvUp : TSendPacket<PacketData_EntityLvUp, S2C_ZibbetLevelup> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EntityLvUp& data) override {
        // The nested pair has to be finished before the request table is started, as FlatBuffers
        // does not allow one table to be built inside another.
        const auto food = CreateSNnValue(body, data.itemSlot, data.itemCnt);
        return CreateC2S_ZibbetLevelup(body, usn, data.entitySlot, food).Union();
    }
    void Apply(const S2C_ZibbetLevelup& answer, PacketData_EntityLvUp& data) override {
        UpdateItem(Required(answer.ItemUpdate()));
        const SNnValue* exp = Required(answer.ZibbetExp());
        // Stored before the analytics step below, which reads the level back from the entity and
        // must see the new experience.
        if (exp) SaveData_Entity::Instance()->SetUpdateExp(*exp);
        UpdateQuests(answer.QuestUpdate());
        // Success is reported once items, experience and quests are stored, so a handler that
        // reads the save data finds the new state. It is reported even if the experience was
        // absent; only the analytics step then falls away.
        data.ResultAction(eRESULT::succ);
        // The creature is looked up by the serial in the answer, not by the one in the request.
        // The conditional keeps a missing `exp` from being dereferenced.
        if (const auto entity = exp ? SaveData_Entity::Instance()->GetEntityData(exp->SN()) : nullptr)
            AnalyticsBase::Instance()->LevelUP_Zibbet(entity->getRecord(), entity->GetLevel());
    }
};

struct SendPacket_EntityGradeUp : TSendPacket<PacketData_EntityGradeUp, S2C_ZibbetGradeup> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EntityGradeUp& data) override {
        return CreateC2S_ZibbetGradeup(body, usn, data.entitySlot, data.commonPieceSlot).Union();
    }
    void Apply(const S2C_ZibbetGradeup& answer, PacketData_EntityGradeUp&) override {
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(Required(answer.GoldUpdate()));
        // The grade pair names its creature itself, so the request data is not needed and the
        // parameter stays unnamed.
        if (const SNnValue* grade = Required(answer.ZibbetGrade()))
            SaveData_Entity::Instance()->SetUpdateGrade(*grade);
        UpdateQuests(answer.QuestUpdate());
        UpdateSpendEvents(answer.AchiveInfo());
    }
};

struct SendPacket_EntitySkillUp : TSendPacket<PacketData_EntitySkillUp, S2C_ZibbetSkillLevelup> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EntitySkillUp& data) override {
        return CreateC2S_ZibbetSkillLevelup(body, usn, data.entitySlot, data.skillIdx).Union();
    }
    void Apply(const S2C_ZibbetSkillLevelup& answer, PacketData_EntitySkillUp& data) override {
        // Gold is optional here, unlike in the grade-up above, so its absence is not logged.
        UpdateWealth(answer.GoldUpdate());
        const IDnValue* skill = Required(answer.ZibbetSkill());
        // The skill part holds only the skill's id and value. The creature it belongs to comes
        // separately, as ZSN.
        if (skill) SaveData_Entity::Instance()->SetUpdateSkill(answer.ZSN(), *skill);
        UpdateSpendEvents(answer.AchiveInfo());
        data.ResultAction(eRESULT::succ);
        const auto entity = SaveData_Entity::Instance()->GetEntityData(answer.ZSN());
        // Analytics needs the entity, its table record and the skill. If one of them is missing,
        // the event is dropped without touching what was stored above.
        if (const EntityRecord* record = entity ? entity->getRecord() : nullptr; record && skill)
            AnalyticsBase::Instance()->LevelUP_Skill(record->getName(), skill->ID(), skill->Value());
    }
};

struct SendPacket_EntityEvolution : TSendPacket<PacketData_EntityEvolution, S2C_ZibbetEvolution> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EntityEvolution& data) override {
        return CreateC2S_ZibbetEvolution(body, usn, data.entitySlot).Union();
    }
    void Apply(const S2C_ZibbetEvolution& answer, PacketData_EntityEvolution&) override {
        UpdateItems(answer.ItemUpdate());
        // The pair carries the creature's new form, and SetUpdateEntity changes the stored
        // creature with it rather than adding another one.
        if (const SNnValue* form = Required(answer.ZibbetID()))
            SaveData_Entity::Instance()->SetUpdateEntity(*form);
        UpdateQuests(answer.QuestUpdate());
    }
};

struct SendPacket_EntityItemEquip : TSendPacket<PacketData_EntityItemEquip, S2C_ZibbetItemEquip> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EntityItemEquip& data) override {
        Log::Info(
            Format("Send entity slot : {0} slot : {1} : {2}", data.entitySlot, data.socket, data.itemSlot));
        return CreateC2S_ZibbetItemEquip(body, usn, data.entitySlot, data.itemSlot, data.socket).Union();
    }
    void Apply(const S2C_ZibbetItemEquip& answer, PacketData_EntityItemEquip&) override {
        // The answer may name several creatures, so all its pairs are applied and not just the
        // creature of the request. Serials 7 and 9 with two items lead to one SetUpdateEquip call
        // each; with a single item, 7 is updated, 9 is left alone and the shortfall is logged.
        ForEachWearer(answer.ZSN(), answer.ItemEquip(), [](int64_t serial, const SNnValue& item) {
            SaveData_Entity::Instance()->SetUpdateEquip(serial, item);
        });
    }
};
}  // namespace

// The packet type given here must be the one that the matching PacketData constructor sets, or a
// request would not meet the sender written for it.
void AddCreatureSenders(HttpServer& server) {
    AddSender<SendPacket_EntityCreateByPiece>(server, ePACKET_TYPE::entity_createByPiece,
                                              enumHeaderType::eC2S_ZibbetCreate_ByPiece);
    AddSender<SendPacket_EntityLvUp>(server, ePACKET_TYPE::entity_LvUp, enumHeaderType::eC2S_ZibbetLevelup);
    AddSender<SendPacket_EntityGradeUp>(server, ePACKET_TYPE::entity_gradeUp,
                                        enumHeaderType::eC2S_ZibbetGradeup);
    AddSender<SendPacket_EntitySkillUp>(server, ePACKET_TYPE::entity_skillUp,
                                        enumHeaderType::eC2S_ZibbetSkillLevelup);
    AddSender<SendPacket_EntityEvolution>(server, ePACKET_TYPE::entity_evolution,
                                          enumHeaderType::eC2S_ZibbetEvolution);
    AddSender<SendPacket_EntityItemEquip>(server, ePACKET_TYPE::entity_itemEquip,
                                          enumHeaderType::eC2S_ZibbetItemEquip);
}
