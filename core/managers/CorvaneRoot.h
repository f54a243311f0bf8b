#pragma once

#include "core/EngineBehaviour.h"

namespace Corvane {

// Stands on the one object that every scene load leaves alone, above the managers and the passes.
class CorvaneRoot : public EngineBehaviour {
public:
    static CorvaneRoot* Instance();  // of the running game; none before anything needed it

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour)
};

}  // namespace Corvane
