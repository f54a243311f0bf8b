#pragma once

#include <utility>

namespace Corvane {

struct DisposableHelper {
    // Clears the variable before disposing, so that callbacks already see it empty.
    template <class TDisposable>
    static void DisposeAndMakeDefault(TDisposable& disposable) {
        if (const TDisposable ending = std::exchange(disposable, TDisposable()))
            ending->Dispose();
    }
};

}  // namespace Corvane
