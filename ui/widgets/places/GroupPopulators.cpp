/*
 * Carries a rotation to a ring and an order to a sorting group, each bound with the widget's own
 * value as fallback.
 */
#include "ui/widgets/places/GroupPopulators.h"

#include "engine/base/Change.h"
#include "engine/drawing/SortingGroup.h"
#include "ui/widgets/places/RadialLayoutGroup.h"

namespace Corvane {

bool UiRadialLayoutGroupPopulator::Setup() {
    if (!data || !FindWidget(radialLayoutGroup))
        return false;
    Bind(rotation, data->rotation, radialLayoutGroup->angleOffset);
    return true;
}

void UiRadialLayoutGroupPopulator::Refresh() {
    // Change stores the new angle before Calculate runs, which therefore works with it, and an
    // equal angle costs no calculation.
    if (Change(radialLayoutGroup->angleOffset, rotation.Value()))
        radialLayoutGroup->Calculate();
}

bool UiSortingGroupPopulator::Setup() {
    if (!data || !FindWidget(sortingGroup))
        return false;
    Bind(sortingOrder, data->sortingOrder, sortingGroup->Order());
    return true;
}

void UiSortingGroupPopulator::Refresh() {
    sortingGroup->SetOrder(sortingOrder.Value());
}

}  // namespace Corvane
