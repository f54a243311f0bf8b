#include "idle/economy/StoredValue.h"

#include "core/Namespaces.h"
#include "data/storage/PreferenceStoreHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

#include <type_traits>

namespace Template {

template <class T>
T StoredValue<T>::Read(T otherwise) const {
    if constexpr (std::is_same_v<T, double>) {
        return m_value.emplace(PreferenceStoreHelper::GetDouble(m_key, otherwise));
    } else {
        return m_value.emplace(Current().GetStore().GetInt(m_key, otherwise));
    }
}

template <class T>
void StoredValue<T>::Set(T value) {
    m_value = value;
    if constexpr (std::is_same_v<T, double>) {
        PreferenceStoreHelper::SetDouble(m_key, value);
    } else {
        Current().GetStore().SetInt(m_key, value);
    }
}

template class StoredValue<int>;
template class StoredValue<double>;

}  // namespace Template
