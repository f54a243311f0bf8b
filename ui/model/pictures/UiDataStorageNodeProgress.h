#pragma once

#include "ui/model/nodes/DataValue.h"

namespace Corvane {

class UiDataStorageNodeNumberCountText;
class UiDataStorageNodeNumberText;

// The fill level of a bar, from 0 to 1.
class UiDataStorageNodeProgress : public UiDataStorageNode {
public:
    FloatValue progressValue;

    virtual float Progress() const { return progressValue.Assigned() ? progressValue.Value() : defaultValue; }
    virtual void SetProgress(float progress) { progressValue.SetValue(progress); }

private:
    FIELDS(UiDataStorageNode, defaultValue, progressValue)

    float defaultValue = 0.0f;
};

// Follows a counting number.
class UiDataStorageNodeNumberCountProgress : public UiDataStorageNodeProgress {
public:
    float Progress() const override;

private:
    FIELDS(UiDataStorageNodeProgress, numberCountText, minimumValue, maximumValue)

    Ref<UiDataStorageNodeNumberCountText> numberCountText;
    float minimumValue = 0.0f, maximumValue = 1.0f;
};

// Also displays the progress as a number.
class UiDataStorageNodeProgressNumber : public UiDataStorageNodeProgress {
public:
    float Progress() const override;
    void SetRange(float low, float high) {
        lowValue = low;
        highValue = high;
    }

private:
    FIELDS(UiDataStorageNodeProgress, numberText, lowValue, highValue)

    Ref<UiDataStorageNodeNumberText> numberText;
    float lowValue = 0.0f, highValue = 1.0f;
};

}  // namespace Corvane
