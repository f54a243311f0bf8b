#pragma once

#include "core/EngineBehaviour.h"
#include "engine/animation/Curve.h"
#include "engine/running/Routine.h"

#include <vector>

namespace Engine {
class Agent;
}

namespace Game {

// Collects the cubes. It arrives, leaves when it is full, and returns empty.
class ScrapTruck : public EngineBehaviour {
public:
    enum class State { Idle, DrivingIn, Loading, DrivingOut };
    NESTED_ENUMERATION(State, Idle, DrivingIn, Loading, DrivingOut)

    State GetState() const { return m_State; }
    bool InTransit() const { return m_State == State::DrivingIn || m_State == State::DrivingOut; }
    bool HasEmptyCargoSlots() const { return m_CargoIndex < static_cast<int>(m_Cargo.size()); }
    Vector3 CargoSlotPosition(int index) const;
    Vector3 NextEmptyCargoSlot() const { return CargoSlotPosition(m_CargoIndex); }

    // Accepts a cube, which jumps to the next free slot. Returns false when the truck is full.
    bool DeliverCube(SceneObject& cube);

protected:
    void Created() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, m_NavMeshAgent, m_SpawnPoint, m_LoadingPoint, m_EndPoint, m_JumpTime,
           m_JumpHeight, m_JumpCurve, m_DropGridLocalOrigin, m_Cols, m_Rows, m_Layers, m_Spacing,
           m_CubeUnitSize, m_CargoParent)
    NEEDS(m_NavMeshAgent)

    Routine Jump(Ref<SceneObject> cube, int slot);
    void DriveTo(const Vector3& destination, State state);
    bool Arrived() const;
    void Restart();

    Ref<Agent> m_NavMeshAgent;
    Vector3 m_SpawnPoint{0.0f}, m_LoadingPoint{0.0f}, m_EndPoint{0.0f};
    float m_JumpTime = 1.0f;
    float m_JumpHeight = 3.0f;
    Curve m_JumpCurve;                    // height over the duration of the jump
    Vector3 m_DropGridLocalOrigin{0.0f};  // position of the first slot
    int m_Cols = 2, m_Rows = 5, m_Layers = 2;
    Vector3 m_Spacing{0.0f};  // between two cubes
    float m_CubeUnitSize = 1.0f;
    Ref<SceneObject> m_CargoParent;

    State m_State = State::Idle;
    Quaternion m_StartRotation = NoTurn;
    std::vector<Ref<SceneObject>> m_Cargo;  // by slot; null until the cube has landed
    int m_CargoIndex = 0;                   // the next free slot; includes cubes that are still jumping
};

}  // namespace Game
