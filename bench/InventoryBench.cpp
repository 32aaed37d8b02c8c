// An inventory of 2,000 pieces of equipment, each of another kind: opening it should cost at most five times
// as much as drawing it once.
#include <benchmark/benchmark.h>

#include "Aim.h"
#include "dev/Gallery.h"
#include "engine/app/App.h"
#include "engine/gfx/Renderer.h"
#include "screens/collection/bag/UIInvenDlg.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/item/ItemTable.h"

namespace {
constexpr int kItems = 2000;
constexpr int32_t kModel = 50111, kFirstId = 7000000;

// Replaces the inventory's contents with kItems items, each with a record of its own in the item
// table, and opens the dialog on them.
class FullInventory {
public:
    FullInventory() {
        dialog = Gallery::Open(UIInvenDlg::kPath)->Get<UIInvenDlg>();
        ItemTable& table = *TableMgr::Instance()->itemTable;
        // A copy rather than a reference, so that it doesn't depend on the table's storage while
        // records are added below.
        const ItemRecord model = *table.GetRecord(kModel);
        SaveList<ItemSaveData>& items = SaveData_Inven::Instance()->dataList;
        items.clear();
        for (int i = 0; i < kItems; ++i) {
            ItemRecord& record = *table.AddRecord(kFirstId + i);
            // Copies the whole record, index included, so the index must be set again afterwards.
            record = model;
            record.index = kFirstId + i;
            // Varies what tells items apart: grades run from 1 to 4 and sockets from 0 to 2. The
            // first stat jumps about (0, 37, 74, then 111 % 101 = 10) and takes all values from 0
            // to 100 before it repeats.
            record.grade = record.startGrade = 1 + i % 4;
            record.socket = i % 3;
            record.statList[0].data = static_cast<float>(i * 37 % 101);
            items.emplace_back(std::make_shared<ItemSaveData>())
                ->SetData(1 + i, record.index, i * 53 % 9000, 1);
        }
        dialog->Open();
        app.Step(1);
    }

    App app{{.renderer = RendererKind::soft}};
    Ref<UIInvenDlg> dialog;
};

void Open(benchmark::State& state) {
    FullInventory inventory;
    for (auto _ : state) {
        // Hides the dialog first, so that each round opens it from the closed state. The layout is
        // asked for at once, to be counted here and not left to a later frame.
        inventory.dialog->Object()->SetActive(false);
        inventory.dialog->Open();
        Layout::Now(inventory.dialog->Object());
    }
}

void Draw(benchmark::State& state) {
    FullInventory inventory;
    for (auto _ : state) {
        App::Graphics().DrawFrame();
        benchmark::DoNotOptimize(App::Graphics().Picture());
    }
}
}  // namespace

// The renderer draws on several threads at once, so the time on the wall counts.
BENCHMARK(Open)->Name("inventory/open with 2000 items")->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(Draw)->Name("inventory/draw once")->Unit(benchmark::kMicrosecond)->UseRealTime();

// If drawing takes 2 ms, opening may take 10 ms.
const Aim kAim("opening an inventory of 2,000 items, beside drawing it", {"inventory/open with 2000 items"},
               5, {"inventory/draw once"});
