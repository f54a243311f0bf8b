/*
 * Implements the tree of scene objects: place among siblings, lookup by path, layer and owning
 * scene. Only a root stores its scene, so questions about the scene climb to the root first.
 * Changes that concern hooks or move an object between parents are handed to Life, while
 * reordering siblings is done here directly.
 */
#include "engine/objects/SceneObject.h"

#include "engine/base/Error.h"
#include "engine/objects/Life.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {

SceneObject::SceneObject() = default;
SceneObject::~SceneObject() = default;

void SceneObject::SetLayer(int layer, bool withChildren) {
    m_layer = layer;
    if (!withChildren)
        return;
    for (SceneObject* child : m_children)
        child->SetLayer(layer, true);
}

void SceneObject::SetActive(bool active) {
    Current().GetLife().Switch(*this, active);
}

void SceneObject::SetParent(SceneObject* parent, bool keepPlaceInWorld) {
    Runtime& runtime = Current();
    // The same parent means nothing to do, except for a parentless object that is in no scene yet:
    // it goes on and becomes a root of the active scene. A root that has a scene stays there, even
    // if another scene is active.
    if (parent == m_parent && (parent || m_scene))
        return;
    runtime.GetLife().Move(*this, parent, &runtime.GetScenes().Active(), keepPlaceInWorld);
}

std::vector<SceneObject*>& SceneObject::Siblings() const {
    if (!m_parent && !m_scene)
        throw InvalidOperation(fmt::format("\"{}\" is not in a scene", m_name));
    return m_parent ? m_parent->m_children : m_scene->m_roots;
}

int SceneObject::SiblingIndex() const {
    const auto& siblings = Siblings();
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    auto& siblings = Siblings();
    // The list contains this object, so it is never empty and the upper bound is at least 0.
    const auto place = siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    const auto now = std::find(siblings.begin(), siblings.end(), this);
    if (now == place)
        return;
    if (now < place) {
        // Shifts the objects in between by one and keeps their order. In A B C D, moving B to 3
        // gives A C D B; moving D to 1, in the other branch, gives A D B C.
        std::rotate(now, now + 1, place + 1);
    } else {
        std::rotate(place, now, now + 1);
    }
    if (!m_parent)
        return;
    // Loops over a copy, so that a hook may add or remove components of the parent.
    for (Component* component : std::vector(m_parent->m_components))
        component->ChildrenChanged();
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    for (const SceneObject* next = this; next; next = next->m_parent) {
        if (next == &other)
            return true;
    }
    return false;
}

SceneObject* SceneObject::Find(std::string_view path) const {
    const std::size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    for (SceneObject* child : m_children) {
        if (child->m_name != name)
            continue;
        if (slash == std::string_view::npos)
            return child;
        // Siblings may share a name, so a child without the rest of the path does not end the
        // search; the next one of that name is tried.
        if (SceneObject* found = child->Find(path.substr(slash + 1)))
            return found;
    }
    return nullptr;
}

std::string SceneObject::Path() const {
    return m_parent ? m_parent->Path() + "/" + m_name : m_name;
}

Scene* SceneObject::GetScene() const {
    return m_parent ? m_parent->GetScene() : m_scene;
}

Component& SceneObject::Add(const ClassInfo& type) {
    return Current().GetLife().AddComponent(*this, type);
}

SceneObject* ObjectOf(const Object* object) {
    if (const auto* component = dynamic_cast<const Component*>(object))
        return &component->GetSceneObject();
    return const_cast<SceneObject*>(dynamic_cast<const SceneObject*>(object));
}

}  // namespace Engine
