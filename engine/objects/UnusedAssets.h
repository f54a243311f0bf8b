#pragma once

#include <cstddef>
#include <vector>

namespace Engine {

class Object;

// Finds the assets that only refer to themselves and to one another. A reference that no field names, such as
// one in a closure or a routine, counts as one from outside.
class UnusedAssets {
public:
    using Group = std::vector<Object*>;

    // What is kept or goes together: everything of one file, or a single object that code made.
    void Add(Group group) { m_groups.push_back(std::move(group)); }
    std::vector<Group> Find() const;
    template <class Visit>
    void Each(Visit visit) const {
        for (const Group& group : m_groups) {
            for (Object* object : group)
                visit(*object);
        }
    }

private:
    std::vector<Group> m_groups;
};

}  // namespace Engine
