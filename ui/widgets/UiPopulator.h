#pragma once

#include "core/components/ExtendedSerialisationBehaviour.h"
#include "engine/objects/SceneObjectLookups.h"
#include "ui/model/nodes/DataValue.h"

#include <functional>
#include <vector>

namespace Corvane {

// A populator's access to one value. If nothing is assigned, it returns the value that the widget had at
// setup, so that the authored look is kept.
template <class T>
class ElementValue {
public:
    const T& Value() const {
        const T* assigned = m_slot ? m_slot->Find() : nullptr;
        return assigned ? *assigned : defaultValue;
    }
    const T& Default() const { return defaultValue; }
    bool DataAssigned() const { return m_slot && m_slot->Assigned(); }
    bool AcquireDataChanged() {
        return DataAssigned() ? m_slot->AcquireChanged() : std::exchange(defaultChanged, false);
    }
    void UpdateDefault(const T& value) {
        if (DataAssigned() || IsSameValue(defaultValue, value))
            return;
        onDefaultChanged(defaultValue, value);
        defaultValue = value;
        defaultChanged = true;
    }
    Event<const T&, const T&> onDefaultChanged;  // raised before the new default applies

    void Bind(DataValue<T>& slot, T fallback) {
        m_slot = &slot;
        defaultValue = std::move(fallback);
    }

private:
    DataValue<T>* m_slot = nullptr;
    T defaultValue{};
    bool defaultChanged = true;
};

// Displays a node in the widget on the same object, so that game code only needs the node. A populator reads
// its node every frame or, if it observes it, at every assignment.
//
//     class UiOutlinePopulator : public UiPopulatorOf<UiDataStorageNodeOutline> {
//         bool Setup() override {
//             if (!data || !FindWidget(outline))
//                 return false;
//             Bind(colour, data->colour, outline->GetColour());
//             return true;
//         }
//         void Refresh() override { outline->SetColour(colour.Value()); }
//     };
class UiPopulator : public ExtendedSerialisationBehaviour {
public:
    bool WasSetup() const { return wasSetup; }
    virtual UiDataStorageNode* Node() const = 0;
    // Binds it to another node, before its first frame. Throws InvalidCast for a node of the wrong class.
    virtual void Register(UiDataStorageNode* node) = 0;
    virtual void Refresh() = 0;

protected:
    virtual bool useObservers() const { return false; }
    virtual bool Setup() = 0;    // false: something is missing, and the populator is turned off
    virtual void OnAnimate() {}  // before each Refresh while an animation affects the node
    virtual void Shutdown() {}   // only called after a successful Setup

    template <class T>
    void Bind(ElementValue<T>& value, DataValue<T>& slot, T fallback) {
        value.Bind(slot, std::move(fallback));
        if (useObservers())
            Observe(slot);
    }
    // Uses the authored reference, or else the widget on the same object.
    template <class TWidget>
    bool FindWidget(Ref<TWidget>& widget) const {
        if (!widget)
            widget = GetSceneObject().Get<TWidget>();
        return widget != nullptr;
    }
    [[noreturn]] void RefuseNode(const UiDataStorageNode& node) const;

    void FirstFrame() override;
    void Frame() override;
    void TurnedOn() override;
    void Destroyed() override;

private:
    FIELDS(ExtendedSerialisationBehaviour)

    template <class T>
    void Observe(DataValue<T>& slot) {
        slot.onAssigned.Add(this, &UiPopulator::OnDataValueChanged<T>);
        slot.onUnset.Add(this, &UiPopulator::Refresh);
        m_observations.push_back([this, &slot] {
            slot.onAssigned.Remove(this, &UiPopulator::OnDataValueChanged<T>);
            slot.onUnset.Remove(this, &UiPopulator::Refresh);
        });
    }
    template <class T>
    void OnDataValueChanged(const T&, const T&) {
        Refresh();
    }

    bool wasSetup = false;
    Ref<UiDataStorageNode> m_boundNode;                 // the source of the values
    std::vector<std::function<void()>> m_observations;  // functions that end each observation
};

// A populator for one class of nodes.
template <class TNode, class TBase = UiPopulator>
class UiPopulatorOf : public TBase {
public:
    TNode* Node() const override { return data.Get(); }
    void Register(UiDataStorageNode* node) override {
        auto* typed = dynamic_cast<TNode*>(node);
        if (node && !typed)
            this->RefuseNode(*node);
        data = typed;
    }

protected:
    Ref<TNode> data;

private:
    FIELDS(TBase, data)
};

}  // namespace Corvane
