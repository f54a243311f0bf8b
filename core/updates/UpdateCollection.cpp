#include "core/updates/UpdateCollection.h"

#include "engine/running/Runtime.h"

#include <algorithm>

namespace Corvane {

void UpdateCollection::AddDelegate(const UpdateDelegate& delegateToAdd) {
    m_delegates.Add(delegateToAdd);
    ++m_totalDelegates;
}

void UpdateCollection::Update() {
    if (m_delegates.Count() == 0)
        return;
    for (const UpdateDelegate& callback : m_delegates.GetEnumerator()) {
        try {
            if (callback() == UpdateState::Finished)
                m_delegates.Remove(callback);
        } catch (...) {
            Current().Report(std::current_exception(), nullptr);
        }
    }
    m_maxDelegates = std::max(m_maxDelegates, m_delegates.Count());
}

}  // namespace Corvane
