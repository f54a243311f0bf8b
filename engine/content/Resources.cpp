#include "engine/content/Resources.h"

#include "engine/base/Error.h"
#include "engine/content/SceneReader.h"

namespace Engine {
struct Resources::State {};
Resources::Resources(Runtime& runtime) : m_runtime(runtime) {}
Resources::~Resources() = default;
void Resources::Arrive() {
    (void)m_runtime;
}
void Resources::UnloadAll() {}
bool SceneReader::Exists(Runtime&, std::string_view) {
    return false;
}
std::vector<SceneObject*> SceneReader::Read(Runtime&, std::string_view name) {
    throw ContentError("There is no scene \"" + std::string(name) + "\"");
}
}  // namespace Engine
