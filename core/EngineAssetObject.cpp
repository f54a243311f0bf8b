#include "core/EngineAssetObject.h"

#include "engine/classes/Classes.h"

namespace Corvane {

std::string EngineAssetObject::ToString() const {
    return "[" + GetClass().Name() + "]";
}

}  // namespace Corvane
