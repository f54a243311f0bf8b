#pragma once

#include <string>

namespace Corvane {

// A message on the bus. Its exact class decides who hears it.
class INotification {
public:
    virtual ~INotification() = default;
};

class BaseNotification : public INotification {
public:
    std::string ToString() const;  // "[" + class name + "]"
};

// An owner of subscriptions. It stops listening before it is destroyed.
class INotificationListener {
public:
    virtual ~INotificationListener() = default;
};

}  // namespace Corvane
