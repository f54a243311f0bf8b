#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Ref.h"
#include "idle/pool/IPooledObject.h"

#include <vector>

namespace Engine {
class SceneObject;
}

namespace Template {

// Keeps inactive copies of templates, so that frequent short effects do not create new objects. The root of
// such a template needs a component that implements IPooledObject. Return a copy with Recycle.
class Pool {
public:
    // Makes sure that at least this many inactive copies exist.
    static void Precache(const SceneObject& prefab, int number);

    // Returns an active copy: the one that has been in the pool longest, or a new one. Throws when the
    // template has no T.
    template <class T>
    static T& GetObject(const SceneObject& prefab, SceneObject* parent,
                        const Vector3& position = Vector3(0.0f), const Quaternion& rotation = NoTurn) {
        return dynamic_cast<T&>(Take(prefab, parent, position, rotation));
    }
    static void Recycle(IPooledObject& instance);

private:
    struct PoolList {
        std::vector<Ref<IPooledObject>> list;  // inactive ones, oldest first
        Ref<SceneObject> root;                 // their parent
    };
    struct Lists;
    static PoolList& GetList(const SceneObject& prefab);
    static IPooledObject& Take(const SceneObject& prefab, SceneObject* parent, const Vector3& position,
                               const Quaternion& rotation);
};

}  // namespace Template
