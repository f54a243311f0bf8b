/*
 * Calls the registered executors once per pass and drops each that reports Finished. The total
 * counts every AddDelegate call, even for an executor that is already registered, and an empty
 * pass leaves the maximum unchanged.
 */
#include "core/updates/UpdateCollection.h"

#include "core/updates/UpdateExecutor.h"
#include "engine/running/Guard.h"

#include <algorithm>

namespace Corvane {

void UpdateCollection::AddDelegate(const UpdateDelegate& delegateToAdd) {
    m_delegates.Add(delegateToAdd);
    ++m_totalDelegates;
}

void UpdateCollection::Update() {
    if (m_delegates.Count() == 0)
        return;
    for (const UpdateDelegate& executor : m_delegates.GetEnumerator()) {
        Guard(nullptr, [&] {
            if (executor->HandleUpdate() == UpdateState::Finished)
                m_delegates.Remove(executor);
        });
    }
    m_maxDelegates = std::max(m_maxDelegates, m_delegates.Count());
}

}  // namespace Corvane
