#pragma once

#include "core/scenes/SceneInitialiser.h"
#include "idle/saves/TemplateSaveGameManager.h"

namespace Template {

// Leads back to the first scene. Only the managers that it acquires survive a restart.
class RestartInitialiser : public SceneInitialiser {
public:
    TemplateSaveGameManager* GetTemplateSaveGameManager() const { return m_saveGameManager.Get(); }
    SaveGameManager* GetSaveGameManager() const override;

    void OnInitialise() override;

protected:
    void OnLoadingComplete() override;

private:
    FIELDS(SceneInitialiser)

    BackRef<TemplateSaveGameManager> m_saveGameManager;
};

}  // namespace Template
