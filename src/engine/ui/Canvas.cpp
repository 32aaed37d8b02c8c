/*
 * Fits the interface's root to its layer's camera and the screen, and a safe area to the part of
 * the screen free of cut-outs. Both check again at each update and skip the writes when nothing
 * has changed, so a new screen size is followed without any event.
 */
#include "engine/ui/Canvas.h"

#include "engine/app/App.h"
#include "engine/gfx/Camera.h"
#include "engine/res/Template.h"

namespace {
const Registered<Canvas> registered("canvas");
const Registered<SafeArea> registeredSafe("safe");
}  // namespace

void Canvas::Read(NodeReader&) {
    Fit();  // what lies below may ask for its size while it is being made
}

void Canvas::OnCreate() {
    Fit();
}

void Canvas::OnUpdate() {
    Fit();
}

void Canvas::Fit() {
    SceneObject* object = Object();
    Rect* rect = object->GetRect();
    if (!rect) rect = object->Add<Rect>();

    const Camera* camera = Camera::OfLayer(object->Layer());
    float half = camera ? camera->OrthographicSize() : 5;
    Vec3 middle = camera ? camera->Object()->Position() : Vec3();
    float shape = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    // 1920x1080 gives 720 high and 1280 wide. 1080x1920 would be only 405 wide, so the height
    // grows to about 1707 for a width of 960.
    float height = std::max(kHeight, kMinWidth / shape);

    Vec2 size{height * shape, height};
    Vec3 place{middle.x, middle.y, object->Position().z};
    // The camera sees 2 * half world units from bottom to top: with 5 and a height of 720, a
    // canvas unit is about 0.0139.
    float scale = 2 * half / height;
    if (!(rect->Size() == size)) rect->SetSize(size);
    if (!(object->Position() == place)) object->SetPosition(place);
    if (object->LocalScale().x != scale) object->SetLocalScale(scale);
}

bool Canvas::ScreenToLocal(const Rect& rect, Vec2 screen, const Camera* camera, Vec2& local) {
    if (!camera) camera = Camera::OfLayer(rect.Object()->Layer());
    return rect.FromWorld(Camera::PointAt(camera, screen), local);
}

void SafeArea::Fit() {
    Rect* rect = Object()->GetRect();
    const Rect* canvas = Object()->Root()->GetRect();
    if (!rect || !canvas) return;
    Area safe = Screen::SafeArea();
    float unit = canvas->Height() / static_cast<float>(Screen::Height());
    Vec2 screen{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    // Pixels become canvas units: on a screen 1080 high with a canvas of 720, a cut-out of 90
    // pixels at the left gives low.x 60.
    Vec2 low = Vec2{safe.x, safe.y} * unit, high = (Vec2{safe.Right(), safe.Top()} - screen) * unit;
    if (rect->OffsetMin() == low && rect->OffsetMax() == high && rect->AnchorMax() == Vec2{1, 1}) return;
    rect->SetAnchors({0, 0}, {1, 1});
    rect->SetOffsetMin(low);
    rect->SetOffsetMax(high);
}
