#pragma once

#include "engine/base/Error.h"
#include "idle/manager/BasicTemplateGameManager.h"

namespace Template {

class StandaloneTemplateInitialiser;

// The game manager of a game without the idle economy.
class StandaloneTemplateGameManager : public BasicTemplateGameManager {
public:
    StandaloneTemplateInitialiser* TemplateInitialiser() const;  // an error when it is of another class
    CorvaneIoManager* GetIoManager() const override {
        throw NotImplemented("The maker's server knows no games without the economy");
    }

protected:
    std::string GameManagerKey() const override { return "StandaloneGameManager"; }

private:
    FIELDS(BasicTemplateGameManager)
};

}  // namespace Template
