/*
 * Draws a line by stretching, placing and turning a single image.
 */
#include "ui/widgets/UILine.h"

#include "engine/res/Template.h"
#include "engine/ui/Image.h"

namespace {
const Registered<UILine> registered;
}  // namespace

void UILine::Widgets(Binder& bind) {
    bind("img", img);
    imageTransform = img ? img->Object()->GetRect() : nullptr;
}

void UILine::Open(Vec2 a, Vec2 b, Color color, float width) {
    Open();
    if (!imageTransform) return;
    Vec2 way = b - a;
    imageTransform->SetSize({way.Length(), width});
    // The pivot in the middle of the left edge lies on a, so the turn leaves that end in place and
    // brings the other to b.
    imageTransform->SetPivot({0, 0.5f});
    SceneObject* line = imageTransform->Object();
    line->SetLocalPosition(a);
    line->SetLocalRotation(Quat::AboutZ(std::atan2(way.y, way.x) * 180 / kPi));
    SetColor(img, color);
}
