#pragma once

#include "core/managers/Manager.h"
#include "engine/controls/ScreenKeyboard.h"

#include <functional>
#include <memory>
#include <string>

namespace Corvane {

// Asks the player for a text, one at a time.
class KeyboardManager : public Manager {
public:
    // One of the two actions follows. When another keyboard is open the second does so at once, and this is
    // false.
    bool OpenKeyboard(const ScreenKeyboard::Request& request,
                      std::function<void(const std::string& text)> completionAction,
                      std::function<void()> cancelledAction = {});

    UpdateState OnUpdate() override;

private:
    FIELDS(Manager)

    std::unique_ptr<ScreenKeyboard> keyboard;
    std::function<void(const std::string& text)> onComplete;
    std::function<void()> onCancelled;
};

}  // namespace Corvane
