#pragma once

#include <vector>

namespace Engine {

class Object;

// Finds assets that are only referenced by each other. References outside of FIELDS, such as in closures and
// routines, count as external ones and keep their targets alive.
class UnusedAssets {
public:
    using Group = std::vector<Object*>;

    // A unit that is kept or released as a whole: everything from one file, or a single object created in
    // code.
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
