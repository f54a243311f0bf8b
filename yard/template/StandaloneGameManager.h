#pragma once

#include "engine/base/Error.h"
#include "idle/manager/StandaloneTemplateGameManager.h"

namespace Game {

// For a start without the idle economy, which this game does not use.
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

}  // namespace Game
