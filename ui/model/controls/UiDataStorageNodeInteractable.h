#pragma once

#include "ui/model/nodes/DataValue.h"

namespace Corvane {

// The base of everything that can be pressed: whether it is enabled, and its appearance in both cases.
class UiDataStorageNodeInteractable : public UiDataStorageNode {
public:
    BooleanValue pressEnabled;
    ColourValue colour;
    MaterialValue material, textMaterial;
    ColourValue disabledColour;
    MaterialValue disabledMaterial, disabledTextMaterial;

private:
    FIELDS(UiDataStorageNode, pressEnabled, colour, material, textMaterial, disabledColour, disabledMaterial,
           disabledTextMaterial)
};

}  // namespace Corvane
