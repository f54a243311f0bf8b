#pragma once

#include "core/collections/IReferenceCount.h"

#include <cstddef>
#include <utility>
#include <vector>

namespace Corvane {

// A collection that can be changed during iteration. While it is acquired, changes are only recorded:
// look-ups and counts already include them, and the last release applies them.
class DeferredCollection : public IReferenceCount {
public:
    int referenceCount() const final { return m_acquired; }
    void Acquire() final {
        ApplyIfReleased();
        ++m_acquired;
    }
    void Release() final {
        if (m_acquired == 0)
            throw InvalidOperation("More release calls than acquisitions.");
        --m_acquired;
        ApplyIfReleased();
    }

protected:
    void ApplyIfReleased() {
        if (m_acquired == 0)
            Apply();
    }
    void ThrowIfAcquired() const {
        if (m_acquired > 0)
            throw InvalidOperation("Cannot clear a deferred list whilst it is being referenced.");
    }

private:
    virtual void Apply() = 0;
    int m_acquired = 0;
};

// Iterates over the items that were present at the start, and skips those removed since. It keeps the
// collection acquired until it is disposed or destroyed. For a range-for, write `for (const T& item :
// collection.GetEnumerator())`.
template <class TItem, class TCollection>
class DeferredEnumerator {
public:
    DeferredEnumerator(TCollection& collection, std::vector<TItem> candidates)
        : m_collection(&collection), m_candidates(std::move(candidates)) {
        m_collection->Acquire();
    }
    DeferredEnumerator(DeferredEnumerator&& other) noexcept
        : m_collection(std::exchange(other.m_collection, nullptr)),
          m_candidates(std::move(other.m_candidates)),
          m_next(other.m_next) {}
    ~DeferredEnumerator() { Dispose(); }

    bool MoveNext() {
        while (m_collection && m_next < m_candidates.size()) {
            if (m_collection->Contains(m_candidates[m_next++]))
                return true;
        }
        return false;
    }
    const TItem& Current() const { return m_candidates[m_next - 1]; }
    void Reset() { m_next = 0; }
    void Dispose() {
        if (TCollection* collection = std::exchange(m_collection, nullptr))
            collection->Release();
    }

    struct End {};
    struct Iterator {
        DeferredEnumerator* walk;
        bool more;
        const TItem& operator*() const { return walk->Current(); }
        Iterator& operator++() {
            more = walk->MoveNext();
            return *this;
        }
        bool operator!=(End) const { return more; }
    };
    Iterator begin() { return {this, MoveNext()}; }
    End end() const { return {}; }

private:
    TCollection* m_collection;
    std::vector<TItem> m_candidates;
    std::size_t m_next = 0;
};

}  // namespace Corvane
