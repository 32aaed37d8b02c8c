#pragma once
#include "ui/displays/UIShowEntity.h"

class Camera;
class RawImage;
class Texture;

/// A living creature that a camera of its own draws into a picture, so that it takes the size of the widget.
/// The camera and the creature stand in "targetObj", which the widget moves to a place of its own far from
/// the screen: no other widget's camera sees them, and no list around the widget clips them.
class UIShowEntityRT : public UIShowEntity {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnShow() override { SetImgActive(targetObj, true); }
    void OnHide() override { SetImgActive(targetObj, false); }
    void OnDestroy() override;

    using UIShowEntity::Open;
    void Open(const EntityRecord* record) override;
    void Delete() override;

    /// Shifts the camera with its creature sideways.
    void SetTargetSpacing_X(float value);
    /// The speed of the creature's animation; 1 is normal.
    void SetSpeed(float speed);

    int width = 256, height = 256;  ///< the size of the picture, in pixels
    Ref<Camera> renderCamera;
    Ref<RawImage> renderImage;
    Ref<SceneObject> targetObj;

protected:
    int ModelLayer() const override;

private:
    void ShowPicture(bool show);

    std::shared_ptr<Texture> m_targetTex;
};
