/*
 * Runs an open panel: its shutdown, the choice among its data nodes, input and occlusion queries
 * on its scene root, and delayed actions. The queries walk the lists of root, which holds the
 * scene's raycasters, occluders and canvases. Delayed actions are routines on the manager whose
 * handles are kept here, so that OnShutdown can stop the ones still waiting.
 */
#include "ui/model/panels/Panel.h"

#include "core/maths/RectExtensions.h"
#include "engine/canvas/Canvas.h"
#include "ui/model/input/GraphicRaycaster.h"
#include "ui/model/input/Occluder.h"
#include "ui/model/panels/UiPanel.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

UiManager::Panel::Panel(IScene& scene, UiDataStorage& storage,
                        std::vector<Ref<UiDataStorage>> secondaryDataList)
    : Scene(scene.shared_from_this()),
      data(storage),
      container(storage.Container()),
      secondaryDataList(std::move(secondaryDataList)) {}

// The scene may be destroyed already, but the container still exists. If the next scene fails to start, this
// one is never unloaded, so its widgets must not look for the manager any more.
void UiManager::Panel::OnShutdown() {
    SceneSetActive(false);
    // Pending actions are stopped before the container shuts down, so none can run on nodes that
    // are already closed.
    for (RoutineHandle& action : delayedActionSet)
        action.Stop();
    GetManager()->PanelClosed(*this);
    container->Shutdown();
    container->Unload();
    ManagedObject::OnShutdown();
}

int UiManager::Panel::IndexOf(const std::vector<Ref<UiDataStorageNode>>& candidates,
                              std::string_view identifier) {
    // No candidate gives -1 and a single one gives 0. A single candidate is accepted whatever its
    // identifier, even if another was asked for.
    if (candidates.size() < 2)
        return static_cast<int>(candidates.size()) - 1;
    if (identifier.empty()) {
        std::string names;
        for (const Ref<UiDataStorageNode>& node : candidates)
            names += (names.empty() ? "" : ", ") + node->GetClass().Name() + "[" + node->Identifier() + "]";
        throw ArgumentError(
            fmt::format("There are two configs in the data and no identifier was specified: {}", names));
    }
    const auto found = std::ranges::find_if(
        candidates, [&](const auto& candidate) { return candidate->Identifier() == identifier; });
    return found == candidates.end() ? -1 : static_cast<int>(found - candidates.begin());
}

// ---- Input

void UiManager::Panel::BlockInput(bool blocked) {
    if (!root)
        return;
    for (const Ref<CanvasRaycaster>& raycaster : root->LegacyRaycasterList())
        raycaster->Turn(!blocked);
    // Both kinds of raycaster must be switched, or one of them would still receive input.
    for (const Ref<GraphicRaycaster>& raycaster : root->RaycasterList())
        raycaster->Turn(!blocked);
}

bool UiManager::Panel::IsTouchOver(const Vector2& position) const {
    std::vector<PointerHit> hits;
    for (const Ref<GraphicRaycaster>& raycaster : root->RaycasterList())
        raycaster->Raycast(position, hits);
    return !hits.empty();
}

// ---- Occlusion of the world

bool UiManager::Panel::GetOcclusionArea(Rect& area) const {
    area = {};
    bool isThere = false;
    if (!root)
        return false;
    for (const Ref<Occluder>& occluder : root->OccluderList()) {
        Rect covered;
        if (!occluder || !occluder->GetOccludedArea(covered))
            continue;
        covered = RectExtensions::NonInverted(covered);
        // The first area replaces the zeroed rectangle instead of being joined with it, which
        // could stretch the result to the origin. Areas from x 100 to 200 and from 300 to 400 give
        // 100 to 400, not 0 to 400.
        area = std::exchange(isThere, true) ? RectExtensions::Union(area, covered) : covered;
    }
    return isThere;
}

bool UiManager::Panel::HasCameraCanvas() const {
    return std::ranges::any_of(
        root->CanvasList(), [](const Ref<Canvas>& canvas) { return canvas->Mode() != CanvasMode::Overlay; });
}

// ---- Delayed actions

// Without a delay, the action is called immediately and may close the panel.
void UiManager::Panel::DelayedAction(float delay, std::function<void()> action) {
    if (!GetManager())
        return;
    // Finished routines are dropped here, so the set does not grow with each action.
    std::erase_if(delayedActionSet, [](const RoutineHandle& one) { return !one.IsRunning(); });
    const RoutineHandle waiting =
        GetManager()->StartRoutine(WaitForDelayedAction(GetManager(), delay, std::move(action)));
    // An action that ran at once has finished by now and may have closed the panel, so its handle
    // is not stored.
    if (waiting.IsRunning())
        delayedActionSet.push_back(waiting);
}

// If the panel is closed first, the action and its input blocker are dropped.
void UiManager::Panel::DelayedActionBlocked(float delay, std::function<void()> action) {
    if (!GetManager())
        return;
    // Input is blocked as soon as this is called and stays blocked while the action runs, since
    // the blocker is disposed after it.
    DelayedAction(delay, [action = std::move(action), blocker = GetManager()->BlockInput()] {
        action();
        blocker->Dispose();
    });
}

// Static and with parameters by value, since the routine outlives the call and must not depend on
// the caller's variables.
Routine UiManager::Panel::WaitForDelayedAction(Ref<UiManager> manager, float delay,
                                               std::function<void()> action) {
    // The current frame's time is subtracted before the first wait. With a delay of 0.05 and
    // frames of 0.02, the rest is 0.03, 0.01 and -0.01, so the action runs after three waits.
    while (delay > 0.0f) {
        delay -= manager->DeltaTime();
        co_await NextFrame();
    }
    action();
}

}  // namespace Corvane
