#pragma once

#include "engine/base/Error.h"
#include "idle/manager/StandaloneTemplateGameManager.h"

namespace Template {

// Required by the template for games without the idle economy; not used by this game.
class StandaloneGameManager : public StandaloneTemplateGameManager {
public:
    bool SoundEnabled() const override {
        throw NotImplemented("There is no sound switch without the economy");
    }
    void SetSoundEnabled(bool) override {
        throw NotImplemented("There is no sound switch without the economy");
    }

private:
    FIELDS(StandaloneTemplateGameManager)
};

}  // namespace Template
