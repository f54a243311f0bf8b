/*
 * Shows one screen keyboard at a time and polls it on each update until it closes. OpenKeyboard
 * stores the keyboard with its two actions and registers for updates; OnUpdate then clears that
 * state and calls the action that fits the final status.
 */
#include "services/KeyboardManager.h"

namespace Corvane {

bool KeyboardManager::OpenKeyboard(const ScreenKeyboard::Request& request,
                                   std::function<void(const std::string& text)> completionAction,
                                   std::function<void()> cancelledAction) {
    if (keyboard) {
        if (cancelledAction)
            cancelledAction();
        return false;
    }
    keyboard = std::make_unique<ScreenKeyboard>(request);
    onComplete = std::move(completionAction);
    onCancelled = std::move(cancelledAction);
    // When a callback opens the next keyboard from within OnUpdate, the registration still exists
    // and must not be made twice.
    if (!IsRegisteredForUpdate(UpdateType::Update))
        RegisterForUpdate(UpdateType::Update);
    return true;
}

UpdateState KeyboardManager::OnUpdate() {
    if (!keyboard)  // the callback has thrown an error
        return UpdateState::Finished;
    const ScreenKeyboard::Status status = keyboard->GetStatus();
    if (status == ScreenKeyboard::Status::Visible)
        return UpdateState::Updating;
    // The callback may open the next keyboard, which replaces all of these.
    const std::unique_ptr<ScreenKeyboard> closed = std::move(keyboard);
    const auto completed = std::move(onComplete);
    const auto cancelled = std::move(onCancelled);
    if (status == ScreenKeyboard::Status::Done && completed)
        completed(closed->Text());
    else if (status == ScreenKeyboard::Status::Cancelled && cancelled)
        cancelled();
    // Non-null here means that the callback has opened another keyboard, so polling must go on for
    // it.
    return keyboard ? UpdateState::Updating : UpdateState::Finished;
}

}  // namespace Corvane
