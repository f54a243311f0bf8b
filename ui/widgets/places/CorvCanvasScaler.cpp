/*
 * Multiplies the base scaler's factor by a curve over the physical size of the screen. Created can
 * replace the authored curve and reference settings by the derived class's defaults; Factor uses
 * the curve only in ScaleWithScreenSize mode with the adjustment turned on.
 */
#include "ui/widgets/places/CorvCanvasScaler.h"

#include "data/device/ScreenSizeHelper.h"

namespace Corvane {

void CorvCanvasScaler::Created() {
    CanvasScaler::Created();
    if (setupWithDefaultValuesOnAwake)
        SetDefaultScaleValues();
}

void CorvCanvasScaler::SetDefaultScaleValues() {
    scaleScreenSizeCurve = GetScaleCurveFromDefaultValues();
    SetMode(Mode::ScaleWithScreenSize);
    SetReference(DefaultReferenceResolution(), GetMatch(), MatchShare());
}

Curve CorvCanvasScaler::GetScaleCurveFromDefaultValues() const {
    const ScaleValues values = DefaultScaleValues();
    // The curve is 1 at the reference size, which leaves the base factor unchanged there.
    return {{{values.minScreenSize, values.scaleMultiplierForMinScreenSize},
             {values.referenceScreenSize, 1.0f},
             {values.maxScreenSize, values.scaleMultiplierForMaxScreenSize}}};
}

float CorvCanvasScaler::Factor() const {
    const float factor = CanvasScaler::Factor();
    if (GetMode() != Mode::ScaleWithScreenSize || !adjustScaleFromPhysicalScreenSize)
        return factor;
    return factor * scaleScreenSizeCurve.At(ScreenSizeHelper::PhysicalScreenSizeInInches());
}

}  // namespace Corvane
