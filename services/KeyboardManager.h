#pragma once

#include "core/managers/Manager.h"
#include "engine/controls/ScreenKeyboard.h"

#include <functional>
#include <memory>
#include <string>

namespace Corvane {

// Asks the player for text. Only one keyboard can be open at a time.
class KeyboardManager : public Manager {
public:
    // Exactly one of the two actions is called. If another keyboard is open, that is the second one,
    // immediately, and this returns false.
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
