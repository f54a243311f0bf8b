/*
 * Opens a copy of the keyboard template, fills its field from the request and selects it, so that
 * typing goes there. The result comes back through two events: Submitted stores the answer,
 * EditEnded destroys the overlay. The status follows from what is left, the overlay or an answer.
 */
#include "engine/controls/ScreenKeyboard.h"

#include "engine/content/Resources.h"
#include "engine/input/EventSystem.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

namespace Engine {
namespace {

// Remembers the overlay opened last, so that IsAnyVisible can be asked without a ScreenKeyboard at
// hand.
struct LastOpened {
    BackRef<SceneObject> overlay;
};

}  // namespace

ScreenKeyboard::ScreenKeyboard(const Request& request)
    : m_answer(std::make_shared<std::optional<std::string>>()) {
    SceneObject& overlay = Copy(*Current().GetResources().Load<SceneObject>("device/keyboard"));
    m_overlay = Current().Keep<LastOpened>().overlay = overlay;
    InputField& field = *overlay.GetBelow<InputField>();
    field.SetContentType(request.type);
    field.SetMultiline(request.isMultiline);
    field.SetText(request.text);
    field.SetLimit(request.limit);
    if (auto* placeholder = dynamic_cast<Label*>(field.Placeholder()))
        placeholder->SetText(request.placeholder);

    field.Submitted.Add([answer = m_answer](const std::string& text) { *answer = text; });
    // Enter raises Submitted before this event, so the answer is stored by the time the overlay
    // goes.
    field.EditEnded.Add([&overlay](const std::string&) { Destroy(&overlay); });
    if (EventSystem* events = EventSystem::Current())
        events->Select(&field.GetSceneObject());
}

ScreenKeyboard::~ScreenKeyboard() {
    Destroy(m_overlay);
}

ScreenKeyboard::Status ScreenKeyboard::GetStatus() const {
    if (m_overlay)
        return Status::Visible;
    // An empty text that was confirmed still counts as done; only a missing answer means
    // cancelled.
    return m_answer->has_value() ? Status::Done : Status::Cancelled;
}

bool ScreenKeyboard::IsAnyVisible() {
    return static_cast<bool>(Current().Keep<LastOpened>().overlay);
}

}  // namespace Engine
