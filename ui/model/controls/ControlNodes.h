#pragma once

#include "core/notifications/INotification.h"
#include "engine/controls/InputField.h"
#include "engine/input/PointerData.h"
#include "ui/model/controls/UiDataStorageNodeInteractable.h"

#include <string>

// What the player switches, slides and types. Code reads the slots and listens; populators tell what he did.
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

// A box was ticked to which nobody listens.
struct UiToggleNotification : INotification {
    UiToggleNotification(UiDataStorageNodeToggle& toggle, bool ticked) : Data(toggle), Ticked(ticked) {}
    UiDataStorageNodeToggle& Data;
    bool Ticked;
};

class UiDataStorageNodeToggleGroup : public UiDataStorageNode {
public:
    BooleanValue allowSwitchOff;  // all boxes may be off at once

private:
    FIELDS(UiDataStorageNode, allowSwitchOff)
};

// Hears of presses anywhere but on its widget.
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

// A field to write in. What the player has written is told, not stored.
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
