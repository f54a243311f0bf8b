#pragma once

#include <functional>
#include <string>

namespace Corvane {

// Knows the device's identifier for adverts. It answers each request once, from any thread.
class AdvertisingIdentifiers {
public:
    using Answer = std::function<void(std::string identifier, bool trackingEnabled, std::string error)>;

    virtual ~AdvertisingIdentifiers() = default;
    virtual void Request(Answer answer) = 0;
};

}  // namespace Corvane
