#pragma once
#include "engine/ui/EventSystem.h"
#include "ui/base/UIComponent.h"

class Tween;
class TweenPosition;
class TweenScale;

/// A view of a map: the player drags it and zooms with two fingers. The child "map" lies about the middle of
/// the view and never leaves it. Its owner calls UpdateLogic in each frame, and SetLimit when it has changed
/// the map's size.
class UIDragObj : public UIComponent, public PointerTarget {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    void UpdateLogic() override;

    /// Shows the map at its usual size.
    void ScaleInit();
    /// Shows all of the map first, and comes closer.
    void ActionEffect(bool isPlay);
    void OnFinishEffect();
    void SetLimit();
    /// Brings a point of the map to the middle, as far as the map's edges allow.
    void SetTargetMove(Vec3 target);
    /// Returns whether a tweened move is running.
    bool isMove() const { return m_isMove; }
    virtual void PlayTweener(bool reverse);

    // These take the position of the player's finger, in screen points.
    void SetDragOrigin(Vec3 point);
    void SetDragCur(Vec3 point) { dragCur = point; }
    void SetDragEnd() { m_isDrag = false; }

    bool TakesPress() const override { return false; }
    bool TakesDrag() const override { return true; }
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    bool OnWheel(float steps) override;
    void OnHide() override { SetDragEnd(); }

    std::vector<Ref<Tween>> tweeners;  ///< other things on the screen, which wait while the map comes closer
    Ref<TweenPosition> m_tweenPosition;
    Ref<TweenScale> m_tweenScale;
    Ref<Rect> m_Taget;      ///< the map
    float movespeed = 1;    ///< 1: the map stays under the finger
    float m_MaxOut = 0.3f;  ///< the smallest zoom
    bool m_isZoom = false;  ///< has no effect

protected:
    virtual void MoveUpdate();

private:
    void Zoom();
    void ZoomBy(float step);
    Vec2 OnView(Vec3 screen) const;
    Vec2 Clamped(Vec2 place) const;

    Vec3 dragOrigin, dragCur;
    int m_finger = -1;
    bool m_isDrag = false, m_isMove = false, m_isPlayEffect = false;
    float m_limitX = 0, m_limitY = 0;
};
