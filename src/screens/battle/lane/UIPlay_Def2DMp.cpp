/*
 * Shows the team's MP against the maximum of its level and sells the next level. ResetLevel looks
 * up the table record when the gauge starts and after each click, and ShowMp reads that cached
 * record on every update. A level changed elsewhere therefore shows up only after the next
 * ResetLevel.
 */
#include "screens/battle/lane/UIPlay_Def2DMp.h"

#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "tables/stage/DefMpUpgradeTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIPlay_Def2DMp> registered;
}  // namespace

void UIPlay_Def2DMp::OnStart() {
    if (const Def2D_SceneLogic* lane = Def2D_SceneLogic::instance()) ResetLevel(*lane->playerGroup);
}

void UIPlay_Def2DMp::UpdateLogic() {
    const Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    if (!lane) return;
    // Once the battle has its result, the gauge freezes and the effect that invites an upgrade
    // stops.
    if (lane->getFsm()->curState == ePLAY_STATE::result) return SetImgActive(effect_loop, false);
    ShowMp(*lane->playerGroup);
}

void UIPlay_Def2DMp::ResetLevel(const PlayTurnPosGroup& side) {
    const DefMpUpgradeTable& levels = *TableMgr::Instance()->defMpUpgradeTable;
    m_record = levels.GetRecord(side.getLv());
    SetLevel(side.getLv());
    // Levels count from 1, so the last one equals the number of records: with 10 records, level 10
    // shows the text for the maximum instead of a price.
    const bool isLast = !m_record || side.getLv() == std::ssize(levels.getRecordList());
    SetText(textNeedMpLvUp, isLast ? GetText(kTextMax) : Format("{0:N0}", m_record->m_needMp));
    ShowMp(side);
}

void UIPlay_Def2DMp::ShowMp(const PlayTurnPosGroup& side) {
    // Without a record, the current MP also serves as the maximum.
    SetMp(side.getMp(), m_record ? static_cast<float>(m_record->m_maxMp) : side.getMp());
    SetBtnEnable(btnMpLvUp, CanPay(side));
    SetImgActive(effect_loop, CanPay(side));
}

bool UIPlay_Def2DMp::CanPay(const PlayTurnPosGroup& side) const {
    return m_record && side.getMp() >= static_cast<float>(m_record->m_needMp);
}

void UIPlay_Def2DMp::OnClick_MpLvUp() {
    const Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    if (!m_record || !lane) return;
    PlayTurnPosGroup& side = *lane->playerGroup;
    // MP is taken only if the level really rose. m_record still belongs to the old level here, so
    // the price is the one CanPay tested; ResetLevel replaces it afterwards.
    if (CanPay(side) && side.AddDefLv(1)) side.AddDefMp(-static_cast<float>(m_record->m_needMp));
    ResetLevel(side);
}
