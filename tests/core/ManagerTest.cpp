/*
 * Drives the Manager frame by frame and checks what it calls, which scene it opens and what
 * outlives a change of scene. Small subclasses of the screen, the battle and the camera write
 * their calls into one shared list, from which the order within a frame is read. Opening a scene
 * is only a request: the tests run a frame before they look for its objects. The last test leaves
 * the Manager out and checks how SceneLogic handles its clear conditions.
 */
#include "../GameFixture.h"
#include "../battle/BareCreature.h"
#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/StageClear.h"
#include "core/camera/CameraControl.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "core/sound/SoundMgr.h"
#include "engine/core/Routine.h"
#include "net/chat/SocketMgr.h"
#include "state/device/SaveData_Option.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIScene.h"
#include "ui/dialogs/UILoading.h"

namespace {
using Names = std::vector<std::string>;
// Global because the engine creates the classes below itself, leaving no constructor argument to
// pass a list through.
Names g_calls;

class Root : public UIScene {
public:
    void UpdateLogic() override { g_calls.push_back("screen"); }
    void LateUpdateLogic() override { g_calls.push_back("late screen"); }
};
class Battle : public Def2D_SceneLogic {
public:
    // Keeps the start of the real battle from running, so only the update call is seen.
    void OnStart() override {}
    void UpdateLogic() override { g_calls.push_back("battle"); }
};
class View : public CameraControl {
public:
    void UpdateLogic() override { g_calls.push_back("view"); }
    void LateUpdateLogic() override { g_calls.push_back("late view"); }
};

class ManagerTest : public GameFixture {
protected:
    ManagerTest() {
        Write("Scene/LobbyScene", "{'children': [{'name': 'lobby'}]}");
        Write("Scene/IntroScene", "{'children': [{'name': 'intro'}]}");
        Manager::Instance();
        // Lets the Manager have its first frame before the list is emptied, so that tests begin
        // with a clean record.
        app.Step(kFrame);
        g_calls.clear();
    }
    Names Frame() {
        app.Step(kFrame);
        // Returns the calls of this frame and leaves the list empty for the next one.
        return std::exchange(g_calls, {});
    }
    Log::Capture log;
};
}  // namespace

TEST_F(ManagerTest, EachFrameGoesDownInOneOrderToWhatTheSceneRegistered) {
    // The second pass shows that a later scene can register again after the first one has gone.
    for (int scene = 0; scene < 2; ++scene) {
        SceneObject* object = SceneObject::Create("scene");
        // Added in the reverse of the expected order, so the order can't simply come from that of
        // creation.
        object->Add<View>();
        object->Add<Battle>();
        object->Add<Root>();
        SocketMgr::Instance();
        EXPECT_EQ(Frame(), Names({"screen", "battle", "view", "late screen", "late view"}));
        EXPECT_NE(Manager::Instance()->GetSceneLogic(), nullptr) << "the chat is no battle";
        Manager::Instance()->OpenLobbyScene();
        // This frame still belongs to the change of scene; its calls are thrown away.
        Frame();
        EXPECT_EQ(Frame(), Names()) << "the old scene is gone";
        EXPECT_EQ(Manager::Instance()->getUI(), nullptr);
    }
}

TEST_F(ManagerTest, ANewSceneEndsThePauseAndClearsTheBattleAwayButTheIntroDoesNot) {
    Manager* manager = Manager::Instance();
    // A Ref turns false once its object is destroyed, which is how the test sees who survived.
    Ref<EffectMgr> effects = manager->getEffectMgr();
    Ref<SoundMgr> sound = manager->getSoundMgr();
    manager->SetPause(true, true);
    EXPECT_EQ(Define::m_timeScale, 0);

    manager->OpenIntroScene();
    Frame();
    EXPECT_TRUE(Scene::FindPath("intro"));
    EXPECT_TRUE(manager->isPause());
    EXPECT_EQ(Define::m_timeScale, 0);
    EXPECT_TRUE(effects);

    manager->OpenLobbyScene();
    // The effects go at once, before any frame has run, while the pause is checked after the
    // frame. The next getEffectMgr makes a new manager.
    EXPECT_FALSE(effects);
    EXPECT_NE(manager->getEffectMgr(), nullptr);
    Frame();
    EXPECT_TRUE(Scene::FindPath("lobby"));
    EXPECT_FALSE(manager->isPause());
    EXPECT_EQ(Define::m_timeScale, 1);
    EXPECT_TRUE(sound);
    EXPECT_EQ(Manager::Instance(), manager);
}

TEST_F(ManagerTest, AStageOpensTheSceneOfItsKindOfBattle) {
    Write("Scene/TurnPlayScene", "{}");
    Write("Scene/Def2DPlayScene", "{}");
    Write("Scene/Arena", "{}");
    StageRecord lane, ladder;
    lane.stageType = eSTAGE_TYPE::defence;
    ladder.stageType = eSTAGE_TYPE::pvp;
    ladder.path = "Arena";
    Manager* manager = Manager::Instance();
    manager->OpenStage(&lane);
    Frame();
    EXPECT_EQ(Scene::Name(), "Def2DPlayScene");
    manager->OpenStage(&ladder);
    Frame();
    // With a stage passed in, its type picks the scene and its path "Arena" is ignored.
    EXPECT_EQ(Scene::Name(), "TurnPlayScene");
    manager->OpenStage(-1);
    Frame();
    EXPECT_EQ(Scene::Name(), "TurnPlayScene") << "no such stage";
    // Without an argument the last valid stage is used again, and this time its path counts. The
    // failed -1 did not replace it.
    manager->OpenStage();
    Frame();
    EXPECT_EQ(Scene::Name(), "Arena") << "the last stage names its own scene";
}

TEST_F(ManagerTest, AfterAPauseTheGameRunsAtThePlayersSpeed) {
    SaveData_Option::Instance()->gameSpd = 2;
    Manager* manager = Manager::Instance();
    manager->SetPause(true, false);
    manager->SetPause(false, false);
    // Back to the saved speed of 2, not to 1.
    EXPECT_EQ(Define::m_timeScale, 2);
    manager->SetBattlePause(true);
    // A battle pause touches neither the time scale nor the general pause flag.
    EXPECT_EQ(Define::m_timeScale, 2);
    EXPECT_FALSE(manager->isPause());
}

TEST_F(ManagerTest, TheLoadingScreenStaysUntilItsBarIsFull) {
    Manager* manager = Manager::Instance();
    manager->StartRoutine(manager->LoadingGaugeScene("LobbyScene"));
    Wait(1);
    SceneObject* gauge = Scene::FindPath("UILoading(Clone)");
    ASSERT_NE(gauge, nullptr);
    EXPECT_TRUE(Scene::FindPath("lobby")) << "the scene is there long before";
    EXPECT_TRUE(manager->isLoading());
    Wait(0.9f);
    // At 1.9 s the bar is still filling; by 2.1 s the screen has closed itself, so gauge must not
    // be used after the next wait.
    EXPECT_FALSE(gauge->Get<UILoading>()->IsEndLoading());
    Wait(0.2f);
    EXPECT_EQ(Scene::FindPath("UILoading(Clone)"), nullptr);
    EXPECT_FALSE(manager->isLoading());
}

TEST_F(ManagerTest, ABattleCountsFallenMonstersAndAsksItsConditionsInOrder) {
    struct Condition : StageClear {
        void SetEntityDeath(Entity*) override { ++deaths; }
        void UpdateLogic() override { ++updates; }
        int deaths = 0, updates = 0;
    };
    std::shared_ptr<Condition> conditions[3];
    auto* battle = SceneObject::Create("battle")->Add<SceneLogic>();
    for (auto& condition : conditions) battle->AddStageClear(condition = std::make_shared<Condition>());
    // The update stops at the first complete condition: number 0 is updated, 1 is not, and 2 is
    // never reached.
    conditions[1]->m_isComplete = true;
    battle->UpdateStageClear();
    EXPECT_EQ(conditions[0]->updates, 1);
    EXPECT_EQ(conditions[1]->updates + conditions[2]->updates, 0);

    const EntityRecord record;
    for (eTEAM team : {eTEAM::user, eTEAM::monster}) battle->SetDeathNpc(BareCreature(team, &record));
    // Deaths go to all conditions, even those behind a complete one, and for both teams. Only the
    // monster raises killCount.
    EXPECT_EQ(conditions[2]->deaths, 2);
    EXPECT_EQ(battle->killCount, 1);
}
