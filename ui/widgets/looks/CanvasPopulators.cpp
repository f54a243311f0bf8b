/*
 * Applies node values to objects, canvases and canvas groups, and tells group nodes whether a tap
 * landed inside them. Setup finds the target and binds the values, and Refresh writes them to it.
 * Taps arrive separately, through listeners that Setup adds and Shutdown removes, and are judged
 * by where the tapped object sits in the object tree.
 */
#include "ui/widgets/looks/CanvasPopulators.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObjectLookups.h"

#include <algorithm>

namespace Corvane {
namespace {

// A tap on a part of a button counts as a tap on the button.
const SceneObject* TappedObject(const StandaloneInputModuleExtended::TouchedObjectInfo& info) {
    return info.IsPressable() ? info.relatedPressableObject.Get() : info.touchedObject.Get();
}

}  // namespace

bool UiEnablePopulator::Setup() {
    if (!data)
        return false;
    if (!enableGameObject)
        enableGameObject = GetSceneObject();
    Bind(enabledSelf, data->enabledSelf, enableGameObject->IsActive());
    return true;
}

void UiEnablePopulator::Refresh() {
    enableGameObject->SetActive(enabledSelf.Value());
}

bool UiCanvasPopulator::Setup() {
    if (!data || !FindWidget(canvas))
        return false;
    Bind(disabled, data->disabled, !canvas->IsTurnedOn());
    Bind(overrideSorting, data->enableSorting, canvas->HasOwnOrder());
    Bind(sortOrder, data->sortOrder, canvas->Order());
    return true;
}

void UiCanvasPopulator::Refresh() {
    canvas->GetSceneObject().SetActive(!disabled.Value());
    // The sorting values are written only when they differ, so a refresh without changes leaves
    // the canvas order alone.
    if (canvas->HasOwnOrder() != overrideSorting.Value())
        canvas->SetOwnOrder(overrideSorting.Value());
    if (canvas->Order() != sortOrder.Value())
        canvas->SetOrder(sortOrder.Value());
}

bool UiCanvasGroupPopulator::Setup() {
    if (!data || !FindWidget(canvasGroup))
        return false;
    Bind(alphaValue, data->alpha, canvasGroup->Alpha());
    Bind(interactableValue, data->interactable, canvasGroup->IsInteractable());
    Bind(blocksRaycastsValue, data->blocksRaycasts, canvasGroup->BlocksPointers());
    Bind(ignoreParentGroupsValue, data->ignoreParentGroups, canvasGroup->IgnoresParents());
    data->processValidUiTapAction.Add(this, &UiCanvasGroupPopulator::ValidTapOnElementListener);
    return true;
}

void UiCanvasGroupPopulator::Shutdown() {
    // This must name the same object and method as in Setup, or the node would go on calling a
    // populator that has shut down.
    data->processValidUiTapAction.Remove(this, &UiCanvasGroupPopulator::ValidTapOnElementListener);
}

void UiCanvasGroupPopulator::Refresh() {
    canvasGroup->SetAlpha(alphaValue.Value());
    canvasGroup->SetInteractable(interactableValue.Value());
    canvasGroup->SetBlocksPointers(blocksRaycastsValue.Value());
    canvasGroup->SetIgnoresParents(ignoreParentGroupsValue.Value());
}

void UiCanvasGroupPopulator::ValidTapOnElementListener(
    const TouchedObjectInfo& info, const UiDataStorageNodeCanvasGroup::Answer& tappedAction) {
    // A miss is answered too, so the sender hears false rather than nothing.
    tappedAction(IsMine(TappedObject(info)));
}

// Walks up from the tapped object through its parents in search of this populator's object. A tap
// on that object itself counts at once, and a null object belongs to no group.
bool UiCanvasGroupPopulator::IsMine(const SceneObject* tapped) const {
    if (tapped == &GetSceneObject())
        return true;
    for (const SceneObject* above = tapped ? tapped->Parent() : nullptr; above; above = above->Parent()) {
        const auto* group = above->Get<UiCanvasGroupPopulator>();
        if (group && !group->allowTouchTraverse)
            return false;
        if (above == &GetSceneObject())
            return true;
    }
    return false;
}

bool UiCanvasGroupCombinedPopulator::Setup() {
    // An empty list of groups fails the setup, so no listener is added and the node gets no answer
    // from here.
    if (!data || combinedCanvasGroup.empty())
        return false;
    data->validTapOnUiObjectEventForPopulator.Add(this,
                                                  &UiCanvasGroupCombinedPopulator::ValidTapOnElementListener);
    return true;
}

void UiCanvasGroupCombinedPopulator::Shutdown() {
    data->validTapOnUiObjectEventForPopulator.Remove(
        this, &UiCanvasGroupCombinedPopulator::ValidTapOnElementListener);
}

void UiCanvasGroupCombinedPopulator::ValidTapOnElementListener(
    const UiDataStorageNodeCombinedCanvasGroup::TouchedObjectInfo& info) {
    const SceneObject* tapped = TappedObject(info);
    // One answer covers the whole set: a single group above the tapped object is enough for true.
    // Null entries are skipped, and a tap on nothing gives false.
    data->OnValidUiTap(std::ranges::any_of(combinedCanvasGroup, [&](const Ref<CanvasGroup>& group) {
        return tapped && group && tapped->IsBelow(group->GetSceneObject());
    }));
}

}  // namespace Corvane
