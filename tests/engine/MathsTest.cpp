/*
 * Pins down the conventions of the maths helpers: forward is +z, a positive yaw turns it towards
 * +x, and angles are in degrees. It also covers the way a colour is read from text.
 */
#include "engine/base/Maths.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Maths, YawOf90TurnsForwardToTheRight) {
    const Vector3 turned = FromEuler({0.0f, 90.0f, 0.0f}) * Vector3{0.0f, 0.0f, 1.0f};
    EXPECT_NEAR(turned.x, 1.0f, 1e-6f);
    EXPECT_NEAR(turned.z, 0.0f, 1e-6f);
}

TEST(Maths, EulerAnglesSurviveTheWayThroughARotation) {
    // 350 has to come back as 350 and not as -10, so the angles are compared without wrapping.
    for (const Vector3 degrees : {Vector3{10, 200, 30}, Vector3{350, 90, 0}, Vector3{50, 150, 0}}) {
        const Vector3 back = ToEuler(FromEuler(degrees));
        for (int axis = 0; axis < 3; ++axis)
            EXPECT_NEAR(back[axis], degrees[axis], 1e-3f);
    }
}

TEST(Maths, LookAlongTurnsForwardToTheDirection) {
    // Has length 1, as 0.36 + 0.64 = 1, so the turned unit vector can equal it.
    const Vector3 direction{0.6f, 0.0f, -0.8f};
    const Vector3 forward = LookAlong(direction) * Vector3{0.0f, 0.0f, 1.0f};
    EXPECT_NEAR(forward.x, direction.x, 1e-6f);
    EXPECT_NEAR(forward.z, direction.z, 1e-6f);
}

TEST(Maths, AColourIsReadFromItsHexText) {
    // Hex 33 is 51, and 51 / 255 = 0.2. Without a fourth pair the alpha is 1.
    EXPECT_EQ(ColourOf("#FF0033"), (Colour{1.0f, 0.0f, 0.2f, 1.0f}));
    EXPECT_EQ(ColourOf("#ff003300"), (Colour{1.0f, 0.0f, 0.2f, 0.0f}));
    for (const char* wrong : {"", "FF0033", "#FF003", "#FF003G", "#-F0033", "red"})
        EXPECT_FALSE(ColourOf(wrong)) << wrong;
}
