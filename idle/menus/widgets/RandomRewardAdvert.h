#pragma once

#include "engine/running/Routine.h"
#include "idle/menus/panels/MenuNodes.h"
#include "ui/widgets/UiPopulator.h"
#include "ui/widgets/states/UiSelectorPopulator.h"

#include <string>
#include <vector>

namespace Engine {
class Canvas;
class RectTransform;
}  // namespace Engine

namespace Template {

// A button that floats around its parent's area while its offer lasts, pausing at each point, and then leaves
// the screen. Its object must be authored as inactive; UiSelectorPopulatorRandomAdvert on another object
// activates it. Speeds are relative to the size of the area, per second.
class UiIdleRandomRewardAdvertPopulator : public UiPopulatorOf<UiDataStorageNodeIdleRandomRewardAdvert> {
public:
    void Show();
    void Hide();
    void Refresh() override;

protected:
    bool Setup() override { return data != nullptr; }
    void TurnedOn() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeIdleRandomRewardAdvert>, waitTimeMinimum, waitTimeMaximum,
           minimumSpeed, maximumSpeed, acceleration, deceleration, inset, headingSmoothing)

    void Trigger();
    void FollowArea();
    void PlaceAt(const Vector2& point);
    Vector2 Low() const;  // the corners between which it wanders
    Vector2 High() const;
    Vector2 StartCorner() const;
    std::vector<Vector2> GenerateRandomPoints(int count, Vector2 previousPoint) const;
    const RectTransform& Area() const;
    const Canvas* ItsCanvas() const;
    Routine WaitForWaitTimer();

    float waitTimeMinimum = 2.5f, waitTimeMaximum = 5.0f;
    float minimumSpeed = 0.05f, maximumSpeed = 1.0f;
    float acceleration = 0.15f, deceleration = 0.3f;
    float inset = 0.1f;  // distance from the edges at which it turns, and beyond them at which it starts
    float headingSmoothing = 0.2f;  // fraction of the old direction that remains after a second

    // All in pixels.
    Rect area{};
    Vector2 position{0.0f};
    std::vector<Vector2> pointList;
    std::size_t targetPoint = 0;
    float waitTimer = 0.0f;
    Vector2 heading{0.0f};
    float speed = 0.0f;
    float scale = 0.0f;  // the shorter side of the area
    RoutineHandle waitCoroutine;
};

// Sends the button out in one state of its selector, and recalls it in all others.
class UiSelectorPopulatorRandomAdvert : public UiSelectorPopulator {
public:
    void Refresh() override;
    void Dereference(const std::set<Ref<SceneObject>>&, const std::set<Ref<Component>>&) override {}

private:
    FIELDS(UiSelectorPopulator, onState, randomAdvert)

    std::string onState;
    Ref<UiIdleRandomRewardAdvertPopulator> randomAdvert;
    std::string previousState;
};

}  // namespace Template
