/*
 * Compares applying a large account's login messages to the game's state with parsing similar data
 * as JSON text. Both sides draw on the one SampleAccount that Account() creates at its first call.
 * ApplyLogin wraps and applies the four messages in order, while Json() turns the items and
 * zibbets into text for ReadAsJson to parse. The aim allows the former as much time as the latter.
 */
#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

#include "../tests/state/SampleAccount.h"
#include "Aim.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "net/requests/CharacterInfo.h"
#include "protocol/Message.h"

// Taking over an account of 500 creatures and 2,000 items, beside the JSON library reading as much.

namespace {
using namespace nsProtocol_HTTP;

const SampleAccount& Account() {
    static const SampleAccount account(500, 2000);
    return account;
}

void ApplyLogin(benchmark::State& state) {
    App app(AppOptions{.assets = {"/nowhere"}});
    Log::Capture log;
    for (auto _ : state) {
        // The App outlives the loop, so from the second round on the messages meet the state that
        // earlier rounds left.
        ApplyCharacterInfo(*Message<S2C_CharacterInfo>(Account().info));
        ApplyCharacterInfo(*Message<S2C_CharacterInfo_2>(Account().info2));
        ApplyCharacterInfo(*Message<S2C_CharacterInfo_3>(Account().info3));
        ApplyCharacterInfo(*Message<S2C_CharacterInfo_4>(Account().info4));
    }
}

/// The creatures and items alone.
std::string Json() {
    nlohmann::json json;
    const Message<S2C_CharacterInfo_2> items(Account().info2);
    // The first push_back turns the missing entry into an array, and each list of name and value
    // pairs becomes a JSON object.
    for (const ItemCommon* item : *items->Item())
        json["item"].push_back({{"ISN", item->ISN()},
                                {"itemID", item->ItemID()},
                                {"itemCnt", item->ItemCnt()},
                                {"exp", item->Exp()},
                                {"optionID_1", item->OptionID1()},
                                {"optionStat_1", item->OptionStat1()},
                                {"optionID_2", item->OptionID2()},
                                {"optionStat_2", item->OptionStat2()}});
    const Message<S2C_CharacterInfo_4> zibbets(Account().info4);
    for (const ZibbetCommon* zibbet : *zibbets->Zibbet())
        json["zibbet"].push_back({{"ZSN", zibbet->ZSN()},
                                  {"zibbetID", zibbet->ZibbetID()},
                                  {"exp", zibbet->Exp()},
                                  {"grade", zibbet->Grade()},
                                  {"equip", {zibbet->EquipISN1(), 0, 0, 0, 0}},
                                  {"skill", {5, 4, 3, 2, 1}}});
    return json.dump();
}

void ReadAsJson(benchmark::State& state) {
    // The text is made before the loop, so only parsing it is timed.
    const std::string text = Json();
    for (auto _ : state) benchmark::DoNotOptimize(nlohmann::json::parse(text));
}
}  // namespace

BENCHMARK(ApplyLogin);
BENCHMARK(ReadAsJson);

const Aim kAim("taking over a large account, beside the JSON library", {"ApplyLogin"}, 1, {"ReadAsJson"});
