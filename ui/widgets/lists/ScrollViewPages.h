#pragma once

#include "core/EngineBehaviour.h"
#include "engine/base/Event.h"
#include "ui/widgets/lists/ScrollRect.h"

#include <vector>

namespace Engine {
class Image;
}

namespace Corvane {

// Makes a scroll view stop at pages, which are the active children of its content. When the player lets go,
// it glides to the page that is mostly visible, or after a flick to the one next to it. The mouse wheel turns
// single pages.
class ScrollViewPageSnap : public EngineBehaviour {
public:
    int PageCount() const { return static_cast<int>(Pages().size()); }
    int ActivePage() const { return targetPage; }
    void SetActivePage(int page);  // ignored while the player drags
    bool Interactable() const { return scrollRect->Interactable(); }
    void SetInteractable(bool interactable) { scrollRect->SetInteractable(interactable); }
    // What became of the glides so far.
    bool Cancelled() const { return cancelled; }
    bool Finished() const { return finished; }
    Event<const Vector2&, const Vector2&, bool> draggingOverLimit;  // as for the scroll view

    UpdateState OnUpdate() override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    FIELDS(EngineBehaviour, scrollRect, content, smoothing, jogVelocityThreshold)
    static constexpr float PositionDifferenceEpsilon = 0.000001f;

    void OnContentSizeChanged(const Vector3&);
    void OnDraggingChanged(bool dragging);
    void OnDraggingOverLimit(const Vector2& amount, const Vector2& velocity, bool held);
    void OnWheelTurned(const Vector2& wheel);
    void GlideTo(int page);
    int ReleasePage() const;
    int ClosestPage() const;
    std::vector<const RectTransform*> Pages() const;

    Ref<ScrollRect> scrollRect;
    Ref<RectTransform> content;
    float smoothing = 0.01f;            // the fraction of the way that is left after a second
    float jogVelocityThreshold = 0.5f;  // the speed of a flick, in views per second
    int targetPage = 0;
    bool cancelled = false, finished = false;
};

// A row of dots, one for each page.
class ScrollViewPageDots : public EngineBehaviour {
public:
    int DotCount() const { return static_cast<int>(dotList.size()); }

protected:
    void Created() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, scrollView, dot, activeColour, inactiveColour)
    void AddDot();
    void Paint(int index);

    Ref<ScrollViewPageSnap> scrollView;
    Ref<Image> dot;  // the template; not shown itself
    Colour activeColour, inactiveColour;
    std::vector<Ref<Image>> dotList;
    int activePage = 0;
};

}  // namespace Corvane
