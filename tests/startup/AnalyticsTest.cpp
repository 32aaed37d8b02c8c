#include "../GameFixture.h"
#include "startup/platform/AnalyticsBase.h"
#include "startup/platform/AttributionStandIn.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/device/SaveData_Local.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/stage/StageTable.h"

class AnalyticsTest : public GameFixture {};

TEST_F(AnalyticsTest, EventsReachTheSdksInTheirAgreedWords) {
    AnalyticsBase* analytics = AnalyticsBase::Instance();
    app.Step(kFrame);  // the tables load
    StageRecord stage;
    // These three fields make up the name in the events: normal, chapter 2 and stage 3 become
    // "normal-2-3".
    stage.stageType = eSTAGE_TYPE::normal;
    stage.chapter = 2;
    stage.stage = 3;
    GachaShopRecord draw;

    analytics->Create("Momo", eLOGIN_KIND::guest);
    analytics->Create("Momo", eLOGIN_KIND::apple);
    analytics->ClearStage(&stage);
    analytics->ClearStage(nullptr);
    analytics->FailedStage(&stage);
    analytics->MoveHomeScene();
    analytics->MoveHomeScene();
    analytics->LevelUP_User(7);
    analytics->GachaReward(&draw, 10, eCOST_TYPE::cash);
    analytics->GachaReward(nullptr, 10, eCOST_TYPE::cash);

    // Ten calls leave seven events: the two with a null record add nothing, and neither does the
    // second move to the home scene. The level is the one event that reaches the platform's traces
    // as well.
    EXPECT_EQ(AttributionStandIn::Instance()->events,
              (std::vector<std::string>{"signUp userId nickname=Momo", "signUp other nickname=Momo",
                                        "stageCleared normal-2-3", "custom normal-2-3", "viewHome", "level 7",
                                        "custom gacha_" + draw.getName() + "_10_cash"}));
    EXPECT_EQ(PlatformStandIn::Instance()->traces, std::vector<std::string>{"levelUp 7"});
}
