/*
 * Averages the frame time and writes it as milliseconds and frames per second.
 */
#include "ui/displays/UIShowFps.h"

#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/res/Template.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UIShowFps> registered;
}  // namespace

void UIShowFps::OnUpdate() {
    // Closes a tenth of the gap per frame: from 0, steady 0.02 s frames give 0.002, then 0.0038.
    delta_time += (Time::Delta() - delta_time) * 0.1f;
    if (auto* text = Get<Text>(); text && delta_time > 0)
        text->SetText(Format("{0:0.0} ms ({1:0} fps)", delta_time * 1000, 1 / delta_time));
}
