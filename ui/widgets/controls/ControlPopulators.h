#pragma once

#include "engine/controls/InputField.h"
#include "ui/model/controls/ControlNodes.h"
#include "ui/model/controls/TextButtons.h"
#include "ui/widgets/controls/UiInteractablePopulator.h"

namespace Engine {
class AspectFitter;
class Label;
class RectTransform;
class Slider;
class Toggle;
class ToggleGroup;
}  // namespace Engine

namespace Corvane {

class AntiButton;

// A toggle switch with a sliding knob.
class UiSwitchPopulator : public UiPopulatorOf<UiDataStorageNodeSwitch, UiInteractablePopulator> {
public:
    void Refresh() override;

protected:
    void Initialise() override;
    void Feedback() override;

private:
    FIELDS(UiPopulatorOf, slider, fillFitter, sliderOffset, fillRatio, slideDuration)

    Ref<RectTransform> slider;     // the knob
    Ref<AspectFitter> fillFitter;  // the background
    Vector2 sliderOffset{0.0f};    // travel of the knob, relative to its size
    float fillRatio = 1.0f;
    float slideDuration = 0.25f;
    ElementValue<bool> stateValue;
    Vector2 sliderPosition{0.0f};
    float fillAspectRatio = 1.0f;
    float sliderAlpha = 0.0f;  // 0: off, 1: on
};

class UiUrlButtonPopulator : public UiPopulatorOf<UiDataStorageNodeUrlButton, UiInteractablePopulator> {
public:
    void Refresh() override;

protected:
    void Feedback() override;

private:
    FIELDS(UiPopulatorOf, text)

    Ref<Label> text;
};

class UiSliderPopulator : public UiPopulatorOf<UiDataStorageNodeSlider> {
public:
    void Refresh() override;
    const Ref<Slider>& SliderComponent() const { return slider; }

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeSlider>, slider)
    void OnChanged(float value) { data->OnSliderChanged(value); }

    Ref<Slider> slider;
    ElementValue<float> maximumValue, minimumValue, sliderValue;
};

class UiTogglePopulator : public UiPopulatorOf<UiDataStorageNodeToggle> {
public:
    void Refresh() override;
    const Ref<Toggle>& ToggleComponent() const { return toggle; }

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeToggle>, toggle, toggleOnGameObject)
    void OnChanged(bool on);

    Ref<Toggle> toggle;
    Ref<SceneObject> toggleOnGameObject;  // visible while the box is ticked
    ElementValue<bool> ticked;
};

class UiToggleGroupPopulator : public UiPopulatorOf<UiDataStorageNodeToggleGroup> {
public:
    void Refresh() override;
    const Ref<ToggleGroup>& ToggleGroupComponent() const { return toggleGroup; }

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeToggleGroup>, toggleGroup)

    Ref<ToggleGroup> toggleGroup;
    ElementValue<bool> allowSwitchOff;
};

class UiInputPopulator : public UiPopulatorOf<UiDataStorageNodeInput> {
public:
    void Refresh() override;

protected:
    bool useObservers() const override { return true; }
    bool Setup() override;
    void Shutdown() override;
    void TurnedOn() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeInput>, inputField)
    void OnEditEnded(const std::string& text) { data->OnChanged(text); }
    void TakeKeyboard() const;

    Ref<InputField> inputField;
    ElementValue<std::string> stringValue;
    std::string m_shownValue;  // the player may have changed the field since
    ElementValue<InputField::ContentType> contentType;
};

class UiAntiButtonPopulator : public UiPopulatorOf<UiDataStorageNodeAntiButton> {
public:
    void Refresh() override {}

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeAntiButton>, antiButton)

    Ref<AntiButton> antiButton;
};

}  // namespace Corvane
