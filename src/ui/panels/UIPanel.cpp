#include "ui/panels/UIPanel.h"

#include "engine/core/Log.h"
#include "engine/res/Template.h"

static const Registered<UIPanel> registered;

void UIPanel::OnCreate() {
    Log::Missing("UIPanel");
}
