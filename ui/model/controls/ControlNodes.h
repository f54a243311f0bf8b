#pragma once

#include "core/notifications/INotification.h"
#include "engine/controls/InputField.h"
#include "engine/input/PointerData.h"
#include "ui/model/controls/UiDataStorageNodeInteractable.h"

#include <string>

// Nodes for switches, sliders, check boxes and input fields. Code reads their values and listens to their
// events; populators report what the player does.
namespace Corvane {

class UiDataStorageNodeSwitch : public UiDataStorageNodeInteractable {
public:
    BooleanValue state;
    bool DefaultState() const { return defaultState; }

    Event<> toggledAction;
    Event<UiDataStorageNodeSwitch&> toggledActionShared;
    Event<const PointerData&> toggledActionWithData;
    void ClearPressedActionList();
    void ClearAllActions() { ClearPressedActionList(); }

    void OnInitialise(UiDataStorageNode* source) override;
    void OnPressed(const PointerData& pointer);

private:
    FIELDS(UiDataStorageNodeInteractable, state, defaultState)

    bool defaultState = false;
};

class UiDataStorageNodeToggle : public UiDataStorageNode {
public:
    BooleanValue ticked;
    Event<bool> tickedAction;
    void OnTickedChanged(bool value);

private:
    FIELDS(UiDataStorageNode, ticked)
};

// Sent when a check box without a listener was changed.
struct UiToggleNotification : INotification {
    UiToggleNotification(UiDataStorageNodeToggle& toggle, bool ticked) : Data(toggle), Ticked(ticked) {}
    UiDataStorageNodeToggle& Data;
    bool Ticked;
};

class UiDataStorageNodeToggleGroup : public UiDataStorageNode {
public:
    BooleanValue allowSwitchOff;  // all boxes may be off at the same time

private:
    FIELDS(UiDataStorageNode, allowSwitchOff)
};

// Reports presses outside of its widget.
class UiDataStorageNodeAntiButton : public UiDataStorageNode {
public:
    Event<> pressedDownAction, pressedUpAction;
    void OnPressedDown() { pressedDownAction(); }
    void OnPressedUp() { pressedUpAction(); }
    void ClearPressedDownActionList() { pressedDownAction.Clear(); }
    void ClearPressedUpActionList() { pressedUpAction.Clear(); }
    void ClearAllActions();

private:
    FIELDS(UiDataStorageNode)
};

using UiDataStorageNodeInputContentTypeValue = UiDataStorageNodeValue<InputField::ContentType>;

// An input field. The player's text is reported by events, not stored here.
class UiDataStorageNodeInput : public UiDataStorageNode {
public:
    using ContentType = InputField::ContentType;
    using ContentTypeValue = DataValue<ContentType>;

    StringValue stringValue;
    ContentTypeValue contentType;
    Event<const std::string&> StringValueHasChanged;
    void OnChanged(const std::string& value) { StringValueHasChanged(value); }

private:
    FIELDS(UiDataStorageNode, stringValue, contentType)
};

struct UiInputNotification : BaseNotification {
    explicit UiInputNotification(UiDataStorageNodeInput& input) : Data(input) {}
    UiDataStorageNodeInput& Data;
};

class UiDataStorageNodeSlider : public UiDataStorageNode {
public:
    BooleanValue pressEnabled;
    FloatValue maximumValue, minimumValue, value;
    Event<float> valueChangedAction;
    void OnSliderChanged(float newValue);

private:
    FIELDS(UiDataStorageNode, pressEnabled, maximumValue, minimumValue, value)
};

}  // namespace Corvane
