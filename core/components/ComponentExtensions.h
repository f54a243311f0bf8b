#pragma once

#include "core/Namespaces.h"
#include "engine/objects/SceneObjectLookups.h"

namespace Corvane {

// Look-ups from a component instead of its object.
struct ComponentExtensions {
    template <class TComponent>
    static bool HasComponent(const Component& component) {
        return component.GetSceneObject().Get<TComponent>() != nullptr;
    }
    // The nearest one upwards. Without `includeSelf` the search begins at the parent.
    template <class TComponent>
    static TComponent* GetComponentInParent(const Component& component, bool includeSelf) {
        const SceneObject* start =
            includeSelf ? &component.GetSceneObject() : component.GetSceneObject().Parent();
        return start ? start->GetAbove<TComponent>() : nullptr;
    }
};

}  // namespace Corvane
