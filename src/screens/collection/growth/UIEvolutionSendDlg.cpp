/*
 * Plays the evolution show while the request is under way. Open starts the effects, remembers the
 * old record and sends the request; the events of the effects then drive State_Event, and the
 * answer arrives in ResultEvolution. m_isWaiting links the two: if the fade comes first, the
 * effects stop until the answer, and if the answer comes first, they run through.
 */
#include "screens/collection/growth/UIEvolutionSendDlg.h"

#include "battle/skill/WeaponSpine.h"
#include "net/requests/CreatureRequests.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
const Registered<UIEvolutionSendDlg> registered;
}  // namespace

UIEvolutionSendDlg::UIEvolutionSendDlg() {
    effectPath = "Fx/Etc/gacha_eff_evolution";
    effectprontPath = "Fx/Etc/gacha_eff_evolution_front";
}

void UIEvolutionSendDlg::Open(int64_t zsn, Action onClose) {
    BeginShow(std::move(onClose));
    const auto creature = SaveData_Entity::Instance()->GetEntityData(zsn);
    if (!creature) return;
    m_beforeEntity = creature->getRecord();
    // Set before Send, so that an answer can only clear it afterwards.
    m_isWaiting = true;
    // A request that could not be sent ends the show like a refusal, without the fanfare.
    if (!Send(PacketData_EntityEvolution{zsn}, &UIEvolutionSendDlg::ResultEvolution))
        return ResultEvolution(eRESULT::failed);
    PlayFanfare();
}

void UIEvolutionSendDlg::OpenSample() {
    BeginShow({});
    Present(Sample::Species());
}

void UIEvolutionSendDlg::BeginShow(Action onClose) {
    // Cleared before the effects start, since their events read both fields.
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
    // The new form is looked up from the record taken before the request, so it does not depend on
    // when the creature's own data changes.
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
    // Speed 1 resumes effects that were halted at the fade.
    result == eRESULT::succ ? SetEffectSpeed(1) : OnClick_skip();
}
