#pragma once

#include "core/managers/Manager.h"
#include "data/files/FileManager.h"
#include "engine/running/Routine.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>

namespace Corvane {

// Keeps pictures of finished frames in the player's folder. Several asked for at once are taken one after the
// other, each of a later frame.
class ScreenCaptureManager : public Manager {
public:
    static constexpr const char* DirectoryName = "Screenshot";

    // The name is that of a file, without folders and ending.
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
    Routine Capture();  // the first of the queue
    void Write(std::string picture);
    void Finish(bool success);

    BackRef<FileManager> fileManager;
    std::deque<CaptureOperation> writeQueue;
};

}  // namespace Corvane
