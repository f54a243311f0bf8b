#pragma once

#include "engine/base/Event.h"
#include "engine/canvas/Label.h"
#include "engine/controls/Selectable.h"

#include <string>

namespace Engine {

// A line of editable text. It receives the keyboard while selected. Editing ends with Enter or a press
// elsewhere; Escape restores the old text. If it is multiline, Enter with Shift begins a new line, which is
// displayed as a sign.
class InputField : public Selectable, public PointerClickHandler {
public:
    enum class ContentType {
        Standard,
        Autocorrected,  // on devices that support it
        IntegerNumber,
        DecimalNumber,
        Alphanumeric,
        Name,
        EmailAddress,
        Password,
        Pin,
        Custom
    };
    NESTED_ENUMERATION(ContentType, Standard, Autocorrected, IntegerNumber, DecimalNumber, Alphanumeric, Name,
                       EmailAddress, Password, Pin, Custom)

    const std::string& Text() const { return m_text; }
    void SetText(std::string text);
    ContentType GetContentType() const { return m_contentType; }
    void SetContentType(ContentType type) { m_contentType = type; }
    void SetMultiline(bool multiline) { m_isMultiline = multiline; }
    void SetParts(Label* text, Graphic* placeholder, Graphic* caret);  // before its first frame
    void SetLimit(int characters) { m_limit = characters; }            // 0: unlimited
    Graphic* Placeholder() const { return m_placeholder.Get(); }
    bool IsEdited() const { return m_isEdited; }
    Event<const std::string&> Changed;
    Event<const std::string&> Submitted;  // by Enter, just before editing ends
    Event<const std::string&> EditEnded;

    void OnPointerClick(PointerData&) override { Begin(); }
    void OnSelect() override;
    void OnDeselect() override;
    void OnKeys(const Input& input) override;

protected:
    void TurnedOn() override;
    void TurnedOff() override;
    void RectChanged() override;

private:
    FIELDS(Selectable, m_text, m_label, m_placeholder, m_caret, m_contentType, m_isMultiline, m_limit)
    bool Accepts(std::string_view character) const;
    void Insert(std::string_view text);
    void Step(int characters);
    void Erase(bool before);
    void Begin();
    void End();
    void ShowText();
    float WidthOf(std::string_view text) const;
    std::string Shown(std::string_view text) const;

    std::string m_text;
    Ref<Label> m_label;
    Ref<Graphic> m_placeholder;  // visible while the text is empty
    Ref<Graphic> m_caret;
    ContentType m_contentType = ContentType::Standard;
    bool m_isMultiline = false;
    std::int32_t m_limit = 0;  // in characters; 0: unlimited
    std::size_t m_place = 0;   // caret position, in bytes
    std::size_t m_first = 0;   // the first visible byte of a text that is too long
    bool m_isEdited = false;
    std::string m_before;
};

}  // namespace Engine
