#pragma once

#include "core/managers/ManagedObject.h"
#include "core/managers/Manager.h"
#include "core/operations/AsynchronousOperation.h"
#include "core/operations/IHandle.h"
#include "data/files/SystemPath.h"
#include "data/storage/JsonHelper.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>

namespace Corvane {

class ExecutionManager;

// Reads and writes whole files in the background. The outcome is reported on the main thread, in a later
// frame, and never after a successful Cancel. Reading a file during a write returns either the old or the new
// content. By default, requests continue when the scene changes.
class FileManager : public Manager {
public:
    enum class OperationState { Active, Complete, Failed, Exception, Done, Cancelled, Released };
    NESTED_ENUMERATION(OperationState, Active, Complete, Failed, Exception, Done, Cancelled, Released)

    template <class... TData>
    using Operation = std::shared_ptr<IAsynchronousOperationOf<TData...>>;
    using Handle = std::shared_ptr<IHandle>;

    Handle WriteFile(const SystemPath& path, std::string data, Operation<> asynchronousOperation = {},
                     bool persistDeactivate = true);
    Handle ReadFile(const SystemPath& path, Operation<std::string> asynchronousOperation = {},
                    bool persistDeactivate = true);

    // Plain values only: another thread writes a copy.
    template <class T>
    Handle WriteJsonFile(const SystemPath& path, T jsonObject,
                         DefaultAsynchronousOperation asynchronousOperation = {}) {
        return Write(
            path, [value = std::move(jsonObject)] { return JsonHelper::SerialiseObject(value); },
            std::make_shared<DefaultAsynchronousOperation>(std::move(asynchronousOperation)), true);
    }
    template <class T>
    Handle ReadJsonFile(const SystemPath& path,
                        DefaultAsynchronousOperationOf<T> asynchronousOperation = {}) {
        return Read<T>(
            path, [](std::string text) { return JsonHelper::DeserialiseObject<T>(text); },
            std::make_shared<DefaultAsynchronousOperationOf<T>>(std::move(asynchronousOperation)), true);
    }

    void OnRegister() override;

private:
    FIELDS(Manager)

    class Task;     // shared by both threads
    class Request;  // main thread only

    template <class T>
    Handle Read(const SystemPath& path, std::function<T(std::string bytes)> convert,
                Operation<T> asynchronousOperation, bool persistDeactivate) {
        const auto value = std::make_shared<T>();
        const auto work = [path, convert, value](Task& task) {
            *value = convert(ReadAll(path));
            Complete(task);
        };
        const auto onComplete = [asynchronousOperation, value] {
            asynchronousOperation->OnComplete(std::move(*value));
        };
        return Start(work, onComplete, asynchronousOperation, persistDeactivate);
    }
    Handle Write(const SystemPath& path, std::function<std::string()> makeBytes,
                 Operation<> asynchronousOperation, bool persistDeactivate);
    Handle Start(std::function<void(Task& task)> work, std::function<void()> onComplete,
                 std::shared_ptr<IAsynchronousOperationFailure> onFailure, bool persistDeactivate);
    static std::string ReadAll(const SystemPath& path);
    static bool Complete(Task& task);  // false: cancelled

    BackRef<ExecutionManager> executionManager;
};

}  // namespace Corvane
