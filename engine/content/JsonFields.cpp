#include "engine/content/JsonFields.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/classes/Value.h"
#include "engine/objects/Layers.h"
#include "engine/objects/Object.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>

namespace Engine {
namespace {

std::string Short(const Json& json) {
    std::string text = json.dump(-1, ' ', false, Json::error_handler_t::replace);
    return text.size() > 60 ? text.substr(0, 57) + "..." : text;
}

// An enumeration may be stored in one to eight bytes.
void StoreWhole(void* at, std::size_t size, long long value) {
    std::memcpy(at, &value, size);  // little-endian, as every machine that we run on
}

long long LoadWhole(const void* at, std::size_t size) {
    long long value = 0;
    std::memcpy(&value, at, size);
    const int unused = 64 - static_cast<int>(size) * 8;
    return static_cast<long long>(static_cast<unsigned long long>(value) << unused) >> unused;
}

}  // namespace

void FieldReader::Expected(std::string_view what, const Json& json) {
    Problem("expected " + std::string(what) + ", but found " + Short(json));
}

template <class T>
void FieldReader::ReadWhole(const Json& json, void* at) {
    const double number = json.is_number() ? json.get<double>() : 0.5;
    if (number != std::floor(number))
        return Expected("a whole number", json);
    if (number < static_cast<double>(std::numeric_limits<T>::min()) ||
        number > static_cast<double>(std::numeric_limits<T>::max()))
        return Expected("a smaller number", json);
    FieldTypes::As<T>(at) = json.get<T>();
}

// One number stands for all.
bool FieldReader::ReadNumbers(const Json& json, float* numbers, std::size_t count, std::string_view what) {
    if (json.is_number()) {
        std::fill_n(numbers, count, json.get<float>());
        return true;
    }
    const bool fits = json.is_array() && json.size() == count &&
                      std::all_of(json.begin(), json.end(), [](const Json& one) { return one.is_number(); });
    if (!fits) {
        Expected(what, json);
        return false;
    }
    std::transform(json.begin(), json.end(), numbers, [](const Json& one) { return one.get<float>(); });
    return true;
}

void FieldReader::Read(const Json& json, const FieldType& type, void* at) {
    using FieldTypes::As;
    float numbers[6];
    switch (type.kind) {
        case FieldKind::Boolean:
            if (!json.is_boolean())
                return Expected("true or false", json);
            As<bool>(at) = json.get<bool>();
            return;
        case FieldKind::Int32:
            return ReadWhole<std::int32_t>(json, at);
        case FieldKind::UInt32:
            return ReadWhole<std::uint32_t>(json, at);
        case FieldKind::Int64:
            return ReadWhole<std::int64_t>(json, at);
        case FieldKind::Float:
            if (!json.is_number())
                return Expected("a number", json);
            As<float>(at) = json.get<float>();
            return;
        case FieldKind::Double:
            if (!json.is_number())
                return Expected("a number", json);
            As<double>(at) = json.get<double>();
            return;
        case FieldKind::Text:
            if (!json.is_string())
                return Expected("a text", json);
            As<std::string>(at) = json.get<std::string>();
            return;
        case FieldKind::Vector2:
            if (ReadNumbers(json, numbers, 2, "two numbers"))
                As<Vector2>(at) = {numbers[0], numbers[1]};
            return;
        case FieldKind::Vector3:
            if (ReadNumbers(json, numbers, 3, "three numbers"))
                As<Vector3>(at) = {numbers[0], numbers[1], numbers[2]};
            return;
        case FieldKind::Vector4:
            if (ReadNumbers(json, numbers, 4, "four numbers"))
                As<Vector4>(at) = {numbers[0], numbers[1], numbers[2], numbers[3]};
            return;
        case FieldKind::Quaternion:
            if (ReadNumbers(json, numbers, 3, "three angles in degrees"))
                As<Quaternion>(at) = FromEuler({numbers[0], numbers[1], numbers[2]});
            return;
        case FieldKind::Colour:
            if (!json.is_string()) {
                if (ReadNumbers(json, numbers, 4, "a colour such as \"#D64541\""))
                    As<Colour>(at) = {numbers[0], numbers[1], numbers[2], numbers[3]};
            } else if (const std::optional<Colour> colour = ColourOf(json.get<std::string>())) {
                As<Colour>(at) = *colour;
            } else {
                Expected("a colour such as \"#D64541\"", json);
            }
            return;
        case FieldKind::Rect:
            if (ReadNumbers(json, numbers, 4, "x, y, width and height"))
                As<Rect>(at) = {numbers[0], numbers[1], numbers[2], numbers[3]};
            return;
        case FieldKind::Bounds:
            if (ReadNumbers(json, numbers, 6, "the centre and half the size, six numbers"))
                As<Bounds>(at) = {{numbers[0], numbers[1], numbers[2]}, {numbers[3], numbers[4], numbers[5]}};
            return;
        case FieldKind::LayerMask: {
            LayerMask mask;
            for (const Json& name : json.is_array() ? json : Json::array({json})) {
                const int layer = name.is_string() ? LayerOf(name.get<std::string>()) : -1;
                if (layer < 0)
                    return Expected("the names of layers", json);
                mask.bits |= 1u << layer;
            }
            As<LayerMask>(at) = mask;
            return;
        }
        case FieldKind::Any:
            As<Value>(at) = ReadValue(json);
            return;
        case FieldKind::Enumeration:
            return ReadEnumeration(json, type, at);
        case FieldKind::Reference:
            return ReadReference(json, type, at);
        case FieldKind::List:
            return ReadElements(json, type, at);
        case FieldKind::Maybe:
            type.resize(at, json.is_null() ? 0 : 1);
            if (!json.is_null())
                Read(json, *type.element(), type.at(at, 0));
            return;
        case FieldKind::Map:
            return ReadMap(json, type, at);
        case FieldKind::Record:
            return ReadRecord(json, type, at);
    }
}

void FieldReader::ReadEnumeration(const Json& json, const FieldType& type, void* at) {
    const Enumeration& names = type.names();
    const std::optional<long long> value = json.is_string()           ? names.Value(json.get<std::string>())
                                           : json.is_number_integer() ? std::optional(json.get<long long>())
                                                                      : std::nullopt;
    if (value)
        return StoreWhole(at, type.size, *value);
    std::vector<std::string_view> known;
    for (const Enumeration::Entry& entry : names.Entries())
        known.push_back(entry.name);
    const std::string written = json.is_string() ? json.get<std::string>() : Short(json);
    Problem("there is no " + std::string(names.Name()) + " \"" + written + "\"" + DidYouMean(written, known));
}

void FieldReader::ReadElements(const Json& json, const FieldType& type, void* at) {
    if (!json.is_array())
        return Expected("a list", json);
    if (type.resize)
        type.resize(at, json.size());
    else if (json.size() != type.count(at))
        return Expected("a list of " + std::to_string(type.count(at)), json);
    for (std::size_t index = 0; index < json.size(); ++index) {
        Enter(std::to_string(index));
        Read(json[index], *type.element(), type.at(at, index));
        Leave();
    }
}

void FieldReader::ReadMap(const Json& json, const FieldType& type, void* at) {
    if (!json.is_object())
        return Expected("names with values", json);
    type.resize(at, 0);
    const FieldType& keyType = *type.mapKey();
    for (const auto& [name, value] : json.items()) {
        Enter(name);
        std::string text = name;
        long long number = 0;
        const void* key = &text;
        if (keyType.kind != FieldKind::Text) {
            const auto parsed = std::from_chars(name.data(), name.data() + name.size(), number);
            if (keyType.kind == FieldKind::Enumeration)
                ReadEnumeration(name, keyType, &number);
            else if (parsed.ec != std::errc() || parsed.ptr != name.data() + name.size())
                Expected("a number as the name", name);
            key = &number;
        }
        Read(value, *type.element(), type.insert(at, key));
        Leave();
    }
}

void FieldReader::ReadRecord(const Json& json, const FieldType& type, void* at) {
    if (!json.is_object())
        return Expected("fields in braces", json);
    Fields fields;
    type.walk(at, fields);
    for (const auto& [name, value] : json.items()) {
        const auto found =
            std::find_if(fields.All().begin(), fields.All().end(), [&](const Fields::Found& field) {
                return field.name == name || (field.name.starts_with("m_") && field.name.substr(2) == name);
            });
        if (found == fields.All().end()) {
            std::vector<std::string_view> known;
            for (const Fields::Found& field : fields.All())
                known.push_back(field.name);
            Problem("there is no field \"" + name + "\"" + DidYouMean(name, known));
            continue;
        }
        Enter(name);
        Read(value, *found->type, found->at);
        Leave();
    }
}

void FieldReader::ReadFields(const Json& json, Object& object, const std::vector<std::string_view>& skipped) {
    const ClassInfo& type = object.GetClass();
    for (const auto& [name, value] : json.items()) {
        if (std::find(skipped.begin(), skipped.end(), name) != skipped.end())
            continue;
        const ClassInfo::Field* field = type.FindField(name);
        if (!field) {
            std::vector<std::string_view> known;
            for (const ClassInfo::Field& one : type.GetFields())
                known.push_back(std::string_view(one.name).substr(one.name.starts_with("m_") ? 2 : 0));
            Problem(type.Name() + " has no field \"" + name + "\"" + DidYouMean(name, known));
            continue;
        }
        Enter(name);
        Read(value, *field->type, field->In(object));
        Leave();
    }
}

Value ReadValue(const Json& json) {
    switch (json.type()) {
        case Json::value_t::boolean:
            return json.get<bool>();
        case Json::value_t::number_integer:
        case Json::value_t::number_unsigned:
            return json.get<std::int64_t>();
        case Json::value_t::number_float:
            return json.get<double>();
        case Json::value_t::string:
            return json.get<std::string>();
        case Json::value_t::array: {
            Value::List list;
            for (const Json& one : json)
                list.push_back(ReadValue(one));
            return list;
        }
        case Json::value_t::object: {
            Value::Map map;
            for (const auto& [name, value] : json.items())
                map.emplace_back(name, ReadValue(value));
            return map;
        }
        default:
            return {};
    }
}

namespace {

Json WriteValue(const Value& value) {
    if (const auto* list = value.Find<Value::List>()) {
        Json json = Json::array();
        for (const Value& one : *list)
            json.push_back(WriteValue(one));
        return json;
    }
    if (const auto* map = value.Find<Value::Map>()) {
        Json json = Json::object();
        for (const auto& [name, one] : *map)
            json[name] = WriteValue(one);
        return json;
    }
    if (const auto* number = value.Find<std::int32_t>())
        return *number;
    if (const auto* number = value.Find<std::int64_t>())
        return *number;
    if (const auto* number = value.Find<float>())
        return *number;
    if (const auto* number = value.Find<double>())
        return *number;
    if (const auto* truth = value.Find<bool>())
        return *truth;
    return value.IsNone() ? Json() : Json(value.Text());
}

}  // namespace

Json WriteField(const FieldType& type, const void* at) {
    using FieldTypes::As;
    void* const changeable = const_cast<void*>(at);  // the containers' operations are made for reading too
    switch (type.kind) {
        case FieldKind::Boolean:
            return As<bool>(at);
        case FieldKind::Int32:
            return As<std::int32_t>(at);
        case FieldKind::UInt32:
            return As<std::uint32_t>(at);
        case FieldKind::Int64:
            return As<std::int64_t>(at);
        case FieldKind::Float:
            return As<float>(at);
        case FieldKind::Double:
            return As<double>(at);
        case FieldKind::Text:
            return As<std::string>(at);
        case FieldKind::Vector2:
            return {As<Vector2>(at).x, As<Vector2>(at).y};
        case FieldKind::Vector3:
            return {As<Vector3>(at).x, As<Vector3>(at).y, As<Vector3>(at).z};
        case FieldKind::Vector4: {
            const auto& v = As<Vector4>(at);
            return {v.x, v.y, v.z, v.w};
        }
        case FieldKind::Quaternion: {
            const Vector3 degrees = ToEuler(As<Quaternion>(at));
            return {degrees.x, degrees.y, degrees.z};
        }
        case FieldKind::Colour: {
            const auto& c = As<Colour>(at);
            return {c.r, c.g, c.b, c.a};
        }
        case FieldKind::Rect: {
            const auto& r = As<Rect>(at);
            return {r.x, r.y, r.width, r.height};
        }
        case FieldKind::Bounds: {
            const auto& b = As<Bounds>(at);
            return {b.centre.x, b.centre.y, b.centre.z, b.extents.x, b.extents.y, b.extents.z};
        }
        case FieldKind::LayerMask: {
            Json names = Json::array();
            for (const auto& [name, layer] : LayerNames) {
                if (As<LayerMask>(at).Has(layer))
                    names.push_back(name);
            }
            return names;
        }
        case FieldKind::Any:
            return WriteValue(As<Value>(at));
        case FieldKind::Enumeration:
            return type.names().Text(LoadWhole(at, type.size));
        case FieldKind::Reference: {
            const Identity* target = TargetOf(at);
            return target && target->IsAlive() ? Json(target->Reach()->ObjectName()) : Json();
        }
        case FieldKind::List: {
            Json list = Json::array();
            for (std::size_t index = 0; index < type.count(at); ++index)
                list.push_back(WriteField(*type.element(), type.at(changeable, index)));
            return list;
        }
        case FieldKind::Maybe:
            return type.count(at) ? WriteField(*type.element(), type.at(changeable, 0)) : Json();
        case FieldKind::Map: {
            Json map = Json::object();
            for (std::size_t index = 0; index < type.count(at); ++index) {
                const Json key = WriteField(*type.mapKey(), type.keyAt(at, index));
                map[key.is_string() ? key.get<std::string>() : key.dump()] =
                    WriteField(*type.element(), type.at(changeable, index));
            }
            return map;
        }
        case FieldKind::Record: {
            Fields fields;
            type.walk(changeable, fields);
            Json record = Json::object();
            for (const Fields::Found& field : fields.All())
                record[std::string(field.name)] = WriteField(*field.type, field.at);
            return record;
        }
    }
    return {};
}

Json ParseJson(std::string_view text, const std::string& file) {
    try {
        return Json::parse(text, nullptr, true, true);
    } catch (const Json::parse_error& error) {
        const std::string_view before = text.substr(0, error.byte > 0 ? error.byte - 1 : 0);
        const auto line = std::count(before.begin(), before.end(), '\n') + 1;
        const std::size_t start = before.rfind('\n') + 1;  // npos + 1 is 0
        std::string what = error.what();
        what = what.substr(what.find(": ") == std::string::npos ? 0 : what.find(": ") + 2);
        throw ContentError(file + ":" + std::to_string(line) + ":" +
                           std::to_string(before.size() - start + 1) + ": " + what);
    }
}

}  // namespace Engine
