/*
 * Declares two pressable nodes that work with text: one presents an address and reports presses,
 * the other reports entered text. Both hold their text nodes by reference and cope with missing
 * ones.
 */
#pragma once

#include "ui/model/controls/UiDataStorageNodeInteractable.h"

#include <string>

namespace Engine {
struct PointerData;
}

namespace Corvane {

class UiDataStorageNodeLocalisationValue;
class UiDataStorageNodeRawText;

// A link. Its label may contain "{url}" and "{title}".
class UiDataStorageNodeUrlButton : public UiDataStorageNodeInteractable {
public:
    const std::string& Url() const { return url; }
    // The assigned title, or the address if there is none.
    std::string Title() const;
    // The label with its placeholders filled in, or the bare address if the label is empty.
    std::string FormattedText() const;

    Event<> pressedAction;
    Event<UiDataStorageNodeUrlButton&> pressedActionShared;
    Event<const std::string&> pressedActionWithData;  // receives the address
    // This version ignores the pointer, so null is accepted.
    virtual void OnPressed(const PointerData* pointer);

private:
    FIELDS(UiDataStorageNodeInteractable, displayText, titleText, openUrl, url)

    Ref<UiDataStorageNodeLocalisationValue> displayText, titleText;
    // When false, a press only raises the events.
    bool openUrl = false;
    std::string url;
};

// Text that the player can enter. A hint is displayed until then.
class UiDataStorageNodeTextEntryButton : public UiDataStorageNodeInteractable {
public:
    Event<> changedAction;
    Event<UiDataStorageNodeTextEntryButton&> changedActionShared;
    Event<const std::string&> changedActionWithValue;
    const Ref<UiDataStorageNodeRawText>& DisplayText() const { return displayText; }
    std::string UnsetText() const;  // the hint

    void OnInitialise(UiDataStorageNode* source) override;
    // Does nothing here; entered text arrives through OnChanged.
    virtual void OnPressed(const PointerData*) {}
    virtual void OnChanged(const std::string& text);

private:
    FIELDS(UiDataStorageNodeInteractable, unsetText, displayText)
    void Display(const std::string& text);

    // If null, the hint is empty.
    Ref<UiDataStorageNodeLocalisationValue> unsetText;
    // If null, nothing is displayed, but changes still raise the events.
    Ref<UiDataStorageNodeRawText> displayText;
};

}  // namespace Corvane
