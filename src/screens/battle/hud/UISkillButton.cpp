/*
 * Holds what the battle's skill buttons share: the cost text, the lock, the grey tint and the
 * skill dialog opened by holding. Derived classes supply m_skillData; until then a hold does
 * nothing.
 */
#include "screens/battle/hud/UISkillButton.h"

#include "battle/skill/SkillData.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "ui/Screen.h"
#include "ui/widgets/UIActiveButton.h"

void UISkillButton::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textNeedMp", textNeedMp)("imgColor", imgColor)("imgLock", imgLock);
    // The cast gives null for a plain button, and OnCreate then sets no hold action.
    m_activeButton = dynamic_cast<UIActiveButton*>(btnClick.Get());
}

void UISkillButton::OnCreate() {
    UISlot::OnCreate();
    if (m_activeButton) m_activeButton->onPressedAction = Guard([this] { OpenSkillInfo(); });
}

void UISkillButton::SetDeath(bool isDeath) {
    SetColor(icon, isDeath ? kTintOff : kTintOn);
    SetColor(imgColor, isDeath ? kTintOff : kTintOn);
}

void UISkillButton::SetLock(bool isLocked) {
    SetImgActive(imgLock, isLocked);
    SetBtnEnable(btnClick, !isLocked);
}

void UISkillButton::OpenSkillInfo() {
    if (!m_skillData) return;
    UISkillInfoDlg::Show(m_skillData->getSkillRecord(), m_skillData->getLevel());
}
