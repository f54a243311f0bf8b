#include "yard/YardClasses.h"

#include "engine/classes/Classes.h"
#include "yard/items/ColorsList.h"
#include "yard/items/RawMaterialObject.h"
#include "yard/items/WindowData.h"
#include "yard/template/GameIdleTemplateInitialiser.h"

namespace Game {

void RegisterYardClasses(Engine::Classes& classes) {
    classes.Add<PartData>("Game.PartData");
    classes.Add<RawMaterialObject>("Game.RawMaterialObject");
    classes.Add<WindowData>("Game.WindowData");
    classes.Add<ColorsList>("Game.ColorsList");

    classes.Add<GameIdleTemplateInitialiser>("Game.GameIdleTemplateInitialiser");
}

}  // namespace Game
