/*
 * Runs the press in steps that are driven by its animation. Press starts the animation, whose
 * events call SwapCube to turn the car into a paid cube and FinishMovingCube to put that cube on
 * the conveyor. Frame feeds in a waiting car as soon as car and cube are gone, and moves the cubes
 * until the truck takes them.
 */
#include "yard/machines/Compactor.h"

#include "engine/animation/Animator.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "yard/cars/Car.h"
#include "yard/game/IdleGameManager.h"
#include "yard/machines/CoinFountainPFX.h"
#include "yard/machines/Cube.h"
#include "yard/machines/ScrapTruck.h"

#include <fmt/format.h>
#include <glm/common.hpp>

#include <algorithm>
#include <ranges>
#include <utility>

namespace Game {
namespace {

constexpr float CubeDistance = 1.1f;  // on the conveyor

}  // namespace

// The press would keep its first car for ever.
std::string Compactor::AuthorsMistake() const {
    // These two calls empty the press: the first removes the car, the second the cube.
    for (const std::string_view operation : {"SwapCube", "FinishMovingCube"}) {
        if (!m_Animator->Ends(operation))
            return fmt::format("its animator has no clip that calls {} and comes to an end", operation);
    }
    return "";
}

void Compactor::Created() {
    EngineBehaviour::Created();
    // Noted before any animation moves this transform, as the conveyor is measured from here.
    if (m_OutCubePosition)
        startOutPosition = m_OutCubePosition->Position();
}

void Compactor::Init(IdleGameManager& gameManager) {
    m_GameManager = gameManager;
}

void Compactor::Reserve(Object& reservedBy) {
    if (!Reserved() && !m_Waiting)
        user = reservedBy;
}

bool Compactor::CrushCar(Car& car, const Object& callingObject) {
    if (user != &callingObject)
        return false;
    if (IsOccupied())
        m_Waiting = car;
    else
        Press(car);
    return true;
}

void Compactor::Press(Car& car) {
    m_Car = car;
    car.Crush();
    m_Animator->SetTrigger("Crush");
}

void Compactor::Frame() {
    if (m_Waiting && !IsOccupied())
        Press(*std::exchange(m_Waiting, nullptr));
    Convey();
}

// Cubes start moving when the truck can take them. Until then, they only make room for the next one. If the
// truck is there when the next cube arrives, they jump from their current position.
void Compactor::Convey() {
    const bool isTruckThere = !m_ScrapTruck->InTransit() && m_ScrapTruck->HasEmptyCargoSlots();
    const float step = Current().GetClock().DeltaTime() * m_ConveyorLength / m_ConveyorTime;
    // Goes from the newest cube to the oldest, each making room for the one behind. A cube in the
    // press counts as position 0, so the newest moves on to 1.1 and the next to about 2.2. With an
    // empty press the start is -1.1, and the newest stays where it is.
    float behind = m_Cube ? 0.0f : -CubeDistance;
    for (OutputCube& output : std::views::reverse(m_OutputCubes)) {
        if (isTruckThere || output.way < behind + CubeDistance)
            output.way = std::min(output.way + step, m_ConveyorLength);
        behind = output.way;
        output.cube->GetTransform().SetPosition(startOutPosition + Vector3{output.way, 0.0f, 0.0f});
    }
    std::erase_if(m_OutputCubes, [&](const OutputCube& output) {
        const bool jumps = isTruckThere && (m_Cube || output.way >= m_ConveyorLength);
        // A cube leaves the conveyor only if the truck accepts it; otherwise it is tried again in
        // the next frame.
        return jumps && m_ScrapTruck->DeliverCube(*output.cube);
    });
}

void Compactor::SwapCube() {
    const Colour paint = m_Car ? m_Car->Color() : Colour{0.0f, 1.0f, 0.0f, 1.0f};
    if (m_Car)
        Destroy(&m_Car->GetSceneObject());
    m_Cube = MakeCube(*m_CubePrefab, m_CubePoint->Position() + Vector3{0.0f, 0.5f, 0.0f}, paint);
    // Kept for CoinFountain, which the animation calls separately.
    m_payment = m_GameManager->ProcessProduct(1, nullptr, 0);
    OnCrushComplete();
}

void Compactor::CoinFountain() {
    if (!m_CoinFountainPFXPrefab || !m_CoinPFXPoint)
        return;
    CoinFountainPFX& coins = Copy(*m_CoinFountainPFXPrefab, &m_CoinPFXPoint->GetSceneObject());
    coins.SetValue(m_payment);
}

void Compactor::StartMovingCube() {
    // From here on the cube follows the transform that carries it out.
    if (m_Cube)
        m_Cube->SetParent(&m_OutCubePosition->GetSceneObject());
}

void Compactor::FinishMovingCube() {
    SendCubeOut(m_Cube.Get());
}

void Compactor::SendCubeOut(SceneObject* cube) {
    if (!cube)
        return;
    cube->SetParent(nullptr);
    // Added at the end, because Convey relies on the newest cube being last.
    m_OutputCubes.push_back({cube});
    if (m_Cube != cube)
        return;  // from elsewhere, so whoever holds the reservation keeps it
    m_Cube = nullptr;
    // A waiting car came in under the same reservation, which therefore lasts until its cube has
    // left too.
    if (!m_Waiting)
        user = nullptr;
}

}  // namespace Game
