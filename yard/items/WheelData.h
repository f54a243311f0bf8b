/*
 * Adds the wheel type to an item, with Standard as the default for one that sets none.
 */
#pragma once

#include "engine/classes/Enumeration.h"
#include "yard/items/PartData.h"

namespace Game {

enum class WheelType { Standard, Sports, Van };
ENUMERATION(WheelType, Standard, Sports, Van)

class WheelData : public PartData {
public:
    WheelType wheelType = WheelType::Standard;

private:
    FIELDS(PartData, wheelType)
};

}  // namespace Game
