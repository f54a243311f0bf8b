#pragma once

#include "engine/classes/Enumeration.h"

#include <functional>
#include <string>

namespace Engine {

// Information about the device. The program or test that starts the game can replace any of it.
class Device {
public:
    enum class Battery { Unknown, Charging, Discharging, NotCharging, Full };
    NESTED_ENUMERATION(Battery, Unknown, Charging, Discharging, NotCharging, Full)

    // Reads the environment and the device id in the data folder; creates an id if there is none.
    static Device Here(const std::string& dataFolder);

    std::string id;  // random, stored in its own file; reveals nothing about the machine or its owner
    std::string model = "Desktop";
    std::string system;    // "Linux"
    std::string language;  // "en"; empty when unknown
    std::string country;   // "GB"
    Battery battery = Battery::Unknown;
    float batteryLevel = -1.0f;                            // from 0 to 1; negative: unknown
    std::function<bool()> isOnline = [] { return true; };  // updated at most once per second
    std::function<bool(const std::string& application)> isInstalled = [](const std::string&) {
        return false;
    };
    std::string launchLink;  // the link with which the player opened the game; empty: none
    std::string packageIdentifier, version, productName;  // of the game
};

}  // namespace Engine
