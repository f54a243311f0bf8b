#include "yard/menus/MenuSheet.h"

#include "engine/canvas/RectTransform.h"

#include <algorithm>

namespace Game {

static constexpr float OffersWidth = 320.0f;  // at the left edge, together with their margins

void MenuSheet::Dock() {
    if (!sheet || !focusPoint)
        return;  // the menu is still being created
    constexpr Vector2 margin(6.0f, 8.0f);
    const Vector2 screen = RectOf(*this).Size(), taken = sheet->Size() + margin;
    const bool isWide = screen.x > screen.y;
    const Vector2 corner(isWide ? 1.0f : 0.5f, 0.0f);
    sheet->SetAnchors(corner, corner);
    // The pivot stays in the middle, where the panels on the sheet return to when the station changes.
    sheet->SetAnchoredPosition({isWide ? -margin.x - sheet->Size().x / 2.0f : 0.0f, margin.y});

    Vector2 middle(0.5f, (screen.y + taken.y) / 2.0f / screen.y);
    if (isWide) {
        const float room = screen.x - taken.x, offers = std::min(OffersWidth, room / 2.0f);
        middle = {(offers + room) / 2.0f / screen.x, 0.5f};
    }
    focusPoint->SetAnchors(middle, middle);
}

}  // namespace Game
