#include "engine/content/SceneReader.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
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
    if (!resources.Exists(path)) {
        const std::vector<std::string> paths = resources.PathsBelow("scenes");
        std::vector<std::string_view> known;
        for (const std::string& one : paths)
            known.push_back(std::string_view(one).substr(std::string_view("scenes/").size()));
        throw ContentError("There is no scene \"" + std::string(name) + "\"" + DidYouMean(name, known));
    }
    return ObjectReader(runtime, resources.FileOf(path)).ReadScene(resources.ReadJson(path));
}

}  // namespace Engine
