/*
 * Forwards both calls to the runtime's resources. The existence test takes a path that starts with
 * the folder, reading takes the bare scene name.
 */
#include "engine/content/SceneReader.h"

#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

namespace Engine {

bool SceneReader::Exists(Runtime& runtime, std::string_view name) {
    return runtime.GetResources().Exists("scenes/" + std::string(name));
}

std::vector<SceneObject*> SceneReader::Read(Runtime& runtime, std::string_view name) {
    return runtime.GetResources().ReadScene(name);
}

}  // namespace Engine
