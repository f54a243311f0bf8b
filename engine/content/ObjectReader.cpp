#include "engine/content/ObjectReader.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/content/AssetFile.h"
#include "engine/content/Resources.h"
#include "engine/objects/Layers.h"
#include "engine/objects/Life.h"
#include "engine/running/Runtime.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace Engine {

ObjectReader::ObjectReader(Runtime& runtime, std::string file)
    : m_runtime(runtime), m_file(std::move(file)) {}

std::vector<SceneObject*> ObjectReader::ReadScene(const Json& json) {
    Scope& scope = *m_scopes.emplace_back(std::make_unique<Scope>(Scope{nullptr, {}}));
    const auto objects = json.is_object() ? json.find("objects") : json.end();
    if (!json.is_object() || json.size() != 1 || objects == json.end() || !objects->is_array()) {
        Problem("a scene is {\"objects\": [...]}");
    } else {
        for (const Json& one : *objects) {
            SceneObject& root = ReadObject(one, nullptr, &scope);
            scope.roots.push_back(&root);
            m_made.push_back(&root);
        }
    }
    Finish();
    return scope.roots;
}

void ObjectReader::ReadAssets(const Json& json, AssetFile& file) {
    Scope& scope = *m_scopes.emplace_back(std::make_unique<Scope>(Scope{nullptr, {}}));
    m_scope = &scope;
    if (json.is_object() && json.contains("object")) {
        SceneObject& root = ReadObject(json["object"], nullptr, &scope);
        scope.roots.push_back(&root);
        m_made.push_back(&root);
        m_runtime.GetLife().EnterAsTemplate(root);
        file.Add(root);
    } else if (json.is_object() && json.contains("assets")) {
        for (const auto& [name, one] : json["assets"].items()) {
            Enter(name);
            ReadAsset(one, name);
            Leave();
        }
    } else {
        ReadAsset(json, file.Path().substr(file.Path().rfind('/') + 1));
    }
    for (AssetObject* asset : m_assets)
        file.Add(*asset);
    Finish();
    m_runtime.GetLife().Wake(m_assets);
}

// ---- Scene objects

SceneObject& ObjectReader::ReadObject(const Json& json, SceneObject* parent, const Scope* scope) {
    SceneObject* object = CopyOfTemplate(json);
    const bool isCopy = object != nullptr;
    if (!object) {
        const bool standsOnCanvas = json.is_object() && json.contains("rect");
        const ClassInfo* place = m_runtime.GetClasses().Find(standsOnCanvas ? "RectTransform" : "Transform");
        object = &m_runtime.GetLife().NewObject("Object", *place);
    }
    if (parent)
        m_runtime.GetLife().Attach(*object, *parent);
    if (isCopy)
        scope = m_scopes.emplace_back(std::make_unique<Scope>(Scope{scope, {object}})).get();
    Fill(*object, json, scope);
    return *object;
}

SceneObject* ObjectReader::CopyOfTemplate(const Json& json) {
    const auto path = json.is_object() ? json.find("template") : json.end();
    if (!json.is_object() || path == json.end())
        return nullptr;
    const std::string name = path->is_string() ? path->get<std::string>() : "";
    Enter(name);
    SceneObject* copy = nullptr;
    try {
        const Ref<SceneObject> original = m_runtime.GetResources().Load<SceneObject>(name);
        if (original) {
            copy = &m_runtime.GetLife().CopyTree(*original);
            copy->SetName(original->Name());
        } else {
            Problem("there is no such template" + m_runtime.GetResources().NearestTo(name));
        }
    } catch (const ContentError& error) {
        m_problems.emplace_back(error.what());
    }
    Leave();
    return copy;
}

void ObjectReader::Fill(SceneObject& object, const Json& json, const Scope* scope) {
    if (!json.is_object())
        return Problem("an object is written in braces");
    if (const auto name = json.find("name"); name != json.end() && name->is_string())
        object.SetName(name->get<std::string>());
    Enter(object.Name());
    m_scope = scope;
    for (const auto& [key, value] : json.items()) {
        Enter(key);
        if (key == "active" || key == "tag") {
            const ClassInfo::Field& field = *object.GetClass().FindField(key);
            Read(value, *field.type, field.In(object));
        } else if (key == "layer") {
            const int layer = value.is_string() ? LayerOf(value.get<std::string>()) : -1;
            std::vector<std::string_view> known;
            for (const auto& [name, _] : LayerNames)
                known.push_back(name);
            if (layer < 0)
                Problem("there is no layer " + value.dump() +
                        DidYouMean(value.is_string() ? value.get<std::string>() : "", known));
            else
                object.SetLayer(layer);
        } else if (key != "name" && key != "template" && key != "position" && key != "rotation" &&
                   key != "scale" && key != "rect" && key != "components" && key != "children") {
            Problem("an object has no \"" + key + "\"" +
                    DidYouMean(key, {"name", "active", "tag", "layer", "position", "rotation", "scale",
                                     "rect", "template", "components", "children"}));
        }
        Leave();
    }
    ReadPlace(object, json);
    if (const auto list = json.find("components"); list != json.end())
        ReadComponents(object, *list);
    if (const auto list = json.find("children"); list != json.end())
        ReadChildren(object, *list, scope);
    Leave();
}

void ObjectReader::ReadPlace(SceneObject& object, const Json& json) {
    m_self = &object.Place();
    const auto rect = json.find("rect");
    if (rect != json.end()) {
        Enter("rect");
        if (object.Place().GetClass().Name() != "RectTransform")
            Problem("the template does not stand on a canvas");
        else
            ReadFields(m_runtime.GetResources().LongForm(object.Place().GetClass(), *rect), object.Place());
        Leave();
    }
    for (const char* key : {"position", "rotation", "scale"}) {
        const auto value = json.find(key);
        if (value == json.end())
            continue;
        const ClassInfo::Field& field = *object.Place().GetClass().FindField(key);
        Enter(key);
        Read(*value, *field.type, field.In(object.Place()));
        Leave();
    }
}

const ClassInfo* ObjectReader::ClassOf(const Json& json, TypeKey base, std::string_view kind) {
    const auto named = json.is_object() ? json.find("type") : json.end();
    if (!json.is_object() || named == json.end() || !named->is_string()) {
        Problem("a " + std::string(kind) + " names its class: {\"type\": \"...\"}");
        return nullptr;
    }
    const std::string name = named->get<std::string>();
    const ClassInfo* type = m_runtime.GetClasses().Find(name);
    if (type && type->Is(base) && !type->IsAbstract())
        return type;
    std::vector<std::string_view> known;
    for (const ClassInfo* one : m_runtime.GetClasses().Implementers(base))
        known.push_back(one->Name());
    Problem("there is no " + std::string(kind) + " \"" + name + "\"" + DidYouMean(name, known));
    return nullptr;
}

// A component of a class that the template has already changes that one; the second of a class in this list
// is another one.
void ObjectReader::ReadComponents(SceneObject& object, const Json& list) {
    if (!list.is_array())
        return Problem("\"components\" is a list");
    std::vector<Component*> taken{&object.Place()};
    const std::vector<Component*> fromTemplate = object.Components();
    for (const Json& one : list) {
        const ClassInfo* type = ClassOf(one, KeyOf<Component>(), "component");
        if (!type)
            continue;
        const auto found = std::find_if(fromTemplate.begin(), fromTemplate.end(), [&](Component* component) {
            return &component->GetClass() == type &&
                   std::find(taken.begin(), taken.end(), component) == taken.end();
        });
        Component& component =
            found != fromTemplate.end() ? **found : m_runtime.GetLife().NewComponent(*type, object);
        taken.push_back(&component);
        m_self = &component;
        Enter("component " + type->Name());
        ReadFields(m_runtime.GetResources().LongForm(*type, one), component, {"type"});
        Leave();
    }
}

void ObjectReader::ReadChildren(SceneObject& object, const Json& list, const Scope* scope) {
    if (!list.is_array())
        return Problem("\"children\" is a list");
    const std::vector<SceneObject*> fromTemplate = object.Children();
    for (const Json& one : list) {
        const auto name = one.is_object() ? one.find("name") : one.end();
        const auto known =
            std::find_if(fromTemplate.begin(), fromTemplate.end(), [&](const SceneObject* child) {
                return one.is_object() && name != one.end() && !one.contains("template") &&
                       *name == child->Name();
            });
        if (known != fromTemplate.end())
            Fill(**known, one, scope);
        else
            ReadObject(one, &object, scope);
    }
}

// ---- Assets

AssetObject* ObjectReader::ReadAsset(const Json& json, std::string name) {
    const ClassInfo* type = ClassOf(json, KeyOf<AssetObject>(), "asset");
    if (!type)
        return nullptr;
    AssetObject& asset = m_runtime.GetLife().NewAsset(*type);
    asset.SetObjectName(std::move(name));
    m_assets.push_back(&asset);
    m_made.push_back(&asset);
    Object* outer = std::exchange(m_self, &asset);
    ReadFields(m_runtime.GetResources().LongForm(*type, json), asset, {"type"});
    m_self = outer;
    return &asset;
}

// ---- References

void ObjectReader::ReadReference(const Json& json, const FieldType& type, void* at) {
    if (json.is_null())
        return type.aim(at, nullptr);
    if (json.is_object()) {  // an asset in place
        if (AssetObject* asset = ReadAsset(json, m_place.empty() ? "" : m_place.back()))
            type.aim(at, BackRef<Object>(asset).GetIdentity());
        return;
    }
    if (!json.is_string())
        return Problem("a reference is a path such as \"#Crane/Hook\" or \"items/item_tyre\"");
    m_references.push_back({&type, at, json.get<std::string>(), m_scope, m_self, Place()});
}

void ObjectReader::Resolve() {
    for (const PendingReference& reference : m_references) {
        m_place = {reference.place};
        try {
            if (Object* found = Find(reference))
                reference.type->aim(reference.at, BackRef<Object>(found).GetIdentity());
        } catch (const ContentError& error) {
            m_problems.emplace_back(error.what());
        }
    }
    m_place.clear();
}

// An object, a template or an asset as what the field wants: itself, or a component of it.
Object* ObjectReader::As(Object* object, TypeKey wanted, std::string_view className) {
    auto* sceneObject = dynamic_cast<SceneObject*>(object);
    if (!sceneObject)
        return object && (wanted == KeyOf<Object>() || object->GetClass().Is(wanted)) ? object : nullptr;
    if (className.empty() && (wanted == KeyOf<Object>() || wanted == KeyOf<SceneObject>()))
        return sceneObject;
    for (Component* component : sceneObject->Components()) {
        const ClassInfo& type = component->GetClass();
        const bool isNamed = className.empty() || type.Name() == className || type.FullName() == className;
        if (isNamed && (wanted == KeyOf<Object>() || type.Is(wanted)))
            return component;
    }
    return nullptr;
}

Object* ObjectReader::Find(const PendingReference& reference) {
    const std::string_view path = reference.path;
    const ClassInfo* wanted = m_runtime.GetClasses().FindKey(reference.type->key);
    const std::string kind = wanted ? wanted->Name() : "object";
    if (path.starts_with('#'))
        return FindInside(path.substr(1), reference);

    const std::size_t inner = path.find('#');
    Resources& resources = m_runtime.GetResources();
    const std::string file(path.substr(0, inner));
    Object* found = resources.FindInside(file, inner == std::string_view::npos ? "" : path.substr(inner + 1),
                                         reference.type->key);
    if (!found)
        Problem("there is no " + kind + " \"" + reference.path + "\"" + resources.NearestTo(file));
    return found;
}

Object* ObjectReader::FindInside(std::string_view path, const PendingReference& reference) {
    const std::size_t colon = path.find(':');
    const std::string_view className = colon == std::string_view::npos ? "" : path.substr(colon + 1);
    path = path.substr(0, colon);

    std::vector<Object*> candidates;
    std::vector<std::string_view> known;
    if (path == "self" || path.starts_with("self/")) {
        auto* component = dynamic_cast<Component*>(reference.self);
        Object* self = component ? &component->Holder() : reference.self;
        auto* tree = dynamic_cast<SceneObject*>(self);
        candidates.push_back(path == "self" ? self : tree ? tree->Find(path.substr(5)) : nullptr);
    }
    for (const Scope* scope = reference.scope; scope; scope = scope->outer) {
        for (SceneObject* root : scope->roots) {
            known.push_back(root->Name());
            const std::size_t slash = path.find('/');
            if (path.substr(0, slash) == root->Name())
                candidates.push_back(slash == std::string_view::npos ? root
                                                                     : root->Find(path.substr(slash + 1)));
            if (scope->outer || scope->roots.size() == 1)
                candidates.push_back(root->Find(path));
        }
    }
    for (AssetObject* asset : m_assets) {
        known.push_back(asset->ObjectName());
        if (asset->ObjectName() == path)
            candidates.push_back(asset);
    }
    bool exists = false;
    for (Object* candidate : candidates) {
        exists = exists || candidate;
        if (Object* found = As(candidate, reference.type->key, className))
            return found;
    }
    const ClassInfo* wanted = m_runtime.GetClasses().FindKey(reference.type->key);
    const std::string kind = !className.empty() ? std::string(className)
                             : wanted           ? wanted->Name()
                                                : "component of that kind";
    if (exists)
        Problem("\"#" + std::string(path) + "\" has no " + kind);
    else
        Problem("there is no object \"#" + std::string(path) + "\"" + DidYouMean(path, known));
    return nullptr;
}

// ---- Problems

std::string ObjectReader::Place() const {
    std::string place;
    for (const std::string& part : m_place)
        place += (place.empty() ? "" : ", ") + part;
    return place;
}

void ObjectReader::Problem(const std::string& text) {
    const std::string place = Place();
    m_problems.push_back(m_file + ": " + (place.empty() ? "" : place + ": ") + text);
}

void ObjectReader::Finish() {
    Resolve();
    if (m_problems.empty())
        return;
    m_runtime.GetLife().End(m_made);
    std::string all;
    for (const std::string& problem : m_problems) {
        if (all.find(problem) == std::string::npos)  // a broken template is used many times
            all += (all.empty() ? "" : "\n") + problem;
    }
    throw ContentError(all);
}

}  // namespace Engine
