#pragma once

#include "ui/model/input/StandaloneInputModuleExtended.h"
#include "ui/model/nodes/DataValue.h"

#include <functional>

namespace Corvane {

class UiDataStorageNodeCanvas : public UiDataStorageNode {
public:
    BooleanValue disabled;  // hides it
    BooleanValue enableSorting;
    IntegerValue sortOrder;

private:
    FIELDS(UiDataStorageNode, disabled, enableSorting, sortOrder)
};

// A group of widgets that fade together. It can tell whether a tap hit one of them; the populator knows which
// widgets belong to it.
class UiDataStorageNodeCanvasGroup : public UiDataStorageNode {
public:
    using TouchedObjectInfo = StandaloneInputModuleExtended::TouchedObjectInfo;
    using Answer = std::function<void(bool tappedChild)>;

    FloatValue alpha;
    BooleanValue interactable;
    BooleanValue blocksRaycasts;
    BooleanValue ignoreParentGroups;

    Event<bool, const TouchedObjectInfo&> validUiTapAction;
    Event<const TouchedObjectInfo&, const Answer&> processValidUiTapAction;  // asks the populator

    void ValidTapOnUiObjectListener(const TouchedObjectInfo& info);
    bool CheckValidUiTapOnChild(const TouchedObjectInfo& info) const;

    void OnInitialise(UiDataStorageNode* source) override;
    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNode, alpha, interactable, blocksRaycasts, ignoreParentGroups)
};

// Combines several groups into one.
class UiDataStorageNodeCombinedCanvasGroup : public UiDataStorageNode {
public:
    using TouchedObjectInfo = StandaloneInputModuleExtended::TouchedObjectInfo;

    Event<> onCanvasGroupCombinedClicked;
    Event<> onOutsideCanvasGroupClicked;
    Event<const TouchedObjectInfo&> validTapOnUiObjectEventForPopulator;

    void ValidTapOnUiObjectListener(const TouchedObjectInfo& info);
    void OnValidUiTap(bool hasTouchedCurrentGroup);

    void OnInitialise(UiDataStorageNode* source) override;
    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNode)
};

}  // namespace Corvane
