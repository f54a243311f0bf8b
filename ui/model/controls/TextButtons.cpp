/*
 * Builds the label of a link and handles its press, and keeps the displayed text of an entry field
 * in step with what was entered. Missing or unassigned texts fall back to the address for a link
 * and to the hint for an entry field.
 */
#include "ui/model/controls/TextButtons.h"

#include "engine/base/Text.h"
#include "engine/running/Runtime.h"
#include "engine/system/Links.h"
#include "ui/model/texts/UiDataStorageNodeLocalisationValue.h"
#include "ui/model/texts/UiDataStorageNodeRawText.h"

namespace Corvane {

std::string UiDataStorageNodeUrlButton::Title() const {
    return titleText && titleText->Assigned() ? titleText->AssignedText() : url;
}

std::string UiDataStorageNodeUrlButton::FormattedText() const {
    const std::string caption = displayText && displayText->Assigned() ? displayText->AssignedText() : "";
    // With the address "abc" and no title, "{title} ({url})" becomes "abc (abc)".
    return caption.empty() ? url : Replaced(Replaced(caption, "{url}", url), "{title}", Title());
}

void UiDataStorageNodeUrlButton::OnPressed(const PointerData*) {
    pressedAction();
    pressedActionShared(*this);
    pressedActionWithData(url);
    // Handlers run before the link is opened.
    if (openUrl)
        Current().GetLinks().Open(url);
}

// Translates the hint itself, since the node of the hint may be set up after this one.
std::string UiDataStorageNodeTextEntryButton::UnsetText() const {
    if (!unsetText)
        return "";
    return LocalisationString(LocalisationConverter(), unsetText->AssignedValue().Key());
}

void UiDataStorageNodeTextEntryButton::OnInitialise(UiDataStorageNode* source) {
    UiDataStorageNodeInteractable::OnInitialise(source);
    Display("");
}

void UiDataStorageNodeTextEntryButton::Display(const std::string& text) {
    // Clearing the entry brings the hint back.
    if (displayText)
        displayText->text.SetValue(text.empty() ? UnsetText() : text);
}

void UiDataStorageNodeTextEntryButton::OnChanged(const std::string& text) {
    // The display is updated first, and handlers receive the text as entered, so an empty entry
    // reaches them as "" and not as the hint.
    Display(text);
    changedAction();
    changedActionShared(*this);
    changedActionWithValue(text);
}

}  // namespace Corvane
