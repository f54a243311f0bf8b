#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace Corvane {

// Tells of presses anywhere but on its own object and what is below: a tap beside a dialog closes it.
class AntiButton : public Component {
public:
    Event<> onPressedDown, onPressedUp;

protected:
    void Frame() override;

private:
    FIELDS(Component)
    bool ChildPressed() const;
};

}  // namespace Corvane
