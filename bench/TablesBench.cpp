// The tables at the size of a live game: 100,000 records.
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <new>
#include <nlohmann/json.hpp>

#include "Aim.h"
#include "core/Manager.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/NrbfWriter.h"
#include "engine/res/Resources.h"
#include "tables/TableMgr.h"
#include "tables/event/QuestTable.h"
#include "tables/stage/StageTable.h"
#include "tables/text/StringTable.h"

static size_t g_allocations = 0;
// Replaces operator new for the whole program, not just for this file. The default new[] ends up
// here and is counted too; over-aligned types go through another overload and are not.
void* operator new(size_t size) {
    ++g_allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// Has to match the malloc above, so it hands the memory to free, which accepts null.
[[gnu::noinline]] void operator delete(void* memory) noexcept {
    std::free(memory);
}
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}

namespace {
std::vector<StringRecord> Texts() {
    std::vector<StringRecord> texts(60000);
    for (size_t i = 0; i < texts.size(); ++i) {
        // Gives the indexes 1, 4, 7 and so on up to 179998. FindARecord computes its keys by the
        // same formula, so change both together.
        texts[i].index = static_cast<int32_t>(i) * 3 + 1;
        texts[i].korea = "불꽃을 부르는 " + std::to_string(i);
        texts[i].taiwan = "召喚火焰 " + std::to_string(i);
    }
    return texts;
}

std::vector<StageRecord> Stages() {
    std::vector<StageRecord> stages(20000);
    for (size_t i = 0; i < stages.size(); ++i) {
        StageRecord& stage = stages[i];
        stage.index = static_cast<int32_t>(i) + 1;
        stage.stageType = eSTAGE_TYPE::normal;
        // Index 9 becomes chapter 0, stage 10, and index 10 becomes chapter 1, stage 1.
        stage.chapter = stage.index / 10;
        stage.stage = stage.index % 10 + 1;
        stage.bgm = "Sound/bgm/battle";
        stage.waveIdxList = {stage.index, stage.index + 1, stage.index + 2};
        stage.waveLevelList = {1, 2, 3};
    }
    return stages;
}

std::vector<QuestRecord> Quests() {
    std::vector<QuestRecord> quests(20000);
    for (size_t i = 0; i < quests.size(); ++i) {
        quests[i].index = static_cast<int32_t>(i) + 1;
        quests[i].icon = "Icon/Quest/quest" + std::to_string(i);
        quests[i].rewardList = {RewardData(eASSET_KIND::gold, 1, 500),
                                RewardData(eASSET_KIND::item, 90001, 3)};
    }
    return quests;
}

void LoadAllTables(benchmark::State& state) {
    std::map<std::string, std::string> assets = {{"table/stringtable", ToNrbf(Texts())},
                                                 {"table/stagetable", ToNrbf(Stages())},
                                                 {"table/questtable", ToNrbf(Quests())}};
    App app(AppOptions{.assets = {"/nowhere"}});
    // The lambda holds assets by reference, so the map has to outlive the loading below. Any path
    // but the three above gets nullopt, and each hit returns a copy of the bytes.
    Resources::SetBundles([&](const std::string& path, std::string_view) {
        auto asset = assets.find(path);
        return asset == assets.end() ? std::nullopt : std::optional(asset->second);
    });
    Log::Capture quiet;
    for (auto _ : state) {
        // A new manager each round keeps the records of one round out of the next; destroying it
        // is timed as well.
        TableMgr tables;
        tables.Load();
        benchmark::DoNotOptimize(tables.questTable->getRecordList());
    }
}

/// The same records, without even taking them over.
void ParseThemWithTheJsonLibrary(benchmark::State& state) {
    std::string texts = ToJson(Texts()), stages = ToJson(Stages()), quests = ToJson(Quests());
    for (auto _ : state)
        for (const std::string& text : {texts, stages, quests})
            benchmark::DoNotOptimize(nlohmann::json::parse(text));
}

void FindARecord(benchmark::State& state) {
    App app(AppOptions{.assets = {"/nowhere"}});
    // Answers every path with the string table's bytes, which the lambda owns.
    Resources::SetBundles([bytes = ToNrbf(Texts())](const std::string&, std::string_view) { return bytes; });
    StringTable& texts = *TableMgr::Instance()->stringTable;
    texts.Load();
    // Taken after the load, so that only the lookups count.
    size_t before = g_allocations;
    uint32_t i = 0;
    for (auto _ : state) {
        // 7919 shares no factor with 60000, so all 60,000 texts are visited before any repeats.
        // The first key is 7919 * 3 + 1 = 23758, and each key exists.
        i = (i + 7919) % 60000;
        benchmark::DoNotOptimize(TableMgr::Instance()->stringTable->GetRecord(i * 3 + 1));
    }
    // The sum over all rounds, not an average, so a single allocation breaks the limit of 0 below.
    state.counters["allocations"] = static_cast<double>(g_allocations - before);
}
}  // namespace

BENCHMARK(LoadAllTables)->Unit(benchmark::kMillisecond);
BENCHMARK(ParseThemWithTheJsonLibrary)->Unit(benchmark::kMillisecond);
BENCHMARK(FindARecord);

const Aim kLoadAim("loading all tables, beside the JSON library", {"LoadAllTables"}, 1 / 3.0,
                   {"ParseThemWithTheJsonLibrary"});
const Aim kFindAim("allocations while finding records", {"FindARecord", "allocations"}, 0);
