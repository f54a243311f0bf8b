#pragma once

#include "core/Namespaces.h"
#include "engine/objects/SceneObjectLookups.h"

namespace Corvane {

// Finds components on the object of a given component.
struct ComponentExtensions {
    template <class TComponent>
    static bool HasComponent(const Component& component) {
        return component.GetSceneObject().Get<TComponent>() != nullptr;
    }
    // The nearest one in the object and its ancestors; without `includeSelf` the search starts at the parent.
    template <class TComponent>
    static TComponent* GetComponentInParent(const Component& component, bool includeSelf) {
        const SceneObject* start =
            includeSelf ? &component.GetSceneObject() : component.GetSceneObject().Parent();
        return start ? start->GetAbove<TComponent>() : nullptr;
    }
};

}  // namespace Corvane
