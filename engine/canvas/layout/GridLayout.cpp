/*
 * Places children in equal cells and reports the size of the whole grid. Unless the number of
 * columns is fixed, it follows from the present width, so the number of rows is right only once
 * the horizontal axis has been arranged.
 */
#include "engine/canvas/layout/GridLayout.h"

#include "engine/base/Change.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void GridLayout::SetCellSize(const Vector2& size) {
    if (Change(m_cellSize, size))
        Mark();
}

void GridLayout::SetSpacing(const Vector2& spacing) {
    if (Change(m_spacing, spacing))
        Mark();
}

int GridLayout::Columns() const {
    if (m_columns > 0)
        return m_columns;
    // Each column but the last is followed by a gap, so one extra gap makes the division even: a
    // width of 320 with cells of 100 and gaps of 10 gives 330 / 110 = 3. The 0.001 keeps rounding
    // from losing a column that fits exactly.
    const float room = RectOf(*this).Size().x - Padding().Both(Axis::Horizontal) + m_spacing.x;
    return std::max(static_cast<int>(std::floor((room + 0.001f) / (m_cellSize.x + m_spacing.x))), 1);
}

void GridLayout::Measure(Axis axis) {
    const int count = static_cast<int>(Participants().size());
    const int i = static_cast<int>(axis);
    // Rounds up: 7 children in 3 columns need 3 rows.
    const int rows = (count + Columns() - 1) / Columns();
    const int least = axis == Axis::Vertical ? rows : std::max(m_columns, 1);
    const int preferred = axis == Axis::Vertical ? rows
                          : m_columns > 0        ? m_columns
                                                 : std::min(count, Columns());
    const auto lengthOf = [&](int cells) {
        return static_cast<float>(cells) * (m_cellSize[i] + m_spacing[i]) - (cells ? m_spacing[i] : 0.0f) +
               Padding().Both(axis);
    };
    SetWanted(axis, {lengthOf(least), lengthOf(preferred), 0.0f});
}

void GridLayout::Arrange(Axis axis) {
    const std::vector<RectTransform*> children = Participants();
    const int i = static_cast<int>(axis);
    // Unused columns are left out, so that a few children are aligned as a block of their own. At
    // least one column remains, since it is a divisor below.
    const int count = static_cast<int>(children.size()), columns = std::min(Columns(), std::max(count, 1));
    const int cells = axis == Axis::Horizontal ? columns : (count + columns - 1) / columns;
    const float step = m_cellSize[i] + m_spacing[i];
    const float start = StartOf(axis, static_cast<float>(cells) * step - m_spacing[i]);
    for (int index = 0; index < count; ++index) {
        const int cell = axis == Axis::Horizontal ? index % columns : index / columns;
        Put(*children[static_cast<std::size_t>(index)], axis, start + static_cast<float>(cell) * step,
            m_cellSize[i]);
    }
}

}  // namespace Engine
