#pragma once

#include "engine/animation/Curve.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/model/places/UiDataStorageNodeResizableLayoutElement.h"
#include "ui/widgets/UiPopulator.h"

#include <optional>
#include <string>

namespace Engine {
class Canvas;
}

namespace Corvane {

class ResizableLayoutElement;

// Moves a widget between its own position and that of its node, depending on the node's weight, and reports
// its position.
class UiTransformPopulator : public UiPopulatorOf<UiDataStorageNodeTransform> {
public:
    void Refresh() override { RefreshTransform(); }

protected:
    bool Setup() override;
    void OnAnimate() override;
    void Shutdown() override;
    void LateFrame() override;
    void TurnedOff() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeTransform>, ignoreMovement, ignoreRotation, id, scaleCurve,
           lateRefresh, moveRectangle, canvas)
    void RefreshTransform();
    void Move();
    void Report(bool enabled);
    const Canvas* ItsCanvas() const;
    Vector3 ScreenPosition() const;
    Rect ScreenRectangle() const;
    float Rotation() const;

    bool ignoreMovement = false, ignoreRotation = false;
    std::string id;                   // the id for its reports; empty: no reports
    std::optional<Curve> scaleCurve;  // maps the distance to the camera to a scale
    bool lateRefresh = true;          // updates again after everything has moved
    bool moveRectangle = false;       // also takes over the size of the node's rectangle
    Ref<Canvas> canvas;               // null: the one above it
    ElementValue<Vector3> screenPosition;
    ElementValue<float> rotation;
    ElementValue<Rect> screenRectangle;
    // The authored position.
    Vector3 m_ownPosition{0.0f};
    float m_ownRotation = 0.0f;
};

class UiResizableLayoutElementPopulator : public UiPopulatorOf<UiDataStorageNodeResizableLayoutElement> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeResizableLayoutElement>, layoutElement)
    void Apply();
    void OnResized(float size) { data->OnResized(size > 0.0f); }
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

// Moves to the node's position. Without one, the node receives the widget's position.
class UiScreenPositionPopulator : public UiPopulatorOf<UiDataStorageNodeScreenPosition> {
public:
    void Refresh() override;

protected:
    bool useObservers() const override { return true; }
    bool Setup() override;
    void RectChanged() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeScreenPosition>)

    ElementValue<Vector3> screenPosition;
};

// Reports the covered part of the screen to its node.
class UiScreenRectanglePopulator : public UiPopulatorOf<UiDataStorageNodeScreenRectangle> {
public:
    void Refresh() override;

protected:
    bool useObservers() const override { return true; }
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
