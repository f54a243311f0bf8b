/*
 * Gives windows an item type of their own, without further fields.
 */
#pragma once

#include "yard/items/PartData.h"

namespace Game {

class WindowData : public PartData {
    FIELDS(PartData)
};

}  // namespace Game
