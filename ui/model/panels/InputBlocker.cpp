/*
 * Counts the blockers of a manager, so that overlapping ones combine: the first blocks input, and
 * only the release of the last unblocks it.
 */
#include "ui/model/panels/InputBlocker.h"

#include "engine/base/Error.h"
#include "ui/model/panels/UiManager.h"

namespace Corvane {

InputBlocker::InputBlocker(UiManager& manager) : m_manager(manager) {
    if (manager.blockInputReferenceCount++ == 0)
        manager.BlockInput(true);
}

InputBlocker::~InputBlocker() {
    if (!disposed)
        Release();
}

void InputBlocker::Dispose() {
    if (disposed)
        throw InvalidOperation("DisableHandle has already been disposed");
    Release();
}

void InputBlocker::Release() {
    // Set first, so the destructor does not lower the count again after Dispose.
    disposed = true;
    if (m_manager && --m_manager->blockInputReferenceCount == 0)
        m_manager->BlockInput(false);
}

}  // namespace Corvane
