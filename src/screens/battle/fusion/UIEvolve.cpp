/*
 * Runs the fusion button through its states: before, while it sleeps; change, while the waking
 * clip plays once; and after, when it takes clicks. ResetData looks up the possible fusions and
 * starts the waking, and UpdateLogic moves on when the clip has stopped. A click then toggles
 * readyEffect, whose visibility is itself the armed flag that isUse reads. FinishEvole charges the
 * price and puts the button back to sleep.
 */
#include "screens/battle/fusion/UIEvolve.h"

#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/effects/Effect.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/fusion/UIShowEvolDlg.h"
#include "tables/base/TableEnums.h"
#include "tables/creature/EvoConditionTable.h"
#include "ui/Screen.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
const Registered<UIEvolve> registered;

std::vector<const EvoConditionRecord*> PossibleFusions() {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return {};
    return TableMgr::Instance()->evoConditionTable->GetCanEvoConditions(logic->playerGroup->getEntityList());
}
}  // namespace

void UIEvolve::Widgets(Binder& bind) {
    bind("btnEvolve", btnEvolve)("evolEffect", m_evolEffect)("readyEffect", readyEffect);
}

void UIEvolve::OnCreate() {
    SetBtn(btnEvolve, [this] { OnClickEvolve(); });
}

void UIEvolve::Open() {
    UIBase::Open();
    Disarm();
}

void UIEvolve::OpenSample() {
    Open();
    SetState(eEVOL_STATE::after);
}

void UIEvolve::ResetData() {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return;
    const std::vector<const EvoConditionRecord*> possible = PossibleFusions();
    m_record = possible.empty() ? nullptr : possible.front();
    // The team may have changed since the pick, and a fusion that is no longer possible must not
    // stay armed.
    const bool isPickLost = m_selectRecord && std::ranges::find(possible, m_selectRecord) == possible.end();
    if (isPickLost || (!m_record && m_evolType != eEVOL_STATE::before)) Disarm();

    SetImgActive(btnEvolve, m_record);
    if (!m_record && logic->getStageType() != eSTAGE_TYPE::tuto) return Close();
    // The class's own Open would disarm the fusion at every refresh.
    UIBase::Open();
    // MP are checked here only for waking. If they drop later the button stays awake, so
    // OnClickEvolve and isUse ask CanPay again.
    if (m_evolType == eEVOL_STATE::before && CanPay()) SetState(eEVOL_STATE::change);
}

void UIEvolve::UpdateLogic() {
    if (m_evolType == eEVOL_STATE::change && m_evolEffect->IsStop()) SetState(eEVOL_STATE::after);
}

void UIEvolve::SetState(eEVOL_STATE state) {
    m_evolType = state;
    if (state == eEVOL_STATE::change)
        m_evolEffect->Play("change", false);
    else if (state != eEVOL_STATE::none)
        m_evolEffect->Play(state == eEVOL_STATE::after ? "after_idle" : "before_idle", true);
}

void UIEvolve::Disarm() {
    SetState(eEVOL_STATE::before);
    SetImgActive(readyEffect, false);
    m_selectRecord = nullptr;
}

bool UIEvolve::CanPay() const {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    // Checks the price of the first possible fusion, the same one that FinishEvole charges.
    return logic && m_record && logic->playerGroup->getMp() >= m_record->needMp;
}

bool UIEvolve::isUse() const {
    return CanPay() && readyEffect->IsActive();
}

void UIEvolve::OnClickEvolve() {
    if (m_evolType != eEVOL_STATE::after || !CanPay() || !UITurnPlayScene::IsHaveEvolItem()) return;
    const std::vector<const EvoConditionRecord*> possible = PossibleFusions();
    if (possible.size() < 2) return OnCallBack();
    UIPopup::Instance()->OpenDlg<UIShowEvolDlg>(possible, Guard([this] { OnCallBack(); }));
}

void UIEvolve::OnCallBack() {
    SetImgActive(readyEffect, !readyEffect->IsActive());
}

void UIEvolve::SetData(const EvoConditionRecord* record) {
    if (!record) return;
    // The dialog calls OnCallBack next, which toggles. Another pick therefore ends up armed, while
    // choosing the armed fusion again disarms it. The comparison needs the old pick, so it comes
    // before the assignment.
    if (record != getRecord()) SetImgActive(readyEffect, false);  // another pick is armed anew
    m_selectRecord = record;
}

void UIEvolve::FinishEvole() {
    Disarm();
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    // Disarm has cleared the pick but not m_record, so the price is still known here.
    if (logic && m_record) logic->playerGroup->AddMp(-static_cast<float>(m_record->needMp));
    Manager::Instance()->Event_Tuto(eTUTO_BATTLE_STATE::evolEnd);
}
