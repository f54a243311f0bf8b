#pragma once

#include "core/EngineBehaviour.h"

namespace Corvane {

// The base of components that lie in templates and are filled from elsewhere, as the populators of widgets
// are.
class ExtendedSerialisationBehaviour : public EngineBehaviour {
public:
    class ISerialisationControl {
    public:
        virtual ~ISerialisationControl() = default;
        virtual bool AllowPrefabReferences() const = 0;
    };

private:
    FIELDS(EngineBehaviour)
};

}  // namespace Corvane
