#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Image;
}

namespace Game {

// An item on an order's ticket.
class OrderTicketPartCell : public EngineBehaviour {
public:
    Ref<Image> icon, iconBacking;

private:
    FIELDS(EngineBehaviour, icon, iconBacking)
    NEEDS(icon, iconBacking)
};

}  // namespace Game
