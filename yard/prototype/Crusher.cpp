/*
 * Runs the crushing of one car. Crush starts the animation and needs m_Car to be set by then.
 * SpawnCube places the cube and hands the car to Shrink, which destroys it and reports the product
 * to GameController.
 */
#include "yard/prototype/Crusher.h"

#include "engine/animation/Animator.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "yard/cars/Car.h"
#include "yard/machines/CoinFountainPFX.h"
#include "yard/machines/Cube.h"
#include "yard/prototype/GameController.h"

#include <glm/common.hpp>

namespace Game {

void Crusher::SetSpeed(float speed) {
    m_Speed = speed;
    m_Animator->SetFloat("Speed", speed);
    if (m_Car)
        m_Car->SetSpeed(speed);
}

void Crusher::AttachCar(const Ref<Car>& car) {
    m_Car = car;
    m_Car->GetSceneObject().SetParent(&GetSceneObject());
}

void Crusher::Crush() {
    m_Animator->SetFloat("Speed", m_Speed);
    m_Animator->SetTrigger("Crush");
    m_Car->Crush();
}

void Crusher::SpawnCube() {
    Vector3 place = m_Car->GetTransform().Position();
    // The cube takes x and z from the car but a fixed height, so the car's own height does not
    // matter.
    place.y = 1.2f;
    m_Cube = MakeCube(*m_CrushedCubePrefab, place, m_Car->Color());
    StartRoutine(Shrink(m_Car));
}

Routine Crusher::Shrink(Ref<Car> car) {
    car->SetAnimState(false);
    Transform& place = car->GetTransform();
    const Vector3 size = place.LocalScale();
    for (float time = 0.0f; time < 1.0f;) {
        // Three times the clock makes the shrinking last a third of a second.
        time += Current().GetClock().DeltaTime() * 3.0f;
        // The clamp keeps a long last frame from shrinking the car below a fifth of its size.
        place.SetLocalScale(glm::mix(size, size * 0.2f, glm::min(time, 1.0f)));
        co_await NextFrame();
    }
    Destroy(&car->GetSceneObject());
    m_GameController->ProcessProduct();
}

void Crusher::CoinFountain() {
    CoinFountainPFX& coins = Copy(*m_CoinFountainPFXPrefab, &m_CoinPFXPoint->GetSceneObject());
    coins.GetTransform().SetLocalScale(Vector3{0.2f});
    coins.SetValue(m_GameController->CarValue());
}

}  // namespace Game
