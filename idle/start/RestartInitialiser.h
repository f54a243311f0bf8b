#pragma once

#include "core/scenes/SceneInitialiser.h"
#include "idle/saves/TemplateSaveGameManager.h"

namespace Template {

// The way back to the first scene. Only what it acquires lives through a restart; everything else is new.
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
