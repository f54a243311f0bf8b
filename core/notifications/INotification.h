#pragma once

#include <string>

namespace Corvane {

// A message on the notification bus. Only listeners of its exact class receive it.
class INotification {
public:
    virtual ~INotification() = default;
};

class BaseNotification : public INotification {
public:
    std::string ToString() const;  // "[" + class name + "]"
};

// The owner of subscriptions. It must stop listening before it is destroyed.
class INotificationListener {
public:
    virtual ~INotificationListener() = default;
};

}  // namespace Corvane
