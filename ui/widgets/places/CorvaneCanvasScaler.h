#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/CanvasScaler.h"

namespace Corvane {

// Scales a canvas for portrait and landscape screens, so that layouts designed for a shorter side of 1080
// units look the same on both.
class CorvaneCanvasScaler : public CanvasScaler {
public:
    enum class Mode { Default, Auto1080p, Auto1440p };  // Default uses the scaler's own settings
    NESTED_ENUMERATION(Mode, Default, Auto1080p, Auto1440p)

protected:
    float Factor() const override;

private:
    FIELDS(CanvasScaler, mode)

    Mode mode = Mode::Default;
};

}  // namespace Corvane
