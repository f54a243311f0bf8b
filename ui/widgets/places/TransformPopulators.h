#pragma once

#include "engine/animation/Curve.h"
#include "ui/model/places/UiDataStorageNodeTransform.h"
#include "ui/widgets/UiPopulator.h"

#include <optional>
#include <string>

namespace Engine {
class Canvas;
}

namespace Corvane {

// Moves an object between its own position on the screen and that of its node, depending on the node's
// weight, and reports where it is. Its own position moves with its parent, also while it is away from it.
// While the node has no position, the object's layout decides.
class UiBaseTransformPopulator : public UiPopulatorOf<UiDataStorageNodeTransform> {
public:
    void Refresh() override { RefreshTransform(); }

protected:
    // In screen pixels.
    virtual Vector3 CurrentScreenPosition() const = 0;
    virtual void SetCurrentScreenPosition(const Vector3& position) = 0;
    virtual Rect CurrentScreenRectangle() const = 0;
    float CurrentRotation() const;  // in degrees
    void SetCurrentRotation(float degrees);
    bool UsesPosition() const { return !id.empty(); }

    virtual void RefreshTransform() { RefreshTransform(true); }
    void RefreshTransform(bool allowChanges);
    bool IgnoresMovement() const { return ignoreMovement; }

    bool Setup() override { return data != nullptr; }
    void Shutdown() override;
    void LateFrame() override;
    void TurnedOff() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeTransform>, ignoreMovement, ignoreRotation, id, scaleCurve,
           lateRefresh)
    void Turn(float weight);
    void Move(float weight);
    void Scale();
    void Report(bool enabled);

    bool ignoreMovement = false, ignoreRotation = false;
    std::string id;                   // the id for its reports; empty: no reports
    std::optional<Curve> scaleCurve;  // maps the distance to the camera to a scale
    bool lateRefresh = true;          // updates again after everything has moved
    // Whether the node had a value in the last update. Without one, it returns once and is free again.
    bool m_isMoved = false, m_isTurned = false;
    Vector3 m_place{0.0f}, m_movedTo{0.0f};  // its own position and the one that it was given
    Quaternion m_turn = NoTurn;              // its own rotation, relative to its parent
};

// For widgets on a canvas.
class UiTransformPopulator : public UiBaseTransformPopulator {
protected:
    Vector3 CurrentScreenPosition() const override;
    void SetCurrentScreenPosition(const Vector3& position) override;
    Rect CurrentScreenRectangle() const override;
    void RefreshTransform() override;

    bool Setup() override;
    void OnAnimate() override;

private:
    FIELDS(UiBaseTransformPopulator, moveRectangle, canvas, forceUpdateCanvases)
    const Canvas* ItsCanvas() const;

    bool moveRectangle = false;        // takes over the node's rectangle instead of its position
    Ref<Canvas> canvas;                // null: the one above it
    bool forceUpdateCanvases = false;  // updates the layout before each report
    ElementValue<Rect> screenRectangle;
};

// For objects in front of a camera.
class Ui3dTransformPopulator : public UiBaseTransformPopulator {
protected:
    Vector3 CurrentScreenPosition() const override;
    void SetCurrentScreenPosition(const Vector3& position) override;
    Rect CurrentScreenRectangle() const override { return {}; }

    bool Setup() override { return ui3dCamera && UiBaseTransformPopulator::Setup(); }

private:
    FIELDS(UiBaseTransformPopulator, ui3dCamera)

    Ref<Camera> ui3dCamera;
};

}  // namespace Corvane
