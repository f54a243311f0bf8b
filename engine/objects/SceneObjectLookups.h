#pragma once

#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

// The look-ups of SceneObject by class.
namespace Engine {

const ClassInfo& RegisteredClass(const std::type_info& type);

template <class T>
T* SceneObject::Get() const {
    for (Component* component : m_components) {
        if (T* found = dynamic_cast<T*>(component); found && component->IsAlive())
            return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::All() const {
    std::vector<T*> all;
    for (Component* component : m_components) {
        if (T* found = dynamic_cast<T*>(component); found && component->IsAlive())
            all.push_back(found);
    }
    return all;
}

template <class T>
T* SceneObject::GetBelow(bool withInactive) const {
    if (!withInactive && !m_activeInTree)
        return nullptr;
    if (T* found = Get<T>())
        return found;
    for (const SceneObject* child : m_children) {
        if (!withInactive && !child->m_active)
            continue;
        if (T* found = child->GetBelow<T>(withInactive))
            return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::AllBelow(bool withInactive) const {
    std::vector<T*> all;
    if (!withInactive && !m_activeInTree)
        return all;
    std::vector<const SceneObject*> open{this};
    while (!open.empty()) {
        const SceneObject* next = open.back();
        open.pop_back();
        for (T* found : next->All<T>())
            all.push_back(found);
        for (auto child = next->m_children.rbegin(); child != next->m_children.rend(); ++child) {
            if (withInactive || (*child)->m_active)
                open.push_back(*child);
        }
    }
    return all;
}

template <class T>
T* SceneObject::GetAbove() const {
    for (const SceneObject* next = this; next; next = next->m_parent) {
        if (T* found = next->Get<T>())
            return found;
    }
    return nullptr;
}

template <class T>
T& SceneObject::Add() {
    return static_cast<T&>(Add(RegisteredClass(typeid(T))));
}

}  // namespace Engine
