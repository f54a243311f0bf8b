#pragma once

#include "core/EngineBehaviour.h"
#include "engine/objects/AuthoredEvent.h"

namespace Game {

// Lets an author answer a tap on something that is no station, such as a sign.
class TapTrigger : public EngineBehaviour {
public:
    void OnTap() const { m_OnTap(); }

private:
    FIELDS(EngineBehaviour, m_OnTap)

    AuthoredEvent m_OnTap;
};

}  // namespace Game
