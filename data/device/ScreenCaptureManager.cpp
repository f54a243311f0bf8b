/*
 * Turns requests for screenshots into PNG files, one at a time. The front of the queue is the
 * request in progress: a routine takes the picture at the end of a frame, the file manager writes
 * it, and Finish removes the request and reports the outcome. A failure at either step also ends
 * in Finish, so the requests behind it still get their turn.
 */
#include "data/device/ScreenCaptureManager.h"

#include "core/managers/Initialiser.h"
#include "data/files/Directory.h"
#include "engine/drawing/Drawing.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <utility>

namespace Corvane {

void ScreenCaptureManager::OnInitialise() {
    Manager::OnInitialise();
    Directory::CreateDirectory(SystemPath::PersistentDataPath().AppendRelativePath(DirectoryName));
}

void ScreenCaptureManager::OnRegister() {
    Manager::OnRegister();
    fileManager = GetInitialiser()->AcquireManager<FileManager>();
}

// "yard" becomes Screenshot/yard.png in the persistent data folder. Separators are refused, as the
// picture must lie directly in that folder.
SystemPath ScreenCaptureManager::GetFilePath(const std::string& filename) {
    if (filename.empty() || filename.find_first_of("/\\") != std::string::npos)
        throw ArgumentError(fmt::format("\"{}\" is not a valid name for a picture", filename));
    return SystemPath::PersistentDataPath()
        .AppendRelativePath(DirectoryName)
        .AppendRelativePath(filename + ".png");
}

void ScreenCaptureManager::CaptureScreenshot(const std::string& name,
                                             std::function<void(const SystemPath&)> onComplete,
                                             std::function<void()> onFailure) {
    writeQueue.push_back({GetFilePath(name), std::move(onComplete), std::move(onFailure)});
    // With more than one entry a capture is already under way, and its Finish starts the next.
    if (writeQueue.size() == 1)
        StartRoutine(Capture());
}

Routine ScreenCaptureManager::Capture() {
    co_await EndOfFrame();
    std::string picture;
    try {
        picture = Current().GetDrawing().Capture().ToPng();
    } catch (...) {
        // The picture stays empty after an exception, which the check below takes as a failure.
        Current().Report(std::current_exception(), this);
    }
    if (picture.empty())
        Finish(false);
    else
        Write(std::move(picture));
}

void ScreenCaptureManager::Write(std::string picture) {
    const auto operation = std::make_shared<DefaultAsynchronousOperation>();
    operation->completionAction.Add(*this, [this] { Finish(true); });
    operation->failedAction.Add(*this, [this](const IError&) { Finish(false); });
    operation->exceptionAction.Add(*this, [this](const std::exception_ptr&) { Finish(false); });
    operation->cancelAction.Add(*this, [this] { Finish(false); });
    fileManager->WriteFile(writeQueue.front().path, std::move(picture), operation);
}

// Starts the next request first, so that nothing in the callback can block it.
void ScreenCaptureManager::Finish(bool success) {
    const CaptureOperation operation = std::move(writeQueue.front());
    writeQueue.pop_front();
    if (!writeQueue.empty())
        StartRoutine(Capture());
    // onComplete has to be set, whereas onFailure may be empty.
    if (success)
        operation.action(operation.path);
    else if (operation.errorAction)
        operation.errorAction();
}

}  // namespace Corvane
