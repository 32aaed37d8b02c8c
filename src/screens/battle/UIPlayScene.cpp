#include "screens/battle/UIPlayScene.h"

#include "screens/lobby/options/UIPauseDlg.h"
#include "state/device/SaveData_Option.h"
#include "ui/Screen.h"

void UIPlayScene::Widgets(Binder& bind) {
    UIScene::Widgets(bind);
    bind("btnPause", btnPause);
}

void UIPlayScene::OnCreate() {
    if (Manager* manager = Manager::Instance()) manager->SetUI(this);
    SetBtn(btnPause, [this] { OnClick_Pause(); });
}

void UIPlayScene::OnClick_Pause() {
    // The back key invokes the button even while it is off.
    if (popup && btnPause->IsInteractable()) popup->OpenDlg(UIPauseDlg::kPath);
}

void UIPlayScene::SetGameSpd(bool isSpd, Text* label) {
    const int32_t speed = isSpd ? std::clamp(SaveData_Option::Instance()->gameSpd, 1, Define::maxGameSpd) : 1;
    if (!Manager::Instance()->isPause()) Define::m_timeScale = static_cast<float>(speed);
    SetText(label, Format(GetText(kTextTimes), speed));
}

int32_t UIPlayScene::GetNextGameSpd() {
    const int32_t speed = SaveData_Option::Instance()->gameSpd;
    return speed >= 0 && speed < Define::maxGameSpd ? speed + 1 : 1;
}

void UIPlayScene::SwitchGameSpd(Text* label) {
    SaveData_Option& option = *SaveData_Option::Instance();
    option.gameSpd = GetNextGameSpd();
    option.isGameSpd = option.gameSpd > 1;
    SetGameSpd(option.isGameSpd, label);
    option.SetChange(true);
}
