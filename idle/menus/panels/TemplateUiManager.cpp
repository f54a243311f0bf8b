/*
 * Hides closed panels instead of unloading them, so a later load can reuse them, and throws when a
 * cached panel is asked for under another type.
 */
#include "idle/menus/panels/TemplateUiManager.h"

#include "engine/classes/Classes.h"

#include <fmt/format.h>

namespace Template {

void TemplateUiManager::Close(UiManager::Panel& panel) {
    auto* own = dynamic_cast<Panel*>(&panel);
    if (!own)
        return UiManager::Close(panel);
    // OnClose runs first, while the scene is still active.
    own->OnClose(true);
    own->SceneSetActive(false);
}

void TemplateUiManager::RefuseType(const UiManager::Panel& loaded, const std::type_info& wanted) {
    throw InvalidOperation(
        fmt::format("Panel was previously loaded as a: {}: but is now being loaded as a: {}",
                    ReadableName(typeid(loaded)), ReadableName(wanted)));
}

}  // namespace Template
