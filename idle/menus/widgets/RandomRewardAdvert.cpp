/*
 * Moves a button along a loop of random points inside its parent's area, entering from outside a
 * corner and leaving past a corner when recalled. Trigger measures the area, places the button and
 * draws the points; Refresh then steers it and starts a pause at each point it reaches. Hide swaps
 * the loop for one point outside the area, and WaitForWaitTimer switches the object off once
 * Refresh starts the pause there. Positions are in pixels, while speeds and the distances compared
 * with them are fractions of scale.
 */
#include "idle/menus/widgets/RandomRewardAdvert.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/Input.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "ui/model/places/RectTransformExtensions.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Template {
namespace {

Vector2 Direction(const Vector2& from, const Vector2& to) {
    const float distance = glm::distance(from, to);
    // Equal points have no direction; the zero vector avoids a division by zero.
    return distance > 0.0f ? (to - from) / distance : Vector2(0.0f);
}

}  // namespace

const Canvas* UiIdleRandomRewardAdvertPopulator::ItsCanvas() const {
    return GetSceneObject().GetAbove<Canvas>();
}

const RectTransform& UiIdleRandomRewardAdvertPopulator::Area() const {
    // The parent must have a RectTransform, or the cast throws std::bad_cast.
    return dynamic_cast<const RectTransform&>(GetSceneObject().Parent()->GetTransform());
}

Vector2 UiIdleRandomRewardAdvertPopulator::Low() const {
    // In an area of 1000 by 600 pixels, scale is 600 and an inset of 0.1 keeps the points 60
    // pixels from the edges.
    return Vector2(area.x, area.y) + inset * scale;
}

Vector2 UiIdleRandomRewardAdvertPopulator::High() const {
    return Vector2(area.x + area.width, area.y + area.height) - inset * scale;
}

void UiIdleRandomRewardAdvertPopulator::PlaceAt(const Vector2& point) {
    position = point;
    RectTransformExtensions::SetScreenPosition(RectOf(*this), ItsCanvas(), point,
                                               RectTransformExtensions::Alignment::Centre);
}

// Just outside the corner that is farthest from the player's finger.
Vector2 UiIdleRandomRewardAdvertPopulator::StartCorner() const {
    const auto corners = RectTransformExtensions::GetScreenCorners(Area(), ItsCanvas());
    const Vector2 centre = (corners[0] + corners[1] + corners[2] + corners[3]) * 0.25f;
    const Vector2 finger = Current().GetInput().PointerPosition();
    const Vector2 farthest = *std::ranges::max_element(
        corners, {}, [&](const Vector2& corner) { return glm::distance(corner, finger); });
    return farthest + Direction(centre, farthest) * scale * inset;
}

// Tries to place each point far from the previous one.
std::vector<Vector2> UiIdleRandomRewardAdvertPopulator::GenerateRandomPoints(int count,
                                                                             Vector2 previousPoint) const {
    constexpr int MostDraws = 100;
    constexpr float LeastDistance = 0.5f;
    Random& random = Current().GetRandom();
    std::vector<Vector2> points;
    for (int point = 0; point < count; ++point) {
        Vector2 drawn(0.0f);
        // The number of draws is limited because a small or narrow area may have no point far
        // enough away; the last draw is then used as it is.
        for (int draw = 0; draw < MostDraws; ++draw) {
            drawn = {random.Range(Low().x, High().x), random.Range(Low().y, High().y)};
            if (glm::distance(drawn, previousPoint) > LeastDistance * scale)
                break;
        }
        points.push_back(drawn);
        previousPoint = drawn;
    }
    return points;
}

void UiIdleRandomRewardAdvertPopulator::Trigger() {
    constexpr int Points = 5;
    // area and scale come first, since StartCorner and GenerateRandomPoints both compute with
    // them.
    area = RectTransformExtensions::GetScreenRectangle(Area(), ItsCanvas());
    scale = std::min(area.width, area.height);
    const Vector2 start = StartCorner();
    PlaceAt(start);
    pointList = GenerateRandomPoints(Points, start);
    targetPoint = 0;
    heading = Direction(start, area.Centre());
    waitTimer = 0.0f;
}

// Keeps its place in the window when that changes, and so do its points.
void UiIdleRandomRewardAdvertPopulator::FollowArea() {
    const Rect now = RectTransformExtensions::GetScreenRectangle(Area(), ItsCanvas());
    if (now == area || now.width <= 0.0f || now.height <= 0.0f)
        return;
    const auto moved = [&](const Vector2& point) {
        // Keeps the offset from the centre as a fraction of the size: a point 250 pixels right of
        // the centre of a 1000 wide area is 500 pixels right of it at 2000. Refresh has already
        // ruled out a zero size of the old area.
        return now.Centre() + (point - area.Centre()) / area.Size() * now.Size();
    };
    PlaceAt(moved(position));
    std::ranges::transform(pointList, pointList.begin(), moved);
    area = now;
    scale = std::min(area.width, area.height);
}

void UiIdleRandomRewardAdvertPopulator::TurnedOn() {
    UiPopulatorOf::TurnedOn();
    Trigger();
}

void UiIdleRandomRewardAdvertPopulator::Refresh() {
    constexpr float Near = 0.01f;
    if (pointList.empty() || scale <= 0.0f)
        return;
    FollowArea();
    const float deltaTime = data->DeltaTime();
    const Vector2 target = pointList[targetPoint];
    const float distance = glm::distance(position, target) / scale;
    if (distance < Near) {
        waitTimer = Current().GetRandom().Range(waitTimeMinimum, waitTimeMaximum);
        // Wraps around to the first point; with the single point of Hide the index stays 0.
        targetPoint = (targetPoint + 1) % pointList.size();
    }
    if (waitTimer > 0.0f) {
        waitTimer -= deltaTime;
        return;
    }
    // Compares the time needed to stop with the time until arrival.
    const bool brakes = speed > 0.0f && speed / deceleration > distance / speed;
    // At speed 0.3 and deceleration 0.3 a stop takes 1 second; with 0.2 left to go, arrival takes
    // 0.67 seconds, so it brakes.
    speed += (brakes ? -deceleration : acceleration) * deltaTime;
    speed = std::clamp(speed, minimumSpeed, maximumSpeed);
    // Any faster, and it could not turn sharply enough to reach the point, but would circle around it
    // forever.
    speed = std::min(speed, -0.7f * std::log(headingSmoothing) * distance);
    // Its curves do not lead it out of the area, unless its way does.
    const Vector2 next =
        glm::clamp(position + heading * scale * speed * deltaTime,
                   glm::min(Low(), glm::min(position, target)), glm::max(High(), glm::max(position, target)));
    // The power makes the turn depend on time and not on the number of frames: after half a second
    // at 0.2, the old heading still weighs 0.45.
    const float turn = 1.0f - std::pow(headingSmoothing, deltaTime);
    heading = Direction(Vector2(0.0f), glm::mix(heading, Direction(position, target), turn));
    PlaceAt(next);
}

void UiIdleRandomRewardAdvertPopulator::Show() {
    if (waitCoroutine.IsRunning()) {
        // The button is on its way out, so the object is still active and TurnedOn will not run;
        // the new round has to be started here.
        waitCoroutine.Stop();
        Trigger();
    }
    GetSceneObject().SetActive(true);
}

void UiIdleRandomRewardAdvertPopulator::Hide() {
    if (!GetSceneObject().IsActiveInTree() || waitCoroutine.IsRunning())
        return;
    pointList = {StartCorner()};
    targetPoint = 0;
    // Has to be 0 before the routine starts, or a pause in progress would count as the arrival
    // outside.
    waitTimer = 0.0f;
    waitCoroutine = StartRoutine(WaitForWaitTimer());
}

// Pauses after arriving.
Routine UiIdleRandomRewardAdvertPopulator::WaitForWaitTimer() {
    while (waitTimer <= 0.0f)
        co_await NextFrame();
    GetSceneObject().SetActive(false);
}

void UiSelectorPopulatorRandomAdvert::Refresh() {
    const std::string& now = StateString();
    if (previousState == now)
        return;
    previousState = now;
    if (now == onState) {
        randomAdvert->Show();
    } else {
        // Also reached when one off state follows another; Hide ignores the repeat.
        randomAdvert->Hide();
    }
}

}  // namespace Template
