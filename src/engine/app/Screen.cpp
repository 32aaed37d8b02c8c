/*
 * Keeps the screen's size, density, safe area and orientation in globals, which the setters
 * replace and the getters return.
 */
#include "engine/app/App.h"
#include "engine/core/Math.h"

namespace {
int g_width = 1280, g_height = 720;
float g_dpi = 160;
Area g_safe{0, 0, 1280, 720};
Screen::Orientation g_orientation = Screen::Orientation::landscapeLeft;
}  // namespace

int Screen::Width() {
    return g_width;
}
int Screen::Height() {
    return g_height;
}
float Screen::Dpi() {
    return g_dpi;
}
Area Screen::SafeArea() {
    return g_safe;
}
Screen::Orientation Screen::GetOrientation() {
    return g_orientation;
}

void Screen::Set(int width, int height, float dpi) {
    g_width = width;
    g_height = height;
    g_dpi = dpi;
    // A new size drops an earlier safe area, so SetSafeArea must be called after Set, not before
    // it.
    SetSafeArea({0, 0, static_cast<float>(width), static_cast<float>(height)}, Orientation::landscapeLeft);
}

void Screen::SetSafeArea(const Area& area, Orientation orientation) {
    g_safe = area;
    g_orientation = orientation;
}
