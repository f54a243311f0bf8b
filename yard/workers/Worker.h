#pragma once

#include "core/EngineBehaviour.h"
#include "engine/animation/Curve.h"
#include "engine/running/Routine.h"

#include <vector>

namespace Engine {
class Agent;
class Animator;
class Collider;
class Renderer;
}  // namespace Engine

namespace Template {
class PartData;
}

namespace Game {

class IdleGameManager;
class Station;

// The base of all workers: walks, carries items to the store, and rests at home. Derived classes implement
// the actual work as a routine. It must be initialised before any other call.
class Worker : public EngineBehaviour {
public:
    // His current job and his current activity. They are stored by name.
    enum class Loop { Idle, CollectCar, Extract, Compactor, Crafting };
    NESTED_ENUMERATION(Loop, Idle, CollectCar, Extract, Compactor, Crafting)
    enum class State {
        Idle,
        Walk,
        Extract,
        Craft,
        WaitForSpace,
        WaitForCompactor,
        DriveFL,
        WaitFL,
        EnterFL,
        ExitFL,
        LiftFL,
        DropFL
    };
    NESTED_ENUMERATION(State, Idle, Walk, Extract, Craft, WaitForSpace, WaitForCompactor, DriveFL, WaitFL,
                       EnterFL, ExitFL, LiftFL, DropFL)

    // Effects that are visible during an activity.
    struct EffectsSchema {
        Loop loop = Loop::Idle;
        State state = State::Idle;
        std::vector<Ref<SceneObject>> effectsOn, effectsOff;
        RECORD(loop, state, effectsOn, effectsOff)

        void UpdateEffects() const;
    };

    virtual void Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint);

    bool Ready() const { return m_Ready && m_GameManager; }  // accepts a new job
    State GetState() const { return m_State; }
    const Ref<PartData>& CarriedPart() const { return m_CarriedPart; }

    virtual void GoHome();  // does nothing while his station is locked
    void BringToStore(PartData& part);

    void SetColors(const Colour& shirt, const Colour& hat, const Colour& skin, const Colour& pants);

protected:
    void Frame() override;

    void ChangeLoop(Loop loop);
    void ChangeState(State state);
    void SetDestination(const Vector3& target);
    bool Arrived(float threshold = 0.3f) const;
    bool TurnTo(const Quaternion& rotation);  // rotates a little each frame; returns true when complete

    void Carry(PartData& part);
    // Carries the item to his station's storage point, and goes home. While that is full, he waits beside it.
    Routine Deliver();

    Ref<IdleGameManager> m_GameManager;  // null until he is initialised
    Ref<Station> m_Station;
    Ref<Animator> m_Animator;
    Ref<Agent> m_NavMeshAgent;
    Ref<Collider> m_Collider;
    bool m_Ready = true;
    bool m_GoingHome = false;

private:
    FIELDS(EngineBehaviour, m_Animator, m_NavMeshAgent, m_CarryPoint, m_Collider, m_ShirtRenderers,
           m_HatRenderers, m_SkinRenderers, m_PantsRenderers, m_ShirtColor, m_HatColor, m_SkinColor,
           m_PantsColor, m_Effects, m_IdleStandingTime, m_IdleStandingMotions, m_IdleSittingMotions,
           m_IdleTransitionDuration, m_IdleTransitionCurve)
    NEEDS(m_Animator, m_NavMeshAgent, m_CarryPoint)

    void ArrivedHome();
    void ResetIdleTime();
    void Rest();
    Routine WaitForSpace();

    Ref<Transform> m_CarryPoint;
    std::vector<Ref<Renderer>> m_ShirtRenderers, m_HatRenderers, m_SkinRenderers, m_PantsRenderers;
    Colour m_ShirtColor, m_HatColor, m_SkinColor, m_PantsColor;
    std::vector<EffectsSchema> m_Effects;
    Vector2 m_IdleStandingTime{5.0f, 10.0f};  // random number of seconds before he sits down
    int m_IdleStandingMotions = 3;
    int m_IdleSittingMotions = 3;
    float m_IdleTransitionDuration = 0.5f;
    Curve m_IdleTransitionCurve;  // from standing to sitting

    Ref<Transform> m_HomePoint;
    Loop m_Loop = Loop::Idle;
    State m_State = State::Idle;
    Ref<PartData> m_CarriedPart;
    float m_IdleTime = 0.0f;
    float m_IdleTimeBeforeSit = 0.0f;
    int m_IdleMotionIndex = 0;
    bool m_Sitting = false;
};

}  // namespace Game
