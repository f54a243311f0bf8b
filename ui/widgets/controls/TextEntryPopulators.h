/*
 * Lets the player type text through a ScreenKeyboard owned by the populator of a button. The base
 * class keeps the text, the flag that hides it and the keyboard, and asks its derived classes
 * through virtual getters how the keyboard is to behave. One of them answers from its own fields,
 * the other with fixed values for an e-mail address and with its own handling of new text.
 */
#pragma once

#include "engine/controls/ScreenKeyboard.h"
#include "ui/model/controls/TextButtons.h"
#include "ui/widgets/controls/UiInteractablePopulator.h"

#include <memory>
#include <string>

namespace Engine {
class Image;
}

namespace Corvane {

// A button that opens the keyboard. Its node receives the text that the player confirms.
class UiTextEntryButtonPopulatorBase
    : public UiPopulatorOf<UiDataStorageNodeTextEntryButton, UiInteractablePopulator> {
public:
    using ContentType = InputField::ContentType;

    void Refresh() override;
    void OnPointerClick(PointerData& pointer) override;

protected:
    virtual bool Autocorrection() const = 0;
    virtual bool Multiline() const = 0;
    virtual int CharacterLimit() const = 0;  // 0: unlimited
    virtual ContentType KeyboardType() const = 0;
    const std::string& CurrentText() const { return currentText; }
    // An override has to call this one to store the text, because currentText is private to the
    // base.
    virtual void SetCurrentText(std::string text) { currentText = std::move(text); }

    void Feedback() override;
    // This object is the sole owner of the keyboard, so resetting the pointer destroys it; with
    // none open the call does nothing.
    void Shutdown() override { keyboard.reset(); }

private:
    FIELDS(UiPopulatorOf, secure, currentText)
    ContentType ShownType() const;

    bool secure = false;  // hides what is entered
    std::string currentText;
    std::unique_ptr<ScreenKeyboard> keyboard;  // null: closed
};

class UiTextEntryButtonPopulator : public UiTextEntryButtonPopulatorBase {
protected:
    bool Autocorrection() const override { return autocorrection; }
    bool Multiline() const override { return multiline; }
    int CharacterLimit() const override { return characterLimit; }
    ContentType KeyboardType() const override { return keyboardType; }

private:
    FIELDS(UiTextEntryButtonPopulatorBase, autocorrection, multiline, characterLimit, keyboardType)

    bool autocorrection = false, multiline = false;
    std::int32_t characterLimit = 0;
    ContentType keyboardType = ContentType::Standard;
};

// Marks an invalid address, but passes it on.
class UiEmailEntryButtonPopulator : public UiTextEntryButtonPopulatorBase {
protected:
    bool Autocorrection() const override { return false; }
    bool Multiline() const override { return false; }
    int CharacterLimit() const override { return 254; }
    ContentType KeyboardType() const override { return ContentType::EmailAddress; }
    void SetCurrentText(std::string text) override;

    bool Setup() override;

private:
    FIELDS(UiTextEntryButtonPopulatorBase, alertImage)

    Ref<Image> alertImage;
};

}  // namespace Corvane
