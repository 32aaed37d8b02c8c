#pragma once
#include "ui/base/UIBase.h"

/// A line between two points of its parent.
class UILine : public UIBase {
public:
    using UIBase::Open;
    void Open(Vec2 a, Vec2 b, Color color, float width);

    void Widgets(Binder& bind) override;
    void OpenSample() override { Open({-100, -40}, {100, 40}, {0.2f, 0.7f, 0.9f}, 8); }

    Ref<Rect> imageTransform;
    Ref<Image> img;
};
