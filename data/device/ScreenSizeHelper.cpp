/*
 * Converts pixels to inches through the screen's diagonal and DPI, so that the fallback for a
 * missing DPI carries through to the sizes and conversions built on it.
 */
#include "data/device/ScreenSizeHelper.h"

#include "engine/drawing/Screen.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

namespace Corvane {

Vector2 ScreenSizeHelper::ScreenResolution() {
    const Screen& screen = Current().GetScreen();
    return {screen.Width(), screen.Height()};
}

float ScreenSizeHelper::ScreenDpi() {
    const float reported = Current().GetScreen().Dpi();
    // Without a usable DPI, the diagonal is taken as 5.5 inches: 1920 x 1080 has about 2203 pixels
    // from corner to corner, which gives about 401 DPI.
    return reported < 1.0f ? glm::length(ScreenResolution()) / DefaultScreenSize : reported;
}

float ScreenSizeHelper::PhysicalScreenSizeInInches() {
    return glm::length(ScreenResolution()) / ScreenDpi();
}

float ScreenSizeHelper::ConvertPixelsToInches(float pixels) {
    return pixels / glm::length(ScreenResolution()) * PhysicalScreenSizeInInches();
}

Vector2 ScreenSizeHelper::ConvertPixelsToInches(const Vector2& pixels) {
    return {ConvertPixelsToInches(pixels.x), ConvertPixelsToInches(pixels.y)};
}

ScreenSizeHelper::AspectRatio ScreenSizeHelper::CurrentAspectRatio() {
    const Vector2 size = ScreenResolution();
    // Height over width: 1080 / 1920 is 0.5625, so 16:9. A portrait screen exceeds 1 and is
    // Unlisted.
    const float ratio = size.y / size.x;
    if (ratio > 0.74f && ratio < 0.76f)
        return AspectRatio::FourByThree;
    if (ratio > 0.5525f && ratio < 0.5725f)
        return AspectRatio::SixteenByNine;
    if (ratio > 0.615f && ratio < 0.635f)
        return AspectRatio::SixteenByTen;
    return AspectRatio::Unlisted;
}

}  // namespace Corvane
