#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace Corvane {

// Reports presses outside of its object and everything below it, for example to close a dialog.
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
