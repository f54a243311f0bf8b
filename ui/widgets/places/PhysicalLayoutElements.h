#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/layout/LayoutElement.h"

namespace Engine {
class Canvas;
}

// Layout elements whose sizes do not depend on the scale of their canvas.
namespace Corvane {

// Its sizes are in screen pixels.
class PixelLayoutElement : public LayoutElement {
public:
    float Scale() const;  // canvas units per pixel
    float MinSize(Axis axis) const override { return LayoutElement::MinSize(axis) * Scale(); }
    float PreferredSize(Axis axis) const override { return LayoutElement::PreferredSize(axis) * Scale(); }

protected:
    void CanvasChanged() override { Mark(); }

private:
    FIELDS(LayoutElement, canvas)

    Ref<Canvas> canvas;  // null: the one above it
};

// Its sizes are in points, which are equally large on every device.
class PointLayoutElement : public PixelLayoutElement {
public:
    static float Scale();  // pixels per point; 1 when the resolution of the screen is unknown
    float MinSize(Axis axis) const override { return PixelLayoutElement::MinSize(axis) * Scale(); }
    float PreferredSize(Axis axis) const override {
        return PixelLayoutElement::PreferredSize(axis) * Scale();
    }

private:
    FIELDS(PixelLayoutElement)
};

// Keeps the space beside the notch of a phone free, in one orientation of the screen.
class IPhoneXNotchLayoutElement : public PointLayoutElement {
public:
    enum class Placement { Top, Bottom };
    NESTED_ENUMERATION(Placement, Top, Bottom)
    enum class Orientation { Portrait, Landscape };
    NESTED_ENUMERATION(Orientation, Portrait, Landscape)

private:
    FIELDS(PointLayoutElement, placement, orientation)

    // For phones that report their notch; no screen does so far.
    Placement placement = Placement::Top;
    Orientation orientation = Orientation::Portrait;
};

}  // namespace Corvane
