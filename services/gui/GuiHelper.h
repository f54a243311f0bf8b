#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

#include <string>

namespace Corvane {

// Messages for developers, seen for this frame.
class GuiHelper {
public:
    static void RenderGuiFullscreenMessage(const std::string& message, float fontSize = 36.0f);
    // Rests on the point as the main camera sees it; an error without a camera.
    static void RenderGuiMessageAboveObject(const std::string& text, const Vector3& objectWorldPosition);
};

}  // namespace Corvane
