#pragma once

#include "core/collections/DeferredHashSet.h"

#include <memory>

namespace Corvane {

class UpdateExecutor;

// What an update pass calls. It is kept alive, so that a new object cannot take its address during a pass.
using UpdateDelegate = std::shared_ptr<UpdateExecutor>;

// The callbacks of one update pass. Callbacks added during a pass are called from the next one on; removed
// ones are no longer called. If one throws, the exception is reported, it stays registered, and the others
// are still called.
class UpdateCollection {
public:
    void AddDelegate(const UpdateDelegate& delegateToAdd);
    void RemoveDelegate(const UpdateDelegate& delegateToRemove) { m_delegates.Remove(delegateToRemove); }
    void Update();

    int MaxDelegates() const { return m_maxDelegates; }      // the highest number at the end of a pass
    int TotalDelegates() const { return m_totalDelegates; }  // how many were added in total
    int Count() const { return m_delegates.Count(); }

private:
    DeferredHashSet<UpdateDelegate> m_delegates;
    int m_maxDelegates = 0;
    int m_totalDelegates = 0;
};

}  // namespace Corvane
