#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"
#include "engine/classes/Enumeration.h"

namespace Corvane {

// The size of the screen in pixels and inches. If the resolution is unknown, it assumes a phone.
class ScreenSizeHelper {
public:
    enum class AspectRatio { Unlisted, FourByThree, SixteenByNine, SixteenByTen };
    NESTED_ENUMERATION(AspectRatio, Unlisted, FourByThree, SixteenByNine, SixteenByTen)

    static constexpr float DefaultScreenSize = 5.5f;  // inches

    static Vector2 ScreenResolution();
    static float ScreenDpi();
    static float PhysicalScreenSizeInInches();
    static float ConvertPixelsToInches(float pixels);
    static Vector2 ConvertPixelsToInches(const Vector2& pixels);
    static float ConvertInchesToPixels(float inches) { return ScreenDpi() * inches; }
    static Vector2 ConvertInchesToPixels(const Vector2& inches) { return ScreenDpi() * inches; }
    static AspectRatio CurrentAspectRatio();  // only for landscape screens
};

}  // namespace Corvane
