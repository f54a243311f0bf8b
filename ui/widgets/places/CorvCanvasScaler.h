#pragma once

#include "core/Namespaces.h"
#include "engine/animation/Curve.h"
#include "engine/canvas/CanvasScaler.h"

namespace Corvane {

// Also scales a canvas with the size of the device, so that a small phone shows larger widgets. Derived
// classes say by how much.
class CorvCanvasScaler : public CanvasScaler {
public:
    // Screen sizes are diagonals in inches. On a screen of the reference size, widgets are not enlarged.
    struct ScaleValues {
        float minScreenSize;
        float scaleMultiplierForMinScreenSize;
        float maxScreenSize;
        float scaleMultiplierForMaxScreenSize;
        float referenceScreenSize;
    };

    void SetDefaultScaleValues();
    Curve GetScaleCurveFromDefaultValues() const;

protected:
    virtual ScaleValues DefaultScaleValues() const = 0;
    virtual Vector2 DefaultReferenceResolution() const = 0;

    void Created() override;
    float Factor() const override;

private:
    FIELDS(CanvasScaler, adjustScaleFromPhysicalScreenSize, setupWithDefaultValuesOnAwake,
           scaleScreenSizeCurve)

    bool adjustScaleFromPhysicalScreenSize = true;
    bool setupWithDefaultValuesOnAwake = true;  // instead of the authored ones
    Curve scaleScreenSizeCurve;
};

}  // namespace Corvane
