#pragma once

#include "core/collections/DeferredHashSet.h"
#include "core/updates/UpdateDelegate.h"

namespace Corvane {

// The callbacks of one pass. Who joins during a pass is called from the next one on, who leaves before its
// turn is not called. A callback that throws is reported and stays; the others are called all the same.
class UpdateCollection {
public:
    void AddDelegate(const UpdateDelegate& delegateToAdd);
    void RemoveDelegate(const UpdateDelegate& delegateToRemove) { m_delegates.Remove(delegateToRemove); }
    void Update();

    int MaxDelegates() const { return m_maxDelegates; }      // the most that were there at the end of a pass
    int TotalDelegates() const { return m_totalDelegates; }  // how often one was added
    int Count() const { return m_delegates.Count(); }

private:
    DeferredHashSet<UpdateDelegate> m_delegates;
    int m_maxDelegates = 0;
    int m_totalDelegates = 0;
};

}  // namespace Corvane
