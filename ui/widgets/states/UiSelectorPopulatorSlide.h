#pragma once

#include "ui/widgets/states/UiSelectorPopulator.h"

#include <map>
#include <string>

namespace Corvane {

// Displays a page for each state: the new one slides in while the old one slides out. It reports the
// beginning and end to the selector. Pages must be authored inactive and at their final position.
class UiSelectorPopulatorSlide : public UiSelectorPopulator {
public:
    void Refresh() override;
    bool HasPages() const { return !stateList.empty(); }

protected:
    bool Setup() override;

private:
    FIELDS(UiSelectorPopulator, stateList, offset, duration, reverse)

    struct State {
        std::string state;
        Ref<Transform> transform;
        RECORD(state, transform)

        Vector3 origin{0.0f};
    };

    static bool AreSame(const State* left, const State* right);
    static void Switch(State* state, bool active);
    static void Place(State* state, const Vector3& way, float share);

    std::vector<State> stateList;
    std::map<std::string, State*> stateMap;  // the last one of each name
    Vector3 offset{0.0f};                    // the starting position of a page
    float duration = 1.0f;
    bool reverse = false;  // the old page leaves towards the side from which the new one comes
    State* previousState = nullptr;
    State* currentState = nullptr;
    float timer = 0.0f;
};

}  // namespace Corvane
