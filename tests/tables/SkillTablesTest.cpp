// What skills and buffs do, and how they are described.
#include "../state/StateFixture.h"
#include "base/Stat.h"
#include "engine/data/Format.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/text/StringTable.h"

class SkillTablesTest : public StateFixture {
protected:
    // The first factor is the value at level 1 and the second is what each further level adds,
    // both in tenths of what is shown.
    PotencyRecord& Potency(int32_t index, float factor, float increase) {
        PotencyRecord& potency = Record(Tables()->potencyTable, index);
        potency.factor_1 = factor;
        potency.factor_2 = increase;
        return potency;
    }
    static BuffPieceRecord Piece(eSTAT stat, eSTAT_USE_TYPE type, float start, float increase) {
        BuffPieceRecord piece;
        piece.stat = stat;
        piece.calType = type;
        piece.startValue = start;
        piece.targetValue = increase;
        return piece;
    }
    void Text(int32_t index, const std::string& text) { Record(Tables()->stringTable, index).korea = text; }
};

TEST_F(SkillTablesTest, BuffsShowRatesInPercentWithoutTheDustOfArithmetic) {
    // A shown value is start + increase * (level - 1), divided by 10 for rates: (50 + 10 * 3) / 10
    // = 8 at level 4. criRate is divided even when it is added, (100 + 3) / 10 = 10.3, while a
    // plain atk is not. Level 0 counts as level 1, so 100 stays 100. Large numbers must keep all
    // their digits.
    struct {
        eSTAT stat;
        eSTAT_USE_TYPE type;
        float start, increase;
        int32_t lv;
        const char* shown;
        const char* shownIncrease;
    } rows[] = {{eSTAT::atk, eSTAT_USE_TYPE::rate, 50, 10, 1, "5", "1"},
                {eSTAT::atk, eSTAT_USE_TYPE::rate, 50, 10, 4, "8", "1"},
                {eSTAT::atk, eSTAT_USE_TYPE::rate, 123, 0.5f, 2, "12.35", "0.05"},
                {eSTAT::criRate, eSTAT_USE_TYPE::add, 100, 3, 2, "10.3", "0.3"},
                {eSTAT::atk, eSTAT_USE_TYPE::add, 100, 7, 0, "100", "7"},
                {eSTAT::maxHp, eSTAT_USE_TYPE::add, 1234567, 0, 1, "1234567", "0"},
                {eSTAT::atk, eSTAT_USE_TYPE::rate, -70, 0, 1, "-7", "0"}};
    Text(1, "{0}");
    BuffRecord& buff = Record(Tables()->buffTable, 1);
    buff.destIdx = 1;
    for (const auto& row : rows) {
        buff.dataList = {Piece(row.stat, row.type, row.start, row.increase)};
        EXPECT_EQ(buff.GetDest(row.lv), row.shown);
        EXPECT_EQ(Format("{0}", buff.dataList[0].GetShowIncValue()), row.shownIncrease);
    }
    // The piece of the last row is still in place. It is a rate, so asking for an added value
    // gives 0, and for calculation its -70 is divided by 1000.
    EXPECT_EQ(buff.dataList[0].GetStatValue(eSTAT::atk, 1, eSTAT_USE_TYPE::add), 0);
    EXPECT_FLOAT_EQ(buff.dataList[0].GetStatValue(eSTAT::atk, 1, eSTAT_USE_TYPE::rate), -0.07f);
}

TEST_F(SkillTablesTest, ABuffReachesThoseThatItNames) {
    EntityRecord creature;
    creature.zibbetidx = 7;
    creature.attri = eATTRI::ter;
    creature.setType = eSET_TYPE::sil;
    BuffPieceRecord piece;
    // targetInfo is compared with a different field for each target. The rows that must fail use a
    // number that would match one of the other fields, so a mix-up would show.
    struct {
        eBUFF_TARGET target;
        int32_t info;
        bool reaches;
    } rows[] = {{eBUFF_TARGET::team, 0, true},    {eBUFF_TARGET::zibbet, 7, true},
                {eBUFF_TARGET::zibbet, 2, false}, {eBUFF_TARGET::attri, 2, true},
                {eBUFF_TARGET::attri, 7, false},  {eBUFF_TARGET::setType, 6, true},
                {eBUFF_TARGET::setType, 2, false}};
    for (const auto& row : rows) {
        piece.target = row.target;
        piece.targetInfo = row.info;
        EXPECT_EQ(piece.IsEnableBuff(&creature), row.reaches) << EnumName(row.target) << row.info;
        // Even a buff for the whole team does not reach a null creature.
        EXPECT_FALSE(piece.IsEnableBuff(nullptr));
    }
}

TEST_F(SkillTablesTest, ASkillIsDescribedByItsFirstPotencyAndItsFirstBuff) {
    Text(1, "hits for {0}, then {1}");
    Text(2, "+{0} and +{1}");
    SkillRecord& skill = Record(Tables()->skillTable, 1);
    skill.destIdx = 1;
    skill.upDestIdx = 2;
    // With no potency and no buff to draw on, the placeholders stay as they are.
    EXPECT_EQ(skill.GetDest(1), "hits for {0}, then {1}");
    EXPECT_EQ(skill.GetUpDest(1), "+{0} and +{1}");
    Potency(10, 120, 10);
    Potency(11, 50, 0);
    Potency(12, 0, 25);
    skill.potencyList = {10};
    // For a skill that is not passive this list points into the potency table. At level 3 the
    // values are (120 + 10 * 2) / 10 = 14 and 50 / 10 = 5.
    skill.buffPotencyList = {11};
    EXPECT_EQ(skill.GetDest(3), "hits for 14, then 5");
    // Potency 11 does not grow and 99 does not exist, so both are passed over. Potency 12 gives 25
    // / 10 = 2.5, and the skill's own potency follows with 10 / 10 = 1.
    skill.buffPotencyList = {11, 99, 12};
    EXPECT_EQ(skill.GetUpDest(1), "+2.5 and +1") << "buffs first, and only what grows";
    Potency(12, 0, 6);
    EXPECT_EQ(skill.GetUpDest(1), "+0.6 and +1");
    // A missing potency leaves no gap: the buff's 5 moves up to {0}, and {1} is left empty.
    skill.potencyList = {99};
    EXPECT_EQ(skill.GetDest(3), "hits for 5, then ");
}

TEST_F(SkillTablesTest, APassiveSkillIsDescribedByItsBuff) {
    Text(1, "{0} and {1}");
    SkillRecord& skill = Record(Tables()->skillTable, 1);
    skill.skillType = eSKILL_TYPE::passive;
    skill.upDestIdx = 1;
    // For a passive skill the same list points into the buff table. Buff 5 does not exist yet,
    // hence the empty text and the log entry.
    skill.buffPotencyList = {5};
    EXPECT_EQ(skill.GetDest(1), "");
    EXPECT_TRUE(log.Has("SkillTable::GetDest() : buffPotencyCount : 1 index : 1"));

    BuffRecord& buff = Record(Tables()->buffTable, 5);
    buff.destIdx = 1;
    buff.dataList = {Piece(eSTAT::atk, eSTAT_USE_TYPE::add, 5, 0),
                     Piece(eSTAT::def, eSTAT_USE_TYPE::rate, 30, 10)};
    // At level 3 the second piece gives (30 + 10 * 2) / 10 = 5. In the next line the first piece
    // does not grow and is skipped, so the 1 of the second takes its place.
    EXPECT_EQ(skill.GetDest(3), "5 and 5");
    EXPECT_EQ(skill.GetUpDest(3), "1 and ");
    EXPECT_EQ(buff.GetBuffFieceRecord()->stat, eSTAT::def);
    // One piece cannot fill {1}. A buff's text then becomes empty as a whole, unlike the skill's
    // line above, which only loses the one value.
    buff.dataList.resize(1);
    EXPECT_EQ(buff.GetDest(), "");
    EXPECT_TRUE(log.Has("error index : 5 string : {0} and {1}"));
    // Doubled braces stand for single ones and a format after the colon is obeyed. An index
    // without a value, an unclosed or stray brace and a name instead of a number each empty the
    // whole text.
    for (auto [text, shown] : {std::pair{"{0} {{1}}", "5 {1}"},
                               {"{0:0.0}", "5.0"},
                               {"{2}", ""},
                               {"{0", ""},
                               {"{0}}", ""},
                               {"{a}", ""}}) {
        Text(1, text);
        EXPECT_EQ(buff.GetDest(), shown) << text;
    }
    // Three pieces are refused both for the description and for the single piece, where two were
    // accepted.
    buff.dataList.resize(3);
    EXPECT_EQ(skill.GetDest(3), "");
    EXPECT_TRUE(log.Has("error dataList.count : 3"));
    EXPECT_EQ(buff.GetBuffFieceRecord(), nullptr);
}

TEST_F(SkillTablesTest, RaisingASkillCostsMoreInEachBandOfLevels) {
    EXPECT_EQ(SkillRecord::GetGoldCost(7), 700) << "without bands";
    // The record holds the width of a band. The cost is level * 100 * (level / 10 + 1) in whole
    // numbers: 9 * 100 * 1 = 900, but 10 * 100 * 2 = 2000.
    Record(Tables()->etcTable, 10015).etcData = 10;
    for (auto [lv, gold] : {std::pair(1, 100), {9, 900}, {10, 2000}, {20, 6000}})
        EXPECT_EQ(SkillRecord::GetGoldCost(lv), gold);
}
