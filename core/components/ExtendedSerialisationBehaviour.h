#pragma once

#include "core/EngineBehaviour.h"

namespace Corvane {

// The base of components in templates whose data is filled in by other code, such as the populators of
// widgets.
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
