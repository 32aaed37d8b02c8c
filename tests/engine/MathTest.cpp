/*
 * Checks rotations that look along a direction and a damped movement towards a goal.
 */
#include "engine/core/Math.h"

#include <gtest/gtest.h>

TEST(MathTest, ARotationLooksAlongAnyDirectionAndStaysUpright) {
    for (Vec3 way :
         {Vec3(0, 0, 1), Vec3(0, 0, -1), Vec3(1, 0, 0), Vec3(-3, 1, 2), Vec3(0.1f, -5, 0), Vec3(0, 1, 0)}) {
        Quat look = Quat::LookAlong(way);
        EXPECT_EQ(look * Vec3(0, 0, 1), way.Normalized());
        EXPECT_NEAR((look * Vec3(1, 0, 0)).y, 0, 1e-5f);
        // Straight up and down are among the directions, and there the up side is level at best.
        EXPECT_GE((look * Vec3(0, 1, 0)).y, -1e-5f);
    }
    EXPECT_EQ(Quat::AboutUp(180) * Vec3(1, 2, 0), Vec3(-1, 2, 0));
    // A quarter of the 120 degrees from -30 to 90 is 30, which ends at 0.
    EXPECT_NEAR(Quat::Slerp(Quat::AboutZ(-30), Quat::AboutZ(90), 0.25f).DegreesAboutZ(), 0, 0.001f);
}

TEST(MathTest, ASmoothWayNeverPassesItsGoal) {
    Vec3 at, speed;
    float last = 0;
    for (int i = 0; i < 90; ++i) {
        at = Vec3::SmoothDamp(at, {10, 0, 0}, speed, 0.2f, 1 / 30.0f);
        EXPECT_GE(at.x, last);
        EXPECT_LE(at.x, 10);
        last = at.x;
    }
    EXPECT_EQ(at, Vec3(10, 0, 0));
}
