#pragma once

#include "core/notifications/INotification.h"
#include "engine/classes/Enumeration.h"
#include "ui/model/panels/UiManager.h"

namespace Corvane {

struct NotificationUiPanel : INotification {
    enum class State { Opened, Closed };
    NESTED_ENUMERATION(State, Opened, Closed)

    NotificationUiPanel(UiManager::Panel& panel, State state) : Panel(panel), PanelState(state) {}

    UiManager::Panel& Panel;
    State PanelState;
};

// Sent when the first opaque element covers the world, and when the last one has disappeared.
struct ScreenHasBecomeOccludedByUiNotification : INotification {};
struct ScreenHasStoppedBeingOccludedByUiNotification : INotification {};

}  // namespace Corvane
