#pragma once

#include "ui/model/nodes/DataValue.h"

namespace Corvane {

// Sets parameters of an animator.
class UiDataStorageNodeAnimator : public UiDataStorageNode {
public:
    StringValue triggerValue;
    StringBoolPairValue stringBoolValue;
    StringFloatPairValue stringFloatValue;
    StringIntPairValue stringIntValue;
    FloatValue animatorSpeedValue;
    IntegerValue layerToCheckValue;  // the layer whose states are watched for their end

    Event<> stateComplete;
    void StateComplete() { stateComplete(); }

private:
    FIELDS(UiDataStorageNode, triggerValue, stringBoolValue, stringFloatValue, stringIntValue,
           animatorSpeedValue, layerToCheckValue)
};

}  // namespace Corvane
