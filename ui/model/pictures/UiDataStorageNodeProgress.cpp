#include "ui/model/pictures/UiDataStorageNodeProgress.h"

#include "ui/model/texts/UiDataStorageNodeNumberCountText.h"

#include <algorithm>

namespace Corvane {

float UiDataStorageNodeNumberCountProgress::Progress() const {
    if (!numberCountText)
        return UiDataStorageNodeProgress::Progress();
    if (minimumValue == maximumValue)
        return 0.0f;
    const auto value = static_cast<float>(numberCountText->RawCurrentValue());
    return std::clamp((value - minimumValue) / (maximumValue - minimumValue), 0.0f, 1.0f);
}

float UiDataStorageNodeProgressNumber::Progress() const {
    const float progress = UiDataStorageNodeProgress::Progress();
    numberText->SetNumber(lowValue + (highValue - lowValue) * std::clamp(progress, 0.0f, 1.0f));
    return progress;
}

}  // namespace Corvane
