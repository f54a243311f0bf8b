/*
 * Draws messages in the box style of the ImmediateGui skin, over the whole screen or above a point
 * in the world. Both methods change a copy of the style, so the skin keeps its alignment and font
 * size for other elements.
 */
#include "services/gui/GuiHelper.h"

#include "data/device/ScreenSizeHelper.h"
#include "engine/base/Error.h"
#include "engine/drawing/Camera.h"
#include "services/gui/ImmediateGui.h"

namespace Corvane {

void GuiHelper::RenderGuiFullscreenMessage(const std::string& message, float fontSize) {
    ImmediateGui& gui = ImmediateGui::Instance();
    GuiStyle style = gui.skin.box;
    style.fontSize = fontSize;
    style.horizontal = HorizontalAlignment::Centre;
    style.vertical = VerticalAlignment::Middle;
    const Vector2 screen = ScreenSizeHelper::ScreenResolution();
    gui.Box({0.0f, 0.0f, screen.x, screen.y}, message, style);
}

void GuiHelper::RenderGuiMessageAboveObject(const std::string& text, const Vector3& objectWorldPosition) {
    const Camera* camera = Camera::Main();
    if (!camera)
        throw InvalidOperation("A message above an object needs a main camera");
    ImmediateGui& gui = ImmediateGui::Instance();
    const Vector2 size = gui.CalcSize(text, gui.skin.box);
    const Vector3 point = camera->WorldToScreen(objectWorldPosition);
    GuiStyle style = gui.skin.box;
    style.horizontal = HorizontalAlignment::Left;
    style.vertical = VerticalAlignment::Top;
    // Centres the box on the point, with its lower edge touching it. Screen y runs up and gui y
    // runs down: with a height of 1080, a point at y 700 and a box 30 high, the top is at 350.
    gui.Box(
        {point.x - size.x / 2.0f, ScreenSizeHelper::ScreenResolution().y - point.y - size.y, size.x, size.y},
        text, style);
}

}  // namespace Corvane
