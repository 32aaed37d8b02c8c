#pragma once
#include "ui/panels/UIPanelBase.h"

class TweenPosition;

/// A coin that flies from a point of the world to a counter.
class UIPanel_TargetMove : public UIPanelBase {
public:
    using UIPanelBase::Open;
    void OnCreate() override;
    virtual void Open(Vec3 startPos, Vec3 targetPos, std::function<void()> complete);
    /// Where a point of the world is seen on the canvas of the panels.
    static Vec3 GetUIPos(Vec3 pos);

    Ref<TweenPosition> posTween;

private:
    void OnFinished();

    std::function<void()> m_complete;
};
