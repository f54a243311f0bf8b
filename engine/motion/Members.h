#pragma once

#include "engine/objects/Component.h"
#include "engine/running/Runtime.h"

#include <algorithm>
#include <exception>
#include <vector>

namespace Engine {

// The running components of one class, in the order of their creation. They may come and go during a pass:
// who comes is called from the next pass on, who leaves before its turn is not called.
template <class T>
class Members {
public:
    void Add(T& member) { m_new.push_back(&member); }
    void Remove(T& member) {
        std::erase(m_new, &member);
        std::replace(m_all.begin(), m_all.end(), &member, static_cast<T*>(nullptr));
    }

    // What a member throws is logged with its object, and the pass goes on.
    template <class Visit>
    void Each(Runtime& runtime, Visit visit) {
        Settle();
        for (std::size_t index = 0; index < m_all.size(); ++index) {
            T* member = m_all[index];
            if (!member)
                continue;
            try {
                visit(*member);
            } catch (...) {
                runtime.Report(std::current_exception(), member);
            }
        }
    }

    const std::vector<T*>& All() const { return m_all; }  // none: has left since the last pass

private:
    void Settle() {
        std::erase(m_all, nullptr);
        const auto byCreation = [](const T* a, const T* b) { return a->InstanceId() < b->InstanceId(); };
        for (T* member : m_new)
            m_all.insert(std::upper_bound(m_all.begin(), m_all.end(), member, byCreation), member);
        m_new.clear();
    }

    std::vector<T*> m_all;  // none: has left
    std::vector<T*> m_new;
};

}  // namespace Engine
