/*
 * Lets set-up and shutdown only alternate, starting with set-up: the count is 0 or 1, and a call
 * that does not fit it throws and changes nothing.
 */
#include "core/managers/BehaviourSetupHandler.h"

#include "engine/base/Error.h"
#include "engine/classes/Classes.h"

#include <fmt/format.h>

namespace Corvane {

void BehaviourSetupHandler::RegisterSetup(const Initialiser*, const ClassInfo& setUp) {
    if (setupCount != 0)
        throw InvalidOperation(fmt::format("Cannot call Setup() more than once for {}.", setUp.FullName()));
    // Only the address is kept, so the ClassInfo must outlive the registration.
    type = &setUp;
    setupCount = 1;
}

void BehaviourSetupHandler::UnregisterSetup() {
    if (setupCount != 1)
        throw InvalidOperation("Cannot call Shutdown() while not initialised");
    type = nullptr;
    setupCount = 0;
}

void BehaviourSetupHandler::Validate(const std::string& objectName) const {
    if (!enableValidation || setupCount != 0)
        return;
    throw InvalidOperation(fmt::format("Setup() hasn't been called for {} with name {}.",
                                       (type ? type->FullName() : ""), objectName));
}

}  // namespace Corvane
