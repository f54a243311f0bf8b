/*
 * Describes C++ types at run time, so that code which knows only an address can copy, fill and
 * inspect a value. Describe picks a kind from the shape of the type and stores small functions
 * that cast the address back to that type. TypeOf keeps one such description per type, and
 * containers and records lead to the descriptions of their parts through functions called when
 * needed. Assign makes the copies: it uses plain assignment where that is enough and otherwise
 * goes through elements or fields, which brings it back to the descriptions.
 */
#pragma once

#include "engine/base/Maths.h"
#include "engine/classes/Enumeration.h"
#include "engine/objects/Ref.h"

#include <array>
#include <concepts>
#include <cstdint>
#include <functional>
#include <iterator>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace Engine {

// Declared only, because Fields.h includes this header and needs FieldType to be complete.
class Fields;
class Marks;
class Value;
struct DescribedField;

// Identifies a type without needing its definition.
using TypeKey = const void*;

namespace Keys {
// Only the address matters. An inline variable has one address in the whole program, so keys made
// in different source files compare equal.
template <class T>
inline char anchor = 0;
}

template <class T>
TypeKey KeyOf() {
    // A const type and its plain form share one key.
    return &Keys::anchor<std::remove_cv_t<T>>;
}

// SimpleKind picks Boolean to Any by the exact C++ type. Describe recognises Enumeration to Map by
// the shape of the type, and Record is what remains.
enum class FieldKind {
    Boolean,
    Int32,
    UInt32,
    Int64,
    Float,
    Double,
    Text,
    Vector2,
    Vector3,
    Vector4,
    Quaternion,
    Colour,
    Rect,
    Bounds,
    LayerMask,
    Any,          // a boxed value
    Enumeration,  // stored in 1 to 8 bytes
    Reference,    // a Ref or BackRef to an object
    List,         // any number of elements
    Maybe,        // one element or none: an optional or a unique_ptr
    Map,          // keys and elements
    Record,       // fields of its own
};

// Describes a field's type for loading, copying and writing. There is one per type, built at compile time, so
// that thousands of fields compile quickly.
struct FieldType {
    FieldKind kind;
    std::uint32_t size;
    // Both addresses must hold living objects of the described type, and they must differ:
    // containers are emptied before they are filled.
    void (*assign)(void* to, const void* from);
    const std::type_info* type;

    // The members from here on are set only for the kinds named beside them, so test the kind
    // before calling one.
    bool keeps = false;     // Reference: whether it keeps its target alive
    TypeKey key = nullptr;  // Reference: the class; Enumeration, Record: the type itself
    void (*aim)(void* reference, Identity* target) = nullptr;            // Reference
    const Enumeration& (*names)() = nullptr;                             // Enumeration
    long long (*number)(const void* value) = nullptr;                    // Enumeration
    void (*setNumber)(void* value, long long number) = nullptr;          // Enumeration
    // A function instead of a pointer, so describing a container does not yet build the
    // description of its elements.
    const FieldType* (*element)() = nullptr;                             // List, Maybe, Map
    const FieldType* (*mapKey)() = nullptr;                              // Map
    std::size_t (*count)(const void* container) = nullptr;               // List, Maybe, Map
    // The index must be below count. An address obtained here may become invalid when the
    // container is resized.
    void* (*at)(void* container, std::size_t index) = nullptr;           // List, Maybe, Map
    const void* (*keyAt)(const void* map, std::size_t index) = nullptr;  // Map
    // Null for a std::array, whose size is fixed, so test it before calling.
    void (*resize)(void* container, std::size_t count) = nullptr;        // List, Maybe; Map: 0 only
    void* (*insert)(void* map, const void* key) = nullptr;               // Map
    void (*walk)(void* record, Fields& walk) = nullptr;                  // Record
    const std::vector<DescribedField>& (*fields)() = nullptr;            // Record
    const Marks& (*marks)() = nullptr;                                   // Record

    bool HoldsReferences() const;  // whether it is or contains a reference
    // Calls the visitor for the reference itself, or for each one inside it.
    void EachReference(void* at, const std::function<void(const FieldType&, void* reference)>& visit) const;
};

// All references have the same memory layout, whatever their class.
inline Identity* TargetOf(const void* reference) {
    // The cast is valid only for the address of a reference, which means a field of kind
    // Reference.
    return static_cast<const BackRef<Object>*>(reference)->GetIdentity();
}

// Assign and Describe use this before its definition at the end.
template <class T>
const FieldType* TypeOf();
template <class T>
void WalkRecord(T& record, Fields& walk);
template <class T>
const Marks& MarksOf();
// Defined in Fields.h, as WalkRecord is, because both need the complete Fields class.
template <class T>
const std::vector<DescribedField>& FieldsOf();

namespace FieldTypes {

// Copies the described fields only; all other members keep the values of a new object.
void AssignFields(const std::vector<DescribedField>& fields, void* to, const void* from);
// Both containers must be of the described type; the target's former elements are replaced or
// overwritten.
void AssignElements(const FieldType& type, void* to, const void* from);

template <class T>
struct IsReference : std::false_type {};
// Takes the class and the ownership out of the reference type, for the key and keeps of its
// description.
template <class T, bool Keeps>
struct IsReference<Reference<T, Keeps>> : std::true_type {
    using Target = T;
    static constexpr bool keeps = Keeps;
};

// A set has no mapped_type and so does not count as a map.
template <class T>
concept Map = requires {
    typename T::key_type;
    typename T::mapped_type;
};
// A std::string would also meet the requirements below, so it is excluded by name. A std::array
// cannot be resized and is recognised by IsArray instead.
template <class T>
concept List = !Map<T> && !std::same_as<T, std::string> && requires(T list) {
    typename T::value_type;
    list.resize(0);
    list[0];
};
template <class T>
struct IsArray : std::false_type {};
template <class T, std::size_t N>
struct IsArray<std::array<T, N>> : std::true_type {};
// A shared_ptr is treated like a unique_ptr: a copy gets an object of its own, so two fields that
// shared one object no longer do so afterwards.
template <class T>
struct IsPointer : std::false_type {};
template <class T>
struct IsPointer<std::shared_ptr<T>> : std::true_type {};
template <class T>
struct IsPointer<std::unique_ptr<T>> : std::true_type {};
template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {};

// Types must match exactly. A short, for example, ends up as Record, and Describe then refuses it
// because it is not a class.
template <class T>
constexpr FieldKind SimpleKind() {
    if constexpr (std::same_as<T, bool>)
        return FieldKind::Boolean;
    else if constexpr (std::same_as<T, std::int32_t>)
        return FieldKind::Int32;
    else if constexpr (std::same_as<T, std::uint32_t>)
        return FieldKind::UInt32;
    else if constexpr (std::same_as<T, std::int64_t>)
        return FieldKind::Int64;
    else if constexpr (std::same_as<T, float>)
        return FieldKind::Float;
    else if constexpr (std::same_as<T, double>)
        return FieldKind::Double;
    else if constexpr (std::same_as<T, std::string>)
        return FieldKind::Text;
    else if constexpr (std::same_as<T, Vector2>)
        return FieldKind::Vector2;
    else if constexpr (std::same_as<T, Vector3>)
        return FieldKind::Vector3;
    else if constexpr (std::same_as<T, Vector4>)
        return FieldKind::Vector4;
    else if constexpr (std::same_as<T, Quaternion>)
        return FieldKind::Quaternion;
    else if constexpr (std::same_as<T, Colour>)
        return FieldKind::Colour;
    else if constexpr (std::same_as<T, Rect>)
        return FieldKind::Rect;
    else if constexpr (std::same_as<T, Bounds>)
        return FieldKind::Bounds;
    else if constexpr (std::same_as<T, LayerMask>)
        return FieldKind::LayerMask;
    else if constexpr (std::same_as<T, Value>)
        return FieldKind::Any;
    else
        return FieldKind::Record;
}

// Whether plain assignment makes a fully independent copy.
template <class T>
constexpr bool IsCopiedPlainly() {
    // A copied reference aims at the same target as before. A trivially copyable struct is copied
    // whole, without going through its fields.
    if constexpr (std::is_trivially_copyable_v<T> || IsReference<T>::value) {
        return true;
    } else if constexpr (IsPointer<T>::value) {
        // Assigning a shared_ptr would share the object, and a unique_ptr cannot be copied at all.
        return false;
    } else if constexpr (Map<T>) {
        return IsCopiedPlainly<typename T::mapped_type>();
    } else if constexpr (IsOptional<T>::value || IsArray<T>::value || List<T>) {
        // Decided by the innermost type: a list of lists of int32 is copied plainly, a list of
        // unique_ptr is not.
        return IsCopiedPlainly<typename T::value_type>();
    } else {
        // Text and boxed values have an assignment of their own; other records are copied field by
        // field.
        return SimpleKind<T>() != FieldKind::Record;
    }
}

template <class T>
void Assign(void* to, const void* from) {
    if constexpr (IsCopiedPlainly<T>()) {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    } else if constexpr (Map<T>) {
        T& copy = *static_cast<T*>(to);
        // Without this, keys that exist only in the target would survive the copy.
        copy.clear();
        for (const auto& [key, element] : *static_cast<const T*>(from))
            TypeOf<typename T::mapped_type>()->assign(&copy[key], &element);
    } else if constexpr (IsPointer<T>::value || IsOptional<T>::value || IsArray<T>::value || List<T>) {
        AssignElements(*TypeOf<T>(), to, from);
    } else {
        AssignFields(FieldsOf<T>(), to, from);
    }
}

template <class T>
T& As(void* at) {
    // Nothing checks the cast; the address must really hold a T.
    return *static_cast<T*>(at);
}
template <class T>
const T& As(const void* at) {
    return *static_cast<const T*>(at);
}

template <class T>
FieldType Describe() {
    // Starts out as a record; each branch below sets the kind and the functions that go with it.
    FieldType type{FieldKind::Record, sizeof(T), nullptr, &typeid(T)};
    if constexpr (IsReference<T>::value) {
        type.kind = FieldKind::Reference;
        type.keeps = IsReference<T>::keeps;
        type.key = KeyOf<typename IsReference<T>::Target>();
        type.aim = [](void* at, Identity* target) { As<T>(at) = T::To(target); };
        type.assign = Assign<T>;
    } else if constexpr (std::is_enum_v<T>) {
        type.kind = FieldKind::Enumeration;
        type.key = KeyOf<T>();
        // Naming this function makes the compiler look for the enumeration's list of names, so an
        // enumeration without one does not compile as a field.
        type.names = NamesOf<T>;
        type.number = [](const void* at) { return static_cast<long long>(As<T>(at)); };
        // No test whether the number has a name or fits: in an enumeration stored in one unsigned
        // byte, 257 becomes 1.
        type.setNumber = [](void* at, long long number) { As<T>(at) = static_cast<T>(number); };
        type.assign = Assign<T>;
    } else if constexpr (IsPointer<T>::value) {
        using Element = typename T::element_type;
        type.kind = FieldKind::Maybe;
        type.element = TypeOf<Element>;
        type.count = [](const void* at) -> std::size_t { return As<T>(at) ? 1 : 0; };
        // The index is ignored, and an empty pointer gives null.
        type.at = [](void* at, std::size_t) -> void* { return As<T>(at).get(); };
        // Any count but 0 makes one new element, even if there was one already.
        type.resize = [](void* at, std::size_t count) { As<T>(at) = count ? T(new Element()) : T(); };
        type.assign = Assign<T>;
    } else if constexpr (IsOptional<T>::value) {
        type.kind = FieldKind::Maybe;
        type.element = TypeOf<typename T::value_type>;
        type.count = [](const void* at) -> std::size_t { return As<T>(at) ? 1 : 0; };
        // Requires a value, so ask count first: an empty optional must not be dereferenced.
        type.at = [](void* at, std::size_t) -> void* { return &*As<T>(at); };
        type.resize = [](void* at, std::size_t count) {
            if (count) {
                As<T>(at) = typename T::value_type();
            } else {
                As<T>(at).reset();
            }
        };
        type.assign = Assign<T>;
    } else if constexpr (IsArray<T>::value) {
        type.kind = FieldKind::List;
        type.element = TypeOf<typename T::value_type>;
        type.count = [](const void* at) { return As<T>(at).size(); };
        type.at = [](void* at, std::size_t index) -> void* { return &As<T>(at)[index]; };
        type.assign = Assign<T>;
    } else if constexpr (List<T>) {
        // Its elements are packed bits, and at has to return the address of a real element.
        static_assert(!std::same_as<T, std::vector<bool>>,
                      "a std::vector<bool> has no elements to point at: use a std::deque<bool>");
        type.kind = FieldKind::List;
        type.element = TypeOf<typename T::value_type>;
        type.count = [](const void* at) { return As<T>(at).size(); };
        type.at = [](void* at, std::size_t index) -> void* { return &As<T>(at)[index]; };
        type.resize = [](void* at, std::size_t count) { As<T>(at).resize(count); };
        type.assign = Assign<T>;
    } else if constexpr (Map<T>) {
        static_assert(!IsReference<typename T::key_type>::value, "an author cannot write objects as keys");
        type.kind = FieldKind::Map;
        type.element = TypeOf<typename T::mapped_type>;
        type.mapKey = TypeOf<typename T::key_type>;
        type.count = [](const void* at) { return As<T>(at).size(); };
        // In a std::map this steps from the beginning each time, so visiting 100 entries by index
        // takes 4950 steps in all.
        type.at = [](void* at, std::size_t index) -> void* {
            return &std::next(As<T>(at).begin(), index)->second;
        };
        type.keyAt = [](const void* at, std::size_t index) -> const void* {
            return &std::next(As<T>(at).begin(), index)->first;
        };
        // The count is ignored: a map can only be emptied this way, and grows through insert.
        type.resize = [](void* at, std::size_t) { As<T>(at).clear(); };
        type.insert = [](void* at, const void* key) -> void* {
            // A key that is already present gives its existing element, not a second one.
            return &As<T>(at)[As<typename T::key_type>(key)];
        };
        type.assign = Assign<T>;
    } else {
        static_assert(std::is_class_v<T> || SimpleKind<T>() != FieldKind::Record,
                      "numbers are int32, uint32, int64, float or double");
        type.kind = SimpleKind<T>();
        type.assign = Assign<T>;
        // Only records have fields to walk; naming these functions for a type such as std::string
        // would not compile.
        if constexpr (SimpleKind<T>() == FieldKind::Record) {
            type.key = KeyOf<T>();
            type.walk = [](void* record, Fields& walk) { WalkRecord(As<T>(record), walk); };
            type.fields = FieldsOf<T>;
            type.marks = MarksOf<T>;
        }
    }
    return type;
}

}  // namespace FieldTypes

template <class T>
const FieldType* TypeOf() {
    // Built at the first call and kept until the program ends, so the pointer may be stored.
    static const FieldType type = FieldTypes::Describe<T>();
    return &type;
}

}  // namespace Engine
