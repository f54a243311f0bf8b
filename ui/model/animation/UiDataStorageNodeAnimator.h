#pragma once

#include "ui/model/nodes/DataValue.h"

namespace Corvane {

// The parameters of an animator: what is assigned is handed to it.
class UiDataStorageNodeAnimator : public UiDataStorageNode {
public:
    StringValue triggerValue;
    StringBoolPairValue stringBoolValue;
    StringFloatPairValue stringFloatValue;
    StringIntPairValue stringIntValue;
    FloatValue animatorSpeedValue;
    IntegerValue layerToCheckValue;  // whose state is watched for its end

    Event<> stateComplete;
    void StateComplete() { stateComplete(); }

private:
    FIELDS(UiDataStorageNode, triggerValue, stringBoolValue, stringFloatValue, stringIntValue,
           animatorSpeedValue, layerToCheckValue)
};

}  // namespace Corvane
