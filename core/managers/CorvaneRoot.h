#pragma once

#include "core/EngineBehaviour.h"
#include "core/logging/UnhandledExceptionHandler.h"

#include <optional>

namespace Corvane {

// The component of the one object that survives every scene load. The managers and the update passes are
// below it.
class CorvaneRoot : public EngineBehaviour {
public:
    static CorvaneRoot* Instance();  // of the running game; null until it is first needed

protected:
    void Created() override;
    void Destroyed() override;

private:
    FIELDS(EngineBehaviour)
    std::optional<UnhandledExceptionHandler> exceptionHandler;
};

}  // namespace Corvane
