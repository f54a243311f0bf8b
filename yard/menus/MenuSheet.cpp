#include "yard/menus/MenuSheet.h"

#include "engine/canvas/RectTransform.h"

namespace Game {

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

    const Vector2 middle = isWide ? Vector2((screen.x - taken.x) / 2.0f / screen.x, 0.5f)
                                  : Vector2(0.5f, (screen.y + taken.y) / 2.0f / screen.y);
    focusPoint->SetAnchors(middle, middle);
}

}  // namespace Game
