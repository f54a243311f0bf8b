/*
 * Derives the physical screen size from the runtime's screen and gathers it with other device
 * properties in one map.
 */
#include "data/device/DeviceHelper.h"

#include "data/device/ScreenSizeHelper.h"
#include "engine/drawing/Screen.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"

#include <limits>

namespace Corvane {

float DeviceHelper::ScreenDpi() {
    return Current().GetScreen().Dpi();
}

float DeviceHelper::PhysicalScreenSize() {
    // A DPI of 0 counts as unknown, which avoids dividing by it. The size is then 0, so IsTablet
    // gives false.
    const bool isKnown = ScreenDpi() > std::numeric_limits<float>::denorm_min();
    // The diagonal in pixels divided by the DPI: 1200 x 1600 gives 2000, and at 250 DPI that is 8
    // inches, a tablet.
    return isKnown ? glm::length(ScreenSizeHelper::ScreenResolution()) / ScreenDpi() : 0.0f;
}

Value::Map DeviceHelper::Data() {
    const Device& device = Current().GetDevice();
    const Screen& screen = Current().GetScreen();
    return {{"Platform", Platform},
            {"Model", device.model},
            {"BatteryStatus", NameOf(device.battery)},
            {"BatteryLevel", device.batteryLevel},
            {"ScreenSize", PhysicalScreenSize()},
            {"Tablet", IsTablet()},
            {"ScreenWidth", screen.Width()},
            {"ScreenHeight", screen.Height()},
            {"ScreenSafeWidth", screen.SafeArea().width},
            {"ScreenSafeHeight", screen.SafeArea().height}};
}

}  // namespace Corvane
