/*
 * Plays cutscene pages with a single event over real lobby and battle screens, and checks what a
 * press on the page does to the screen beneath. Play turns a snippet of the event table into a
 * script and opens the dialog with it. The test then presses either the copy that the page made of
 * a real control or the page's own button, and looks at whether the dialog closed and the real
 * control acted. The screen must be open before Play, because the event seeks its target there.
 */
#include "../battle/TurnBattleFixture.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "core/GameText.h"
#include "engine/core/Scene.h"
#include "engine/data/JsonArchive.h"
#include "engine/ui/Rect.h"
#include "screens/battle/hud/UIQuickSlot.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "screens/battle/lane/UIEntityDefSlot.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/device/SaveData_Deck.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/cutscene/UICutScenePage.h"
#include "ui/cutscene/UICutScenePageEvent.h"

namespace {
constexpr int32_t kLaneStage = 240101;
}

class PageEventTest : public TurnBattleFixture {
protected:
    /// Plays a script of one page with this event, which is written as in the table.
    void Play(const std::string& event, int32_t step = 0) {
        std::string text =
            "{'pageList': [{'eventList': [{'path': 'UI/CutScene/UICutScenePageEvent', " + event + "}]}]}";
        // Events are written with single quotes for easy reading, so their values cannot contain
        // an apostrophe.
        std::ranges::replace(text, '\'', '"');
        // The dialog is given a pointer to this record. A deque leaves its elements in place when
        // it grows at the end, so earlier scripts stay valid.
        CutSceneRecord& script = m_scripts.emplace_back();
        ASSERT_TRUE(FromJson(text, script)) << text;
        script.index = step;
        // A dialog that is still open is used again, so one event can follow another without a
        // press in between.
        if (!UIDialog::IsOpen(dialog))
            dialog = UIPopup::Instance()->GetDlg<UICutSceneDlg>(UICutSceneDlg::kPath);
        dialog->Open(&script);
    }
    void OpenLobby() {
        OpenScene();
        // Closes four times, half a second apart, to catch boards that open after others have
        // closed.
        for (int boards = 0; boards < 4; ++boards, Pass(0.5f)) UIPopup::Instance()->AllClose();
    }
    void PressCopy() { Press("attachBtn/" + Shown<UICutScenePageEvent>()->getCopy()->Name()); }

    Ref<UICutSceneDlg> dialog;

private:
    std::deque<CutSceneRecord> m_scripts;
};

TEST_F(PageEventTest, OnlyTheCopyCanBePressedAndItClicksTheRealControl) {
    OpenLobby();
    SceneObject* real = FindAll("btnAdventure").front();
    // Noted before Play, because the event hides the real button and puts the copy in its place.
    const Vec3 place = real->Position();
    Play("'eventType': 'next', 'targetPath': 'UIHomeDlg(Clone)/btnAdventure', 'isResObjActive': true");
    const SceneObject* copy = Shown<UICutScenePageEvent>()->getCopy();
    ASSERT_TRUE(copy);
    EXPECT_LT((copy->Position() - place).Length(), 0.01f);
    EXPECT_EQ(copy->GetRect()->Size(), real->GetRect()->Size());
    EXPECT_FALSE(real->IsActive());
    // A tap on another button of the lobby must not get through the page.
    Tap("btnZibbet");
    EXPECT_TRUE(dialog->isOpen());

    // Pressing the copy brings the real button back, ends the page and opens the dialog that the
    // real one leads to.
    PressCopy();
    EXPECT_TRUE(real->IsActive());
    EXPECT_FALSE(dialog->isOpen());
    EXPECT_TRUE(IsShown("UIBattleSelectDlg"));
}

TEST_F(PageEventTest, EventsThatCannotActLeaveTheScreenAlone) {
    OpenLobby();
    // Announces the error that the last row causes with its child index of 99.
    ExpectError("index Over child count : index 99");
    const struct {
        const char* event;
        // The first flag picks what is pressed, the copy or the page's own button. The second is
        // false for 'none' alone, whose page stays open and is used again by the next row.
        bool hasCopy, endsThePage;
    } cases[] = {
        {"'eventType': 'none', 'targetPath': 'btnAdventure'", true, false},
        {"'eventType': 'save_tuto', 'targetPath': 'btnAdventure', 'isEvent': false", true, true},
        {"'eventType': 'click_evo', 'targetPath': 'btnAdventure'", true, true},
        {"'eventType': 'mp_full_monster', 'targetPath': 'btnNowhere'", false, true},
        {"'eventType': 'next', 'targetPath': 'features', 'isGetChild': true, 'childIdx': 99", false, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.event);
        Play(c.event);
        c.hasCopy ? PressCopy() : Press("UICutScenePageEvent/btnClick");
        EXPECT_EQ(dialog->isOpen(), !c.endsThePage);
        // Three rows point at btnAdventure, yet none may open its dialog.
        EXPECT_FALSE(IsShown("UIBattleSelectDlg"));
    }
}

TEST_F(PageEventTest, ASavedStepActsAtOnceAndAFailedOneLeadsToTheIntro) {
    OpenLobby();
    // The step equals the one that the account already has, so the event needs no saving and
    // starts the battle at once.
    Play("'eventType': 'open_stage', 'intValue': 10101", account().tutorialStep);
    Press("UICutScenePageEvent/btnClick");
    WaitFor<Turn2D_SceneLogic>();

    // The refusal has to be in place before the press that sends the next step.
    Refuse(Id::eC2S_Tutorial);
    Play("'eventType': 'open_scene', 'strValue': 'LobbyScene'", account().tutorialStep + 1);
    Press("UICutScenePageEvent/btnClick");
    See(kTextBackToIntro);
    PressText(kTextOk);
    WaitForScene("IntroScene");
}

TEST_F(PageEventTest, ACopiedSkillButtonAlsoEndsThePageWithASwipe) {
    Start(kFirstStage, {{kGlim, 2}});
    Toughen();
    NextActor();
    Play("'eventType': 'mp_full'");
    // Fills the mp first, so that a lack of it cannot be why the skill fails later.
    Press("UICutScenePageEvent/btnClick");
    EXPECT_EQ(own().getMp(), own().getMaxMp());

    Play("'eventType': 'next', 'targetPath': 'quickSlotGroup/attach', 'isGetChild': true, 'childIdx': 0");
    Pass(0.2f);
    Swipe("attachBtn/UIQuickSlot", {0, 160});
    EXPECT_FALSE(dialog->isOpen());
    // The closed page alone proves little; the change on the field shows that the battle took the
    // swipe.
    Until([] { return IdAt(2) == kGlimmer; });
}

TEST_F(PageEventTest, ACopiedSummonCellSummonsLikeTheRealOne) {
    SampleBattle::SetTeam({{kGlim, 1}});
    SampleBattle::Open(kLaneStage);
    const Def2D_SceneLogic& lane = *WaitFor<Def2D_SceneLogic>();
    Until([&] { return lane.getFsm()->curState == ePLAY_STATE::play; });
    const auto summoned = [](int32_t id) {
        return std::ranges::count_if(Scene::Root()->GetAllInTree<Entity>(false), [id](Entity* entity) {
            return entity->getData()->getEntityRecord()->index == id;
        });
    };
    // Fills the mp before each summon, so the second does not depend on what the first one left.
    const auto pointAtTheCell = [&] {
        Play("'eventType': 'mp_full'");
        Press("UICutScenePageEvent/btnClick");
        EXPECT_EQ(lane.playerGroup->getMp(), lane.playerGroup->getMaxMp());
        Play(
            "'eventType': 'next', 'isEvent': false, 'targetPath': 'attchEntity', 'isGetChild': true, "
            "'childIdx': 0");
    };

    pointAtTheCell();
    PressCopy();
    EXPECT_FALSE(dialog->isOpen());
    // A press on the copy summons kGlim, while the swipe below summons kGlimmer, so the index in
    // the record tells the two gestures apart.
    Until([&] { return summoned(kGlim) == 1; }, 2);

    pointAtTheCell();
    Swipe("attachBtn/UIEntityDefSlot", {0, 160});
    EXPECT_FALSE(dialog->isOpen());
    Until([&] { return summoned(kGlimmer) == 1; }, 2);
}
