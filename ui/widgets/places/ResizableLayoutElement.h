#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/canvas/layout/LayoutElement.h"

#include <functional>

namespace Corvane {

// Scales its authored sizes with another rectangle on the screen.
class ScaledLayoutElement : public LayoutElement {
public:
    enum class Mode { Unscaled, Width, Height };
    NESTED_ENUMERATION(Mode, Unscaled, Width, Height)

    float MinSize(Axis axis) const override { return LayoutElement::MinSize(axis) * Scale(); }
    float PreferredSize(Axis axis) const override { return LayoutElement::PreferredSize(axis) * Scale(); }

protected:
    float Scale() const;

private:
    FIELDS(LayoutElement, referenceTransform, mode, targetSize)

    Ref<RectTransform> referenceTransform;
    Mode mode = Mode::Unscaled;
    float targetSize = 1.0f;  // the reference's length at which the authored sizes apply
};

// Can be collapsed and expanded.
class ResizableLayoutElement : public ScaledLayoutElement {
public:
    void Expand();
    void Contract();
    bool Expanded() const { return targetExpansion > 0.0f; }
    bool Active() const { return active; }
    void SetDeltaTimeFunction(std::function<float()> function) { deltaTime = std::move(function); }

    Event<float> ElementHasResized;  // the current fraction of its full size
    Event<float> ElementIsResizing;

    float MinSize(Axis axis) const override { return Folded(ScaledLayoutElement::MinSize(axis)); }
    float PreferredSize(Axis axis) const override { return Folded(ScaledLayoutElement::PreferredSize(axis)); }
    float FlexibleSize(Axis axis) const override { return Folded(ScaledLayoutElement::FlexibleSize(axis)); }

protected:
    void Frame() override;

private:
    FIELDS(ScaledLayoutElement, moveSpeed)
    float Folded(float size) const { return size >= 0.0f ? size * expansion : -1.0f; }

    float moveSpeed = 3.0f;  // full sizes per second
    float expansion = 0.0f, targetExpansion = 0.0f;
    bool active = true;
    std::function<float()> deltaTime;  // empty: the game's time
};

}  // namespace Corvane
