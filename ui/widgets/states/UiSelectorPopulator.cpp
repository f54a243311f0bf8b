#include "ui/widgets/states/UiSelectorPopulator.h"

#include "engine/base/Error.h"
#include "engine/classes/Classes.h"

namespace Corvane {

void UiSelectorPopulator::Dereference(const std::set<Ref<SceneObject>>&, const std::set<Ref<Component>>&) {
    throw NotImplemented("A " + GetClass().Name() + " cannot forget parts of a template");
}

}  // namespace Corvane
