#pragma once

#include "ui/model/pictures/UiDataStorageNodeProgress.h"
#include "ui/widgets/UiPopulator.h"
#include "ui/widgets/templates/UiPrefabController.h"

namespace Engine {
class Image;
}

namespace Corvane {

class ProgressBarScaler;

// Displays progress by filling an image or scaling a bar.
class UiProgressPopulator : public UiPopulatorOf<UiDataStorageNodeProgress> {
public:
    using SmoothingDirection = UiPrefabController::Progress::SmoothingDirection;

    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeProgress>, progressBar, filledImage, inverted, smoothing,
           smoothingDirection)

    Ref<ProgressBarScaler> progressBar;
    Ref<Image> filledImage;
    bool inverted = false;
    float smoothing = 0.0f;  // fraction of the difference that remains after a second; 0: immediate
    SmoothingDirection smoothingDirection = SmoothingDirection::Both;
    float currentProgress = 0.0f;
};

}  // namespace Corvane
