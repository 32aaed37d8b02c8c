/*
 * Shows two logo images in turn and then opens the intro scene. OnCreate queues the whole
 * sequence, and UpdateLogic has only to step it.
 */
#include "startup/UILogoScene.h"

#include "core/Manager.h"
#include "core/commands/BasicCommands.h"
#include "engine/res/Template.h"
#include "ui/base/UIFade.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UILogoScene> registered;
}  // namespace

void UILogoScene::Widgets(Binder& bind) {
    UIScene::Widgets(bind);
    bind("imgLogoSelect", imgLogoSelect);
}

void UILogoScene::OnCreate() {
    UIScene::OnCreate();
    m_flowCommand.Add(std::make_shared<Command_UIImgSelect>(imgLogoSelect, 0));
    m_flowCommand.Add(std::make_shared<Command_TimeCheck>(2.0f));
    // The image is swapped between a fade with true and one with false, so the change happens
    // while the screen is covered. The queued times add up to 2 + 0.5 + 0.5 + 2 + 0.5 = 5.5
    // seconds.
    m_flowCommand.Add(std::make_shared<Command_Fade>(fade, true, 0.5f));
    m_flowCommand.Add(std::make_shared<Command_UIImgSelect>(imgLogoSelect, 1));
    m_flowCommand.Add(std::make_shared<Command_Fade>(fade, false, 0.5f));
    m_flowCommand.Add(std::make_shared<Command_TimeCheck>(2.0f));
    m_flowCommand.Add(std::make_shared<Command_Fade>(fade, true, 0.5f));
    m_flowCommand.Add(std::make_shared<Command_Callback>([] { Manager::Instance()->OpenIntroScene(); }));
    m_flowCommand.Execute();
}

void UILogoScene::UpdateLogic() {
    UIScene::UpdateLogic();
    m_flowCommand.Update();
}
