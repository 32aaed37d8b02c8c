/*
 * Goes through the buttons of the scene and keeps those that can be used, whose centre lies on the
 * screen and that would receive a touch there. Each is named after its dialog, or after the scene
 * if it has none.
 */
#include "dev/Controls.h"

#include "engine/app/App.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Camera.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Rect.h"
#include "ui/base/UIDialog.h"

std::vector<Control> FindControls() {
    std::vector<Control> controls;
    for (Button* button : Scene::Root()->GetAllInTree<Button>(false)) {
        const SceneObject& object = *button->Object();
        const Camera* camera = Camera::OfLayer(object.Layer());
        if (!camera || !object.GetRect() || !button->IsInteractable()) continue;
        const Area area = object.GetRect()->WorldBounds();
        const Vec2 place = camera->WorldToScreen({area.x + area.width / 2, area.y + area.height / 2, 0}).Xy();
        if (place.x < 0 || place.y < 0 || place.x > Screen::Width() || place.y > Screen::Height()) continue;
        const SceneObject* under = EventSystem::Under(place);
        // The object under the point may be a part of the button, so its button is compared. One
        // covered by another fails here.
        if (!under || under->GetInParents<Button>() != button) continue;
        const UIDialog* dialog = object.GetInParents<UIDialog>();
        controls.push_back({(dialog ? dialog->Object()->Name() : Scene::Name()) + "/" + object.Name(), place,
                            object.Get<InputField>() != nullptr});
    }
    return controls;
}
