#include "ui/widgets/texts/TextPopulators.h"

#include "data/texts/Locale.h"
#include "engine/canvas/Label.h"
#include "engine/system/Culture.h"

#include <fmt/format.h>

#include <cmath>

namespace Corvane {

template <class TNode>
bool UiTextPopulatorCommon<TNode>::Setup() {
    if (!this->data || !this->FindWidget(text))
        return false;
    TNode& node = *this->data;
    const int style = text->IsBold() + 2 * text->IsItalic();
    this->Bind(colourValue, node.colour, text->GetColour());
    this->Bind(fontValue, node.proFont.Assigned() ? node.proFont : node.font, text->GetFont());
    this->Bind(fontStyle, node.proFontStyle.Assigned() ? node.proFontStyle : node.fontStyle,
               static_cast<FontStyle>(style));
    this->Bind(fontSize, node.fontSize, text->FontSize());
    this->Bind(fontScale, node.fontScale, 1.0f);
    BindText();
    return true;
}

template <class TNode>
void UiTextPopulatorCommon<TNode>::Refresh() {
    text->SetColour(colourValue.Value());
    text->SetFont(fontValue.Value());
    const int style = static_cast<int>(fontStyle.Value());
    text->SetStyle(style & 1, style & 2);
    if (!text->IsAutoSized())
        text->SetFontSize(std::trunc(fontSize.Value() * fontScale.Value()));
    text->SetText(NewText());
}

template class UiTextPopulatorCommon<UiDataStorageNodeRawText>;
template class UiTextPopulatorCommon<UiDataStorageNodeText>;

void UiRawRichTextPopulator::BindText() {
    Bind(textValue, data->text, text->Text());
}

std::string UiRawRichTextPopulator::NewText() const {
    return data->Format(textValue.Value());
}

void UiRichTextPopulator::BindText() {
    Bind(textValue, static_cast<DataValue<LocalisationString>&>(data->text),
         LocalisationString(data->text.Converter(), text->Text()));
}

std::string UiRichTextPopulator::NewText() const {
    const std::string formatted = data->Format(textValue.Value());
    switch (mode) {
        case DisplayMode::AsIs:
            return formatted;
        case DisplayMode::UpperCase:
            return Locale::CultureInfo().Upper(formatted);
        case DisplayMode::LowerCase:
            return Locale::CultureInfo().Lower(formatted);
    }
    throw InvalidOperation(fmt::format("Unsupported display mode: {}", NameOf(mode)));
}

}  // namespace Corvane
