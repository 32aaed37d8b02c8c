/*
 * Shows a buff's icon and a bar that fills with the time passed.
 */
#include "screens/battle/widgets/UIBuffSlot.h"

#include "ui/Screen.h"

namespace {
const Registered<UIBuffSlot> registered;
}  // namespace

void UIBuffSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("barImg", barImg);
}

void UIBuffSlot::Open(const std::shared_ptr<BuffBase>& buff) {
    UISlot::Open();
    if (!buff) return;
    // The icon is loaded only for a different buff object, while the bar is set on every call.
    if (std::exchange(m_buffData, buff) != buff) SetIcon(icon, buff->m_icon);
    SetFillAmount(barImg, buff->getDurationPercent());
}

void UIBuffSlot::OpenSample() {
    Open(std::make_shared<BuffBase>(BuffBase{"Icon/Skill/shield_sol", 10, 3}));
}
