/*
 * Fills the given Classes with the engine's own classes: four are added here under names that
 * start with "Engine.", independent of their C++ names, and the others by one function for each
 * area, such as drawing or physics.
 */
#include "engine/running/EngineClasses.h"

#include "engine/canvas/Canvases.h"
#include "engine/classes/Classes.h"
#include "engine/controls/ControlClasses.h"
#include "engine/drawing/Drawing.h"
#include "engine/input/Input.h"
#include "engine/motion/Motion.h"
#include "engine/objects/Objects.h"
#include "engine/physics/Physics.h"

namespace Engine {

void RegisterEngineClasses(Classes& classes) {
    classes.Add<SceneObject>("Engine.SceneObject");
    classes.Add<Component>("Engine.Component");
    classes.Add<AssetObject>("Engine.AssetObject");
    classes.Add<Transform>("Engine.Transform");
    RegisterDrawingClasses(classes);
    RegisterPhysicsClasses(classes);
    RegisterMotionClasses(classes);
    RegisterCanvasClasses(classes);
    RegisterInputClasses(classes);
    RegisterControlClasses(classes);
}

}  // namespace Engine
