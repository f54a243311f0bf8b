#pragma once

#include "idle/items/MaterialType.h"
#include "idle/items/PartData.h"

namespace Template {

// A unit of raw material. Units of the same material are equal.
class RawMaterialObject : public PartData {
public:
    using MaterialType = Template::MaterialType;

    MaterialType materialType = MaterialType::Rubber;

    bool operator==(const RawMaterialObject& other) const {
        return other.IsAlive() && materialType == other.materialType;
    }

private:
    FIELDS(PartData, materialType)
};

}  // namespace Template
