#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Ref.h"
#include "idle/pool/IPooledObject.h"

#include <cstdint>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Template {

// Keeps inactive copies of templates, so that short effects can be shown again and again without new objects.
// The root of such a template has a component that implements IPooledObject. A copy that is handed out comes
// back by Recycle.
class Pool {
public:
    // Has at least so many idle copies ready.
    static void Precache(const SceneObject& prefab, int number);

    // An active copy: the one that has been idle longest, else a new one. An error when the template has no
    // T.
    template <class T>
    static T& GetObject(const SceneObject& prefab, SceneObject* parent,
                        const Vector3& position = Vector3(0.0f), const Quaternion& rotation = NoTurn) {
        return dynamic_cast<T&>(Take(prefab, parent, position, rotation));
    }
    static void Recycle(IPooledObject& instance);

private:
    struct PoolList {
        std::vector<Ref<IPooledObject>> list;  // idle, the oldest first
        Ref<SceneObject> root;                 // above them
    };
    struct Lists;
    static PoolList& GetList(const SceneObject& prefab);
    static IPooledObject& Take(const SceneObject& prefab, SceneObject* parent, const Vector3& position,
                               const Quaternion& rotation);
};

}  // namespace Template
