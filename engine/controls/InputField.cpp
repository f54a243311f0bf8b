/*
 * Edits one string from keyboard input and shows the part of it that fits the label. Insert, Step
 * and Erase move a caret that counts bytes but advances by whole characters; ShowText then redraws
 * from the string, the caret and the first visible byte. Begin saves the text for Escape, End
 * announces the result. After a key, listeners hear Changed first, then Submitted, then EditEnded.
 */
#include "engine/controls/InputField.h"

#include "engine/base/Text.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"

#include <algorithm>
#include <cctype>

namespace Engine {

// Text set here passes neither Accepts nor the limit, which apply to typed input. The visible part
// restarts at 0, since the old offset may fall inside a character of the new text.
void InputField::SetText(std::string text) {
    if (text == m_text)
        return;
    m_text = std::move(text);
    m_place = m_text.size();
    m_first = 0;
    ShowText();
    Changed(m_text);
}

void InputField::SetParts(Label* text, Graphic* placeholder, Graphic* caret) {
    m_label = text;
    m_placeholder = placeholder;
    m_caret = caret;
}

bool InputField::Accepts(std::string_view character) const {
    if (character == "\n")
        return m_isMultiline;
    const auto first = static_cast<unsigned char>(character.front());
    // With the caret at 0, "5" can become "-5", but "-5" takes no second minus.
    const bool isSign = character == "-" && m_place == 0 && !m_text.starts_with('-');
    const bool isFirst = m_text.find(character) == std::string::npos;
    switch (m_contentType) {
        case ContentType::Pin:
            return std::isdigit(first);
        case ContentType::IntegerNumber:
            return std::isdigit(first) || isSign;
        case ContentType::DecimalNumber:
            return std::isdigit(first) || isSign || (character == "." && isFirst);
        case ContentType::Alphanumeric:
            return std::isalnum(first);
        case ContentType::Name:
            // A space must follow a character that is not a space itself.
            if (character == " ")
                return m_place > 0 && m_text[m_place - 1] != ' ';
            return std::isalpha(first) || first >= 0x80 || character == "'" || character == "-";
        case ContentType::EmailAddress:
            return std::isalnum(first) || (character == "@" && isFirst) ||
                   std::string_view(".!#$%&'*+-/=?^_`{|}~").find(character) != std::string_view::npos;
        default:
            return first >= ' ';
    }
}

// Judges each character alone, so unsuitable ones drop out and the rest stays: for an integer,
// "1a2" inserts "12". With a limit of 3, "ab" plus "cd" gives "abc".
void InputField::Insert(std::string_view text) {
    while (!text.empty()) {
        const std::string_view character = FirstCharacter(text);
        text.remove_prefix(character.size());
        const bool hasRoom = m_limit <= 0 || CharacterCount(m_text) < static_cast<std::size_t>(m_limit);
        if (!hasRoom || !Accepts(character))
            continue;
        m_text.insert(m_place, character);
        m_place += character.size();
    }
}

// Only the sign of the argument counts. A character of three bytes moves m_place by 3.
void InputField::Step(int characters) {
    const std::string_view text = m_text;
    if (characters < 0)
        m_place -= LastCharacter(text.substr(0, m_place)).size();
    else
        m_place += FirstCharacter(text.substr(m_place)).size();
}

// Step finds the other end of the character. In "abc" with the caret at 2, Backspace steps to 1
// and leaves "ac"; Delete steps to 3, leaves "ab" and puts the caret back to 2.
void InputField::Erase(bool before) {
    const std::size_t from = m_place;
    Step(before ? -1 : 1);
    const std::size_t first = std::min(from, m_place), last = std::max(from, m_place);
    m_text.erase(first, last - first);
    m_place = first;
}

void InputField::OnKeys(const Input& input) {
    if (!m_isEdited)
        return;
    // Compared after all keys, so several edits in one frame raise Changed once.
    const std::string before = m_text;
    const std::size_t placeBefore = m_place;
    Insert(input.TypedText());
    // Stays false in a single-line field, so Enter submits there even with Shift held.
    const bool isNewLine = m_isMultiline && input.IsDown(Key::Shift) && input.WasPressed(Key::Enter);
    if (isNewLine)
        Insert("\n");
    if (input.WasPressed(Key::Backspace))
        Erase(true);
    if (input.WasPressed(Key::Delete))
        Erase(false);
    if (input.WasPressed(Key::Left))
        Step(-1);
    if (input.WasPressed(Key::Right))
        Step(1);
    if (input.WasPressed(Key::Home))
        m_place = 0;
    if (input.WasPressed(Key::End))
        m_place = m_text.size();
    // Comes after the edits, so that typing from the same frame is undone too.
    if (input.WasPressed(Key::Escape)) {
        m_text = m_before;
        m_place = m_text.size();
        m_first = 0;
    }
    if (m_text != before || m_place != placeBefore)
        ShowText();
    if (m_text != before)
        Changed(m_text);
    const bool isDone = input.WasPressed(Key::Enter) && !isNewLine;
    if (isDone)
        Submitted(m_text);
    if (isDone || input.WasPressed(Key::Escape))
        End();
}

void InputField::OnSelect() {
    Selectable::OnSelect();
    Begin();
}

void InputField::OnDeselect() {
    Selectable::OnDeselect();
    End();
}

void InputField::Begin() {
    // Selection and clicks both lead here; a second call must not replace the saved text with a
    // half-edited one.
    if (m_isEdited || !CanBeUsed())
        return;
    m_isEdited = true;
    m_before = m_text;
    m_place = m_text.size();
    ShowText();
}

void InputField::End() {
    if (!m_isEdited)
        return;
    // Cleared before the event, so that a listener which turns the field off does not end the edit
    // twice.
    m_isEdited = false;
    ShowText();
    EditEnded(m_text);
}

void InputField::TurnedOn() {
    Selectable::TurnedOn();
    if (m_label) {
        m_label->SetRich(false);  // player input must not be interpreted as markup
        m_label->SetWraps(false);
    }
    ShowText();
}

void InputField::TurnedOff() {
    End();
    Selectable::TurnedOff();
}

void InputField::RectChanged() {
    if (IsRunning())
        ShowText();
}

// ---- Display

std::string InputField::Shown(std::string_view text) const {
    if (m_contentType != ContentType::Password && m_contentType != ContentType::Pin)
        return Replaced(std::string(text), "\n", "↵");
    std::string dots;
    for (std::size_t count = CharacterCount(text); count > 0; --count)
        dots += "•";
    return dots;
}

// Includes trailing spaces, since more text follows.
float InputField::WidthOf(std::string_view text) const {
    // Measuring overwrites the text of the real label, so ShowText must set the final text after
    // its last measurement.
    const auto widthOf = [&](const std::string& shown) {
        m_label->SetText(shown);
        return m_label->PreferredSize(Axis::Horizontal);
    };
    return widthOf(Shown(text) + "|") - widthOf("|");
}

// Shows the part of a long text that contains the caret.
void InputField::ShowText() {
    if (m_placeholder)
        m_placeholder->GetSceneObject().SetActive(m_text.empty() && !m_isEdited);
    if (!m_label)
        return;
    const std::string_view text = m_text;
    const float room = m_label->GetRectTransform().Size().x;
    m_first = m_isEdited ? std::min(m_first, m_place) : 0;
    // What was hidden comes back when the text has become shorter.
    while (m_first > 0) {
        const std::size_t before = m_first - LastCharacter(text.substr(0, m_first)).size();
        if (WidthOf(text.substr(before)) > room)
            break;
        m_first = before;
    }
    // With characters 1 wide, room for 4 and the caret at 10, m_first moves from 0 to 6. Home
    // later brings it back to 0 through the minimum above, and the trimming below keeps the first
    // four.
    while (m_isEdited && m_first < m_place && WidthOf(text.substr(m_first, m_place - m_first)) > room)
        m_first += FirstCharacter(text.substr(m_first)).size();
    std::string_view seen = text.substr(m_first);
    while (!seen.empty() && WidthOf(seen) > room)
        seen.remove_suffix(LastCharacter(seen).size());
    const float caret = m_isEdited ? WidthOf(text.substr(m_first, m_place - m_first)) : 0.0f;
    m_label->SetText(Shown(seen));
    if (!m_caret)
        return;
    m_caret->GetSceneObject().SetActive(m_isEdited);
    const RectTransform& place = m_label->GetRectTransform();
    RectOf(*m_caret).SetPosition(
        place.ToWorld({m_label->OriginOfText().x + caret, place.GetRect().Centre().y, 0.0f}));
}

}  // namespace Engine
