#pragma once

#include "engine/canvas/layout/LayoutGroup.h"

namespace Engine {

// Places children in cells of equal size, row by row from the upper left.
class GridLayout : public LayoutGroup {
public:
    void SetCellSize(const Vector2& size);
    const Vector2& Spacing() const { return m_spacing; }
    void SetSpacing(const Vector2& spacing);

    void Measure(Axis axis) override;
    void Arrange(Axis axis) override;

private:
    FIELDS(LayoutGroup, m_cellSize, m_spacing, m_columns)
    int Columns() const;

    Vector2 m_cellSize{100.0f};
    Vector2 m_spacing{0.0f};
    std::int32_t m_columns = 0;  // 0: as many as fit
};

}  // namespace Engine
