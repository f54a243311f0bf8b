/*
 * Answers with the larger of its own sizes and the largest among its active children, separately
 * for each axis. Refresh measures the children, in LateFrame or through ForceRefresh, and marks
 * the element if the result differs. MinSize and PreferredSize read that stored result, so a
 * change in a child shows only after the next Refresh.
 */
#include "ui/widgets/places/EncapsulatingLayoutElement.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvases.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"

#include <algorithm>
#include <utility>

namespace Corvane {
namespace {

// The one that decides about the size of a child: of several, the first with the highest priority.
const LayoutSource* Deciding(const SceneObject& child) {
    const LayoutSource* deciding = nullptr;
    for (Component* component : child.Components()) {
        const auto* source = component->IsAlive() ? CastTo<LayoutSource>(component) : nullptr;
        if (source && (!deciding || source->LayoutPriority() > deciding->LayoutPriority()))
            deciding = source;
    }
    return deciding;
}

}  // namespace

float EncapsulatingLayoutElement::MinSize(Axis axis) const {
    return std::max(LayoutElement::MinSize(axis), m_largest.least[static_cast<int>(axis)]);
}

float EncapsulatingLayoutElement::PreferredSize(Axis axis) const {
    return std::max(LayoutElement::PreferredSize(axis), m_largest.preferred[static_cast<int>(axis)]);
}

void EncapsulatingLayoutElement::ForceRefresh(bool forceLayoutRebuild) {
    forceRebuild = forceLayoutRebuild;
    Refresh();
}

void EncapsulatingLayoutElement::Refresh() {
    // The exchange clears the request, so one rebuild runs for each; forceRebuild starts as true,
    // so the first Refresh does one too. It must come before the measuring, which would otherwise
    // read sizes from before the layout.
    if (std::exchange(forceRebuild, false))
        Current().GetCanvases().LayOut(GetSceneObject());
    if (Change(m_largest, LargestChild()))
        Mark();
}

EncapsulatingLayoutElement::Sizes EncapsulatingLayoutElement::LargestChild() const {
    Sizes largest;
    for (const SceneObject* child : GetSceneObject().Children()) {
        const LayoutSource* source = child->IsActive() ? Deciding(*child) : nullptr;
        if (!source || source->IgnoresLayout())
            continue;
        for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
            const int i = static_cast<int>(axis);
            // The two maxima are independent and can come from different children: minimums of 40
            // and 60 with preferred sizes of 100 and 80 give 60 and 100.
            largest.least[i] = std::max(largest.least[i], source->MinSize(axis));
            largest.preferred[i] = std::max(largest.preferred[i], source->PreferredSize(axis));
        }
    }
    // Caps only what the children contribute. The element's own sizes are compared later, in
    // MinSize and PreferredSize, and can still exceed the limit.
    const Vector2 limit(maximumWidth, maximumHeight);
    for (int i = 0; i < 2; ++i) {
        if (limit[i] <= 0.0f)
            continue;
        largest.least[i] = std::min(largest.least[i], limit[i]);
        largest.preferred[i] = std::min(largest.preferred[i], limit[i]);
    }
    return largest;
}

}  // namespace Corvane
