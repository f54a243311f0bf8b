#pragma once

#include "core/notifications/INotification.h"
#include "engine/classes/Enumeration.h"
#include "engine/objects/SceneObject.h"
#include "services/cutscenes/CutsceneClip.h"

#include <string>
#include <vector>

namespace Corvane {

class Initialiser;

class DestroyObjectsPlayable : public CutsceneClip {
protected:
    void OnClipStart() override;

private:
    FIELDS(CutsceneClip, objectsToDestroy)

    std::vector<Ref<SceneObject>> objectsToDestroy;
};

// `timelineId` is the name of the director's object.
struct NotificationTimelineStart : BaseNotification {
    explicit NotificationTimelineStart(std::string id) : timelineId(std::move(id)) {}
    std::string timelineId;
};
struct NotificationTimelineEnd : BaseNotification {
    explicit NotificationTimelineEnd(std::string id) : timelineId(std::move(id)) {}
    std::string timelineId;
};

// Sends one of the two notifications above when the clip starts, unless the initialiser has no bus yet.
class NotificationTriggerPlayable : public CutsceneClip {
public:
    enum class NotificationType { TimelineStart, TimelineEnd };
    NESTED_ENUMERATION(NotificationType, TimelineStart, TimelineEnd)

protected:
    void OnClipStart() override;

private:
    FIELDS(CutsceneClip, initialiser, notification)

    Ref<Initialiser> initialiser;
    NotificationType notification = NotificationType::TimelineStart;
};

}  // namespace Corvane
