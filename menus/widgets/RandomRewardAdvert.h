#pragma once

#include "engine/running/Routine.h"
#include "menus/panels/MenuNodes.h"
#include "ui/widgets/UiPopulator.h"
#include "ui/widgets/states/UiSelectorPopulator.h"

#include <string>
#include <vector>

namespace Engine {
class Canvas;
class RectTransform;
}  // namespace Engine

namespace Template {

// A button that wanders over its parent's area as long as its offer lasts, from point to point with a pause
// at each, and flies out of sight afterwards. Its object is authored inactive:
// UiSelectorPopulatorRandomAdvert stands on another one and switches it on. Speeds are in sizes of the area a
// second.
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
    void PlaceAt(const Vector2& point);
    Vector2 StartCorner() const;
    std::vector<Vector2> GenerateRandomPoints(const Rect& area, int count, Vector2 previousPoint) const;
    const RectTransform& Area() const;
    const Canvas* ItsCanvas() const;
    Routine WaitForWaitTimer();

    float waitTimeMinimum = 2.5f, waitTimeMaximum = 5.0f;
    float minimumSpeed = 0.05f, maximumSpeed = 1.0f;
    float acceleration = 0.15f, deceleration = 0.3f;
    float inset = 0.1f;             // how far from the edges it turns, and how far beyond them it begins
    float headingSmoothing = 0.2f;  // what is left of the old direction after a second

    std::vector<Vector2> pointList;
    std::size_t targetPoint = 0;
    float waitTimer = 0.0f;
    Vector2 heading{0.0f};
    float speed = 0.0f;
    float scale = 0.0f;  // the shorter side of the area, in pixels
    RoutineHandle waitCoroutine;
};

// Sends the button out in one state of its selector, and calls it back in all others.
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
