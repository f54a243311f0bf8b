/*
 * Works out a scale factor from the screen size and hands it to the canvas on the same object. It
 * does so when turned on, at each resize while on, and after a setting changes while running.
 */
#include "engine/canvas/CanvasScaler.h"

#include "engine/canvas/Canvas.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void CanvasScaler::SetMode(Mode mode) {
    m_mode = mode;
    FieldsChanged();
}

void CanvasScaler::SetReference(const Vector2& size, Match match, float share) {
    m_referenceSize = size;
    m_match = match;
    m_matchShare = share;
    FieldsChanged();
}

void CanvasScaler::SetScaleFactor(float factor) {
    m_scaleFactor = factor;
    FieldsChanged();
}

void CanvasScaler::FieldsChanged() {
    if (IsRunning())
        Scale();
}

float CanvasScaler::Factor() const {
    if (m_mode == Mode::ConstantPixelSize)
        return m_scaleFactor;
    const Screen& screen = Current().GetScreen();
    const float across = static_cast<float>(screen.Width()) / m_referenceSize.x;
    // A screen of 1080 x 2400 with the reference 1080 x 1920 gives 1 across and 1.25 upwards:
    // Expand takes 1, Shrink 1.25. Neither reference side may be zero.
    const float upwards = static_cast<float>(screen.Height()) / m_referenceSize.y;
    switch (m_match) {
        case Match::Expand:
            return std::min(across, upwards);
        case Match::Shrink:
            return std::max(across, upwards);
        case Match::WidthOrHeight:
            break;
    }
    // Blends by powers, so that doubling one ratio and halving the other cancel out at a share of
    // 0.5.
    return std::pow(across, 1.0f - m_matchShare) * std::pow(upwards, m_matchShare);
}

void CanvasScaler::Scale() {
    Canvas* canvas = GetSceneObject().Get<Canvas>();
    // Nested canvases follow their root, and a world canvas has no screen to fit.
    if (canvas && canvas->IsRoot() && canvas->Mode() != CanvasMode::World)
        canvas->SetScaleFactor(Factor());
}

void CanvasScaler::TurnedOn() {
    Current().GetScreen().Resized.Add(this, &CanvasScaler::Scale);
    Scale();
}

void CanvasScaler::TurnedOff() {
    Current().GetScreen().Resized.Remove(this, &CanvasScaler::Scale);
}

}  // namespace Engine
