#pragma once

#include "ui/model/nodes/DataValue.h"

namespace Corvane {

// What can be pressed: whether it may be, and how it looks then and otherwise.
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
