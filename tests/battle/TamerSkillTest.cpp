/*
 * Plays each tamer skill in a running turn battle, from the press on its slot to the end of its
 * state. Begin starts a battle and asks for the skill, the test answers the picker if there is
 * one, and Finish waits until the effect is over. Changes to a skill's record come before Begin,
 * and changes to creatures come between Begin and Finish. The checks then read the two sides, the
 * places and the slot that counts the uses.
 */
#include <set>

#include "TurnBattleFixture.h"
#include "battle/creature/BuffStatGroup.h"
#include "battle/creature/EntityFsm.h"
#include "battle/creature/EntityMove.h"
#include "battle/skill/TamerAttack.h"
#include "engine/gfx/Camera.h"
#include "engine/ui/Button.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "screens/battle/hud/UITamerQuickSlot.h"
#include "screens/battle/pickers/UIEntityPosSwitchDlg.h"
#include "screens/battle/pickers/UIEntitySelectDlg.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "state/creature/SaveData_Entity.h"

namespace {
// The values are indices into the skill table and count up from 8001, so kLuckyDip is 8013. A name
// put in between would shift all that follow.
enum Skill {
    kFireworks = 8001,
    kSwitchPlaces,
    kSnackTime,
    kSurpriseEvolution,
    kFirecracker,
    kShootingStar,
    kWallOfSparks,
    kGrandFinale,
    kWhirlwind,
    kTagIn,
    kPepTalk,
    kSecondWind,
    kLuckyDip
};
constexpr int32_t kTextNotUsableNow = 1374, kTextChooseTarget = 73022;

class TamerSkillTest : public TurnBattleFixture {
protected:
    static SkillRecord& Record(Skill skill) {
        return Edit(TableMgr::Instance()->skillTable->GetRecord(skill));
    }

    /// Asks for the skill before the first action.
    void Begin(Skill skill, int32_t stageIdx = kArena,
               const Team& team = {{kGlim, 1, 20}, {kTuffet, 5, 20}, {kBoldo, 6, 20}}) {
        // The skill has to be chosen before the battle starts, because the slot pressed below
        // belongs to that battle.
        SampleBattle::SetTamerSkill(skill);
        Start(stageIdx, team);
        hud().tamerQuickSlot->OnClick();
    }
    void Finish() {
        Until([] { return logic().battleFsm->curState == State::tamerSkillEnd; });
    }
    /// Returns the places of the enemies who are hurt.
    static std::set<int32_t> Hurt() {
        std::set<int32_t> places;
        for (Entity* entity : enemy().getEntityList())
            if (entity->getData()->getHp() < entity->getData()->GetMaxHp())
                places.insert(entity->getData()->posSlotIdx);
        return places;
    }
    // A skill may cover empty places, but only places with an enemy can show up in Hurt.
    static std::set<int32_t> EnemiesOn(const std::set<int32_t>& places) {
        std::set<int32_t> taken;
        for (int32_t place : places)
            if (enemy().GetEntity_posIdx(place)) taken.insert(place);
        return taken;
    }
    // Places count from 1 and the objects in the picker from 0: place 5 is "#4".
    void PickEnemy(int32_t posIdx) { Press(Format("attach_enemy/#{0}", posIdx - 1)); }
    void PickOwn(int32_t posIdx) { Press(Format("attach_user/#{0}", posIdx - 1)); }
};
}  // namespace

TEST_F(TamerSkillTest, ThePickerHitsAPlaceARowOrALine) {
    for (Skill skill : {kFirecracker, kShootingStar, kWallOfSparks}) {
        SCOPED_TRACE(skill);
        Begin(skill);
        const EntityData& aim = *enemy().getEntityList().front()->getData();
        // A line holds three places in succession and a row takes every third one. For an enemy on
        // place 5, line is 2 and row is 1, so the line is 4, 5, 6 and the row 2, 5, 8.
        const int32_t top = aim.line * 3 - 2, front = aim.row + 1;
        UISkillInfoDlg::Show(&Record(skill), 1);
        const std::set<int32_t> expected = skill == kFirecracker    ? std::set{aim.posSlotIdx}
                                           : skill == kShootingStar ? EnemiesOn({front, front + 3, front + 6})
                                                                    : EnemiesOn({top, top + 1, top + 2});
        PickEnemy(aim.posSlotIdx);
        EXPECT_FALSE(Shown<UISkillInfoDlg>()) << "it would lie under the picker";
        EXPECT_FALSE(hud().isUIShow());
        Press("btnOK");
        Finish();
        EXPECT_EQ(Hurt(), expected);
        EXPECT_TRUE(hud().isUIShow());
        EXPECT_FALSE(hud().tamerQuickSlot->isSelect());
        // Despite its name, the text shows the uses left: one of two is spent.
        EXPECT_EQ(TextOf("tamerQuickSlot/textNeedMp"), "1");
    }
}

TEST_F(TamerSkillTest, AnEmptyPlaceIsNoTargetAndTheNextUseForgetsTheLast) {
    Begin(kFirecracker);
    int32_t empty = 1;
    while (enemy().GetEntity_posIdx(empty)) ++empty;
    const int32_t taken = enemy().getEntityList().front()->getData()->posSlotIdx;
    PickEnemy(empty);
    Press("btnOK");
    See(kTextChooseTarget);
    Shown<UIMsgBoxDlg>()->OnClick_Close();
    // The refusal leaves the picker open, so another place can be picked without a new use.
    PickEnemy(taken);
    Press("btnOK");
    Finish();

    hud().tamerQuickSlot->OnClick();
    // Closing the picker without a choice still spends the use. The list of targets must be empty
    // then, not hold the target of the first use.
    WaitFor<UITargetSelectDlg>()->Close();
    Finish();
    EXPECT_TRUE(own().getTamerAttack().getTargetList().empty());
    hud().tamerQuickSlot->OnClick();
    EXPECT_FALSE(hud().tamerQuickSlot->isSelect()) << "no use is left";
}

TEST_F(TamerSkillTest, ChanceHitsAsManyAsTheSkillSays) {
    // 2 stays below the number of enemies or meets it, and 9 covers every place, so min gives the
    // expected number in both cases.
    for (size_t count : {2, 9}) {
        Record(kFireworks).areaCount = static_cast<int32_t>(count);
        Begin(kFireworks);
        const size_t enemies = enemy().getEntityList().size();
        Finish();
        EXPECT_EQ(Hurt().size(), std::min(count, enemies));
    }
}

TEST_F(TamerSkillTest, TheTeamIsHealedOrGivenMp) {
    Begin(kSnackTime);
    // The hp is set after the skill was asked for and before it acts, so the heal starts from
    // exactly 1.
    OwnAt(5).SetHp(1);
    Finish();
    EXPECT_NEAR(OwnAt(5).getHp(), 1 + OwnAt(5).GetMaxHp() * 0.3f, 1);
    Begin(kPepTalk);
    // The skill gives 60: 10 + 60 = 70.
    own().SetMp(10);
    Finish();
    EXPECT_EQ(own().getMp(), 70);
}

TEST_F(TamerSkillTest, PlacesAreSwappedUntilTheTimeIsUpAndTheSkillBarFollows) {
    Begin(kSwitchPlaces);
    // Picks work in pairs. 5 and 5 change nothing, 1 and 9 move kGlim to the empty place 9, and 5
    // and 6 swap kTuffet and kBoldo.
    for (int32_t place : {5, 5, 1, 9, 5, 6}) PickOwn(place);
    EXPECT_EQ(std::tuple(IdAt(9), IdAt(6), IdAt(5)), std::tuple(kGlim, kTuffet, kBoldo));

    Screen::Set(960, 720, 96);  // the player narrows the window
    Pass(0.1f);
    // The picker's marks are drawn by another camera than the places. After the resize both must
    // still meet on the screen within one pixel.
    const SceneObject& shown = *FindAll("attach_user/#4")[0];
    EXPECT_NEAR(Camera::OfLayer(shown.Layer())->WorldToScreen(shown.Position()).x,
                Camera::Main()->WorldToScreen(own().posList[4]->Object()->Position()).x, 1);
    Back();
    Pass(30);
    Back();
    EXPECT_TRUE(Shown<UIEntityPosSwitchDlg>()) << "the time stands still during a pause";
    Finish();
    hud().quickSlotGroup->ResetData();
    // The bar follows the order of places. With 5, 6 and 9 taken, the last slot belongs to place
    // 9.
    EXPECT_EQ(hud().quickSlotGroup->GetQuickSlot(2)->getEntity(), own().GetEntity_posIdx(9));
}

TEST_F(TamerSkillTest, AShuffleLosesNobodyAndWakesNoDead) {
    Record(kWhirlwind).skillTarget = eSKILL_TARGET::all;
    Record(kWhirlwind).valueList[0] = 9;
    Begin(kWhirlwind);
    // Waits for the step just before the use, so the creature dies when the skill is already on
    // its way.
    Until([] { return logic().battleFsm->nextState == State::tamerSkillUse; });
    const EntityRef dying = own().GetEntity_posIdx(5);
    dying->getFsm()->SetState(eENTITY_STATE::death);
    Finish();
    EXPECT_FALSE(Entity::IsLife(dying));
    for (PlayTurnPosGroup* side : {&own(), &enemy()})
        for (Entity* entity : side->getEntityList()) {
            // Three things must agree after the shuffle: the creature's place number, the creature
            // that the place holds, and where it stands.
            PlayTurnPos& place = *side->posList[entity->getData()->posSlotIdx - 1];
            EXPECT_EQ(place.entity.Get(), entity);
            EXPECT_EQ(entity->getPos(), place.Object()->Position());
        }
}

TEST_F(TamerSkillTest, AWaitingCreatureTakesThePickedPlace) {
    Begin(kTagIn);
    WaitFor<UIEntitySelectDlg>();
    PickOwn(5);
    // Place and newcomer are both needed, so this first press must leave the dialog open.
    Press("btnOK");
    ASSERT_TRUE(Shown<UIEntitySelectDlg>()) << "nobody has been picked to come in";
    UIEntitySlot* first = Shown<UIEntitySelectDlg>()->Object()->GetInTree<UIEntitySlot>(false);
    // The serial number is read before the dialog goes, and later tells this very creature from
    // another of its kind.
    const int64_t serial = first->getSaveData()->slotIdx;
    Press(first);
    Press("btnOK");
    Finish();
    EXPECT_EQ(OwnAt(5).GetSlotIdx(), serial);
    EXPECT_EQ(own().getEntityList().size(), 3u);
    // This list also keeps the creature that went out: three at the start and one newcomer make
    // four.
    EXPECT_EQ(own().getNoChangeList().size(), 4u);
}

TEST_F(TamerSkillTest, ASkillThatCanDoNothingSaysSo) {
    // With no saved creatures left, nobody is waiting to come in.
    SaveData_Entity::Instance()->dataList.clear();
    Begin(kTagIn);
    See(kTextNotUsableNow);
    // kGlimmane is already what kGlim turns into, and kHummock cannot be changed by this skill
    // either.
    Begin(kSurpriseEvolution, kArena, {{kGlimmane, 1}});
    See(kTextNotUsableNow);
    Begin(kSurpriseEvolution, kArena, {{kHummock, 1}});
    See(kTextNotUsableNow);
    Begin(kGrandFinale);
    See(kTextNotUsableNow);
}

TEST_F(TamerSkillTest, ASkillThatHasLostItsOnlyTargetKeepsItsUse) {
    for (Skill skill : {kSurpriseEvolution, kLuckyDip}) {
        Begin(skill, kArena, {{kGlim, 1}, {kHummock, 2}});
        // Without this check a refused press would let the rest of the test pass for nothing.
        ASSERT_TRUE(hud().tamerQuickSlot->isSelect());
        const std::string uses = TextOf("tamerQuickSlot/textNeedMp");
        // kSurpriseEvolution could only use kGlim, but kLuckyDip would also take kHummock, so both
        // have to die for it.
        if (skill == kLuckyDip) own().GetEntity_posIdx(2)->getFsm()->SetState(eENTITY_STATE::death);
        own().GetEntity_posIdx(1)->getFsm()->SetState(eENTITY_STATE::death);
        Until([] { return logic().battleFsm->curState != State::turnStart; });
        EXPECT_NE(logic().battleFsm->curState, State::tamerSkillReady);
        EXPECT_EQ(TextOf("tamerQuickSlot/textNeedMp"), uses);
    }
}

TEST_F(TamerSkillTest, ACreatureThatTheSkillCannotChangeIsNotOffered) {
    // kLuckyDip with place 2 is not in the list because that skill does accept kHummock.
    for (auto [skill, refused] :
         {std::pair{kSurpriseEvolution, 2}, {kSurpriseEvolution, 3}, {kLuckyDip, 3}}) {
        Begin(skill, kArena, {{kGlim, 1}, {kHummock, 2}});
        const EntityRecord* fused = TableMgr::Instance()->entityTable->GetRecord(kGlimmer);
        own().CreateEvo(2, OwnAt(1), std::make_shared<EntityData>(eTEAM::user, fused, 1), true, 0);
        PickOwn(refused);
        Press("btnOK");
        See(kTextChooseTarget);
    }
}

TEST_F(TamerSkillTest, APickerWithoutAChoiceAndAFinaleWithoutTargetsEndAtOnce) {
    Record(kFirecracker).skillTarget = eSKILL_TARGET::friend_;
    Record(kGrandFinale).skillFindTarget = eSKILL_FIND_TARGET::none;
    // Announced before the battles run, since the log error is part of the expected course here.
    ExpectError("wrong getTargetList.Count");
    for (Skill skill : {kFirecracker, kGrandFinale}) {
        Begin(skill, kFirstStage);
        Finish();
        EXPECT_TRUE(NextActor());
    }
}

TEST_F(TamerSkillTest, ACreatureBecomesAnotherOrGrowsForGood) {
    // Only the third entry is above 0, which leaves grade 4 as the only result and takes chance
    // out of the test.
    Record(kLuckyDip).valueList = {0, 0, 5};
    Begin(kLuckyDip);
    const int64_t serial = OwnAt(5).GetSlotIdx();
    // Half of the hp is taken first, to show that the share is kept and not the number: the new
    // creature has half of its own maximum.
    OwnAt(5).SetHp(OwnAt(5).GetMaxHp() / 2);
    PickOwn(5);
    Press("btnOK");
    Finish();
    EXPECT_EQ(OwnAt(5).getEntityRecord()->evolutionGrade, 4);
    EXPECT_EQ(OwnAt(5).GetSlotIdx(), serial);
    EXPECT_FLOAT_EQ(OwnAt(5).getHp(), OwnAt(5).GetMaxHp() / 2);

    Begin(kSurpriseEvolution);
    PickOwn(1);
    Press("btnOK");
    Finish();
    EXPECT_EQ(IdAt(1), kGlimmane);
    EXPECT_TRUE(OwnAt(1).isLockEvo);
}

TEST_F(TamerSkillTest, AWaveChangeBringsTheTeamBackAndKeepsTheUses) {
    Record(kSecondWind).valueList[0] = 3;
    Record(kSecondWind).count = 2;
    Begin(kSecondWind, kFirstStage);
    // One creature is dead and another is set for evolution before the skill acts. Afterwards the
    // first must live and have its slot again, and the second must no longer be set.
    own().GetEntity_posIdx(1)->getFsm()->SetState(eENTITY_STATE::death);
    own().SetBattleEvoEntity(own().GetEntity_posIdx(5));
    Finish();
    EXPECT_EQ(own().getCurHP(), own().getTotalHP());
    EXPECT_EQ(hud().quickSlotGroup->GetQuickSlot(0)->getEntity(), own().GetEntity_posIdx(1));
    EXPECT_EQ(own().getBattleEvoEntity(), nullptr);
    EXPECT_EQ(TextOf("tamerQuickSlot/textNeedMp"), "1");
    const size_t enemies = enemy().getEntityList().size();
    Until(IsOver);
    EXPECT_TRUE(logic().isClear);
    // Nothing was killed before the jump, so a higher killCount would mean that a further wave had
    // come.
    EXPECT_LE(static_cast<size_t>(logic().killCount), enemies) << "these enemies were the last wave";
}

TEST_F(TamerSkillTest, TheFinaleWinsOnlyByWipingOutTheLastWave) {
    const struct {
        int32_t wave;
        // Waves count from 0, so 2 is the last one here. Wiping out wave 1 kills all enemies but
        // does not win, and tough enemies survive the finale and the battle is lost.
        bool isTough, isWon;
    } rows[] = {{2, false, true}, {1, false, false}, {2, true, false}};
    for (const auto& row : rows) {
        Begin(kGrandFinale, kFirstStage, {{kGlim, 1, 30}, {kGlim, 2, 30}, {kGlim, 3, 30}});
        logic().SetWave(row.wave);
        if (row.isTough) Toughen();
        Until(IsOver);
        for (Entity* entity : own().getEntityList())
            EXPECT_EQ(entity->getData()->getBattleBuff()->getCount(), 1) << "the bonus lasts for all";
        EXPECT_EQ(logic().isClear, row.isWon);
        EXPECT_EQ(enemy().IsAllDeath(), !row.isTough);
        // The enemies deal no damage at all, as the finale decides the battle before they can act.
        EXPECT_EQ(enemy().battleDmg.GetTotalDmg(), 0);
    }
}

TEST_F(TamerSkillTest, AResizedWindowSendsNobodyHomeWhoActsInTheFinale) {
    Begin(kGrandFinale, kFirstStage);
    const EntityRef actor = own().getEntityList()[0];
    // Waits until the actor has left its place and stands still. A resize while it walks would
    // leave no fixed position to compare.
    Until(
        [&] { return actor->getPos().x != actor->getData()->getSpawnPos().x && actor->getMove()->isStop(); });
    const Vec3 stand = actor->getPos();
    Screen::Set(960, 720, 96);
    Pass(0.1f);
    EXPECT_EQ(actor->getPos(), stand);
}
