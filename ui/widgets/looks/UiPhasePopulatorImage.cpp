/*
 * Picks the look of an image by the sibling position of a row, and falls back on the sprite and
 * colour that the image had at Setup.
 */
#include "ui/widgets/looks/UiPhasePopulatorImage.h"

#include "engine/canvas/Image.h"

namespace Corvane {

bool UiPhasePopulatorImage::Setup() {
    if (!phaseTransform || !FindWidget(image))
        return false;
    // Read before Refresh changes the image, since a later reading could return the look of a
    // state.
    defaultSprite = image->GetSprite();
    defaultColour = image->OwnColour();
    for (State& state : stateList) {
        if (!state.Valid())
            continue;
        Bind(state.spriteValue, state.imageData->sprite, defaultSprite);
        Bind(state.colourValue, state.imageData->colour, defaultColour);
    }
    return true;
}

void UiPhasePopulatorImage::Refresh() {
    const auto place = static_cast<std::size_t>(phaseTransform->GetSceneObject().SiblingIndex());
    // With three states, rows 0, 1, 2, 3 take states 0, 1, 2, 0. An empty list must be caught
    // first, as the modulo would divide by zero.
    const State* state = stateList.empty() ? nullptr : &stateList[place % stateList.size()];
    const bool isChanged = state && state->Valid();
    image->SetSprite(isChanged ? state->spriteValue.Value() : defaultSprite);
    image->SetColour(isChanged ? state->colourValue.Value() : defaultColour);
}

}  // namespace Corvane
