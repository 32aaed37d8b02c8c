/*
 * Keeps a banner up for `displayTime` seconds; each opening starts the count again, and paused
 * frames are not added to it.
 */
#include "screens/battle/widgets/UIBossAppear.h"

#include "ui/Screen.h"

namespace {
const Registered<UIBossAppear> registered;
}  // namespace

void UIBossAppear::Widgets(Binder& bind) {
    bind("displayTime", displayTime);
}

void UIBossAppear::Open() {
    UIComponent::Open();
    m_curTick = 0;
}

void UIBossAppear::UpdateLogic() {
    if (Manager::Instance()->isPause()) return;
    m_curTick += Time::Delta();
    if (m_curTick >= displayTime) Close();
}
