#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/input/PointerModule.h"

#include <string_view>

namespace Corvane {

// Delivers presses to widgets, and reports taps: presses that are released on the same object or button.
class StandaloneInputModuleExtended : public PointerModule {
public:
    // Objects with this tag are ignored for taps.
    static constexpr std::string_view InvisibleUiTag = "InvisibleUI";

    struct TouchedObjectInfo {
        BackRef<SceneObject> touchedObject;           // null: nothing was hit
        BackRef<SceneObject> relatedPressableObject;  // the button on or above that object; null: none

        explicit TouchedObjectInfo(const PointerHit& hit);
        bool HasObject() const { return touchedObject != nullptr; }
        bool IsPressable() const { return relatedPressableObject != nullptr; }
    };
    static bool GetHasTouchedAndLiftedOnSameUiObject(const TouchedObjectInfo& down,
                                                     const TouchedObjectInfo& up);

    Event<const TouchedObjectInfo&> validTapOnUiObjectEvent;

protected:
    void Release(PointerData& pointer) override;

private:
    FIELDS(PointerModule)
};

}  // namespace Corvane
