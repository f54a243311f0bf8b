#pragma once

#include "core/Namespaces.h"

#include <string>

namespace Engine {
class ClassInfo;
}

namespace Corvane {

class Initialiser;

// Guards a set-up that an object must have exactly once. Each misuse is an InvalidOperation.
class BehaviourSetupHandler {
public:
    void RegisterSetup(const Initialiser* initialiser, const ClassInfo& setUp);
    void UnregisterSetup();
    void Validate(const std::string& objectName) const;

    static constexpr bool enableValidation = true;

private:
    const ClassInfo* type = nullptr;
    int setupCount = 0;
};

}  // namespace Corvane
