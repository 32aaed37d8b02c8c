/*
 * Runs a timed round of swaps on the field. Two taps on the same side exchange the creatures of
 * those places at once, so nothing is left to apply at the end. The countdown and the OK button
 * both finish through OnClick_OK, which refreshes the buffs for the new formation and closes.
 */
#include "screens/battle/pickers/UIEntityPosSwitchDlg.h"

#include "battle/turn/PlayTurnPosGroup.h"
#include "core/TimeUtil.h"
#include "tables/creature/SkillTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEntityPosSwitchDlg> registered;
}  // namespace

void UIEntityPosSwitchDlg::Widgets(Binder& bind) {
    UITargetSelectDlg::Widgets(bind);
    bind("textTimer", textTimer);
}

void UIEntityPosSwitchDlg::Open(eSKILL_TARGET target, eSKILL_FIND_TARGET selectType, TamerAttack* attack,
                                std::shared_ptr<TargetSelectCon> selectCond) {
    UITargetSelectDlg::Open(target, selectType, attack, std::move(selectCond));
    // The skill's first value is the time allowed, in seconds. Without one, SkillWithValues has
    // already closed the dialog.
    if (const SkillRecord* skill = SkillWithValues())
        m_timeTick = static_cast<float>(skill->valueList.front());
    SetText(textTimer, TimeUtil::GetTimeDest(m_timeTick));
}

void UIEntityPosSwitchDlg::OpenSample() {
    UITargetSelectDlg::OpenSample();
    m_timeTick = 20;
}

void UIEntityPosSwitchDlg::UpdateLogic() {
    UITargetSelectDlg::UpdateLogic();
    // The countdown stands still while the game is paused.
    if (Manager::Instance()->isPause()) return;
    if (m_timeTick <= 0) return OnClick_OK();
    m_timeTick -= Time::Delta();
    SetText(textTimer, TimeUtil::GetTimeDest(std::max(0.0f, m_timeTick)));
}

void UIEntityPosSwitchDlg::SelectSlotList(Side& side, UITargetSelectSlot& clicked) {
    if (m_selectType != eSKILL_FIND_TARGET::select || !side.group) return;
    // The first tap only marks a place. A second tap on another place swaps the two, and one on
    // the same place just removes the mark. Marks are kept per side, so taps on different sides do
    // not form a pair.
    if (side.selected.empty()) return side.Select(&clicked);
    if (UITargetSelectSlot* first = side.selected.front(); first != &clicked)
        side.group->ChangePosition(first->posIdx, clicked.posIdx, true);
    side.ClearSelection();
    // The slots stay put while the creatures change places, so the health strips have to be
    // assigned again.
    side.ShowHealth();
}

void UIEntityPosSwitchDlg::OnClick_OK() {
    for (const Side* side : {&m_user, &m_enemy})
        if (side->group) side->group->ResetEntityBuff();
    Close();
}
