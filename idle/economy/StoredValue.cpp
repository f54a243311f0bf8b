/*
 * Moves numbers between the cache of a StoredValue and the store. The first Get reads the store
 * and remembers the result; Set updates the cache and the store together.
 */
#include "idle/economy/StoredValue.h"

#include "core/Namespaces.h"
#include "data/storage/PreferenceStoreHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

#include <algorithm>
#include <type_traits>

namespace Template {

template <class T>
T StoredValue<T>::Read(T otherwise) const {
    if constexpr (std::is_same_v<T, double>) {
        constexpr double Most = 1e300;  // leaves room for sums of damaged amounts
        // A stored -5 becomes 0 and infinity becomes 1e300. The corrected amount is only cached,
        // not written back. A default is cached as well, so a later Get with another default still
        // returns the first.
        return m_value.emplace(std::clamp(PreferenceStoreHelper::GetDouble(m_key, otherwise), 0.0, Most));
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

// The member templates are defined only in this source, so another number type needs a line here.
template class StoredValue<int>;
template class StoredValue<double>;

}  // namespace Template
