#pragma once

#include "engine/controls/InputField.h"

#include <memory>
#include <optional>
#include <string>

namespace Engine {

// Asks the player for a line of text, as a phone does with its own keyboard: a field over everything else,
// whose look is the template "device/keyboard". Enter ends it; Escape, or a press beside it, cancels it. It
// closes with this object.
class ScreenKeyboard {
public:
    struct Request {
        std::string text;  // to begin with
        InputField::ContentType type = InputField::ContentType::Standard;
        std::string placeholder;
        int limit = 0;  // of characters; 0: none
    };
    enum class Status { Visible, Done, Cancelled };

    explicit ScreenKeyboard(const Request& request);
    ~ScreenKeyboard();
    ScreenKeyboard(const ScreenKeyboard&) = delete;
    ScreenKeyboard& operator=(const ScreenKeyboard&) = delete;

    Status GetStatus() const;
    std::string Text() const { return m_answer->value_or(""); }  // when it is done

    static bool IsAnyVisible();

private:
    BackRef<SceneObject> m_overlay;
    std::shared_ptr<std::optional<std::string>> m_answer;  // shared with the field, which may live longer
};

}  // namespace Engine
