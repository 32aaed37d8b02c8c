/*
 * Runs the reveal of a new creature on top of UIRevealDlg: it hides the lobby's navigation bar,
 * keeps the creature's record and presents it when the "after" event arrives.
 */
#include "screens/collection/growth/UIZibbetGetDlg.h"

#include "screens/lobby/UILobbyScene.h"
#include "state/creature/EntitySaveData.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
const Registered<UIZibbetGetDlg> registered;

void ShowNaviBar(bool show) {
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->SetActiveNaviBar(show);
}
}  // namespace

UIZibbetGetDlg::UIZibbetGetDlg() {
    effectPath = "Fx/Etc/gacha_eff_getzibbet";
}

void UIZibbetGetDlg::Open(const std::shared_ptr<EntitySaveData>& zibbet, Action onClose) {
    Begin(std::move(onClose));
    ::ShowNaviBar(false);
    m_entity = zibbet ? zibbet->getRecord() : nullptr;
    if (zibbet) PlayFanfare();
}

void UIZibbetGetDlg::OpenSample() {
    Open(Sample::Creature());
    Present(m_entity);
}

// Skipping brings the bar back at once, without waiting for OnEnd.
void UIZibbetGetDlg::OnClick_skip() {
    UIRevealDlg::OnClick_skip();
    ::ShowNaviBar(true);
}

void UIZibbetGetDlg::State_Event(const std::string& name) {
    UIRevealDlg::State_Event(name);
    if (name == "after") Present(m_entity);
}

void UIZibbetGetDlg::OnEnd(const Action& onClose) {
    ::ShowNaviBar(true);
    // The callback runs last, when the bar and the lobby music are already restored.
    PlayLobbyMusic();
    if (onClose) onClose();
}
