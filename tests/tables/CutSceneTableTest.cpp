/*
 * Checks how cut scene scripts are read from JSON, how their records are renumbered when edited,
 * and how a page's camera move reports its end. LoadJson answers with an empty string on success
 * and otherwise with the mistake and its place in the text, while Load takes the text from an
 * asset and reports to the log. The camera test drives frames by hand, because a move ends only
 * after the camera has been stepped.
 */
#include "tables/text/CutSceneTable.h"

#include "TablesFixture.h"
#include "base/ResUtil.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "engine/gfx/Camera.h"

class CutSceneTableTest : public TablesFixture {};

TEST_F(CutSceneTableTest, AScriptIsReadWithKindsByNameAndEveryUnknownWordIsAMistake) {
    CutSceneTable& scripts = *Tables()->cutsceneTable;
    EXPECT_EQ(scripts.LoadJson(R"({"items":[{"index":4,"pageList":[{"changeType":"atkEnd","playCount":2,
        "contentList":[{"talk":501}],"eventList":[{"eventType":3}],
        "moveCam":{"IsCameraMove":true,"MovePos":{"x":1,"y":2,"z":3}}}]}]})"),
              "");
    const CutScenePage& page = scripts.GetRecord(4)->pageList.at(0);
    EXPECT_EQ(page.changeType, CutScenePage::eCHANGE_TYPE::atkEnd);
    // An event kind is also accepted as a number: 3 becomes open_scene.
    EXPECT_EQ(page.eventList[0].eventType, CutScenePageEvent::eEVENT::open_scene);
    // The text does not mention showDest, so this is its default.
    EXPECT_TRUE(page.contentList[0].showDest);
    EXPECT_EQ(page.moveCam.MovePos, Vec3(1, 2, 3));

    EXPECT_EQ(scripts.LoadJson(R"({"items":[{"index":1},{"index":2,"pageList":[{"lifeTim":3}]}]})"),
              "nobody reads the member items.1.pageList.0.lifeTim");
    EXPECT_EQ(scripts.LoadJson(R"({"items":[{"index":1,"pageList":[{"changeType":"klick"}]}]})"),
              "items.0.pageList.0.changeType : klick is no eCHANGE_TYPE");
    EXPECT_EQ(scripts.LoadJson(R"({"items":[{"index":1,"pageList":[{},{"moveCam":{},"lifeTime":"3"}]}]})"),
              "items.0.pageList.1.lifeTime : \"3\" is no number");
    // Index 4 is there since the first call, so LoadJson adds to the table and does not replace
    // it.
    EXPECT_EQ(scripts.LoadJson(R"({"items":[{"index":4}]})"), "[index] stands twice : 4");
    EXPECT_EQ(scripts.LoadJson(R"({"items":[{"pageList":[]}]})"), "a record has no index");
    EXPECT_NE(scripts.LoadJson("{"), "");
}

TEST_F(CutSceneTableTest, RecordsMoveUpForANewOneAndCloseTheGapOfOneThatIsGone) {
    CutSceneTable& scripts = *Tables()->cutsceneTable;
    auto indexes = [&] {
        std::vector<int32_t> all;
        for (const CutSceneRecord* record : scripts.getRecordList()) all.push_back(record->index);
        return all;
    };
    // The number of pages marks each record, so it can be recognised after its index has changed.
    for (int32_t index : {1, 2, 3}) scripts.AddRecord(index)->pageList.resize(index);
    scripts.InsertRecord(1, 2);
    EXPECT_EQ(indexes(), (std::vector{1, 2, 3, 4}));
    EXPECT_TRUE(scripts.GetRecord(2)->pageList.empty());
    scripts.DeleteRecord(0);
    EXPECT_EQ(indexes(), (std::vector{1, 2, 3}));
    // The record made as 3 became 4 by the insertion and is 3 again after the deletion. Finding it
    // by index shows that the lookup follows the renumbering too.
    EXPECT_EQ(scripts.GetRecord(3)->pageList.size(), 3u);
}

TEST_F(CutSceneTableTest, ABrokenTextGivesOneLineAndAnEmptyTable) {
    for (const char* text : {"not JSON", "{\"items\":[null]}", "[1]"}) {
        assets["table/cutscenetable"] = ToNrbf(std::string(text));
        // Lines of the round before would otherwise be counted again.
        log.Clear();
        Tables()->cutsceneTable->Load();
        EXPECT_EQ(log.Lines().size(), 1u) << text;
        EXPECT_TRUE(Tables()->cutsceneTable->getRecordList().empty());
    }
}

TEST_F(CutSceneTableTest, APageWaitsForTheBattlesCameraAndNeverWithoutOne) {
    CutSceneMoveCam move;
    move.IsCameraMove = true;
    move.MovePos = {5, 0, 0};
    move.Duration = 1;
    int calls = 0;
    // There is no main camera yet, so the callback runs inside the call and the move is finished
    // at once.
    move.MoveCam([&] { ++calls; });
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(move.IsFinish());

    SceneObject* view = SceneObject::Create("Main Camera");
    view->SetTag("MainCamera");
    view->Add<Camera>();
    auto* camera = view->Add<CameraControl_Turn_2D>();
    // The second round shows that the same move object can be started again after it has finished.
    for (int times = 2; times <= 3; ++times) {
        move.MoveCam([&] { ++calls; });
        EXPECT_FALSE(move.IsFinish());
        // Twenty steps of 0.1 make 2 seconds, twice the Duration, so the loop ends even if the
        // move never does. The count must not rise before the finish.
        for (int i = 0; i < 20; ++i) {
            EXPECT_EQ(calls, times - 1);
            app.Step(0.1f);
            // The camera moves first and the page asks afterwards, so the end is seen in the frame
            // in which it is reached.
            camera->LateUpdateLogic();
            move.UpdateLogic();
            if (move.IsFinish()) break;
        }
        EXPECT_EQ(calls, times);
        // Back at the origin, the camera has a way to go again in the next round.
        view->SetPosition({});
    }
    // The camera still exists, but without the tag it is not found as the main one, so the
    // callback comes at once again.
    view->SetTag("");
    move.MoveCam([&] { ++calls; });
    EXPECT_EQ(calls, 4) << "without a main camera";
}
