/*
 * Shifts or replaces authored widget values for particular displays and orientations. Each
 * adjuster caches its component and records the original value when created; AdjustUi() restores
 * that value and then applies the entry that fits, so repeated calls do not add up. The controller
 * collects the adjusters in Created(), applies the first adjustment in FirstFrame() and repeats it
 * when the orientation changes.
 */
#include "ui/widgets/places/UiAdjust.h"

#include "data/device/DeviceHelper.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Change.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/RectTransform.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scene.h"
#include "ui/widgets/animation/AnimatePopulators.h"

namespace Corvane {

void UiAdjustAnchoredPosition::CacheUiComponent() {
    cachedRectTransform = RectOf(*this);
}

Vector3 UiAdjustAnchoredPosition::CurrentUiValue() const {
    // Padded with a zero z to share the Vector3 adjuster; the setter drops it again.
    return Vector3(cachedRectTransform->AnchoredPosition(), 0.0f);
}

void UiAdjustAnchoredPosition::SetUiValue(const Vector3& position) {
    cachedRectTransform->SetAnchoredPosition(Vector2(position));
}

Vector3 UiAdjustLocalPosition::CurrentUiValue() const {
    return GetTransform().LocalPosition();
}

void UiAdjustLocalPosition::SetUiValue(const Vector3& position) {
    GetTransform().SetLocalPosition(position);
}

void UiAdjustRectHeight::CacheUiComponent() {
    cachedRectTransform = RectOf(*this);
}

float UiAdjustRectHeight::CurrentUiValue() const {
    return cachedRectTransform->SizeDelta().y;
}

void UiAdjustRectHeight::SetUiValue(const float& height) {
    cachedRectTransform->SetSizeDelta({cachedRectTransform->SizeDelta().x, height});
}

void UiAdjustCanvasScalerWidthHeightMatch::CacheUiComponent() {
    cachedCanvasScaler = GetSceneObject().Get<CanvasScaler>();
}

float UiAdjustCanvasScalerWidthHeightMatch::CurrentUiValue() const {
    return cachedCanvasScaler->MatchShare();
}

void UiAdjustCanvasScalerWidthHeightMatch::SetUiValue(const float& match) {
    // Only the share changes; the other two settings are passed back as they are.
    cachedCanvasScaler->SetReference(cachedCanvasScaler->ReferenceSize(), cachedCanvasScaler->GetMatch(),
                                     match);
}

void UiAdjustUiAnchor::CacheUiComponent() {
    cachedRectTransform = RectOf(*this);
}

AnchorInfo UiAdjustUiAnchor::CurrentUiValue() const {
    const Vector2 least = cachedRectTransform->OffsetMin(), most = cachedRectTransform->OffsetMax();
    // These are offsets along the axes, not insets: a positive left or bottom shrinks the
    // rectangle, but so does a negative right or top.
    return {.left = least.x, .right = most.x, .top = most.y, .bottom = least.y};
}

void UiAdjustUiAnchor::SetUiValue(const AnchorInfo& edges) {
    cachedRectTransform->SetOffsets({edges.left, edges.bottom}, {edges.right, edges.top});
}

// ---- Animation

void UiAdjustAnimation::CacheUiComponent() {
    animationComponent = GetSceneObject().Get<ClipPlayer>();
    uiAnimatePopulator = GetSceneObject().Get<UiAnimatePopulator>();
}

Ref<Clip> UiAdjustAnimation::CurrentUiValue() const {
    return animationComponent->GetClip();
}

void UiAdjustAnimation::SetUiValue(const Ref<Clip>& clip) {
    animationComponent->SetClip(clip);
    // If playing fails, there is no time to set and nothing to sample.
    if (!animationComponent->Play())
        return;
    // AdjustUi() may set the original clip and then its replacement; taking the time from the node
    // each time keeps the playback position across both.
    animationComponent->FindClip()->SetNormalisedTime(NormalisedTime());
    animationComponent->Sample();  // it shows in this frame
}

float UiAdjustAnimation::NormalisedTime() const {
    const UiDataStorageNode* node = uiAnimatePopulator ? uiAnimatePopulator->Node() : nullptr;
    // The cast relies on the populator holding a node of this type. Without a populator or node,
    // the clip starts at 0.
    return node ? static_cast<const UiDataStorageNodeAnimate*>(node)->NormalizedPlaybackTime() : 0.0f;
}

// ---- Controller

void UiAdjustSceneController::Created() {
    EngineBehaviour::Created();
    // Recorded now so that the first Frame() sees a change only if the screen has really turned
    // since.
    lastRecordedScreenOrientation = Current().GetScreen().Orientation();
    for (const SceneObject* root : GetSceneObject().GetScene()->Roots()) {
        for (UiAdjustComponent* adjuster : root->AllBelow<UiAdjustComponent>())
            cachedUiAdjustComponents.emplace_back(adjuster);
    }
}

void UiAdjustSceneController::Frame() {
    // While the orientation is forced, the comparison is skipped and the old value stays. If the
    // flag is cleared after a turn, the next frame catches up.
    if (!hasForcedScreenOrientation &&
        Change(lastRecordedScreenOrientation, Current().GetScreen().Orientation()))
        RefreshUiPositions();
}

void UiAdjustSceneController::RefreshUiPositions() {
    UiAdjustDisplayType display = forceAdjustType;
    // A forced type takes precedence over the device. If the type is still None after this, the
    // widgets are left untouched.
    if (display == UiAdjustDisplayType::None && DeviceHelper::IsIPhoneX)
        display = UiAdjustDisplayType::iPhoneX;
    if (display != UiAdjustDisplayType::None)
        AdjustUiPositions(display, Current().GetScreen().Orientation());
}

void UiAdjustSceneController::AdjustUiPositions(UiAdjustDisplayType adjustType,
                                                ScreenOrientation screenOrientation) {
    for (const Ref<UiAdjustComponent>& adjuster : cachedUiAdjustComponents) {
        // The list is filled once, so an adjuster may be gone by now.
        if (adjuster)
            adjuster->AdjustUi(adjustType, screenOrientation);
    }
}

}  // namespace Corvane
