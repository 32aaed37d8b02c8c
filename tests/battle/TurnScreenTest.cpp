/*
 * Drives the screen of a turn-based battle by pressing, holding and going back, then reads its
 * widgets, the saved options and the teams. A test sets up its team and table data, starts a
 * stage, steps the game until a state or dialog arrives, and compares. Tables, options, the pause
 * flag and the time scale are reached through singletons and statics, so data has to be edited
 * before the stage that reads it is loaded. Many tests pause the battle with SetPause, so that no
 * turn changes the numbers while widgets are pressed or read.
 */
#include <set>

#include "TurnBattleFixture.h"
#include "base/ResUtil.h"
#include "core/SettingData.h"
#include "core/rules/Define.h"
#include "engine/gfx/Camera.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "screens/battle/fusion/UIEvolve.h"
#include "screens/battle/fusion/UIEvolveDlg.h"
#include "screens/battle/fusion/UIShowEvolDlg.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "screens/battle/hud/UITamerQuickSlot.h"
#include "screens/battle/shows/UIWaveDlg.h"
#include "screens/battle/widgets/UIAlramDlg.h"
#include "screens/battle/widgets/UIAutoBattle.h"
#include "screens/battle/widgets/UILocker.h"
#include "screens/battle/widgets/UIPlayInfo.h"
#include "screens/battle/widgets/UIPointBar.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "state/creature/SaveData_Tamer.h"
#include "tables/creature/EvoConditionTable.h"
#include "tables/creature/PotencyTable.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/panels/UIPanelHp.h"

namespace {
constexpr int32_t kTextAskGiveUp = 1033;

class TurnScreenTest : public TurnBattleFixture {
protected:
    // Gives the drawn share of a picture, from 0 for nothing to 1 for the whole. The name must
    // belong to an object with an Image under the battle's screen, as neither is checked before
    // use.
    static float Fill(const char* name) { return hud().Object()->Find(name)->Get<Image>()->FillAmount(); }
    static bool IsPauseOpen() {
        return UIDialog::IsOpen(UIPopup::Instance()->GetOpenedDlg("UI/Dlg/UIPauseDlg"));
    }

    // Brings the battle to the point where a fusion can be ordered. The team has to contain the
    // parts of a fusion, and the 100 Mp set here is exactly the price of one, so the evolve button
    // reaches its after state and the wait ends.
    void WakeFusion(const Team& team) {
        Start(kFirstStage, team);
        Toughen();
        own().SetMp(100);
        Until([] { return hud().evolve->getState() == UIEvolve::eEVOL_STATE::after; });
    }
    // Waits out the fusion that a test has armed. The dialog is still there when it starts to
    // close, so a second wait follows for its end, and the team should be read only after this
    // returns. The battle must not be paused when it is called.
    void Fuse() {
        const UIEvolveDlg* show = WaitFor<UIEvolveDlg>();
        WaitUntil("the show to fade, with the fusion done", [&] { return show->IsClosing(); });
        WaitForClosed<UIEvolveDlg>();
    }
    /// Puts a widget on the battle's screen.
    template <class T>
    T& Add() {
        // The resource path is built from the type's name, so Add<UILocker>() loads
        // "UI/Battle/Parts/UILocker". A widget can be added this way only if its resource is named
        // like its class. The result is dereferenced at once, so the resource must exist.
        return *ResUtil::CreateUI<T>("UI/Battle/Parts/" + TypeName<T>(), hud().Object());
    }
};
}  // namespace

TEST_F(TurnScreenTest, AutoAndSpeedAreRememberedButNotInTheTutorial) {
    // The reference is bound once and read again after each ReloadFiles, so it relies on a reload
    // filling the same object in place and not replacing it.
    const SaveData_Option& option = *SaveData_Option::Instance();
    Start(kFirstStage);
    Press("btnAuto");
    ReloadFiles();
    EXPECT_TRUE(option.isAuto);
    Press("btnGameSpd");
    ReloadFiles();
    // The arena is a fresh screen, so automatic play and double speed can only come from the
    // options that were just read back.
    Start(kArena);
    EXPECT_TRUE(hud().isAuto());
    EXPECT_EQ(Define::m_timeScale, 2);
    EXPECT_EQ(TextOf("textGameSpd"), "x2");

    // The saved flags are checked beside the screen: entering the tutorial switches the options
    // themselves off, and does not merely ignore them. The time scale falls from 2 to 1 with them.
    Start(kTutorial);
    EXPECT_FALSE(hud().isAuto() || option.isAuto || option.isGameSpd);
    EXPECT_EQ(Define::m_timeScale, 1);
    for (const char* button : {"btnPause", "btnAuto", "btnGameSpd"}) EXPECT_FALSE(CanPress(button));
    Back();
    EXPECT_FALSE(IsPauseOpen());
}

TEST_F(TurnScreenTest, TheBackKeyPausesABattleUntilItsResult) {
    Start(kFirstStage);
    NextActor();
    Back();
    ASSERT_TRUE(IsPauseOpen());
    // Adding both sides gives one number that a hit on either would lower, so an unchanged sum
    // after five seconds shows that the fight stood still.
    const float health = own().getCurHP() + enemy().getCurHP();
    Pass(5);
    EXPECT_EQ(own().getCurHP() + enemy().getCurHP(), health);
    Press("btnAbandonment");
    See(kTextAskGiveUp);
    // Back peels off one layer at a time: the first press closes only the question and leaves the
    // pause dialog open, and the second closes the pause dialog, after which the battle can run to
    // its end.
    Back();
    EXPECT_FALSE(Sees(kTextAskGiveUp));
    EXPECT_TRUE(IsPauseOpen() && Manager::Instance()->isPause());
    Back();
    Until(IsOver);
    // The state is written by hand, so that Back is pressed in the result state with no dialog on
    // top to take the key.
    logic().getFsm()->curState = ePLAY_STATE::result;
    Manager::Instance()->SetPause(true, true);  // keeps the result dialog away
    Back();
    EXPECT_FALSE(IsPauseOpen());
}

TEST_F(TurnScreenTest, BarsStayOverTheirCreaturesThoughTheWindowIsResizedInAPause) {
    Start(kFirstStage);
    UntilState(State::turnEnd);
    Manager::Instance()->SetPause(true, true);
    const float place = own().Object()->Position().x;
    Screen::Set(960, 720, 96);
    Pass(0.2f);
    // A precondition for the loop below: the creatures must really have moved with the new window
    // shape, or bars that never moved would pass as well.
    EXPECT_GT(own().Object()->Position().x, place);
    for (PlayTurnPosGroup* side : {&own(), &enemy()})
        for (Entity* entity : side->getEntityList()) {
            const SceneObject& bar = *entity->getPanel()->getHpPanel()->Object();
            // The bar and the model can be drawn by different cameras, so their world positions
            // are not comparable. Both are turned into window pixels first and may differ by one
            // pixel across.
            EXPECT_NEAR(Camera::OfLayer(bar.Layer())->WorldToScreen(bar.Position()).x,
                        Camera::Main()->WorldToScreen(entity->getModel()->GetDummyPos(eDUMMY::hud)).x, 1);
        }
}

TEST_F(TurnScreenTest, ThePauseExplainsTheTamersSkillEvenIfABagAloneIsWorn) {
    constexpr int32_t kGrandFinale = 8008;
    SampleBattle::SetTamerSkill(kGrandFinale);
    auto& worn = SaveData_Tamer::Instance()->GetSelectTamerData()->equipItemSlot;
    // `worn` is a reference, so this exchanges the first two slots of the saved equipment itself.
    // It has to happen before Start, so that the battle begins with them exchanged and the pause
    // must still find the skill's text.
    std::swap(worn[0], worn[1]);
    Start(kFirstStage);
    Press("btnPause");
    See(TableMgr::Instance()->skillTable->GetRecord(kGrandFinale)->GetDest(1));
}

TEST_F(TurnScreenTest, TheFirstWaveWaitsForTheStagesStory) {
    // The record is changed in the table itself, so this must come before Load, which begins the
    // stage with the story.
    Edit(TableMgr::Instance()->stageTable->GetRecord(kFirstStage)).startStory = 1;
    Load(kFirstStage);
    UICutSceneDlg* story = WaitFor<UICutSceneDlg>();
    Pass(5);
    // Five seconds without a single enemy show that the wave is not even created while the story
    // is open. Closing the story is what lets an actor come up.
    EXPECT_TRUE(enemy().getEntityList().empty());
    story->Close();
    EXPECT_TRUE(NextActor());
}

TEST_F(TurnScreenTest, OnlyACreatureWithAHigherFormIsOfferedToEvolve) {
    Start(kFirstStage, {{kGlim, 1}, {kHummock, 2}, {kGlimmane, 3}});
    auto isOffered = [](int32_t cell) { return hud().quickSlotGroup->GetQuickSlot(cell)->CheckEvolEffect(); };
    // The gauge has to hold 100: at 99 even cell 0 is not offered. At 100 it is, while cells 1 and
    // 2 stay without an offer because of their creatures. Picking the creature at place 2 then
    // withdraws the offer from cell 0.
    own().SetMp(99);
    EXPECT_FALSE(isOffered(0));
    own().SetMp(100);
    EXPECT_EQ(std::tuple(isOffered(0), isOffered(1), isOffered(2)), std::tuple(true, false, false));
    own().SetBattleEvoEntity(own().GetEntity_posIdx(2));
    EXPECT_FALSE(isOffered(0)) << "another is picked already";
}

TEST_F(TurnScreenTest, GaugesFollowHealthAndWaves) {
    Start(kFirstStage, {{kGlimmane, 5, 50}, {kGlim, 1}, {kGlim, 3}});
    EXPECT_EQ(FindAll("attchWave/iconBoss").size(), 1u);
    std::vector<int32_t> places;
    // The team was given in the order 5, 1, 3, and the list must still run 1, 3, 5 after the
    // screen has been built. Sorting the skill bar must therefore not reorder the team's own list.
    for (Entity* entity : own().getEntityList()) places.push_back(entity->getData()->posSlotIdx);
    EXPECT_EQ(places, (std::vector{1, 3, 5})) << "the skill bar sorts the team itself";

    Manager::Instance()->SetPause(true, true);
    // A quarter of the whole team's health is taken from one creature, which must own at least
    // that much for the bar to come to 0.75. That is why the one at place 5 has level 50. The
    // second that follows lets the bar move, even in the pause.
    OwnAt(5).AddHp(-own().getTotalHP() / 4);
    Pass(1);
    EXPECT_NEAR(Fill("userBar"), 0.75f, 0.01f);
    Manager::Instance()->SetPause(false, true);

    Until([] { return Shown<UIWaveDlg>(); });
    Pass(1.2f);
    // One wave is behind: the slider stands at 1, a single wave mark is cleared, and the enemy bar
    // is full again for the side that has just come.
    EXPECT_EQ(hud().Object()->Find("sliderWave")->Get<Slider>()->Value(), 1);
    EXPECT_EQ(FindAll("attchWave/clear").size(), 1u);
    EXPECT_EQ(Fill("enemyBar"), 1);
}

TEST_F(TurnScreenTest, HoldingASkillDescribesIt) {
    SampleBattle::SetTamerSkill(8001);
    Start(kFirstStage, {{kGlim, 1, 20, 5}});
    Toughen();
    const std::pair<const char*, UISkillButton*> buttons[] = {
        {"quickSlotGroup/#0", hud().quickSlotGroup->GetQuickSlot(0)},
        {"tamerQuickSlot", hud().tamerQuickSlot}};
    for (const auto& [path, button] : buttons) {
        // Mp is emptied before each hold, so the description has to appear even when there is none
        // to spend on the skill.
        own().SetMp(0);
        Hold(path, 0.7f);
        WaitFor<UISkillInfoDlg>();
        See(button->getSkillData()->getSkillRecord()->getName());
        Press("UISkillInfoDlg/btnClose");
        WaitForClosed<UISkillInfoDlg>();
    }
    // The dialog is opened once more to show that the end of the battle closes it without a press
    // of its button.
    Hold("tamerQuickSlot", 0.7f);
    WaitFor<UISkillInfoDlg>();
    logic().EndBattle(false);
    WaitForClosed<UISkillInfoDlg>();
}

TEST_F(TurnScreenTest, HealthStaysInViewWhileTheBarsOverTheCreaturesAreHidden) {
    Start(kFirstStage, {{kGlim, 1, 20, 5}});
    Toughen();
    const UIPanelHp& bar = *own().GetEntity_posIdx(1)->getPanel()->getHpPanel();
    OwnAt(1).SetHp(OwnAt(1).GetMaxHp() / 2);
    hud().quickSlotGroup->GetQuickSlot(0)->OnClick();
    UntilState(State::turnAttack);
    EXPECT_TRUE(bar.content->IsActive()) << "it fades";
    Pass(1);
    // Guards the next check: had the attack ended within that second, the bar would be back and
    // its state would say nothing about hiding.
    ASSERT_EQ(logic().battleFsm->curState, State::turnAttack);
    EXPECT_FALSE(bar.content->IsActive());
    EXPECT_NEAR(FindAll("quickSlotGroup/health/imgHp").at(0)->Get<Image>()->FillAmount(), 0.5f, 0.01f);
    // The strip for this creature may stand anywhere in the row, so one that is half full is
    // enough.
    EXPECT_TRUE(std::ranges::any_of(FindAll("atkSpdGroup/health/imgHp"), [](SceneObject* strip) {
        return std::abs(strip->Get<Image>()->FillAmount() - 0.5f) < 0.01f;
    }));
    UntilState(State::turnDebuff);
    EXPECT_TRUE(bar.content->IsActive());
}

TEST_F(TurnScreenTest, EveryActiveSkillDoesSomethingAndLeavesTheViewAsItWas) {
    // Takes a snapshot of what a skill can change: the health of each side and the number of buffs
    // on both. Comparing two snapshots notices a hit, a healing or a buff without knowing which of
    // them the skill brings.
    auto field = [] {
        int buffs = 0;
        for (PlayTurnPosGroup* side : {&own(), &enemy()})
            for (Entity* entity : side->getEntityList())
                buffs += entity->getData()->getBattleBuff()->getCount();
        return std::tuple(own().getCurHP(), enemy().getCurHP(), buffs);
    };
    std::set<int32_t> seen;
    for (const EntityRecord* creature : TableMgr::Instance()->entityTable->getRecordList()) {
        const SkillRecord* skill = creature->GetSkill(eSKILL_TYPE::active);
        // The order of the conditions matters: a skill is noted as seen only once its creature is
        // shown and has one, so a hidden creature cannot use up a skill that a shown one shares.
        // insert reports false for an index already in the set, which skips the repeat.
        if (!creature->isShow || !skill || !seen.insert(skill->index).second) continue;
        SCOPED_TRACE(skill->getName());
        Start(kFirstStage, {{creature->index, 5, 20, 5}});
        ASSERT_TRUE(own().GetEntity_posIdx(5)) << "no template " << creature->path;
        Toughen();
        // Half health leaves room for a healing to show. This and the Mp must be set before the
        // snapshot, or the setup itself would count as the skill's effect.
        OwnAt(5).SetHp(OwnAt(5).GetMaxHp() / 2);
        own().SetMp(100);
        const auto before = field();
        const Camera& camera = *Camera::Main();
        const float size = camera.OrthographicSize();
        hud().quickSlotGroup->GetQuickSlot(0)->OnClick();
        Until([&] { return field() != before; }, 10);
        EXPECT_EQ(logic().getSelect(), own().GetEntity_posIdx(5));
        Pass(0.2f);
        Picture(skill->getName());
        Until([] { return logic().battleFsm->curState == State::turnStart; });
        // The zoom must return to exactly the size it had before the click, and the screen's
        // widgets must be back, within 0.6 seconds of the next turn's start.
        Until([&] { return camera.OrthographicSize() == size && hud().isUIShow(); }, 0.6f);
    }
    // Keeps the test from passing when the filter above lets too few skills through.
    EXPECT_GT(seen.size(), 10u);
}

TEST_F(TurnScreenTest, ABossWearsItsAuraAndCreaturesTheirStatusesAndBuffSigns) {
    constexpr int32_t kBossStage = 10110;
    Start(kBossStage, {{kGlim, 1, 50}, {kGlim, 3, 50}, {kGlim, 5, 50}, {kGlim, 7, 50}, {kGlim, 9, 50}});
    Until([] { return Shown<UIWaveDlg>(); });
    const eSTAT statuses[] = {eSTAT::stun, eSTAT::burn, eSTAT::poison, eSTAT::targeting, eSTAT::invincible};
    for (size_t i = 0; i < std::size(statuses); ++i) {
        // The loop index picks both the status and the creature, so the team needs at least as
        // many members as there are statuses; at() throws otherwise. Creatures 0, 2 and 4 also get
        // a buff and 1 and 3 a debuff, so both kinds of sign are on view.
        BuffStatGroup& buffs = *own().getEntityList().at(i)->getData()->getBattleBuff();
        buffs.AddBuff({ePOTENCY_TYPE::debuff, statuses[i], 0, 3});
        buffs.AddBuff({i % 2 ? ePOTENCY_TYPE::debuff : ePOTENCY_TYPE::buff, eSTAT::atk, 1, 3});
    }
    Until([] { return logic().getFsm()->nextState == ePLAY_STATE::play; });
    Picture("statuses");
    for (Entity* entity : own().getEntityList()) {
        EXPECT_TRUE(entity->getModel()->GetEffect(EntityModel::eFX_TYPE::buff));
        EXPECT_TRUE(entity->getPanel()->getHpPanel()->efTr->GetInTree<UIBattleBuffSlot>(false));
    }
    EXPECT_TRUE(std::ranges::any_of(enemy().getEntityList(), [](Entity* entity) {
        return entity->getModel()->GetEffect(EntityModel::eFX_TYPE::boss) != nullptr;
    }));
}

TEST_F(TurnScreenTest, AGuildRaidShowsPointsInPlaceOfBarsAndWaves) {
    Start(kGuildRaid);
    EXPECT_FALSE(IsShown("hpBar") || IsShown("sliderWave") || IsShown("autoBattle"));
    // The text would still be "0" before the first damage, so the test waits for some, then for
    // the end of the attack and a little longer for the counter.
    Until([] { return own().battleDmg.GetTotalDmg() > 0; });
    UntilState(State::turnDebuff);
    Pass(0.6f);
    EXPECT_NE(TextOf("showPoint"), "0");
}

TEST_F(TurnScreenTest, AFusionMakesOneCreatureOfTheLowestLevel) {
    WakeFusion({{kGlimmer, 1, 12}, {kTuffelle, 5, 7}, {kBoldo, 9, 20}});
    Manager::Instance()->SetPause(true, true);
    // Each press flips the order: on, off, on. The odd number of presses leaves it armed for Fuse,
    // and the pause keeps the fusion from starting in between.
    for (bool isArmed : {true, false, true}) {
        Press("btnEvolve");
        EXPECT_EQ(hud().evolve->isUse(), isArmed);
    }
    Manager::Instance()->SetPause(false, true);
    Fuse();
    ASSERT_EQ(own().getEntityList().size(), 2u);
    const EntityData& fused = *own().GetEntity(kGlimmane)->getData();
    // 7 is the lowest of the levels 12, 7 and 20. The new creature also starts with full health,
    // and the 100 Mp from WakeFusion are spent to 0.
    EXPECT_EQ(fused.getLevel(), 7);
    EXPECT_EQ(fused.getHp(), fused.GetMaxHp());
    EXPECT_EQ(own().getMp(), 0);
    EXPECT_EQ(hud().quickSlotGroup->GetQuickSlot(0)->getEntity(), own().GetEntity(kGlimmane));
    EXPECT_FALSE(hud().quickSlotGroup->GetQuickSlot(1)->isOpen());
    EXPECT_TRUE(NextActor());
    EXPECT_FALSE(IsShown("btnEvolve"));
}

TEST_F(TurnScreenTest, APickedFusionCostsWhatTheFirstWouldAndTheChoiceAlwaysResumes) {
    WakeFusion({{kGlimmer, 1}, {kTuffelle, 5}, {kBoldarok, 9}});
    // Here the button opens a list to choose from. Back must not dismiss it, so the battle is
    // still paused after two presses; its own close button resumes the battle with nothing armed.
    Press("btnEvolve");
    Back();
    Pass(1);
    Back();
    Pass(1);
    EXPECT_TRUE(Manager::Instance()->isPause());
    Press("UIShowEvolDlg/btnClose");
    EXPECT_FALSE(Manager::Instance()->isPause() || hud().evolve->isUse());

    own().AddLv(4);
    Manager::Instance()->SetPause(true, true);
    // Pick 0 arms a fusion, pick 1 replaces it, pick 1 again takes it back, and a last pick 1 arms
    // it for good. The fusion that runs is therefore the second of the list, which makes
    // kTuffelune.
    for (const auto& [pick, isArmed] : {std::pair{0, true}, {1, true}, {1, false}, {1, true}}) {
        Press("btnEvolve");
        own().SetMp(own().getMaxMp());
        Press(Format("UIShowEvolDlg/list/#{0}", pick));
        EXPECT_EQ(hud().evolve->isUse(), isArmed) << "the same pick again takes it back";
        // A choice resumes the battle, so it is paused again before the next round; otherwise the
        // armed fusion would begin.
        Manager::Instance()->SetPause(true, true);
    }
    Manager::Instance()->SetPause(false, true);
    Fuse();
    ASSERT_EQ(own().getEntityList().size(), 1u);
    EXPECT_TRUE(own().GetEntity(kTuffelune));
    EXPECT_EQ(own().getMp(), own().getMaxMp() - 100);
}

TEST_F(TurnScreenTest, FusionsOfOneAndOfFiveWork) {
    EvoConditionRecord& fusion = Edit(TableMgr::Instance()->evoConditionTable->GetRecord(1));
    for (const std::vector<int32_t>& parts :
         {std::vector{kGlim}, std::vector{kGlim, kTuffet, kBoldo, 10022, 10042}}) {
        // The same record is rewritten in each round, so one fusion is tried with a single part
        // and then with five. It must be changed before WakeFusion starts the battle.
        fusion.needZibbetList = parts;
        Team team;
        // The size is read before the member is added, so the places run 1, 2, 3 and so on.
        for (int32_t id : parts) team.push_back({id, static_cast<int32_t>(team.size()) + 1});
        WakeFusion(team);
        Press("btnEvolve");
        Fuse();
        EXPECT_EQ(own().getEntityList().size(), 1u);
        EXPECT_TRUE(own().GetEntity(kGlimmane));
    }
}

TEST_F(TurnScreenTest, TheRepeatSwitchCountsDownUnlessItIsTurnedOff) {
    Start(kFirstStage);
    Press("autoBattle/btnCheck");
    EXPECT_TRUE(Manager::Instance()->settingData->isAutoBattle);
    UIAutoBattle& repeat = *Shown<UIAutoBattle>();
    int restarts = 0;
    // Steps the game by a quarter second and then the switch by hand. Five frames are 1.25
    // seconds, when the text says 4; twenty more make 6.25, by which time the callback has run
    // once.
    auto run = [&](int frames) {
        for (; frames > 0; --frames) app.Step(0.25f), repeat.UpdateLogic();
    };
    repeat.Open([&] { ++restarts; });
    run(5);
    EXPECT_EQ(TextOf("textReStartTime"), "4");
    run(20);
    EXPECT_EQ(restarts, 1);

    Manager::Instance()->SetPause(true, true);
    repeat.Open([&] { ++restarts; });
    run(5);
    // Turned off after 1.25 seconds, the countdown must not finish: the count stays at 1 though
    // the same 6.25 seconds go by.
    repeat.OnClick_check();
    run(20);
    EXPECT_EQ(restarts, 1);
}

TEST_F(TurnScreenTest, SmallWidgetsWriteTheirValues) {
    Load(kArena);
    Manager::Instance()->SetPause(true, true);
    UILocker& locker = Add<UILocker>();
    // Whole minutes and two-digit seconds are written from a minute on, and bare seconds below it
    // with the fraction dropped: 75 gives 1:15 and 5.5 gives 5.
    for (auto [seconds, text] : {std::pair{75.0f, "1:15"}, {5.5f, "5"}, {600.0f, "10:00"}}) {
        locker.SetCoolTimeAmount(seconds, 600);
        EXPECT_EQ(TextOf("UILocker"), text);
    }
    locker.UpdateLocker(1, 600, true);
    EXPECT_FALSE(CanPress("btnLocked"));
    locker.UpdateLocker(0, 600, true);
    EXPECT_FALSE(locker.Is_Locked());

    UIPlayInfo& info = Add<UIPlayInfo>();
    // The two largest units are shown: 3725 seconds are 1 hour, 2 minutes and 5 seconds, written
    // 01:02, while 61 seconds give 01:01 as minutes and seconds.
    for (auto [seconds, text] : {std::pair{3725.0f, "01:02"}, {59.0f, "59"}, {61.0f, "01:01"}}) {
        info.SetTime(seconds);
        EXPECT_EQ(TextOf("textRemainTime"), text);
    }
    info.playerHp->barType = UIPointBar::BarTextType::percent;
    // A maximum of 0 must give 0% and not a division by zero.
    info.playerHp->SetBarAmount(0, 0);
    EXPECT_EQ(TextOf("playerHp"), "0%");
    info.playerHp->ChangeBarAmount(1, 3);
    info.playerHp->ChangeBarAmount(2, 3);
    EXPECT_EQ(TextOf("playerHp"), "33%") << "it takes the next value when the bars rest";

    UIPopup::Instance()->GetDlg<UIAlramDlg>("UI/Dlg/UIAlramDlg")->Open("Hello", 2);
    Pass(2);
    EXPECT_TRUE(Sees("Hello"));
    Pass(1.5f);
    EXPECT_FALSE(Shown<UIAlramDlg>());
}
