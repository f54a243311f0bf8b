/*
 * Supplies ready-made selectors that differ in where their state comes from: a stored enumeration
 * value, a number, free text or the device. The toggle and the quadrant inherit storage, names and
 * events from the enumeration template, while the others answer the string interface themselves.
 * Where the state is derived from something else, the string setter refuses or does nothing.
 */
#pragma once

#include "ui/model/states/UiDataStorageNodeSelector.h"

// Selectors that are useful in every game.
namespace Corvane {

// On has to stay first: the template starts with T{}, which is value 0 and so makes a new toggle
// On.
enum class ToggleState { On, Off };
ENUMERATION(ToggleState, On, Off)

// On by default.
class UiDataStorageNodeSelectorToggle : public UiDataStorageNodeSelectorEnumeration<ToggleState> {
public:
    using State = ToggleState;

    bool CurrentBooleanState() const { return CurrentState() == State::On; }
    void SetCurrentBooleanState(bool on) { SetCurrentState(on ? State::On : State::Off); }

private:
    FIELDS(UiDataStorageNodeSelectorEnumeration<ToggleState>)
};

// A state identified by a number: "0", "1".
class UiDataStorageNodeSelectorIndex : public UiDataStorageNodeSelector {
public:
    IntegerValue index;

    std::vector<std::string> StateStringList() const override;  // "0" to "31"
    const std::string& CurrentStateString() const override;
    void SetCurrentStateString(const std::string&) override { Refuse("Set the index with index.Value"); }

private:
    // Only index is listed; the two members below are a cache derived from it.
    FIELDS(UiDataStorageNodeSelector, index)

    mutable std::int32_t writtenIndex = 0;
    // Agrees with writtenIndex from the start, so index 0 needs no conversion.
    mutable std::string written = "0";
};

// States with any names.
class UiDataStorageNodeSelectorGeneric : public UiDataStorageNodeSelector {
public:
    // Empty because any name is accepted, so there is no fixed list to offer.
    std::vector<std::string> StateStringList() const override { return {}; }
    const std::string& CurrentStateString() const override;
    void SetCurrentStateString(const std::string& value) override { state = value; }
    bool HasCurrentState() const override { return state.has_value(); }

private:
    FIELDS(UiDataStorageNodeSelector, state)
    CALLS(SetCurrentStateString)

    std::optional<std::string> state;
};

// The type of device that the game runs on.
class UiDataStorageNodeSelectorDevice : public UiDataStorageNodeSelector {
public:
    std::vector<std::string> StateStringList() const override { return {"iOS", "Android", "Unknown"}; }
    const std::string& CurrentStateString() const override;
    // Ignored without an error, unlike in the index and notch selectors, which refuse.
    void SetCurrentStateString(const std::string&) override {}

private:
    FIELDS(UiDataStorageNodeSelector)
};

enum class NotchState { None, IPhoneX };
ENUMERATION(NotchState, None, IPhoneX)

// Whether the screen has a notch.
class UiDataStorageNodeSelectorNotch : public UiDataStorageNodeSelectorEnumeration<NotchState> {
public:
    using State = NotchState;

    const std::string& CurrentStateString() const override;
    void SetCurrentStateString(const std::string&) override { Refuse("The Notch value cannot be set"); }

private:
    FIELDS(UiDataStorageNodeSelectorEnumeration<NotchState>)
};

enum class Quadrant { BottomLeft, TopLeft, TopRight, BottomRight };
ENUMERATION(Quadrant, BottomLeft, TopLeft, TopRight, BottomRight)

class UiDataStorageNodeSelectorQuadrant : public UiDataStorageNodeSelectorEnumeration<Quadrant> {
public:
    // False for bottom means top, and false for left means right: (true, false) gives BottomRight.
    static Quadrant GetQuadrant(bool bottom, bool left) {
        if (left)
            return bottom ? Quadrant::BottomLeft : Quadrant::TopLeft;
        return bottom ? Quadrant::BottomRight : Quadrant::TopRight;
    }

private:
    FIELDS(UiDataStorageNodeSelectorEnumeration<Quadrant>)
};

}  // namespace Corvane
