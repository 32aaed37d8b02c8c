/*
 * Checks how creatures, tamers, gear and decks take the server's answers and combine them with the
 * tables. The tests fill table rows with Record, hand over answers or pairs of serial and value,
 * and read the result from the shared state objects. Slots and decks hold only serials, so an item
 * has to be in the inventory and a creature among the entities before its effects can be found.
 */
#include "StateFixture.h"
#include "protocol/creature_generated.h"
#include "protocol/login_generated.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/creature/ZibbetCampBuffTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"

using namespace nsProtocol_HTTP;

class CreatureTest : public StateFixture {
protected:
    /// A creature as any answer brings it.
    std::shared_ptr<EntitySaveData> Get(int64_t serial, int32_t tableId, bool isNew = false) {
        const auto answer = Answer<S2C_ZibbetCreate_ByPiece>([&](Builder& b) {
            return CreateS2C_ZibbetCreate_ByPiece(b, CreateZibbetCommon(b, serial, tableId));
        });
        return entities.SetUpdate_Zibbet(*answer->Zibbet(), isNew);
    }
    // The item goes into the inventory and its serial into the slot. Serials are 100 plus the
    // number of stacks so far, which keeps them distinct as long as none is removed. What was in
    // the slot before stays in the inventory.
    std::shared_ptr<ItemSaveData> Wear(EntitySaveData& entity, int32_t slot, int32_t itemId) {
        SaveData_Inven& inven = *SaveData_Inven::Instance();
        const auto serial = static_cast<int64_t>(inven.dataList.size()) + 100;
        inven.dataList.push_back(std::make_shared<ItemSaveData>(serial));
        inven.dataList.back()->SetData(serial, itemId, 0, 1);
        entity.SetEquipSlot(slot, serial);
        return inven.dataList.back();
    }
    static Message<SNnValue> Pair(int64_t serial, int32_t value) {
        return Answer<SNnValue>([&](Builder& b) { return CreateSNnValue(b, serial, value); });
    }
    SaveData_Entity& entities = *SaveData_Entity::Instance();
};

TEST_F(CreatureTest, AnswersMergeBySerialButABoughtOneIsAlwaysNew) {
    const std::shared_ptr<EntitySaveData> held = Get(1, 100);
    EXPECT_TRUE(entities.CheckNewEntity(1));
    entities.RemoveNewEntity(1);
    // The held object itself is changed, so pointers to it stay valid, and the mark for new
    // creatures does not come back.
    EXPECT_EQ(Get(1, 101), held);
    EXPECT_EQ(held->tableIdx, 101);
    EXPECT_FALSE(entities.CheckNewEntity(1));
    // With isNew a second record with the same serial is made, yet the lookup goes on finding the
    // first.
    EXPECT_NE(Get(1, 102, true), held);
    EXPECT_EQ(entities.GetEntityData(1), held);
}

TEST_F(CreatureTest, ExperienceForAnUnknownSerialMakesAnEmptyRecordAndEquipmentDoesNot) {
    // The negative experience ends at 0. The record exists afterwards, but does not count as a
    // creature that the player has.
    entities.SetUpdateExp(*Pair(7, -3));
    EXPECT_EQ(entities.GetEntityData(7)->exp, 0);
    EXPECT_EQ(entities.GetHaveCount(), 0);
    entities.SetUpdateEquip(8, *Pair(5, 0));
    EXPECT_TRUE(log.Has("SetUpdateEquip no find :8"));
    EXPECT_EQ(entities.dataList.size(), 1u);
}

TEST_F(CreatureTest, GearThatMovesLeavesItsLastWearerUnlessItIsNamed) {
    SaveData_Tamer& tamers = *SaveData_Tamer::Instance();
    const EntitySaveData &first = *Get(1, 100), &second = *Get(2, 100);
    const TamerSaveData &ada = *tamers.AddTamer(3), &bea = *tamers.AddTamer(4);
    // Creature 1 goes with tamer 3 and creature 2 with tamer 4, as both kinds of wearer have to
    // follow the same rules.
    const auto wear = [&](int32_t who, int64_t item, int32_t slot) {
        entities.SetUpdateEquip(who, *Pair(item, slot));
        tamers.UpdateTamer(who + 2, *Pair(item, slot));
    };
    const auto expect = [&](std::array<int64_t, 2> one, std::array<int64_t, 2> other) {
        for (int32_t slot : {0, 1}) {
            EXPECT_EQ(first.GetItemSlot(slot), one[slot]);
            EXPECT_EQ(second.GetItemSlot(slot), other[slot]);
            EXPECT_EQ(ada.GetItemSlot(slot), one[slot]);
            EXPECT_EQ(bea.GetItemSlot(slot), other[slot]);
        }
    };
    for (int32_t slot : {0, 1}) {
        wear(1, 50 + slot, slot);
        wear(2, 60 + slot, slot);
    }
    // Item 50 leaves slot 0 of the first wearer and pushes 60 out at the second.
    wear(2, 50, 0);
    expect({0, 51}, {50, 61});
    // Serial 0 empties the named slot, so 51 is taken off.
    wear(1, 0, 1);
    expect({0, 0}, {50, 61});
    // The second wearer swaps its own items in two messages: 61 moves to slot 0 and pushes 50 out,
    // then 50 takes slot 1. The second message must not disturb what the first has placed.
    wear(2, 61, 0);
    wear(2, 50, 1);
    expect({0, 0}, {61, 50});
}

TEST_F(CreatureTest, SkillsAreCappedByTheAccountsLevelAndCreaturesAreNot) {
    // The lists hold the total experience at which each level ends. The account's 95 is past nine
    // bounds (90), which makes level 10; the creature's 2450 is past 24 bounds (2400), which makes
    // level 25.
    for (int i = 1; i <= 30; ++i) {
        Record(Tables()->expTable, 1).expList.push_back(i * 10);
        Record(Tables()->expTable, 2).expList.push_back(i * 100);
    }
    SaveData_User::Instance()->SetExp(95);
    const std::shared_ptr<EntitySaveData> entity = Get(1, 100);
    entity->SetExp(2450);
    entity->SetSkillLv(0, 30);
    EXPECT_EQ(entity->GetLevel(), 25);
    // Level 30 was set, but the account's level 10 is the most that is given back.
    EXPECT_EQ(entity->GetSkillLv(0), 10);
    EXPECT_FALSE(entity->CheckSkillUp());
    entity->grade = 1;
    EXPECT_TRUE(entity->CheckSkillUp());
    // From 2450 it takes 50 to level 26 at 2500 and another 100 to level 27 at 2600. For the level
    // already reached nothing is missing.
    EXPECT_EQ(entity->GetMaxExp(27), 50 + 100);
    EXPECT_EQ(entity->GetMaxExp(25), 0);
    entity->SetSkillLv(7, 3);
    EXPECT_TRUE(log.Has("no code : 7"));
}

TEST_F(CreatureTest, TheLastRepeatedSetGivesABonusForEachItemPastTheFirst) {
    for (int32_t set : {1, 2}) {
        Record(Tables()->setTable, set).buffIdxList = {set * 10, set * 10 + 1};
        Record(Tables()->itemTable, set).setInfo = set;
        for (int32_t buff : {0, 1}) Record(Tables()->buffTable, set * 10 + buff);
    }
    EntitySaveData& entity = *Get(1, 100);
    Wear(entity, 0, 1);
    Wear(entity, 1, 2);
    EXPECT_TRUE(entity.GetSetBuffList().empty());
    // Now two items belong to set 2, which gives one bonus, its first buff 20. The third such
    // item, put on below in place of the one of set 1, makes it two.
    Wear(entity, 2, 2);
    ASSERT_EQ(entity.GetSetBuffList().size(), 1u);
    EXPECT_EQ(entity.GetSetBuffList()[0]->index, 20);
    Wear(entity, 0, 2);
    EXPECT_EQ(entity.GetSetBuffList().size(), 2u);
}

TEST_F(CreatureTest, EquipmentGivesWhatIsMeantForEverybodyOrTheTarget) {
    BuffRecord& buff = Record(Tables()->buffTable, 5);
    // Entry 0 keeps the default target and so counts for everybody: asking for team finds entries
    // 0 and 1, but not the one for self.
    buff.dataList.resize(3);
    buff.dataList[1].target = eBUFF_TARGET::team;
    buff.dataList[2].target = eBUFF_TARGET::self;
    Record(Tables()->itemTable, 1).buffIdx = 5;
    EntitySaveData& entity = *Get(1, 100);
    Wear(entity, 1, 1);
    EXPECT_EQ(entity.GetEquipBuffList(eBUFF_TARGET::team).size(), 2u);
}

TEST_F(CreatureTest, EvolutionNeedsEachItemInTheFirstStack) {
    EntityRecord& form = Record(Tables()->entityTable, 100);
    // Item 2 has no count and no row in the item table, and does not stand in the way; what is
    // asked for is three of item 1.
    form.evolutionItemIdx = {1, 2};
    form.evolutionItemCount = {3};
    form.evolutionIdx = 101;
    Record(Tables()->itemTable, 1);
    EntitySaveData& entity = *Get(1, 100);
    EXPECT_FALSE(entity.CheckEvol());
    const std::shared_ptr<ItemSaveData> stack = Wear(entity, 4, 1);
    // Wear serves here only to fill the inventory. Both stacks together have 11 pieces, but the
    // first has 2, and the 9 in the second do not help.
    Wear(entity, 4, 1)->count = 9;
    stack->count = 2;
    EXPECT_FALSE(entity.CheckEvol());
    stack->count = 3;
    EXPECT_TRUE(entity.CheckEvol());
    form.evolutionIdx = 0;  // the last form of its species
    EXPECT_FALSE(entity.CheckEvol());
    form.evolutionIdx = 101;
    form.evolutionGrade = 5;
    EXPECT_FALSE(entity.CheckEvol());
}

TEST_F(CreatureTest, EachStageTypeHasItsDecksAndTheLaddersTakeTheServers) {
    SaveData_Deck& decks = *SaveData_Deck::Instance();
    const std::shared_ptr<DeckSaveDataGroup> deck = decks.GetSelectDeckGroup(eSTAGE_TYPE::hard);
    EXPECT_EQ(decks.GetSelectDeckGroup(eSTAGE_TYPE::event_normal), deck);
    EXPECT_NE(decks.GetSelectDeckGroup(eSTAGE_TYPE::defence), deck);
    EXPECT_FALSE(decks.isChange());
    deck->GetDeckData(5)->entitySlot = 1;
    // Source and target are the same object, so the entry must survive the copying.
    decks.SetDeck(eSTAGE_TYPE::easy, *deck);  // itself
    EXPECT_EQ(deck->dataList.size(), 1u);
    EXPECT_TRUE(decks.isChange());

    SaveData_Pvp::Instance()->SetPosition({{7, 3}});
    const std::shared_ptr<DeckSaveDataGroup> ladder = decks.GetSelectDeckGroup(eSTAGE_TYPE::tower);
    EXPECT_EQ(ladder->dataList[0]->slot, 3);
    EXPECT_EQ(ladder->GetEntityCount(), 0);  // nobody has that serial
    // The ladder's group is made from the server's positions for this request; the next request
    // gives another object.
    EXPECT_NE(decks.GetSelectDeckGroup(eSTAGE_TYPE::tower), ladder);
}

TEST_F(CreatureTest, ATeamGetsEverySetWhoseConditionItFulfils) {
    for (int32_t id : {100, 101, 102})
        Record(Tables()->entityTable, id).setType = id < 102 ? eSET_TYPE::ka : eSET_TYPE::lor;
    // The team has two creatures of ka and one of lor. The first and third conditions are met, the
    // second is one creature short, so the buffs are 10 and 12.
    const std::pair<eSET_TYPE, int32_t> conditions[] = {
        {eSET_TYPE::ka, 2}, {eSET_TYPE::ka, 3}, {eSET_TYPE::lor, 1}};
    DeckSaveDataGroup deck;
    for (int32_t i : {0, 1, 2}) {
        SetRecord& set = Record(Tables()->setTable, i + 1);
        std::tie(set.setType, set.condition) = conditions[i];
        set.buffIdxList = {i + 10};
        Record(Tables()->buffTable, i + 10);
        Get(i + 1, 100 + i);
        deck.GetDeckData(i + 1)->entitySlot = i + 1;
    }
    ASSERT_EQ(deck.GetBuff().size(), 2u);
    EXPECT_EQ(deck.GetBuff()[1]->index, 12);
    // Serial 99 belongs to no creature, so this place is left out and three remain.
    deck.GetDeckData(9)->entitySlot = 99;
    EXPECT_EQ(deck.GetEntitySaveData().size(), 3u);
}

TEST_F(CreatureTest, ACreatureGivesItsBuffWhereItStands) {
    ZibbetCampBuffRecord& buff = Record(Tables()->zibbetCampBuffTable, 1);
    buff.areaType = BuffAreaType::forward;
    buff.idxBuff = 20;
    Record(Tables()->buffTable, 20);
    Record(Tables()->entityTable, 100).buffCampidx = 1;
    Get(1, 100);
    Get(2, 100);
    DeckSaveDataGroup deck;
    // Places 7, 4 and 1 stand one behind the other. The creature on 7 reaches 4 and 1, the one on
    // 4 reaches 1, and place 12 adds nothing to either. That gives one buff on 4 and two on 1;
    // without the creature on 7 each loses one.
    deck.GetDeckData(7)->entitySlot = 1;
    deck.GetDeckData(4)->entitySlot = 2;
    deck.GetDeckData(12)->entitySlot = 2;
    deck.SetInitApplyBuff();
    EXPECT_EQ(deck.GetZibbetCampBuff(4).size(), 1u);
    EXPECT_EQ(deck.GetZibbetCampBuff(1).size(), 2u);
    deck.Delete(deck.dataList[0]);
    EXPECT_EQ(deck.GetZibbetCampBuff(4).size(), 0u);
    EXPECT_EQ(deck.GetZibbetCampBuff(1).size(), 1u);
}

TEST_F(CreatureTest, ADeckFromTheDeviceCopesWithoutComputedBuffs) {
    Get(1, 100);
    Record(Tables()->entityTable, 100).buffCampidx = 1;
    DeckSaveDataGroup deck;
    deck.GetDeckData(2)->entitySlot = 1;
    // SetInitApplyBuff was not called and the camp buff table has no row 1, so both the call and
    // the lookups have to cope with nothing.
    deck.ApplyBuff(*deck.dataList[0]);
    EXPECT_TRUE(deck.GetZibbetCampBuff(2).empty());
    EXPECT_TRUE(deck.GetZibbetCampBuff(12).empty());
    // The entry comes from a copy, which has entries of its own. Delete must not take it for this
    // deck's entry with the same place and creature.
    deck.Delete(deck.Copy()->dataList[0]);
    EXPECT_EQ(deck.dataList[0]->entitySlot, 1);
}

TEST_F(CreatureTest, ATamersSkillIsThatOfTheFirstItemWithOne) {
    SaveData_Tamer& tamers = *SaveData_Tamer::Instance();
    const std::shared_ptr<TamerSaveData> tamer = tamers.AddTamer(3);
    EXPECT_EQ(tamers.AddTamer(3), nullptr);
    EXPECT_TRUE(log.Has("Tamer Have Table : 3"));
    // Wear needs a wearer, but only the item's serial matters here, which the item keeps in its
    // member slot.
    EntitySaveData anybody;
    Record(Tables()->itemTable, 1);
    Record(Tables()->itemTable, 2).skillIdx = 9;
    Record(Tables()->skillTable, 9);
    tamers.UpdateTamer(3, *Pair(Wear(anybody, 4, 1)->slot, 0));
    // The item in slot 0 has no skill, so the search has to go on to slot 1.
    tamers.UpdateTamer(3, *Pair(Wear(anybody, 4, 2)->slot, 1));
    EXPECT_EQ(tamer->GetSkillRecord()->index, 9);
    EXPECT_EQ(tamer->CreateSkillData(0), nullptr);
    tamers.UpdateTamer(4, *Pair(1, 0));
    EXPECT_TRUE(log.Has("SetUpdateEquip no find :4"));
}
