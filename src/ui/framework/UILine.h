#pragma once
#include "ui/framework/UIBase.h"

/// A line between two points of its parent.
class UILine : public UIBase {
public:
    using UIBase::Open;
    void Open(Vec2 a, Vec2 b, Color color, float width);

    void Widgets(Binder& bind) override;
    void OpenSample() override { Open({-100, -40}, {100, 40}, {}, 8); }

    Ref<Rect> imageTransform;
    Ref<Image> img;
};
