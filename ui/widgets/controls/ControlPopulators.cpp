#include "ui/widgets/controls/ControlPopulators.h"

#include "engine/base/Change.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "engine/controls/Button.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"
#include "engine/input/EventSystem.h"
#include "ui/widgets/input/AntiButton.h"

#include <glm/common.hpp>

#include <algorithm>

namespace Corvane {

// ---- Switch

void UiSwitchPopulator::Initialise() {
    UiPopulatorOf::Initialise();
    Bind(stateValue, data->state, data->DefaultState());
    if (slider)
        sliderPosition = slider->AnchoredPosition();
    if (fillFitter)
        fillAspectRatio = fillFitter->Ratio();
}

void UiSwitchPopulator::Refresh() {
    UiPopulatorOf::Refresh();
    const float step = slideDuration > 0.0f ? data->DeltaTime() / slideDuration : 1.0f;
    sliderAlpha = std::clamp(sliderAlpha + (stateValue.Value() ? step : -step), 0.0f, 1.0f);
    if (slider)
        slider->SetAnchoredPosition(sliderPosition + slider->Size() * sliderOffset * sliderAlpha);
    if (fillFitter)
        fillFitter->Set(fillFitter->GetMode(), glm::mix(fillAspectRatio, fillRatio, sliderAlpha));
}

void UiSwitchPopulator::Feedback() {
    if (const std::optional<PointerData> click = TakeClick())
        data->OnPressed(*click);
}

// ---- Link

void UiUrlButtonPopulator::Refresh() {
    UiPopulatorOf::Refresh();
    if (text)
        text->SetText(data->FormattedText());
}

void UiUrlButtonPopulator::Feedback() {
    if (const std::optional<PointerData> click = TakeClick())
        data->OnPressed(&*click);
}

// ---- Slider

bool UiSliderPopulator::Setup() {
    if (!data || !FindWidget(slider))
        return false;
    Bind(maximumValue, data->maximumValue, slider->Most());
    Bind(minimumValue, data->minimumValue, slider->Least());
    Bind(sliderValue, data->value, slider->Value());
    slider->SetRange(minimumValue.Value(), maximumValue.Value());
    slider->Changed.Add(this, &UiSliderPopulator::OnChanged);
    return true;
}

void UiSliderPopulator::Refresh() {
    slider->SetValue(sliderValue.Value());
}

void UiSliderPopulator::Shutdown() {
    if (slider)
        slider->Changed.Remove(this, &UiSliderPopulator::OnChanged);
}

// ---- Tick boxes

bool UiTogglePopulator::Setup() {
    if (!data || !FindWidget(toggle))
        return false;
    Bind(ticked, data->ticked, toggle->IsOn());
    if (toggleOnGameObject)
        toggleOnGameObject->SetActive(ticked.Value());
    toggle->Changed.Add(this, &UiTogglePopulator::OnChanged);
    return true;
}

void UiTogglePopulator::OnChanged(bool on) {
    if (toggleOnGameObject)
        toggleOnGameObject->SetActive(on);
    data->OnTickedChanged(on);
}

void UiTogglePopulator::Refresh() {
    toggle->Set(ticked.Value());
}

void UiTogglePopulator::Shutdown() {
    if (toggle)
        toggle->Changed.Remove(this, &UiTogglePopulator::OnChanged);
}

bool UiToggleGroupPopulator::Setup() {
    if (!data || !FindWidget(toggleGroup))
        return false;
    Bind(allowSwitchOff, data->allowSwitchOff, toggleGroup->AllowsNone());
    return true;
}

void UiToggleGroupPopulator::Refresh() {
    toggleGroup->SetAllowsNone(allowSwitchOff.Value());
}

// ---- Text

bool UiInputPopulator::Setup() {
    if (!data || !FindWidget(inputField))
        return false;
    m_shownValue = inputField->Text();
    Bind(stringValue, data->stringValue, m_shownValue);
    Bind(contentType, data->contentType, inputField->GetContentType());
    inputField->EditEnded.Add(this, &UiInputPopulator::OnEditEnded);
    TakeKeyboard();
    return true;
}

void UiInputPopulator::Refresh() {
    inputField->SetContentType(contentType.Value());
    if (Change(m_shownValue, stringValue.Value()))
        inputField->SetText(m_shownValue);
}

void UiInputPopulator::TurnedOn() {
    UiPopulatorOf::TurnedOn();
    if (WasSetup())
        TakeKeyboard();
}

void UiInputPopulator::TakeKeyboard() const {
    if (EventSystem* system = EventSystem::Current())
        system->Select(&inputField->GetSceneObject());
}

void UiInputPopulator::Shutdown() {
    if (inputField)
        inputField->EditEnded.Remove(this, &UiInputPopulator::OnEditEnded);
}

// ---- Presses outside of a widget

bool UiAntiButtonPopulator::Setup() {
    if (!data || !FindWidget(antiButton))
        return false;
    antiButton->onPressedDown.Add(data.Get(), &UiDataStorageNodeAntiButton::OnPressedDown);
    antiButton->onPressedUp.Add(data.Get(), &UiDataStorageNodeAntiButton::OnPressedUp);
    return true;
}

void UiAntiButtonPopulator::Shutdown() {
    if (!antiButton)
        return;
    antiButton->onPressedDown.Remove(&*data, &UiDataStorageNodeAntiButton::OnPressedDown);
    antiButton->onPressedUp.Remove(&*data, &UiDataStorageNodeAntiButton::OnPressedUp);
}

}  // namespace Corvane
