#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/layout/LayoutElement.h"

namespace Corvane {

// What scales authored sizes with another rectangle on the screen.
enum class ReferenceSide { Unscaled, Width, Height };
ENUMERATION(ReferenceSide, Unscaled, Width, Height)

// `targetSize` is the length of that side at which the authored sizes apply.
float ReferenceScale(const Ref<RectTransform>& referenceTransform, ReferenceSide side, float targetSize);

class ScaledLayoutElement : public LayoutElement {
public:
    using Mode = ReferenceSide;

    float Scale() const { return ReferenceScale(referenceTransform, mode, targetSize); }
    float MinSize(Axis axis) const override { return LayoutElement::MinSize(axis) * Scale(); }
    float PreferredSize(Axis axis) const override { return LayoutElement::PreferredSize(axis) * Scale(); }

protected:
    void LateFrame() override;

private:
    FIELDS(LayoutElement, referenceTransform, mode, targetSize)

    Ref<RectTransform> referenceTransform;
    Mode mode = Mode::Unscaled;
    float targetSize = 1.0f;
    float m_scaleBefore = 1.0f;
};

}  // namespace Corvane
