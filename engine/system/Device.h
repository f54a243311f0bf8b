#pragma once

#include "engine/classes/Enumeration.h"

#include <functional>
#include <string>

namespace Engine {

// The facts of the machine that the game runs on. The program or test that starts the game may replace any of
// them.
class Device {
public:
    enum class Battery { Unknown, Charging, Discharging, NotCharging, Full };
    NESTED_ENUMERATION(Battery, Unknown, Charging, Discharging, NotCharging, Full)

    // Reads the environment, and the device's own id from the data folder; makes one when there is none.
    static Device Here(const std::string& dataFolder);

    std::string id;  // random, kept in a file of its own, tells nothing of the machine or its owner
    std::string model = "Desktop";
    std::string language;  // "en"; empty when the machine does not say
    std::string country;   // "GB"
    Battery battery = Battery::Unknown;
    float batteryLevel = -1.0f;                            // from 0 to 1; below 0: unknown
    std::function<bool()> isOnline = [] { return true; };  // asks the machine, at most once a second
    std::function<bool(const std::string& application)> isInstalled = [](const std::string&) {
        return false;
    };
    std::string launchLink;  // that the player has followed into the game; empty: none
    std::string packageIdentifier = "example.yard.scrapyard";
    std::string version = "1.0.0";
    std::string productName = "Scrap Yard";
};

}  // namespace Engine
