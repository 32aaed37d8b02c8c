#include "TurnBattleFixture.h"
#include "base/ResUtil.h"
#include "core/SettingData.h"
#include "core/rules/Define.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "screens/battle/fusion/UIEvolve.h"
#include "screens/battle/fusion/UIEvolveDlg.h"
#include "screens/battle/fusion/UIShowEvolDlg.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "screens/battle/shows/UIWaveDlg.h"
#include "screens/battle/widgets/UIAlramDlg.h"
#include "screens/battle/widgets/UIAutoBattle.h"
#include "screens/battle/widgets/UILocker.h"
#include "screens/battle/widgets/UIPointBar.h"
#include "tables/creature/EvoConditionTable.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
class TurnScreenTest : public TurnBattleFixture {
protected:
    static float Fill(const char* name) { return hud().Object()->Find(name)->Get<Image>()->FillAmount(); }
    static bool IsPauseOpen() {
        return UIDialog::IsOpen(UIPopup::Instance()->GetOpenedDlg("UI/Dlg/UIPauseDlg"));
    }

    void WakeFusion(const Team& team) {
        Start(kFirstStage, team);
        Toughen();
        own().SetMp(100);
        Until([] { return hud().evolve->getState() == UIEvolve::eEVOL_STATE::after; });
    }
    void Fuse() {
        WaitFor<UIEvolveDlg>();
        WaitForClosed<UIEvolveDlg>();
    }
    /// Puts a widget on the battle's screen.
    template <class T>
    T& Add() {
        return *ResUtil::CreateUI<T>("UI/Battle/Parts/" + TypeName<T>(), hud().Object());
    }
};
}  // namespace

TEST_F(TurnScreenTest, AutoAndSpeedAreRememberedButNotInTheTutorial) {
    const SaveData_Option& option = *SaveData_Option::Instance();
    Start(kFirstStage);
    Press("btnAuto");
    Press("btnGameSpd");
    Start(kArena);
    EXPECT_TRUE(hud().isAuto());
    EXPECT_EQ(Define::m_timeScale, 2);
    EXPECT_EQ(TextOf("textGameSpd"), "x2");

    Start(kTutorial);
    EXPECT_FALSE(hud().isAuto() || option.isAuto || option.isGameSpd);
    EXPECT_EQ(Define::m_timeScale, 1);
    EXPECT_FALSE(CanPress("btnPause"));
    Back();
    EXPECT_FALSE(IsPauseOpen());
}

TEST_F(TurnScreenTest, TheBackKeyPausesABattleUntilItsResult) {
    Start(kFirstStage);
    NextActor();
    Back();
    ASSERT_TRUE(IsPauseOpen());
    const float health = own().getCurHP() + enemy().getCurHP();
    Pass(5);
    EXPECT_EQ(own().getCurHP() + enemy().getCurHP(), health);
    Back();
    Until(IsOver);
    logic().getFsm()->curState = ePLAY_STATE::result;
    Manager::Instance()->SetPause(true, true);  // keeps the result dialog away
    Back();
    EXPECT_FALSE(IsPauseOpen());
}

TEST_F(TurnScreenTest, TheFirstWaveWaitsForTheStagesStory) {
    Edit(TableMgr::Instance()->stageTable->GetRecord(kFirstStage)).startStory = 1;
    Load(kFirstStage);
    UICutSceneDlg* story = WaitFor<UICutSceneDlg>();
    Pass(5);
    EXPECT_TRUE(enemy().getEntityList().empty());
    story->Close();
    EXPECT_TRUE(NextActor());
}

TEST_F(TurnScreenTest, OnlyACreatureWithAHigherFormIsOfferedToEvolve) {
    constexpr int32_t kHummock = 10023;
    Start(kFirstStage, {{kGlim, 1}, {kHummock, 2}, {kGlimmane, 3}});
    auto isOffered = [](int32_t cell) { return hud().quickSlotGroup->GetQuickSlot(cell)->CheckEvolEffect(); };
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
    for (Entity* entity : own().getEntityList()) places.push_back(entity->getData()->posSlotIdx);
    EXPECT_EQ(places, (std::vector{1, 3, 5})) << "the skill bar sorts the team itself";

    Manager::Instance()->SetPause(true, true);
    OwnAt(5).AddHp(-own().getTotalHP() / 4);
    Pass(1);
    EXPECT_NEAR(Fill("userBar"), 0.75f, 0.01f);
    Manager::Instance()->SetPause(false, true);

    Until([] { return Shown<UIWaveDlg>(); });
    Pass(1.2f);
    EXPECT_EQ(hud().Object()->Find("sliderWave")->Get<Slider>()->Value(), 1);
    EXPECT_EQ(FindAll("attchWave/clear").size(), 1u);
    EXPECT_EQ(Fill("enemyBar"), 1);
}

TEST_F(TurnScreenTest, AGuildRaidShowsPointsInPlaceOfBarsAndWaves) {
    Start(kGuildRaid);
    EXPECT_FALSE(IsShown("hpBar") || IsShown("sliderWave") || IsShown("autoBattle"));
    Until([] { return own().battleDmg.GetTotalDmg() > 0; });
    UntilState(State::turnDebuff);
    Pass(0.6f);
    EXPECT_NE(TextOf("showPoint"), "0");
}

TEST_F(TurnScreenTest, AFusionMakesOneCreatureOfTheLowestLevel) {
    WakeFusion({{kGlimmer, 1, 12}, {kTuffelle, 5, 7}, {kBoldo, 9, 20}});
    Manager::Instance()->SetPause(true, true);
    for (bool isArmed : {true, false, true}) {
        Press("btnEvolve");
        EXPECT_EQ(hud().evolve->isUse(), isArmed);
    }
    Manager::Instance()->SetPause(false, true);
    Fuse();
    ASSERT_EQ(own().getEntityList().size(), 2u);
    const EntityData& fused = *own().GetEntity(kGlimmane)->getData();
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
    Press("btnEvolve");
    EXPECT_TRUE(Manager::Instance()->isPause());
    Press("UIShowEvolDlg/btnClose");
    EXPECT_FALSE(Manager::Instance()->isPause() || hud().evolve->isUse());

    own().AddLv(4);
    Press("btnEvolve");
    own().SetMp(own().getMaxMp());
    Press("UIShowEvolDlg/list/#1");
    Fuse();
    ASSERT_EQ(own().getEntityList().size(), 1u);
    EXPECT_TRUE(own().GetEntity(kTuffelune));
    EXPECT_EQ(own().getMp(), own().getMaxMp() - 100);
}

TEST_F(TurnScreenTest, FusionsOfOneAndOfFiveWork) {
    EvoConditionRecord& fusion = Edit(TableMgr::Instance()->evoConditionTable->GetRecord(1));
    for (const std::vector<int32_t>& parts :
         {std::vector{kGlim}, std::vector{kGlim, kTuffet, kBoldo, 10022, 10042}}) {
        fusion.needZibbetList = parts;
        Team team;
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
    repeat.OnClick_check();
    run(20);
    EXPECT_EQ(restarts, 1);
}

TEST_F(TurnScreenTest, SmallWidgetsWriteTheirValues) {
    Load(kArena);
    Manager::Instance()->SetPause(true, true);
    UILocker& locker = Add<UILocker>();
    for (auto [seconds, text] : {std::pair{75.0f, "1:15"}, {5.5f, "5"}, {600.0f, "10:00"}}) {
        locker.SetCoolTimeAmount(seconds, 600);
        EXPECT_EQ(TextOf("UILocker"), text);
    }
    locker.UpdateLocker(1, 600, true);
    EXPECT_FALSE(CanPress("btnLocked"));
    locker.UpdateLocker(0, 600, true);
    EXPECT_FALSE(locker.Is_Locked());

    UIPlayInfo& info = Add<UIPlayInfo>();
    for (auto [seconds, text] : {std::pair{3725.0f, "01:02"}, {59.0f, "59"}, {61.0f, "01:01"}}) {
        info.SetTime(seconds);
        EXPECT_EQ(TextOf("textRemainTime"), text);
    }
    info.playerHp->barType = UIPointBar::BarTextType::percent;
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
