#pragma once
#include "ui/base/UIComponent.h"

/// Base of what floats over the world. Its owner places it in every frame, and keeps it as a PooledRef.
class UIPanelBase : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// The panel waits far outside the view until it is placed.
    void Open() override;
    void OpenSample() override;

    /// The offset from every place that it is given.
    void SetLocalPos(Vec3 pos) { m_localPos = pos; }
    /// `pos` is on the canvas.
    virtual void SetPos(Vec3 pos);
    virtual void ShowContent(bool isShow);
    uint32_t getUseNumber() const { return m_useNumber; }

    Ref<SceneObject> content;

protected:
    /// Plays the default clip from its start, if there is an animation.
    static void PlayAni(Animation* ani, float speed);

    Vec3 m_localPos;
    Ref<Rect> m_rectTrans;

private:
    uint32_t m_useNumber = 0;
};
