#pragma once

#include "yard/items/MaterialType.h"
#include "yard/items/PartData.h"

namespace Game {

// A unit of raw material. Units of the same material are equal.
class RawMaterialObject : public PartData {
public:
    using MaterialType = Game::MaterialType;

    MaterialType materialType = MaterialType::Rubber;

    bool operator==(const RawMaterialObject& other) const {
        return other.IsAlive() && materialType == other.materialType;
    }

private:
    FIELDS(PartData, materialType)
};

}  // namespace Game
