#pragma once

#include "core/operations/IHandle.h"

#include <utility>

namespace Corvane {

// For handles that may be there or not.
struct HandleHelper {
    template <class THandle>
    static void Cancel(const THandle& handle) {
        if (handle)
            handle->Cancel();
    }
    // The variable is empty before anybody hears of the cancellation.
    template <class THandle>
    static void CancelAndMakeDefault(THandle& handle) {
        Cancel(std::exchange(handle, THandle()));
    }
};

}  // namespace Corvane
