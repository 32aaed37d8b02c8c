#include <set>

#include "../startup/IntroFixture.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/GameText.h"
#include "net/channel/PacketData.h"
#include "screens/battle/result/UIBattleResultDlg_Renew.h"
#include "screens/battle/result/UIResultDlg.h"
#include "screens/battle/result/UITamerLvUpDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/stage/adventure/UIAdventureDlg.h"
#include "state/account/SaveData_User.h"
#include "state/device/SaveData_Deck.h"
#include "state/device/SaveData_Option.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/stage/StageTable.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/cutscene/UICutScenePage.h"
#include "ui/cutscene/UICutScenePageEvent.h"

namespace {
constexpr int32_t kTextAskName = 1019;
constexpr int32_t kFirstStage = 10101, kLastStep = 6;
}  // namespace

/// A player who knows nothing, and only does what the screen asks for. The screen is the narrowest, where
/// a hint most easily covers a control.
class TutorialJourney : public IntroFixture {
protected:
    TutorialJourney() : IntroFixture(Narrow()) {}

    static AppOptions Narrow() {
        AppOptions options;
        options.width = 960;
        return options;
    }

    void StartTheProgram() {
        Manager::Instance()->OpenScene("IntroScene");
        Pass(0.5f);
        if (!std::exchange(m_hasDownloaded, true)) Confirm(kTextAskDownload);
        Press("btnStart");
    }

    /// Does the one thing that the screen asks for, or waits a moment. Fails at a page whose target is
    /// missing.
    void DoAsTold() {
        const UICutScenePage* page = Shown<UICutScenePage>();
        if (IsShown("UINicknameDlg") && !IsShown("UICutSceneDlg/btnNext")) {
            Type("nickname", "Momo");
            Press("btnCreate");
            Confirm(kTextAskName);
        } else if (IsShown("UITutorialGachaSendDlg")) {
            Tap("BtnContinue");
        } else if (IsShown("UIGachaRewardDlg")) {
            if (IsShown("btnCenter")) Tap("btnCenter");
        } else if (IsShown("UIAttendanceDlg")) {
            if (IsShown("btnReward")) Tap("btnReward");
        } else if (IsShown("UIDetailDlg") || IsShown("UIRewardListDlg")) {
            Back();
        } else if (Shown<UITamerLvUpDlg>()) {
            Press("UITamerLvUpDlg/btnOk");
        } else if (page && !page->getPageData().eventList.empty()) {
            PressEvent(page->getPageData().eventList.front());
        } else if (IsShown("nextMark") && IsShown("UICutSceneDlg/btnNext")) {
            Press("UICutSceneDlg/btnNext");
        } else if (!page && IsShown("UIBattleResultDlg_Renew/btnEnter")) {
            Press("UIBattleResultDlg_Renew/btnEnter");
            WaitFor<UILobbyScene>();
        }
        Glance();
    }

    void PressEvent(const CutScenePageEvent& event) {
        if (event.targetPath.empty()) return Press("UICutScenePageEvent/btnClick");
        const SceneObject* copy = Shown<UICutScenePageEvent>()->getCopy();
        if (!copy || !copy->IsActive()) throw std::runtime_error("the screen lacks " + event.targetPath);
        m_targetsFound.insert(event.targetPath);
        Press("attachBtn/" + copy->Name());
    }

    /// Lets a moment pass, and keeps a picture now and then while nothing is pressed.
    void Glance() {
        Pass(0.25f);
        if (++m_glances % 12 == 0) Picture("watching");
    }

    void FollowUntil(const std::function<bool()>& done) {
        for (int steps = 0; steps < 800; ++steps) {
            if (done()) return;
            DoAsTold();
        }
        WaitUntil("the tutorial to lead on", done, 0);
    }
    bool IsTutorialOver() { return account().tutorialStep == kLastStep && !Shown<UICutSceneDlg>(); }

    /// Takes the gifts that greet a player in the lobby, and walks to the chapter's map unless it is open.
    void GoToTheMap() {
        for (int steps = 0; steps < 40; ++steps) DoAsTold();
        if (Shown<UIAdventureDlg>()) return;
        Press("btnAdventure");
        Press("btnAdvent");
    }

    /// From the chapter's map to the end of the battle.
    void Fight(const std::string& stage) {
        Press(stage);
        Press("BtnStart");
        WaitFor<Turn2D_SceneLogic>();
        WaitUntil(
            "the result", [] { return Shown<UIResultDlg>(); }, 300);
    }
    void CollectRewards() {
        FollowUntil([] { return Shown<UIAdventureDlg>(); });
    }

    std::set<std::string> m_targetsFound;

private:
    bool m_hasDownloaded = false;
    int m_glances = 0;
};

TEST_F(TutorialJourney, ANewPlayerIsLedFromTheFirstStartToTheThirdStage) {
    PlayedBefore();
    StartTheProgram();
    FollowUntil([&] { return IsTutorialOver(); });
    EXPECT_EQ(account().creatures.size(), 3);
    EXPECT_EQ(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy)->GetEntityCount(), 3);

    for (const CutSceneRecord* script : TableMgr::Instance()->cutsceneTable->getRecordList())
        for (const CutScenePage& page : script->pageList)
            for (const CutScenePageEvent& event : page.eventList)
                EXPECT_TRUE(event.targetPath.empty() || m_targetsFound.contains(event.targetPath))
                    << "script " << script->index << " never pointed at " << event.targetPath;

    GoToTheMap();
    for (const char* stage : {"stage2", "stage3"}) {
        Fight(stage);
        CollectRewards();
    }
    EXPECT_TRUE(SaveData_Stage::Instance()->IsClearStage(kFirstStage + 2));
    ExpectInStep();
}

/// What outlasts the program is the step and the team, so it is closed once in each state of those, in the
/// lobby and in a battle.
TEST_F(TutorialJourney, ClosingTheProgramAnywhereNeverStrandsThePlayer) {
    PlayedBefore();
    StartTheProgram();
    std::set<std::tuple<int32_t, int32_t, bool>> closedAt;
    const auto isNewState = [&] {
        if (!Shown<UICutScenePage>()) return false;
        const int32_t team =
            SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy)->GetEntityCount();
        return closedAt.emplace(account().tutorialStep, team, Turn2D_SceneLogic::instance() != nullptr)
            .second;
    };
    const auto isAlone = [&] { return Shown<UILobbyScene>() && !Shown<UICutSceneDlg>(); };

    for (bool hasClosed = true; hasClosed;) {
        FollowUntil([&] { return (hasClosed = isNewState()) || (account().tutorialStep >= 5 && isAlone()); });
        if (hasClosed) StartTheProgram();
    }
    EXPECT_GE(closedAt.size(), 8);
    EXPECT_EQ(account().creatures.size(), 3);

    // The first stage was left unfinished. The team stands, and the guide returns after the victory.
    GoToTheMap();
    Fight("stage1");
    FollowUntil([&] { return IsTutorialOver(); });
    ExpectInStep();
}

TEST_F(TutorialJourney, TheGuideNeverCoversTheQuestionThatItWaitsFor) {
    PlayedBefore();
    StartTheProgram();
    FollowUntil([] { return Turn2D_SceneLogic::instance() && Shown<UICutScenePage>(); });
    standIn().faults.Add({.kind = Fault::loseAnswer});
    SendRequest(PacketData{ePACKET_TYPE::lobby});
    See(kTextAskRetry);
    Shown<UICutSceneDlg>()->SetSortLast();  // as it does when the battle's result opens
    Confirm(kTextAskRetry);
    FollowUntil([] { return Shown<UILobbyScene>(); });
}

TEST_F(TutorialJourney, ADefeatIsRetriedAndWon) {
    Use("mid");
    OpenScene();
    SaveData_Option::Instance()->isAuto = true;
    GoToTheMap();
    Press("stage1");
    Press("BtnStart");
    WaitFor<Turn2D_SceneLogic>();
    Pass(5);
    Turn2D_SceneLogic::instance()->EndBattle(false);

    Press("UIResultDlg/btnRetry");
    WaitUntil(
        "the victory", [] { return Shown<UIBattleResultDlg_Renew>(); }, 300);
    CollectRewards();
    ExpectInStep();
}
