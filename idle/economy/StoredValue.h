#pragma once

#include "core/Namespaces.h"
#include "data/storage/PreferenceStoreHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

#include <optional>
#include <string>
#include <type_traits>
#include <utility>

namespace Template {

// A number in the store that only its owner writes. It is asked for many times in a frame, so it is read
// once, and its key is put together once.
template <class T>
class StoredValue {
public:
    StoredValue() = default;
    explicit StoredValue(std::string key) : m_key(std::move(key)) {}

    const std::string& Key() const { return m_key; }
    bool IsKnown() const { return m_value.has_value(); }

    T Get(T otherwise) const {
        if (!m_value) {
            if constexpr (std::is_same_v<T, double>) {
                m_value = PreferenceStoreHelper::GetDouble(m_key, otherwise);
            } else {
                m_value = Current().GetStore().GetInt(m_key, otherwise);
            }
        }
        return *m_value;
    }
    void Set(T value) {
        m_value = value;
        if constexpr (std::is_same_v<T, double>) {
            PreferenceStoreHelper::SetDouble(m_key, value);
        } else {
            Current().GetStore().SetInt(m_key, value);
        }
    }
    void Forget() { m_value.reset(); }

private:
    std::string m_key;
    mutable std::optional<T> m_value;
};

}  // namespace Template
