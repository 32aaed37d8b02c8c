/*
 * Sets up the screen of the turn battle and keeps its widgets running. Init takes the stage from
 * the Manager, and the wave count and stage type from Turn2D_SceneLogic, to decide which widgets
 * appear. UpdateLogic then passes each update on to the widgets, to some of them only while they
 * are open. The battle reports points, waves and remarks through the other methods. Init needs
 * OnCreate to have run, since the wave markers go into the list that is built there.
 */
#include "screens/battle/UITurnPlayScene.h"

#include "battle/turn/Turn2D_SceneLogic.h"
#include "engine/anim/Tweens.h"
#include "screens/battle/fusion/UIEvolve.h"
#include "screens/battle/hud/UIHpBar.h"
#include "screens/battle/hud/UIPlay_UserMp.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "screens/battle/hud/UITamerQuickSlot.h"
#include "screens/battle/hud/UITurnAtkSpdGroup.h"
#include "screens/battle/hud/UIWaveSlot.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/stage/StageTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"
#include "ui/dialogs/UINotifyTopDlg.h"
#include "ui/displays/UIShowPoint.h"
#include "ui/panels/UIPanelText.h"

namespace {
const Registered<UITurnPlayScene> registered;

constexpr float kWaveGaugeSeconds = 1, kRemarkSeconds = 1;

bool AreTamerSkillsOn() {
    return EtcInt(kEtcTamerSkillsOn) == 1;
}

std::string TitleOf(const StageRecord& stage) {
    const std::shared_ptr<CragmereMapDetail>& map = SaveData_Cragmere::Instance()->detailMap;
    // Without a loaded map, a cragmere stage falls back to its own name.
    if (stage.stageType != eSTAGE_TYPE::cragmere || !map) return stage.getName();
    return Format(GetText(kTextTerritory), map->m_MapId);
}
}  // namespace

UITurnPlayScene* UITurnPlayScene::Instance() {
    return Manager::Ask(&Manager::GetUI<UITurnPlayScene>);
}

void UITurnPlayScene::Widgets(Binder& bind) {
    UIPlayScene::Widgets(bind);
    bind("quickSlotGroup", quickSlotGroup)("tamerQuickSlot", tamerQuickSlot)("userMp", userMp);
    bind("evolve", evolve)("atkSpdGroup", atkSpdGroup)("hpBar", m_HpBar)("showPoint", showPoint);
    bind("fieldEffectText", fieldEffectText)("battleMsgDlg", battleMsgDlg);
}

void UITurnPlayScene::OnCreate() {
    UIPlayScene::OnCreate();
    // Opening the fusion button also disarms it, so no earlier pick is left over.
    evolve->Open();
}

void UITurnPlayScene::Init() {
    Manager& manager = *Manager::Instance();
    const StageRecord* stage = manager.getStageRecord();
    if (!AreTamerSkillsOn()) tamerQuickSlot->Close();
    if (!stage) return;
    stage->stageType == eSTAGE_TYPE::guild_raid ? showPoint->Open() : showPoint->Close();
    ResetWaveGauge();
    isTuto = manager.CheckTuto(eTUTO_OPEN_TYPE::BattleScene);
    SetBattleOption(*stage, TitleOf(*stage));
}

void UITurnPlayScene::UpdateLogic() {
    UIPlayScene::UpdateLogic();
    if (popup) popup->EscapeUpdate();
    m_HpBar->UpdateLogic();
    if (tamerQuickSlot->isOpen()) tamerQuickSlot->UpdateLogic();
    quickSlotGroup->UpdateLogic();
    userMp->UpdateLogic();
    evolve->UpdateLogic();
    atkSpdGroup->UpdateLogic();
    if (battleMsgDlg->isOpen()) battleMsgDlg->UpdateLogic();
    if (fieldEffectText->isOpen()) fieldEffectText->UpdateLogic();
}

// What the battle shows

void UITurnPlayScene::SetPoint(float point) {
    // Init opens this display only for a guild raid, so points are ignored in other stages.
    if (showPoint->isOpen()) showPoint->SetValue(point);
}

void UITurnPlayScene::ResetWaveGauge() {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return;
    const int32_t waves = logic->getMaxWave();
    const eSTAGE_TYPE type = logic->getStageType();
    // PvP, guild raids and stages without waves have no gauge, so ResetWaveSlot gets a count of at
    // least 1 from here.
    if (SaveData_Stage::IsPvpType(type) || waves < 1 || type == eSTAGE_TYPE::guild_raid)
        SetImgActive(sliderWave, false);
    else
        ResetWaveSlot(waves);
}

void UITurnPlayScene::ResetWaveUI(float wave, float maxWave) {
    // With 5 waves, maxWave is 4: wave 2 moves the gauge to 0.5, right to the third marker, and
    // clears the first two. A single wave has maxWave 0, which would divide by zero, so the gauge
    // fills up to its only marker.
    const float target = maxWave < 1 ? 1 : wave / maxWave;
    // A wave past the last one leaves the gauge where it is, but the loop below still clears all
    // markers.
    if (target <= 1) tweenSlider->Start(sliderWave->Value(), target, kWaveGaugeSeconds);
    const std::vector<Ref<UIWaveSlot>>& markers = m_waveSlotList->getSlotList();
    for (size_t i = 0; i < markers.size(); ++i) markers[i]->SetClear(i < wave);
}

void UITurnPlayScene::ShowFieldEfText(eSET_TYPE setType) {
    fieldEffectText->Close();
    fieldEffectText->SetText(Define::GetZibbetFieldIconPath(setType));
}

void UITurnPlayScene::OpenBattleMsgDlg(const std::string& text) {
    if (!battleMsgDlg->isOpen()) battleMsgDlg->Open(text, kRemarkSeconds);
}
