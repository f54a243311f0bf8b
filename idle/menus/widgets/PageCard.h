#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/RectTransform.h"

namespace Template {

// Makes the card of a page as tall as the list on it. A list that is too long for the screen scrolls.
class PageCard : public Component {
protected:
    void LateFrame() override;

private:
    FIELDS(Component, content, frame, margin)

    Ref<RectTransform> content;
    float frame = 0.0f;   // height of the card without its list
    float margin = 0.0f;  // of the screen, above and below the tallest card
};

}  // namespace Template
