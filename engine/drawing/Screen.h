#pragma once

#include "engine/base/Event.h"
#include "engine/base/Maths.h"
#include "engine/classes/Enumeration.h"

namespace Engine {

enum class ScreenOrientation { Portrait, Landscape };
ENUMERATION(ScreenOrientation, Portrait, Landscape)

// The player's screen, in pixels: the window, or headless the size that it would have.
class Screen {
public:
    int Width() const { return m_width; }
    int Height() const { return m_height; }
    bool IsLandscape() const { return m_width > m_height; }
    ScreenOrientation Orientation() const {
        return IsLandscape() ? ScreenOrientation::Landscape : ScreenOrientation::Portrait;
    }
    float Dpi() const { return m_dpi; }  // 0: unknown
    // Pixels per unit of the desktop, which enlarges everything where pixels are small.
    float Scale() const { return m_scale; }
    Rect SafeArea() const { return {0.0f, 0.0f, static_cast<float>(m_width), static_cast<float>(m_height)}; }

    void Resize(int width, int height) {
        if (width == m_width && height == m_height)
            return;
        m_width = width;
        m_height = height;
        Resized();
    }
    void SetDpi(float dpi) { m_dpi = dpi; }
    void SetScale(float scale) { m_scale = scale; }

    Event<> Resized;

private:
    int m_width = 540;
    int m_height = 960;
    float m_dpi = 96.0f;
    float m_scale = 1.0f;
};

}  // namespace Engine
