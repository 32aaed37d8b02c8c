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

    /// The screen point in the rect's own coordinates; false when the rect stands edgewise.
    /// Without a camera it is the one that shows the rect.
    static bool ScreenToLocal(const Rect& rect, Vec2 screen, const Camera* camera, Vec2& local);

private:
    void Fit();
};

/// Keeps its object inside what no cut-out of the screen covers; what lies in it needs no care of its own.
class SafeArea : public Component {
public:
    void OnCreate() override { Fit(); }
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override { Fit(); }

private:
    void Fit();
};
