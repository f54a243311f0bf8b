#pragma once

#include "engine/base/Event.h"

#include <memory>

namespace Engine {

class Transform;

// A movement of an object, started by the function below. It continues while its object is inactive, and ends
// without raising `Finished` when the object is destroyed.
struct Tween {
    Event<> Finished;
};

// Moves an object along the x axis of its parent within this many seconds of scaled time, easing in and out.
// With a duration of 0 it arrives in this frame.
//
//     TweenLocalX(panel, 540.0f, 0.3f)->Finished.Add(this, &Menu::Refill);
std::shared_ptr<Tween> TweenLocalX(Transform& place, float to, float seconds);

}  // namespace Engine
