#pragma once

#include "engine/controls/InputField.h"

#include <memory>
#include <optional>
#include <string>

namespace Engine {

// Asks the player for a line of text, like the on-screen keyboard of a phone. It shows a field above
// everything else, using the template "device/keyboard". Enter confirms; Escape or a press outside cancels.
// Destroying this object closes it.
class ScreenKeyboard {
public:
    struct Request {
        std::string text;  // initial text
        InputField::ContentType type = InputField::ContentType::Standard;
        bool isMultiline = false;
        std::string placeholder;
        int limit = 0;  // in characters; 0: unlimited
    };
    enum class Status { Visible, Done, Cancelled };

    explicit ScreenKeyboard(const Request& request);
    ~ScreenKeyboard();
    ScreenKeyboard(const ScreenKeyboard&) = delete;
    ScreenKeyboard& operator=(const ScreenKeyboard&) = delete;

    Status GetStatus() const;
    std::string Text() const { return m_answer->value_or(""); }  // valid once it is done

    static bool IsAnyVisible();

private:
    BackRef<SceneObject> m_overlay;
    // Shared with the field, which may outlive this object.
    std::shared_ptr<std::optional<std::string>> m_answer;
};

}  // namespace Engine
