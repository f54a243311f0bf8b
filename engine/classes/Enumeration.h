#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The names of an enumeration's values, in order of declaration. They are listed once, right after its
// definition: ENUMERATION(MaterialType, Rubber, Metal, Plastic) in a namespace, NESTED_ENUMERATION(...)
// inside a class.
class Enumeration {
public:
    struct Entry {
        std::string_view name;
        long long value;
    };

    template <class... Values>
    Enumeration(std::string_view name, std::string_view names, Values... values)
        : Enumeration(name, names, {static_cast<long long>(values)...}) {}

    std::string_view Name() const { return m_name; }
    const std::vector<Entry>& Entries() const { return m_entries; }

    // The name of a value; digits when it has no name, and "A|B" for combined flags.
    std::string Text(long long value) const;
    // Parses a name, digits, or flags joined by "|"; nullopt for anything else. Case-sensitive by default.
    std::optional<long long> Value(std::string_view text, bool ignoreCase = false) const;

private:
    Enumeration(std::string_view name, std::string_view names, std::initializer_list<long long> values);

    std::string_view m_name;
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

}  // namespace Engine

#define ENUMERATION_BODY(Type, ...)                                                 \
    const ::Engine::Enumeration& DescribeEnumeration(Type) {                        \
        using enum Type;                                                            \
        static const ::Engine::Enumeration names{#Type, #__VA_ARGS__, __VA_ARGS__}; \
        return names;                                                               \
    }
#define ENUMERATION(Type, ...) inline ENUMERATION_BODY(Type, __VA_ARGS__)
#define NESTED_ENUMERATION(Type, ...) friend ENUMERATION_BODY(Type, __VA_ARGS__)
