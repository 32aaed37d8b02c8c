/*
 * Runs the same lane battle twice, once without a renderer and once with the software one, and
 * takes the difference between their frame times as the cost of drawing. For each run Measure()
 * starts a new App, steps it until the stage is in play, lets Crowd() fill the lane, and averages
 * over the frames after a warm-up. LaneBattleCrowd reports the results as counters, and the aim
 * judges one of those instead of a time.
 */
#include <benchmark/benchmark.h>

#include <chrono>

#include "Aim.h"
#include "battle/creature/Entity.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "battle/skill/WeaponMgr.h"
#include "dev/standin/SampleBattle.h"
#include "dev/standin/SampleLogin.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/gfx/Renderer.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "screens/battle/lane/UIEntityDefSlot.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"

namespace {
constexpr int32_t kStage = 240101;
constexpr float kFrame = 1 / 60.0f;
// At 60 frames a second that is three seconds of warm-up and two of measuring.
constexpr int kWarmFrames = 180, kMeasuredFrames = 120;
/// Half of each side shoots. A monster is the same creature with a 2 in front.
constexpr int32_t kCreatures[] = {10012, 10032, 10092, 10112}, kToMonster = 10000;

/// Puts so many creatures around the middle of the view. They can't die.
void Crowd(Def2D_SceneLogic& lane, int count) {
    Def2D_SpawnLogic& spawn = *lane.getSpawn();
    const auto owned = UIDefPlayScene::Instance()->getEntitySlots().front()->getSaveData();
    for (int i = 0; i < count; ++i) {
        // Halving i gives a player's creature and the monster after it the same kind: i = 4 and 5
        // both pick 10092, and the monster becomes 20092.
        const int32_t id = kCreatures[i / 2 % std::size(kCreatures)];
        const bool isMonster = i % 2;
        if (isMonster)
            spawn.SpawnMonster(id + kToMonster);
        else
            lane.CreatePlayer(owned, TableMgr::Instance()->entityTable->GetRecord(id), false);
        // The newcomer is the last of its side's list, so it must be fetched before the next one
        // is spawned.
        Entity& entity = *(isMonster ? spawn.getEnemy() : spawn.getUser()).back();
        // The middle is at x = -6: players stand from -12 to -7, monsters from -5 to 0.
        const float x = -6 + (isMonster ? 1 : -1) * Random::Range(1.0f, 6.0f);
        entity.SetPos({x, entity.getPos().y, entity.getPos().z});
        // Adds ten million to the maximum health. ResetData() comes after it, so that it works
        // with the raised maximum.
        entity.getData()->ApplyBuffPieceRecord(eSTAT::maxHp, eSTAT_USE_TYPE::add, 1e7f, {}, 0);
        entity.getData()->ResetData();
    }
}

struct Frames {
    double microseconds = 0, shots = 0;  ///< of one, on average
};

Frames Measure(RendererKind renderer, int creatures) {
    // Declared before the app and so destroyed after it, which keeps the capture in place while
    // the app shuts down.
    const Log::Capture unheard;
    App app({.renderer = renderer});
    SampleLogin::RunSample();
    SampleBattle::Open(kStage);
    Def2D_SceneLogic* lane = nullptr;
    // There is no lane until its scene exists, so the pointer is fetched again after each step.
    // Steps of a quarter of a second pass the opening in few frames.
    while (!lane || lane->getFsm()->curState != ePLAY_STATE::play) {
        app.Step(0.25f);
        lane = Def2D_SceneLogic::instance();
    }
    // Seeded after the opening, so that both runs place their crowds alike, however many random
    // numbers were used before.
    Random::Seed(1);
    Crowd(*lane, creatures);
    for (int i = 0; i < kWarmFrames; ++i) app.Step(kFrame);

    double shots = 0;
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < kMeasuredFrames; ++i) {
        app.Step(kFrame);
        shots += static_cast<double>(WeaponMgr::Instance()->getPool().getActiveList().size());
    }
    const std::chrono::duration<double, std::micro> time = std::chrono::steady_clock::now() - start;
    return {time.count() / kMeasuredFrames, shots / kMeasuredFrames};
}
}  // namespace

/// A frame of a fighting crowd. With 100 creatures its logic should cost a tenth of its drawing at most.
static void LaneBattleCrowd(benchmark::State& state) {
    const int creatures = static_cast<int>(state.range(0));
    for (auto _ : state) {
        const Frames logic = Measure(RendererKind::none, creatures),
                     all = Measure(RendererKind::soft, creatures);
        // With 500 µs of logic and 6,500 µs in all, drawing takes 6,000 µs and the share is 0.083,
        // just within the aim.
        const double drawing = all.microseconds - logic.microseconds;
        state.counters["shots"] = logic.shots;
        state.counters["logic_us"] = logic.microseconds;
        state.counters["drawing_us"] = drawing;
        state.counters["logic_share"] = logic.microseconds / drawing;
    }
}
// Measure() averages over frames itself, so one iteration is enough. The benchmark's own time
// spans both battles with their openings, and tells nothing about a frame.
BENCHMARK(LaneBattleCrowd)->Arg(25)->Arg(50)->Arg(100)->Arg(200)->Iterations(1)->Unit(benchmark::kSecond);

// Without a rival, the limit applies to the counter itself, which is a ratio already.
const Aim kAim("the logic of a lane with 100 creatures, beside drawing it",
               {"LaneBattleCrowd/100", "logic_share"}, 0.1);
