/*
 * Gives values of run-time type a display text, a name for their kind, equality and conversions.
 * Text and KindName visit the variant with one overload per alternative. To<T>() in the header
 * picks a helper by the wanted type, and the helper asks Find for the exact types it accepts. What
 * it does not accept ends in Refuse, which throws; ToSwitch and ToNamed get there by way of
 * ToNumber.
 */
#include "engine/classes/Value.h"

#include "engine/objects/Object.h"

#include <fmt/format.h>

#include <array>
#include <charconv>

namespace Engine {
namespace {

template <class Number>
std::string Shortest(Number number) {
    // Without a precision, to_chars writes the shortest digits that read back as the same number.
    // The longest double, such as -2.2250738585072014e-308, takes 24 characters, so 32 suffice and
    // the error code is not looked at.
    std::array<char, 32> digits;
    const auto end = std::to_chars(digits.data(), digits.data() + digits.size(), number).ptr;
    return {digits.data(), end};
}

}  // namespace

std::string Value::Text() const {
    struct Writer {
        std::string operator()(std::monostate) const { return ""; }
        std::string operator()(bool value) const { return value ? "True" : "False"; }
        std::string operator()(std::int32_t value) const { return Shortest(value); }
        std::string operator()(std::int64_t value) const { return Shortest(value); }
        // Must not be widened to double first: 0.1f gives "0.1" here, but as a double it would
        // give "0.10000000149011612".
        std::string operator()(float value) const { return Shortest(value); }
        std::string operator()(double value) const { return Shortest(value); }
        std::string operator()(const std::string& value) const { return value; }
        std::string operator()(const Ref<Object>& value) const { return value ? value->ObjectName() : ""; }
        std::string operator()(const Named& value) const { return value.names->Text(value.value); }
        std::string operator()(const std::shared_ptr<const List>& values) const {
            std::string text;
            for (const Value& value : *values)
                text += (text.empty() ? "" : ", ") + value.Text();
            return fmt::format("[{}]", text);
        }
        std::string operator()(const std::shared_ptr<const Map>& values) const {
            std::string text;
            for (const auto& [key, value] : *values)
                text += (text.empty() ? "" : ", ") + key + ": " + value.Text();
            // Doubled braces are fmt's escape for literal ones: the entries a = 1 and b = true
            // become {a: 1, b: True}.
            return fmt::format("{{{}}}", text);
        }
    };
    return std::visit(Writer{}, m_value);
}

std::string Value::KindName() const {
    struct Namer {
        std::string operator()(std::monostate) const { return ""; }
        std::string operator()(bool) const { return "Boolean"; }
        std::string operator()(std::int32_t) const { return "Int32"; }
        std::string operator()(std::int64_t) const { return "Int64"; }
        std::string operator()(float) const { return "Single"; }
        std::string operator()(double) const { return "Double"; }
        std::string operator()(const std::string&) const { return "String"; }
        std::string operator()(const Ref<Object>&) const { return "Object"; }
        std::string operator()(const Named& value) const { return std::string(value.names->Name()); }
        std::string operator()(const std::shared_ptr<const List>&) const { return "List"; }
        std::string operator()(const std::shared_ptr<const Map>&) const { return "Dictionary"; }
    };
    return std::visit(Namer{}, m_value);
}

bool Value::operator==(const Value& other) const {
    // The int32 1 and the double 1.0 are therefore unequal, although ToNumber gives the same for
    // both. The check also guarantees that other.Find below returns no null.
    if (m_value.index() != other.m_value.index())
        return false;
    // Lists and maps are held by shared pointers, whose own comparison would only compare
    // addresses. A map is a vector of pairs, so the order of its entries counts too.
    if (const List* list = Find<List>())
        return *list == *other.Find<List>();
    if (const Map* map = Find<Map>())
        return *map == *other.Find<Map>();
    return m_value == other.m_value;
}

// Any number but zero is true, so 0.5 is as well. Texts, objects, lists, maps and the empty value
// throw from ToNumber.
bool Value::ToSwitch() const {
    if (const bool* value = Find<bool>())
        return *value;
    return ToNumber() != 0.0;
}

double Value::ToNumber() const {
    if (const auto* value = Find<std::int32_t>())
        return *value;
    if (const auto* value = Find<std::int64_t>())
        return static_cast<double>(*value);
    if (const auto* value = Find<float>())
        return *value;
    if (const auto* value = Find<double>())
        return *value;
    if (const auto* value = Find<bool>())
        return *value ? 1.0 : 0.0;
    if (const auto* value = Find<Named>())
        return static_cast<double>(value->value);
    // Texts end here even if they look like numbers: "12" is not parsed. Refuse never returns, so
    // no result is needed after it.
    Refuse("a number");
}

// A text must be one of the enumeration's names, otherwise the conversion throws. Other values go
// through ToNumber and lose their fraction, so 2.7 gives 2.
long long Value::ToNamed(const Enumeration& names) const {
    if (const auto* text = Find<std::string>()) {
        if (const auto value = names.Value(*text))
            return *value;
        Refuse(names.Name());
    }
    return static_cast<long long>(ToNumber());
}

// Accepts only a held string; a number is not formatted here, as Text() would do.
std::string Value::ToText() const {
    if (const auto* text = Find<std::string>())
        return *text;
    Refuse("a text");
}

// No value counts as a null reference rather than a mistake. The class of the object is checked
// afterwards, by To<T>().
Object* Value::ToObject() const {
    if (IsNone())
        return nullptr;
    if (const auto* object = Find<Ref<Object>>())
        return object->Get();
    Refuse("an object");
}

// Text() handles each kind of value, so the message can quote whatever was held: asking the number
// 5 for a text reports that "5" is not a text.
void Value::Refuse(std::string_view wanted) const {
    throw InvalidCast(fmt::format("\"{}\" is not {}", Text(), wanted));
}

}  // namespace Engine
