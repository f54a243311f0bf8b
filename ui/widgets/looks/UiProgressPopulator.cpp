/*
 * Moves the shown progress from its last value to the node's, by way of the smoothing settings,
 * and writes the result to the bar and the image, whichever are set.
 */
#include "ui/widgets/looks/UiProgressPopulator.h"

#include "engine/canvas/Image.h"
#include "ui/widgets/places/ProgressBarScaler.h"

namespace Corvane {

bool UiProgressPopulator::Setup() {
    if (!data || (!progressBar && !FindWidget(filledImage)))
        return false;
    // Smoothing starts from what the widget displays; the bar decides when both are set.
    currentProgress = progressBar ? progressBar->progress : filledImage->FillAmount();
    return true;
}

void UiProgressPopulator::Refresh() {
    const UiPrefabController::Progress progress{inverted, smoothing, smoothingDirection};
    currentProgress = progress.Evaluate(currentProgress, data->Progress());
    if (progressBar)
        progressBar->progress = currentProgress;
    if (filledImage)
        filledImage->SetFillAmount(currentProgress);
}

}  // namespace Corvane
