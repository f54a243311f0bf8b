#include "engine/running/EngineClasses.h"

#include "engine/classes/Classes.h"
#include "engine/objects/Objects.h"

namespace Engine {

void RegisterEngineClasses(Classes& classes) {
    classes.Add<SceneObject>("Engine.SceneObject");
    classes.Add<Component>("Engine.Component");
    classes.Add<AssetObject>("Engine.AssetObject");
    classes.Add<Transform>("Engine.Transform");
}

}  // namespace Engine
