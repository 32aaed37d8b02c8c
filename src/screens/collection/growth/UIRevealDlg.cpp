#include "screens/collection/growth/UIRevealDlg.h"

#include "battle/skill/WeaponSpine.h"
#include "engine/anim/SkeletonData.h"
#include "net/requests/CreatureRequests.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
const Registered<UIZibbetGetDlg> registeredGet;
const Registered<UIEvolutionSendDlg> registeredEvolution;

void ShowNaviBar(bool show) {
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->SetActiveNaviBar(show);
}

void PlayLobbyMusic() {
    SoundMgr::Instance()->PlayBgm("Sound/bgm/lobby");
}
}  // namespace

void UIRevealDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnSkip", btnSkip)("attachEffect", attachEffect)("attachFrontEffect", attachFrontEffect);
    bind("fade", fade)("uiEntity", uiEntity)("textEntityName", textEntityName);
    bind("fadeTime", fadeTime)("effectSize", effectSize);
    bind("effectPath", effectPath)("effectprontPath", effectprontPath);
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
    PlayEffect(effectPath, attachEffect, m_effect);
}

void UIRevealDlg::PlayEffect(const std::string& path, SceneObject* anchor, Ref<WeaponSpine_UI>& effect) {
    SetImgActive(anchor, true);
    if (effect) effect->Object()->Destroy();
    effect = ResUtil::CreateUI<WeaponSpine_UI>(path, anchor);
    if (!effect) return;
    effect->SetStateEvent([this](const SkeletonEvent& event) { State_Event(event.name); });
    effect->Play(effectSize, false);
}

void UIRevealDlg::PlayFanfare() {
    SoundMgr::Instance()->StopBgm();
    SoundMgr::Instance()->Play("Sound/fx/Evolution");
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
    if (IsEffectPlay() || !isOpen() || IsClosing()) return;
    UIDialog::Close();
    uiEntity->Delete();
    CloseEffects();
    OnEnd(std::exchange(m_eventClose, {}));
}

void UIRevealDlg::OnClick_skip() {
    CloseEffects();
}

// UIZibbetGetDlg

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
    PlayLobbyMusic();
    if (onClose) onClose();
}

// UIEvolutionSendDlg

UIEvolutionSendDlg::UIEvolutionSendDlg() {
    effectPath = "Fx/Etc/gacha_eff_evolution";
    effectprontPath = "Fx/Etc/gacha_eff_evolution_front";
}

void UIEvolutionSendDlg::Open(int64_t zsn, Action onClose) {
    BeginShow(std::move(onClose));
    const auto creature = SaveData_Entity::Instance()->GetEntityData(zsn);
    if (!creature) return;
    m_beforeEntity = creature->getRecord();
    m_isWaiting = true;
    if (!Send(PacketData_EntityEvolution{zsn}, &UIEvolutionSendDlg::ResultEvolution))
        return ResultEvolution(eRESULT::failed);
    PlayFanfare();
}

void UIEvolutionSendDlg::OpenSample() {
    BeginShow({});
    Present(Sample::Species());
}

void UIEvolutionSendDlg::BeginShow(Action onClose) {
    m_beforeEntity = nullptr;
    m_isWaiting = false;
    Begin(std::move(onClose));
    PlayEffect(effectprontPath, attachFrontEffect, m_effectFront);
}

void UIEvolutionSendDlg::State_Event(const std::string& name) {
    UIRevealDlg::State_Event(name);
    // The show waits behind its fade for a slow answer, since that may be a refusal.
    if (name == "fadein" && m_isWaiting) SetEffectSpeed(0);
    if (!m_beforeEntity) return;
    if (name == "before") uiEntity->Open(m_beforeEntity);
    if (name == "after") Present(TableMgr::Instance()->entityTable->GetRecord(m_beforeEntity->evolutionIdx));
}

void UIEvolutionSendDlg::SetEffectSpeed(float speed) {
    for (WeaponSpine_UI* effect : {m_effect, m_effectFront})
        if (effect) effect->SetSpeed(speed);
}

void UIEvolutionSendDlg::OnEnd(const Action& onClose) {
    if (onClose) onClose();
    PlayLobbyMusic();
}

void UIEvolutionSendDlg::ResultEvolution(eRESULT result) {
    m_isWaiting = false;
    result == eRESULT::succ ? SetEffectSpeed(1) : OnClick_skip();
}
