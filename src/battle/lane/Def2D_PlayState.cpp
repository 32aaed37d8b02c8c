/*
 * Holds what each phase of the lane battle does beyond its base: ready builds the lane and keeps
 * it paused through the opening, play drives the spawner, and result opens the result dialog.
 */
#include "battle/lane/Def2D_PlayState.h"

#include "battle/lane/Def2D_EntityStates.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "core/Manager.h"
#include "ui/base/UIPopup.h"
#include "ui/cutscene/UICutSceneDlg.h"

void Def2D_PlayState_Ready::Enter(const Msg&) {
    Def2D_SpawnLogic& spawn = *m_logic.getSpawn();
    spawn.Init();
    // SpawnTower takes the enemy tower's index and level from the wave, so the wave is loaded
    // first.
    spawn.SetSapwnData();
    spawn.SpawnTower();
    m_logic.SetPause(true);
    for (Entity* tower : {spawn.getUserTower(), spawn.getEnemyTower()})
        if (tower) ShowFigure(*tower, false);
    m_logic.PlayOpening();
}

void Def2D_PlayState_Ready::End() {
    m_logic.SetPause(false);
    Manager::Instance()->Event_Tuto(eTUTO_BATTLE_STATE::readyEnd_def);
}

void Def2D_PlayState_Play::Update() {
    Def2D_PlayState::Update();
    m_logic.getSpawn()->UpdateLogic();
}

void Def2D_PlayState_Result::Enter(const Msg&) {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenDlg("UI/Dlg/UIResultDefDlg");
}
