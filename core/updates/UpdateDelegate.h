#pragma once

#include "core/updates/UpdateType.h"

#include <array>
#include <cstring>
#include <functional>
#include <memory>

namespace Corvane {

// A callback of an update pass. Two are equal when they call the same operation on the same object, so a
// callback can be removed by specifying it again. It keeps the object alive, so that a new object cannot take
// its address during a pass.
class UpdateDelegate {
public:
    template <class T, class Class>
    UpdateDelegate(const std::shared_ptr<T>& object, UpdateState (Class::*operation)())
        : m_object(object.get()), m_call(std::make_shared<std::function<UpdateState()>>([object, operation] {
              return (object.get()->*operation)();
          })) {
        static_assert(sizeof(operation) <= sizeof(m_operation));
        std::memcpy(m_operation.data(), &operation, sizeof(operation));
    }

    UpdateState operator()() const { return (*m_call)(); }
    bool operator==(const UpdateDelegate& other) const {
        return m_object == other.m_object && m_operation == other.m_operation;
    }
    const void* Target() const { return m_object; }

private:
    const void* m_object;
    std::array<char, 2 * sizeof(void*)> m_operation{};
    std::shared_ptr<std::function<UpdateState()>> m_call;
};

}  // namespace Corvane

template <>
struct std::hash<Corvane::UpdateDelegate> {
    std::size_t operator()(const Corvane::UpdateDelegate& callback) const {
        return std::hash<const void*>()(callback.Target());
    }
};
