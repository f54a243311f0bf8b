/*
 * Defines the counting of acquisitions and a wrapper that counts them for one value. The count
 * starts at 0, and returning to 0 destroys nothing: the value lives as long as its wrapper.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/base/Error.h"

namespace Corvane {

class IReferenceCount {
public:
    virtual ~IReferenceCount() = default;
    virtual int referenceCount() const = 0;
    virtual void Acquire() = 0;
    virtual void Release() = 0;
};

// A value with a reference count.
template <class TData>
class ReferenceCount : public IReferenceCount {
public:
    explicit ReferenceCount(TData value) : data(std::move(value)) {}

    int referenceCount() const override { return m_count; }
    void Acquire() override { ++m_count; }
    void Release() override {
        if (m_count == 0)
            throw InvalidOperation("Reference count is already 0, cannot release any more.");
        --m_count;
    }

    TData data;

private:
    int m_count = 0;
};

}  // namespace Corvane
