/*
 * Runs a truck that drives in, takes cubes into a grid of slots, drives out when all slots are
 * filled and starts again empty. Frame moves it through its states, except that the last cube to
 * land in Jump sends it off. DeliverCube reserves a slot at once, while m_Cargo receives the cube
 * only after its jump.
 */
#include "yard/machines/ScrapTruck.h"

#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>

#include <algorithm>

namespace Game {

void ScrapTruck::Created() {
    EngineBehaviour::Created();
    m_Cargo.resize(static_cast<std::size_t>(m_Cols * m_Rows * m_Layers));
    m_StartRotation = GetTransform().Rotation();
}

void ScrapTruck::Frame() {
    // Checked first, because Restart leaves the truck idle and it can then set off in the same
    // frame.
    if (m_State == State::DrivingOut && Arrived())
        Restart();
    if (m_State == State::Idle)  // departs at once, since cubes jump to a truck that does not drive
        DriveTo(m_LoadingPoint, State::DrivingIn);
    else if (m_State == State::DrivingIn && Arrived())
        m_State = State::Loading;
}

void ScrapTruck::DriveTo(const Vector3& destination, State state) {
    m_NavMeshAgent->SetDestination(destination);
    m_State = state;
}

bool ScrapTruck::Arrived() const {
    return m_NavMeshAgent->HasArrived(0.1f);
}

// Resets the truck while it is off the screen.
void ScrapTruck::Restart() {
    for (Ref<SceneObject>& cube : m_Cargo) {
        Destroy(cube);
        cube = nullptr;
    }
    m_CargoIndex = 0;
    m_NavMeshAgent->Warp(m_SpawnPoint);
    GetTransform().SetRotation(m_StartRotation);
    m_State = State::Idle;
}

// Fills a row, then the rows behind it, then the next layer.
Vector3 ScrapTruck::CargoSlotPosition(int index) const {
    // Integer divisions split the index: with 2 columns and 5 rows, slot 13 is column 1, layer 1
    // and row 1, which lies at z -1.
    const Vector3 place{index % m_Cols, index / (m_Cols * m_Rows), -(index / m_Cols % m_Rows)};
    return GetTransform().ToWorld(m_DropGridLocalOrigin + (Vector3(m_CubeUnitSize) + m_Spacing) * place);
}

bool ScrapTruck::DeliverCube(SceneObject& cube) {
    if (!HasEmptyCargoSlots())
        return false;
    // The index advances before the cube lands, so a second cube delivered meanwhile gets another
    // slot.
    StartRoutine(Jump(&cube, m_CargoIndex++));
    return true;
}

Routine ScrapTruck::Jump(Ref<SceneObject> cube, int slot) {
    const Vector3 start = cube->GetTransform().Position();
    // Computed once, so the truck must stand still during the jump.
    const Vector3 end = CargoSlotPosition(slot);
    for (float time = 0.0f; time < m_JumpTime;) {
        time += Current().GetClock().DeltaTime();
        const float share = std::min(time / m_JumpTime, 1.0f);
        Vector3 position = glm::mix(start, end, share);
        position.y += m_JumpCurve.At(share) * m_JumpHeight;
        cube->GetTransform().SetPosition(position);
        co_await NextFrame();
    }
    cube->SetParent(m_CargoParent.Get());
    m_Cargo[static_cast<std::size_t>(slot)] = cube;
    // Checks the landed cubes rather than m_CargoIndex, which also counts those in the air.
    if (std::ranges::all_of(m_Cargo, [](const Ref<SceneObject>& stored) { return bool(stored); }))
        DriveTo(m_EndPoint, State::DrivingOut);
}

}  // namespace Game
