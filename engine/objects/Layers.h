#pragma once

#include <string_view>
#include <utility>

// The game's layers, which cameras and raycasts use to filter objects.
namespace Engine {

inline constexpr std::pair<std::string_view, int> LayerNames[] = {
    {"Default", 0}, {"UI", 5}, {"Ground", 8}, {"Tap", 9}, {"CarIcon", 10}, {"RenderTexture", 11}, {"Car", 17},
};

constexpr int LayerOf(std::string_view name) {  // -1: unknown
    for (const auto& [known, layer] : LayerNames) {
        if (known == name)
            return layer;
    }
    return -1;
}

}  // namespace Engine
