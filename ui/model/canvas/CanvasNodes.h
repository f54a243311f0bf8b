#pragma once

#include "ui/model/nodes/DataValue.h"
#include "ui/widgets/input/StandaloneInputModuleExtended.h"

#include <functional>

namespace Corvane {

class UiDataStorageNodeCanvas : public UiDataStorageNode {
public:
    BooleanValue disabled;  // it is hidden
    BooleanValue enableSorting;
    IntegerValue sortOrder;

private:
    FIELDS(UiDataStorageNode, disabled, enableSorting, sortOrder)
};

// A group of widgets that fades as one. It tells whoever wants to know whether a tap was on one of them; its
// populator knows which they are.
class UiDataStorageNodeCanvasGroup : public UiDataStorageNode {
public:
    using TouchedObjectInfo = StandaloneInputModuleExtended::TouchedObjectInfo;
    using Answer = std::function<void(bool tappedChild)>;

    FloatValue alpha;
    BooleanValue interactable;
    BooleanValue blocksRaycasts;
    BooleanValue ignoreParentGroups;

    Event<bool, const TouchedObjectInfo&> validUiTapAction;
    Event<const TouchedObjectInfo&, const Answer&> processValidUiTapAction;  // the question to the populator

    void ValidTapOnUiObjectListener(const TouchedObjectInfo& info);
    bool CheckValidUiTapOnChild(const TouchedObjectInfo& info) const;

    void OnInitialise(UiDataStorageNode* source) override;
    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNode, alpha, interactable, blocksRaycasts, ignoreParentGroups)
};

// The same for several groups that count as one.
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
