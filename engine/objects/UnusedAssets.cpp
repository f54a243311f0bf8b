/*
 * Finds the groups of assets that nothing outside the groups keeps alive, even when they refer to
 * each other in a circle. It counts the keepers of each group, subtracts the references found
 * inside the groups, and takes what remains as use from outside. That use then spreads along the
 * references.
 */
#include "engine/objects/UnusedAssets.h"

#include "engine/objects/Life.h"

#include <unordered_map>
#include <unordered_set>

namespace Engine {

std::vector<UnusedAssets::Group> UnusedAssets::Find() const {
    std::unordered_map<const Identity*, std::size_t> groupOf;
    std::vector<std::int64_t> fromOutside(m_groups.size());
    for (std::size_t group = 0; group < m_groups.size(); ++group) {
        for (const Object* object : m_groups[group]) {
            groupOf[References::Of(object)] = group;
            fromOutside[group] += Life::KeepersOf(*object);
        }
    }

    std::vector<std::vector<std::size_t>> named(m_groups.size());
    std::unordered_set<const void*> seen;  // a shared value can be reached more than once
    for (std::size_t group = 0; group < m_groups.size(); ++group) {
        for (Object* object : m_groups[group]) {
            Life::EachReference(*object, [&](const FieldType& type, void* reference) {
                const auto target = groupOf.find(TargetOf(reference));
                if (!type.keeps || target == groupOf.end() || !seen.insert(reference).second)
                    return;
                // If A and B only keep each other, both drop from 1 to 0. If a scene also keeps A,
                // A stays at 1 and B is reached through it.
                --fromOutside[target->second];
                named[group].push_back(target->second);
            });
        }
    }

    std::vector<char> isUsed(m_groups.size());
    std::vector<std::size_t> open;
    const auto use = [&](std::size_t group) {
        // Marked when added, so each group is opened once and circles come to an end.
        if (!std::exchange(isUsed[group], char{1}))
            open.push_back(group);
    };
    for (std::size_t group = 0; group < m_groups.size(); ++group) {
        if (fromOutside[group] > 0)
            use(group);
    }
    while (!open.empty()) {
        const std::size_t group = open.back();
        open.pop_back();
        for (const std::size_t next : named[group])
            use(next);
    }

    std::vector<Group> unused;
    for (std::size_t group = 0; group < m_groups.size(); ++group) {
        if (!isUsed[group])
            unused.push_back(m_groups[group]);
    }
    return unused;
}

}  // namespace Engine
