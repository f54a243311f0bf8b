/*
 * Describes the computer from environment variables, network interfaces, battery files and a
 * stored id. Device::Here runs the helpers in turn, and where they find no language or battery,
 * the defaults of the fields remain. Of the values read here, only the network state is looked up
 * again later, through isOnline.
 */
#include "engine/system/Device.h"

#include "engine/base/Text.h"

#include <SDL2/SDL_platform.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <random>

namespace Engine {
namespace {

using std::chrono::steady_clock;

// The first environment variable that is set, such as "de_AT.UTF-8".
std::string Locale() {
    // LC_ALL comes first because it overrides the others in POSIX; an empty value counts as not
    // set.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        if (value && *value)
            return value;
    }
    return "";
}

// Keeps the stored id if it has the right length, and otherwise writes a new one over it. Write
// errors are ignored, so when the folder cannot be written, the id lasts only for this run.
std::string ReadOrMakeId(const std::string& path) {
    constexpr std::size_t Size = 32;
    std::string id;
    if (std::ifstream(path) >> id && id.size() == Size)
        return id;
    std::random_device device;
    for (id.clear(); id.size() < Size;)
        id += "0123456789abcdef"[device() % 16];
    std::error_code error;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), error);
    std::ofstream(path) << id << '\n';
    return id;
}

// One running interface with an IP address is enough, apart from loopback. No server is contacted,
// so true does not mean that one can be reached.
bool HasNetwork() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0)
        return false;
    bool found = false;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        const bool isInternet =
            one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
        const bool isConnected = (one->ifa_flags & IFF_UP) && (one->ifa_flags & IFF_RUNNING);
        found = found || (isInternet && isConnected && !(one->ifa_flags & IFF_LOOPBACK));
    }
    freeifaddrs(all);
    return found;
}

// Takes the first battery whose two files can both be read. A capacity of 85 gives a level of
// 0.85.
void ReadBattery(Device& device) {
    for (const std::string folder : {"/sys/class/power_supply/BAT0/", "/sys/class/power_supply/BAT1/"}) {
        std::string status;
        float percent = 0.0f;
        if (!std::getline(std::ifstream(folder + "status"), status) ||
            !(std::ifstream(folder + "capacity") >> percent))
            continue;
        device.battery = status == "Charging"       ? Device::Battery::Charging
                         : status == "Discharging"  ? Device::Battery::Discharging
                         : status == "Not charging" ? Device::Battery::NotCharging
                         : status == "Full"         ? Device::Battery::Full
                                                    : Device::Battery::Unknown;
        device.batteryLevel = percent / 100.0f;
        return;
    }
}

}  // namespace

Device Device::Here(const std::string& dataFolder) {
    Device device;
    device.id = ReadOrMakeId(dataFolder + "/device-id");
    device.system = SDL_GetPlatform();
    const std::string locale = Locale();
    // The encoding and variant go first, so "de_AT.UTF-8" gives de and AT, while "C.UTF-8" is
    // recognised as C and leaves both empty.
    const std::string code = locale.substr(0, locale.find_first_of(".@"));
    if (code != "C" && code != "POSIX") {
        device.language = LowerAscii(code.substr(0, code.find('_')));
        if (code.find('_') != std::string::npos)
            device.country = UpperAscii(code.substr(code.find('_') + 1));
    }
    // Cached, because the game asks every frame, and the system call is slower than updating the whole yard.
    device.isOnline = [online = false, next = steady_clock::time_point::min()]() mutable {
        // The first call looks at once, since next starts at the earliest time. The steady clock
        // is not affected when the system time is changed.
        if (const auto now = steady_clock::now(); now >= next) {
            online = HasNetwork();
            next = now + std::chrono::seconds(1);
        }
        return online;
    };
    ReadBattery(device);
    return device;
}

}  // namespace Engine
