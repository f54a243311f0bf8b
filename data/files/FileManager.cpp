/*
 * Runs file work as a job and brings its outcome back through the execution manager's queue. Start
 * creates a Request, hands its Task to the job, and has the job enqueue an action that calls
 * Request::Execute once the work has ended. The Task carries the state between the two threads
 * under its mutex. Write and Read supply the work and the completion callback; WriteFile and
 * ReadFile only adapt their data to them. OnRegister must run before the first request, because
 * Start needs the manager acquired there.
 */
#include "data/files/FileManager.h"

#include "core/managers/Initialiser.h"
#include "core/operations/ExecutionManager.h"
#include "data/files/File.h"
#include "data/files/NewFile.h"
#include "engine/running/Runtime.h"
#include "engine/system/Jobs.h"

#include <mutex>

namespace Corvane {

// Once cancelled or released, it keeps that state, whatever the worker thread does.
class FileManager::Task {
public:
    // False tells the caller that the request was cancelled or released, and nothing has changed.
    bool Set(OperationState state, std::exception_ptr exception = nullptr) {
        const std::lock_guard lock(m_mutex);
        if (IsOver())
            return false;
        m_state = state;
        m_exception = std::move(exception);
        return true;
    }
    // Works even after the work is complete, as long as the outcome has not been reported. A write
    // may then already have replaced the file; cancelling does not undo it.
    bool Cancel() {
        const std::lock_guard lock(m_mutex);
        if (IsOver() || m_state == OperationState::Done)
            return false;
        m_state = OperationState::Cancelled;
        return true;
    }
    void Release() {
        const std::lock_guard lock(m_mutex);
        m_state = OperationState::Released;
    }
    // Reads both under one lock, so that the exception belongs to the state.
    std::pair<OperationState, std::exception_ptr> Outcome() const {
        const std::lock_guard lock(m_mutex);
        return {m_state, m_exception};
    }

private:
    bool IsOver() const {
        return m_state == OperationState::Cancelled || m_state == OperationState::Released;
    }

    mutable std::mutex m_mutex;
    OperationState m_state = OperationState::Active;
    std::exception_ptr m_exception;
};

class FileManager::Request : public ManagedObject<FileManager>, public IHandle {
public:
    bool Cancel() override {
        if (!task->Cancel())
            return false;
        // The callback runs inside the call to Cancel, not in a later frame.
        if (onFailure)
            onFailure->OnCancel();
        return true;
    }

    // Reports the outcome. The task is released first, so that an exception in a callback leaves it in a
    // clean state.
    void Execute() {
        // Must be read before Set, which overwrites both the state and the exception.
        const auto [outcome, exception] = task->Outcome();
        // Fails after a cancel, which has already been reported, so no second callback follows.
        if (!task->Set(OperationState::Done))
            return;
        GetManager()->ReleaseManagedObject(*this);
        // Completion and failure callbacks share one operation object. Without it, onComplete
        // would call through a null pointer, so it is skipped too.
        if (!onFailure)
            return;
        if (outcome == OperationState::Complete)
            onComplete();
        else if (outcome == OperationState::Failed)
            onFailure->OnFailed(ExceptionError(exception));
        else
            onFailure->OnException(exception);
    }

    const std::shared_ptr<Task> task = std::make_shared<Task>();
    std::function<void()> onComplete;
    std::shared_ptr<IAsynchronousOperationFailure> onFailure;  // null: no failure callbacks

protected:
    // A request that has not reported yet is cancelled first, so its owner still gets OnCancel.
    // Releasing then shuts out whatever the worker sets later.
    void OnShutdown() override {
        ManagedObject<FileManager>::OnShutdown();
        Cancel();
        task->Release();
    }
};

void FileManager::OnRegister() {
    Manager::OnRegister();
    executionManager = GetInitialiser()->AcquireManager<ExecutionManager>();
}

FileManager::Handle FileManager::WriteFile(const SystemPath& path, std::string data,
                                           Operation<> asynchronousOperation, bool persistDeactivate) {
    // Moves the data out instead of copying it, so the function yields the content only once; the
    // job calls it once.
    auto bytes = [data = std::move(data)]() mutable { return std::move(data); };
    return Write(path, std::move(bytes), std::move(asynchronousOperation), persistDeactivate);
}

FileManager::Handle FileManager::ReadFile(const SystemPath& path,
                                          Operation<std::string> asynchronousOperation,
                                          bool persistDeactivate) {
    const auto asTheyAre = [](std::string bytes) { return bytes; };
    return Read<std::string>(path, asTheyAre, std::move(asynchronousOperation), persistDeactivate);
}

FileManager::Handle FileManager::Write(const SystemPath& path, std::function<std::string()> makeBytes,
                                       Operation<> asynchronousOperation, bool persistDeactivate) {
    // Runs in the job, including makeBytes. The content goes to a temporary file first, and the
    // state is set just before Commit: a request cancelled by then leaves the destination
    // untouched. If Commit throws, Start's handlers replace Complete with the failure.
    auto work = [path, makeBytes = std::move(makeBytes)](Task& task) {
        NewFile file(path, makeBytes());
        if (Complete(task))
            file.Commit();
    };
    const auto onComplete = [asynchronousOperation] { asynchronousOperation->OnComplete(); };
    return Start(std::move(work), onComplete, asynchronousOperation, persistDeactivate);
}

std::string FileManager::ReadAll(const SystemPath& path) {
    return File::ReadAllBytes(path);
}

bool FileManager::Complete(Task& task) {
    return task.Set(OperationState::Complete);
}

FileManager::Handle FileManager::Start(std::function<void(Task& task)> work, std::function<void()> onComplete,
                                       std::shared_ptr<IAsynchronousOperationFailure> onFailure,
                                       bool persistDeactivate) {
    const std::shared_ptr<Request> request = CreateManagedObject<Request>();
    if (persistDeactivate)
        PersistManagedObject(*request);
    request->onComplete = std::move(onComplete);
    request->onFailure = std::move(onFailure);

    // Only a weak reference, since the request and its callbacks must be destroyed on the main thread.
    const auto execution = std::make_shared<ExecutableAction>([weak = std::weak_ptr<Request>(request)] {
        if (const std::shared_ptr<Request> held = weak.lock())
            held->Execute();
    });
    // The job owns a share of the task, so the task outlives a request that is destroyed early.
    // The queue is fetched here, so the worker does not touch the manager.
    Current().GetJobs().Run(
        [work = std::move(work), task = request->task, execution, queue = executionManager->Queue()] {
            // Exceptions are stored for Execute to report. A missing file becomes Failed, anything
            // else Exception.
            try {
                work(*task);
            } catch (const FileNotFoundException&) {
                task->Set(OperationState::Failed, std::current_exception());
            } catch (...) {
                task->Set(OperationState::Exception, std::current_exception());
            }
            try {
                // Comes after the state is set, so that Execute finds the final outcome. It also
                // happens after a failure or a cancel.
                queue->Enqueue(execution);
            } catch (const InvalidOperation&) {  // the game has ended in the meantime
            }
        });
    return request;
}

}  // namespace Corvane
