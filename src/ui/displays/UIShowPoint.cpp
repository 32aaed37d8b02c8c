/*
 * Runs a number from its last target to the next one through UITweenText.
 */
#include "ui/displays/UIShowPoint.h"

#include "engine/res/Template.h"
#include "ui/widgets/UITweenText.h"

namespace {
constexpr float kCountSeconds = 0.5f;

const Registered<UIShowPoint> registered;
}  // namespace

void UIShowPoint::Widgets(Binder& bind) {
    bind("textPoint", textPoint)("InitValue", InitValue);
}

void UIShowPoint::Open() {
    UIBase::Open();
    // Equal ends make the first run stand still at InitValue.
    previousValue = InitValue;
    SetValue(InitValue);
}

void UIShowPoint::SetValue(float value) {
    // The count starts at the last target, not at the number on screen: SetValue(100), then
    // SetValue(250), runs from 100 even if the first count is unfinished.
    textPoint->Open(previousValue, value, kCountSeconds);
    previousValue = value;
}
