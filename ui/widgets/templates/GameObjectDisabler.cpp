/*
 * Tracks the live handles in handleSet, so that disposing of one, by call or by destructor,
 * reactivates the object only if it was the last.
 */
#include "ui/widgets/templates/GameObjectDisabler.h"

#include "engine/base/Error.h"
#include "engine/objects/SceneObject.h"

namespace Corvane {

GameObjectDisabler::Handle::Handle(GameObjectDisabler& disabler) : m_disabler(disabler) {
    disabler.handleSet.insert(this);
    disabler.GetSceneObject().SetActive(false);
}

GameObjectDisabler::Handle::~Handle() {
    if (!m_isDisposed)
        Dispose();
}

void GameObjectDisabler::Handle::Dispose() {
    if (std::exchange(m_isDisposed, true))
        throw InvalidOperation("Handle disposed twice");
    // Without a disabler there is nothing to unregister from or reactivate.
    if (!m_disabler)
        return;
    m_disabler->handleSet.erase(this);
    if (!m_disabler->Disabled())
        m_disabler->GetSceneObject().SetActive(true);
}

}  // namespace Corvane
