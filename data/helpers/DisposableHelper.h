#pragma once

#include <utility>

namespace Corvane {

struct DisposableHelper {
    // The variable is empty before anybody hears of the end.
    template <class TDisposable>
    static void DisposeAndMakeDefault(TDisposable& disposable) {
        if (const TDisposable ending = std::exchange(disposable, TDisposable()))
            ending->Dispose();
    }
};

}  // namespace Corvane
