/*
 * Keeps the stock of a car's materials and passes changes of its movement on to its rigid body,
 * joint, obstacle and animator. Each lot counts what it held, what was collected and what is
 * reserved; a part is normally reserved, then either released or extracted, and extraction turns
 * the reservation into a collected part. Most queries go through Find, which picks the lot in use,
 * while the totals add up all lots of a material. The object itself and its visible model are
 * separate, so that the car can be at its new place while the model still glides there.
 */
#include "yard/cars/Car.h"

#include "engine/animation/Animator.h"
#include "engine/drawing/Renderer.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Layers.h"
#include "engine/objects/Objects.h"
#include "engine/paths/Obstacle.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/HingeJoint.h"
#include "engine/physics/RigidBody.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/cars/HeroCamera.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/tools/ExtensionMethods.h"

#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>

namespace Game {
namespace {

constexpr float RestingDrag = 1000000.0f;
constexpr float GlideTime = 2.0f;

// Reserved parts still count as left, because they are in the car until they are extracted.
bool HasLeft(const Car::MaterialResource& resource) {
    return resource.collected < resource.quantity;
}

}  // namespace

void Car::Init(IdleGameManager& gameManager, int i, const Colour& color) {
    m_GameManager = gameManager;
    index = i;
    SetSpeed(1.0f);
    // A car with a defined colour ignores the one passed in.
    SetMaterial(m_DefinedColor ? m_Color : color);
    for (BoxCollider* collider : GetSceneObject().AllBelow<BoxCollider>(true))
        collider->GetSceneObject().SetLayer(LayerOf("Car"));
    // The stock is generated once. Another Init sets the index, speed and colour again but keeps
    // the parts already collected.
    if (!m_Initialised)
        m_MaterialResources = gameManager.GenerateCarResources();
    m_Initialised = true;
}

// ---- Movement

void Car::SetMaterial(const Colour& color) {
    m_Color = ExtensionMethods::ToAlpha(color, 1.0f);
    for (const Ref<Renderer>& renderer : m_Renderers) {
        // A renderer with a single material is painted in slot 0, one with several in slot 1.
        if (renderer)
            renderer->SetColour(m_Color, renderer->MaterialCount() == 1 ? 0 : 1);
    }
}

// The speed is remembered even without an animator, and Crush sends it again.
void Car::SetSpeed(float speed) {
    m_Speed = speed;
    if (m_Animator)
        m_Animator->SetFloat("Speed", speed);
}

bool Car::Kinematic() const {
    return m_Rigidbody->IsKinematic();
}

void Car::SetKinematic(bool kinematic) {
    m_Rigidbody->SetKinematic(kinematic);
}

// A car without an obstacle reports false, and turning it on then does nothing.
bool Car::NavMeshObstacle() const {
    return m_NavMeshObstacle && m_NavMeshObstacle->IsTurnedOn();
}

void Car::SetNavMeshObstacle(bool enabled) {
    if (m_NavMeshObstacle)
        m_NavMeshObstacle->Turn(enabled);
}

bool Car::AnimState() const {
    return m_Animator && m_Animator->IsTurnedOn();
}

void Car::SetAnimState(bool enabled) {
    if (m_Animator)
        m_Animator->Turn(enabled);
}

void Car::SetDrag() {
    m_Rigidbody->SetDrag(RestingDrag);
    m_Rigidbody->SetAngularDrag(RestingDrag);
}

// Must come before RemoveJoint, which destroys the joint for good.
void Car::ConnectJoint(RigidBody& hook) {
    m_Joint->Turn(true);
    m_Joint->Connect(&hook);
}

// Leaves the car standing by itself: other movers have to go around it, and its animation stops
// until Crush turns the animator on again.
void Car::RemoveJoint() {
    DestroyNow(m_Joint.Get());
    SetNavMeshObstacle(true);
    SetAnimState(false);
}

void Car::Sleep() {
    SetKinematic(true);
}

void Car::Sleep(float delay) {
    // Called by name, so the text must match the method registered with CALLS in the header.
    CallLater("FallAsleep", delay);
}

void Car::Wake() {
    SetKinematic(false);
}

// The animator may be off since RemoveJoint, so it is turned on before it gets the speed and the
// trigger.
void Car::Crush() {
    SetAnimState(true);
    if (!m_Animator)
        return;
    m_Animator->SetFloat("Speed", m_Speed);
    m_Animator->SetTrigger("Crush");
}

void Car::LateFrame() {
    if (!m_Rigidbody)
        return;
    // Prevents it from rolling on the hook.
    Vector3 spin = m_Rigidbody->AngularVelocity();
    // Only the spin about z is removed; the other two axes keep theirs, so the car can still
    // swing.
    spin.z = 0.0f;
    m_Rigidbody->SetAngularVelocity(spin);
}

void Car::GlideTo(const Transform& place) {
    // The model's pose has to be read before SetPose, because the model hangs below this object
    // and moves along with it.
    const Transform& seen = m_VehicleRoot->GetTransform();
    const Vector3 position = seen.Position();
    const Quaternion rotation = seen.Rotation();
    GetTransform().SetPose(place.Position(), place.Rotation());
    StartRoutine(Glide(position, rotation));
}

// Moves sideways first, away from whatever brought it, then rotates and lowers.
Routine Car::Glide(Vector3 position, Quaternion rotation) {
    Transform& seen = m_VehicleRoot->GetTransform();
    // Expresses the old pose relative to the new place. The first pass, with a share of 0,
    // therefore shows the model where it was, and the way to zero ends at the new place.
    const Vector3 fromPlace = GetTransform().ToLocal(position);
    const Quaternion fromTurn = GetTransform().RotationToLocal(rotation);
    for (float time = 0.0f, share = 0.0f; share < 1.0f; time += Current().GetClock().DeltaTime()) {
        share = std::min(time / GlideTime, 1.0f);
        // The three phases overlap. After 1 second of 2, the share is 0.5: the sideways way is 80
        // percent done, the turn 10 percent, and the lowering is about to begin. Sideways ends at
        // 1.4 seconds and the turn at 1.8.
        const float away = glm::smoothstep(0.0f, 0.7f, share), turned = glm::smoothstep(0.4f, 0.9f, share),
                    down = glm::smoothstep(0.5f, 1.0f, share);
        seen.SetLocalPosition({glm::mix(fromPlace.x, 0.0f, away), glm::mix(fromPlace.y, 0.0f, down),
                               glm::mix(fromPlace.z, 0.0f, away)});
        seen.SetLocalRotation(glm::slerp(fromTurn, NoTurn, turned));
        co_await NextFrame();
    }
}

Ref<Texture> Car::Capture() {
    m_VehicleRoot->SetLayer(ExtensionMethods::ToLayer(m_VehicleLayer), true);
    // The camera is a temporary copy, destroyed once the picture is taken. Both the prefab and the
    // camera point must be set.
    HeroCamera& camera = Copy(*m_HeroCameraPrefab);
    Ref<Texture> picture = camera.Capture(*m_HeroCameraPoint);
    Destroy(&camera.GetSceneObject());
    m_VehicleRoot->SetLayer(0, true);
    return picture;
}

// ---- Materials

// A car may have two lots of one material. The first is used up before the second.
Car::MaterialResource* Car::Find(const RawMaterialObject& material) {
    // Moves on only while the lot found so far is used up. With lots of 3 of 3 and 1 of 4
    // collected, it returns the second. If all are used up it returns the last one, so callers
    // still have to check HasLeft; null means that the car has no such material.
    MaterialResource* found = nullptr;
    for (MaterialResource& resource : m_MaterialResources) {
        if (resource.material == &material && (!found || !HasLeft(*found)))
            found = &resource;
    }
    return found;
}

const Car::MaterialResource* Car::Find(const RawMaterialObject& material) const {
    // The search changes nothing itself, so the const version can share it.
    return const_cast<Car*>(this)->Find(material);
}

bool Car::GetAvailableNonReservedParts(std::vector<Ref<RawMaterialObject>>& availableMaterials) const {
    for (const MaterialResource& resource : m_MaterialResources) {
        // With a quantity of 5, 2 collected and 3 reserved, nothing is free. Two lots with free
        // parts add their material twice.
        if (resource.collected + resource.reserved < resource.quantity)
            availableMaterials.push_back(resource.material);
    }
    return !availableMaterials.empty();
}

bool Car::HasPartsToExtract(const RawMaterialObject& partType) const {
    const MaterialResource* resource = Find(partType);
    return resource && HasLeft(*resource);
}

bool Car::HasPartsToExtract() const {
    return std::ranges::any_of(m_MaterialResources, [&](const MaterialResource& resource) {
        // A material without a station counts as extractable; only a locked station rules it out.
        // This needs the manager from Init.
        const ExtractionStation* station =
            m_GameManager->dataManager->GetExtractionStation(resource.material->materialType);
        return HasLeft(resource) && !(station && station->Locked());
    });
}

// Uses the same search as ExtractMaterial, so both work on the lot in use. It does not compare
// with the quantity; GetAvailableNonReservedParts tells what is free.
void Car::ReservePart(const RawMaterialObject& partType) {
    if (MaterialResource* resource = Find(partType))
        ++resource->reserved;
}

void Car::ReleasePart(const RawMaterialObject& partType) {
    for (MaterialResource& resource : m_MaterialResources) {
        // Looks for a lot that has a reservation instead of using Find, which may have moved on to
        // another lot. The count is not taken below zero here.
        if (resource.material == &partType && resource.reserved > 0) {
            --resource.reserved;
            return;
        }
    }
}

int Car::GetNonReservedPartsCount(MaterialType partType) const {
    for (const MaterialResource& resource : m_MaterialResources) {
        if (resource.material->materialType == partType)
            return resource.quantity - resource.reserved;
    }
    return 0;
}

// Returns the template even when all its parts are used up.
RawMaterialObject* Car::PartPrototype(const RawMaterialObject& partType) const {
    const MaterialResource* resource = Find(partType);
    return resource ? resource->material.Get() : nullptr;
}

// Adds up all lots, unlike Find. Lots of 3 of 3 and 1 of 4 give 4 extracted, and
// RemainingPartsCount gives 3.
int Car::ExtractedPartsCount(const RawMaterialObject& partType) const {
    int count = 0;
    for (const MaterialResource& resource : m_MaterialResources)
        count += resource.material == &partType ? resource.collected : 0;
    return count;
}

int Car::RemainingPartsCount(const RawMaterialObject& partType) const {
    int count = 0;
    for (const MaterialResource& resource : m_MaterialResources)
        count += resource.material == &partType ? resource.quantity - resource.collected : 0;
    return count;
}

RawMaterialObject* Car::ExtractMaterial(const RawMaterialObject& material, bool createGameObject) {
    MaterialResource* resource = Find(material);
    if (!resource || !HasLeft(*resource))
        return nullptr;
    // Each extraction uses up one reservation, so ReservePart has to come first. Going from 2
    // collected and 1 reserved to 3 and 0 keeps the sum at 3, and the number of free parts does
    // not change.
    ++resource->collected;
    --resource->reserved;
    return createGameObject ? &Copy(material) : nullptr;
}

// Asking for more than is left is harmless to the counts: the surplus calls find nothing and
// return.
void Car::ExtractParts(const RawMaterialObject& material, int numberOfParts) {
    for (int part = 0; part < numberOfParts; ++part)
        ExtractMaterial(material, false);
}

Transform* Car::NextExtract(const RawMaterialObject& partType) const {
    const MaterialResource* resource = Find(partType);
    // The model may show fewer positions than the lot has parts. With 3 positions, the fourth part
    // and later ones get null.
    if (!resource || !HasLeft(*resource) ||
        static_cast<int>(resource->gameObjects.size()) <= resource->collected)
        return nullptr;
    // Picks among all positions of the lot, so the same one can come up again.
    return &ExtensionMethods::Random(resource->gameObjects)->GetTransform();
}

// The index refers to the lot that Find returns, so it means another position once the first lot
// is used up. An index out of range gives null.
Transform* Car::GetExtractAtIndex(const RawMaterialObject& material, int index) const {
    const MaterialResource* resource = Find(material);
    const bool isThere = resource && index >= 0 && index < static_cast<int>(resource->gameObjects.size());
    return isThere ? &resource->gameObjects[static_cast<std::size_t>(index)]->GetTransform() : nullptr;
}

}  // namespace Game
