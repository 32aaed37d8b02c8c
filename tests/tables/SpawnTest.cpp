/*
 * Checks spawning and the editing of its layout. Waves advance through UpdateLogic as frames pass,
 * spawn places are handed out in turn, and SpawnRecordObject turns a record into scene objects and
 * writes their state back.
 */
#include "TablesFixture.h"
#include "tables/creature/EntityTable.h"
#include "tables/spawn/SpawnRecordObject.h"
#include "tables/spawn/SpawnWaveGroup.h"

class SpawnTest : public TablesFixture {};

TEST_F(SpawnTest, AWaveStopsOnceThereAreEnoughAndPlacesComeInTurn) {
    auto* group = SceneObject::Create("group")->Add<SpawnWaveGroup>();
    EXPECT_EQ(group->GetRanomPos(), Vec3());
    // A group that has no waves yet must bear an update.
    group->UpdateLogic();
    for (const char* name : {"first", "last"}) {
        auto* wave = SceneObject::Create(name, group->Object())->Add<SpawnWave>();
        // Equal limits fix the interval, and it is shorter than a frame of 0.1, so the 50 frames
        // leave ample time to reach the limit.
        wave->minTime = wave->maxTime = 0.05f;
        wave->maxTotalCount = 3;
        group->waveList.push_back(wave);
    }
    for (int i = 0; i < 50; ++i) {
        app.Step(0.1f);
        group->UpdateLogic();
    }
    EXPECT_EQ(group->getWave(), group->waveList[0].Get());
    // The count ends one above maxTotalCount, 4 for a limit of 3.
    EXPECT_EQ(group->getWave()->getNpcCount(), 4);

    auto* places = SceneObject::Create("places")->Add<SpawnAppli>();
    EXPECT_EQ(places->GetEnemySpawnPos(), Vec3());
    for (float x : {0, 1, 2}) {
        places->playerSpawnPosList.push_back(SceneObject::Create("place"));
        places->playerSpawnPosList.back()->SetPosition({x, 0, 0});
    }
    // The turn moves on before a place is read, so the second place comes first and the first one
    // follows after the last.
    for (float x : {1, 2, 0, 1}) EXPECT_EQ(places->GetPlayerSpawnPos().x, x);
}

TEST_F(SpawnTest, ALayoutIsWrittenBackAsItWasArranged) {
    SpawnRecord layout;
    layout.playerPos = {{1, 0, 0}, {2, 0, 0}};
    // There is one rotation for two places; a rotation that is missing reads as 0.
    layout.playerRot_Y = {90};
    layout.move = {{0, 0, 5}};
    layout.groupList.resize(1);
    auto* scene = SceneObject::Create("layout")->Add<SpawnRecordObject>();
    // The object keeps the pointer and later writes into the layout, which must therefore outlive
    // it.
    scene->SetRecord(&layout);
    scene->SetEnemyPos({7, 0, 0});
    scene->AddPlayer({3, 0, 0}, 45);
    scene->GetPlayerPos()->Child(0)->Destroy();
    scene->Object()->FindPath("Group")->SetPosition({0, 8, 0});
    // A frame passes before the write-back, by which time the destroyed place has to be gone. The
    // place at 2 moves up, and the added one becomes number 1 with its rotation of 45.
    app.Step(0.1f);
    scene->ResetSpawnData();
    EXPECT_EQ(layout.enemyPos, Vec3(7, 0, 0));
    EXPECT_EQ(layout.playerPos, (std::vector<Vec3>{{2, 0, 0}, {3, 0, 0}}));
    EXPECT_NEAR(layout.GetPlayerRotY(1), 45, 0.01f);
    EXPECT_EQ(layout.GetPlayerRotY(5), 0);
    EXPECT_EQ(layout.groupList[0].pos, Vec3(0, 8, 0));
    EXPECT_EQ(layout.move.size(), 1u);
}
