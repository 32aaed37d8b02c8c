/*
 * Times three ways of reading the same 100,000 records into objects: the binary reader, the
 * engine's JSON archive, and the nlohmann library with each field copied by hand. Offers() builds
 * the input once for the process, and each benchmark serializes it before its timed loop, so that
 * only reading counts. The aim at the end holds the binary reader to a third of the library's
 * time.
 */
#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

#include "Aim.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/NrbfReader.h"
#include "engine/data/NrbfWriter.h"

namespace {
struct Need : Record {
    int32_t itemIdx = 0, itemCnt = 0;
    void Fields(Archive& a) override { a("itemIdx", itemIdx)("itemCnt", itemCnt); }
};

/// A record like most of the game's.
struct Offer : Record {
    int32_t index = 0, nameIdx = 0, grade = 0, price = 0;
    int64_t startTime = 0, endTime = 0;
    float rate = 0;
    bool isOpen = false;
    std::string icon;
    std::vector<int32_t> stats;
    std::vector<Need> needs;
    // RecordsByTheJsonLibrary spells these names again, and at() throws for a missing key, so a
    // renamed field has to change in both places.
    void Fields(Archive& a) override {
        a("index", index)("nameIdx", nameIdx)("grade", grade)("price", price)("startTime", startTime);
        a("endTime", endTime)("rate", rate)("isOpen", isOpen)("icon", icon)("stats", stats)("needs", needs);
    }
};

const std::vector<Offer>& Offers() {
    static const std::vector<Offer> offers = [] {
        std::vector<Offer> list(100000);
        for (int32_t i = 0; i < 100000; ++i) {
            Offer& offer = list[i];
            offer.index = i + 1;
            offer.nameIdx = 100000 + i;
            offer.grade = i % 5;
            offer.price = i * 7;
            // These values lie beyond 2^53, where neighbouring doubles are 128 apart, so a reader
            // has to keep them as integers or lose the last digits.
            offer.startTime = 637134336000000000 + i;
            offer.rate = i * 0.1f;
            offer.icon = "Icon/Item/image_item" + std::to_string(i);
            offer.stats = {i, 2, 3};
            // The nested lists take 0, 1 and 2 entries in turn, so i = 5 gets two, both with zero
            // fields.
            offer.needs.resize(i % 3);
        }
        return list;
    }();
    return offers;
}

void RecordsFromAssets(benchmark::State& state) {
    std::string bytes = ToNrbf(Offers());
    for (auto _ : state) {
        // The list lives inside the loop, so freeing the records is timed too, here and in the
        // other two benchmarks.
        std::vector<std::shared_ptr<Offer>> list;
        NrbfReader reader(bytes);
        reader.Root(list);
        benchmark::DoNotOptimize(list);
    }
}

void RecordsFromJson(benchmark::State& state) {
    std::string text = ToJson(Offers());
    for (auto _ : state) {
        std::vector<std::shared_ptr<Offer>> list;
        FromJson(text, list);
        benchmark::DoNotOptimize(list);
    }
}

void RecordsByTheJsonLibrary(benchmark::State& state) {
    std::string text = ToJson(Offers());
    for (auto _ : state) {
        std::vector<std::shared_ptr<Offer>> list;
        // The whole document is parsed into a tree first; the loop keeps that temporary alive
        // until the last record is copied.
        for (const auto& from : nlohmann::json::parse(text)) {
            auto offer = std::make_shared<Offer>();
            from.at("index").get_to(offer->index);
            from.at("nameIdx").get_to(offer->nameIdx);
            from.at("grade").get_to(offer->grade);
            from.at("price").get_to(offer->price);
            from.at("startTime").get_to(offer->startTime);
            from.at("endTime").get_to(offer->endTime);
            from.at("rate").get_to(offer->rate);
            from.at("isOpen").get_to(offer->isOpen);
            from.at("icon").get_to(offer->icon);
            from.at("stats").get_to(offer->stats);
            for (const auto& need : from.at("needs")) {
                offer->needs.emplace_back();
                need.at("itemIdx").get_to(offer->needs.back().itemIdx);
                need.at("itemCnt").get_to(offer->needs.back().itemCnt);
            }
            list.push_back(std::move(offer));
        }
        benchmark::DoNotOptimize(list);
    }
}
}  // namespace

BENCHMARK(RecordsFromAssets)->Unit(benchmark::kMillisecond);
BENCHMARK(RecordsFromJson)->Unit(benchmark::kMillisecond);
BENCHMARK(RecordsByTheJsonLibrary)->Unit(benchmark::kMillisecond);

const Aim kAim("reading 100,000 records, beside the JSON library", {"RecordsFromAssets"}, 1 / 3.0,
               {"RecordsByTheJsonLibrary"});
