#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Component.h"

namespace Engine {
class Canvas;
class RectTransform;
}  // namespace Engine

// Places the publisher's kit, which brings its own pictures of other games. The kit is not part of this game:
// whoever has it names its templates in a scene.
namespace Template::TikariHelper {

// Starts the kit, and is gone.
class TikariKitLoader : public Component {
protected:
    void Created() override;

private:
    FIELDS(Component, tikariKitPrefab)

    Ref<SceneObject> tikariKitPrefab;
};

// Keeps the kit's picture over a place of the game's own screen.
class TikariCrossPromo : public Component {
public:
    void Show(bool) {}

protected:
    void FirstFrame() override;
    void Frame() override;

private:
    FIELDS(Component, canvas, rectTransform, canvasCrossPromoPrefab)

    Ref<Canvas> canvas;
    Ref<RectTransform> rectTransform;
    Ref<Canvas> canvasCrossPromoPrefab;
    Ref<Canvas> canvasCrossPromo;
    Ref<RectTransform> tikariCrossPromo;
};

// What the kit has said of the last purchase.
struct TikariIapHelper {
    static inline bool Succeeded = false;
    static inline bool Failed = false;
};

}  // namespace Template::TikariHelper
