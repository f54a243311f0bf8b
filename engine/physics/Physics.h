#pragma once

#include "engine/base/Maths.h"

#include <limits>
#include <memory>
#include <optional>
#include <vector>

namespace Engine {

class Collider;
class HingeJoint;
class RigidBody;
class Runtime;
class SceneObject;

struct RayHit {
    Vector3 point{0.0f};
    Vector3 normal{0.0f};  // normalised, pointing away from the surface
    float distance = 0.0f;
    Collider* collider = nullptr;
    SceneObject* object = nullptr;  // the collider's object
};

// Colliders, raycasts, rigid bodies and joints.
class Physics {
public:
    explicit Physics(Runtime& runtime);
    ~Physics();

    // Returns the first hit in the given layers. It uses the current position of every object, even if it has
    // just been moved. Colliders that contain the ray's origin are ignored.
    std::optional<RayHit> Cast(const Ray& ray, LayerMask layers = AllLayers,
                               float length = std::numeric_limits<float>::infinity(),
                               bool withTriggers = true);

    const std::vector<Collider*>& Colliders() const;  // all that are turned on

    void Step(float seconds);
    void EndSteps(float rest);  // `rest` is the time between the last physics step and the frame
    // Moves bodies that hang on an object moved by code along with it. Frames and physics steps differ in
    // length, so they would jitter otherwise.
    void ShowHanging();

private:
    friend class Collider;
    friend class HingeJoint;
    friend class RigidBody;
    struct World;

    Runtime& m_runtime;
    std::unique_ptr<World> m_world;
    float m_rest = 0.0f;
};

}  // namespace Engine
