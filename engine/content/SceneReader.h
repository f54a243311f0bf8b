#pragma once

#include <string_view>
#include <vector>

namespace Engine {

class Runtime;
class SceneObject;

// Reads a scene from `content/scenes/`. The objects stand nowhere yet, and none of their hooks has run.
class SceneReader {
public:
    static bool Exists(Runtime& runtime, std::string_view name);
    static std::vector<SceneObject*> Read(Runtime& runtime, std::string_view name);
};

}  // namespace Engine
