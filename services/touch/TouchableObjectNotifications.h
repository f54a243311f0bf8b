#pragma once

#include "core/EngineBehaviour.h"
#include "core/notifications/INotification.h"
#include "engine/classes/Classes.h"

#include <string_view>

namespace Corvane {

// Says of a behaviour that its touchable object is touched. The class under which it is said is the
// behaviour's own, or a base that many share; a listener names the one it wants:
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

// Only of behaviours that are not called themselves, see ITouchableBehaviour.
struct NotificationTouchableObjectTouched : NotificationTouchableObjectInteraction {
    NotificationTouchableObjectTouched(EngineBehaviour& linkedBehaviour, const ClassInfo& type)
        : NotificationTouchableObjectInteraction(linkedBehaviour, type) {}
};

}  // namespace Corvane
