#pragma once

#include "core/EngineBehaviour.h"
#include "core/Namespaces.h"
#include "engine/running/Routine.h"
#include "idle/items/MaterialType.h"

#include <string>
#include <vector>

namespace Engine {
class Animator;
class HingeJoint;
class Obstacle;
class Renderer;
class RigidBody;
class Texture;
}  // namespace Engine

namespace Template {
class RawMaterialObject;
}

namespace Game {

class HeroCamera;
class IdleGameManager;

// A car in the yard with the materials that can be taken out of it. The machine that carries it sets its mode
// of movement: hanging on a hook, at rest, or following the machine.
class Car : public EngineBehaviour {
public:
    struct MaterialResource {
        Ref<RawMaterialObject> material;  // the item's template
        int quantity = 0;
        int collected = 0;
        int reserved = 0;                           // reserved by workers
        std::vector<Ref<SceneObject>> gameObjects;  // its positions on the model; may be empty
        RECORD(material, quantity, collected, reserved, gameObjects)
    };

    int index = 0;       // its model's index in the registry's list of vehicles
    bool scrap = false;  // the forklift will take it away, so nobody may work on it any more

    void Init(IdleGameManager& gameManager, int i, const Colour& color);

    // ---- Movement

    const Colour& Color() const { return m_Color; }
    void SetMaterial(const Colour& color);
    float Speed() const { return m_Speed; }  // of its animation
    void SetSpeed(float speed);
    bool Kinematic() const;
    void SetKinematic(bool kinematic);
    bool NavMeshObstacle() const;
    void SetNavMeshObstacle(bool enabled);
    bool AnimState() const;
    void SetAnimState(bool enabled);
    const Ref<Animator>& GetAnimator() const { return m_Animator; }

    void SetDrag();  // stops it completely
    void ConnectJoint(RigidBody& hook);
    void RemoveJoint();
    void Sleep();
    void Sleep(float delay);
    void Wake();
    void Crush();
    // Moves it there immediately, while the visible model follows smoothly.
    void GlideTo(const Transform& place);
    Ref<Texture> Capture();  // a picture of it

    // ---- Materials, identified by their template

    std::vector<MaterialResource>& MaterialResources() { return m_MaterialResources; }
    // Adds everything that is neither extracted nor reserved. Returns false if the list is still empty.
    bool GetAvailableNonReservedParts(std::vector<Ref<RawMaterialObject>>& availableMaterials) const;
    bool HasPartsToExtract(const RawMaterialObject& partType) const;
    bool HasPartsToExtract() const;  // for any unlocked station
    void ReservePart(const RawMaterialObject& partType);
    void ReleasePart(const RawMaterialObject& partType);
    int GetNonReservedPartsCount(MaterialType partType) const;
    RawMaterialObject* PartPrototype(const RawMaterialObject& partType) const;
    int ExtractedPartsCount(const RawMaterialObject& partType) const;
    int RemainingPartsCount(const RawMaterialObject& partType) const;
    // Returns a new unit; null when none is left, or when no object was requested.
    RawMaterialObject* ExtractMaterial(const RawMaterialObject& material, bool createGameObject = true);
    void ExtractParts(const RawMaterialObject& material, int numberOfParts);
    Transform* NextExtract(const RawMaterialObject& partType) const;
    Transform* GetExtractAtIndex(const RawMaterialObject& material, int index) const;

protected:
    void LateFrame() override;

private:
    FIELDS(EngineBehaviour, displayName, m_DefinedColor, m_Color, m_Renderers, m_Animator, m_Joint,
           m_Rigidbody, m_NavMeshObstacle, m_HeroCameraPoint, m_HeroCameraPrefab, m_VehicleRoot,
           m_VehicleLayer, m_MaterialResources)
    NEEDS(m_Joint, m_Rigidbody, m_VehicleRoot)
    CALLS(FallAsleep)
    void FallAsleep() { Sleep(); }

    Routine Glide(Vector3 position, Quaternion rotation);
    MaterialResource* Find(const RawMaterialObject& material);
    const MaterialResource* Find(const RawMaterialObject& material) const;

    std::string displayName;
    bool m_DefinedColor = false;  // uses the template's colour
    Colour m_Color{1.0f};
    std::vector<Ref<Renderer>> m_Renderers;  // the painted parts
    Ref<Animator> m_Animator;
    Ref<HingeJoint> m_Joint;
    Ref<RigidBody> m_Rigidbody;
    Ref<Obstacle> m_NavMeshObstacle;
    Ref<Transform> m_HeroCameraPoint;
    Ref<HeroCamera> m_HeroCameraPrefab;
    Ref<SceneObject> m_VehicleRoot;
    LayerMask m_VehicleLayer;
    std::vector<MaterialResource> m_MaterialResources;

    Ref<IdleGameManager> m_GameManager;
    float m_Speed = 0.5f;
    bool m_Initialised = false;
};

}  // namespace Game
