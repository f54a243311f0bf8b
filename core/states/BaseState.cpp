/*
 * Gives states a debug text that is derived from their class.
 */
#include "core/states/BaseState.h"

#include "core/TypeHelper.h"

namespace Corvane {

std::string BaseState::ToString() const {
    return TypeHelper::GetDebugString(*this);
}

}  // namespace Corvane
