#pragma once

#include "core/operations/IHandle.h"

#include <utility>

namespace Corvane {

// Helpers for optional handles.
struct HandleHelper {
    template <class THandle>
    static void Cancel(const THandle& handle) {
        if (handle)
            handle->Cancel();
    }
    // Clears the variable before cancelling, so that callbacks already see it empty.
    template <class THandle>
    static void CancelAndMakeDefault(THandle& handle) {
        Cancel(std::exchange(handle, THandle()));
    }
};

}  // namespace Corvane
