#include "data/helpers/TransformHelper.h"

#include "engine/objects/Objects.h"
#include "engine/scenes/Scene.h"

namespace Corvane {

std::string TransformHelper::GetPathOfNames(const Engine::Transform& transform) {
    const Engine::SceneObject& object = transform.Holder();
    if (const Engine::Transform* parent = transform.Parent())
        return GetPathOfNames(*parent) + "/" + object.ObjectName();
    const Engine::Scene* scene = object.GetScene();
    return (scene ? scene->Name() : "") + ":" + object.ObjectName();
}

}  // namespace Corvane
