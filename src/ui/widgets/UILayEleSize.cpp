/*
 * Eases a layout element's preferred width toward a target, a part of the remaining way at each
 * update. The target starts as the current width, so nothing moves before Big or Small.
 */
#include "ui/widgets/UILayEleSize.h"

#include "engine/core/Time.h"
#include "engine/res/Template.h"
#include "engine/ui/Layout.h"

namespace {
const Registered<UILayEleSize> registered;
}  // namespace

void UILayEleSize::Widgets(Binder& bind) {
    bind("smallSize", smallSize)("bigSize", bigSize)("speed", speed);
    layoutElement = Get<LayoutElement>();
}

void UILayEleSize::OnCreate() {
    if (!layoutElement) layoutElement = Object()->Add<LayoutElement>();
    m_target = layoutElement->PreferredWidth();
}

void UILayEleSize::UpdateLogic() {
    // Without an element the width equals the target, so the next line returns before
    // layoutElement is used.
    float width = layoutElement ? layoutElement->PreferredWidth() : m_target;
    if (width == m_target) return;
    // With speed 1, sizes 100 and 200 and a Delta of 0.005, part is 0.5. The clamp prevents
    // overshooting.
    float part = Clamp01(speed * Time::Delta() * (bigSize - smallSize));
    layoutElement->SetPreferredWidth(Lerp(width, m_target, part));
}
