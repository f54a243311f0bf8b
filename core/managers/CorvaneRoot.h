#pragma once

#include "core/EngineBehaviour.h"
#include "core/logging/UnhandledExceptionHandler.h"

#include <optional>

namespace Corvane {

// Stands on the one object that every scene load leaves alone, above the managers and the passes.
class CorvaneRoot : public EngineBehaviour {
public:
    static CorvaneRoot* Instance();  // of the running game; null before anything needed it

protected:
    void Created() override;
    void Destroyed() override;

private:
    FIELDS(EngineBehaviour)
    std::optional<UnhandledExceptionHandler> exceptionHandler;
};

}  // namespace Corvane
