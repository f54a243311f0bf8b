#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/controls/ScrollView.h"

#include <cstdint>
#include <vector>

namespace Corvane {

// A scroll view that reports what the player does with it, and can keep content in place that fits.
class ScrollRect : public ScrollView {
public:
    // Where the content stays if it fits, or starts if it does not. None: where its author put it.
    enum class AdaptiveMode {
        None,
        TopLeft,
        TopCentre,
        TopRight,
        MiddleLeft,
        MiddleRight,
        BottomLeft,
        BottomCentre,
        BottomRight,
    };
    NESTED_ENUMERATION(AdaptiveMode, None, TopLeft, TopCentre, TopRight, MiddleLeft, MiddleRight, BottomLeft,
                       BottomCentre, BottomRight)

    Event<> startedScrolling;
    Event<const Vector3&> contentSizeChanged;
    Event<bool> draggingChanged;
    // How far it was pulled beyond its ends, as a fraction of the hidden length, its velocity, and whether
    // the finger is still down.
    Event<const Vector2&, const Vector2&, bool> draggingOverLimit;
    // How far the mouse wheel was turned. Whoever listens scrolls the content itself.
    Event<const Vector2&> wheelTurned;

    bool Dragging() const { return draggingValue; }
    bool Interactable() const { return !interactionDisabled; }
    void SetInteractable(bool interactable);
    Vector2 ScaledVelocity() const { return Velocity() / View().Size(); }  // in views per second
    bool HorizontalScrollingNeeded() const { return Hidden().x > 0.0f; }
    bool VerticalScrollingNeeded() const { return Hidden().y > 0.0f; }
    Rect GetContentRectangle(const RectTransform& rect) const { return InView(rect); }
    bool ContentChanged();  // whether there are other children than at the last call

    // One step of a smooth movement that brings this point of the content to the view's lower left corner.
    struct Glide {
        Vector2 target, next;  // normalised positions
        bool isClose;          // `next` is as good as the target
    };
    Glide GlideTo(const RectTransform& content, const Vector2& corner, float smoothing, float epsilon) const;

    void OnBeginDrag(PointerData& pointer) override;
    void OnDrag(PointerData& pointer) override;
    void OnEndDrag(PointerData& pointer) override;
    void OnWheel(PointerData& pointer) override;

protected:
    void TurnedOn() override;
    void TurnedOff() override;
    void LateFrame() override;

private:
    FIELDS(ScrollView, adaptiveMode)
    void SetDragging(bool dragging);
    void Adapt();
    void Hold(const Vector2& point);

    AdaptiveMode adaptiveMode = AdaptiveMode::None;
    std::vector<std::uint32_t> contentSet, previousContentSet;  // the ids of the children
    bool draggingValue = false;
    bool interactionDisabled = false;
    std::optional<Vector2> draggedOverLimit;
    Vector3 currentContentSize{0.0f};
};

}  // namespace Corvane
