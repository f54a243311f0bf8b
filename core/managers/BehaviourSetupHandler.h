#pragma once

#include "core/Namespaces.h"

#include <string>

namespace Engine {
class ClassInfo;
}

namespace Corvane {

class Initialiser;

// Checks that an object is set up exactly once; throws InvalidOperation otherwise.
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
