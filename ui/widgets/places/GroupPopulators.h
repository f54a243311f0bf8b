/*
 * Two populators of the same shape: Setup finds the widget and binds the node's value, and Refresh
 * hands the bound value on. Refresh needs a Setup that succeeded, since it uses the widget without
 * a null check.
 */
#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class SortingGroup;
}
namespace Corvane {

class RadialLayoutGroup;

// Turns a ring of widgets.
class UiRadialLayoutGroupPopulator : public UiPopulatorOf<UiDataStorageNodeRadialLayoutGroup> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeRadialLayoutGroup>, radialLayoutGroup)

    Ref<RadialLayoutGroup> radialLayoutGroup;
    // Falls back on the ring's angleOffset as it was at Setup.
    ElementValue<float> rotation;
};

// Moves sprites in front of others.
class UiSortingGroupPopulator : public UiPopulatorOf<UiDataStorageNodeSortingGroup> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeSortingGroup>, sortingGroup)

    Ref<SortingGroup> sortingGroup;
    // Falls back on the group's order at Setup.
    ElementValue<std::int32_t> sortingOrder;
};

}  // namespace Corvane
