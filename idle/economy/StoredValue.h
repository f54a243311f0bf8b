#pragma once

#include <optional>
#include <string>
#include <utility>

namespace Template {

// A number in the store that only its owner writes: an int or a double. It is asked for many times in a
// frame, so it is read once, and its key is put together once.
template <class T>
class StoredValue {
public:
    StoredValue() = default;
    explicit StoredValue(std::string key) : m_key(std::move(key)) {}

    const std::string& Key() const { return m_key; }
    bool IsKnown() const { return m_value.has_value(); }

    T Get(T otherwise) const { return m_value ? *m_value : Read(otherwise); }
    void Set(T value);
    void Forget() { m_value.reset(); }

private:
    T Read(T otherwise) const;

    std::string m_key;
    mutable std::optional<T> m_value;
};

extern template class StoredValue<int>;
extern template class StoredValue<double>;

}  // namespace Template
