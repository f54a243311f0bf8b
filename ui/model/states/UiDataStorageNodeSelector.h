/*
 * Keeps the current state of a node and announces it to whoever displays it. The base class deals
 * only in strings; two templates add typed access, one for a single enumeration value and one for
 * a set of flags. SetCurrentState and SetState store a new value, drop the cached text and raise
 * stateSetAction, in that order. OnStateStarted and OnStateComplete pass on the name of the state
 * whose transition begins or ends.
 */
#pragma once

#include "ui/model/nodes/DataValue.h"

#include <optional>
#include <string>
#include <vector>

namespace Corvane {

// Selects one of several named states. Populators display the authored look of each state, and report when a
// transition begins and ends.
class UiDataStorageNodeSelector : public UiDataStorageNode {
public:
    virtual std::vector<std::string> StateStringList() const = 0;
    virtual const std::string& CurrentStateString() const = 0;
    virtual void SetCurrentStateString(const std::string& state) = 0;
    virtual bool HasCurrentState() const { return true; }  // false until one is chosen

    const std::vector<Ref<UiDataStorageNode>>& ReferenceList() const { return referenceList; }

    virtual void OnStateStarted(const std::string& stateString) { stateStartedAction(stateString); }
    virtual void OnStateComplete(const std::string& stateString) { stateCompleteAction(stateString); }

    Event<> stateSetAction;  // also raised when the state stays the same
    Event<const std::string&> stateStartedAction;
    Event<const std::string&> stateCompleteAction;

protected:
    void StateSet() { stateSetAction(); }

    // The names of an enumeration, sorted by value.
    static std::vector<std::string> NamesInOrder(const Enumeration& enumeration);
    // The names of all set flags, sorted by value: "Sound|Haptic".
    static std::string NamesOfFlags(const Enumeration& enumeration, std::uint32_t flags);
    // Looks up the value that belongs to a name, and throws ArgumentError if there is none.
    static long long ValueNamed(const Enumeration& enumeration, const std::string& name);
    [[noreturn]] static void Refuse(const char* why);

private:
    FIELDS(UiDataStorageNode, referenceList)

    std::vector<Ref<UiDataStorageNode>> referenceList;  // displayed by its populator together with the state
};

// A state for each value of an enumeration.
template <class T>
class UiDataStorageNodeSelectorEnumeration : public UiDataStorageNodeSelector {
public:
    T CurrentState() const { return state; }
    void SetCurrentState(T value) {
        // The text is dropped before the event, so a handler that reads CurrentStateString gets
        // the new name. Setting the same value keeps the text but still raises the event.
        if (std::exchange(state, value) != value)
            cachedStateString.reset();
        StateSet();
    }

    std::vector<std::string> StateStringList() const override { return NamesInOrder(NamesOf<T>()); }
    const std::string& CurrentStateString() const override {
        if (!cachedStateString)
            cachedStateString = NameOf(state);
        return *cachedStateString;
    }
    void SetCurrentStateString(const std::string&) override { Refuse("Set the state with 'CurrentState'"); }
    static T GetState(const std::string& stateString) {
        return static_cast<T>(ValueNamed(NamesOf<T>(), stateString));
    }

private:
    FIELDS(UiDataStorageNodeSelector, state)

    T state{};
    // Empty means that the name has to be looked up again. It is mutable because the const getter
    // fills it.
    mutable std::optional<std::string> cachedStateString;
};

// Any combination of flags.
template <class T>
class UiDataStorageNodeSelectorBitmaskEnumeration : public UiDataStorageNodeSelector {
public:
    void SetState(T state, bool value) { value ? SetState(state) : UnsetState(state); }
    // Does nothing if all bits of the state are already set, so unlike SetCurrentState it raises
    // no event then.
    void SetState(T state) {
        if (!HasState(state))
            Write(IntegerBitmask() | Bits(state));
    }
    // One common bit is enough here: with 5 set, unsetting 12 leaves 1. HasState, in contrast,
    // needs all bits.
    void UnsetState(T state) {
        if (IntegerBitmask() & Bits(state))
            Write(IntegerBitmask() & ~Bits(state));
    }
    // Raises the event even if no flag was set.
    void ClearState() { Write(0); }
    // For a state of value 0 this is true whatever is set; StateEmpty tells whether there are no
    // flags.
    bool HasState(T state) const { return (IntegerBitmask() & Bits(state)) == Bits(state); }
    bool StateEmpty() const { return IntegerBitmask() == 0; }

    // Setting it raises no event.
    std::uint32_t IntegerBitmask() const { return Bits(bitmask); }
    void SetIntegerBitmask(std::uint32_t bits) { bitmask = static_cast<T>(bits); }

    std::vector<std::string> StateStringList() const override { return NamesInOrder(NamesOf<T>()); }
    const std::string& CurrentStateString() const override {
        if (!cachedStateString)
            cachedStateString = NamesOfFlags(NamesOf<T>(), IntegerBitmask());
        return *cachedStateString;
    }
    void SetCurrentStateString(const std::string&) override {
        Refuse("Set the state with 'AddState() or RemoveState()'");
    }
    static T GetState(const std::string& stateString) {
        return static_cast<T>(ValueNamed(NamesOf<T>(), stateString));
    }

private:
    FIELDS(UiDataStorageNodeSelector, bitmask)

    static std::uint32_t Bits(T state) { return static_cast<std::uint32_t>(state); }
    // The event comes last, so that its handlers read the new flags and a fresh text.
    void Write(std::uint32_t bits) {
        SetIntegerBitmask(bits);
        cachedStateString.reset();
        StateSet();
    }

    T bitmask{};
    mutable std::optional<std::string> cachedStateString;
};

}  // namespace Corvane
