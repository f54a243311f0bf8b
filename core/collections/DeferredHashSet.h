/*
 * Keeps applied items apart from staged additions and removals, and merges them as soon as nothing
 * holds the set acquired. Both ordered parts number their items: a hash map finds an item's number
 * and a map sorted by number gives the order. Enumeration works on a copy of the current items.
 */
#pragma once

#include "core/collections/DeferredCollection.h"

#include <cstdint>
#include <functional>
#include <map>
#include <unordered_map>
#include <unordered_set>

namespace Corvane {

// A set that can be changed during iteration. Items keep their order of insertion, so that runs are
// repeatable.
template <class TItem, class Hash = std::hash<TItem>>
class DeferredHashSet final : public DeferredCollection {
public:
    using Enumerator = DeferredEnumerator<TItem, DeferredHashSet>;

    bool Add(const TItem& item) {
        // For an applied item the only possible change is to cancel a staged removal, so the
        // result is true just when there was one. Remove() mirrors this: it marks an applied item
        // and drops a staged addition at once.
        const bool changed = IsApplied(item) ? m_toRemove.erase(item) > 0 : m_toAdd.Insert(item);
        ApplyIfReleased();
        return changed;
    }
    bool Remove(const TItem& item) {
        const bool changed = IsApplied(item) ? m_toRemove.insert(item).second : m_toAdd.Erase(item);
        ApplyIfReleased();
        return changed;
    }
    bool Contains(const TItem& item) const {
        return IsApplied(item) ? !m_toRemove.contains(item) : m_toAdd.Contains(item);
    }
    int Count() const {
        // The subtraction is exact because m_toRemove only ever holds applied items.
        return static_cast<int>(m_applied.Size() + m_toAdd.Size()) - static_cast<int>(m_toRemove.size());
    }
    void Clear() {
        ThrowIfAcquired();
        m_applied = {};
        m_toAdd = {};
        m_toRemove.clear();
    }
    Enumerator GetEnumerator() {
        std::vector<TItem> candidates = m_toAdd.Items();
        for (const TItem& item : m_applied.Items()) {
            if (!m_toRemove.contains(item))
                candidates.push_back(item);
        }
        return {*this, std::move(candidates)};
    }

private:
    // Keeps the order of insertion.
    class Ordered {
    public:
        bool Insert(const TItem& item) {
            if (!m_places.emplace(item, m_next).second)
                return false;
            // Numbers are not reused after an erasure. A, B and C get 0, 1 and 2; if B is erased
            // and inserted again it gets 3, and the order becomes A, C, B.
            m_items.emplace(m_next++, item);
            return true;
        }
        bool Erase(const TItem& item) {
            const auto found = m_places.find(item);
            if (found == m_places.end())
                return false;
            // The number is read through the iterator, so this has to come before the erasure that
            // invalidates it.
            m_items.erase(found->second);
            m_places.erase(found);
            return true;
        }
        bool Contains(const TItem& item) const { return m_places.contains(item); }
        std::size_t Size() const { return m_places.size(); }
        std::vector<TItem> Items() const {
            std::vector<TItem> items;
            items.reserve(m_items.size());
            for (const auto& [_, item] : m_items)
                items.push_back(item);
            return items;
        }

    private:
        std::map<std::uint64_t, TItem> m_items;
        std::unordered_map<TItem, std::uint64_t, Hash> m_places;
        std::uint64_t m_next = 0;
    };

    bool IsApplied(const TItem& item) const { return m_applied.Contains(item); }
    void Apply() override {
        for (const TItem& item : std::exchange(m_toRemove, {}))
            m_applied.Erase(item);
        // Items() returns a copy, which stays valid during the loop although the exchanged set
        // itself is gone by then.
        for (const TItem& item : std::exchange(m_toAdd, {}).Items())
            m_applied.Insert(item);
    }

    Ordered m_applied, m_toAdd;
    std::unordered_set<TItem, Hash> m_toRemove;
};

}  // namespace Corvane
