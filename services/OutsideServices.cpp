/*
 * Gives access to the single set of external services that the running game keeps.
 */
#include "services/OutsideServices.h"

#include "core/Namespaces.h"
#include "engine/running/Runtime.h"

namespace Corvane {

OutsideServices& OutsideServices::Instance() {
    return Current().Keep<OutsideServices>();
}

}  // namespace Corvane
