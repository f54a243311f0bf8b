#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Canvas.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Corvane {

// Glides to where another rectangle is on the screen.
class RectTransformFollower : public Component {
public:
    Rect rectangle;  // that is followed when no other one is named

protected:
    void Frame() override;

private:
    FIELDS(Component, canvas, rectTransform, followTransform, smoothing, displacement)

    Ref<Canvas> canvas;
    Ref<RectTransform> rectTransform, followTransform;
    float smoothing = 0.01f;    // the share of the way that is left after a second
    float displacement = 0.0f;  // how far it swerves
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
