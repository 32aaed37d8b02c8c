/*
 * Tests the battle's controls: the MP display and its levels, the cells with their costs and
 * cool-downs, swipes between forms and the tamer's skills. Presses and swipes go through the HUD,
 * while MP is set directly, so that a test can offer exactly enough or too little. MP charges as
 * the app steps, so exact amounts are read before the next step or with charging switched off.
 */
#include <set>

#include "LaneRulesFixture.h"
#include "core/rules/Define.h"
#include "state/account/SaveData_User.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/DefMpUpgradeTable.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
constexpr int32_t kSneeze = 8102, kOnceMore = 8103, kSparkCharge = 8104, kNewFaces = 8105;
constexpr int32_t kGuideIsNext = 4, kNoGuideIsNext = 6;  // steps of the tutorial

class LaneScreenTest : public LaneRulesFixture {};
}  // namespace

TEST_F(LaneScreenTest, MpChargesByItsLevelAndTheGameSpeed) {
    Start();
    // Finer frames, since some of the times measured here are only a few frames of the usual
    // length.
    m_frame = 0.01f;
    const auto secondsFor10 = [this] {
        own().SetDefMp(0);
        return Until([] { return own().getMp() >= 10; });
    };
    EXPECT_NEAR(secondsFor10(), 2.6f, 0.3f);
    Press("btnGameSpd");
    // Double speed halves the time: 2.6 / 2 is 1.3 seconds.
    EXPECT_NEAR(secondsFor10(), 1.35f, 0.2f);

    own().SetDefMp(0);
    EXPECT_FALSE(CanPress("btnMpLvUp"));
    // Of these 90 the upgrade leaves 30, and the maximum grows from 100 to 150.
    own().SetDefMp(90);
    hud().userMp->OnClick_MpLvUp();
    EXPECT_EQ(TextOf("textMp"), "30/150");
    EXPECT_EQ(TextOf("textMpLvUp"), "Lv.2");
    EXPECT_NEAR(secondsFor10(), 1.1f, 0.15f);

    UseTamerSkill(kSparkCharge);
    EXPECT_LT(secondsFor10(), 0.2f);
    Run(3);
    UseTamerSkill(kSparkCharge);  // does not start it anew
    // The skill runs for about 5 seconds in all. With 3 of them gone, a fresh start would give 5
    // again instead of 1.9.
    EXPECT_NEAR(Until([] { return !logic().getBuff(eTAMER_SKILL_TYPE::mpspeedup); }), 1.9f, 0.1f);
}

TEST_F(LaneScreenTest, TheFrameRateNeitherEarnsNorCostsMp) {
    Start();
    const auto earned = [this](float seconds) {
        SetMp(6, 0);
        Run(seconds);
        return own().getMp();
    };
    for (float frame : {0.05f, 0.01f}) {
        m_frame = frame;
        // Level 6 earns 9 a second and the skill raises that to 30, whether 4 seconds are 80
        // frames or 400.
        EXPECT_NEAR(earned(4), 9 * 4, 1);
        UseTamerSkill(kSparkCharge);
        EXPECT_NEAR(earned(4), 30 * 4, 4);
        // The next round begins by measuring the plain charge, so the skill must have run out.
        Until([] { return !logic().getBuff(eTAMER_SKILL_TYPE::mpspeedup); });
    }
}

TEST_F(LaneScreenTest, NoClockRunsInAPauseNotEvenWithAGuide) {
    for (int32_t step : {kNoGuideIsNext, kGuideIsNext}) {
        SaveData_User::Instance()->tutoIdx = step;
        Start();
        EXPECT_EQ(Shown<UICutSceneDlg>() != nullptr, step == kGuideIsNext);
        EXPECT_NEAR(own().getMp(), 30, 1) << "the opening pays nothing";
        own().SetDefMp(30);
        // The tap starts a cool-down. The 20 paused seconds may neither shorten it nor earn MP,
        // with or without a guide.
        cell(0).OnClick();
        const float mp = own().getMp();
        Manager::Instance()->SetPause(true, true);
        Run(20);
        Manager::Instance()->SetPause(false, true);
        Run(0.1f);
        EXPECT_NEAR(own().getMp(), mp, 1);
        EXPECT_FALSE(cell(0).useSummon());
    }
}

TEST_F(LaneScreenTest, WithoutARecordForItsLevelMpDoesNotCharge) {
    DefMpUpgradeTable empty(tables().getFileSave(), "Table/DefMpUpgradeTable");
    DefMpUpgradeTable* const real = std::exchange(tables().defMpUpgradeTable, &empty);
    Start();
    hud().userMp->OnClick_MpLvUp();
    Run(2);
    EXPECT_EQ(own().getMp(), 30);
    // The table on the stack ends with this test, so the real one must be back before that.
    tables().defMpUpgradeTable = real;
}

TEST_F(LaneScreenTest, ATapPaysSummonsAndStartsTheCoolDown) {
    Start();
    const DefZibbetRecord& glim = LaneRecord(kGlim);
    ASSERT_EQ(hud().getEntitySlots().size(), 3u);
    // One MP short of the price, so the tap must do nothing.
    own().SetDefMp(glim.m_Cost - 1.0f);
    cell(0).OnClick();
    EXPECT_TRUE(spawn().getUser().empty());

    SetMp(7, 400);
    EXPECT_EQ(TextOf("textNeedMpLvUp"), "MAX");
    cell(0).OnClick();
    // The second tap falls into the cool-down: one creature comes and one price is paid.
    cell(0).OnClick();
    EXPECT_EQ(spawn().getUser().size(), 1u);
    EXPECT_EQ(own().getMp(), 400 - glim.m_Cost) << "the lane's maximum holds";
    Define::m_timeScale = 2;
    // The cool-down takes real seconds even at double game speed.
    EXPECT_NEAR(Until([] { return cell(0).useSummon(); }), glim.m_CoolTime, 0.15f);
    Press("attchEntity/#0");
    EXPECT_EQ(spawn().getUser().size(), 2u);
}

TEST_F(LaneScreenTest, ASwipeUpPaysForTheNextFormAndASwipeDownIsFree) {
    // Stops the charging, so that what the swipes cost can be compared exactly.
    Edit(tables().defMpUpgradeTable->GetRecord(1)).m_incMp = 0;
    Start();
    Swipe("attchEntity/#0", {0, 150});
    Run(0.1f);
    EXPECT_TRUE(spawn().getUser().empty()) << "it can't be paid";

    cell(0).OnClick();
    own().SetDefMp(100);
    Swipe("attchEntity/#0", {0, 150});
    Run(0.1f);
    ASSERT_EQ(spawn().getUser().size(), 2u) << "a cool-down does not stop it";
    EXPECT_EQ(spawn().getUser()[1]->getData()->getEntityRecord()->index, kGlimmer);
    EXPECT_EQ(own().getMp(), 100 - LaneRecord(kGlim).m_evolMp);
    EXPECT_EQ(cell(0).getCost(), LaneRecord(kGlimmer).m_Cost);
    EXPECT_FALSE(cell(0).useSummon());

    own().SetDefMp(100);
    // The second swipe finds the cell at its first form and must leave it there.
    for (int swipe = 0; swipe < 2; ++swipe) {
        cell(0).OnMoveDownAction();
        EXPECT_EQ(cell(0).getNextRecord()->index, kGlim);
    }
    // The cell was still cooling down before the swipes and no frame has passed since, so swiping
    // down has made it ready.
    EXPECT_TRUE(cell(0).useSummon());
    EXPECT_EQ(own().getMp(), 100);
    EXPECT_EQ(spawn().getUser().size(), 2u);
}

TEST_F(LaneScreenTest, TheTamersButtonWorksAsOftenAsItIsPressed) {
    SampleBattle::SetTamerSkill(0);
    Start();
    EXPECT_FALSE(IsShown("tamerBtn"));
    SampleBattle::SetTamerSkill(8005);  // on the whistle that also shakes the tower
    Start();
    for (int press = 0; press < 3; ++press) Press("tamerBtn");
    const EntityData& tower = *spawn().getEnemyTower()->getData();
    // Three presses at 10 HP each, with no wait between them.
    EXPECT_FLOAT_EQ(tower.GetMaxHp() - tower.getHp(), 30);

    const EntityRef monster = Monster(0);
    UseTamerSkill(kSneeze);
    // The skill throws at once. If it didn't, this would return immediately and the monster would
    // still be near 0.
    Until([&] { return !IsIn(monster, eENTITY_STATE::nuckback); }, 2);
    EXPECT_NEAR(monster->getPos().x, logic().GetEndPos(eTEAM::monster).x, 0.1f);

    cell(0).OnClick();
    ASSERT_FALSE(cell(0).useSummon());
    UseTamerSkill(kOnceMore);
    EXPECT_TRUE(cell(0).useSummon());
}

TEST_F(LaneScreenTest, ADeckResetDrawsDifferentSpeciesByTheOddsOfTheirGrades) {
    Start();
    int common = 0;
    for (int reset = 0; reset < 300; ++reset) {
        UseTamerSkill(kNewFaces);
        std::set<int32_t> species;
        for (const UIEntityDefSlot* slot : hud().getEntitySlots())
            species.insert(slot->getNextRecord()->zibbetidx);
        ASSERT_EQ(species.size(), 3u);
        // Looks at the first cell only. 180 of 300 stand for odds of 60 %, and the tolerance
        // allows for chance.
        common += cell(0).getNextRecord()->grade == eENTITY_GRADE::N;
    }
    EXPECT_NEAR(common, 180, 30);

    // With two species left to draw, the third cell keeps what it has.
    for (const EntityGroupData& group : tables().entityTable->getGroupList())
        if (group.zibbetIdx > 1002) Edit(group.first).grade = eENTITY_GRADE::SSR;
    const EntityRecord* third = cell(2).getNextRecord();
    UseTamerSkill(kNewFaces);
    // The sum is 2003 in either order, since chance decides which cell gets which species.
    EXPECT_EQ(cell(0).getNextRecord()->zibbetidx + cell(1).getNextRecord()->zibbetidx, 1001 + 1002);
    EXPECT_EQ(cell(2).getNextRecord(), third);

    const EntityGroupData empty(1);
    // A group made from nothing but an index has no form to offer. The cell must still summon the
    // record that it shows.
    hud().ResetEntity({&empty});
    own().SetDefMp(100);
    cell(0).OnClick();
    EXPECT_EQ(spawn().getUser().at(0)->getData()->getEntityRecord(), cell(0).getNextRecord());
}
