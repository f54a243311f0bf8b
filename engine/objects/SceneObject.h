#pragma once

#include "engine/objects/Object.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class ClassInfo;
class Component;
class Scene;
class Transform;

// A named object in a scene or template, with a transform, an active switch and components. It owns its
// components and children.
class SceneObject final : public Object {
public:
    ~SceneObject() override;

    const std::string& ObjectName() const override { return m_name; }
    const std::string& Name() const { return m_name; }
    void SetName(std::string name) { m_name = std::move(name); }
    const std::string& Tag() const { return m_tag; }
    void SetTag(std::string tag) { m_tag = std::move(tag); }
    int Layer() const { return m_layer; }
    void SetLayer(int layer, bool withChildren = false);

    // IsActive is its own switch; IsActiveInTree also considers everything above it. SetActive calls the
    // hooks of the whole tree below before it returns.
    bool IsActive() const { return m_active; }
    bool IsActiveInTree() const { return m_activeInTree; }
    void SetActive(bool active);

    Transform& GetTransform() const { return *m_transform; }

    SceneObject* Parent() const { return m_parent; }
    const std::vector<SceneObject*>& Children() const { return m_children; }
    // Null makes it a root of the active scene. Keeps either the world position or the local one.
    void SetParent(SceneObject* parent, bool keepPlaceInWorld = true);
    int SiblingIndex() const;
    void SetSiblingIndex(int index);               // clamped to the last position
    bool IsBelow(const SceneObject& other) const;  // true for itself too
    // "Boom/Hook", relative to this object; null when missing.
    SceneObject* Find(std::string_view path) const;
    std::string Path() const;  // starts at its root

    // Null for objects of a template.
    Scene* GetScene() const;

    // Finds a component by class, base class or interface. GetBelow and GetAbove include the object itself;
    // GetBelow searches depth first and skips inactive objects unless told otherwise.
    template <class T>
    T* Get() const;
    template <class T>
    std::vector<T*> All() const;
    template <class T>
    T* GetBelow(bool withInactive = false) const;
    template <class T>
    std::vector<T*> AllBelow(bool withInactive = false) const;
    template <class T>
    T* GetAbove() const;

    // On an active object, the component's first hooks have run when this returns.
    template <class T>
    T& Add();
    Component& Add(const ClassInfo& type);
    const std::vector<Component*>& Components() const { return m_components; }

private:
    friend class ClassInfo;
    friend class Classes;
    friend class Component;
    friend class Life;
    friend class Scene;
    friend class Scenes;
    FIELDS(Object, m_name, m_tag, m_layer, m_active)

    SceneObject();
    std::vector<SceneObject*>& Siblings() const;  // including itself

    std::string m_name = "Object";
    std::string m_tag;
    std::int32_t m_layer = 0;
    bool m_active = true;
    bool m_activeInTree = false;
    SceneObject* m_parent = nullptr;
    Scene* m_scene = nullptr;  // set for roots only
    Transform* m_transform = nullptr;
    std::vector<SceneObject*> m_children;
    std::vector<Component*> m_components;  // the transform comes first
};

// The object itself, or the one that has this component; null for an asset object.
SceneObject* ObjectOf(const Object* object);

}  // namespace Engine

#include "engine/objects/SceneObjectLookups.h"
