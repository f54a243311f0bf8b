#pragma once

#include "engine/classes/Enumeration.h"

namespace Template {

// The raw materials of a car. Tables and stored keys use the numbers.
enum class MaterialType { Rubber, Metal, Plastic, Glass, Textiles, Electronics };
ENUMERATION(MaterialType, Rubber, Metal, Plastic, Glass, Textiles, Electronics)

}  // namespace Template
