/*
 * Builds the colour map on first use and returns the cached one afterwards. Its pointers lead into
 * shaderColourList, so that list must not grow or shrink once the map exists.
 */
#include "ui/model/pictures/PictureNodes.h"

#include <fmt/format.h>

namespace Corvane {

const std::map<std::string, UiDataStorageNode::ColourValue*>& UiDataStorageNodeMesh::ShaderColourMap() {
    if (!cachedShaderColourMap.empty())
        return cachedShaderColourMap;
    // Filled locally first, so a duplicate name throws without leaving a partial cache.
    std::map<std::string, ColourValue*> colours;
    for (ShaderColour& one : shaderColourList) {
        if (!colours.emplace(one.id, &one.colour).second)
            throw ArgumentError(fmt::format("{} has two colours named {}", Identifier(), one.id));
    }
    return cachedShaderColourMap = std::move(colours);
}

}  // namespace Corvane
