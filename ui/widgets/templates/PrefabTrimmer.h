#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Component.h"

#include <vector>

namespace Corvane {

class UiCellPopulator;
class UiSelectorPopulator;

// Removes parts of a template's copy, after other components have dropped their references to them.
class PrefabTrimmer : public Component {
protected:
    void Created() override;

private:
    FIELDS(Component, destroyObjectList, cellDereferenceList, selectorDereferenceList)

    std::vector<Ref<Object>> destroyObjectList;
    std::vector<Ref<UiCellPopulator>> cellDereferenceList;
    std::vector<Ref<UiSelectorPopulator>> selectorDereferenceList;
};

}  // namespace Corvane
