#pragma once

#include "yard/items/MaterialType.h"
#include "yard/items/PartData.h"

namespace Game {

// A unit of raw material. Two are equal when they are of one material.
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
