/*
 * Eases a rectangle towards its target in screen space, by a share of the remaining distance each
 * frame. The populator supplies the target from its node and turns the follower off while the node
 * has none; a set followTransform takes precedence over that rectangle.
 */
#include "ui/widgets/places/RectTransformFollower.h"

#include "core/maths/RectExtensions.h"
#include "engine/running/Runtime.h"
#include "ui/model/places/RectTransformExtensions.h"

#include <cmath>

namespace Corvane {

void RectTransformFollower::Frame() {
    Rect here = RectTransformExtensions::GetScreenRectangle(*rectTransform, canvas.Get());
    const Rect there = followTransform
                           ? RectTransformExtensions::GetScreenRectangle(*followTransform, canvas.Get())
                           : rectangle;
    const Vector2 way = there.Centre() - here.Centre();
    // The power makes the speed independent of the frame rate: with 0.01, half a second leaves a
    // tenth of the distance, in one step or in many.
    const float share = 1.0f - std::pow(smoothing, Current().GetClock().DeltaTime());
    here = RectExtensions::Offset(here, Vector2(way.y, way.x) * displacement * share);
    RectTransformExtensions::SetScreenRectangle(*rectTransform, canvas.Get(),
                                                RectHelper::Lerp(here, there, share));
}

void UiRectTransformFollowerPopulator::Refresh() {
    follower->Turn(data->HasRectangle());
    if (data->HasRectangle())
        follower->rectangle = data->Rectangle();
}

}  // namespace Corvane
