/*
 * Moves a worker between his station's storage points and his home place, and animates him on the
 * way. A delivery runs as a routine spread over many frames: it picks a storage point with room,
 * walks there, hands the item over and starts again if that fails, then sends him home. Meanwhile
 * the per-frame update notices his arrival at home and plays the resting motions. Both sides meet
 * in the activity state and the going-home flag, which every new destination clears.
 */
#include "yard/workers/Worker.h"

#include "engine/animation/Animator.h"
#include "engine/drawing/Renderer.h"
#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "idle/items/PartData.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/Station.h"
#include "yard/stations/StoragePoint.h"
#include "yard/tools/TurnTowards.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <utility>

namespace Game {

namespace {

// Shared by all workers, so it contains the latest change of any of them.
constexpr std::string_view loop_pref = "WorkerLoop_0";
constexpr std::string_view state_pref = "WorkerState_0";

constexpr std::string_view CopySuffix = "(Clone)";
constexpr float ArmsLength = 1.0f;   // distance at which an item can be put into the store
constexpr float TurnSpeed = 360.0f;  // degrees a second

// The draw doesn't depend on the number of motions; Rest reduces it to a valid index with a
// modulo, so one draw serves standing and sitting alike.
int DrawMotion() {
    return Current().GetRandom().Range(0, 1000);
}

// Reserves a waiting position at a storage point until the end of the scope.
class WaitPlace {
public:
    explicit WaitPlace(StoragePoint& store) : m_store(store), m_place(store.GetWorkerWaitPosition()) {}
    WaitPlace(const WaitPlace&) = delete;
    WaitPlace& operator=(const WaitPlace&) = delete;
    ~WaitPlace() {
        if (m_store)
            m_store->ReturnWaitPoint(m_place);
    }
    Vector3 Position() const { return m_place->Position(); }

private:
    Ref<StoragePoint> m_store;
    Ref<Transform> m_place;
};

}  // namespace

// Switches on first and off second, so an object in both lists ends up hidden.
void Worker::EffectsSchema::UpdateEffects() const {
    for (const Ref<SceneObject>& effect : effectsOn) {
        if (effect)
            effect->SetActive(true);
    }
    for (const Ref<SceneObject>& effect : effectsOff) {
        if (effect)
            effect->SetActive(false);
    }
}

void Worker::Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint) {
    m_GameManager = gameManager;
    m_Station = station;
    m_HomePoint = homePoint;
    GetTransform().SetRotation(homePoint->Rotation());
    SetColors(m_ShirtColor, m_HatColor, m_SkinColor, m_PantsColor);
    ResetIdleTime();
}

void Worker::SetColors(const Colour& shirt, const Colour& hat, const Colour& skin, const Colour& pants) {
    const auto paint = [](const std::vector<Ref<Renderer>>& renderers, const Colour& colour) {
        for (const Ref<Renderer>& renderer : renderers) {
            if (renderer)
                renderer->SetColour(colour);
        }
    };
    paint(m_ShirtRenderers, m_ShirtColor = shirt);
    paint(m_HatRenderers, m_HatColor = hat);
    paint(m_SkinRenderers, m_SkinColor = skin);
    paint(m_PantsRenderers, m_PantsColor = pants);
}

// Arrival is handled before resting, so he starts to rest in the very frame in which he gets home.
// The test of m_GameManager keeps Rest from using the home point before Init has set it.
void Worker::Frame() {
    m_Animator->SetFloat("Speed", glm::length(m_NavMeshAgent->Velocity()));
    if (m_GoingHome && Arrived())
        ArrivedHome();
    if (m_State == State::Idle && m_GameManager)
        Rest();
}

// Call this before ChangeState, which picks the effects by the current loop; a change of loop
// alone switches no effects.
void Worker::ChangeLoop(Loop loop) {
    Current().GetStore().SetString(loop_pref, NameOf(loop));
    m_Loop = loop;
}

void Worker::ChangeState(State state) {
    Current().GetStore().SetString(state_pref, NameOf(state));
    // Repeating the current state still writes it to the store, but neither restarts the idle time
    // nor touches the effects.
    if (std::exchange(m_State, state) == state)
        return;
    if (state == State::Idle) {
        ResetIdleTime();
        return;
    }
    // Rest sets these two values only while he is idle, so they must be cleared here or the
    // resting pose would linger.
    m_Animator->SetFloat("IdleMode", 0.0f);
    m_Animator->SetFloat("Idle", 0.0f);
    for (const EffectsSchema& effects : m_Effects) {
        if (effects.loop == m_Loop && effects.state == state)
            effects.UpdateEffects();
    }
}

// ---- Walking

void Worker::SetDestination(const Vector3& target) {
    // Any new target cancels the way home; otherwise Frame would take arrival there for arrival at
    // home.
    m_GoingHome = false;
    if (m_NavMeshAgent->SetDestination(target))
        m_NavMeshAgent->GoOn();
}

bool Worker::Arrived(float threshold) const {
    return m_NavMeshAgent->HasArrived(threshold);
}

bool Worker::TurnTo(const Quaternion& rotation) {
    return TurnTowards(GetTransform(), rotation, TurnSpeed);
}

// ---- Resting

void Worker::GoHome() {
    if (m_GoingHome || !GetSceneObject().IsActiveInTree() || !m_Station || m_Station->Locked())
        return;
    SetDestination(m_HomePoint->Position());
    ChangeLoop(Loop::Idle);
    ChangeState(State::Walk);
    // Must follow SetDestination, which clears the flag.
    m_GoingHome = true;
}

void Worker::ArrivedHome() {
    m_GoingHome = false;
    ChangeState(State::Idle);
}

void Worker::ResetIdleTime() {
    m_IdleTime = 0.0f;
    m_IdleTimeBeforeSit = Current().GetRandom().Range(m_IdleStandingTime.x, m_IdleStandingTime.y);
    m_IdleMotionIndex = DrawMotion();
    m_Sitting = false;
}

void Worker::Rest() {
    TurnTo(m_HomePoint->Rotation());
    m_IdleTime += Current().GetClock().DeltaTime();
    const float sitsSince = m_IdleTime - m_IdleTimeBeforeSit;
    // The exchange yields false only the first time, so a new motion is drawn once, at the moment
    // he sits down.
    if (sitsSince >= 0.0f && !std::exchange(m_Sitting, true))
        m_IdleMotionIndex = DrawMotion();
    const int motions = m_Sitting ? m_IdleSittingMotions : m_IdleStandingMotions;
    // With a limit of 7 s and a duration of 0.5 s, an idle time of 7.25 s reads the curve at 0.5.
    const float transition =
        m_Sitting ? m_IdleTransitionCurve.At(sitsSince / m_IdleTransitionDuration) : 0.0f;
    m_Animator->SetFloat("IdleMode", transition);
    // A draw of 500 with 3 motions gives index 2. The lower bound of 1 avoids a division by zero
    // when no motions are set.
    m_Animator->SetFloat("Idle", static_cast<float>(m_IdleMotionIndex % std::max(motions, 1)));
}

// ---- Carrying

void Worker::BringToStore(PartData& part) {
    Carry(part);
    StartRoutine(Deliver());
}

void Worker::Carry(PartData& part) {
    m_CarriedPart = part;
    SceneObject& object = part.GetSceneObject();
    object.SetActive(true);
    object.SetParent(&m_CarryPoint->GetSceneObject(), false);
    object.GetTransform().SetLocalPosition(Vector3(0.0f));
    // Copies are stored under the name of their template.
    if (object.Name().ends_with(CopySuffix))
        object.SetName(object.Name().substr(0, object.Name().size() - CopySuffix.size()));
    m_Animator->SetFloat("Carrying", 1.0f);
}

// Expects the item to be in his hands already, as BringToStore arranges; with none he goes
// straight home. He accepts no new job until the loop ends.
Routine Worker::Deliver() {
    m_Ready = false;
    while (m_CarriedPart) {
        const Ref<StoragePoint> store = m_Station->NextEmptyStoragePoint();
        if (!store) {
            co_await WaitForSpace();
            continue;
        }
        ChangeState(State::Walk);
        SetDestination(store->GetTransform().Position());
        // Stops walking early if the store fills up on the way.
        while (!Arrived(ArmsLength) && !store->Full())
            co_await NextFrame();
        // His hands are empty before the store is saved, or the item would be saved twice.
        const Ref<PartData> part = std::exchange(m_CarriedPart, nullptr);
        // A refused item goes back into his hands, which keeps the loop running to look for a
        // store again.
        if (!store->AddUnit(*part))
            m_CarriedPart = part;
    }
    m_Animator->SetFloat("Carrying", 0.0f);
    m_Ready = true;
    GoHome();
}

Routine Worker::WaitForSpace() {
    ChangeState(State::WaitForSpace);
    // Lives as long as this routine, so the position stays reserved across all the waiting frames.
    // The station must have at least one storage point. He waits at the first, whichever gets
    // space.
    const WaitPlace place(*m_Station->storagePoints.front());
    SetDestination(place.Position());
    while (!m_Station->NextEmptyStoragePoint())
        co_await NextFrame();
}

}  // namespace Game
