/*
 * Binds the node's onboarding id with the authored _id as fallback; without a selected component,
 * the object and transform lookups return null instead of dereferencing it.
 */
#include "ui/widgets/looks/UiOnboardingPopulator.h"

namespace Corvane {

bool UiOnboardingPopulator::Setup() {
    if (!data)
        return false;
    Bind(idValue, data->onboardingElementId, _id);
    return true;
}

SceneObject* UiOnboardingPopulator::GetLinkedGameObject() const {
    return _selectedComponent ? &_selectedComponent->GetSceneObject() : nullptr;
}

Transform* UiOnboardingPopulator::GetLinkedTransform() const {
    return _selectedComponent ? &_selectedComponent->GetTransform() : nullptr;
}

}  // namespace Corvane
