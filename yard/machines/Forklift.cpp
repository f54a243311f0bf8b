/*
 * Drives a forklift and handles its load in routines that advance frame by frame until their
 * movement is complete. RaiseFork stores the load in m_load, PutDown needs it there and lets go of
 * it, and LowerFork brings down the fork that PutDown leaves raised. Fork heights are relative to
 * m_restingFork, which Created records.
 */
#include "yard/machines/Forklift.h"

#include "engine/animation/Curve.h"
#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/running/Runtime.h"
#include "yard/tools/TurnTowards.h"

#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace Game {

namespace {
constexpr float TurnOnSpotSpeed = 180.0f;  // degrees per second
constexpr float ForkTime = 1.0f;           // seconds for picking up or putting down
constexpr float Rim = 1.2f;                // metres by which a car is raised to clear the wall of the press
}  // namespace

void Forklift::Created() {
    EngineBehaviour::Created();
    // Read before the fork is first moved, because SetForkHeight adds each height to this
    // position.
    if (m_Fork)
        m_restingFork = m_Fork->LocalPosition();
}

void Forklift::SetForkHeight(float height) {
    m_Fork->SetLocalPosition(m_restingFork + Vector3{0.0f, height, 0.0f});
}

Routine Forklift::GoTo(Vector3 place) {
    m_NavMeshAgent->SetDestination(place);
    while (!m_NavMeshAgent->HasArrived(m_StoppingDistance))
        co_await NextFrame();
}

Routine Forklift::DriveTo(Vector3 destination) {
    const Vector3 start = GetTransform().Position(), aisle = m_Crossing->Position();
    // From x 2, z 5 to x 8, z -4 with the aisle at z 0, it drives to (2, 0), (8, 0) and (8, -4).
    // With nearly the same x, it goes straight there.
    if (std::abs(start.x - destination.x) > 0.1f) {
        if (std::abs(start.z - aisle.z) > 1.0f)
            co_await GoTo({start.x, aisle.y, aisle.z});
        co_await GoTo({destination.x, aisle.y, aisle.z});
    }
    co_await GoTo(destination);
}

Routine Forklift::LowerFork() {
    m_NavMeshAgent->SetReverses(true);
    m_NavMeshAgent->SetDestination(m_Crossing->Position());
    const float way = m_NavMeshAgent->RemainingDistance();
    while (!m_NavMeshAgent->HasArrived(m_StoppingDistance)) {
        // The height shrinks with the remaining way: with a lift of 0.3 and 1 of 4 metres left, it
        // is 0.075.
        SetForkHeight(m_ForkLiftHeight * m_NavMeshAgent->RemainingDistance() / way);
        co_await NextFrame();
    }
    // Arrival leaves up to the stopping distance, so the last bit of height is removed here.
    SetForkHeight(0.0f);
    m_NavMeshAgent->SetReverses(false);
}

void Forklift::SetDestinationHome() {
    m_NavMeshAgent->SetDestination(m_HomeLocator->Position());
}

Routine Forklift::TurnTo(Vector3 point) {
    Vector3 direction = point - GetTransform().Position();
    direction.y = 0.0f;
    while (!TurnTowards(GetTransform(), LookAlong(direction), TurnOnSpotSpeed))
        co_await NextFrame();
}

// The load slides onto the fork while it is raised, and lies across it.
Routine Forklift::RaiseFork(Ref<SceneObject> load) {
    co_await TurnTo(load->GetTransform().Position());
    m_load = load;
    load->SetParent(&m_Fork->GetSceneObject());
    Transform& place = load->GetTransform();
    // Read after the change of parent, so start and rotation are relative to the fork, whose
    // origin is the goal.
    const Vector3 start = place.LocalPosition();
    const Quaternion startRotation = place.LocalRotation();
    // Picks the nearer of the two crosswise directions: a load turned by 30 degrees goes on to 90,
    // one turned by -30 goes to -90.
    const bool looksRight = (startRotation * Vector3{0.0f, 0.0f, 1.0f}).x > 0.0f;
    const Quaternion across = FromEuler({0.0f, looksRight ? 90.0f : -90.0f, 0.0f});
    const Curve ease;
    for (float t = 0.0f; t < 1.0f;) {
        co_await NextFrame();
        t += Current().GetClock().DeltaTime() / ForkTime;
        const float way = ease.At(t);
        SetForkHeight(m_ForkLiftHeight * way);
        place.SetLocalPosition(glm::mix(start, Vector3(0.0f), way));
        place.SetLocalRotation(glm::slerp(startRotation, across, way));
    }
}

Routine Forklift::PutDown(Vector3 destination) {
    co_await TurnTo(destination);
    // From here on the load moves in world space, like the destination.
    m_load->SetParent(nullptr);
    Transform& place = m_load->GetTransform();
    const Vector3 start = place.Position();
    const Curve ease;
    for (float t = 0.0f; t < 1.0f;) {
        co_await NextFrame();
        t += Current().GetClock().DeltaTime() / ForkTime;
        const float way = ease.At(t);
        // The sine is 0 at both ends, so the arc alters neither start nor destination; halfway it
        // adds the full 1.2.
        const Vector3 above{0.0f, Rim * glm::sin(Pi * way), 0.0f};
        place.SetPosition(glm::mix(start, destination, way) + above);
    }
    m_load = nullptr;
}

}  // namespace Game
