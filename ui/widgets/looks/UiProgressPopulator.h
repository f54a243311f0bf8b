#pragma once

#include "ui/model/pictures/UiDataStorageNodeProgress.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Image;
}

namespace Corvane {

class ProgressBarScaler;

// Fills an image, or lengthens a bar, as far as its node has come.
class UiProgressPopulator : public UiPopulatorOf<UiDataStorageNodeProgress> {
public:
    enum class SmoothingDirection { Both, Positive, Negative };
    NESTED_ENUMERATION(SmoothingDirection, Both, Positive, Negative)

    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeProgress>, progressBar, filledImage, inverted, smoothing,
           smoothingDirection)

    Ref<ProgressBarScaler> progressBar;
    Ref<Image> filledImage;
    bool inverted = false;
    float smoothing = 0.0f;  // the share of the way that is left after a second; 0: it jumps
    SmoothingDirection smoothingDirection = SmoothingDirection::Both;
    float currentProgress = 0.0f;
};

}  // namespace Corvane
