#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

#include <string>

namespace Corvane {

// Developer messages that are visible for one frame.
class GuiHelper {
public:
    static void RenderGuiFullscreenMessage(const std::string& message, float fontSize = 36.0f);
    // Placed above the point as seen by the main camera; throws without a camera.
    static void RenderGuiMessageAboveObject(const std::string& text, const Vector3& objectWorldPosition);
};

}  // namespace Corvane
