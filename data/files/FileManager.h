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
#include <type_traits>
#include <utility>

namespace Corvane {

class ExecutionManager;

// Reads and writes whole files without holding up a frame. The outcome is told on the main thread, in a later
// frame, and never after a successful Cancel. Reading a file that is being written gives the whole old
// or the whole new content. A request outlives a change of scenes unless it is told not to.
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

    // Plain values only: the work is done on another thread, with a copy.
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

    class Task;     // what both threads touch
    class Request;  // what only the main thread touches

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
    static bool Complete(Task& task);  // false: it has been cancelled

    BackRef<ExecutionManager> executionManager;
};

}  // namespace Corvane
