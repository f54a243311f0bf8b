#include "core/EngineBehaviour.h"

namespace Corvane {

// When the game ends, components are destroyed in any order, so the registrations may be gone already.
void EngineBehaviour::UnregisterForUpdate(UpdateType updateType) {
    if (!m_isQuitting)
        UpdatedObject::UnregisterForUpdate(updateType);
}

}  // namespace Corvane
