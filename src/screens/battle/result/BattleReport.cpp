/*
 * Takes a snapshot of the running battle and works out what the result screens show of it: team,
 * ranking, best record and experience. Current copies the outcome and the damage groups out of the
 * scene logic, while the team is read from the selected deck at each call. FadeToLobby then leads
 * from the result to the lobby.
 */
#include "screens/battle/result/BattleReport.h"

#include <algorithm>

#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/Manager.h"
#include "core/SettingData.h"
#include "engine/core/Log.h"
#include "state/creature/EntitySaveData.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "tables/base/Etc.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIScene.h"

namespace {
/// A tamer's skill brings an owned creature into the battle, or a stranger without a serial.
bool IsCalledIn(const BattleDmgInfo& outsider) {
    return outsider.slot == 0 || SaveData_Entity::Instance()->GetEntityData(outsider.slot);
}
}  // namespace

BattleReport BattleReport::Current() {
    BattleReport report;
    report.stage = Manager::Instance()->getStageRecord();
    // A lane battle fills only the outcome and the player's side, so enemy stays empty and
    // isTurnBattle false.
    if (const auto* turn = Turn2D_SceneLogic::instance()) {
        report.isTurnBattle = true;
        report.isClear = turn->isClear;
        report.player = turn->playerGroup->battleDmg;
        report.enemy = turn->enemyGroup->battleDmg;
    } else if (const auto* lane = Def2D_SceneLogic::instance()) {
        report.isClear = lane->isClear;
        report.player = lane->playerGroup->battleDmg;
    }
    return report;
}

SaveList<EntitySaveData> BattleReport::GetTeam() const {
    if (!stage) return {};
    return SaveData_Deck::Instance()->GetSelectDeckGroup(*stage)->GetEntitySaveData();
}

// Moves creatures with a damage record into the front part that ends at next; the rest keep their
// team order behind it. With team slots 11, 12, 13 and records sorted as 13, 11, the first step
// gives 13, 11, 12 and the second changes nothing.
SaveList<EntitySaveData> BattleReport::GetTeamByDamage() const {
    SaveList<EntitySaveData> team = GetTeam();
    BattleDmgInfoGroup sorted = player;
    sorted.SortDmg();
    auto next = team.begin();
    for (const BattleDmgInfo& info : sorted.infoList) {
        const auto found = std::find_if(next, team.end(),
                                        [&](const auto& creature) { return creature->slotIdx == info.slot; });
        if (found != team.end())
            std::rotate(next++, found, found + 1);
        else if (!IsCalledIn(info))
            Log::Error("Wrong BattleDmgInfo:" + std::to_string(info.slot));
    }
    return team;
}

const BattleDmgInfo* BattleReport::GetMvpInfo_Pvp() const {
    const BattleDmgInfo *own = player.GetMvpInfo(), *other = enemy.GetMvpInfo();
    return own && (!other || own->damage >= other->damage) ? own : other;
}

// The outcome plays no part here, so a caller that wants 0 for a defeat has to see to it.
int32_t BattleReport::GetExp() const {
    return stage ? EtcInt(kEtcExpPerStamina) * stage->stamina : 0;
}

void FadeToLobby(const StageRecord* openStage) {
    Manager* manager = Manager::Instance();
    // Set before the fade starts, so the stage is in place when the lobby opens; null leaves the
    // setting as it was.
    if (openStage) manager->settingData->SetOpenStage(openStage);
    manager->getUI()->fade->FadeIn([] { Manager::Instance()->OpenLobbyScene(); },
                                   UIFade::kSceneChangeSeconds);
}
