/*
 * Gives asset objects a short text form built from their class name.
 */
#include "core/EngineAssetObject.h"

#include "engine/classes/Classes.h"

#include <fmt/format.h>

namespace Corvane {

std::string EngineAssetObject::ToString() const {
    return fmt::format("[{}]", GetClass().Name());
}

}  // namespace Corvane
