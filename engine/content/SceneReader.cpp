#include "engine/content/SceneReader.h"

#include "engine/base/Error.h"
#include "engine/content/ObjectReader.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

#include <nlohmann/json.hpp>

namespace Engine {

bool SceneReader::Exists(Runtime& runtime, std::string_view name) {
    return runtime.GetResources().Exists("scenes/" + std::string(name));
}

std::vector<SceneObject*> SceneReader::Read(Runtime& runtime, std::string_view name) {
    Resources& resources = runtime.GetResources();
    const std::string path = "scenes/" + std::string(name);
    if (!resources.Exists(path))
        throw ContentError("There is no scene \"" + std::string(name) + "\"" + resources.NearestTo(path));
    return ObjectReader(runtime, resources.FileOf(path)).ReadScene(resources.ReadJson(path));
}

}  // namespace Engine
