#include "services/ServicesClasses.h"

#include "engine/classes/Classes.h"

namespace Corvane {

void RegisterServicesClasses(Classes& classes) {
    classes.AddLogCategory("Corvane.HapticFeedback");
}

}  // namespace Corvane
