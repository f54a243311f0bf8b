/*
 * Finds the object that a reference in content means, given its name, the type that is needed and
 * the place where the reference stands. Find sends an empty name to the first object that fits;
 * otherwise it looks among the scene objects first and then among the assets. Both are indexed
 * once by Look, which has to run before FindObject and Nearest because these read only the
 * indexes. Failures are thrown as a ContentError.
 */
#include "engine/content/Names.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/base/Text.h"
#include "engine/objects/Objects.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

std::string Named(std::string_view name) {  // as written in references
    return "\"#" + std::string(name) + "\"";
}

// Removes and returns the last part of "Stations/Crane/Hook".
std::string_view TakeLast(std::string_view& path) {
    const std::size_t slash = path.rfind('/');
    const std::string_view last = path.substr(slash + 1);  // npos + 1 is 0
    path = slash == std::string_view::npos ? std::string_view() : path.substr(0, slash);
    return last;
}

bool StandsBelow(const SceneObject& object, std::string_view path) {
    // Climbs from the parent while taking names off the end of the path. For a Hook and
    // "Stations/Crane", the parent must be Crane and its parent Stations. The path may start below
    // the root, but running out of parents before it is used up is a failure.
    const SceneObject* above = object.Parent();
    for (; above && !path.empty(); above = above->Parent()) {
        if (above->Name() != TakeLast(path))
            return false;
    }
    return path.empty();
}

std::vector<const SceneObject*> WayTo(const SceneObject* object) {
    std::vector<const SceneObject*> way;
    for (; object; object = object->Parent())
        way.push_back(object);
    // Put with the root first, so that FindObject can compare two ways from their common start.
    // The object itself is the last entry, and null gives an empty way.
    std::reverse(way.begin(), way.end());
    return way;
}

bool Fits(const Object& object, TypeKey type, const ClassInfo* asClass) {
    return object.GetClass().Is(type) && (!asClass || object.GetClass().Is(asClass->Key()));
}

// The object itself comes before its components, and the first component that fits wins.
Object* Fitting(SceneObject& object, TypeKey type, const ClassInfo* asClass) {
    if (Fits(object, type, asClass))
        return &object;
    for (Component* component : object.Components()) {
        if (Fits(*component, type, asClass))
            return component;
    }
    return nullptr;
}

}  // namespace

Names::Names(const Classes& classes, std::vector<SceneObject*> roots, std::vector<AssetObject*> assets)
    : m_classes(classes), m_roots(std::move(roots)), m_assets(std::move(assets)) {}

void Names::Look() const {
    // The scene is walked only once, at the first search by name. Objects that are added or
    // renamed afterwards are not entered again.
    if (std::exchange(m_looked, true))
        return;
    for (SceneObject* root : m_roots)
        Enter(*root);
    for (AssetObject* asset : m_assets)
        m_named.emplace(asset->ObjectName(), asset);
}

void Names::Enter(SceneObject& object) const {
    m_objects.emplace(object.Name(), &object);
    for (SceneObject* child : object.Children())
        Enter(*child);
}

Object& Names::Find(std::string_view name, TypeKey type, const ClassInfo* asClass, const Object* from) const {
    if (name.empty()) {
        // Only the roots and their components are considered here, not the children.
        for (SceneObject* root : m_roots) {
            if (Object* found = Fitting(*root, type, asClass))
                return *found;
        }
        for (AssetObject* asset : m_assets) {
            if (Fits(*asset, type, asClass))
                return *asset;
        }
        throw ContentError(fmt::format("has no {}", KindOf(type, asClass)));
    }

    Look();
    SceneObject* holder = ObjectOf(from);
    // Without a holder, "self" is looked up like an ordinary name.
    SceneObject* object = name == "self" && holder ? holder : FindObject(name, holder);
    if (Object* found = object ? Fitting(*object, type, asClass) : nullptr)
        return *found;
    // Also reached when a scene object has the name but lacks the type, so an asset of the same
    // name can still be found.
    const auto [first, last] = m_named.equal_range(name);
    for (auto asset = first; asset != last; ++asset) {
        if (Fits(*asset->second, type, asClass))
            return *asset->second;
    }
    if (object || first != last)
        throw ContentError(fmt::format("{} has no {}", Named(name), KindOf(type, asClass)));
    throw ContentError(fmt::format("there is no {}{}", Named(name), Nearest(name)));
}

SceneObject* Names::FindObject(std::string_view name, const SceneObject* from) const {
    std::string_view above = name;
    // The index has only the last part of a path. TakeLast cuts it off, which leaves the names of
    // the parents in `above` for StandsBelow.
    const auto [first, last] = m_objects.equal_range(TakeLast(above));
    std::vector<SceneObject*> found;
    for (auto object = first; object != last; ++object) {
        if (StandsBelow(*object->second, above))
            found.push_back(object->second);
    }
    if (found.size() < 2)
        return found.empty() ? nullptr : found.front();

    // Of several matches, the one that shares the most ancestors with the referring object wins.
    // Seen from A/B/C, A/B/Hook shares two and A/D/Hook only one. Without a referring object all
    // share none, and the tie remains.
    const std::vector<const SceneObject*> here = WayTo(from);
    std::size_t nearest = 0;
    std::vector<SceneObject*> best;
    for (SceneObject* object : found) {
        const std::vector<const SceneObject*> there = WayTo(object);
        const auto shared = static_cast<std::size_t>(
            std::mismatch(here.begin(), here.end(), there.begin(), there.end()).first - here.begin());
        if (shared < nearest)
            continue;
        if (shared > nearest)
            best.clear();
        nearest = shared;
        best.push_back(object);
    }
    if (best.size() == 1)
        return best.front();
    // A tie goes to the object whose full path is exactly the name; otherwise a match nearer to
    // the root could not be named at all.
    const auto whole = std::find_if(best.begin(), best.end(), [&](auto* o) { return o->Path() == name; });
    if (whole != best.end())
        return *whole;
    throw ContentError(fmt::format("there are several {}, such as {} and {}", Named(name),
                                   Quoted(best[0]->Path()), Quoted(best[1]->Path())));
}

std::string Names::Nearest(std::string_view name) const {
    // Each known object is listed with as many parents as the name has slashes, so that like is
    // compared with like: "Crane/Hok" is held against "Crane/Hook", not against "Hook".
    const auto depth = std::count(name.begin(), name.end(), '/');
    std::vector<std::string> known;
    for (const auto& [_, object] : m_objects) {
        std::string path = object->Name();
        const SceneObject* above = object->Parent();
        for (auto more = depth; more > 0 && above; --more, above = above->Parent())
            path = above->Name() + "/" + path;
        known.push_back(std::move(path));
    }
    for (const auto& [assetName, _] : m_named)
        known.emplace_back(assetName);
    std::sort(known.begin(), known.end());  // for reproducible messages
    return DidYouMean(name, {known.begin(), known.end()});
}

std::string Names::KindOf(TypeKey type, const ClassInfo* asClass) const {
    const ClassInfo* wanted = asClass ? asClass : m_classes.FindKey(type);
    return wanted ? wanted->Name() : "object of the class that is needed";
}

}  // namespace Engine
