/*
 * Checks the tables and drawings of the sample game against each other, without playing a battle.
 * Each test walks over the loaded records and follows their indices: from creature to skill, from
 * skill to action and clip, or from skill to its rows. The tests cover whether hits can be
 * reached, whether the data uses the kinds listed here, whether paid steps change something, and
 * whether texts name the right amounts. A new record is therefore checked without any change to
 * the code.
 */
#include <set>

#include "../GameFixture.h"
#include "base/Stat.h"
#include "core/Util.h"
#include "engine/anim/SkeletonData.h"
#include "tables/TableMgr.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/ItemTable.h"

class SampleSkillsTest : public GameFixture {
protected:
    // A failed ASSERT here keeps the test body from running. The tests can therefore use
    // getRecord() and the loaded drawing of a creature without checking for null again.
    void SetUp() override {
        Manager::Instance();
        app.Step(kFrame);  // the tables load
        const auto& creatures = TableMgr::Instance()->entityTable->getRecordList();
        ASSERT_FALSE(creatures.empty());
        for (const EntityRecord* creature : creatures) {
            ASSERT_TRUE(Resources::Load<SkeletonData>(creature->path)) << creature->path << " has no drawing";
            for (const SkillLv& slot : creature->skillList)
                ASSERT_TRUE(slot.getRecord())
                    << "SkillTable has no skill " << slot.idx << " of " << creature->path;
        }
    }
};

TEST_F(SampleSkillsTest, EveryCreatureHasTheClipOfEachSkillAndReachesItsHit) {
    using Type = ActionAtk::eATTACK_TYPE;
    const TableMgr& tables = *TableMgr::Instance();
    for (const EntityRecord* creature : tables.entityTable->getRecordList()) {
        if (creature->path.starts_with("Thing/")) continue;  // towers never attack
        for (const SkillLv& slot : creature->skillList) {
            const SkillRecord& skill = *slot.getRecord();
            // A passive skill is never performed, so it needs no action or clip.
            if (skill.skillType == eSKILL_TYPE::passive) continue;
            SCOPED_TRACE(creature->path + ", skill " + std::to_string(skill.index));
            const ActionRecord& action = *tables.actionTable->GetRecord(skill.actionIdx);
            const SkeletonData::Clip* clip =
                Resources::Load<SkeletonData>(creature->path)->FindClip(action.aniName);
            ASSERT_TRUE(clip);
            // Compares the names of the clip's events, so it holds for one event as well as for
            // several.
            auto fires = [&](const char* event) {
                return std::ranges::count(clip->events, event, &SkeletonEvent::name) > 0;
            };
            // An action without any attack makes at() throw, which fails the test here instead of
            // reading past the list.
            const ActionAtk& hit = action.atkList.at(0);
            EXPECT_LT(hit.time, clip->length);
            // A first hit that comes later than 0 needs self_spine as the last entry. With a time
            // of 0.4 and straight at the end, the check fails.
            EXPECT_TRUE(hit.time == 0 || action.atkList.back().atkType == Type::self_spine)
                << "the action ends before its hit";
            // A self_spine hit depends on the "attack" event of the clip, so the event must exist.
            EXPECT_TRUE(hit.atkType != Type::self_spine || fires("attack"));
            EXPECT_TRUE(skill.skillType == eSKILL_TYPE::active || !fires("move"))
                << "only active skills may gather their targets";
        }
    }
}

TEST_F(SampleSkillsTest, TheSampleGameUsesEveryKindThatActsInTheTurnBattle) {
    const TableMgr& tables = *TableMgr::Instance();
    // Collects one label for each trait in use and looks for the required ones at the end. Labels
    // beyond the list do no harm, but a renamed enum value changes its label and must be renamed
    // below too.
    std::set<std::string> used;
    for (const SkillRecord* skill : tables.skillTable->getRecordList()) {
        if (skill->skillType == eSKILL_TYPE::passive || skill->tamerSkillType != eTAMER_SKILL_TYPE::none)
            continue;
        const ActionAtk& hit = tables.actionTable->GetRecord(skill->actionIdx)->atkList.at(0);
        used.insert({EnumName(hit.atkType), EnumName(hit.hitData.hitType)});
        // The way of finding targets is noted for straight hits only, so a "finds" label below
        // needs a skill that both hits straight and searches that way.
        if (hit.atkType == ActionAtk::eATTACK_TYPE::straight)
            used.insert("finds " + EnumName(skill->skillFindTarget));
        for (const auto* rows : {&skill->potencyList, &skill->buffPotencyList})
            for (const PotencyRecord* row : tables.potencyTable->GetRecords(*rows))
                used.insert({"type " + std::to_string(row->calType), "on " + EnumName(row->target),
                             EnumName(row->dStat), EnumName(row->potencyType) + " " + EnumName(row->stat)});
    }
    for (const char* kind :
         {"normal",          "straight",        "spine",         "self_spine", "splash",  "finds near",
          "finds far",       "finds target",    "finds random",  "type 1",     "type 2",  "type 3",
          "type 4",          "type 5",          "type 6",        "type 7",     "on self", "on friend",
          "damage mp",       "damage cooltime", "heal hp",       "heal mp",    "buff hp", "buff maxHp",
          "buff invincible", "buff targeting",  "debuff noHeal", "stun",       "burn",    "poison",
          "bloody"})
        EXPECT_TRUE(used.contains(kind)) << kind;
}

TEST_F(SampleSkillsTest, EveryStepThatCostsGoldGivesSomething) {
    const TableMgr& tables = *TableMgr::Instance();
    const auto growsWithLevel = [&](const SkillRecord& skill) {
        // For a passive skill the first entry of buffPotencyList is an index into the buff table,
        // not into the potency table. One piece with a targetValue is enough to count as growth.
        if (skill.skillType == eSKILL_TYPE::passive)
            return std::ranges::any_of(tables.buffTable->GetRecord(skill.buffPotencyList.at(0))->dataList,
                                       [](const BuffPieceRecord& piece) { return piece.targetValue != 0; });
        // For other skills both lists count together, since growth in either one is something
        // gained.
        std::vector<int32_t> rows = skill.potencyList;
        rows.insert(rows.end(), skill.buffPotencyList.begin(), skill.buffPotencyList.end());
        return std::ranges::any_of(tables.potencyTable->GetRecords(rows), [](const PotencyRecord* row) {
            return row->factor_2 != 0 && row->calType != 4 && row->calType != 7;  // these know no level
        });
    };
    for (const EntityRecord* creature : tables.entityTable->getRecordList()) {
        // Monsters are left out, as the player spends no gold on them.
        if (creature->team == eTEAM::monster) continue;
        for (const SkillLv& slot : creature->skillList)
            EXPECT_TRUE(growsWithLevel(*slot.getRecord())) << "skill " << slot.getRecord()->index;
    }

    // Puts both texts together, so a step may improve either the skill of the turn battle or that
    // of the lanes. A missing skill adds an empty text.
    const auto describe = [](const ItemRecord& gear) {
        const SkillRecord *skill = gear.getSkillRecord(), *laneSkill = gear.getDefSkillRecord();
        return (skill ? skill->GetDest(1) : "") + (laneSkill ? laneSkill->GetDest(1) : "");
    };
    for (const ItemRecord* gear : tables.itemTable->getRecordList()) {
        // A positive evolution is the index of the next piece of gear, and 0 or less ends the
        // chain. Two pieces without any skill would give equal texts and fail.
        if (gear->itemType != eITEM_TYPE::tamerEquip || gear->evolution <= 0) continue;
        EXPECT_NE(describe(*gear), describe(*tables.itemTable->GetRecord(gear->evolution)))
            << "tamer gear " << gear->index;
    }
}

TEST_F(SampleSkillsTest, ATamersSkillStatesItsFixedAmount) {
    const TableMgr& tables = *TableMgr::Instance();
    for (const SkillRecord* skill : tables.skillTable->getRecordList()) {
        if (skill->tamerSkillType == eTAMER_SKILL_TYPE::none) continue;
        for (const PotencyRecord* row : tables.potencyTable->GetRecords(skill->potencyList)) {
            // The lane battle shakes the tower with an Attack of 1000, so type 6 is fixed there as well.
            const bool isFixed = row->calType == 5 || row->calType == 6;
            // Buffs and debuffs are left out; only damage and heal rows state an amount here.
            const bool isAmount =
                row->potencyType == ePOTENCY_TYPE::damage || row->potencyType == ePOTENCY_TYPE::heal;
            if (!isFixed || !isAmount) continue;
            // Level 1 adds nothing from factor_2, so factor_1 is the whole amount. The spaces
            // around it keep 40 from matching inside 140 or before a percent sign.
            const std::string text = skill->GetDest(1), amount = Util::GetGoldText_T1(row->factor_1);
            EXPECT_NE(text.find(" " + amount + " "), text.npos) << skill->index << ": " << text;
        }
    }
}
