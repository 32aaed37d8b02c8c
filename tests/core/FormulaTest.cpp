// What a creature of the player is worth, and the curves of the game's constants.
#include "../state/StateFixture.h"
#include "base/Stat.h"
#include "core/rules/Define.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/SaveData_Inven.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/DefZibbetTable.h"

// Builds one creature with an attack of 100 and a defence of 10, then lets each test add buffs,
// items, skills or constants to the tables. The formulas read those tables and the inventory
// themselves, so the records must be in place before the value is asked for.
class FormulaTest : public StateFixture {
protected:
    // The member initialisers below run before this body, so creature and entity already exist
    // here.
    FormulaTest() {
        creature.statList = {StatData(eSTAT::atk, 100), StatData(eSTAT::def, 10)};
        entity.tableIdx = 1;
        entity.grade = 1;
    }
    /// A buff of the attack.
    void Buff(int32_t index, eSTAT_USE_TYPE type, float value, eBUFF_TARGET target = eBUFF_TARGET::self) {
        BuffPieceRecord piece;
        piece.stat = eSTAT::atk;
        piece.calType = type;
        piece.target = target;
        piece.targetInfo = 77;
        piece.startValue = value;
        // Appends, so repeated calls with one index build a single buff of several pieces.
        Record(Tables()->buffTable, index).dataList.push_back(piece);
    }
    std::shared_ptr<ItemSaveData> Item(int32_t index, int32_t buff, int32_t set = 0) {
        ItemRecord& record = Record(Tables()->itemTable, index);
        record.itemType = eITEM_TYPE::equip;
        record.grade = 1;
        record.buffIdx = buff;
        record.setInfo = set;
        auto item = std::make_shared<ItemSaveData>(index);
        item->SetData(index, index, 0, 1);
        // The item only lies in the inventory after this; it counts as worn once SetEquipSlot
        // names its number.
        SaveData_Inven::Instance()->dataList.push_back(item);
        return item;
    }
    void Constant(int32_t index, float value) { Record(Tables()->etcTable, index).etcData = value; }
    // Null means the items the creature wears; a list takes their place, even when it is empty.
    float Atk(const SaveList<ItemSaveData>* items = nullptr) {
        return Define::GetEffectedStatValue(entity, eSTAT::atk, items);
    }

    // A reference into the table: what a test changes here is what the formulas read.
    EntityRecord& creature = Record(Tables()->entityTable, 1);
    EntitySaveData entity{1};
};

TEST_F(FormulaTest, AmountsAreAddedBeforeTheSumOfTheRates) {
    EXPECT_FLOAT_EQ(Atk(), 100);
    Buff(1, eSTAT_USE_TYPE::add, 50);
    Buff(1, eSTAT_USE_TYPE::rate, 100);
    Buff(2, eSTAT_USE_TYPE::rate, 100);
    Buff(2, eSTAT_USE_TYPE::add, 999, eBUFF_TARGET::zibbet);  // another species
    Item(11, 1);
    Item(12, 2);
    entity.SetEquipSlot(0, 11);
    // (100 + 50) * 1.1: a rate of 100 stands for ten percent, and the 999 for the other target is
    // left out.
    EXPECT_FLOAT_EQ(Atk(), 150 * 1.1f);
    entity.SetEquipSlot(1, 12);
    // The rates are summed first, 0.1 + 0.1 = 0.2. Multiplying them one after the other would give
    // 1.21 instead of 1.2.
    EXPECT_FLOAT_EQ(Atk(), 150 * 1.2f);
}

TEST_F(FormulaTest, ItemsCanBeTriedOnWhileTheSetStaysThatOfTheWornOnes) {
    Buff(1, eSTAT_USE_TYPE::add, 50);
    Buff(2, eSTAT_USE_TYPE::add, 7);
    Record(Tables()->setTable, 5).buffIdxList = {2};
    Item(11, 1, 5);
    Item(12, 1, 5);
    entity.SetEquipSlot(0, 11);
    entity.SetEquipSlot(1, 12);
    // 100 + 50 + 50 from the two items, + 7 from their set.
    EXPECT_FLOAT_EQ(Atk(), 207);
    // Item 13 has no set and is never put into a slot; it counts only through this list.
    const SaveList<ItemSaveData> nothing, other{Item(13, 1)};
    // The items' 100 is gone, but the 7 of the worn set stays.
    EXPECT_FLOAT_EQ(Atk(&nothing), 107);
    EXPECT_FLOAT_EQ(Atk(&other), 157);
}

TEST_F(FormulaTest, OnlyOpenPassiveSkillsCount) {
    Buff(1, eSTAT_USE_TYPE::add, 5);
    for (int32_t slot : {0, 1, 2}) {
        SkillRecord& skill = Record(Tables()->skillTable, slot + 1);
        // Slots 0 and 2 are passive, slot 1 is active.
        skill.skillType = slot == 1 ? eSKILL_TYPE::active : eSKILL_TYPE::passive;
        skill.buffPotencyList = {1, 99};
        creature.skillList.emplace_back();
        creature.skillList.back().idx = slot + 1;
        creature.skillList.back().slot = slot;
    }
    EXPECT_FLOAT_EQ(Atk(), 105);
    entity.grade = 2;
    // Grade 2 opens slot 1, whose skill is active and adds nothing. The slot of index n opens at
    // grade n + 1, so the second 5 comes at grade 3.
    EXPECT_FLOAT_EQ(Atk(), 105);
    entity.grade = 3;
    EXPECT_FLOAT_EQ(Atk(), 110);
}

TEST_F(FormulaTest, CombatPowerWeighsStatsAndOpenSkills) {
    Constant(16000, 2);
    Constant(16001, 3);
    Constant(16002, 1);
    Constant(16003, 1000);
    // Attack 100 * 2, defence 10 * 3 and one open skill at 1000. The number of skills follows from
    // the grade, as this test gives the creature no skill list.
    EXPECT_FLOAT_EQ(Define::GetEntityTotalAtk(entity), 200 + 30 + 1000);
    entity.grade = 3;
    EXPECT_FLOAT_EQ(Define::GetEntityTotalAtk(entity), 200 + 30 + 3000);
    entity.grade = INT32_MAX;  // whatever the server says
    // The count of open skills stops at 5, so a huge grade can't overflow the sum.
    EXPECT_FLOAT_EQ(Define::GetEntityTotalAtk(entity), 200 + 30 + 5000);
}

TEST_F(FormulaTest, CurvesStartAtTheFirstLevel) {
    Constant(11000, 1.5f);
    Constant(11001, 0.25f);
    Constant(11010, 100);
    Constant(11011, 20);
    Constant(11012, 30);
    Constant(11013, 15);
    // Level 0 is treated like level 1, with no step added. Level 5 adds four steps: a maximum of
    // 100 + 20 * 4 = 180 and a cost of 30 + 15 * 4 = 90.
    for (auto [lv, steps] : {std::pair(0, 0), {1, 0}, {5, 4}}) {
        EXPECT_FLOAT_EQ(Define::GetMpAddSpeed(lv), 1.5f + 0.25f * steps);
        EXPECT_FLOAT_EQ(Define::GetMpMax(lv), 100 + 20 * steps);
        EXPECT_EQ(Define::GetMpUpCost(lv), 30 + 15 * steps);
    }
    for (int32_t band : {0, 1, 2, 3}) Constant(12000 + band, band + 1);
    // Six grades share four constants: 0 and 1 use the first, 4 and 5 the last. Grades outside 0
    // to 5 cost 0, and the log names them.
    for (auto [grade, cost] : {std::pair(0, 1), {1, 1}, {2, 2}, {3, 3}, {4, 4}, {5, 4}, {6, 0}, {-1, 0}})
        EXPECT_EQ(Define::GetStrenCost(grade), cost) << grade;
    EXPECT_TRUE(log.Has("Define::GetStrenCost : no code: 6"));
}

TEST_F(FormulaTest, AttributesBeatEachOtherInACircle) {
    int wins = 0;
    for (int target = -1; target <= 3; ++target)
        for (int owner = -1; owner <= 3; ++owner)
            wins += Define::IsUseAttri(static_cast<eATTRI>(target), static_cast<eATTRI>(owner));
    // Of the 25 pairs, which include values at both edges of the range, just the three below may
    // win. The target comes first and the owner second: sol beats lun, lun beats ter, ter beats
    // sol.
    EXPECT_EQ(wins, 3);
    EXPECT_TRUE(Define::IsUseAttri(eATTRI::lun, eATTRI::sol));
    EXPECT_TRUE(Define::IsUseAttri(eATTRI::ter, eATTRI::lun));
    EXPECT_TRUE(Define::IsUseAttri(eATTRI::sol, eATTRI::ter));
}

TEST_F(FormulaTest, StagesHaveTheirNumberOfTeams) {
    for (auto [type, teams] : {std::pair(eSTAGE_TYPE::tower, 1),
                               {eSTAGE_TYPE::pvp, 1},
                               {eSTAGE_TYPE::cragmere, 2},
                               {eSTAGE_TYPE::easy, 3}})
        EXPECT_EQ(Define::GetTeamMaxCnt(type), teams) << EnumName(type);
}
