#include "engine/controls/InputField.h"

#include "engine/base/Text.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"

#include <cctype>

namespace Engine {

void InputField::SetText(std::string text) {
    if (text == m_text)
        return;
    m_text = std::move(text);
    m_place = m_text.size();
    ShowText();
    Changed(m_text);
}

bool InputField::Accepts(std::string_view character) const {
    const auto first = static_cast<unsigned char>(character.front());
    const bool isSign = character == "-" && m_place == 0 && !m_text.starts_with('-');
    switch (m_contentType) {
        case ContentType::WholeNumber:
            return std::isdigit(first) || isSign;
        case ContentType::Number:
            return std::isdigit(first) || isSign ||
                   (character == "." && m_text.find('.') == std::string::npos);
        case ContentType::Alphanumeric:
            return std::isalnum(first);
        default:
            return first >= ' ';
    }
}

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

// Never into the middle of a character.
void InputField::Step(int characters) {
    const auto isInside = [&] {
        return m_place < m_text.size() && (static_cast<unsigned char>(m_text[m_place]) & 0xC0) == 0x80;
    };
    if (characters < 0 && m_place > 0) {
        do
            --m_place;
        while (isInside());
    } else if (characters > 0 && m_place < m_text.size()) {
        do
            ++m_place;
        while (isInside());
    }
}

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
    const std::string before = m_text;
    Insert(input.TypedText());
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
    if (input.WasPressed(Key::Escape)) {
        m_text = m_before;
        m_place = m_text.size();
    }
    ShowText();
    if (m_text != before)
        Changed(m_text);
    if (input.WasPressed(Key::Enter) || input.WasPressed(Key::Escape))
        End();
}

void InputField::OnSelect() {
    Selectable::OnSelect();
    m_isEdited = CanBeUsed();
    m_before = m_text;
    m_place = m_text.size();
    ShowText();
}

void InputField::OnDeselect() {
    Selectable::OnDeselect();
    End();
}

void InputField::End() {
    if (!m_isEdited)
        return;
    m_isEdited = false;
    ShowText();
    EditEnded(m_text);
}

void InputField::TurnedOn() {
    Selectable::TurnedOn();
    ShowText();
}

// ---- What is seen

std::string InputField::Shown(std::string_view text) const {
    if (m_contentType != ContentType::Password)
        return std::string(text);
    std::string dots;
    for (std::size_t count = CharacterCount(text); count > 0; --count)
        dots += "•";
    return dots;
}

void InputField::ShowText() {
    if (m_placeholder)
        m_placeholder->Holder().SetActive(m_text.empty() && !m_isEdited);
    if (m_caret)
        m_caret->Holder().SetActive(m_isEdited);
    if (!m_label)
        return;
    m_label->SetText(Shown(std::string_view(m_text).substr(0, m_place)));
    const float x = m_label->OriginOfText().x + m_label->Layout().Size().x;
    m_label->SetText(Shown(m_text));
    if (m_caret)
        RectOf(*m_caret).SetLocalPosition({x, RectOf(*m_caret).LocalPosition().y, 0.0f});
}

}  // namespace Engine
