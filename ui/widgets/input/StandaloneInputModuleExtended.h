#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/input/PointerModule.h"

#include <string_view>

namespace Corvane {

// Leads presses to the widgets, and tells of each tap: a press that is lifted on the object, or the button,
// on which it began.
class StandaloneInputModuleExtended : public PointerModule {
public:
    static constexpr std::string_view InvisibleUiTag = "InvisibleUI";  // objects on which no tap ends

    struct TouchedObjectInfo {
        BackRef<SceneObject> touchedObject;           // none: nothing was hit
        BackRef<SceneObject> relatedPressableObject;  // the button there or above; none: none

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
