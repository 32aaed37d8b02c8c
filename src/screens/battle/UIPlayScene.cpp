/*
 * Wires the battle controls to the player's saved options. A subclass calls SetBattleOption to
 * push those options into the auto switch, the speed and the title; after that, a click on auto or
 * speed updates both the control and the option and marks the options as changed. The speed acts
 * through the global Define::m_timeScale. OnCreate must run before ResetWaveSlot, because it
 * builds the marker list.
 */
#include "screens/battle/UIPlayScene.h"

#include "engine/anim/Tweens.h"
#include "screens/battle/hud/UIWaveSlot.h"
#include "screens/battle/widgets/UIAutoBattle.h"
#include "state/device/SaveData_Option.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

UIPlayScene::UIPlayScene() = default;
UIPlayScene::~UIPlayScene() = default;

void UIPlayScene::Widgets(Binder& bind) {
    UIScene::Widgets(bind);
    bind("btnPause", btnPause)("autoBattle", autoBattle)("showUi", showUiList);
    bind("autoSelect", autoSelect)("btnAuto", btnAuto)("btnGameSpd", btnGameSpd)("textGameSpd", textGameSpd);
    bind("textWave", textWave)("attchWave", attchWave)("sliderWave", sliderWave)("sliderWave", tweenSlider);
}

void UIPlayScene::OnCreate() {
    if (Manager* manager = Manager::Instance()) manager->SetUI(this);
    SetBtn(btnPause, [this] { OnClick_Pause(); });
    SetBtn(btnAuto, [this] { OnClick_Auto(); });
    SetBtn(btnGameSpd, [this] { OnClick_GameSpd(); });
    m_waveSlotList =
        std::make_unique<UISlotList<UIWaveSlot>>(nullptr, attchWave->Object(), "UI/Slot/UIWaveSlot");
}

void UIPlayScene::SetBattleOption(const StageRecord& stage, const std::string& title) {
    SaveData_Option& option = *SaveData_Option::Instance();
    // The tutorial overwrites the saved options themselves, so auto and speed also start switched
    // off in the next battle unless the player has turned them on by then.
    if (stage.stageType == eSTAGE_TYPE::tuto) {
        option.isGameSpd = option.isAuto = false;
        option.gameSpd = 1;
        option.SetChange(true);
        EnablePause(false);
        // A later guide explains these, and lets the player switch them on.
        for (Button* button : {btnAuto.Get(), btnGameSpd.Get()}) SetBtnEnable(button, false);
    }
    SetAuto(option.isAuto);
    SetGameSpd(option.isGameSpd);
    SetText(textWave, title);
    UIAutoBattle::IsOpen(&stage) ? autoBattle->Open() : autoBattle->Close();
}

void UIPlayScene::ResetWaveSlot(int32_t waves) {
    tweenSlider->ResetToBeginning();
    // The markers run from the left end to the right one: 5 waves on a width of 400 are 100 apart,
    // at -200, -100, 0, 100 and 200. A single wave must not divide by zero, and its marker goes to
    // the right end, at 400 - 200 = 200.
    const float width = attchWave->Width(), spacing = width / std::max(waves - 1, 1);
    m_waveSlotList->FillCount(waves, [&](UIWaveSlot& marker, int i) {
        marker.Open(i, i == waves - 1);
        Rect& place = *marker.getRectTr();
        place.SetAnchoredPosition({spacing * (waves == 1 ? 1 : i) - width / 2, place.AnchoredPosition().y});
    });
}

void UIPlayScene::ShowUI(bool show) {
    for (Tween* tween : showUiList) tween->Play(show);
    m_isUIShow = show;
}

void UIPlayScene::OnClick_Pause() {
    // The back key invokes the button even while it is off.
    if (popup && btnPause->IsInteractable()) popup->OpenDlg("UI/Dlg/UIPauseDlg");
}

// Auto

bool UIPlayScene::isAuto() const {
    return autoSelect->index != 0;
}

void UIPlayScene::SetAuto(bool isOn) {
    autoSelect->SetIndex(isOn ? 1 : 0);
}

void UIPlayScene::OnClick_Auto() {
    SetAuto(!isAuto());
    SaveData_Option& option = *SaveData_Option::Instance();
    option.isAuto = isAuto();
    option.SetChange(true);
}

// The game's speed

void UIPlayScene::SetGameSpd(bool isSpd) {
    const int32_t speed = isSpd ? std::clamp(SaveData_Option::Instance()->gameSpd, 1, Define::maxGameSpd) : 1;
    // Writing the time scale during a pause would set the game going again, so only the label
    // changes then.
    if (!Manager::Instance()->isPause()) Define::m_timeScale = static_cast<float>(speed);
    SetText(textGameSpd, Format(GetText(kTextTimes), speed));
}

int32_t UIPlayScene::GetNextGameSpd() {
    // Steps up by one and wraps to 1: with a maximum of 3, the speeds go 1, 2, 3, 1. A saved value
    // out of range also leads back to 1.
    const int32_t speed = SaveData_Option::Instance()->gameSpd;
    return speed >= 0 && speed < Define::maxGameSpd ? speed + 1 : 1;
}

void UIPlayScene::OnClick_GameSpd() {
    SaveData_Option& option = *SaveData_Option::Instance();
    option.gameSpd = GetNextGameSpd();
    option.isGameSpd = option.gameSpd > 1;
    SetGameSpd(option.isGameSpd);
    option.SetChange(true);
}
