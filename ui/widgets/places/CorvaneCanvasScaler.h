#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/CanvasScaler.h"

namespace Corvane {

// Scales a canvas for a high screen or a wide one, whichever it is: all that is drawn up for 1080 units of the
// shorter side looks alike on both.
class CorvaneCanvasScaler : public CanvasScaler {
public:
    enum class Mode { Default, Auto1080p, Auto1440p };  // the first leaves it to the settings of the scaler
    NESTED_ENUMERATION(Mode, Default, Auto1080p, Auto1440p)

protected:
    float Factor() const override;

private:
    FIELDS(CanvasScaler, mode)

    Mode mode = Mode::Default;
};

}  // namespace Corvane
