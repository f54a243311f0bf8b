/*
 * Acquires the experiment manager before the base class initialises and the game manager only
 * afterwards, so m_gameManager is still empty during the base step. Both getters return the same
 * object under different types.
 */
#include "idle/start/StandaloneTemplateInitialiser.h"

#include "idle/manager/StandaloneGameManager.h"

namespace Template {

void StandaloneTemplateInitialiser::OnInitialise() {
    m_experimentManager = AcquireManager<StandaloneExperimentManager>();
    BaseTemplateInitialiser::OnInitialise();
    m_gameManager = AcquireManager<StandaloneGameManager>();
}

StandaloneTemplateGameManager* StandaloneTemplateInitialiser::GetGameManager() const {
    return m_gameManager.Get();
}

BaseTemplateGameManager* StandaloneTemplateInitialiser::BaseGameManager() const {
    return m_gameManager.Get();
}

}  // namespace Template
