#pragma once
#include "core/camera/CameraControl.h"

class PlayTurnPosGroup;

/// The camera of the battles: it moves and zooms to a place in a given time, with the game's speed.
class CameraControl_Turn_2D : public CameraControl {
public:
    enum class eMOVE_STATE { none, move };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void LateUpdateLogic() override;

    /// Remembers the view and fits the battle into it.
    void ResetData();
    void SetTargetMove(float size, Vec3 pos, float duration);
    void SetDefTargetMove(float size, Vec3 pos, float duration);  ///< moves the view, within the limits
    void ResetTargetPosition(float duration);                     ///< moves back to the remembered view
    eMOVE_STATE getCamMoveState() const { return m_moveState; }

    Ref<PlayTurnPosGroup> player, enemy;
    Vec2 playerPos{-2.3f, -3.5f}, enemyPos{2.3f, -3.5f};

private:
    /// Spaces the two sides, and sets the limits of the scrolling, to suit the screen's aspect ratio.
    void FitToScreen();

    float m_shape = 0;  ///< the aspect ratio that the battle is fitted to
    float m_sourceSize = 0;
    Vec3 m_sourcePosition;
    float m_targetSize = 0;
    Vec3 m_targetPosition;
    float m_sizeSpeed = 0, m_posSpeed = 0;
    eMOVE_STATE m_moveState = eMOVE_STATE::none;
};
