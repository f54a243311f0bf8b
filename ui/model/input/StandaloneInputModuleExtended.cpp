/*
 * Compares what the pointer hit at the press with what it hits at the release, and raises the tap
 * event on a match before the base class handles the release.
 */
#include "ui/model/input/StandaloneInputModuleExtended.h"

#include "engine/controls/Button.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Guard.h"

namespace Corvane {

StandaloneInputModuleExtended::TouchedObjectInfo::TouchedObjectInfo(const PointerHit& hit)
    : touchedObject(hit.object) {
    const Button* button = hit.object ? hit.object->GetAbove<Button>() : nullptr;
    if (button)
        relatedPressableObject = button->GetSceneObject();
}

bool StandaloneInputModuleExtended::GetHasTouchedAndLiftedOnSameUiObject(const TouchedObjectInfo& down,
                                                                         const TouchedObjectInfo& up) {
    // Without this check, a press and a release on nothing would match as two nulls.
    if (!down.HasObject())
        return false;
    // Pressing a button's label and releasing on its icon matches through the shared button.
    return down.touchedObject == up.touchedObject ||
           (down.IsPressable() && down.relatedPressableObject == up.relatedPressableObject);
}

void StandaloneInputModuleExtended::Release(PointerData& pointer) {
    const TouchedObjectInfo down(pointer.press), up(pointer.current);
    // A match implies that an object was hit at the release, so its tag can be read.
    if (GetHasTouchedAndLiftedOnSameUiObject(down, up) && up.touchedObject->Tag() != InvisibleUiTag)
        Guard(this, [&] { validTapOnUiObjectEvent(up); });
    PointerModule::Release(pointer);
}

}  // namespace Corvane
