/*
 * Keeps a list of cameras and converts points between world, screen and viewport. OnCreate enters
 * a camera in g_cameras, and Main, Shown and OfLayer search that list for cameras that are shown.
 * The conversions rest on View and PixelSize: View has y down, and WorldToScreen and ScreenToWorld
 * flip it, so that screen points count from the bottom.
 */
#include "engine/gfx/Camera.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/core/Layers.h"
#include "engine/data/Json.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"

namespace {
const Registered<Camera> registered("camera");
std::vector<Ref<Camera>> g_cameras;

unsigned ReadLayers(NodeReader& node, const char* key) {
    const Json* names = node.Raw(key);
    unsigned mask = 0;
    if (!names) return mask;
    for (const Json& name : names->IsText() ? Json::Array{*names} : names->Items()) {
        int layer = Layers::Number(name.AsText());
        if (layer < 0) node.Problem("no layer is called " + name.AsText());
        if (layer >= 0) mask |= Layers::Mask(layer);
    }
    return mask;
}
}  // namespace

void Camera::OnCreate() {
    // References that have become empty stay in the list until the next camera is created, so
    // every search tests for null.
    std::erase_if(g_cameras, [](const Ref<Camera>& camera) { return !camera; });
    g_cameras.push_back(this);
}

Camera* Camera::Main() {
    for (Camera* camera : g_cameras)
        if (camera && camera->IsShown() && camera->Object()->Tag() == "MainCamera") return camera;
    return nullptr;
}

std::vector<Camera*> Camera::Shown() {
    std::vector<Camera*> shown;
    for (Camera* camera : g_cameras)
        if (camera && camera->IsShown()) shown.push_back(camera);
    // A stable sort keeps cameras of equal order in the order of their creation; OfLayer relies on
    // this.
    std::stable_sort(shown.begin(), shown.end(),
                     [](const Camera* a, const Camera* b) { return a->m_order < b->m_order; });
    return shown;
}

Camera* Camera::OfLayer(int layer) {
    Camera* top = nullptr;
    for (Camera* camera : g_cameras) {
        bool sees = camera && camera->IsShown() && !camera->m_target && camera->m_mask & Layers::Mask(layer);
        // At equal order the later camera wins, because Shown puts it last and it is drawn on top.
        if (sees && (!top || camera->m_order >= top->m_order)) top = camera;
    }
    return top;
}

Vec2 Camera::PixelSize() const {
    if (m_target) return {static_cast<float>(m_target->width), static_cast<float>(m_target->height)};
    return {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
}

Matrix Camera::View() const {
    Vec2 pixels = PixelSize();
    // For a height of 1080 pixels and a size of 5 this is 108 pixels for each unit. The lower
    // bound keeps a size of zero from dividing by zero.
    float scale = pixels.y / (2 * std::max(m_size, 1e-4f));
    Matrix toPixels{{scale, 0, 0}, {0, -scale, 0}, {0, 0, 1}, {pixels.x / 2, pixels.y / 2, 0}};
    // The object's scale is left out, so scaling a camera's object does not zoom the view.
    return toPixels * Matrix::Place(Object()->Position(), Object()->Rotation(), {1, 1, 1}).Inverse();
}

Vec3 Camera::WorldToScreen(Vec3 world) const {
    Vec3 p = View().Point(world);
    return {p.x, PixelSize().y - p.y, p.z};
}

Vec3 Camera::ScreenToWorld(Vec3 screen) const {
    return View().Inverse().Point({screen.x, PixelSize().y - screen.y, screen.z});
}

Vec2 Camera::PointAt(const Camera* camera, Vec2 screen) {
    if (camera) return camera->ScreenToWorld(screen).Xy();
    Vec2 pixels{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    // On a screen 1000 pixels high, a point 250 pixels above the middle lies at y 2.5.
    return (screen - pixels * 0.5f) * (10 / pixels.y);
}

Vec3 Camera::ScreenToViewport(Vec3 screen) const {
    Vec2 pixels = PixelSize();
    return {screen.x / pixels.x, screen.y / pixels.y, screen.z};
}

Vec3 Camera::WorldToViewport(Vec3 world) const {
    return ScreenToViewport(WorldToScreen(world));
}

Vec3 Camera::ViewportToWorld(Vec3 viewport) const {
    Vec2 pixels = PixelSize();
    return ScreenToWorld({viewport.x * pixels.x, viewport.y * pixels.y, viewport.z});
}

void Camera::Read(NodeReader& node) {
    node("viewSize", m_size)("order", m_order)("byDepth", m_byDepth)("background", m_background);
    // Without "sees", or if it yields no layer, the mask keeps its former value. "hides" is taken
    // away afterwards, so it wins where both name a layer.
    if (unsigned seen = ReadLayers(node, "sees")) m_mask = seen;
    m_mask &= ~ReadLayers(node, "hides");
}

// The render target is not copied, so a copy does not draw into the texture of its source.
void Camera::CopyFrom(const Component& other) {
    const auto& from = static_cast<const Camera&>(other);
    m_size = from.m_size;
    m_mask = from.m_mask;
    m_order = from.m_order;
    m_byDepth = from.m_byDepth;
    m_background = from.m_background;
}
