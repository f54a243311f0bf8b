/*
 * Stores entries in a vector and stages changes in m_toAdd and m_toRemove. A look-up combines the
 * three: an applied key counts unless its removal is staged, and another key counts if its
 * addition is staged. Add() and Remove() stage a change first and then call ApplyIfReleased(),
 * which merges it at once if nothing has acquired the dictionary. Keys() copies the keys, and the
 * enumerator made from that copy holds the acquisition.
 */
#pragma once

#include "core/collections/DeferredCollection.h"
#include "engine/classes/Value.h"

#include <fmt/format.h>

#include <algorithm>
#include <string>
#include <type_traits>

namespace Corvane {

// A dictionary that can be changed during iteration over its keys. Entries keep their order of insertion.
template <class TKey, class TValue>
class DeferredDictionary final : public DeferredCollection {
public:
    // A read-only snapshot of the keys.
    class KeyCollection {
    public:
        using Enumerator = DeferredEnumerator<TKey, DeferredDictionary>;

        KeyCollection(DeferredDictionary& dictionary, std::vector<TKey> candidates)
            : m_dictionary(dictionary), m_candidates(std::move(candidates)) {}

        int referenceCount() const { return m_dictionary.referenceCount(); }
        void Acquire() { m_dictionary.Acquire(); }
        void Release() { m_dictionary.Release(); }
        // This is the current count of the dictionary, not the size of the snapshot: a key added
        // later is counted here but is not visited.
        int Count() const { return m_dictionary.Count(); }
        bool Contains(const TKey& key) const { return m_dictionary.ContainsKey(key); }
        Enumerator GetEnumerator() const { return {m_dictionary, m_candidates}; }

    private:
        // A reference, so the dictionary must outlive the key collection and its enumerators.
        DeferredDictionary& m_dictionary;
        std::vector<TKey> m_candidates;
    };

    void Add(const TKey& key, TValue value) {
        Entry* applied = Find(m_applied, key);
        // A key whose removal is staged counts as absent and may be added again.
        if ((applied && !IsStagedForRemoval(key)) || Find(m_toAdd, key))
            throw ArgumentError(
                fmt::format("The key '{}' already exists in this dictionary.", TextOfKey(key)));
        if (applied) {
            // Cancelling the removal and overwriting the value keeps the entry in its old place.
            // If A and B are applied and the dictionary is acquired, Remove(A) and then Add(A, 5)
            // leave A first, with the value 5.
            std::erase(m_toRemove, key);
            applied->second = std::move(value);
        } else {
            m_toAdd.emplace_back(key, std::move(value));
        }
        ApplyIfReleased();
    }
    bool Remove(const TKey& key) {
        // An applied entry is only marked until Apply() erases it, whereas an addition that is
        // still staged is dropped on the spot.
        if (Find(m_applied, key)) {
            if (IsStagedForRemoval(key))
                return false;
            m_toRemove.push_back(key);
        } else if (!Erase(m_toAdd, key)) {
            return false;
        }
        ApplyIfReleased();
        return true;
    }
    bool ContainsKey(const TKey& key) const {
        return Find(m_applied, key) ? !IsStagedForRemoval(key) : Find(m_toAdd, key) != nullptr;
    }
    // The pointer leads into one of the vectors, so a later change to the dictionary can
    // invalidate it.
    const TValue* TryGetValue(const TKey& key) const {
        const Entry* entry = Find(m_applied, key);
        if (entry)
            return IsStagedForRemoval(key) ? nullptr : &entry->second;
        entry = Find(m_toAdd, key);
        return entry ? &entry->second : nullptr;
    }
    const TValue& operator[](const TKey& key) const {
        if (const TValue* value = TryGetValue(key))
            return *value;
        throw KeyNotFound(fmt::format("Cannot find key {}", TextOfKey(key)));
    }
    // Without an acquisition the removal is applied at once, so a replaced key moves to the end.
    // While acquired, an applied key keeps its place.
    void Set(const TKey& key, TValue value) {
        if (ContainsKey(key))
            Remove(key);
        Add(key, std::move(value));
    }
    int Count() const {
        // With 3 applied entries, 2 staged additions and 1 staged removal this gives 3 + 2 - 1 =
        // 4.
        return static_cast<int>(m_applied.size() + m_toAdd.size()) - static_cast<int>(m_toRemove.size());
    }
    void Clear() {
        ThrowIfAcquired();
        m_applied.clear();
        m_toAdd.clear();
        m_toRemove.clear();
    }
    KeyCollection Keys() {
        std::vector<TKey> keys;
        // Keys staged for removal are copied too. The enumerator checks each key when it gets
        // there, so such a key is skipped unless it has been added again by then.
        for (const auto* entries : {&m_toAdd, &m_applied}) {
            for (const Entry& entry : *entries)
                keys.push_back(entry.first);
        }
        return {*this, std::move(keys)};
    }
    std::vector<TValue> Values() const {
        std::vector<TValue> values;
        for (const auto* entries : {&m_toAdd, &m_applied}) {
            for (const Entry& entry : *entries) {
                // The result is a plain vector that is not checked again later, so staged removals
                // are left out here.
                if (ContainsKey(entry.first))
                    values.push_back(entry.second);
            }
        }
        return values;
    }

private:
    friend typename KeyCollection::Enumerator;
    bool Contains(const TKey& key) const { return ContainsKey(key); }

    using Entry = std::pair<TKey, TValue>;
    using Entries = std::vector<Entry>;  // small, so a linear search is fast enough

    static std::string TextOfKey(const TKey& key) {
        if constexpr (std::is_constructible_v<Value, TKey>) {
            return Value(key).Text();
        } else {
            return "...";
        }
    }
    template <class AnyEntries>
    static auto* Find(AnyEntries& entries, const TKey& key) {
        for (auto& entry : entries) {
            if (entry.first == key)
                return &entry;
        }
        // The cast gives both returns the same pointer type, which the deduced return type
        // requires. For a const list that is a pointer to a const entry.
        return static_cast<decltype(&entries.front())>(nullptr);
    }
    static bool Erase(Entries& entries, const TKey& key) {
        return std::erase_if(entries, [&](const Entry& entry) { return entry.first == key; }) > 0;
    }
    bool IsStagedForRemoval(const TKey& key) const {
        return std::find(m_toRemove.begin(), m_toRemove.end(), key) != m_toRemove.end();
    }
    void Apply() override {
        for (const TKey& key : std::exchange(m_toRemove, {}))
            Erase(m_applied, key);
        for (Entry& entry : std::exchange(m_toAdd, {}))
            m_applied.push_back(std::move(entry));
    }

    // No key is in both lists, and m_toRemove holds only keys of m_applied, each once. Count()
    // depends on this.
    Entries m_applied, m_toAdd;
    std::vector<TKey> m_toRemove;
};

}  // namespace Corvane
