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
class UiSwitchPopulator : public UiInteractablePopulator {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Feedback() override;

private:
    FIELDS(UiInteractablePopulator, slider, fillFitter, sliderOffset, fillRatio, slideDuration)

    Ref<RectTransform> slider;     // the knob
    Ref<AspectFitter> fillFitter;  // the background
    Vector2 sliderOffset{0.0f};    // travel of the knob, relative to its size
    float fillRatio = 1.0f;
    float slideDuration = 0.25f;
    Ref<UiDataStorageNodeSwitch> switchData;
    ElementValue<bool> stateValue;
    Vector2 sliderPosition{0.0f};
    float fillAspectRatio = 1.0f;
    float sliderAlpha = 0.0f;
};

class UiUrlButtonPopulator : public UiInteractablePopulator {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Feedback() override;

private:
    FIELDS(UiInteractablePopulator, text)

    Ref<Label> text;
    Ref<UiDataStorageNodeUrlButton> buttonData;
};

class UiSliderPopulator : public UiPopulatorOf<UiDataStorageNodeSlider> {
public:
    void Refresh() override;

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

    Ref<InputField> inputField;
    ElementValue<std::string> stringValue;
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
