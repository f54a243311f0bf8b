/*
 * Turns a parsed JSON file into scene objects and assets inside an AssetFile. Read chooses by the
 * top-level keys; ReadObject then either claims a part that a template copy already has or makes a
 * new object, and Fill descends from there into properties, components and children. Components
 * and assets pass through ReadLongForm, which expands a short notation, and ReadFields, which
 * hands the values to the JsonFields base; that comes back here for references and records.
 * m_owner and m_place say where reading stands, so a method that changes them puts the old value
 * back for mistakes noted later.
 */
#include "engine/content/ObjectReader.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/base/Text.h"
#include "engine/content/AssetFile.h"
#include "engine/content/Resources.h"
#include "engine/objects/AuthoredEvent.h"
#include "engine/objects/Life.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

// A missing key and a value that is not a string give the same empty text, so "name": 5 counts as
// no name.
std::string TextIn(const Json& written, const char* key) {
    const auto found = written.find(key);
    return found != written.end() && found->is_string() ? found->get<std::string>() : std::string();
}

// Removes the first match from the list, so that each part can be claimed once. If a template has
// two children named "Lamp" and the file lists "Lamp" three times, the first two entries change
// those children and the third makes a new one.
template <class T>
T* Take(std::vector<T*>& all, const std::function<bool(const T&)>& wanted) {
    const auto found = std::find_if(all.begin(), all.end(), [&](const T* one) { return wanted(*one); });
    if (found == all.end())
        return nullptr;
    T* taken = *found;
    all.erase(found);
    return taken;
}

// If the target is an object, chooses its component that has the operation.
std::string WrongWith(AuthoredCall& call) {
    std::vector<Object*> able;
    if (const auto* object = dynamic_cast<const SceneObject*>(call.target.Get())) {
        able.assign(object->Components().begin(), object->Components().end());
    } else if (call.target) {
        able.push_back(call.target.Get());
    }
    std::vector<std::string_view> known;
    for (Object* one : able) {
        if (const Calls::Call* found = one->GetClass().FindCall(call.operation)) {
            // The call is aimed at the component itself from here on, even if its argument turns
            // out to be wrong. The first component that knows the operation decides; later ones
            // are not tried.
            call.target = one;
            try {
                found->check(call.argument);
                return "";
            } catch (const Error& error) {
                return fmt::format("{}: {}", Quoted(call.operation), error.what());
            }
        }
        for (const Calls::Call& operation : one->GetClass().GetCalls())
            known.push_back(operation.name);
    }
    if (able.empty())
        return "";  // a missing target was already reported, or is intended
    return fmt::format("{} has no operation {}{}", Quoted(call.target->ObjectName()), Quoted(call.operation),
                       DidYouMean(call.operation, known));
}

}  // namespace

// The lists shrink as the file's entries claim parts. What is left in them at the end simply stays
// as the template made it.
struct ObjectReader::Standing {
    std::vector<Component*> components;
    std::vector<SceneObject*> children;

    static Standing On(const SceneObject& object) { return {object.Components(), object.Children()}; }
};

ObjectReader::ObjectReader(AssetFile& file) : m_runtime(file.GetRuntime()), m_file(file) {}

// ---- Files

void ObjectReader::Read() {
    const Json written = ParseJson(m_file.Bytes());
    if (!written.is_object())
        return Mistake("a file holds one object: { ... }");
    // A "type" at the top makes the whole file a single asset. No class is declared for it, so
    // "type" has to name one, and its name is empty unless the file gives one.
    if (written.contains("type")) {
        MakeAsset(written, nullptr, "");
        return;
    }
    // Nothing stands beside the roots of a file, so Take finds no match and each of them is made
    // new.
    Standing none;
    for (const auto& [key, value] : written.items()) {
        if (key == "object") {
            ReadObject(value, nullptr, none);
        } else if (key == "objects" && value.is_array()) {
            for (const Json& object : value)
                ReadObject(object, nullptr, none);
        } else if (key == "assets" && value.is_object()) {
            for (const auto& [name, asset] : value.items())
                MakeAsset(asset, nullptr, name);
        } else if (key == "objects") {
            Mistake("\"objects\" is a list");
        } else if (key == "assets") {
            Mistake("\"assets\" are written in braces, each with its name in front");
        } else {
            Mistake(fmt::format("a file has no {}{}", Quoted(key),
                                DidYouMean(key, {"object", "objects", "assets", "type"})));
        }
    }
}

// ---- Scene objects

void ObjectReader::ReadObject(const Json& written, SceneObject* parent, Standing& beside) {
    // Until Fill takes over, mistakes are noted against the parent, since the object itself may
    // never come to exist.
    const Object* outer = std::exchange(m_owner, parent);
    if (!written.is_object()) {
        Mistake(fmt::format("an object is written in braces, not as {}", written.dump()));
    } else if (SceneObject* standing = Take<SceneObject>(beside.children, [&](const SceneObject& child) {
                   return child.Name() == TextIn(written, "name");
               })) {
        if (written.contains("template"))
            Mistake(fmt::format("{} comes from the template, so its type cannot change",
                                Quoted(standing->Name())));
        // A claimed child brings its own components and children as the next Standing, so
        // overrides can reach down any number of levels.
        Fill(*standing, written, Standing::On(*standing));
    } else if (SceneObject* object = Make(written, parent)) {
        // Without a template the Standing is empty, though the new object already has a transform.
        // Two written components of the same class therefore become two components instead of one
        // that is filled twice.
        Fill(*object, written, written.contains("template") ? Standing::On(*object) : Standing());
    }
    m_owner = outer;
}

SceneObject* ObjectReader::Make(const Json& written, SceneObject* parent) {
    std::string name = TextIn(written, "name");
    // Only an object without a template gets a default name: "Object" for a child, the file's name
    // for a root. A nameless copy keeps the name of its original.
    if (name.empty() && !written.contains("template"))
        name = parent ? "Object" : m_file.Name();
    SceneObject* object = nullptr;
    if (written.contains("template")) {
        object = CopyTemplate(TextIn(written, "template"));
        if (!object)
            return nullptr;
        if (!name.empty())
            object->SetName(std::move(name));
    } else {
        // The kind of transform is settled here, when the object is made; ReadRect can fill a
        // RectTransform but does not turn a plain Transform into one.
        const ClassInfo* place =
            m_runtime.GetResources().ClassNamed(written.contains("rect") ? "RectTransform" : "Transform");
        object = &m_runtime.GetLife().NewObject(std::move(name), *place);
    }
    // Only an object without a parent is added to the file as a root; the others are reached
    // through their parents.
    if (parent) {
        m_runtime.GetLife().Attach(*object, *parent);
    } else {
        m_file.Add(*object);
    }
    return object;
}

SceneObject* ObjectReader::CopyTemplate(const std::string& path) {
    try {
        // KnownMistakes is swallowed below because the other file has already noted those mistakes
        // itself, and repeating them here would only bury the cause. Other content errors are
        // noted against the object being read. Either way the caller gets null and leaves this
        // object out.
        const SceneObject& original = m_runtime.GetResources().Template(path, m_file);
        SceneObject& copy = m_runtime.GetLife().CopyTree(original);
        copy.SetName(original.Name());
        return &copy;
    } catch (const Resources::KnownMistakes&) {
    } catch (const ContentError& error) {
        Mistake(error.what());
    }
    return nullptr;
}

// `standing` is passed by value, so what is claimed here is counted for this one object. The
// "template" key is skipped because ReadObject and Make have dealt with it.
void ObjectReader::Fill(SceneObject& object, const Json& written, Standing standing) {
    const Object* outer = std::exchange(m_owner, &object);
    for (const auto& [key, value] : written.items()) {
        if (key == "template" || FillOwn(object, key, value))
            continue;
        if (key == "components" && value.is_array()) {
            for (const Json& component : value)
                ReadComponent(object, component, standing);
        } else if (key == "children" && value.is_array()) {
            for (const Json& child : value)
                ReadObject(child, &object, standing);
        } else if (key == "components" || key == "children") {
            Mistake(fmt::format("{} is a list", Quoted(key)));
        } else {
            Mistake(fmt::format("an object has no {}{}", Quoted(key),
                                DidYouMean(key, {"name", "active", "tag", "layer", "position", "rotation",
                                                 "scale", "rect", "components", "children", "template"})));
        }
    }
    m_owner = outer;
}

// The properties of the object itself and its transform.
bool ObjectReader::FillOwn(SceneObject& object, const std::string& key, const Json& value) {
    // The layer does not go through ReadPart like the other properties: ReadLayer converts it, and
    // when that yields nothing the object keeps the layer it has.
    if (key == "layer") {
        if (const std::optional<int> layer = ReadLayer(value))
            object.SetLayer(*layer);
        return true;
    }
    if (key == "rect") {
        ReadRect(object, value);
        return true;
    }
    const bool isOfPlace = key == "position" || key == "rotation" || key == "scale";
    // False means only that the key is not one of these properties; Fill then tries "components"
    // and "children" before it reports the key as unknown.
    if (!isOfPlace && key != "name" && key != "active" && key != "tag")
        return false;
    Object& owner = isOfPlace ? static_cast<Object&>(object.GetTransform()) : object;
    // The result is used without a null check, so each key let through above must be a field of
    // the object's class or, for position, rotation and scale, of its transform's class.
    const ClassInfo::Field* field = owner.GetClass().FindField(key);
    ReadPart(key, *field->type, field->In(owner), value);
    return true;
}

void ObjectReader::ReadRect(SceneObject& object, const Json& written) {
    if (object.GetTransform().GetClass().Name() != "RectTransform")
        return Mistake("the template does not stand on a canvas: it has no \"rect\"");
    ReadLongForm(object.GetTransform(), written);
}

void ObjectReader::ReadComponent(SceneObject& object, const Json& written, Standing& standing) {
    // A component is either a bare class name or braces with a "type". Braces without one give a
    // null value here, which FindClass reports as a missing type.
    const ClassInfo* type = FindClass(written.is_object() ? written.value("type", Json()) : written,
                                      m_runtime.GetClasses().Of<Component>());
    if (!type)
        return;
    if (type->Is<Transform>())
        return Mistake("the place of an object is written beside its name, not among its components");
    // The class must match exactly. A component of a derived class in the template is not claimed,
    // and a new one is added beside it.
    Component* component =
        Take<Component>(standing.components, [&](const Component& one) { return &one.GetClass() == type; });
    if (!component)
        component = &m_runtime.GetLife().NewComponent(*type, object);
    // A bare class name changes no fields: a new component keeps its defaults, and a claimed one
    // keeps what the template gave it.
    if (written.is_object())
        ReadLongForm(*component, written);
}

// ---- Assets

AssetObject* ObjectReader::MakeAsset(const Json& written, const ClassInfo* declared, std::string name) {
    if (!written.is_object()) {
        Mistake(fmt::format("an asset is written in braces, not as {}", written.dump()));
        return nullptr;
    }
    const ClassInfo& any = m_runtime.GetClasses().Of<AssetObject>();
    const ClassInfo* type = declared;
    // A declared class, which comes from the field that holds the asset, stands in when "type" is
    // absent. If "type" is written, it may name that class or one derived from it.
    if (!declared || written.contains("type"))
        type = FindClass(written.value("type", Json()), declared ? *declared : any);
    if (!type)
        return nullptr;
    // FindClass refuses abstract classes, but a declared class reaches this point without passing
    // through it. A field of an abstract class thus needs a written "type".
    if (type->IsAbstract() || !type->Is<AssetObject>()) {
        Mistake(fmt::format("a {} cannot be made here", type->Name()));
        return nullptr;
    }
    if (written.contains("name"))
        name = TextIn(written, "name");
    // The asset is added before its fields are read, so assets written inside it come after it in
    // the file. Resources pairs the assets of an unloaded file with those of its next load by this
    // order.
    AssetObject& asset = m_file.Add(*type, std::move(name));
    ReadLongForm(asset, written);
    return &asset;
}

// ---- Fields

const ClassInfo* ObjectReader::FindClass(const Json& name, const ClassInfo& base) {
    if (!name.is_string()) {
        Mistake(fmt::format("the \"type\" is missing: which {} is it?", base.Name()));
        return nullptr;
    }
    const auto& text = name.get_ref<const std::string&>();
    const ClassInfo* found = m_runtime.GetClasses().Find(text);
    // A class that exists but is abstract or does not derive from `base` gets the same answer as
    // an unknown one, and the suggestions below hold only classes that would be accepted.
    if (found && found->Is(base.Key()) && !found->IsAbstract())
        return found;
    std::vector<std::string_view> known;
    for (const auto& info : m_runtime.GetClasses().All()) {
        if (info->Is(base.Key()) && !info->IsAbstract())
            known.push_back(info->Name());
    }
    Mistake(fmt::format("there is no {} {}{}", base.Name(), Quoted(text), DidYouMean(text, known)));
    return nullptr;
}

void ObjectReader::ReadFields(Object& object, const Json& written) {
    if (!written.is_object())
        return Mistake(fmt::format("fields are written in braces, not as {}", written.dump()));
    const Object* outer = std::exchange(m_owner, &object);
    // An asset written inside a field starts with an empty place, so its mistakes name its own
    // fields. The outer place comes back afterwards for the fields that follow.
    const std::vector<Part> outerPlace = std::exchange(m_place, {});
    const ClassInfo& type = object.GetClass();
    std::vector<const void*> seen;
    for (const auto& [key, value] : written.items()) {
        const ClassInfo::Field* field = type.FindField(key);
        if (key == "type" || (key == "name" && !field && type.Is<AssetObject>()))
            continue;  // not fields: the class and the asset's name
        if (!field) {
            std::vector<std::string_view> known;
            for (const ClassInfo::Field& one : type.GetFields())
                known.push_back(one.PlainName());
            // An unknown field costs only itself; the loop goes on with the remaining keys.
            Mistake(fmt::format("there is no field {}{}", Quoted(key), DidYouMean(key, known)));
        } else if (IsSecond(seen, field)) {
            Mistake(fmt::format("{} appears twice", Quoted(key)));
        } else {
            ReadPart(field->name, *field->type, field->In(object), value);
        }
    }
    m_place = outerPlace;
    m_owner = outer;
}

// Converts a class's short notation to its fields.
void ObjectReader::ReadLongForm(Object& object, const Json& written) {
    const Resources::ShortForm* shortForm = m_runtime.GetResources().ShortFormOf(object.GetClass());
    if (!shortForm)
        return ReadFields(object, written);
    // The owner is set before the conversion, because the short form can throw before ReadFields
    // has set it. The mistake then belongs to this object and not to the one around it.
    const Object* outer = std::exchange(m_owner, &object);
    try {
        ReadFields(object, (*shortForm)(written));
    } catch (const Error& error) {
        Mistake(error.what());
    } catch (const Json::exception&) {
        Mistake(fmt::format("cannot be {}", written.dump()));
    }
    m_owner = outer;
}

void ObjectReader::ReadReference(const FieldType& type, void* reference, const Json& json) {
    // The reference is emptied first, so null clears what a template had set, and a failed read
    // does not leave the template's target behind.
    type.aim(reference, nullptr);
    if (json.is_null())
        return;
    // A name is only handed to the file together with its owner and place, since the object that
    // it means may not have been read yet.
    if (json.is_string())
        return m_file.Refer(type, reference, json.get<std::string>(), *m_owner, FieldPlace());
    if (!json.is_object())
        return Mistake(fmt::format("expected the name of an object, not {}", json.dump()));
    if (const AssetObject* asset = MakeAsset(json, m_runtime.GetClasses().FindKey(type.key), FieldName()))
        type.aim(reference, References::Of(asset));
}

// Whether the target has the operation can only be checked once the target is resolved.
void ObjectReader::ReadRecord(const FieldType& type, void* record, const Json& json) {
    JsonFields::ReadRecord(type, record, json);
    if (type.key != KeyOf<AuthoredCall>())
        return;
    // The owner and place are captured now, because both members will have moved on when this
    // runs. The record is held by plain address and must stay where it is until then.
    m_file.Afterwards([&file = m_file, call = static_cast<AuthoredCall*>(record),
                       owner = BackRef<Object>(const_cast<Object*>(m_owner)), place = FieldPlace()] {
        const std::string wrong = WrongWith(*call);
        if (!wrong.empty())
            file.Mistake(owner.Get(), place, wrong);
    });
}

std::string ObjectReader::FieldPlace() const {
    const std::string place = Place();
    return place.empty() ? place : "field " + place;
}

// An inline asset is named after its field.
std::string ObjectReader::FieldName() const {
    // Searches from the innermost part outwards and skips parts without a name. If the place is
    // "m_icons" followed by a nameless part, the asset is called "icons".
    const auto named =
        std::find_if(m_place.rbegin(), m_place.rend(), [](const Part& part) { return !part.name.empty(); });
    if (named == m_place.rend())
        return {};
    return std::string(named->name.starts_with("m_") ? named->name.substr(2) : named->name);
}

void ObjectReader::Mistake(const std::string& text) {
    m_file.Mistake(m_owner, FieldPlace(), text);
}

}  // namespace Engine
