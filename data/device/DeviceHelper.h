#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

namespace Corvane {

// Facts of the device, as the services want to have them.
class DeviceHelper {
public:
    static constexpr float MaximumPhoneScreenSize = 6.5f;  // inches
    static constexpr float PointDpi = 160.0f;
    static constexpr const char* Platform = "Android";  // to the services every build is this one
    static constexpr bool IsIPhoneX = false;

    static float ScreenDpi();
    static float PhysicalScreenSize();  // in inches; 0 when the screen does not tell its resolution
    static bool IsTablet() { return PhysicalScreenSize() >= MaximumPhoneScreenSize; }
    static Value::Map Data();
};

}  // namespace Corvane
