/*
 * Converts values to and from JSON as their FieldType describes them. Read and Write switch on the
 * kind and call themselves again for whatever is nested; on the way in, ReadPart records each step
 * in m_place so that a message can name the spot. References, lists, maps and records are read by
 * virtual methods that derived classes can replace. Bad input ends in Mistake, which throws here
 * but may return in a derived class, so the readers return or go on to the next element after
 * calling it.
 */
#include "engine/content/JsonFields.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/base/Text.h"
#include "engine/classes/Fields.h"
#include "engine/classes/Value.h"
#include "engine/objects/Layers.h"
#include "engine/objects/Object.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace Engine {
namespace {

using FieldTypes::As;

// A shortened form of the JSON, for messages.
std::string Shown(const Json& json) {
    // With the replace handler, invalid UTF-8 becomes a replacement character; the strict default
    // would throw a library exception while the message is being put together. Longer text is cut
    // to 57 bytes and three dots, 60 in all.
    std::string text = json.dump(-1, ' ', false, Json::error_handler_t::replace);
    if (text.size() > 60)
        text = text.substr(0, 57) + "...";
    return text;
}

// The double with the same decimal digits, so that 0.1f is written as 0.1.
double WithSameDigits(float number) {
    // Without a precision, to_chars gives the shortest digits that lead back to the same float. A
    // plain cast of 0.1f would be written as 0.10000000149011612; going through the text "0.1"
    // gives the double nearest to 0.1 instead.
    char digits[32];
    const auto end = std::to_chars(digits, digits + sizeof(digits), number).ptr;
    double same = number;
    std::from_chars(digits, end, same);
    return same;
}

// JSON has no infinities and NaN.
Json Real(double number) {
    // These names are also what ReadReal compares with, so a change here changes what can be read
    // back.
    if (std::isfinite(number))
        return number;
    return std::isnan(number) ? "NaN" : number > 0.0 ? "Infinity" : "-Infinity";
}

Json Numbers(std::initializer_list<float> numbers) {
    Json list = Json::array();
    for (const float number : numbers)
        list.push_back(Real(WithSameDigits(number)));
    return list;
}

// Keeps the shape of the JSON, since there is no described type to convert to: whole numbers
// become 64-bit, other numbers doubles, and lists and objects are converted recursively.
Value ToValue(const Json& json) {
    switch (json.type()) {
        case Json::value_t::boolean:
            return json.get<bool>();
        case Json::value_t::number_integer:
        case Json::value_t::number_unsigned:
            return json.get<std::int64_t>();
        case Json::value_t::number_float:
            return json.get<double>();
        case Json::value_t::string:
            return json.get_ref<const std::string&>();
        case Json::value_t::array: {
            Value::List list;
            for (const Json& element : json)
                list.push_back(ToValue(element));
            return list;
        }
        case Json::value_t::object: {
            Value::Map map;
            for (const auto& [name, element] : json.items())
                map.emplace_back(name, ToValue(element));
            return map;
        }
        default:
            // Null ends here and becomes a Value that holds nothing; FromValue turns that back
            // into null.
            return {};
    }
}

// Tries the types that a Value may hold one after the other. The way back through ToValue does not
// restore the exact type: an Int32 returns as a 64-bit number and a float as a double.
Json FromValue(const Value& value) {
    if (const auto* list = value.Find<Value::List>()) {
        Json json = Json::array();
        for (const Value& element : *list)
            json.push_back(FromValue(element));
        return json;
    }
    if (const auto* map = value.Find<Value::Map>()) {
        Json json = Json::object();
        for (const auto& [name, element] : *map)
            json[name] = FromValue(element);
        return json;
    }
    if (const auto* held = value.Find<bool>())
        return *held;
    if (const auto* held = value.Find<std::int32_t>())
        return *held;
    if (const auto* held = value.Find<std::int64_t>())
        return *held;
    if (const auto* held = value.Find<float>())
        return Real(WithSameDigits(*held));
    if (const auto* held = value.Find<double>())
        return Real(*held);
    if (const auto* held = value.Find<Value::Named>())
        return held->value;
    // A type without a case above is written as its text, which ToValue then reads as a plain
    // string.
    return value.IsNone() ? Json() : Json(value.Text());
}

// JSON allows only text as a member name, so numeric and enumeration keys are spelled out here and
// parsed again by ReadKey. A key kind added to one of the two must be added to the other.
std::string KeyText(const FieldType& type, const void* key) {
    switch (type.kind) {
        case FieldKind::Text:
            return As<std::string>(key);
        case FieldKind::Int32:
            return std::to_string(As<std::int32_t>(key));
        case FieldKind::UInt32:
            return std::to_string(As<std::uint32_t>(key));
        case FieldKind::Int64:
            return std::to_string(As<std::int64_t>(key));
        case FieldKind::Enumeration:
            return type.names().Text(type.number(key));
        default:
            throw NotSupported("Such keys cannot be written as JSON");
    }
}

}  // namespace

// ---- Reading

void JsonFields::Read(const FieldType& type, void* at, const Json& json) {
    // The kind alone decides how the memory is treated, so `at` must point to a live value of
    // exactly the type that is described. Nothing here can check that.
    switch (type.kind) {
        case FieldKind::Boolean:
            return json.is_boolean() ? void(As<bool>(at) = json.get<bool>())
                                     : Expected("true or false", json);
        case FieldKind::Int32:
            return ReadWhole<std::int32_t>(at, json);
        case FieldKind::UInt32:
            return ReadWhole<std::uint32_t>(at, json);
        case FieldKind::Int64:
            return ReadWhole<std::int64_t>(at, json);
        case FieldKind::Float:
            return ReadReal<float>(at, json);
        case FieldKind::Double:
            return ReadReal<double>(at, json);
        case FieldKind::Text:
            // Null counts as an empty text and replaces what was there; it does not mean that the
            // field is left alone.
            if (!json.is_string() && !json.is_null())
                return Expected("a text", json);
            As<std::string>(at) = json.is_null() ? std::string() : json.get_ref<const std::string&>();
            return;
        case FieldKind::Vector2:
        case FieldKind::Vector3:
        case FieldKind::Vector4: {
            // Treats the vector as consecutive floats and takes their number from its size: a
            // Vector3 of 12 bytes has 12 / 4 = 3. The single number 2 therefore gives [2, 2, 2].
            auto* numbers = static_cast<float*>(at);
            const std::size_t count = type.size / sizeof(float);
            if (json.is_number()) {
                std::fill_n(numbers, count, json.get<float>());
            } else if (!ReadNumbers(numbers, count, json)) {
                Expected(fmt::format("a list of {} numbers", count), json);
            }
            return;
        }
        case FieldKind::Quaternion: {
            // The length of the list tells the two forms apart. Four parts are in the order x, y,
            // z, w, as Write puts them out, but the constructor takes w first: [0, 0, 0, 1]
            // becomes Quaternion(1, 0, 0, 0), which is no rotation.
            float numbers[4];
            if (ReadNumbers(numbers, 3, json)) {
                As<Quaternion>(at) = FromEuler({numbers[0], numbers[1], numbers[2]});
            } else if (ReadNumbers(numbers, 4, json)) {
                As<Quaternion>(at) = Quaternion(numbers[3], numbers[0], numbers[1], numbers[2]);
            } else {
                Expected("a rotation: a list of three Euler degrees", json);
            }
            return;
        }
        case FieldKind::Colour:
            return ReadColour(at, json);
        case FieldKind::Rect: {
            float numbers[4];
            if (!ReadNumbers(numbers, 4, json))
                return Expected("a rectangle: [x, y, width, height]", json);
            As<Rect>(at) = {numbers[0], numbers[1], numbers[2], numbers[3]};
            return;
        }
        case FieldKind::Bounds:
            return ReadBounds(at, json);
        case FieldKind::LayerMask:
            return ReadLayers(at, json);
        case FieldKind::Any:
            As<Value>(at) = ToValue(json);
            return;
        case FieldKind::Enumeration:
            return ReadEnumeration(type, at, json);
        case FieldKind::Reference:
            return ReadReference(type, at, json);
        case FieldKind::List:
            return ReadElements(type, at, json);
        case FieldKind::Maybe:
            // Emptied first, so null leaves it without a value, and any other JSON is read into a
            // new element instead of over the old one.
            type.resize(at, 0);
            if (json.is_null())
                return;
            type.resize(at, 1);
            return Read(*type.element(), type.at(at, 0), json);
        case FieldKind::Map:
            return ReadMap(type, at, json);
        case FieldKind::Record:
            return ReadRecord(type, at, json);
    }
}

void JsonFields::ReadPart(std::string_view name, const FieldType& type, void* at, const Json& json) {
    // Part keeps only a view of the name, so the text behind it must stay alive until the matching
    // pop_back.
    m_place.push_back({name, 0});
    Read(type, at, json);
    m_place.pop_back();
}

void JsonFields::ReadPart(std::size_t index, const FieldType& type, void* at, const Json& json) {
    m_place.push_back({{}, index});
    Read(type, at, json);
    m_place.pop_back();
}

std::string JsonFields::Place() const {
    std::string place;
    for (const Part& part : m_place) {
        // An index follows its list directly, while a name gets a dot unless it comes first. The
        // parts "m_Tracks", 2 and "keys" add up to "m_Tracks[2].keys".
        if (part.name.empty()) {
            place += "[" + std::to_string(part.index) + "]";
        } else {
            place += (place.empty() ? "" : ".") + std::string(part.name);
        }
    }
    return place;
}

void JsonFields::Mistake(const std::string& text) {
    // The path is taken from m_place as it stands now, so a mistake has to be reported while the
    // part it concerns is still being read. For the outermost value there is no path and the text
    // stands alone.
    const std::string place = Place();
    throw ContentError(place.empty() ? text : place + ": " + text);
}

void JsonFields::Expected(std::string_view wanted, const Json& json) {
    Mistake(fmt::format("expected {}, not {}", wanted, Shown(json)));
}

template <class Number>
void JsonFields::ReadWhole(void* at, const Json& json) {
    // True for signed and unsigned numbers but not for 3.0, which the library holds as a float and
    // which is therefore refused.
    if (json.is_number_integer()) {
        const auto number = json.get<std::int64_t>();
        // Unsigned numbers above the 64-bit signed maximum turn negative in the conversion.
        // 18446744073709551615 would become -1 and then pass the range check for an Int32, so the
        // sign is compared with the original type first.
        const bool isTooLarge = json.is_number_unsigned() && number < 0;
        if (!isTooLarge && std::in_range<Number>(number)) {
            As<Number>(at) = static_cast<Number>(number);
            return;
        }
    }
    Expected("a whole number", json);
}

template <class Number>
void JsonFields::ReadReal(void* at, const Json& json) {
    if (json.is_number()) {
        const auto number = json.get<double>();
        // The check comes before the cast because converting a double beyond the range of a float
        // is undefined. For a float field, 1e300 fails here, matches none of the special names
        // below and is reported as a mistake.
        if (std::abs(number) <= std::numeric_limits<Number>::max()) {
            As<Number>(at) = static_cast<Number>(number);
            return;
        }
    }
    // Compares the JSON with the text that Real writes for each value. Comparing the numbers
    // themselves would not work for NaN, which is unequal even to itself.
    for (const Number special :
         {std::numeric_limits<Number>::quiet_NaN(), std::numeric_limits<Number>::infinity(),
          -std::numeric_limits<Number>::infinity()}) {
        if (json == Real(special)) {
            As<Number>(at) = special;
            return;
        }
    }
    Expected("a number", json);
}

// Writes nothing unless the length and every element fit. Callers rely on this: they try three
// numbers and then four with the same buffer, and a vector keeps its old value after a mistake.
bool JsonFields::ReadNumbers(float* numbers, std::size_t count, const Json& json) {
    if (!json.is_array() || json.size() != count)
        return false;
    for (const Json& number : json) {
        if (!number.is_number())
            return false;
    }
    for (std::size_t index = 0; index < count; ++index)
        numbers[index] = json[index].get<float>();
    return true;
}

void JsonFields::ReadColour(void* at, const Json& json) {
    auto& colour = As<Colour>(at);
    // The last component is preset to 1 because a list of three leaves it untouched: [1, 0, 0]
    // becomes 1, 0, 0, 1.
    float numbers[4] = {0.0f, 0.0f, 0.0f, 1.0f};
    if (ReadNumbers(numbers, 3, json) || ReadNumbers(numbers, 4, json)) {
        colour = {numbers[0], numbers[1], numbers[2], numbers[3]};
        return;
    }
    const std::optional<Colour> written =
        json.is_string() ? ColourOf(json.get_ref<const std::string&>()) : std::nullopt;
    if (!written)
        return Expected("a colour such as \"#D64541\"", json);
    colour = *written;
}

void JsonFields::ReadBounds(void* at, const Json& json) {
    // A part that is left out counts as zero, not as the value that the box had before, since both
    // start here and the whole box is assigned at the end.
    Vector3 centre{0.0f}, size{0.0f};
    if (!json.is_object())
        return Expected("a box: {\"centre\": [x, y, z], \"size\": [x, y, z]}", json);
    for (const auto& [name, part] : json.items()) {
        if (name != "centre" && name != "size") {
            Mistake(fmt::format("a box has a centre and a size, no {}", Quoted(name)));
            continue;
        }
        ReadPart(name, *TypeOf<Vector3>(), name == "size" ? &size : &centre, part);
    }
    // The JSON has the full size, the box only half of it: a size of [2, 4, 6] is stored as
    // extents [1, 2, 3]. Write doubles them again.
    As<Bounds>(at) = {centre, size / 2.0f};
}

void JsonFields::ReadLayers(void* at, const Json& json) {
    auto& mask = As<LayerMask>(at);
    // A whole number is taken as the bits themselves. This is the form that Write produces, so it
    // has to stay readable.
    if (json.is_number_integer())
        return ReadWhole<std::uint32_t>(&mask.bits, json);
    if (json == "All") {
        mask = AllLayers;
        return;
    }
    mask = {};
    // A single name is wrapped into a list, so "Water" and ["Water"] take the same path. Each
    // layer sets the bit of its number: layer 3 adds 1 << 3 = 8. If Mistake returns for an unknown
    // name, the other layers still count.
    for (const Json& name : json.is_array() ? json : Json::array({json})) {
        if (const std::optional<int> layer = ReadLayer(name))
            mask.bits |= 1u << *layer;
    }
}

std::optional<int> JsonFields::ReadLayer(const Json& json) {
    // JSON that is not a string is turned into its shortened text, so that the message below can
    // quote it like a misspelled name.
    const std::string text = json.is_string() ? json.get<std::string>() : Shown(json);
    if (const int layer = LayerOf(text); layer >= 0)
        return layer;
    std::vector<std::string_view> known;
    for (const auto& [name, _] : LayerNames)
        known.push_back(name);
    Mistake(fmt::format("there is no layer {}{}", Quoted(text), DidYouMean(text, known)));
    // Reached only if a derived class overrides Mistake so that it returns; ReadLayers then skips
    // this entry.
    return std::nullopt;
}

void JsonFields::ReadEnumeration(const FieldType& type, void* at, const Json& json) {
    // A number goes to the field directly, without being looked up among the names; only text is
    // checked against them.
    if (json.is_number_integer())
        return type.setNumber(at, json.get<std::int64_t>());
    if (!json.is_string())
        return Expected(fmt::format("the name of a {}", type.names().Name()), json);
    const auto& text = json.get_ref<const std::string&>();
    if (const std::optional<long long> value = type.names().Value(text))
        return type.setNumber(at, *value);
    std::vector<std::string_view> known;
    for (const Enumeration::Entry& entry : type.names().Entries())
        known.push_back(entry.name);
    Mistake(fmt::format("there is no {} {}{}", type.names().Name(), Quoted(text), DidYouMean(text, known)));
}

void JsonFields::ReadReference(const FieldType& type, void* reference, const Json& json) {
    // The reference is cleared before the JSON is looked at, so it does not keep its old target
    // when Mistake returns. Null is the one value accepted here; finding objects by name is left
    // to derived classes.
    type.aim(reference, nullptr);
    if (!json.is_null())
        Mistake("an object cannot be named here");
}

void JsonFields::ReadElements(const FieldType& type, void* at, const Json& json) {
    if (!json.is_array() && !json.is_null())
        return Expected("a list", json);
    // A type without a resize function has a fixed length, and the JSON must match it exactly.
    // Null has size 0, so it is refused there unless the length is 0 too, whereas a list that can
    // grow becomes empty.
    if (!type.resize) {  // fixed length
        if (type.count(at) != json.size())
            return Expected(fmt::format("a list of {}", type.count(at)), json);
    } else {
        // Shrinking to nothing first drops the old elements. Otherwise a record whose JSON leaves
        // out a field would keep the value of the element that stood at the same index before.
        type.resize(at, 0);
        type.resize(at, json.size());
    }
    for (std::size_t index = 0; index < json.size(); ++index)
        ReadPart(index, *type.element(), type.at(at, index), json[index]);
}

void JsonFields::ReadMap(const FieldType& type, void* at, const Json& json) {
    if (!json.is_object() && !json.is_null())
        return Expected("an object of names and values", json);
    // The JSON replaces the whole map; entries from before are not merged with it. Null has no
    // items and so leaves the map empty.
    type.resize(at, 0);
    const FieldType& keyType = *type.mapKey();
    for (const auto& [name, element] : json.items()) {
        std::string text;
        std::int64_t number = 0;
        // The key is read into a local of the right kind before it goes into the map. All kinds
        // but text share the 64-bit number, which has room for each integer that ReadKey accepts
        // and starts at zero.
        void* key = keyType.kind == FieldKind::Text ? static_cast<void*>(&text) : &number;
        if (!ReadKey(keyType, key, name))
            continue;
        // insert returns a place for a known key as well, so only the count tells whether the
        // entry is new. With {"7": 1, "07": 2} the count is 1 before and after the second insert;
        // that is reported, and the first value stays.
        const std::size_t before = type.count(at);
        void* place = type.insert(at, key);
        if (type.count(at) == before) {  // a duplicate key, such as "7" and "07"
            Mistake(fmt::format("{} appears twice", Quoted(name)));
            continue;
        }
        ReadPart(name, *type.element(), place, element);
    }
}

bool JsonFields::ReadKey(const FieldType& type, void* key, const std::string& text) {
    if (type.kind == FieldKind::Text) {
        As<std::string>(key) = text;
        return true;
    }
    if (type.kind == FieldKind::Enumeration) {
        ReadEnumeration(type, key, text);
        // ReadEnumeration has already reported an unknown name. This second lookup only tells
        // ReadMap to leave the entry out in case Mistake returned.
        return type.names().Value(text).has_value();
    }
    std::int64_t number = 0;
    // The number must use up the whole text: for "7x" the conversion succeeds but stops at the x,
    // so the key is refused.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    const bool isNumber = error == std::errc() && end == text.data() + text.size();
    const bool isWhole =
        type.kind == FieldKind::Int32 || type.kind == FieldKind::UInt32 || type.kind == FieldKind::Int64;
    if (isNumber && isWhole) {
        // Goes through Read for the range check of the key's own type, so "-1" is a mistake for a
        // UInt32 key.
        Read(type, key, number);
        return true;
    }
    Mistake(fmt::format("{} is not a valid key here", Quoted(text)));
    return false;
}

// Whether the field was already set: "m_Speed" and "Speed" are the same.
bool JsonFields::IsSecond(std::vector<const void*>& seen, const void* field) {
    // Compares the addresses of the fields, not the names in the JSON, because both spellings lead
    // to the same member.
    const bool isSecond = std::find(seen.begin(), seen.end(), field) != seen.end();
    seen.push_back(field);
    return isSecond;
}

void JsonFields::ReadRecord(const FieldType& type, void* record, const Json& json) {
    const std::vector<DescribedField>& fields = type.fields();
    const auto find = [&](std::string_view name) {  // if two have the same name, the derived record's wins
        return std::find_if(fields.rbegin(), fields.rend(), [&](const DescribedField& field) {
            return field.name == name || field.PlainName() == name;
        });
    };
    // With a single field, the JSON is normally that field's value, even if it is an object. The
    // exception is an object whose one member names the field. If the field is a map called
    // "prices", {"a": 1, "b": 2} fills the map directly, while {"prices": {"a": 1}} is read by
    // name. The order of the tests matters, since key() needs an object that is not empty.
    const bool isItsOnlyField = fields.size() == 1 && !(json.is_object() && json.size() == 1 &&
                                                        find(json.begin().key()) != fields.rend());
    if (json.is_object() && !isItsOnlyField) {
        std::vector<const void*> seen;
        for (const auto& [name, value] : json.items()) {
            const auto field = find(name);
            if (field != fields.rend()) {
                if (IsSecond(seen, field->At(record)))
                    Mistake(fmt::format("{} appears twice", Quoted(name)));
                else
                    ReadPart(field->name, *field->type, field->At(record), value);
                continue;
            }
            std::vector<std::string_view> known;
            for (const DescribedField& one : fields)
                known.push_back(one.PlainName());
            Mistake(fmt::format("there is no field {}{}", Quoted(name), DidYouMean(name, known)));
        }
        return;
    }
    // A record without fields accepts an object only; without this check, front() below would be
    // called on an empty list.
    if (fields.empty())
        return Expected("an object", json);
    // A lone value goes to the first field and the others keep what they have. With one field, a
    // list is passed on whole instead of being spread over the fields. No part is added to the
    // path, as the author wrote none.
    if (fields.size() == 1 || !json.is_array())
        return Read(*fields.front().type, fields.front().At(record), json);
    if (json.size() > fields.size())
        return Expected(fmt::format("at most {} values", fields.size()), json);
    // Values are matched by position, and a shorter list is allowed: [1, 2] for a record of three
    // fields sets the first two and leaves the third as it was.
    for (std::size_t index = 0; index < json.size(); ++index)
        ReadPart(fields[index].name, *fields[index].type, fields[index].At(record), json[index]);
}

// ---- Writing

Json JsonFields::Write(const FieldType& type, const void* at) {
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
            return Real(WithSameDigits(As<float>(at)));
        case FieldKind::Double:
            return Real(As<double>(at));
        case FieldKind::Text:
            return As<std::string>(at);
        case FieldKind::Vector2:
            return Numbers({As<Vector2>(at).x, As<Vector2>(at).y});
        case FieldKind::Vector3:
            return Numbers({As<Vector3>(at).x, As<Vector3>(at).y, As<Vector3>(at).z});
        case FieldKind::Vector4:
            return Numbers({As<Vector4>(at).x, As<Vector4>(at).y, As<Vector4>(at).z, As<Vector4>(at).w});
        case FieldKind::Quaternion: {
            const auto& turn = As<Quaternion>(at);
            // Written as four numbers on purpose, because Read would take a list of three as Euler
            // degrees.
            return Numbers({turn.x, turn.y, turn.z, turn.w});
        }
        case FieldKind::Colour: {
            const auto& colour = As<Colour>(at);
            return Numbers({colour.r, colour.g, colour.b, colour.a});
        }
        case FieldKind::Rect: {
            const auto& rect = As<Rect>(at);
            return Numbers({rect.x, rect.y, rect.width, rect.height});
        }
        case FieldKind::Bounds: {
            const auto& box = As<Bounds>(at);
            const Vector3 size = box.extents * 2.0f;
            Json json = Json::object();
            json["centre"] = Write(*TypeOf<Vector3>(), &box.centre);
            json["size"] = Write(*TypeOf<Vector3>(), &size);
            return json;
        }
        case FieldKind::LayerMask:
            return As<LayerMask>(at).bits;
        case FieldKind::Any:
            return FromValue(As<Value>(at));
        case FieldKind::Enumeration:
            return WriteEnumeration(type, at);
        case FieldKind::Reference:
            return WriteReference(type, at);
        case FieldKind::List: {
            Json list = Json::array();
            // The const_cast is needed because the type's access function takes a mutable pointer;
            // the element is only read.
            for (std::size_t index = 0, count = type.count(at); index < count; ++index)
                list.push_back(Write(*type.element(), type.at(const_cast<void*>(at), index)));
            return list;
        }
        case FieldKind::Maybe:
            // An empty value becomes null, which Read turns back into an empty one.
            return type.count(at) ? Write(*type.element(), type.at(const_cast<void*>(at), 0)) : Json();
        case FieldKind::Map: {
            Json map = Json::object();
            for (std::size_t index = 0, count = type.count(at); index < count; ++index) {
                map[KeyText(*type.mapKey(), type.keyAt(at, index))] =
                    Write(*type.element(), type.at(const_cast<void*>(at), index));
            }
            return map;
        }
        case FieldKind::Record:
            return WriteRecord(type, at);
    }
    return {};
}

Json JsonFields::WriteReference(const FieldType&, const void* reference) {
    // An object that is gone is written as null, just like a reference that was never set, so
    // Reach is called only for a living target.
    const Identity* target = TargetOf(reference);
    return target && target->IsAlive() ? Json(target->Reach()->ObjectName()) : Json();
}

Json JsonFields::WriteRecord(const FieldType& type, const void* record) {
    Json json = Json::object();
    // If two fields share a name, the later one overwrites the earlier one in the JSON. ReadRecord
    // searches from the end and so picks the same field.
    for (const DescribedField& field : type.fields())
        json[field.name] = Write(*field.type, field.At(record));
    return json;
}

Json JsonFields::WriteEnumeration(const FieldType& type, const void* value) {
    return type.names().Text(type.number(value));
}

Json WriteField(const FieldType& type, const void* at) {
    return JsonFields().Write(type, at);
}

}  // namespace Engine
