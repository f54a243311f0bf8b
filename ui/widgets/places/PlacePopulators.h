/*
 * Widgets here are bound to nodes of the data storage: a populator's Setup() prepares the binding,
 * and its Refresh() override carries values between node and widget. The flow is not one-way. The
 * screen position populators write the widget's place back into the node, the screen rectangle one
 * reports to its node, and the resizable one forwards the events of its layout element.
 */
#pragma once

#include "ui/model/places/PlaceNodes.h"
#include "ui/model/places/UiDataStorageNodeResizableLayoutElement.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Canvas;
}

namespace Corvane {

class ResizableLayoutElement;

class UiResizableLayoutElementPopulator : public UiPopulatorOf<UiDataStorageNodeResizableLayoutElement> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeResizableLayoutElement>, layoutElement)
    void Apply();
    // The element sends its target fraction when it comes to rest, so 1 reaches the node as true
    // (open) and 0 as false (closed).
    void OnResized(float size) { data->OnResized(size > 0.0f); }
    // The fraction on the way is dropped; the node learns only that a resize is going on.
    void OnResizing(float) { data->OnResizing(); }

    Ref<ResizableLayoutElement> layoutElement;
    ElementValue<bool> expanded;
};

class UiTransformInsetPopulator : public UiPopulatorOf<UiDataStorageNodeTransformInset> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeTransformInset>)

    ElementValue<RectTransformInset> inset;
};

class UiAspectRatioFitterPopulator : public UiPopulatorOf<UiDataStorageNodeAspectRatioFitter> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeAspectRatioFitter>, aspectRatioFitter)

    Ref<AspectFitter> aspectRatioFitter;
    ElementValue<AspectFitter::Mode> aspectMode;
    ElementValue<float> aspectRatio;
};

// Moves to the node's position. Without one, and when the layout or the window moves the widget, the node
// receives the widget's position.
template <class TNode>
class UiScreenPositionPopulatorOf : public UiPopulatorOf<TNode> {
public:
    void Refresh() override;

protected:
    bool useObservers() const override { return true; }
    bool Setup() override;
    void Shutdown() override;
    void RectChanged() override { FollowWidget(); }
    void LateFrame() override { FollowWidget(); }

private:
    FIELDS(UiPopulatorOf<TNode>)
    void OnAssigned(const Vector3&, const Vector3&);
    // Runs from both RectChanged() and LateFrame(), which can come before the setup, hence the
    // check. The qualified call bypasses virtual dispatch: in the derived populator with a
    // rotation, following the widget runs only the position part and not its Refresh() override.
    void FollowWidget() {
        if (this->WasSetup())
            UiScreenPositionPopulatorOf::Refresh();
    }

    ElementValue<Vector3> screenPosition;
    // What the node and the widget had when they last agreed.
    std::optional<Vector3> m_asked;
    Vector3 m_position{0.0f};
};

using UiScreenPositionPopulator = UiScreenPositionPopulatorOf<UiDataStorageNodeScreenPosition>;

class UiScreenPositionAndRotationPopulator
    : public UiScreenPositionPopulatorOf<UiDataStorageNodeScreenPositionAndRotation> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiScreenPositionPopulatorOf<UiDataStorageNodeScreenPositionAndRotation>)

    ElementValue<float> rotation;  // in degrees
};

// Reports the covered part of the screen to its node.
class UiScreenRectanglePopulator : public UiPopulatorOf<UiDataStorageNodeScreenRectangle> {
public:
    void Refresh() override;

protected:
    bool useObservers() const override { return true; }
    // A node is enough for the setup; the canvas may still be null.
    bool Setup() override { return data != nullptr; }

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeScreenRectangle>, canvas)

    Ref<Canvas> canvas;
};

class UiLayoutGroupPopulator : public UiPopulatorOf<UiDataStorageNodeLayoutGroup> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeLayoutGroup>, layoutGroup)

    Ref<LayoutGroup> layoutGroup;
    ElementValue<TextAnchor> childAlignment;
};

}  // namespace Corvane
