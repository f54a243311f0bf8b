#pragma once

#include "engine/objects/SceneObjectLookups.h"

namespace Corvane {

// Look-ups from a component instead of its object.
struct ComponentExtensions {
    template <class TComponent>
    static bool HasComponent(const Engine::Component& component) {
        return component.Holder().Get<TComponent>() != nullptr;
    }
    // The nearest one upwards; without the object itself none on the topmost.
    template <class TComponent>
    static TComponent* GetComponentInParent(const Engine::Component& component, bool includeSelf) {
        const Engine::SceneObject* start = includeSelf ? &component.Holder() : component.Holder().Parent();
        return start ? start->GetAbove<TComponent>() : nullptr;
    }
};

}  // namespace Corvane
