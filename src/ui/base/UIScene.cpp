/*
 * Binds the optional parts of a scene's interface, uncovers the scene, makes itself known to the
 * manager and passes updates on to the popups and panels.
 */
#include "ui/base/UIScene.h"

#include "core/Manager.h"
#include "engine/gfx/Camera.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIPopup.h"
#include "ui/panels/UIPanel.h"

namespace {
const Registered<UIScene> registered;
}  // namespace

void UIScene::Widgets(Binder& bind) {
    bind.Maybe("popup", popup).Maybe("fade", fade).Maybe("floatingPanels", panel);
    uiCamera = Camera::OfLayer(Object()->Layer());
    canvas = Object()->GetInParents<Canvas>();
}

void UIScene::OnCreate() {
    // Tries again if no camera was found while the widgets were bound.
    if (!uiCamera) uiCamera = Camera::OfLayer(Object()->Layer());
    // FadeOut leaves the layer open, so the end action closes it.
    if (fade) fade->FadeOut([layer = fade] { layer->Close(); }, 0.8f);
    if (Manager* manager = Manager::Instance()) manager->SetUI(this);
}

void UIScene::UpdateLogic() {
    if (popup) popup->UpdateLogic();
    if (panel) panel->UpdateLogic();
}
