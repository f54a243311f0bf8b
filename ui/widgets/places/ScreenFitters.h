#pragma once

#include "core/EngineBehaviour.h"
#include "engine/canvas/layout/ContentFitter.h"

namespace Engine {
class Camera;
class Canvas;
}  // namespace Engine

namespace Corvane {

// Can have another aspect ratio on a landscape screen. It chooses it when it is turned on.
class CorvaneAspectRatioFitter : public AspectFitter {
public:
    enum class Mode { Default, Orientation };
    NESTED_ENUMERATION(Mode, Default, Orientation)

protected:
    void TurnedOn() override;

private:
    FIELDS(AspectFitter, mode, portraitAspectRatio, landscapeAspectRatio)

    Mode mode = Mode::Default;
    float portraitAspectRatio = 1.0f, landscapeAspectRatio = 1.0f;
};

// Makes a camera draw to the part of the screen that a rectangle covers.
class CameraViewportFitter : public Component {
public:
    void Refresh();

protected:
    void FirstFrame() override;
    void Frame() override { Refresh(); }

private:
    FIELDS(Component, rectTransform, canvas, targetCamera)

    Ref<RectTransform> rectTransform;
    Ref<Canvas> canvas;
    Ref<Camera> targetCamera;
};

}  // namespace Corvane
