#pragma once
#include "core/camera/CameraControl.h"

class Camera;

/// The player drags the view over an area; it glides on when let go.
class CameraControl_Drag : public CameraControl {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic() override;

    void Init();  ///< takes the view's size
    // These take screen points.
    void OnTouchBegin(Vec3 point);
    void OnTouch(Vec3 point);
    void OnTouchEnd(Vec3 point);

    float m_DefualtScrollSpeed = 30;
    float m_DecreaseCamSpeed = 0.1f;  ///< per second
    bool m_bHoriznotalScroll = true, m_bVerticalScroll = true;
    Ref<Camera> m_ControledCamera;
    Ref<SceneObject> m_limitPos_Min, m_limitPos_Max;  ///< corners of what the view may show

private:
    void HandleTouchInput();
    void PanCamera(Vec3 point);
    void UpdateCamerMove();
    Vec3 LimitBounderyPos(Vec3 pos) const;

    float m_WidthLimit = 0, m_HeightLimit = 0;  ///< half of the view
    bool m_bDragDetected = false;
    Vec3 lastDragPoint;  ///< the world under the finger when it came down
    float m_curCamSpeed = 0;
    Vec3 m_vCamMove;
    int touchPointId = 0;
};
