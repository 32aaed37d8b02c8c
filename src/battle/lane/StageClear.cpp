/*
 * Counts the seconds of play, leaving out pauses and other play states, shows them on the HUD and
 * fells the player's tower when the HUD says time is over.
 */
#include "battle/lane/StageClear.h"

#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "engine/core/Time.h"
#include "screens/battle/lane/UIDefPlayScene.h"

StageClear_LifeTime::StageClear_LifeTime(Def2D_SceneLogic& lane) : m_lane(lane) {
    m_sceneLogic = &lane;
}

void StageClear_LifeTime::UpdateLogic() {
    UIDefPlayScene* hud = UIDefPlayScene::Instance();
    if (!hud || m_lane.IsPause() || m_lane.getFsm()->curState != ePLAY_STATE::play) return;
    m_playTime += Time::Delta();
    hud->SetTime(static_cast<int32_t>(m_playTime));
    if (!hud->IsTimeOver(m_playTime)) return;
    // Set first, so that whatever FellTower sets off already finds the battle lost.
    m_lane.isClear = false;
    m_lane.getSpawn()->FellTower(eTEAM::user);
}
