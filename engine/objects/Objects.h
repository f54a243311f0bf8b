#pragma once

#include "engine/base/Maths.h"
#include "engine/classes/Classes.h"
#include "engine/objects/AssetObject.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"

#include <string>
#include <typeinfo>
#include <vector>

// Creates, finds and destroys objects of the running game.
namespace Engine {

// Creates an object below the parent, or as a root of the active scene.
SceneObject& CreateObject(std::string name, SceneObject* parent = nullptr);
// The same with a RectTransform, for objects on a canvas.
SceneObject& CreateRectObject(std::string name, SceneObject* parent = nullptr);

AssetObject& CreateAsset(const ClassInfo& type);
template <class T>
Ref<T> CreateAsset() {
    return Ref<T>(static_cast<T&>(CreateAsset(RegisteredClass(typeid(T)))));
}

// Copies a scene object or template with everything below it; the copy's name ends in "(Clone)". References
// inside the tree point into the copy, all others are kept. The copy gets the same local position below the
// parent, or the given position in the world. If it is active, its first hooks have run when this returns.
// Throws a ContentError if the author of a template has left out what its components need.
SceneObject& Copy(const SceneObject& original, SceneObject* parent = nullptr);
SceneObject& Copy(const SceneObject& original, const Vector3& position, const Quaternion& rotation,
                  SceneObject* parent = nullptr);
// Copies the fields of a single asset object; references are kept.
AssetObject& Copy(const AssetObject& original);
// Copies several assets together: references among them point to the copies.
std::vector<Ref<AssetObject>> CopyTogether(const std::vector<Ref<AssetObject>>& originals);

template <class T, class... Where>
requires std::is_base_of_v<Component, T> T& Copy(const T& original, Where&&... where) {
    SceneObject& copy =
        Copy(static_cast<const SceneObject&>(original.GetSceneObject()), std::forward<Where>(where)...);
    return *copy.Get<T>();
}
template <class T>
requires(std::is_base_of_v<AssetObject, T> &&
         !std::is_same_v<AssetObject, T>) Ref<T> Copy(const T& original) {
    return Ref<T>(static_cast<T&>(Copy(static_cast<const AssetObject&>(original))));
}

// Destroys a scene object with its tree, a component or an asset object at the end of the frame. Until then
// the object counts as alive. Null is ignored, as are objects that are already being destroyed.
void Destroy(Object* object);
template <class T, bool Keeps>
void Destroy(const Reference<T, Keeps>& reference) {
    if (reference)
        Destroy(reference.GetIdentity()->Reach());
}
// Calls the last hooks immediately. References read as null when this returns.
void DestroyNow(Object* object);

// Searches the loaded scenes, in tree order, and the objects that are kept across scenes.
std::vector<Component*> FindComponents(TypeKey type, bool withInactive = false);
template <class T>
T* FindComponent(bool withInactive = false) {
    const std::vector<Component*> all = FindComponents(KeyOf<T>(), withInactive);
    return all.empty() ? nullptr : static_cast<T*>(all.front());
}
template <class T>
std::vector<T*> FindComponents(bool withInactive = false) {
    std::vector<T*> all;
    for (Component* found : FindComponents(KeyOf<T>(), withInactive))
        all.push_back(static_cast<T*>(found));
    return all;
}

}  // namespace Engine
