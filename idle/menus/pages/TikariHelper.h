#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Component.h"

namespace Engine {
class Canvas;
class RectTransform;
}  // namespace Engine

// Integrates the publisher's kit, which promotes its other games. The kit is not included here; a scene can
// reference its templates when it is installed.
namespace Template::TikariHelper {

// Starts the kit, then destroys itself.
class TikariKitLoader : public Component {
protected:
    void Created() override;

private:
    FIELDS(Component, tikariKitPrefab)

    Ref<SceneObject> tikariKitPrefab;
};

// Positions the kit's picture on the game's screen.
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

// The kit's result of the last purchase. Use Current().Keep<TikariIapHelper>().
struct TikariIapHelper {
    bool Succeeded = false;
    bool Failed = false;
};

}  // namespace Template::TikariHelper
