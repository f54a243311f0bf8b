/*
 * Adds up the orders of running groups from an object up to its root: 5 on it and 10 on its parent
 * give 15.
 */
#include "engine/drawing/SortingGroup.h"

#include "engine/objects/SceneObjectLookups.h"

namespace Engine {

int SortingGroup::OrderAbove(const SceneObject& object) {
    int order = 0;
    for (const SceneObject* next = &object; next; next = next->Parent()) {
        if (const auto* group = next->Get<SortingGroup>(); group && group->IsRunning())
            order += group->Order();
    }
    return order;
}

}  // namespace Engine
