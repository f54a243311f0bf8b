#pragma once

#include "engine/canvas/layout/ContentFitter.h"
#include "engine/canvas/layout/LayoutGroup.h"
#include "ui/model/places/RectTransformInset.h"
#include "ui/model/places/UiDataStorageNodeTransform.h"

#include <string>

// Nodes for position, layout and scrolling. Their populators apply each value to the widget.
namespace Corvane {

using TextAnchor = ChildAlignment;
using UiDataStorageNodeTextAnchorValue = UiDataStorageNodeValue<TextAnchor>;
using UiDataStorageNodeTransformInsetValue = UiDataStorageNodeValue<RectTransformInset>;

class UiDataStorageNodeScreenPosition : public UiDataStorageNode {
public:
    Vector3Value screenPosition;

private:
    FIELDS(UiDataStorageNode, screenPosition)
};

class UiDataStorageNodeScreenPositionAndRotation : public UiDataStorageNode {
public:
    Vector3Value screenPosition;
    FloatValue rotation;

private:
    FIELDS(UiDataStorageNode, screenPosition, rotation)
};

class UiDataStorageNodeScreenRectangle : public UiDataStorageNodeScreenPosition {
public:
    RectangleValue screenRectangle;  // set by the populator

private:
    FIELDS(UiDataStorageNodeScreenPosition, screenRectangle)
};

class UiDataStorageNodeRectTransformFollower : public UiDataStorageNode {
public:
    bool HasRectangle() const { return followedTransform && followedTransform->InstanceCount() > 0; }
    const Rect& Rectangle() const { return followedTransform->FirstInstanceRectangle(); }

private:
    FIELDS(UiDataStorageNode, followedTransform)

    Ref<UiDataStorageNodeTransform> followedTransform;
};

class UiDataStorageNodeLayoutGroup : public UiDataStorageNode {
public:
    using TextAnchorValue = DataValue<TextAnchor>;
    TextAnchorValue childAlignment;

private:
    FIELDS(UiDataStorageNode, childAlignment)
};

class UiDataStorageNodeRadialLayoutGroup : public UiDataStorageNode {
public:
    FloatValue rotation;

private:
    FIELDS(UiDataStorageNode, rotation)
};

class UiDataStorageNodeAspectRatioFitter : public UiDataStorageNode {
public:
    using AspectModeValue = DataValue<AspectFitter::Mode>;
    AspectModeValue aspectMode;
    FloatValue aspectRatio;

private:
    FIELDS(UiDataStorageNode, aspectMode, aspectRatio)
};
using UiDataStorageNodeAspectModeValue = UiDataStorageNodeValue<AspectFitter::Mode>;

class UiDataStorageNodeTransformInset : public UiDataStorageNode {
public:
    using TransformInsetValue = DataValue<RectTransformInset>;
    TransformInsetValue inset;

private:
    FIELDS(UiDataStorageNode, inset)
};

class UiDataStorageNodeScrollView : public UiDataStorageNode {
public:
    FloatValue normalizedVerticalPosition;
    BooleanValue interactable, horizontal, vertical;
    bool resetNormalizedPosition = false;  // while this is set, the view stays at its beginning

    Event<> startedScrolling;
    void OnStartedScrolling() { startedScrolling(); }

private:
    FIELDS(UiDataStorageNode, resetNormalizedPosition, normalizedVerticalPosition, interactable, horizontal,
           vertical)
};

// A view that scrolls page by page. Several widgets can display it; each reports its page under its own id.
class UiDataStorageNodeScrollViewPageSnap : public UiDataStorageNode {
public:
    BooleanValue interactable;
    IntegerValue targetPage;  // the initial page

    Event<const std::string&> instanceRegistered;
    Event<const std::string&> instancePageChanged;
    // The distance dragged beyond an end, and whether the finger is still down.
    Event<const std::string&, const Vector2&, bool> instanceDraggedOverLimit;

    void RegisterInstance(const std::string& identifier, int page);
    void UnregisterInstance(const std::string& identifier);
    int InstanceCount() const { return static_cast<int>(instanceMap.size()); }
    int FirstInstancePage() const;  // throws when there is none
    void DraggedOverLimit(const std::string& identifier, const Vector2& distance, bool held) {
        instanceDraggedOverLimit(identifier, distance, held);
    }

private:
    FIELDS(UiDataStorageNode, interactable, targetPage)

    std::vector<std::pair<std::string, int>> instanceMap;
};

}  // namespace Corvane
