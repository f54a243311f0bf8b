#pragma once

#include "ui/model/states/UiDataStorageNodeSelector.h"
#include "ui/widgets/UiPopulator.h"

#include <set>
#include <string>
#include <vector>

namespace Corvane {

// Displays the state of a selector, using authored data for each state.
class UiSelectorPopulator : public UiPopulatorOf<UiDataStorageNodeSelector> {
public:
    // Drops references to objects and components that are about to be destroyed.
    virtual void Dereference(const std::set<Ref<SceneObject>>& objects,
                             const std::set<Ref<Component>>& components);

protected:
    bool Setup() override { return data != nullptr; }
    const std::string& StateString() const { return data->CurrentStateString(); }
    template <class TState>
    static std::vector<std::string> NamesOf(const std::vector<TState>& states) {
        std::vector<std::string> names;
        for (const TState& state : states)
            names.push_back(state.state);
        return names;
    }
    // The first one with that name; null when missing.
    template <class TState>
    static TState* Find(std::vector<TState>& states, const std::string& name) {
        for (TState& state : states) {
            if (state.state == name)
                return &state;
        }
        return nullptr;
    }

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeSelector>)
};

}  // namespace Corvane
