/*
 * Runs an endless cycle of two routines. Deliver waits for the crusher once per cube slot and then
 * starts CollectCubes, which drives the forklift to the filled slots and starts Deliver again.
 * They share m_CubeIndex, which GetCubeSlot raises and CollectCubes counts back to zero. The cycle
 * starts from Initialise or, without a game manager, from DelayedStart.
 */
#include "yard/prototype/GameController.h"

#include "engine/drawing/Material.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "yard/cars/Car.h"
#include "yard/game/IdleGameManager.h"
#include "yard/prototype/Crusher.h"
#include "yard/tools/ExtensionMethods.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>

namespace Game {

void GameController::Initialise(IdleGameManager& gameManager) {
    // This must be set before DelayedStart runs, which would otherwise start a second Deliver.
    m_GameManager = gameManager;
    SetCrusherSpeed(static_cast<float>(gameManager.ProcessingRateMultiplier()));
    StartRoutine(Deliver());
}

// It was not initialised by a game manager, so it runs without payments.
void GameController::DelayedStart() {
    if (!m_GameManager)
        StartRoutine(Deliver());
}

void GameController::SetCrusherSpeed(float speed) {
    m_CrusherSpeed = speed;
    m_Crusher->SetSpeed(speed);
}

int GameController::CarValue() const {
    // Without a game manager a car is worth a fixed 200.
    return m_GameManager ? static_cast<int>(m_GameManager->ProductValue()) : 200;
}

void GameController::ProcessProduct() {
    if (m_GameManager)
        m_GameManager->ProcessProduct(1, nullptr, 0);
}

Ref<Material> GameController::GetRandomCarMaterial() const {
    return ExtensionMethods::Random(m_CarMaterials);
}

Colour GameController::GetColor(const Ref<Material>& material) const {
    // The material's position selects the colour, so both lists must have the same order, and at()
    // throws if there are fewer colours than materials.
    return m_CubeColors.at(static_cast<std::size_t>(ExtensionMethods::IndexOf(m_CarMaterials, material)));
}

Transform* GameController::GetCubeSlot() {
    // Returns the slot at the old index and then counts it as filled. With 2 waiting cubes it
    // returns slot 2 and the index becomes 3. Beyond the last slot at() throws.
    return m_CubeSlots.at(static_cast<std::size_t>(m_CubeIndex++)).Get();
}

Car& GameController::CreateCar() {
    return Copy(*m_CarPrefab);
}

void GameController::TransferCarToCrusher() {
    m_Crusher->Crush();
}

void GameController::Collect() {
    StartRoutine(CollectCubes());
}

Routine GameController::Deliver() {
    m_Crusher->SetSpeed(m_CrusherSpeed);
    for (std::size_t slot = 0; slot < m_CubeSlots.size(); ++slot) {
        // Clearing the flag first makes the loop wait for a new signal and ignore one left from
        // before.
        m_Crusher->ready = false;
        while (!m_Crusher->ready)
            co_await NextFrame();
        m_Crusher->ready = false;
    }
    Collect();
}

Routine GameController::CollectCubes() {
    m_FLLight->SetActive(true);
    const Vector3 down{0.0f, m_FLDownHeight, 0.0f}, up{0.0f, m_FLUpHeight, 0.0f};
    // Slots are emptied from the last filled one down, and the index drops after the cube is gone,
    // so CubeIndex still counts a cube that is being carried.
    for (; m_CubeIndex > 0; --m_CubeIndex) {
        m_ForkliftFork->SetLocalPosition(down);
        const Vector3 home = m_Forklift->Position();
        const Ref<Transform> slot = m_CubeSlots.at(static_cast<std::size_t>(m_CubeIndex - 1));
        // The factor sets the height to zero, so the forklift stays on the ground whatever the
        // slot's height.
        co_await Drive(slot->Position() * Vector3{1.0f, 0.0f, 1.0f});

        // The loop works on a copy of the list, because SetParent takes children away from the
        // slot.
        const std::vector<SceneObject*> cubes = slot->GetSceneObject().Children();
        for (SceneObject* cube : cubes)
            cube->SetParent(&m_FLCarryPoint->GetSceneObject());
        for (float time = 0.0f; time < 1.0f;) {
            time += Current().GetClock().DeltaTime();
            m_ForkliftFork->SetLocalPosition(glm::mix(down, up, std::min(time, 1.0f)));
            co_await NextFrame();
        }

        co_await Drive(home);
        ExtensionMethods::DestroyChildren(*m_FLCarryPoint);
        m_ForkliftFork->SetLocalPosition(down);
        co_await NextFrame();
    }
    m_FLLight->SetActive(false);
    StartRoutine(Deliver());
}

Routine GameController::Drive(Vector3 destination) {
    const Vector3 start = m_Forklift->Position();
    // The share of the way covered per second. At speed 1 a distance of 40 gives 20 / 40 = 0.5, so
    // the drive takes two seconds. The lower limit prevents a division by zero when the forklift
    // is already there.
    const float pace = m_ForkliftSpeed * 20.0f / std::max(glm::distance(start, destination), 0.01f);
    for (float share = 0.0f; share < 1.0f;) {
        share += Current().GetClock().DeltaTime() * pace;
        m_Forklift->SetPosition(glm::mix(start, destination, std::min(share, 1.0f)));
        co_await NextFrame();
    }
}

}  // namespace Game
