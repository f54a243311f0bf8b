#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

namespace Corvane {

// The remaining space for elements, starting at the position of the next one.
class GuiPositioning {
public:
    explicit GuiPositioning(const Rect& room) : m_initialPosition(room), m_position(room) {}

    const Rect& position() const { return m_position; }
    void MoveHorizontal(float delta) { Move({delta, 0.0f}); }
    void MoveVertical(float delta) { Move({0.0f, delta}); }
    void Move(const Vector2& delta) {
        m_position = {m_position.x + delta.x, m_position.y + delta.y, m_position.width - delta.x,
                      m_position.height - delta.y};
    }

    int indentLevel() const { return m_indentLevel; }
    // Each level adds its full indentation to the current position; use Reset to go back.
    void SetIndentLevel(int level) {
        if (level == m_indentLevel)
            return;
        MoveHorizontal(static_cast<float>(level) * IndentSpacing);
        m_indentLevel = level;
    }
    void Reset() {
        m_position = m_initialPosition;
        m_indentLevel = 0;
    }

private:
    static constexpr float IndentSpacing = 10.0f;

    Rect m_initialPosition, m_position;
    int m_indentLevel = 0;
};

}  // namespace Corvane
