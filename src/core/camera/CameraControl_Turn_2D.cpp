/*
 * Moves its own object and zooms the main camera to show parts of a battle. A move request stores
 * a target and two speeds, and LateUpdateLogic then advances both until the position arrives.
 * While no move runs, the same method compares the screen's aspect ratio with the fitted one and
 * refits the battle when they differ. ResetData has to store the home view before
 * ResetTargetPosition can return to it.
 */
#include "core/camera/CameraControl_Turn_2D.h"

#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/rules/Define.h"
#include "engine/app/App.h"
#include "engine/core/Time.h"
#include "engine/gfx/Camera.h"
#include "engine/res/Template.h"

namespace {
const Registered<CameraControl_Turn_2D> registered;

float ScreenShape() {
    return static_cast<float>(Screen::Width()) / Screen::Height();
}
}  // namespace

void CameraControl_Turn_2D::Widgets(Binder& bind) {
    CameraControl::Widgets(bind);
    bind.Maybe("player", player).Maybe("enemy", enemy)("playerPos", playerPos)("enemyPos", enemyPos);
}

void CameraControl_Turn_2D::OnCreate() {
    CameraControl::OnCreate();
    // The battle's own groups are used only if neither side has been set already.
    if (const Turn2D_SceneLogic* battle = Turn2D_SceneLogic::instance(); battle && !player && !enemy) {
        player = battle->playerGroup;
        enemy = battle->enemyGroup;
    }
    ResetData();
}

void CameraControl_Turn_2D::ResetData() {
    // Fitting can shift the object, so it comes before the position is remembered below.
    FitToScreen();
    // While a scene is being built its camera is not shown yet, and so is not the main one.
    const Camera* camera = Object()->GetInTree<Camera>();
    if (!camera) camera = Camera::Main();
    if (camera) m_sourceSize = camera->OrthographicSize();
    m_sourcePosition = Object()->Position();
}

void CameraControl_Turn_2D::FitToScreen() {
    m_shape = ScreenShape();
    // At 16:9 a playerPos.x of -2.3 becomes about -4.1, so a wider screen spreads the sides
    // further apart.
    if (player) player->SetX(m_shape * playerPos.x);
    if (enemy) enemy->SetX(m_shape * enemyPos.x);
    if (m_LimitX <= 0) return;
    SetLimitX(m_LimitX);
    Object()->SetPosition(CheckMoveTarget(Object()->Position()));
}

void CameraControl_Turn_2D::SetTargetMove(float size, Vec3 pos, float duration) {
    // A request equal to the stored target is ignored, so repeating it does not restart the move.
    if (!Camera::Main() || (size == m_targetSize && pos == m_targetPosition)) return;
    m_targetSize = size;
    m_targetPosition = {pos.x, pos.y, 0};
    m_moveState = eMOVE_STATE::move;
    // The speeds come from the differences at this moment: a zoom from 5 to 3 over 0.5 seconds
    // runs at 4 per second.
    m_sizeSpeed = std::abs(size - Camera::Main()->OrthographicSize()) / duration;
    m_posSpeed = (m_targetPosition - Object()->Position()).Length() / duration;
}

void CameraControl_Turn_2D::SetDefTargetMove(float size, Vec3 pos, float duration) {
    SetTargetMove(size, CheckMoveTarget(pos), duration);
}

void CameraControl_Turn_2D::ResetTargetPosition(float duration) {
    SetTargetMove(m_sourceSize, m_sourcePosition, duration);
}

void CameraControl_Turn_2D::LateUpdateLogic() {
    Camera* camera = Camera::Main();
    if (!camera) return;
    if (m_moveState != eMOVE_STATE::move) {
        // The player has resized the window. Close-ups and actions end before the battle is fitted anew.
        const Turn2D_SceneLogic* battle = Turn2D_SceneLogic::instance();
        // The exact comparison can hold after a move back, because a finished move assigns the
        // target size itself instead of a sum of steps.
        const bool canFit = camera->OrthographicSize() == m_sourceSize && !(battle && battle->IsActing());
        if (m_shape != ScreenShape() && canFit) FitToScreen();
        return;
    }
    float time = Time::Delta() * Define::m_timeScale;
    Vec3 way = m_targetPosition - Object()->Position();
    // Only the distance left decides when a move ends. The last step sets position and size
    // outright, so no rounding error remains.
    if (m_posSpeed * time < way.Length()) {  // false for a cut, whose speed is infinite
        float zoom = m_sizeSpeed * time;
        Object()->SetPosition(Object()->Position() + way.Normalized() * (m_posSpeed * time));
        camera->SetOrthographicSize(camera->OrthographicSize() +
                                    (m_targetSize < camera->OrthographicSize() ? -zoom : zoom));
    } else {
        Object()->SetPosition(m_targetPosition);
        camera->SetOrthographicSize(m_targetSize);
        m_moveState = eMOVE_STATE::none;
    }
}
