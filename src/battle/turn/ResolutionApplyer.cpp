/*
 * Works out how far the view has to reach from its middle to show both formations, using the
 * camera's rectangle and the bounds of all places.
 */
#include "battle/turn/ResolutionApplyer.h"

#include <algorithm>

#include "battle/turn/PlayTurnPosGroup.h"
#include "engine/gfx/Camera.h"

ResolutionApplyer::ResolutionApplyer(Camera* camera, PlayTurnPosGroup* left, PlayTurnPosGroup* right,
                                     float interL, float interR)
    : m_controlCam(camera),
      m_groupL(left),
      m_groupR(right),
      m_inter_L(interL),
      m_inter_R(interR),
      m_cameraRect(GetCameraRect()) {}

void ResolutionApplyer::ResizeCamera() {
    const Area area = GetArea();
    const float middle = m_cameraRect.x + m_cameraRect.width / 2;
    // The view widens evenly around its middle, so the farther edge decides. With places from -6
    // to 4, a middle of 0 and margins of 0.1, the edges are -7 and 5, which gives 7.
    m_needHalfWidth = std::max(std::abs(area.Right() + m_inter_R * area.width - middle),
                               std::abs(area.x - m_inter_L * area.width - middle));
    m_cameraRect = GetCameraRect();
}

Area ResolutionApplyer::GetCameraRect() const {
    if (!m_controlCam) return {};
    const Vec2 pixels = m_controlCam->PixelSize();
    const Vec3 middle = m_controlCam->Object()->Position();
    // The orthographic size is half the visible height: a size of 5 on 1920 by 1080 pixels gives a
    // height of 10 and a width of about 17.8.
    const float height = 2 * m_controlCam->OrthographicSize(), width = height * pixels.x / pixels.y;
    return {middle.x - width / 2, middle.y - height / 2, width, height};
}

Area ResolutionApplyer::GetArea() const {
    std::vector<Vec3> points;
    for (PlayTurnPosGroup* group : {m_groupL.Get(), m_groupR.Get()})
        if (group)
            for (PlayTurnPos* pos : group->posList) points.push_back(pos->Object()->Position());
    // Fewer than two places span no area, so the result is all zeros.
    if (points.size() < 2) return {};
    const auto [left, right] = std::ranges::minmax(points, {}, &Vec3::x);
    const auto [bottom, top] = std::ranges::minmax(points, {}, &Vec3::y);
    return {left.x, bottom.y, right.x - left.x, top.y - bottom.y};
}
