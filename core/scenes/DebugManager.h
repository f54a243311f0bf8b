#pragma once

#include "core/managers/Manager.h"

#include <string>

namespace Corvane {

// Where a debug menu would be entered. This build has none.
class DebugManager : public Manager {
public:
    std::string Title;

    void RegisterObject(Engine::Object*, const std::string& = "") {}
    void UnregisterObject(Engine::Object*) {}

private:
    FIELDS(Manager)
};

}  // namespace Corvane
