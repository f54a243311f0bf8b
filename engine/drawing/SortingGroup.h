#pragma once

#include "engine/objects/Component.h"

#include <cstdint>

namespace Engine {

// Moves all sprites below its object forwards or backwards together: its order is added to theirs.
class SortingGroup : public Component {
public:
    int Order() const { return m_order; }
    void SetOrder(int order) { m_order = order; }

    static int OrderAbove(const SceneObject& object);  // of all groups on the object and above it

private:
    FIELDS(Component, m_order)

    std::int32_t m_order = 0;
};

}  // namespace Engine
