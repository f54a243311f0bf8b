#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Component.h"

#include <vector>

namespace Corvane {

class UiCellPopulator;
class UiSelectorPopulator;

// Takes parts out of a copy of a template. Those who know the parts forget them first.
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
