/*
 * Copies the text and look of a data node to a label. Setup() finds the label and binds each value
 * to the node together with what the widget shows at that moment. Refresh() then writes the values
 * to the label and passes NewText() on to SetText(). These two are virtual, so the letter case and
 * the typewriter change only their own step. Setup() has to succeed first, because Refresh() uses
 * the label and the node without testing them.
 */
#include "ui/widgets/texts/TextPopulators.h"

#include "core/text/Locale.h"
#include "engine/canvas/Label.h"
#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"
#include "ui/widgets/texts/ScaledTexts.h"

#include <fmt/format.h>

#include <cmath>

namespace Corvane {

template <class TNode>
bool UiTextPopulatorCommon<TNode>::Setup() {
    if (!this->data || !this->FindWidget(text))
        return false;
    TNode& node = *this->data;
    BindText(textValue, node, text->Text());
    BindFont();
    this->Bind(colourValue, node.colour, text->GetColour());
    this->Bind(fontSize, node.fontSize, text->FontSize());
    this->Bind(fontScale, node.fontScale, 1.0f);
    return true;
}

template <class TNode>
void UiTextPopulatorCommon<TNode>::Refresh() {
    text->SetColour(colourValue.Value());
    text->SetFont(fontValue.Value());
    // Bit 1 is bold and bit 2 is italic, as UseFont() packs them, so 3 is both.
    const int style = static_cast<int>(fontStyle.Value());
    text->SetStyle(style & 1, style & 2);
    // The size of a label that fits itself is its limit; a scaled one has limits of its own.
    if (!text->IsAutoSized() || dynamic_cast<const ScaledRichText*>(text.Get()))
        text->SetFontSize(std::trunc(fontSize.Value() * fontScale.Value()));
    SetText(NewText());
}

template <class TNode>
std::string UiTextPopulatorCommon<TNode>::NewText() const {
    return this->data->Format(textValue.Value());
}

template <class TNode>
void UiTextPopulatorCommon<TNode>::SetText(std::string newText) {
    text->SetText(std::move(newText));
}

// Called by BindFont() in the subclasses, which Setup() runs only after the label was found, since
// its font and style are read here.
template <class TNode>
void UiTextPopulatorCommon<TNode>::UseFont(DataValue<Ref<Font>>& font, DataValue<FontStyle>& style) {
    this->Bind(fontValue, font, text->GetFont());
    this->Bind(fontStyle, style, static_cast<FontStyle>(text->IsBold() + 2 * text->IsItalic()));
}

template <class TCommon>
std::string UiLetterCasePopulator<TCommon>::NewText() const {
    const std::string formatted = TCommon::NewText();
    switch (mode) {
        case DisplayMode::AsIs:
            return formatted;
        case DisplayMode::UpperCase:
            return Locale::CultureInfo().Upper(formatted);
        case DisplayMode::LowerCase:
            return Locale::CultureInfo().Lower(formatted);
    }
    // Reached only if mode holds none of the three enumerators.
    throw InvalidOperation(fmt::format("Unsupported display mode: {}", NameOf(mode)));
}

// The definitions above are visible only in this source file, so another node type or combination
// needs its own line here to link.
template class UiTextPopulatorCommon<UiDataStorageNodeRawText>;
template class UiTextPopulatorCommon<UiDataStorageNodeText>;
template class UiLetterCasePopulator<UiRichTextPopulatorCommon<UiDataStorageNodeText>>;
template class UiLetterCasePopulator<UiEngineTextPopulatorCommon<UiDataStorageNodeText>>;

// ---- Typewriter

void UiTypewriteTextPopulator::Frame() {
    // Empty until SetText() has run for the first time.
    if (typewrite)
        typewrite->Update(Current().GetClock().DeltaTime());
    UiTextPopulator::Frame();
}

void UiTypewriteTextPopulator::SetText(std::string newText) {
    // The same full text arrives again with each refresh. The animation is replaced only when the
    // text differs, otherwise it would start over every time and never get past its beginning.
    if (!typewrite || typewrite->FullText() != newText) {
        typewrite.emplace(std::move(newText), letterPause);
        typewrite->Play();
    }
    UiTextPopulator::SetText(typewrite->Text());
}

// ---- Signs

bool Ui3dTextPopulator::Setup() {
    if (!data || !FindWidget(textMesh))
        return false;
    BindText(textValue, *data, textMesh->Text());
    return true;
}

void Ui3dTextPopulator::Refresh() {
    textMesh->SetText(data->Format(textValue.Value()));
}

}  // namespace Corvane
