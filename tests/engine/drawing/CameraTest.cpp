/*
 * Checks which camera counts as the main one, how points travel between screen and world, and that
 * a copied renderer has colours of its own, on a screen of 540 x 960 pixels.
 */
#include "engine/drawing/Camera.h"
#include "engine/drawing/Screen.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"
#include "tests/harness/Near.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

using namespace Engine;
using Harness::ExpectNear;

namespace {

class CameraTest : public testing::Test {
protected:
    CameraTest() { game->GetScreen().Resize(540, 960); }

    Camera& MakeCamera() {
        SceneObject& object = CreateObject("Camera");
        object.SetTag("MainCamera");
        object.GetTransform().SetPose({3.0f, 10.0f, -8.0f}, FromEuler({40.0f, 25.0f, 0.0f}));
        return object.Add<Camera>();
    }

    Harness::BareEngine game;
};

}  // namespace

TEST_F(CameraTest, TheMainCameraIsTheRunningOneWithTheTag) {
    EXPECT_EQ(Camera::Main(), nullptr);
    Camera& camera = MakeCamera();
    EXPECT_EQ(Camera::Main(), &camera);
    // The tag alone is not enough: a camera that is turned off no longer counts.
    camera.Turn(false);
    EXPECT_EQ(Camera::Main(), nullptr);
}

TEST_F(CameraTest, AScreenPointAndItsRayMeetAgain) {
    Camera& camera = MakeCamera();
    for (const bool orthographic : {false, true}) {
        camera.SetOrthographic(orthographic);
        // The viewport is given in shares of the screen: the second spans x 270 to 540 and y 240
        // to 720, so the point 400, 300 lies inside both.
        for (const Rect viewport : {Rect{0, 0, 1, 1}, Rect{0.5f, 0.25f, 0.5f, 0.5f}}) {
            camera.SetViewport(viewport);
            const Ray ray = camera.ScreenPointToRay({400.0f, 300.0f});
            // z carries the distance from the camera, which ScreenToWorld needs to find the way
            // back.
            const Vector3 there = camera.WorldToScreen(ray.At(12.0f));
            EXPECT_NEAR(there.x, 400.0f, 0.1f);
            EXPECT_NEAR(there.y, 300.0f, 0.1f);
            ExpectNear(camera.ScreenToWorld(there), ray.At(12.0f), 1e-3f);
        }
    }
}

TEST_F(CameraTest, WhatLiesRightAndAboveIsSeenRightAndAbove) {
    Camera& camera = MakeCamera();
    const Transform& place = camera.GetTransform();
    const Vector3 seen =
        camera.WorldToScreen(place.Position() + place.Forward() * 5.0f + place.Right() + place.Up());
    // The middle of the screen is 270, 480, and y grows upwards, so one unit right and up must
    // land beyond both. z is the 5 units ahead and turns negative behind the camera.
    EXPECT_GT(seen.x, 270.0f);
    EXPECT_GT(seen.y, 480.0f);
    EXPECT_NEAR(seen.z, 5.0f, 1e-3f);
    EXPECT_LT(camera.WorldToScreen(place.Position() - place.Forward()).z, 0.0f);
}

TEST_F(CameraTest, ACopyKeepsItsOwnColours) {
    ShapeRenderer& cube = CreateObject("Cube").Add<ShapeRenderer>();
    cube.SetColour({1.0f, 0.0f, 0.0f});
    cube.SetColour("_RedColor", {0.0f, 1.0f, 0.0f});
    ShapeRenderer& copy = Copy(cube);
    // Changed after the copying, so a colour shared by both would show up as blue in the copy.
    cube.SetColour({0.0f, 0.0f, 1.0f});
    EXPECT_EQ(copy.GetColour(), (Colour{1.0f, 0.0f, 0.0f}));
    EXPECT_EQ(copy.GetColour("_RedColor"), (Colour{0.0f, 1.0f, 0.0f}));
}
