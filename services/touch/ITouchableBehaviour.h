#pragma once

#include "engine/physics/Physics.h"
#include "services/touch/TouchData.h"

namespace Corvane {

// How a behaviour was touched. Only valid during the call.
struct TouchableBehaviourData {
    const Corvane::TouchData& TouchData;
    RayHit RaycastHit;
    bool PressureTouch = false;
};

// A behaviour that is called when its touchable object is touched.
class ITouchableBehaviour {
public:
    virtual ~ITouchableBehaviour() = default;
    virtual void OnTouched() = 0;
};

// One that wants to know where. Of a behaviour that is both, only this is called.
class ITouchableBehaviourExtended {
public:
    virtual ~ITouchableBehaviourExtended() = default;
    virtual void OnTouched(const TouchableBehaviourData& data) = 0;
};

}  // namespace Corvane
