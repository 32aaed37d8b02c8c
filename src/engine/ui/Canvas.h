#pragma once
#include "engine/ui/Rect.h"

class Camera;

/// The root of a scene's user interface: 720 units high and as wide as the screen's shape makes it. It fills
/// what the camera of its layer sees. On a screen narrower than 4:3 it is 960 wide and grows in height.
class Canvas : public Component {
public:
    static constexpr float kHeight = 720, kMinWidth = 960;

    void Read(NodeReader& node) override;
    void OnCreate() override;
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override;  ///< follows the screen's size

    /// Converts a screen point to the rect's local coordinates. Returns false if the rect has no area on the
    /// screen. A null camera means the one that shows the rect.
    static bool ScreenToLocal(const Rect& rect, Vec2 screen, const Camera* camera, Vec2& local);

private:
    void Fit();
};

/// Keeps its object inside the screen's safe area, so its children need not care about cut-outs.
class SafeArea : public Component {
public:
    void OnCreate() override { Fit(); }
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override { Fit(); }

private:
    void Fit();
};
