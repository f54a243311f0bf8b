/*
 * Writes and reads values as JSON by walking the field descriptions of their types. JsonHelper
 * makes a new Convention for each call, which adapts the general JsonFields to this format: member
 * names, marks, type names and embedded asset objects. Records and asset objects share ReadMembers
 * and WriteMembers, which ask TakesPart about a field before using it. Text must pass the depth
 * check and the parser before any value is touched.
 */
#include "data/storage/JsonHelper.h"

#include "engine/base/Text.h"
#include "engine/content/JsonFields.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <vector>

namespace Corvane {
namespace {

constexpr const char* TypeMember = "$type";
constexpr const char* ValuesMember = "$values";  // of a list that is written with its type

// Holds the settings of one call and the objects being written in it. It keeps only a reference to
// the resolver, so it must not outlive it.
class Convention : public JsonFields {
public:
    Convention(const JsonHelper::CustomContractResolver& resolver, bool withPrivate,
               JsonTypeHandling typeHandling)
        : m_resolver(resolver), m_withPrivate(withPrivate), m_typeHandling(typeHandling) {}

    Json Write(const FieldType& type, const void* at) override;

protected:
    // The type of a list is fixed, so that its name is not needed.
    void ReadElements(const FieldType& type, void* list, const Json& json) override {
        // Accepts both forms whatever the type handling is: [1,2] and an object with [1,2] under
        // "$values".
        const bool isNamed = json.is_object() && json.contains(ValuesMember);
        JsonFields::ReadElements(type, list, isNamed ? json[ValuesMember] : json);
    }
    void ReadMap(const FieldType& type, void* map, const Json& json) override;
    // The key is passed on only if the record opts in. TakesPart then leaves out the fields that
    // this very type declares, unless they are explicitly included.
    void ReadRecord(const FieldType& type, void* record, const Json& json) override {
        ReadMembers(type.fields(), OptsIn(type) ? type.key : nullptr, record, json);
    }
    Json WriteRecord(const FieldType& type, const void* record) override {
        Json json = Json::object();
        WriteMembers(type.fields(), OptsIn(type) ? type.key : nullptr, record, json);
        return json;
    }
    Json WriteEnumeration(const FieldType& type, const void* value) override { return type.number(value); }

    void ReadReference(const FieldType& type, void* reference, const Json& json) override;
    Json WriteReference(const FieldType& type, const void* reference) override;

    void Mistake(const std::string& text) override {
        const std::string place = Place();
        throw JsonError(place.empty() ? text : place + ": " + text);
    }

private:
    static bool OptsIn(const FieldType& record) { return record.marks().OfClass().optIn; }

    // Inclusion wins over everything else: an included field takes part even if it is also ignored
    // or private. An ignored private field stays out even with m_withPrivate, which only admits
    // private fields that nothing else excludes.
    bool TakesPart(const DescribedField& field, TypeKey optsIn) const {
        if (field.marks->included || m_resolver.ForceIncludeProperty(field))
            return true;
        const bool isLeftOut = field.marks->ignored || m_resolver.ForceIgnoreProperty(field) ||
                               (optsIn && field.declaredBy == optsIn);
        return !isLeftOut && (m_withPrivate || !field.marks->isPrivate);
    }
    static const std::string& NameOf(const DescribedField& field) {
        return field.marks->jsonName.empty() ? field.name : field.marks->jsonName;
    }
    // Runs before TakesPart is asked, so a wrongly marked field is reported even when it would be
    // left out.
    static void RequireEnumeration(const DescribedField& field) {
        if (field.marks->asText && field.type->kind != FieldKind::Enumeration)
            throw InvalidOperation(
                fmt::format("Cannot convert: {}: with StringEnumConverter", NameOf(field)));
    }

    template <class Fields>
    void ReadMembers(const Fields& fields, TypeKey optsIn, void* start, const Json& json);
    template <class Fields>
    void WriteMembers(const Fields& fields, TypeKey optsIn, const void* start, Json& json);
    void ReadMember(const DescribedField& field, void* at, const Json& json);
    Json WriteMember(const DescribedField& field, const void* at);

    const ClassInfo& ClassFor(const FieldType& type, const Json& json);

    const JsonHelper::CustomContractResolver& m_resolver;
    const bool m_withPrivate;
    const JsonTypeHandling m_typeHandling;
    std::vector<const Object*> m_open;  // objects that are currently being written
};

Json Convention::Write(const FieldType& type, const void* at) {
    Json json = JsonFields::Write(type, at);
    const bool isPlain =
        type.kind == FieldKind::List || type.kind == FieldKind::Map || type.kind == FieldKind::Record;
    // Only the On setting names plain values. A list cannot hold members, so it moves into
    // "$values"; a map or record gets "$type" beside its own entries.
    if (m_typeHandling != JsonTypeHandling::On || !isPlain)
        return json;
    Json named = {{TypeMember, FullNameOf(*type.type)}};
    if (type.kind == FieldKind::List)
        named[ValuesMember] = std::move(json);
    else
        named.update(json);
    return named;
}

template <class Fields>
void Convention::ReadMembers(const Fields& fields, TypeKey optsIn, void* start, const Json& json) {
    if (json.is_null())
        return;
    if (!json.is_object())
        return Mistake(fmt::format("expected an object, not {}", json.type_name()));
    // Goes through the known fields, not through the JSON members. That is why unknown members are
    // ignored and missing ones leave their field untouched.
    for (const DescribedField& field : fields) {
        RequireEnumeration(field);
        if (const auto member = json.find(NameOf(field)); member != json.end() && TakesPart(field, optsIn))
            ReadMember(field, field.At(start), *member);
    }
}

// The class name is part of the format, not an entry of the map.
void Convention::ReadMap(const FieldType& type, void* map, const Json& json) {
    if (!json.is_object() || !json.contains(TypeMember))
        return JsonFields::ReadMap(type, map, json);
    // Works on a copy, because the input is const.
    Json entries = json;
    entries.erase(TypeMember);
    JsonFields::ReadMap(type, map, entries);
}

void Convention::ReadMember(const DescribedField& field, void* at, const Json& json) {
    // Text that matches no name goes on to ReadPart, as do numbers, so the mark does not rule out
    // the numeric form.
    if (field.marks->asText && json.is_string()) {
        if (const auto value = field.type->names().Value(json.get_ref<const std::string&>(), true))
            return field.type->setNumber(at, *value);
    }
    ReadPart(field.name, *field.type, at, json);
}

template <class Fields>
void Convention::WriteMembers(const Fields& fields, TypeKey optsIn, const void* start, Json& json) {
    for (const DescribedField& field : fields) {
        RequireEnumeration(field);
        if (TakesPart(field, optsIn))
            json[NameOf(field)] = WriteMember(field, field.At(start));
    }
}

// The lower-case mark has an effect only together with the text mark: a value named Stone is then
// written as "stone", without either mark as its number.
Json Convention::WriteMember(const DescribedField& field, const void* at) {
    if (!field.marks->asText)
        return Write(*field.type, at);
    const std::string name = field.type->names().Text(field.type->number(at));
    return field.marks->asLowerCase ? LowerAscii(name) : name;
}

// ---- Asset objects, which are embedded completely

TypeKey OptInOf(const ClassInfo& type) {
    return type.GetMarks().optIn ? type.Key() : nullptr;
}

// Every asset object has a name, unless its class declares a field with that name.
const DescribedField& AssetName() {
    // Describes the name like an ordinary field, so that TakesPart and the resolver can decide
    // about it. The value itself goes through ObjectName and SetObjectName.
    static const FieldMarks marks;
    static const DescribedField name{"name", TypeOf<std::string>(), 0, &marks, KeyOf<AssetObject>()};
    return name;
}

Json Convention::WriteReference(const FieldType& type, const void* reference) {
    const Identity* target = TargetOf(reference);
    // An empty reference or one to a destroyed object becomes null, which ReadReference turns into
    // an empty reference.
    if (!target || !target->IsAlive())
        return {};
    const Object& object = *target->Reach();
    const ClassInfo& actual = object.GetClass();
    if (!actual.Is<AssetObject>())
        throw NotSupported(
            fmt::format("A {} belongs to a scene and cannot be written as JSON", actual.Name()));
    // Only the objects on the current path count. If A refers to B and B to A, the second A is an
    // error; if A refers to B twice, B is written twice and read back as two objects.
    if (std::find(m_open.begin(), m_open.end(), &object) != m_open.end())
        throw JsonError(fmt::format("The {} {} contains itself", actual.Name(), object.ObjectName()));

    Json json = Json::object();
    // With Auto the class is named only where the reader could not know it, that is, when the
    // object's class differs from the declared one.
    const bool isDeclared = actual.Key() == type.key;
    if (m_typeHandling == JsonTypeHandling::On || (m_typeHandling == JsonTypeHandling::Auto && !isDeclared))
        json[TypeMember] = actual.FullName();
    m_open.push_back(&object);
    WriteMembers(actual.GetFields(), OptInOf(actual), &object, json);
    // Passing no key here means that a class that opts in still gets its name written.
    if (!json.contains(AssetName().name) && TakesPart(AssetName(), nullptr))
        json[AssetName().name] = object.ObjectName();
    // An exception skips this, but then the Convention is discarded as well.
    m_open.pop_back();
    return json;
}

void Convention::ReadReference(const FieldType& type, void* reference, const Json& json) {
    // Cleared first, so that null or a failure leaves an empty reference and not the previous
    // object.
    type.aim(reference, nullptr);
    if (json.is_null())
        return;
    if (!json.is_object())
        return Mistake(fmt::format("expected an object, not {}", json.type_name()));
    const ClassInfo& actual = ClassFor(type, json);
    // This reference holds the new object while its members are read. The field is aimed at it
    // only at the end, so it never refers to a half-read object.
    const Ref<AssetObject> made(CreateAsset(actual));
    ReadMembers(actual.GetFields(), OptInOf(actual), static_cast<Object*>(made.Get()), json);
    if (const auto name = json.find(AssetName().name);
        name != json.end() && name->is_string() && TakesPart(AssetName(), nullptr))
        made->SetObjectName(*name);
    type.aim(reference, made.GetIdentity());
}

// The text may only name an asset class that is valid for this field.
const ClassInfo& Convention::ClassFor(const FieldType& type, const Json& json) {
    const Classes& classes = Current().GetClasses();
    const ClassInfo* actual = classes.FindKey(type.key);
    const auto named = json.find(TypeMember);
    if (m_typeHandling != JsonTypeHandling::Off && named != json.end()) {
        actual = named->is_string() ? classes.Find(named->get_ref<const std::string&>()) : nullptr;
        if (!actual || !actual->Is(type.key))
            Mistake(fmt::format("{} is not allowed here", named->dump()));
    }
    if (!actual || actual->IsAbstract() || !actual->Is<AssetObject>())
        Mistake("nothing of this class can be made from JSON");
    return *actual;
}

// Looks at the text itself, since the parser becomes slow when it is asked to report the depth.
bool IsTooDeep(std::string_view text) {
    int depth = 0;
    bool isQuoted = false;
    for (std::size_t at = 0; at < text.size(); ++at) {
        const char character = text[at];
        if (character == '"')
            isQuoted = !isQuoted;
        else if (isQuoted)
            at += character == '\\';
        else if (character == '[' || character == '{')
            ++depth;
        else if (character == ']' || character == '}')
            --depth;
        if (depth > DeepestJson)
            return true;
    }
    return false;
}

}  // namespace

Json JsonHelper::Parse(std::string_view text) {
    if (IsTooDeep(text))
        throw JsonError("The JSON text is nested too deeply");
    // Translates the library's exceptions, so that callers only have to handle JsonError.
    try {
        return Json::parse(text);
    } catch (const Json::exception& error) {
        throw JsonError(error.what());
    }
}

std::string JsonHelper::Write(const FieldType& type, const void* at,
                              const CustomContractResolver& contractResolver, bool withPrivate,
                              JsonTypeHandling typeHandling, bool indented) {
    const Json json = Convention(contractResolver, withPrivate, typeHandling).Write(type, at);
    // An indent of -1 puts everything on one line. Invalid UTF-8 is replaced instead of throwing,
    // and other non-ASCII characters are written unescaped.
    return json.dump(indented ? 2 : -1, ' ', false, Json::error_handler_t::replace);
}

void JsonHelper::Read(const FieldType& type, void* at, std::string_view text,
                      const CustomContractResolver& contractResolver, bool withPrivate,
                      JsonTypeHandling typeHandling) {
    // Invalid text throws before the target changes. A mistake found later leaves the members read
    // before it already stored.
    Convention(contractResolver, withPrivate, typeHandling).Read(type, at, Parse(text));
}

}  // namespace Corvane
