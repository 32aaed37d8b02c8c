// Items, and rewards of them.
#include "../state/StateFixture.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/GetTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/shop/GachaTable.h"
#include "tables/shop/LuckyBoxTable.h"
#include "tables/text/StringTable.h"

// Rows go straight into the tables, so a test calls OnLoad itself once the fields that a lookup
// goes by are set.
class ItemTablesTest : public StateFixture {
protected:
    ItemRecord& Item(int32_t index, eITEM_TYPE type, int32_t grade = 1) {
        ItemRecord& item = Record(Tables()->itemTable, index);
        item.itemType = type;
        item.grade = grade;
        return item;
    }
    void Text(int32_t index, const std::string& text) { Record(Tables()->stringTable, index).korea = text; }
    // Each line's value is built from the record's index and its weight, so an assertion can tell
    // where a line came from: Reward(2, 1, {1, 2}) gives the values 21 and 22. Equal weights give
    // equal values.
    RewardRecord& Reward(int32_t index, int32_t type, std::vector<int32_t> weights) {
        RewardRecord& reward = Record(Tables()->rewardTable, index);
        reward.rewardType = type;
        for (int32_t weight : weights)
            reward.rewardList.emplace_back(eASSET_KIND::item, index * 10 + weight, 1, weight);
        return reward;
    }
};

TEST_F(ItemTablesTest, PiecesOfASpeciesBearTheNameOfItsCreature) {
    Text(86, "piece of {0}");
    Text(1, "common piece");
    Text(2, "Cub");
    Text(3, "Lion");
    Text(4, "King");
    // Three forms share one species, and form + 1 points each at its own text: form 1 is Cub, 2 is
    // Lion, 3 is King.
    for (int32_t form : {1, 2, 3}) {
        EntityRecord& creature = Record(Tables()->entityTable, form);
        creature.zibbetidx = 70;
        creature.evolutionGrade = form;
        creature.nameIdx = form + 1;
    }
    Tables()->entityTable->OnLoad();
    // Grade -1 makes the piece borrow a creature's name through text 86. The link is the item's
    // own index, 70, which equals the creatures' zibbetidx.
    ItemRecord& piece = Item(70, eITEM_TYPE::piece, -1);
    piece.nameIdx = 1;
    EXPECT_EQ(piece.getName(), "piece of Lion") << "the second form stands for a species that nobody owns";
    SaveData_Entity::Instance()->dataList.push_back(std::make_shared<EntitySaveData>(1));
    // The owned creature is now form 3, so its name, King, replaces that of the second form.
    SaveData_Entity::Instance()->dataList[0]->tableIdx = 3;
    EXPECT_EQ(piece.getName(), "piece of King");
    // With grade 0 the piece shows the text of its own nameIdx, even though the species is owned.
    piece.grade = 0;
    EXPECT_EQ(piece.getName(), "common piece");

    ItemRecord& unknown = Item(71, eITEM_TYPE::piece, -1);
    unknown.nameIdx = 1;
    EXPECT_EQ(unknown.getName(), "common piece") << "a species without creatures";
}

TEST_F(ItemTablesTest, OnlyExperienceStandsInItsDescription) {
    Text(1, "gives {0}");
    ItemRecord& item = Item(1, eITEM_TYPE::expitem);
    // Without a destIdx there is no text to look up, and the index itself is shown in its place.
    EXPECT_EQ(item.getDest(), "Idx : 0");
    item.destIdx = 1;
    item.amount = 500;
    EXPECT_EQ(item.getDest(), "gives 500");
    // Only the type changes here, which proves that the amount of 500 is filled in because of
    // expitem and not because the text has a placeholder.
    item.itemType = eITEM_TYPE::material;
    EXPECT_EQ(item.getDest(), "gives {0}");
    EXPECT_EQ(Tables()->getTable->GetTitle(7), "GetTable idx : 7");
}

TEST_F(ItemTablesTest, ItemsAreFoundByWhatTheyAreFor) {
    Item(1, eITEM_TYPE::expitem);
    Item(2, eITEM_TYPE::piece, 3);
    Item(3, eITEM_TYPE::piece, 4);
    Item(4, eITEM_TYPE::tamerEquip).tamerIdx = 8;
    Item(5, eITEM_TYPE::equip).setInfo = 6;
    Item(6, eITEM_TYPE::material).setInfo = 6;
    ItemTable& items = *Tables()->itemTable;
    // Loading twice must not double the lists; the sizes of 1 below would become 2 if OnLoad added
    // to what was there.
    for (int i = 0; i < 2; ++i) items.OnLoad();
    EXPECT_EQ(items.GetItemRecordList(eITEM_TYPE::expitem).size(), 1u);
    // Equipment is left out of the lists by type and is reached through its set instead, as the
    // last line of this test does. Item 6 has the same setInfo but is material, so it does not
    // count there.
    EXPECT_TRUE(items.GetItemRecordList(eITEM_TYPE::equip).empty());
    EXPECT_EQ(items.GetItemRecord_CommonPiece(4)->index, 3);
    EXPECT_EQ(items.GetItemRecord_CommonPiece(5), nullptr);
    EXPECT_EQ(items.GetItemRecordList_Tamer(8).size(), 1u);
    EXPECT_EQ(items.GetEquipItemRecordList(6, 0).size(), 1u);
}

TEST_F(ItemTablesTest, ARewardOfOneKindFillsOnePlaceAndOthersOneForEachLine) {
    // Type 0 takes one place however many lines it has, while type 1 takes one for each line.
    Reward(1, 0, {0, 0, 5});
    Reward(2, 1, {1, 2});
    RewardGroupRecord& group = Record(Tables()->rewardGroupTable, 1);
    // Reward 9 does not exist and adds nothing. The places are 1 + 2 = 3, but the full list has 3
    // + 2 = 5 lines, in the order of the group, so the last one is 2 * 10 + 2 = 22.
    group.rewardList = {9, 1, 2};
    EXPECT_EQ(Tables()->rewardGroupTable->GetRewardCount(1), 3);
    EXPECT_EQ(Tables()->rewardGroupTable->GetRewardCount(5), 0);
    ASSERT_EQ(group.GetRewardList().size(), 5u);
    EXPECT_EQ(group.GetRewardList()[4]->rewardValue, 22);
    EXPECT_EQ(group.GetShowReward(), &Tables()->rewardTable->GetRecord(1)->rewardList[0]);
    // The weights are 0, 0 and 5, so a draw can never end on the first two lines. Repeating it
    // makes a wrong pick likely to show.
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(Tables()->rewardTable->GetRecord(1)->RandomReward()->rewardRate, 5);
    EXPECT_EQ(RewardRecord().RandomReward(), nullptr);

    LuckyBoxRecord box;
    EXPECT_TRUE(box.GetRewardList().empty());
    // The number names a group, not a reward: group 1 has five lines, whereas reward 1 alone has
    // three.
    box.reward = 1;
    EXPECT_EQ(box.GetRewardList().size(), 5u);
}

TEST_F(ItemTablesTest, AGroupStandsForItsFirstLine) {
    Reward(1, 1, {4});
    Record(Tables()->rewardGroupTable, 1).rewardList = {1};
    // Creates the group without lines, to set it apart from index 3, which has no record at all.
    Record(Tables()->rewardGroupTable, 2);
    // Tells three outcomes apart: 0 if the line stands for itself, the other line's value if it
    // was replaced, and -1 for null. The comparison is made in here because the line does not
    // outlive the call.
    auto main = [](eASSET_KIND kind, int32_t value) {
        const RewardData line(kind, value, 1), *reward = line.GetMainReward();
        return reward == &line ? 0 : reward ? reward->rewardValue : -1;
    };
    EXPECT_EQ(main(eASSET_KIND::item, 1), 0);
    EXPECT_EQ(main(eASSET_KIND::reward, 1), 14);
    EXPECT_EQ(main(eASSET_KIND::reward, 2), -1) << "an empty group";
    EXPECT_EQ(main(eASSET_KIND::reward, 3), 0) << "there is no such group";
}

TEST_F(ItemTablesTest, WhoeverShowsAGroupFirstPutsItInOrder) {
    RewardGroupRecord& group = Record(Tables()->rewardGroupTable, 1);
    group.rewardList = {2, 3, 1};
    Tables()->rewardGroupTable->GetSortRewardList(group, std::less<>());
    EXPECT_EQ(group.rewardList, (std::vector<int32_t>{1, 2, 3}));
    // The group was sorted by the first call and stays so: a later call with the opposite order
    // still starts with 1.
    EXPECT_EQ(Tables()->rewardGroupTable->GetSortRewardList(group, std::greater<>())[0], 1);
}

TEST_F(ItemTablesTest, ADrawBringsALineOfItsPoolOrPiecesOfASpecies) {
    GachaRecord& pool = Record(Tables()->gachaTable, 1);
    // Both lines carry the value 70, and the conversion below takes the earlier one. The reward
    // made from it has a count of 1, not the 5 given here.
    pool.AddData({1, eASSET_KIND::zibbet, 70, 5, 10, true});
    pool.AddData({2, eASSET_KIND::item, 70, 9, 10, true});
    Record(Tables()->entityTable, 4).zibbetidx = 80;
    Tables()->entityTable->OnLoad();
    EXPECT_EQ(RewardData::ConvertGachaData(1, 70)->rewardKind, eASSET_KIND::zibbet);
    EXPECT_EQ(RewardData::ConvertGachaData(1, 70)->rewardCount, 1);
    // No line of the pool has the value 80, but a creature has it as its zibbetidx, so an item
    // comes out. For 90 neither is found, and the result is empty.
    EXPECT_EQ(RewardData::ConvertGachaData(1, 80)->rewardKind, eASSET_KIND::item);
    EXPECT_FALSE(RewardData::ConvertGachaData(1, 90));
    EXPECT_FALSE(RewardData::ConvertGachaData(2, 70));
    EXPECT_EQ(pool.getRecord_Rare(2)->count, 9);
}
