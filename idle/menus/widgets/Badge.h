/*
 * Declares the bubble and the populator that feeds it from a node.
 */
#pragma once

#include "idle/menus/panels/MenuNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Label;
}

namespace Template {

// A number in a bubble, hidden while it is 0.
class Badge : public Component {
public:
    int Count() const { return count; }
    void SetCount(int value);
    // Goes through SetCount, as Reset does, so that number, text and visibility change together.
    void Increment() { SetCount(count + 1); }
    void Reset() { SetCount(0); }

private:
    FIELDS(Component, text)

    Ref<Label> text;
    // Visibility follows this only from the first SetCount; until then the authored state stands.
    int count = 0;
};

class UiBadgePopulator : public UiPopulatorOf<UiDataStorageNodeBadge> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeBadge>, badge)

    Ref<Badge> badge;
    ElementValue<std::int32_t> count;
};

}  // namespace Template
