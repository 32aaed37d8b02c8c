/*
 * Runs a reveal whose length is set by its main effect. Begin clears the stage and starts that
 * effect, the effect's events reach State_Event, and UpdateLogic checks in each update whether it
 * still plays. Once it has stopped or been destroyed, Close goes through, cleans up and hands the
 * stored callback to OnEnd. Skipping therefore works by destroying the effects, not by calling
 * Close.
 */
#include "screens/collection/growth/UIRevealDlg.h"

#include "battle/skill/WeaponSpine.h"
#include "engine/anim/SkeletonData.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"
#include "ui/displays/UIShowEntityRT.h"

void UIRevealDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnSkip", btnSkip)("attachEffect", attachEffect)("attachFrontEffect", attachFrontEffect);
    bind("fade", fade)("uiEntity", uiEntity)("textEntityName", textEntityName);
    bind("fadeTime", fadeTime)("effectSize", effectSize);
    bind("effectPath", effectPath)("effectprontPath", effectprontPath);
    // Begin hides the skip button, and it stays hidden until this handler runs.
    bind.Handler("ShowSkip", [this] { SetImgActive(btnSkip, true); });
}

void UIRevealDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnSkip, [this] { OnClick_skip(); });
}

void UIRevealDlg::Begin(Action onClose) {
    Open();
    m_eventClose = std::move(onClose);
    fade->Close();
    SetImgActive(btnSkip, false);
    SetText(textEntityName, "");
    // Started last, so that its events find the stage already cleared.
    PlayEffect(effectPath, attachEffect, m_effect);
}

void UIRevealDlg::PlayEffect(const std::string& path, SceneObject* anchor, Ref<WeaponSpine_UI>& effect) {
    SetImgActive(anchor, true);
    // Removes the effect of an earlier show before its reference is overwritten.
    if (effect) effect->Object()->Destroy();
    effect = ResUtil::CreateUI<WeaponSpine_UI>(path, anchor);
    // If the main effect cannot be created, m_effect stays empty and the next UpdateLogic closes
    // the dialog.
    if (!effect) return;
    effect->SetStateEvent([this](const SkeletonEvent& event) { State_Event(event.name); });
    effect->Play(effectSize, false);
}

void UIRevealDlg::PlayFanfare() {
    SoundMgr::Instance()->StopBgm();
    SoundMgr::Instance()->Play("Sound/fx/Evolution");
}

void UIRevealDlg::PlayLobbyMusic() {
    SoundMgr::Instance()->PlayBgm("Sound/bgm/lobby");
}

void UIRevealDlg::Present(const EntityRecord* record) {
    if (!record) return;
    uiEntity->Open(record);
    SetText(textEntityName, record->getName());
}

void UIRevealDlg::State_Event(const std::string& name) {
    if (name == "fadein") fade->FadeIn({}, fadeTime);
    if (name == "fadeout") fade->FadeOut({}, fadeTime);
}

bool UIRevealDlg::IsEffectPlay() const {
    return m_effect && !m_effect->IsStop();
}

void UIRevealDlg::CloseEffects() {
    for (WeaponSpine_UI* effect : {m_effect, m_effectFront})
        if (effect) effect->Object()->Destroy();
}

void UIRevealDlg::UpdateLogic() {
    UIDialog::UpdateLogic();
    if (!IsEffectPlay()) Close();
}

void UIRevealDlg::Close() {
    // Calls during the main effect are ignored, and so are repeated ones, which keeps OnEnd to a
    // single run for each show.
    if (IsEffectPlay() || !isOpen() || IsClosing()) return;
    UIDialog::Close();
    uiEntity->Delete();
    // The front effect is not part of the test above and may still be playing here.
    CloseEffects();
    // The callback is moved out before OnEnd runs, so one that starts a new show can store its own
    // without it being lost.
    OnEnd(std::exchange(m_eventClose, {}));
}

void UIRevealDlg::OnClick_skip() {
    CloseEffects();
}
