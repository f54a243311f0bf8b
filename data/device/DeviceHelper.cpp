#include "data/device/DeviceHelper.h"

#include "data/device/ScreenSizeHelper.h"
#include "engine/drawing/Screen.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"

#include <limits>

namespace Corvane {

float DeviceHelper::ScreenDpi() {
    return Engine::Current().GetScreen().Dpi();
}

float DeviceHelper::PhysicalScreenSize() {
    const bool isKnown = ScreenDpi() > std::numeric_limits<float>::denorm_min();
    return isKnown ? glm::length(ScreenSizeHelper::ScreenResolution()) / ScreenDpi() : 0.0f;
}

Engine::Value::Map DeviceHelper::Data() {
    const Engine::Device& device = Engine::Current().GetDevice();
    const Engine::Screen& screen = Engine::Current().GetScreen();
    return {{"Platform", Platform},
            {"Model", device.model},
            {"BatteryStatus", Engine::NameOf(device.battery)},
            {"BatteryLevel", device.batteryLevel},
            {"ScreenSize", PhysicalScreenSize()},
            {"Tablet", IsTablet()},
            {"ScreenWidth", screen.Width()},
            {"ScreenHeight", screen.Height()},
            {"ScreenSafeWidth", screen.SafeArea().width},
            {"ScreenSafeHeight", screen.SafeArea().height}};
}

}  // namespace Corvane
