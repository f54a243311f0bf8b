/*
 * Collects the components below the objects to be destroyed, tells the listed cells and selectors
 * to drop them, and destroys the parts last, so that references are let go while the parts still
 * exist.
 */
#include "ui/widgets/templates/PrefabTrimmer.h"

#include "engine/objects/Objects.h"
#include "ui/widgets/lists/UiCellPopulator.h"
#include "ui/widgets/states/UiSelectorPopulator.h"

namespace Corvane {

void PrefabTrimmer::Created() {
    Component::Created();
    std::set<Ref<SceneObject>> objects;
    std::set<Ref<Component>> components;
    std::set<Ref<UiPopulator>> populators;
    for (const Ref<Object>& part : destroyObjectList) {
        auto* object = dynamic_cast<SceneObject*>(part.Get());
        // A part that is not a scene object is still destroyed below, but adds nothing to the
        // sets.
        if (!object)
            continue;
        for (Component* component : object->AllBelow<Component>(true)) {
            objects.insert(component->GetSceneObject());
            components.insert(component);
            if (auto* populator = dynamic_cast<UiPopulator*>(component))
                populators.insert(populator);
        }
    }
    for (const Ref<UiCellPopulator>& cell : cellDereferenceList)
        cell->Dereference(populators);
    for (const Ref<UiSelectorPopulator>& selector : selectorDereferenceList)
        selector->Dereference(objects, components);
    for (const Ref<Object>& part : destroyObjectList)
        Destroy(part);
}

}  // namespace Corvane
