#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Canvas.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Corvane {

// Moves smoothly to the screen position of another rectangle.
class RectTransformFollower : public Component {
public:
    Rect rectangle;  // the target when no other rectangle is set

protected:
    void Frame() override;

private:
    FIELDS(Component, canvas, rectTransform, followTransform, smoothing, displacement)

    Ref<Canvas> canvas;
    Ref<RectTransform> rectTransform, followTransform;
    float smoothing = 0.01f;    // fraction of the distance that remains after a second
    float displacement = 0.0f;  // sideways deviation on the way
};

class UiRectTransformFollowerPopulator : public UiPopulatorOf<UiDataStorageNodeRectTransformFollower> {
public:
    void Refresh() override;

protected:
    bool Setup() override { return data && FindWidget(follower); }

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeRectTransformFollower>, follower)

    Ref<RectTransformFollower> follower;
};

}  // namespace Corvane
