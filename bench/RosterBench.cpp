// The roster of a game with 200 species, of which the player owns half. Opening it should cost at most five
// times as much as drawing it once. ("Make" is the first opening in a scene, which the pool spares later.)
#include <benchmark/benchmark.h>

#include "Aim.h"
#include "dev/Gallery.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/gfx/Renderer.h"
#include "engine/ui/Layout.h"
#include "screens/collection/roster/UIEntityDlg.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"

namespace {
constexpr int32_t kSpecies = 200, kFirstId = 900000;

class Roster {
public:
    Roster() : app({.renderer = RendererKind::soft}) {
        Gallery::Open(DlgPath::kHome);
        app.Step(1);
        AddSpecies();
        Open();
        app.Step(1);
    }
    void Open() {
        dialog = UILobbyScene::Instance()->OpenDlg(UIEntityDlg::kPath);
        Layout::Now(dialog->Object());
    }
    void Close() {
        dialog->Object()->SetActive(false);
        UILobbyScene::Instance()->getDlgPool()->UpdateLogic();
    }

    App app;
    Log::Capture log;
    UIDialog* dialog = nullptr;

private:
    /// The new species are copies of the sample game's.
    static void AddSpecies() {
        TableMgr& tables = *TableMgr::Instance();
        std::vector<EntityRecord> models;
        for (const EntityGroupData& group : tables.entityTable->getGroupList())
            models.push_back(*group.first);
        SaveData_Entity& owned = *SaveData_Entity::Instance();
        for (auto i = static_cast<int32_t>(models.size()); i < kSpecies; ++i) {
            EntityRecord& record = *tables.entityTable->AddRecord(kFirstId + i);
            record = models[i % models.size()];
            record.index = record.zibbetidx = kFirstId + i;
            tables.itemTable->AddRecord(record.zibbetidx)->itemType = eITEM_TYPE::piece;
            if (i % 2) continue;
            EntitySaveData& creature =
                *owned.dataList.emplace_back(std::make_shared<EntitySaveData>(record.index));
            creature.tableIdx = record.index;
            creature.grade = 1 + i % EntitySaveData::GetMaxGrade;
            creature.SetLevel(1 + i % 40);
        }
        tables.entityTable->OnLoad();
    }
};

void OpenRoster(benchmark::State& state) {
    Roster roster;
    for (auto _ : state) {
        roster.Close();
        roster.Open();
    }
}

void DrawRoster(benchmark::State& state) {
    Roster roster;
    for (auto _ : state) {
        App::Graphics().DrawFrame();
        benchmark::DoNotOptimize(App::Graphics().Picture());
    }
}

void MakeRoster(benchmark::State& state) {
    Roster roster;
    for (auto _ : state) {
        state.PauseTiming();
        roster.Close();
        roster.dialog->Object()->Destroy();
        roster.app.Step(0);  // frees the old one
        state.ResumeTiming();
        roster.Open();
    }
}
}  // namespace

// The renderer draws on several threads at once, so the time on the wall counts.
BENCHMARK(OpenRoster)->Name("roster/open with 200 species")->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(DrawRoster)->Name("roster/draw once")->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(MakeRoster)->Name("roster/make")->Unit(benchmark::kMicrosecond)->UseRealTime();

const Aim kOpenAim("opening a roster of 200 species again, beside drawing it",
                   {"roster/open with 200 species"}, 5, {"roster/draw once"});
const Aim kMakeAim("opening that roster first in a scene, beside drawing it", {"roster/make"}, 5,
                   {"roster/draw once"});
