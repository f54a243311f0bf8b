/*
 * Gives populators without their own way to drop references a default that throws and names the
 * actual class.
 */
#include "ui/widgets/states/UiSelectorPopulator.h"

#include "engine/base/Error.h"
#include "engine/classes/Classes.h"

#include <fmt/format.h>

namespace Corvane {

void UiSelectorPopulator::Dereference(const std::set<Ref<SceneObject>>&, const std::set<Ref<Component>>&) {
    throw NotImplemented(fmt::format("A {} cannot forget parts of a template", GetClass().Name()));
}

}  // namespace Corvane
