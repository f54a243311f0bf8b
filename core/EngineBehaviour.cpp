#include "core/EngineBehaviour.h"

namespace Corvane {

// At the end of the game components go in any order, and need not find their registrations in place.
void EngineBehaviour::UnregisterForUpdate(UpdateType updateType) {
    if (!m_isQuitting)
        UpdatedObject::UnregisterForUpdate(updateType);
}

}  // namespace Corvane
