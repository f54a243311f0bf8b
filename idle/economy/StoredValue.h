#pragma once

#include <optional>
#include <string>
#include <utility>

namespace Template {

// A number or an amount of money (int or double) in the store that is only written through this class. It is
// read many times per frame, so the value and its key are cached. A damaged amount is read as a possible one:
// nobody starts with a debt.
template <class T>
class StoredValue {
public:
    StoredValue() = default;
    explicit StoredValue(std::string key) : m_key(std::move(key)) {}

    const std::string& Key() const { return m_key; }
    bool IsKnown() const { return m_value.has_value(); }

    T Get(T otherwise) const { return m_value ? *m_value : Read(otherwise); }
    void Set(T value);

private:
    T Read(T otherwise) const;

    std::string m_key;
    mutable std::optional<T> m_value;
};

extern template class StoredValue<int>;
extern template class StoredValue<double>;

}  // namespace Template
