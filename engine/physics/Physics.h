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
    Vector3 normal{0.0f};  // of length 1, out of what was hit
    float distance = 0.0f;
    Collider* collider = nullptr;
    SceneObject* object = nullptr;  // that holds the collider
};

// Colliders, rays, rigid bodies and joints.
class Physics {
public:
    explicit Physics(Runtime& runtime);
    ~Physics();

    // What the ray hits first in the given layers. It sees every object where it stands now, also when it has
    // been moved a line before. Colliders that the ray begins in are not hit.
    std::optional<RayHit> Cast(const Ray& ray, LayerMask layers = AllLayers,
                               float length = std::numeric_limits<float>::infinity(),
                               bool withTriggers = true);

    const std::vector<Collider*>& Colliders() const;  // that are turned on

    void Step(float seconds);
    void EndSteps(float rest);  // the frame is so much later than its last step
    // Shows what hangs on something that code has moved where it hangs now. Steps and frames differ in
    // length: without this it would tremble.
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
