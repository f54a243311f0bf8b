#include "ui/widgets/looks/UiProgressPopulator.h"

#include "engine/canvas/Image.h"
#include "engine/running/Runtime.h"
#include "ui/widgets/places/ProgressBarScaler.h"

#include <cmath>

namespace Corvane {

bool UiProgressPopulator::Setup() {
    if (!data || (!progressBar && !FindWidget(filledImage)))
        return false;
    currentProgress = progressBar ? progressBar->progress : filledImage->FillAmount();
    return true;
}

void UiProgressPopulator::Refresh() {
    const float target = inverted ? 1.0f - data->Progress() : data->Progress();
    const auto direction =
        target >= currentProgress ? SmoothingDirection::Positive : SmoothingDirection::Negative;
    const bool isSmooth = smoothing > 0.0f &&
                          (smoothingDirection == SmoothingDirection::Both || smoothingDirection == direction);
    const float left = isSmooth ? std::pow(smoothing, Current().GetClock().DeltaTime()) : 0.0f;
    currentProgress = target + (currentProgress - target) * left;
    if (progressBar)
        progressBar->progress = currentProgress;
    if (filledImage)
        filledImage->SetFillAmount(currentProgress);
}

}  // namespace Corvane
