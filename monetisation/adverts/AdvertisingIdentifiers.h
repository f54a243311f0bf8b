#pragma once

#include <functional>
#include <string>

namespace Corvane {

// Provides the device's advertising identifier. Each request is answered once, from any thread.
class AdvertisingIdentifiers {
public:
    using Answer = std::function<void(std::string identifier, bool trackingEnabled, std::string error)>;

    virtual ~AdvertisingIdentifiers() = default;
    virtual void Request(Answer answer) = 0;
};

}  // namespace Corvane
