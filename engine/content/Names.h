#pragma once

#include "engine/classes/FieldType.h"

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {

class AssetObject;
class ClassInfo;
class Classes;
class Object;
class SceneObject;

// What the names in one file mean. "Hook" is any object of that name, "Crane/Hook" one below a Crane, "self"
// the one that asks. Of several that fit the nearest is meant: the one that shares most of its way from the
// root with the object that asks. So names inside a copied template mean its own objects first.
class Names {
public:
    Names(const Classes& classes, std::vector<SceneObject*> roots, std::vector<AssetObject*> assets);

    // The object, or its component, that fits the type, and the class too if there is one. An empty name
    // means the file's first one that does. Where there is none, a ContentError tells why.
    Object& Find(std::string_view name, TypeKey type, const ClassInfo* asClass, const Object* from) const;

private:
    void Look() const;  // at all names, when the first is asked for
    void Enter(SceneObject& object) const;
    SceneObject* FindObject(std::string_view name, const SceneObject* from) const;
    std::string Nearest(std::string_view name) const;
    std::string KindOf(TypeKey type, const ClassInfo* asClass) const;

    const Classes& m_classes;
    const std::vector<SceneObject*> m_roots;
    const std::vector<AssetObject*> m_assets;
    mutable bool m_looked = false;
    mutable std::unordered_multimap<std::string_view, SceneObject*> m_objects;
    mutable std::unordered_multimap<std::string_view, AssetObject*> m_named;
};

}  // namespace Engine
