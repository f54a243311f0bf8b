#pragma once

#include "engine/base/Error.h"
#include "engine/classes/FieldType.h"
#include "engine/objects/Ref.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace Engine {

// A value whose type is only known at run time: the argument of a delayed call or animation event, an
// analytics value, or raw JSON. Types are exact: a float is not a double.
class Value {
public:
    using List = std::vector<Value>;
    using Map = std::vector<std::pair<std::string, Value>>;  // in order of insertion
    struct Named {                                           // a value of an enumeration
        const Enumeration* names;
        long long value;
        bool operator==(const Named&) const = default;
    };

    Value() = default;
    Value(bool value) : m_value(value) {}
    Value(std::int32_t value) : m_value(value) {}
    Value(std::int64_t value) : m_value(value) {}
    Value(float value) : m_value(value) {}
    Value(double value) : m_value(value) {}
    Value(std::string value) : m_value(std::move(value)) {}
    Value(std::string_view value) : m_value(std::string(value)) {}
    Value(const char* value) : m_value(std::string(value)) {}
    Value(Ref<Object> value) : m_value(std::move(value)) {}
    Value(List value) : m_value(std::make_shared<const List>(std::move(value))) {}
    Value(Map value) : m_value(std::make_shared<const Map>(std::move(value))) {}
    template <class E>
    requires std::is_enum_v<E> Value(E value)
        : m_value(Named{&NamesOf<E>(), static_cast<long long>(value)}) {}

    bool IsNone() const { return std::holds_alternative<std::monostate>(m_value); }
    template <class T>
    bool Is() const {
        return Find<T>() != nullptr;
    }
    // The value if it has exactly this type, otherwise null.
    template <class T>
    const T* Find() const {
        if constexpr (std::is_same_v<T, List> || std::is_same_v<T, Map>) {
            const auto* held = std::get_if<std::shared_ptr<const T>>(&m_value);
            return held ? held->get() : nullptr;
        } else {
            return std::get_if<T>(&m_value);
        }
    }

    // Converts the value to a parameter type: between numbers, and from a name to an enumeration. Throws
    // InvalidCast for anything else.
    template <class T>
    T To() const {
        if constexpr (std::is_same_v<T, Value>) {
            return *this;
        } else if constexpr (std::is_same_v<T, bool>) {
            return ToSwitch();
        } else if constexpr (std::is_enum_v<T>) {
            return static_cast<T>(ToNamed(NamesOf<T>()));
        } else if constexpr (std::is_arithmetic_v<T>) {
            return static_cast<T>(ToNumber());
        } else if constexpr (std::is_same_v<T, std::string>) {
            return ToText();
        } else {  // a reference to an object
            using Target = typename FieldTypes::IsReference<T>::Target;
            Object* object = ToObject();
            Target* target = object ? dynamic_cast<Target*>(object) : nullptr;
            if (object && !target)
                Refuse("an object of another class");
            return T(target);
        }
    }

    // For display: strings as they are, numbers in their shortest exact form, "True" and "False".
    std::string Text() const;
    std::string KindName() const;  // "Int32", "Double", "String"; empty when there is no value

    bool operator==(const Value& other) const;

private:
    bool ToSwitch() const;
    double ToNumber() const;
    long long ToNamed(const Enumeration& names) const;
    std::string ToText() const;
    Object* ToObject() const;
    [[noreturn]] void Refuse(std::string_view wanted) const;

    std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, double, std::string, Ref<Object>,
                 Named, std::shared_ptr<const List>, std::shared_ptr<const Map>>
        m_value;
};

}  // namespace Engine
