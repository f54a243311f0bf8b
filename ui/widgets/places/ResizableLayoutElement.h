#pragma once

#include "engine/base/Event.h"
#include "ui/widgets/places/ScaledLayoutElement.h"

#include <functional>

namespace Corvane {

// Can be collapsed and expanded.
class ResizableLayoutElement : public ScaledLayoutElement {
public:
    void Expand();
    void Contract();
    bool Expanded() const { return targetExpansion > 0.0f; }
    bool Active() const { return active; }
    void SetActive(bool value) { active = value; }  // false: it stays as it is
    void SetDeltaTimeFunction(std::function<float()> function) { deltaTime = std::move(function); }

    Event<float> ElementHasResized;  // the current fraction of its full size
    Event<float> ElementIsResizing;

    float MinSize(Axis axis) const override { return Folded(ScaledLayoutElement::MinSize(axis)); }
    float PreferredSize(Axis axis) const override { return Folded(ScaledLayoutElement::PreferredSize(axis)); }
    float FlexibleSize(Axis axis) const override { return Folded(ScaledLayoutElement::FlexibleSize(axis)); }

protected:
    void Frame() override;

private:
    FIELDS(ScaledLayoutElement, moveSpeed, content)
    CALLS(Expand, Contract)
    float Folded(float size) const { return size >= 0.0f ? size * expansion : -1.0f; }

    float moveSpeed = 3.0f;  // full sizes per second
    Ref<Transform> content;  // shrinks with it; null: nothing does
    float expansion = 0.0f, targetExpansion = 0.0f;
    bool active = true;
    std::function<float()> deltaTime;  // empty: the game's time
};

}  // namespace Corvane
