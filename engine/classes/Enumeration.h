#pragma once

#include <cstddef>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The names of an enumeration's values, in order of declaration. They are listed once, right after its
// definition: ENUMERATION(MaterialType, Rubber, Metal, Plastic) in a namespace, NESTED_ENUMERATION(...)
// inside a class. Leaving out a new value is an error of the compiler. Values that can be combined are listed
// by FLAGS and NESTED_FLAGS instead.
class Enumeration {
public:
    struct Entry {
        std::string_view name;
        long long value;
    };

    template <class... Values>
    Enumeration(std::string_view name, bool areFlags, std::string_view names, Values... values)
        : Enumeration(name, areFlags, names, {static_cast<long long>(values)...}) {}

    std::string_view Name() const { return m_name; }
    const std::vector<Entry>& Entries() const { return m_entries; }

    // The name of a value; digits when it has no name, and "A|B" for combined flags.
    std::string Text(long long value) const;
    // Parses a name, digits, or flags joined by "|"; nullopt for anything else. Case-sensitive by default.
    std::optional<long long> Value(std::string_view text, bool ignoreCase = false) const;

private:
    Enumeration(std::string_view name, bool areFlags, std::string_view names,
                std::initializer_list<long long> values);

    std::string_view m_name;
    bool m_areFlags;
    std::vector<Entry> m_entries;
};

template <class E>
const Enumeration& NamesOf() {
    return DescribeEnumeration(E{});
}

template <class E>
std::string NameOf(E value) {
    return NamesOf<E>().Text(static_cast<long long>(value));
}

template <class E>
std::optional<E> ValueOf(std::string_view name, bool ignoreCase = false) {
    const std::optional<long long> value = NamesOf<E>().Value(name, ignoreCase);
    return value ? std::optional<E>(static_cast<E>(*value)) : std::nullopt;
}

// The number of values, for arrays with a place for each.
template <class E>
constexpr std::size_t CountOf() {
    return CountEnumeration(E{});
}

// The compiler writes a value without a name as a number: "(Template::MaterialType)6".
template <auto Value>
consteval bool HasName() {
    return std::string_view(__PRETTY_FUNCTION__).find("= (") == std::string_view::npos;
}

template <class E, E Value, E... Listed>
consteval bool IsMissing() {
    if constexpr ((... || (Value == Listed))) {
        return false;
    } else {
        return HasName<Value>();
    }
}

// Whether no value is missing right behind a listed one.
template <class E, E... Listed>
consteval bool ListsAll() {
    return (... && !IsMissing<E, static_cast<E>(static_cast<long long>(Listed) + 1), Listed...>());
}

}  // namespace Engine

#define ENUMERATION_BODY(Specifier, areFlags, Type, ...)                                      \
    Specifier constexpr std::size_t CountEnumeration(Type) {                                  \
        using enum Type;                                                                      \
        return std::initializer_list<Type>{__VA_ARGS__}.size();                               \
    }                                                                                         \
    Specifier const ::Engine::Enumeration& DescribeEnumeration(Type) {                        \
        using enum Type;                                                                      \
        static_assert(::Engine::ListsAll<Type __VA_OPT__(, ) __VA_ARGS__>(),                  \
                      #Type " has a value that is missing here");                             \
        static const ::Engine::Enumeration names{#Type, areFlags, #__VA_ARGS__, __VA_ARGS__}; \
        return names;                                                                         \
    }
#define ENUMERATION(Type, ...) ENUMERATION_BODY(inline, false, Type, __VA_ARGS__)
#define NESTED_ENUMERATION(Type, ...) ENUMERATION_BODY(friend, false, Type, __VA_ARGS__)
#define FLAGS(Type, ...) ENUMERATION_BODY(inline, true, Type, __VA_ARGS__)
#define NESTED_FLAGS(Type, ...) ENUMERATION_BODY(friend, true, Type, __VA_ARGS__)
