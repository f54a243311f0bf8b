/*
 * Computes the factors that turn points into pixels and pixels into canvas units.
 */
#include "ui/widgets/places/PhysicalLayoutElements.h"

#include "data/device/DeviceHelper.h"
#include "engine/canvas/Canvas.h"
#include "engine/objects/SceneObjectLookups.h"

namespace Corvane {

float PixelLayoutElement::Scale() const {
    const Canvas* shown = canvas ? canvas.Get() : GetSceneObject().GetAbove<Canvas>();
    // At a scale factor of 2, a pixel is 0.5 units; without a canvas, sizes stay as they are.
    return shown ? 1.0f / shown->Root().ScaleFactor() : 1.0f;
}

float PointLayoutElement::Scale() {
    const float dpi = DeviceHelper::ScreenDpi();
    return dpi > 0.0f ? dpi / DeviceHelper::PointDpi : 1.0f;
}

}  // namespace Corvane
