#pragma once

#include "engine/physics/Physics.h"
#include "services/touch/TouchData.h"

namespace Corvane {

// Describes how a behaviour was touched. Only valid during the call.
struct TouchableBehaviourData {
    const Corvane::TouchData& TouchData;
    RayHit RaycastHit;
    bool PressureTouch = false;
};

// A behaviour that is notified when its touchable object is touched.
class ITouchableBehaviour {
public:
    virtual ~ITouchableBehaviour() = default;
    virtual void OnTouched() = 0;
};

// Also receives the position. If a behaviour implements both interfaces, only this one is called.
class ITouchableBehaviourExtended {
public:
    virtual ~ITouchableBehaviourExtended() = default;
    virtual void OnTouched(const TouchableBehaviourData& data) = 0;
};

}  // namespace Corvane
