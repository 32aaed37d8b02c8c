#include <set>

#include "../GameFixture.h"
#include "engine/anim/SkeletonData.h"
#include "tables/TableMgr.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"

class SampleSkillsTest : public GameFixture {
protected:
    void SetUp() override {
        Manager::Instance();
        app.Step(kFrame);  // the tables load
        ASSERT_FALSE(TableMgr::Instance()->entityTable->getRecordList().empty());
    }
};

TEST_F(SampleSkillsTest, EveryCreatureHasTheClipOfEachSkillAndReachesItsHit) {
    using Type = ActionAtk::eATTACK_TYPE;
    const TableMgr& tables = *TableMgr::Instance();
    for (const EntityRecord* creature : tables.entityTable->getRecordList()) {
        if (creature->path.starts_with("Thing/")) continue;  // towers never attack
        for (const SkillLv& slot : creature->skillList) {
            const SkillRecord& skill = *slot.getRecord();
            if (skill.skillType == eSKILL_TYPE::passive) continue;
            SCOPED_TRACE(creature->path + ", skill " + std::to_string(skill.index));
            const ActionRecord& action = *tables.actionTable->GetRecord(skill.actionIdx);
            const SkeletonData::Clip* clip =
                Resources::Load<SkeletonData>(creature->path)->FindClip(action.aniName);
            ASSERT_TRUE(clip);
            auto fires = [&](const char* event) {
                return std::ranges::count(clip->events, event, &SkeletonEvent::name) > 0;
            };
            const ActionAtk& hit = action.atkList.at(0);
            EXPECT_LT(hit.time, clip->length);
            EXPECT_TRUE(hit.time == 0 || action.atkList.back().atkType == Type::self_spine)
                << "the action ends before its hit";
            EXPECT_TRUE(hit.atkType != Type::self_spine || fires("attack"));
            EXPECT_TRUE(skill.skillType == eSKILL_TYPE::active || !fires("move"))
                << "only active skills may gather their targets";
        }
    }
}

TEST_F(SampleSkillsTest, TheSampleGameUsesEveryKindThatActsInTheTurnBattle) {
    const TableMgr& tables = *TableMgr::Instance();
    std::set<std::string> used;
    for (const SkillRecord* skill : tables.skillTable->getRecordList()) {
        if (skill->skillType == eSKILL_TYPE::passive || skill->tamerSkillType != eTAMER_SKILL_TYPE::none)
            continue;
        const ActionAtk& hit = tables.actionTable->GetRecord(skill->actionIdx)->atkList.at(0);
        used.insert({EnumName(hit.atkType), EnumName(hit.hitData.hitType)});
        if (hit.atkType == ActionAtk::eATTACK_TYPE::straight)
            used.insert("finds " + EnumName(skill->skillFindTarget));
        for (const auto* rows : {&skill->potencyList, &skill->buffPotencyList})
            for (const PotencyRecord* row : tables.potencyTable->GetRecords(*rows))
                used.insert({"type " + std::to_string(row->calType), "on " + EnumName(row->target),
                             EnumName(row->dStat), EnumName(row->potencyType) + " " + EnumName(row->stat)});
    }
    for (const char* kind :
         {"normal",     "straight",        "spine",           "self_spine",    "splash",  "finds near",
          "finds far",  "finds target",    "finds random",    "finds all",     "type 1",  "type 2",
          "type 3",     "type 4",          "type 5",          "type 6",        "type 7",  "on self",
          "on friend",  "damage mp",       "damage cooltime", "heal hp",       "heal mp", "buff hp",
          "buff maxHp", "buff invincible", "buff targeting",  "debuff noHeal", "stun",    "burn",
          "poison",     "bloody"})
        EXPECT_TRUE(used.contains(kind)) << kind;
}
