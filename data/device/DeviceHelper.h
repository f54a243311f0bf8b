#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

namespace Corvane {

// Information about the device, in the form that the services expect.
class DeviceHelper {
public:
    static constexpr float MaximumPhoneScreenSize = 6.5f;  // inches
    static constexpr float PointDpi = 160.0f;
    static constexpr const char* Platform = "Android";  // reported to the services for every build
    static constexpr bool IsIPhoneX = false;

    static float ScreenDpi();
    static float PhysicalScreenSize();  // in inches; 0 when the resolution is unknown
    static bool IsTablet() { return PhysicalScreenSize() >= MaximumPhoneScreenSize; }
    static Value::Map Data();
};

}  // namespace Corvane
