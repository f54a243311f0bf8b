#pragma once

#include "core/EngineBehaviour.h"
#include "engine/objects/AuthoredEvent.h"

namespace Game {

// Raises an authored event when its object is tapped; for things that are not stations, such as a sign.
class TapTrigger : public EngineBehaviour {
public:
    void OnTap() const { m_OnTap(); }

private:
    FIELDS(EngineBehaviour, m_OnTap)

    AuthoredEvent m_OnTap;
};

}  // namespace Game
