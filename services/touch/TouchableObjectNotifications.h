#pragma once

#include "core/EngineBehaviour.h"
#include "core/notifications/INotification.h"
#include "engine/classes/Classes.h"

namespace Corvane {

// Reports that a behaviour's touchable object was touched. It is sent for the behaviour's own class or for a
// common base class; listeners specify the one they want, or several in turn:
//
//     Listen<NotificationTouchableObjectTouched>(this, action, NotificationTouchableObjectTouched::Of<Car>);
struct NotificationTouchableObjectInteraction : BaseNotification {
    EngineBehaviour& TouchLinkedBehaviour;
    const ClassInfo& BehaviourClass;

    template <class TBehaviour>
    static bool Of(const NotificationTouchableObjectInteraction& notification) {
        return notification.BehaviourClass.Key() == KeyOf<TBehaviour>();
    }

protected:
    NotificationTouchableObjectInteraction(EngineBehaviour& linkedBehaviour, const ClassInfo& type)
        : TouchLinkedBehaviour(linkedBehaviour), BehaviourClass(type) {}
};

struct NotificationTouchDownOnTouchableObject : NotificationTouchableObjectInteraction {
    NotificationTouchDownOnTouchableObject(EngineBehaviour& linkedBehaviour, const ClassInfo& type)
        : NotificationTouchableObjectInteraction(linkedBehaviour, type) {}
};

// Only sent for behaviours that do not implement ITouchableBehaviour.
struct NotificationTouchableObjectTouched : NotificationTouchableObjectInteraction {
    NotificationTouchableObjectTouched(EngineBehaviour& linkedBehaviour, const ClassInfo& type)
        : NotificationTouchableObjectInteraction(linkedBehaviour, type) {}
};

}  // namespace Corvane
