#pragma once

#include "core/managers/Manager.h"
#include "data/files/FileManager.h"
#include "engine/running/Routine.h"

#include <deque>
#include <functional>
#include <string>

namespace Corvane {

// Saves screenshots of finished frames to the player's folder. If several are requested at once, each shows a
// later frame.
class ScreenCaptureManager : public Manager {
public:
    static constexpr const char* DirectoryName = "Screenshot";

    // `name` is a file name without folder and extension.
    void CaptureScreenshot(const std::string& name, std::function<void(const SystemPath& path)> onComplete,
                           std::function<void()> onFailure = {});
    static SystemPath GetFilePath(const std::string& filename);

    void OnInitialise() override;
    void OnRegister() override;

private:
    FIELDS(Manager)

    struct CaptureOperation {
        SystemPath path;
        std::function<void(const SystemPath&)> action;
        std::function<void()> errorAction;
    };
    Routine Capture();  // takes the first one in the queue
    void Write(std::string picture);
    void Finish(bool success);

    BackRef<FileManager> fileManager;
    std::deque<CaptureOperation> writeQueue;
};

}  // namespace Corvane
