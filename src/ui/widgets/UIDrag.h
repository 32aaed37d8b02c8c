#pragma once
#include "engine/core/SceneObject.h"
#include "engine/ui/EventSystem.h"

class CameraControl;

/// An area in which dragging moves the scene's camera.
class UIDrag : public Component, public PointerTarget {
public:
    bool TakesPress() const override { return false; }
    bool TakesDrag() const override { return true; }
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent&) override { OnHide(); }
    void OnHide() override;

    Ref<CameraControl> m_camControll;  ///< the scene's, unless somebody sets another
};
