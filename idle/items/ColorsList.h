/*
 * An asset that holds an ordered list of colours and nothing else.
 */
#pragma once

#include "core/EngineAssetObject.h"

#include <vector>

namespace Template {

// A palette.
class ColorsList : public EngineAssetObject {
public:
    std::vector<Colour> colors;

private:
    FIELDS(EngineAssetObject, colors)
};

}  // namespace Template
