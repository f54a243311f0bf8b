/*
 * Finds components by class on one object, below it or above it. All lookups go through CastTo,
 * which remembers for each class of component whether and where it contains a T, and they skip
 * components that are no longer alive. The searches below go depth first in sibling order, so
 * GetBelow returns what AllBelow would list first.
 */
#pragma once

#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <typeinfo>

// The template functions of SceneObject that find components by class.
namespace Engine {

// Lets Add turn T into its ClassInfo without including the headers of the running game.
const ClassInfo& RegisteredClass(const std::type_info& type);

// Casts the component to T; null when it is not one. The offset between the two is the same for all objects
// of a class, so it is cached: layout and input do this thousands of times per frame.
template <class T>
T* CastTo(Component* component) {
    // The remembered answer for one class of component. A miss is stored as well, and it needs its
    // own flag, because an offset of 0 is also a valid match.
    struct Known {
        const std::type_info* type = nullptr;
        std::ptrdiff_t offset = 0;
        bool is = false;
    };
    // One table per T and thread, so no lock is needed.
    static thread_local std::array<Known, 64> all;
    const std::type_info& type = typeid(*component);
    // Two classes may share a slot. The later one then replaces the earlier, which costs another
    // dynamic_cast but never gives a wrong answer, since the class is compared first.
    Known& known = all[reinterpret_cast<std::uintptr_t>(&type) / alignof(std::type_info) % all.size()];
    if (known.type != &type) {
        T* const found = dynamic_cast<T*>(component);
        const auto place = [](auto* pointer) { return reinterpret_cast<char*>(pointer); };
        known = {&type, found ? place(found) - place(component) : 0, found != nullptr};
    }
    return known.is ? reinterpret_cast<T*>(reinterpret_cast<char*>(component) + known.offset) : nullptr;
}

template <class T>
T* SceneObject::Get() const {
    for (Component* component : m_components) {
        if (T* found = CastTo<T>(component); found && component->IsAlive())
            return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::All() const {
    std::vector<T*> all;
    for (Component* component : m_components) {
        if (T* found = CastTo<T>(component); found && component->IsAlive())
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
        // The start was checked with everything above it, so from here down each object's own
        // switch is enough.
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
        // Pushed in reverse, because the last one pushed is visited first. With children A and B,
        // and C below A, the order is this object, A, C, B.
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
