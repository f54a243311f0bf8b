/*
 * Registers three input components with the class registry, each under a fixed string name that
 * starts with the engine's own prefix.
 */
#include "engine/classes/Classes.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/input/PointerModule.h"

namespace Engine {

void RegisterInputClasses(Classes& classes) {
    classes.Add<CanvasRaycaster>("Engine.CanvasRaycaster");
    classes.Add<PointerModule>("Engine.PointerModule");
    classes.Add<EventSystem>("Engine.EventSystem");
}

}  // namespace Engine
