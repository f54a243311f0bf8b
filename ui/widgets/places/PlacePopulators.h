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

// Moves a widget between its own place and that of its node, as far as the node's weight says, and reports
// where it stands.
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
    std::string id;                   // under which it reports; empty: it does not
    std::optional<Curve> scaleCurve;  // from its nearness to its size
    bool lateRefresh = true;          // once more when everything has moved
    bool moveRectangle = false;       // it covers the node's rectangle
    Ref<Canvas> canvas;               // none: the one that it stands on
    ElementValue<Vector3> screenPosition;
    ElementValue<float> rotation;
    ElementValue<Rect> screenRectangle;
    // Where the author put it.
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

// Stands where the node says. Until it does, the node is told where the widget stands.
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

// Tells its node which part of the screen it covers.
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
