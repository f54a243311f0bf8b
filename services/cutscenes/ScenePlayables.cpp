/*
 * Cutscene clips that act on the scene once at their start: one destroys objects, the other
 * announces that a timeline starts or ends.
 */
#include "services/cutscenes/ScenePlayables.h"

#include "core/managers/HierarchyHelper.h"
#include "core/managers/Initialiser.h"
#include "core/notifications/NotificationManager.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"
#include "services/cutscenes/CutsceneDirector.h"

namespace Corvane {

void DestroyObjectsPlayable::OnClipStart() {
    // Empties the member first, so starting the clip again finds nothing left to destroy.
    for (const Ref<SceneObject>& object : std::exchange(objectsToDestroy, {}))
        HierarchyHelper::Destroy(object.Get());
    Current().GetResources().ReleaseUnused();
}

void NotificationTriggerPlayable::OnClipStart() {
    const auto* director = GetSceneObject().GetAbove<CutsceneDirector>();
    NotificationManager* bus = initialiser ? initialiser->GetNotificationManager() : nullptr;
    // The director is needed too, since its object's name identifies the timeline.
    if (!bus || !director)
        return;
    if (notification == NotificationType::TimelineStart)
        bus->Trigger(NotificationTimelineStart(director->ObjectName()));
    else
        bus->Trigger(NotificationTimelineEnd(director->ObjectName()));
}

}  // namespace Corvane
