/*
 * Plays cut-scene scripts, written as JSON in the tests, and checks when their pages end and what
 * they show until then. Play turns the text into a record, fetches the dialog unless it is open,
 * and hands it the script. From there a test drives the dialog with battle events, presses or
 * passing time. A script is over when the dialog closes, and Reported counts the "tutorial" events
 * that finished scripts leave behind.
 */
#include "../GameFixture.h"
#include "../Player.h"
#include "core/GameText.h"
#include "dev/Gallery.h"
#include "engine/data/Format.h"
#include "engine/data/JsonArchive.h"
#include "startup/platform/AttributionStandIn.h"
#include "state/account/SaveData_User.h"
#include "ui/base/UIPopup.h"
#include "ui/cutscene/UICutSceneContent.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/cutscene/UICutScenePage.h"

namespace {
using Battle = eTUTO_BATTLE_STATE;
constexpr int32_t kTextGreeting = 2700008;  ///< has the player's name at {0}
constexpr int32_t kTextGuide = 2600001;
}  // namespace

class CutSceneTest : public GameFixture, protected Player {
protected:
    CutSceneTest() { Gallery::Open("UI/Intro/TitleScreen"); }

    /// Plays pages that are written as in the table; TALK stands for the path of the talk box.
    void Play(std::string pages) {
        // Pages use single quotes to stay readable inside C++ strings, so a text in them can't
        // have an apostrophe.
        std::ranges::replace(pages, '\'', '"');
        // TALK stands for the key and its value together. The loop ends because the inserted text
        // has no TALK in capitals.
        for (size_t at; (at = pages.find("TALK")) != pages.npos;)
            pages.replace(at, 4, R"("path": "UI/CutScene/UICutSceneContent")");
        CutSceneRecord& script = m_scripts.emplace_back();
        // A failed ASSERT leaves Play but not the test that called it.
        ASSERT_TRUE(FromJson("{\"pageList\": [" + pages + "]}", script)) << pages;
        if (!UIDialog::IsOpen(dialog))
            dialog = UIPopup::Instance()->GetDlg<UICutSceneDlg>(UICutSceneDlg::kPath);
        dialog->Open(&script);
    }
    static int Reported() { return std::ranges::count(AttributionStandIn::Instance()->events, "tutorial"); }

    Log::Capture log;
    Ref<UICutSceneDlg> dialog;

private:
    // The dialog gets a pointer to its script. A deque keeps the older elements where they are
    // when another is added at the end, which a vector would not.
    std::deque<CutSceneRecord> m_scripts;
};

TEST_F(CutSceneTest, APageEndsOnItsOwnBattleEventAlone) {
    // Besides its own event, battleEnd closes pages that wait for atkEnd or turnEnd, even with
    // plays left to count, but not one that waits for atkReady. With a playCount of 3 the first
    // two atkEnd are ignored and the third ends the page.
    const struct {
        const char* page;
        std::vector<Battle> ignored;
        Battle ending;
    } rows[] = {
        {"'atkReady'", {Battle::atkEnd, Battle::battleEnd}, Battle::atkReady},
        {"'atkEnd'", {Battle::turnEnd}, Battle::atkEnd},
        {"'atkEnd', 'playCount': 3", {Battle::atkEnd, Battle::atkEnd}, Battle::atkEnd},
        {"'atkEnd', 'playCount': 3", {}, Battle::battleEnd},
        {"'turnEnd'", {Battle::atkEnd}, Battle::turnEnd},
        {"'turnEnd'", {}, Battle::battleEnd},
        {"'evolEnd'", {Battle::battleEvolEnd}, Battle::evolEnd},
        {"'battleEvolEnd'", {Battle::evolEnd}, Battle::battleEvolEnd},
        {"'readyEnd_def'", {Battle::atkReady}, Battle::readyEnd_def},
    };
    for (const auto& [page, ignored, ending] : rows) {
        Play(std::string("{'changeType': ") + page + "}");
        // A press on btnNext must not end a page that waits for a battle event.
        Press("btnNext");
        for (Battle event : ignored) dialog->Event_Tuto(event);
        EXPECT_TRUE(dialog->isOpen()) << page;
        dialog->Event_Tuto(ending);
        EXPECT_FALSE(dialog->isOpen()) << page;
        // The same event comes once more after the end. If it were counted, there would be more
        // reports below than rows.
        dialog->Event_Tuto(ending);
        Pass(0.1f);
    }
    EXPECT_EQ(Reported(), std::ssize(rows)) << "once for each script";
}

TEST_F(CutSceneTest, ContentsComeAndGoOnTimeWhileTheGameIsPaused) {
    SaveData_User::Instance()->nickName = "Momo";
    // Format fills {0} and {1} with the text indexes, so the braces that belong to the JSON are
    // doubled.
    Play(Format(
        "{{'changeType': 'time', 'lifeTime': 3, 'pauseState': 'pause', 'contentList': ["
        "{{TALK, 'renderIndex': 2, 'nameIdx': {0}, 'eventList': [{{'eventType': 'hide', 'time': 1}}]}},"
        "{{TALK, 'renderIndex': 1, 'showDest': false}}, {{'startTime': 1}},"
        "{{TALK, 'startTime': 2, 'talk': {1}, 'isShowTamerNamae': true}}]}},"
        "{{'changeType': 'click', 'pauseState': 'play'}}",
        kTextGuide, kTextGreeting));
    EXPECT_TRUE(Manager::Instance()->isPause());
    // Two of the four contents exist at the start, as the others begin at seconds 1 and 2, and the
    // one without a path has nothing to build. They are ordered by render index: the one written
    // first has 2 and comes last.
    std::vector<SceneObject*> contents = FindAll("UICutSceneContent");
    ASSERT_EQ(contents.size(), 2u);
    EXPECT_TRUE(contents[1]->Find("Dest")->IsActive()) << "the higher render index lies on top";
    EXPECT_EQ(TextOf("textName"), GetText(kTextGuide));
    // The clock now stands at 1.5, past the hide at second 1. At 2.5 the content from second 2
    // shows the player's name, and at 3.1 the page's 3 seconds are over and the next page lets the
    // game run again.
    Pass(1.5f);
    EXPECT_FALSE(IsShown("Dest"));
    Pass(1);
    EXPECT_EQ(TextOf("textDest"), Format(GetText(kTextGreeting), "Momo"));
    EXPECT_EQ(TextOf("textName"), "Momo");
    Pass(0.6f);
    EXPECT_FALSE(Manager::Instance()->isPause());
    Press("btnNext");
    EXPECT_FALSE(dialog->isOpen());
}

TEST_F(CutSceneTest, AFadeLeadsToTheNextPageOnceAndLeavesNoCoverForTheNextScript) {
    Play(
        "{'changeType': 'click', 'isFadeIn': true},"
        "{'changeType': 'time', 'lifeTime': 3, 'isFadeOut': true, 'isFadeIn': true}");
    Press("btnNext");
    // These taps come right after the change of page has begun and must not skip the second page.
    // Its 3 seconds don't cover the fading, so the dialog is still open after 3.2 and closed after
    // 4.7.
    for (int taps = 0; taps < 3; ++taps) Tap("UICutSceneDlg/content");
    Pass(3.2f);
    EXPECT_TRUE(dialog->isOpen());
    EXPECT_FALSE(IsShown("UICutSceneDlg/fade"));
    Pass(1.5f);
    EXPECT_FALSE(dialog->isOpen());

    // This script has no fade of its own. A cover left by the last one would hide its content.
    Play("{'changeType': 'click', 'contentList': [{TALK}]}");
    EXPECT_TRUE(IsShown("UICutSceneContent"));
    EXPECT_FALSE(IsShown("UICutSceneDlg/fade"));
}

TEST_F(CutSceneTest, AShakeDiesDown) {
    Play(
        "{'contentList': [{TALK, 'eventList': [{'eventType': 'shake_y', 'applyData': 20, 'applySpeed': "
        "4}]}]}");
    SceneObject* shaken = FindAll("shake").at(0);
    // Finds the farthest the object gets from its origin on each axis within eight frames. A
    // single frame could catch the swing just as it passes through zero.
    auto reach = [&] {
        Vec2 most;
        for (int i = 0; i < 8; ++i) {
            app.Step(kFrame);
            Vec3 at = shaken->LocalPosition();
            most = {std::max(most.x, std::abs(at.x)), std::max(most.y, std::abs(at.y))};
        }
        return most;
    };
    Vec2 first = reach();
    // shake_y must leave x alone, while y gets past half of the 20 that the page asks for.
    EXPECT_EQ(first.x, 0);
    EXPECT_GT(first.y, 10);
    Pass(2);
    EXPECT_LT(reach().y, 0.1f);
}

TEST_F(CutSceneTest, APageWithoutItsFrameLetsThePlayerThroughAndWaitsForTheDraw) {
    // The page waits for this dialog to close, so a plain one is written under its path.
    Write("UI/Shop/UITutorialGachaSendDlg", "{'from': 'UI/Frame/Popup'}");
    Play("{'changeType': 'gachaClose', 'hideContent': true}");
    Pass(1);
    UIPopup::Instance()->OpenDlg("UI/Shop/UITutorialGachaSendDlg");
    // The cut scene is moved behind the other dialog in the order again, so the press on btnClose
    // works only if the page lets it through. Closing that dialog ends the page, which the second
    // that passed before did not.
    dialog->SetSortLast();
    EXPECT_TRUE(dialog->isOpen());
    Press("btnClose");
    WaitForClosed<UICutSceneDlg>();
}

TEST_F(CutSceneTest, WhatIsMissingIsSkipped) {
    // This has to come before Play, whose attempt to load UI/Lost brings the error.
    ExpectError("UI/Lost");
    Play(
        "{'moveCam': {'IsCameraMove': true, 'Duration': 5}, 'contentList': [{'path': 'UI/Lost'}, {TALK}],"
        " 'eventList': [{'path': 'UI/Lost'}, {'path': 'UI/CutScene/UICutScenePageEvent'}]}");
    EXPECT_TRUE(IsShown("UICutSceneContent") && IsShown("UICutScenePageEvent")) << "built without a camera";
    // A script without pages closes the dialog, which was still showing the first script. The two
    // together leave one report.
    Play("");
    EXPECT_FALSE(dialog->isOpen());
    EXPECT_EQ(Reported(), 1);
}
