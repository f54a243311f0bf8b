#include "yard/menus/MenuSheet.h"

#include "engine/canvas/RectTransform.h"

#include <algorithm>

namespace Game {

// At the left edge, together with their margins.
static constexpr float OffersWidth = 320.0f, ButtonsWidth = 180.0f;

void MenuSheet::Dock() {
    if (!sheet || !focusPoint)
        return;  // the menu is still being created
    constexpr Vector2 margin(6.0f, 8.0f);
    const Vector2 screen = RectOf(*this).Size(), taken = sheet->Size() + margin;
    const bool isWide = screen.x > screen.y;
    const float room = screen.x - taken.x;
    float left = isWide ? room : (room + margin.x) / 2.0f;
    if (left < ButtonsWidth)
        left = room < ButtonsWidth ? margin.x : ButtonsWidth;
    sheet->SetAnchors(Vector2(0.0f), Vector2(0.0f));
    // The pivot stays in the middle, where the panels on the sheet return to when the station changes.
    sheet->SetAnchoredPosition({left + sheet->Size().x / 2.0f, margin.y});

    Vector2 middle(0.5f, (screen.y + taken.y) / 2.0f / screen.y);
    if (isWide)
        middle = {(std::min(OffersWidth, room / 2.0f) + room) / 2.0f / screen.x, 0.5f};
    focusPoint->SetAnchors(middle, middle);
}

}  // namespace Game
