/*
 * Converts the threshold from centimetres to whole pixels: at 254 dots per inch, 0.5 * 254 / 2.54
 * gives 50.
 */
#include "ui/widgets/UIDragControl.h"

#include "engine/app/App.h"
#include "engine/res/Template.h"
#include "engine/ui/EventSystem.h"

namespace {
const Registered<UIDragControl> registered;
}  // namespace

void UIDragControl::Widgets(Binder& bind) {
    bind("inchToCm", inchToCm)("dragThresholdCM", dragThresholdCM);
}

void UIDragControl::SetDragThreshold() {
    EventSystem::SetDragThreshold(static_cast<int>(dragThresholdCM * Screen::Dpi() / inchToCm));
}
