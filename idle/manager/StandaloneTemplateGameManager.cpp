/*
 * Gives access to the initialiser as the standalone class, through the base class's typed lookup.
 */
#include "idle/manager/StandaloneTemplateGameManager.h"

#include "idle/start/StandaloneTemplateInitialiser.h"

namespace Template {

StandaloneTemplateInitialiser* StandaloneTemplateGameManager::TemplateInitialiser() const {
    return GetInitialiserAs<StandaloneTemplateInitialiser>();
}

}  // namespace Template
