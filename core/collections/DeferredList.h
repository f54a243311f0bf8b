/*
 * Records insertions and removals as operations and replays them on the vector in their order,
 * either at once or on the last release. The occurrences and the count are updated when a change
 * is recorded, so they can be ahead of the vector. Equal items may appear more than once, which is
 * why occurrences are counted per item.
 */
#pragma once

#include "core/collections/DeferredCollection.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <unordered_map>

namespace Corvane {

// A list that can be changed during iteration. Recorded changes are applied in order; the position of an
// insertion is calculated only then.
template <class TItem, class Hash = std::hash<TItem>>
class DeferredList final : public DeferredCollection {
public:
    using Enumerator = DeferredEnumerator<TItem, DeferredList>;
    using InsertionCalculationDelegate =
        std::function<int(const std::vector<TItem>& list, const TItem& item)>;

    void Add(const TItem& item) { Stage({item, true, {}}); }
    void Insert(const TItem& item, InsertionCalculationDelegate place) {
        Stage({item, true, std::move(place)});
    }
    void Insert(int index, const TItem& item) {
        // An index refers to m_applied, which lags behind while changes are pending. Without an
        // acquisition nothing is pending, so the item can go straight in; an index equal to the
        // size appends it.
        if (referenceCount() > 0) {
            throw InvalidOperation(
                "Cannot insert an item when the list has already been acquired elsewhere.");
        }
        if (index < 0 || index > static_cast<int>(m_applied.size()))
            throw OutOfRange(fmt::format("The list has no index {}", index));
        m_applied.insert(m_applied.begin() + index, item);
        ++m_occurrences[item];
        ++m_count;
    }
    bool Remove(const TItem& item) {
        const auto found = m_occurrences.find(item);
        // Removing an item that is not in the list throws instead of returning false.
        if (found == m_occurrences.end()) {
            throw InvalidOperation(
                "ReleaseReferenceCount() is call more times than AcquireReferenceCount().");
        }
        // Contains() only tests for an entry, so the entry has to go when its count reaches 0. An
        // item added twice is still contained after one removal.
        if (--found->second == 0)
            m_occurrences.erase(found);
        --m_count;
        m_operations.push_back({item, false, {}});
        ApplyIfReleased();
        return true;
    }
    bool Contains(const TItem& item) const { return m_occurrences.contains(item); }
    int Count() const { return m_count; }
    void Clear() {
        ThrowIfAcquired();
        // m_operations needs no clearing, as it is already empty when nothing has acquired the
        // list.
        m_applied.clear();
        m_occurrences.clear();
        m_count = 0;
    }
    Enumerator GetEnumerator() {
        std::vector<TItem> candidates = m_applied;
        // Pending operations are replayed on the copy, so a placement function may run several
        // times for one insertion: for each enumeration begun in the meantime, and again when the
        // change is applied.
        for (const Operation& operation : m_operations)
            operation.ApplyTo(candidates);
        return {*this, std::move(candidates)};
    }

private:
    struct Operation {
        TItem item;
        bool inserts;
        InsertionCalculationDelegate place;  // empty: append

        void ApplyTo(std::vector<TItem>& list) const {
            if (!inserts) {
                // Of several equal items, the first one goes.
                const auto found = std::find(list.begin(), list.end(), item);
                if (found != list.end())
                    list.erase(found);
                return;
            }
            const int count = static_cast<int>(list.size());
            const int index = place ? place(list, item) : count;
            // An index outside the list means the end: with 3 items, 1 inserts before the second,
            // while -1 and 3 both append.
            list.insert(index >= 0 && index < count ? list.begin() + index : list.end(), item);
        }
    };

    void Stage(Operation insertion) {
        ++m_occurrences[insertion.item];
        ++m_count;
        m_operations.push_back(std::move(insertion));
        ApplyIfReleased();
    }
    void Apply() override {
        for (const Operation& operation : std::exchange(m_operations, {}))
            operation.ApplyTo(m_applied);
    }

    std::vector<TItem> m_applied;
    std::vector<Operation> m_operations;
    std::unordered_map<TItem, int, Hash> m_occurrences;  // as if all recorded changes had been applied
    int m_count = 0;
};

}  // namespace Corvane
