/*
 * Shows a count in a bubble and copies the count of the data node into it at each refresh.
 */
#include "idle/menus/widgets/Badge.h"

#include "engine/canvas/Label.h"

namespace Template {

void Badge::SetCount(int value) {
    count = value;
    // At 0 the text keeps its old number, which is hidden along with the object.
    if (count != 0 && text)
        text->SetText(std::to_string(count));
    GetSceneObject().SetActive(count != 0);
}

bool UiBadgePopulator::Setup() {
    if (!data || !FindWidget(badge))
        return false;
    Bind(count, data->count, badge->Count());
    return true;
}

void UiBadgePopulator::Refresh() {
    badge->SetCount(count.Value());
}

}  // namespace Template
