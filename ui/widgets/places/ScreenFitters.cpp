/*
 * Fits content to the screen: one class picks an aspect ratio by orientation, the other converts a
 * rectangle to a camera viewport every frame.
 */
#include "ui/widgets/places/ScreenFitters.h"

#include "engine/canvas/Canvas.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Screen.h"
#include "engine/running/Runtime.h"
#include "ui/model/places/RectTransformExtensions.h"

namespace Corvane {

void CorvaneAspectRatioFitter::TurnedOn() {
    // Set before the base class is turned on, so that it starts with the chosen ratio.
    if (mode == Mode::Orientation)
        Set(GetMode(), Current().GetScreen().IsLandscape() ? landscapeAspectRatio : portraitAspectRatio);
    AspectFitter::TurnedOn();
}

void CameraViewportFitter::FirstFrame() {
    if (rectTransform && canvas && targetCamera) {
        Refresh();
    } else {
        // Refresh() uses all three references unchecked.
        Turn(false);
    }
}

void CameraViewportFitter::Refresh() {
    const Screen& screen = Current().GetScreen();
    const auto width = static_cast<float>(screen.Width()), height = static_cast<float>(screen.Height());
    const Rect area = RectTransformExtensions::GetScreenRectangle(*rectTransform, canvas.Get());
    // Viewports are fractions of the screen: x 480 of 1920 becomes 0.25.
    targetCamera->SetViewport({area.x / width, area.y / height, area.width / width, area.height / height});
}

}  // namespace Corvane
