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

// Resolves the names in one file. "Hook" is any object of that name, "Crane/Hook" one below a Crane, "self"
// the referring object. If several match, the one closest in the tree to the referring object is chosen, so
// that names inside a copied template mean its own objects first.
class Names {
public:
    Names(const Classes& classes, std::vector<SceneObject*> roots, std::vector<AssetObject*> assets);

    // Finds the object or component that has the required type, and class if given. An empty name means the
    // first match in the file. Throws a ContentError with the reason when there is no match.
    Object& Find(std::string_view name, TypeKey type, const ClassInfo* asClass, const Object* from) const;

private:
    void Look() const;  // builds the index on the first request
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
