#pragma once

#include "engine/running/Guard.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace Engine {

// The running components of one kind, in order of creation. They can be added and removed during a pass: new
// ones are called from the next pass on, removed ones no longer.
template <class T>
class Members {
public:
    void Add(T& member) {  // does nothing if already present
        if (const auto known = Find(m_all, member); known != m_all.end() && known->member)
            return;
        const auto place = PlaceOf(m_new, member.InstanceId());
        if (place == m_new.end() || place->id != member.InstanceId())
            m_new.insert(place, {member.InstanceId(), &member});
    }
    void Remove(T& member) {
        if (const auto known = Find(m_all, member); known != m_all.end() && known->member) {
            known->member = nullptr;
            ++m_gaps;
        } else if (const auto newcomer = Find(m_new, member); newcomer != m_new.end()) {
            m_new.erase(newcomer);
        }
    }
    bool IsEmpty() const { return m_all.size() == m_gaps && m_new.empty(); }

    // Calls everything that was present at the beginning. Exceptions are logged with the object.
    template <class Visit>
    void Each(Visit visit) {
        Settle();
        for (std::size_t index = 0; index < m_all.size(); ++index) {
            if (T* member = m_all[index].member)
                Guard(member, [&] { visit(*member); });
        }
    }

private:
    struct Entry {
        std::uint32_t id;  // grows with each new object
        T* member;         // null: removed
    };
    using Entries = std::vector<Entry>;

    static typename Entries::iterator PlaceOf(Entries& entries, std::uint32_t id) {
        if (entries.empty() || entries.back().id < id)
            return entries.end();
        return std::ranges::lower_bound(entries, id, {}, &Entry::id);
    }
    static typename Entries::iterator Find(Entries& entries, const T& member) {
        const auto place = PlaceOf(entries, member.InstanceId());
        return place != entries.end() && place->id == member.InstanceId() ? place : entries.end();
    }
    void Settle() {
        if (m_gaps > 0 && (m_gaps * 4 > m_all.size() || !m_new.empty())) {
            std::erase_if(m_all, [](const Entry& entry) { return !entry.member; });
            m_gaps = 0;
        }
        if (m_new.empty())
            return;
        const auto middle = m_all.insert(m_all.end(), m_new.begin(), m_new.end());
        std::ranges::inplace_merge(m_all, middle, {}, &Entry::id);
        m_new.clear();
    }

    Entries m_all, m_new;  // both in order of creation
    std::size_t m_gaps = 0;
};

}  // namespace Engine
