#pragma once
#include "ui/base/UIBase.h"

class Camera;
class Canvas;
class UIFade;
class UIPanel;
class UIPopup;

/// The root of a scene's interface. The scene starts covered and is revealed. In the scene's template it
/// stands behind the camera that shows it.
class UIScene : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic() override;
    virtual void LateUpdateLogic() {}

    Ref<Camera> uiCamera;
    Ref<UIPopup> popup;
    Ref<UIFade> fade;
    Ref<UIPanel> panel;
    Ref<Canvas> canvas;
};
