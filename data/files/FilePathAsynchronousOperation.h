/*
 * Adapts two optional actions to the callbacks of an asynchronous operation on a cached file.
 * Completion passes its data on, while failure, exception and cancellation share one path that
 * drops the reason.
 */
#pragma once

#include "core/operations/AsynchronousOperation.h"
#include "data/files/CacheManager.h"

#include <functional>
#include <memory>
#include <utility>

namespace Corvane {

// An operation on a cached file. The file is released before the end is reported; after a success the holder
// may keep it.
template <class... TData>
class FilePathAsynchronousOperation : public IAsynchronousOperationOf<TData...> {
public:
    // The file must not be null, since Fail disposes of it without a test. The dispose flag
    // matters for success alone.
    explicit FilePathAsynchronousOperation(std::shared_ptr<CacheManager::IFilePath> filePath,
                                           std::function<void(TData...)> successAction = {},
                                           std::function<void()> failureAction = {}, bool dispose = true)
        : FilePath(std::move(filePath)),
          SuccessAction(std::move(successAction)),
          FailureAction(std::move(failureAction)),
          Dispose(dispose) {}

    void OnComplete(TData... data) override {
        if (Dispose)
            FilePath->Dispose();
        // Calling an empty function would throw, so a missing action is skipped.
        if (SuccessAction)
            SuccessAction(std::move(data)...);
    }
    void OnFailed(const IError&) override { Fail(); }
    void OnException(const std::exception_ptr&) override { Fail(); }
    void OnCancel() override { Fail(); }

private:
    // Ignores the flag. The action gets no arguments, so it cannot tell a cancel from an error.
    void Fail() {
        FilePath->Dispose();
        if (FailureAction)
            FailureAction();
    }

    const std::shared_ptr<CacheManager::IFilePath> FilePath;
    const std::function<void(TData...)> SuccessAction;
    const std::function<void()> FailureAction;
    const bool Dispose;
};

}  // namespace Corvane
