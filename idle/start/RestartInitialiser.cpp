/*
 * Acquires the advert and save game managers, then loads the first scene as soon as this one has
 * finished loading. In both steps the base class goes first.
 */
#include "idle/start/RestartInitialiser.h"

#include "core/scenes/SceneManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"

namespace Template {

void RestartInitialiser::OnInitialise() {
    SceneInitialiser::OnInitialise();
    AcquireManager<TemplateAdvertManager>();
    m_saveGameManager = AcquireManager<TemplateSaveGameManager>();
}

SaveGameManager* RestartInitialiser::GetSaveGameManager() const {
    return m_saveGameManager.Get();
}

void RestartInitialiser::OnLoadingComplete() {
    SceneInitialiser::OnLoadingComplete();
    GetSceneManager()->LoadScene(GetSceneManager()->FirstSceneName);
}

}  // namespace Template
