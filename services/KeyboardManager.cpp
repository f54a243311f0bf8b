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
    RegisterForUpdate(UpdateType::Update);
    return true;
}

UpdateState KeyboardManager::OnUpdate() {
    const ScreenKeyboard::Status status = keyboard->GetStatus();
    if (status == ScreenKeyboard::Status::Visible)
        return UpdateState::Updating;
    const std::unique_ptr<ScreenKeyboard> closed = std::move(keyboard);
    if (status == ScreenKeyboard::Status::Done && onComplete)
        onComplete(closed->Text());
    else if (status == ScreenKeyboard::Status::Cancelled && onCancelled)
        onCancelled();
    return keyboard ? UpdateState::Updating
                    : UpdateState::Finished;  // the callback may have opened another keyboard
}

}  // namespace Corvane
