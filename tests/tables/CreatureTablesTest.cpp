// Creatures, their levels, grades and evolutions.
#include "../battle/BareCreature.h"
#include "../state/StateFixture.h"
#include "engine/core/SceneObject.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/EvoConditionTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/item/UpgradeTable.h"

// Checks the tables behind creatures: how forms are sorted into species, what a new species costs,
// how experience becomes levels and which evolutions a team can make. The tests fill records by
// hand and then ask the table. Species groups and upgrade costs are worked out in OnLoad, so it
// has to run after the records are set, while curves and evolution conditions are read without it.
// What the player owns lives in the SaveData singletons, which the upgrade check reads next to the
// tables.
class CreatureTablesTest : public StateFixture {
protected:
    EntityRecord& Form(int32_t index, int32_t species, int32_t evolutionGrade) {
        EntityRecord& form = Record(Tables()->entityTable, index);
        form.zibbetidx = species;
        form.evolutionGrade = evolutionGrade;
        form.isShow = true;
        return form;
    }
    static void GiveItems(int32_t item, int32_t count) {
        auto& items = SaveData_Inven::Instance()->dataList;
        items.push_back(std::make_shared<ItemSaveData>(item));
        items.back()->SetData(item, item, 0, count);
    }
};

TEST_F(CreatureTablesTest, ASpeciesIsKnownByItsFirstLowestForm) {
    // Forms 2 and 3 share the lowest grade, so the earlier one, 2, stands for species 70 even
    // though it is hidden. Form 4 belongs to the monsters and joins no group, which leaves three
    // forms in the species.
    Form(1, 70, 3);
    Form(2, 70, 1).isShow = false;
    Form(3, 70, 1);
    Form(4, 70, 1).team = eTEAM::monster;
    Form(5, 80, 2).grade = eENTITY_GRADE::SR;
    EntityTable& table = *Tables()->entityTable;
    // The second load must rebuild the groups; if it appended to them, the sizes below would
    // double.
    for (int i = 0; i < 2; ++i) table.OnLoad();

    ASSERT_EQ(table.getGroupList().size(), 2u);
    const EntityGroupData& species = *table.GetEntityGroup(70);
    EXPECT_EQ(species.first->index, 2);
    EXPECT_EQ(species.entityList.size(), 3u);
    EXPECT_FALSE(species.isShow) << "one of its forms is hidden";
    EXPECT_EQ(table.GetRecord_evolution(70, 3)->index, 1);
    // The fallback is the head of entityList, form 1 of grade 3, and not species.first, which is
    // form 2.
    EXPECT_EQ(table.GetRecord_evolution(70, 9)->index, 1) << "without that form the first in the list";
    EXPECT_EQ(table.GetRecord_piece(99), nullptr);
    EXPECT_EQ(table.getGroupGradeList(eENTITY_GRADE::SR)[0]->zibbetIdx, 80);
    // Of the three forms with grade 1, form 2 is hidden and form 4 is a monster, so only form 3 is
    // left for the player.
    ASSERT_EQ(table.GetUserEntityList_EvoGrade(1).size(), 1u);
    EXPECT_EQ(table.GetUserEntityList_EvoGrade(1)[0]->index, 3);
}

TEST_F(CreatureTablesTest, ANewSpeciesCanBeCreatedFromThePiecesOfAllGradesUpToItsOwn) {
    for (auto [grade, pieces] : {std::pair(1, 10), {2, 30}, {4, 150}}) {
        Record(Tables()->upgradeTable, grade).needDataList.resize(1);
        Record(Tables()->upgradeTable, grade).needDataList[0].itemCnt = pieces;
    }
    Record(Tables()->upgradeTable, 5);
    Tables()->upgradeTable->OnLoad();
    // The cost is a running sum over the grades: 10 + 30 + 150 = 190, with the absent grade adding
    // nothing.
    EXPECT_EQ(Tables()->upgradeTable->GetEntityCreateNeedCount(4), 190) << "the third grade is missing";
    // Grade 5 has a record but an empty needDataList, so it yields 0 and a line in the log instead
    // of the sum of the grades below.
    EXPECT_EQ(Tables()->upgradeTable->GetEntityCreateNeedCount(5), 0);
    EXPECT_TRUE(log.Has(" no have : 5"));

    Form(1, 70, 1).grade = eENTITY_GRADE::R;
    Tables()->entityTable->OnLoad();
    // Pieces are items whose index is the species number, 70. A form of grade R costs 10 + 30 =
    // 40, so 39 is one short.
    GiveItems(70, 39);
    EXPECT_FALSE(Tables()->entityTable->CheckUpgrade());
    SaveData_Inven::Instance()->dataList[0]->count = 40;
    EXPECT_TRUE(Tables()->entityTable->CheckUpgrade());
    SaveData_Entity::Instance()->dataList.push_back(std::make_shared<EntitySaveData>(1));
    SaveData_Entity::Instance()->dataList[0]->tableIdx = 1;
    EXPECT_FALSE(Tables()->entityTable->CheckUpgrade()) << "it is owned already";
}

TEST_F(CreatureTablesTest, LevelsFollowTheirCurve) {
    const ExpTable& table = *Tables()->expTable;
    // The list holds running totals, not the length of each level: level 2 begins at 100, level 3
    // at 300 and level 4 at 600. Three entries therefore make four levels.
    Record(Tables()->expTable, 2).expList = {100, 300, 600};
    struct {
        int32_t exp, level, inLevel;
    } totals[] = {{0, 1, 0}, {99, 1, 99}, {100, 2, 0}, {350, 3, 50}, {600, 4, 600}, {5000, 4, 5000}};
    for (auto [exp, level, inLevel] : totals) {
        EXPECT_EQ(table.GetLevel(eEXP_KIND::entity, exp), level) << exp;
        EXPECT_EQ(table.GetCurExp(eEXP_KIND::entity, exp), inLevel) << exp;
    }
    struct {
        int32_t level, total, span, equipSpan;
    } levels[] = {
        {0, 0, 100, 100}, {1, 90, 100, 100}, {3, 590, 300, 300}, {4, 600, 600, 600}, {9, 600, 600, 600}};
    for (auto [level, total, span, equipSpan] : levels) {
        EXPECT_EQ(table.GetExp(eEXP_KIND::entity, level), total) << level;
        EXPECT_EQ(table.GetMaxExp(eEXP_KIND::entity, level), span) << level;
        EXPECT_EQ(table.GetMaxExp_Equip(eEXP_KIND::entity, level), equipSpan) << level;
    }
    EXPECT_EQ(table.GetMaxLv(eEXP_KIND::entity), 4);

    Record(Tables()->expTable, 3);
    // Both cases must give the same fallbacks. The span is 1 rather than 0, so it can still serve
    // as a divisor.
    for (eEXP_KIND kind : {eEXP_KIND::item, eEXP_KIND::guild}) {  // an empty curve, and none
        EXPECT_EQ(table.GetLevel(kind, 50), 1);
        EXPECT_EQ(table.GetExp(kind, 5), 0);
        EXPECT_EQ(table.GetMaxExp(kind, 5), 1);
        EXPECT_EQ(table.GetMaxExp_Equip(kind, 5), 1);
        EXPECT_EQ(table.GetMaxLv(kind), -1);
    }
}

TEST_F(CreatureTablesTest, OnlyTheLivingEvolveTogether) {
    EntityList team;
    for (int32_t index : {1, 2, 3}) team.push_back(BareCreature(eTEAM::user, &Form(index, index, 1)));
    // Condition 1 fails for want of species 9. Condition 2 lists its species in another order than
    // the team, which must not matter.
    Record(Tables()->evoConditionTable, 1).needZibbetList = {1, 9};
    Record(Tables()->evoConditionTable, 2).needZibbetList = {3, 1};
    Record(Tables()->evoConditionTable, 3).needZibbetList = {2};
    EXPECT_EQ(Tables()->evoConditionTable->GetCanEvoCondition(team)->index, 2);
    EXPECT_EQ(Tables()->evoConditionTable->GetCanEvoConditions(team).size(), 2u);
    // The closed creature stays in the list, so the table itself has to pass over it. Without
    // species 1 condition 2 falls away and 3 is next.
    team[0]->Close();
    EXPECT_EQ(Tables()->evoConditionTable->GetCanEvoCondition(team)->index, 3);
    team[1]->Object()->Destroy();
    EXPECT_EQ(Tables()->evoConditionTable->GetCanEvoCondition(team), nullptr);
}
