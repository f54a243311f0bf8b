#pragma once

#include "engine/classes/Enumeration.h"

namespace Game {

// The raw materials of a car. The number is a material's place in every table and stored key.
enum class MaterialType { Rubber, Metal, Plastic, Glass, Textiles, Electronics };
ENUMERATION(MaterialType, Rubber, Metal, Plastic, Glass, Textiles, Electronics)

}  // namespace Game
