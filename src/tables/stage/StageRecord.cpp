/*
 * Loads a single stage from its sheet row and answers questions about its texts, rewards, buff,
 * waves and entry rules. LoadExcel packs the numbered wave and rule columns into two pairs of
 * parallel lists, which the later queries match by position. Related records are not stored but
 * looked up through TableMgr at each call, so those tables must exist by then. The current wave
 * comes from the running battle, and the plays left come from the save data.
 */
#include <algorithm>

#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/GameText.h"
#include "core/rules/Define.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/import/SheetRow.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/WaveTable.h"

namespace {
constexpr int32_t kTextTeamRefused = 1223;
}  // namespace

void StageRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("stageType", stageType, "e_Type")("startMode", startMode)("startValue", startValue)("condition",
                                                                                          condition);
    a("path", path, "Mapinfo|path")("editorPath", editorPath)("spawnIdx", spawnIdx)("isNeedSpawn",
                                                                                    isNeedSpawn);
    a("clearTicketIdx", clearTicketIdx, "ClearTicket")("nameIdx", nameIdx)("destIdx", destIdx, "Desidx");
    a("image", image)("stamina", stamina)("gold", gold)("firstRewardIdx", firstRewardIdx, "FirstReward");
    a("rewardIdx", rewardIdx, "Reward")("chapter", chapter)("stage", stage)("bgm", bgm);
    a("startStory", startStory)("endStory", endStory)("buffIdx", buffIdx)("waveIdxList", waveIdxList);
    a("waveLevelList", waveLevelList)("rewardItemIdx", rewardItemIdx)("expzibbetvalue", expzibbetvalue);
}

void StageRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    for (std::string n : {"1", "2", "3"}) {
        auto wave = row.Get<int32_t>("Wave" + n), level = row.Get<int32_t>("Level" + n);
        // Wave and level go in together or not at all, so a place in one list fits the other. Gaps
        // close up: if Wave2 is 0, the third column's wave lands at place 1.
        if (wave > 0 && level > 0) {
            waveIdxList.push_back(wave);
            waveLevelList.push_back(level);
        }
        auto mode = row.Get<eStageMod>("e_StartMode" + n);
        auto value = row.Get<int32_t>("StartValue" + n);
        // The mode alone decides whether a rule is kept, so one with the value 0 is stored along
        // with that 0.
        if (mode != eStageMod::none) {
            startMode.push_back(mode);
            startValue.push_back(value);
        }
    }
}

std::string StageRecord::getName() const {
    return GetText(nameIdx);
}

std::string StageRecord::getDest() const {
    return GetText(destIdx);
}

const RewardGroupRecord* StageRecord::getFirstRewardRecord() const {
    return TableMgr::Instance()->rewardGroupTable->GetRecord(firstRewardIdx);
}

const RewardGroupRecord* StageRecord::getRewardRecord() const {
    return TableMgr::Instance()->rewardGroupTable->GetRecord(rewardIdx);
}

const BuffRecord* StageRecord::getBuffRecord() const {
    // An index of 0 or less means no buff; both stat queries below turn the null into false or
    // null.
    return buffIdx > 0 ? TableMgr::Instance()->buffTable->GetRecord(buffIdx) : nullptr;
}

bool StageRecord::IsBuffHaveStat(eSTAT stat) const {
    const BuffRecord* buff = getBuffRecord();
    return buff && buff->IsHaveStat(stat);
}

const BuffPieceRecord* StageRecord::GetBuffPieceRecord(eSTAT stat) const {
    const BuffRecord* buff = getBuffRecord();
    return buff ? buff->GetBuffFieceRecord(stat) : nullptr;
}

/// The wave at that place; null past the last one.
static const WaveRecord* GetWave(const std::vector<int32_t>& waves, size_t place) {
    // An empty list is only logged here; the range test below then gives null for any place.
    if (waves.empty()) Log::Error("waveIdxList.Count <= 0");
    return place < waves.size() ? TableMgr::Instance()->waveTable->GetRecord(waves[place]) : nullptr;
}

const WaveRecord* StageRecord::GetLastWave() const {
    // For an empty list, size() - 1 wraps round to the largest size_t, which GetWave's range test
    // turns into null.
    return GetWave(waveIdxList, waveIdxList.size() - 1);
}

std::vector<const WaveRecord*> StageRecord::GetWaveGroup() const {
    if (waveIdxList.empty()) Log::Error("waveIdxList.Count <= 0");
    return TableMgr::Instance()->waveTable->GetRecords(waveIdxList);
}

std::vector<const EntityRecord*> StageRecord::GetMonsterGroup() const {
    std::vector<const EntityRecord*> monsters;
    const Turn2D_SceneLogic* battle = Turn2D_SceneLogic::instance();
    // The battle counts waves from 1 and the list from 0, so wave 2 reads place 1. Without a
    // battle the first wave is used.
    const WaveRecord* wave = GetWave(waveIdxList, battle ? battle->getWave() - 1 : 0);
    if (!wave) return monsters;
    // Enemies that have no entity record are left out, so the result can be shorter than the wave.
    for (const WaveData& enemy : wave->waveDataList)
        if (const EntityRecord* monster = enemy.getEntityRecord()) monsters.push_back(monster);
    return monsters;
}

// Searches the last wave only and returns the first enemy of the boss kind; a boss in an earlier
// wave is not found.
const EntityRecord* StageRecord::getBossRecord() const {
    const WaveRecord* wave = GetLastWave();
    if (!wave) return nullptr;
    for (const WaveData& enemy : wave->waveDataList) {
        const EntityRecord* monster = enemy.getEntityRecord();
        if (monster && monster->entityKind == eENTITY_KIND::boss) return monster;
    }
    return nullptr;
}

bool StageRecord::IsHaveMod(eStageMod mod) const {
    const auto end =
        startMode.begin() + std::min(startMode.size(), startValue.size());  // a rule needs its value
    // With three modes and two values, the search stops after the second mode and the third counts
    // as absent.
    return std::find(startMode.begin(), end, mod) != end;
}

int32_t StageRecord::GetModValue(eStageMod mod) const {
    // PvP stages take this number from the general settings, even if the row has no count rule.
    // IsHaveMod makes no such exception.
    if (mod == eStageMod::count && stageType == eSTAGE_TYPE::pvp) return EtcInt(kEtcPvpPlaysPerDay);
    // A mode that is not found gives i = startMode.size(), which fails the range test and returns
    // -1. If a mode occurs twice, the first one counts.
    size_t i = std::find(startMode.begin(), startMode.end(), mod) - startMode.begin();
    return i < std::min(startMode.size(), startValue.size()) ? startValue[i] : -1;
}

std::string StageRecord::GetModText() const {
    std::string text;
    for (size_t i = 0; i < std::min(startMode.size(), startValue.size()); ++i) {
        int32_t value = startValue[i];
        // The break is added before the rule is looked at, so a day rule, which has no text, still
        // takes up an empty line.
        if (i > 0) text += "\n";
        switch (startMode[i]) {
            case eStageMod::level:
                text += Format(GetText(kTextOpensAtLevel), value);
                break;
            case eStageMod::count:
                // Shows the plays that remain according to the save data, not the rule's own
                // value.
                text += Format(GetText(kTextPlaysLeft), SaveData_Stage::Instance()->GetPlayEnableCnt(this));
                break;
            case eStageMod::attribute:
                text += Format(GetText(kTextTeamRefused), Define::GetAttribute(static_cast<eATTRI>(value)));
                break;
            case eStageMod::limit:
                text += Format(GetText(kTextTeamRefused), Define::GetEvolutionText(value));
                break;
            case eStageMod::day:
                break;
            default:
                Log::Error("no code : " + EnumName(startMode[i]));
        }
    }
    return text;
}

bool StageRecord::IsEventStage() const {
    // The range test relies on event1 to event5 standing together in eSTAGE_TYPE, with no other
    // type between them.
    return (stageType >= eSTAGE_TYPE::event1 && stageType <= eSTAGE_TYPE::event5) ||
           stageType == eSTAGE_TYPE::nest;
}

bool StageRecord::IsCurDay(DateTime now, int32_t resetHour) const {
    // Before the reset hour the previous day still counts: with a reset at 5, Tuesday 03:00 is
    // matched as Monday.
    DateTime day = now.Hour() < resetHour ? now.AddDays(-1) : now;
    return GetModValue(eStageMod::day) == day.DayOfWeek();
}
