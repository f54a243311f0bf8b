/*
 * Shows one sprite of a sequence at a time. Refresh asks the virtual Picture for a number and
 * wraps it into the list; the base class derives that number from the clock, the manual one from
 * the node's index.
 */
#include "ui/widgets/looks/ImageSequencePopulators.h"

#include "engine/canvas/Image.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Corvane {

bool UiImageSequencePopulator::Setup() {
    if (!data || !FindWidget(image))
        return false;
    Bind(spriteArray, data->spriteArray, std::vector<Ref<Sprite>>{image->GetSprite()});
    Bind(colour, data->colour, image->OwnColour());
    Bind(disabled, data->disabled, !image->IsTurnedOn());
    Bind(speed, data->speed, 24.0f);
    return true;
}

std::int64_t UiImageSequencePopulator::Picture() const {
    // After 2.5 seconds at a speed of 24 this is 60, and with 8 sprites Refresh shows number 4.
    return static_cast<std::int64_t>(Current().GetClock().RealTime() * speed.Value());
}

void UiImageSequencePopulator::Refresh() {
    const std::vector<Ref<Sprite>>& sprites = spriteArray.Value();
    if (!sprites.empty()) {
        const auto count = static_cast<std::int64_t>(sprites.size());
        // Adding count handles negative numbers: with 8 sprites, -3 becomes 5.
        image->SetSprite(sprites[static_cast<std::size_t>((Picture() % count + count) % count)]);
    }
    image->SetColour(colour.Value());
    image->Turn(!disabled.Value());
}

bool UiManualImageSequencePopulator::Setup() {
    if (!UiImageSequencePopulator::Setup())
        return false;
    Bind(index, data->index, 0);
    return true;
}

std::int64_t UiManualImageSequencePopulator::Picture() const {
    // Stops at the ends: index 9 of 4 sprites gives 3. The inner max keeps the upper bound at 0
    // for an empty list, since std::clamp needs ordered bounds.
    return std::clamp(index.Value(), 0, std::max(static_cast<int>(spriteArray.Value().size()) - 1, 0));
}

}  // namespace Corvane
