/*
 * Makes a list of colours available as an asset that other objects can share.
 */
#pragma once

#include "core/EngineAssetObject.h"

#include <vector>

namespace Game {

// A palette.
class ColorsList : public Corvane::EngineAssetObject {
public:
    std::vector<Engine::Colour> colors;

private:
    FIELDS(EngineAssetObject, colors)
};

}  // namespace Game
