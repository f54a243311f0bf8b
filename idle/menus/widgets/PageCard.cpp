/*
 * Sizes the card after the frame's other work: content plus frame, but at most the parent's height
 * less the margin.
 */
#include "idle/menus/widgets/PageCard.h"

#include <algorithm>

namespace Template {

void PageCard::LateFrame() {
    RectTransform& card = RectOf(*this);
    const float room = card.ParentRect()->Size().y - margin;
    card.SetSize(Axis::Vertical, std::min(content->Size().y + frame, room));
}

}  // namespace Template
