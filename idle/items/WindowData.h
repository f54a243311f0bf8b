/*
 * Declares an item type that adds no fields to PartData.
 */
#pragma once

#include "idle/items/PartData.h"

namespace Template {

class WindowData : public PartData {
    FIELDS(PartData)
};

}  // namespace Template
