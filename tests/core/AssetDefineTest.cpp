// What things are called and look like.
#include "core/rules/AssetDefine.h"

#include "../state/StateFixture.h"
#include "core/rules/Define.h"
#include "core/rules/LayerDefine.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/text/StringTable.h"

// Gives the tables one ordinary item, one piece item shared by two forms of a creature, and the
// texts that their name and description indexes lead to. Log lines are checked too, as a kind
// without a rule is reported there.
class AssetDefineTest : public StateFixture {
protected:
    AssetDefineTest() {
        ItemRecord& item = Record(Tables()->itemTable, 5);
        item.icon = "icon/berry";
        item.nameIdx = 1;
        item.destIdx = 2;
        Record(Tables()->itemTable, 70).itemType = eITEM_TYPE::piece;
        Record(Tables()->itemTable, 70).grade = -1;
        Record(Tables()->itemTable, 70).destIdx = 3;
        // Both forms point to piece item 70. Their names are texts 4 and 5, Cub and Lion, and each
        // has its own two pictures, which lets a test tell which form was chosen.
        for (int32_t form : {1, 2}) {
            EntityRecord& creature = Record(Tables()->entityTable, form);
            creature.zibbetidx = 70;
            creature.evolutionGrade = form;
            creature.nameIdx = form + 3;
            creature.icon = "icon/form" + std::to_string(form);
            creature.piece_icon = "icon/piece" + std::to_string(form);
        }
        // Called by hand after the records are complete, so that whatever the table derives from
        // them covers both forms.
        Tables()->entityTable->OnLoad();
        for (auto [index, text] : {std::pair(1, "berry"),
                                   {2, "red"},
                                   {3, "makes {0}"},
                                   {4, "Cub"},
                                   {5, "Lion"},
                                   {86, "piece of {0}"},
                                   {90001, "gold"},
                                   {50100001, "shiny"}})
            Record(Tables()->stringTable, index).korea = text;
    }
};

TEST_F(AssetDefineTest, EachKindHasItsNameItsTextAndItsPicture) {
    // Name, text and picture are looked up separately: exp has neither name nor text, but takes
    // the picture of item 5. For the piece, {0} is filled with the name of the higher form, Lion,
    // while the picture is that of form 1. Missing records give empty strings.
    struct {
        eASSET_KIND kind;
        int32_t value;
        const char *name, *dest, *icon;
    } rows[] = {
        {eASSET_KIND::gold, 0, "gold", "shiny", "icon/item/icon_gold_01"},
        {eASSET_KIND::item, 5, "berry", "red", "icon/berry"},
        {eASSET_KIND::exp, 5, "", "", "icon/berry"},
        {eASSET_KIND::item, 70, "piece of Lion", "makes Lion", "icon/piece1"},
        {eASSET_KIND::zibbet, 2, "Lion", "idx : 0", "icon/form2"},
        {eASSET_KIND::entity, 9, "", "", ""},
        {eASSET_KIND::item, 9, "", "", ""},
        {eASSET_KIND::guildpoint, 1, "", "", ""},
    };
    for (const auto& row : rows) {
        EXPECT_EQ(AssetDefine::GetName(row.kind, row.value), row.name) << EnumName(row.kind);
        EXPECT_EQ(AssetDefine::GetDest(row.kind, row.value), row.dest) << EnumName(row.kind);
        EXPECT_EQ(AssetDefine::GetIconPath(row.kind, row.value), row.icon) << EnumName(row.kind);
    }
    EXPECT_TRUE(log.Has("no code : exp"));
    EXPECT_TRUE(log.Has("no code : guildpoint value :1"));

    SaveData_Entity::Instance()->dataList.push_back(std::make_shared<EntitySaveData>(1));
    // With a creature of form 2 in the save, the piece's picture changes from piece1 to piece2.
    SaveData_Entity::Instance()->dataList[0]->tableIdx = 2;
    EXPECT_EQ(AssetDefine::GetIconPath(eASSET_KIND::item, 70), "icon/piece2") << "the player's own form";
}

TEST_F(AssetDefineTest, AnItemCanBeACurrency) {
    ItemRecord& item = Record(Tables()->itemTable, 5);
    for (auto [type, currency] : {std::pair(eITEM_TYPE::stamina, eASSET_KIND::heart),
                                  {eITEM_TYPE::packagecoin, eASSET_KIND::point},
                                  {eITEM_TYPE::pvp, eASSET_KIND::pvp},
                                  {eITEM_TYPE::material, eASSET_KIND::none}}) {
        item.itemType = type;
        EXPECT_EQ(AssetDefine::GetCostType(eASSET_KIND::item, 5), currency) << EnumName(type);
    }
    // Only the item kind is translated through the item's type; another kind comes back as it is,
    // even though item 5 exists. An absent item gives none, and the overload that takes just an
    // index gives max.
    EXPECT_EQ(AssetDefine::GetCostType(eASSET_KIND::mileage, 5), eASSET_KIND::mileage);
    EXPECT_EQ(AssetDefine::GetCostType(eASSET_KIND::item, 9), eASSET_KIND::none);
    EXPECT_EQ(AssetDefine::GetCostType(9), eITEM_TYPE::max);
}

TEST_F(AssetDefineTest, ATimeIsToldWithoutWhatIsZero) {
    for (auto [index, text] : {std::pair(1046, "{0}h"), {1047, "{0}m"}, {1048, "{0}s"}})
        Record(Tables()->stringTable, index).korea = text;
    // 3661 is 3600 + 60 + 1. Hours are not turned into days, so 90005 gives 25h5s with its zero
    // minutes left out, and 0 leaves nothing to write.
    for (auto [seconds, text] : {std::pair(3661, "1h1m1s"), {60, "1m"}, {90005, "25h5s"}, {0, ""}})
        EXPECT_EQ(Define::GetTimeText(seconds), text);
}

TEST_F(AssetDefineTest, TheEngineHasEveryLayer) {
    for (int layer : {LayerDefine::getUser(), LayerDefine::getUI(), LayerDefine::getMonster(),
                      LayerDefine::getTerrain(), LayerDefine::getWeapon(), LayerDefine::getWall(),
                      LayerDefine::getSlot(), LayerDefine::getRenderTarget()})
        EXPECT_GE(layer, 0);
}
