/*
 * Connects nodes with canvases, canvas groups and whole objects. Values flow from the node to the
 * widget: Setup binds them to the ElementValue fields, and Refresh writes those to the widget.
 * Taps are handled apart from this, by listeners that tell the node whether a group was hit. The
 * two classes with such listeners override Shutdown, because the listeners have to be removed
 * again.
 */
#pragma once

#include "ui/model/canvas/CanvasNodes.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Canvas;
class CanvasGroup;
}  // namespace Engine

namespace Corvane {

// Activates or deactivates an object, possibly its own.
class UiEnablePopulator : public UiPopulatorOf<UiDataStorageNodeEnable> {
public:
    void Refresh() override;

protected:
    bool useObservers() const override { return true; }
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeEnable>, enableGameObject)

    Ref<SceneObject> enableGameObject;  // null: its own object
    ElementValue<bool> enabledSelf;
};

class UiCanvasPopulator : public UiPopulatorOf<UiDataStorageNodeCanvas> {
public:
    void Refresh() override;

protected:
    bool useObservers() const override { return true; }
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeCanvas>, canvas)

    Ref<Canvas> canvas;
    ElementValue<bool> disabled, overrideSorting;
    // Passed on to the canvas even while overrideSorting is false.
    ElementValue<std::int32_t> sortOrder;
};

class UiCanvasGroupPopulator : public UiPopulatorOf<UiDataStorageNodeCanvasGroup> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeCanvasGroup>, allowTouchTraverse, canvasGroup)
    using TouchedObjectInfo = UiDataStorageNodeCanvasGroup::TouchedObjectInfo;
    // Calls the given answer once per tap, with true or false.
    void ValidTapOnElementListener(const TouchedObjectInfo& info,
                                   const UiDataStorageNodeCanvasGroup::Answer& tappedAction);
    // Null is allowed and gives false.
    bool IsMine(const SceneObject* tapped) const;

    bool allowTouchTraverse = true;  // a tap also counts for the groups above
    Ref<CanvasGroup> canvasGroup;
    ElementValue<float> alphaValue;
    ElementValue<bool> interactableValue, blocksRaycastsValue, ignoreParentGroupsValue;
};

// Tells its node whether a tap hit at least one of several groups. It has no values to display,
// hence the empty Refresh.
class UiCanvasGroupCombinedPopulator : public UiPopulatorOf<UiDataStorageNodeCombinedCanvasGroup> {
public:
    void Refresh() override {}

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeCombinedCanvasGroup>, combinedCanvasGroup)
    void ValidTapOnElementListener(const UiDataStorageNodeCombinedCanvasGroup::TouchedObjectInfo& info);

    // Must not be empty, or Setup fails; null entries are ignored.
    std::vector<Ref<CanvasGroup>> combinedCanvasGroup;
};

}  // namespace Corvane
