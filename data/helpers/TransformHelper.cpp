/*
 * Builds a readable path by recursing to the topmost parent, which alone adds the scene name.
 */
#include "data/helpers/TransformHelper.h"

#include "engine/objects/Objects.h"
#include "engine/scenes/Scene.h"

#include <fmt/format.h>

namespace Corvane {

std::string TransformHelper::GetPathOfNames(const Transform& transform) {
    const SceneObject& object = transform.GetSceneObject();
    if (const Transform* parent = transform.Parent())
        return GetPathOfNames(*parent) + "/" + object.ObjectName();
    // Reached only without a parent; without a scene the path begins with the colon.
    const Scene* scene = object.GetScene();
    return fmt::format("{}:{}", scene ? scene->Name() : "", object.ObjectName());
}

}  // namespace Corvane
