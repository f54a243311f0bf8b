/*
 * Defines a part that also has a wheel type, which is Standard unless the data sets another.
 */
#pragma once

#include "engine/classes/Enumeration.h"
#include "idle/items/PartData.h"

namespace Template {

enum class WheelType { Standard, Sports, Van };
ENUMERATION(WheelType, Standard, Sports, Van)

class WheelData : public PartData {
public:
    WheelType wheelType = WheelType::Standard;

private:
    FIELDS(PartData, wheelType)
};

}  // namespace Template
