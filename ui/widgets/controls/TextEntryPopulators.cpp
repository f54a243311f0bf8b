#include "ui/widgets/controls/TextEntryPopulators.h"

#include "data/device/EmailHelper.h"
#include "engine/canvas/Image.h"

namespace Corvane {

// The keyboard also opens while the button is disabled; only the node's own reaction depends on that.
void UiTextEntryButtonPopulatorBase::OnPointerClick(PointerData& pointer) {
    UiPopulatorOf::OnPointerClick(pointer);
    if (!WasSetup() || keyboard || ScreenKeyboard::IsAnyVisible())
        return;
    keyboard = std::make_unique<ScreenKeyboard>(ScreenKeyboard::Request{.text = CurrentText(),
                                                                        .type = ShownType(),
                                                                        .isMultiline = Multiline(),
                                                                        .placeholder = data->UnsetText(),
                                                                        .limit = CharacterLimit()});
}

UiTextEntryButtonPopulatorBase::ContentType UiTextEntryButtonPopulatorBase::ShownType() const {
    const ContentType type = KeyboardType();
    if (secure)
        return type == ContentType::IntegerNumber ? ContentType::Pin : ContentType::Password;
    return type == ContentType::Standard && Autocorrection() ? ContentType::Autocorrected : type;
}

void UiTextEntryButtonPopulatorBase::Refresh() {
    UiPopulatorOf::Refresh();
    if (!keyboard || keyboard->GetStatus() == ScreenKeyboard::Status::Visible)
        return;
    const std::unique_ptr<ScreenKeyboard> closed = std::move(keyboard);
    if (closed->GetStatus() != ScreenKeyboard::Status::Done)
        return;
    SetCurrentText(closed->Text());
    data->OnChanged(CurrentText());
}

void UiTextEntryButtonPopulatorBase::Feedback() {
    if (const std::optional<PointerData> click = TakeClick())
        data->OnPressed(&*click);
}

// ---- Addresses

bool UiEmailEntryButtonPopulator::Setup() {
    if (alertImage)
        alertImage->Turn(false);
    return UiTextEntryButtonPopulatorBase::Setup();
}

void UiEmailEntryButtonPopulator::SetCurrentText(std::string text) {
    const bool isValid = EmailHelper::ValidateAddress(text);
    if (alertImage)
        alertImage->Turn(!isValid);
    UiTextEntryButtonPopulatorBase::SetCurrentText(std::move(text));
}

}  // namespace Corvane
