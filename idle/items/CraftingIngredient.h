#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Fields.h"

namespace Template {

class PartData;

// A quantity of one item.
struct CraftingIngredient {
    Ref<PartData> item;  // the item's template
    int qty = 0;
    RECORD(item, qty)
};

}  // namespace Template
