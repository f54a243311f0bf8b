/*
 * Turns a pointer position on the slider's own rectangle into a value, and the value into anchors
 * for the fill and the handle. Pressing and dragging both go through SetAt to SetValue, which
 * limits the value, updates the display and then raises Changed.
 */
#include "engine/controls/Slider.h"

#include "engine/canvas/Canvas.h"
#include "engine/objects/SceneObjectLookups.h"

#include <algorithm>
#include <cmath>

namespace Engine {

float Slider::Share() const {
    // An empty or reversed range gives 0 instead of dividing by zero.
    return m_most > m_least ? (m_value - m_least) / (m_most - m_least) : 0.0f;
}

void Slider::SetValue(float value) {
    // Rounded before it is clamped, so a fractional bound wins over whole numbers. The inner max
    // keeps std::clamp defined when the range is reversed.
    value = std::clamp(m_wholeNumbers ? std::round(value) : value, m_least, std::max(m_least, m_most));
    if (value == m_value)
        return;
    m_value = value;
    ShowValue();
    Changed(value);
}

void Slider::SetRange(float least, float most) {
    m_least = least;
    m_most = most;
    SetValue(m_value);
    // Needed even if the value stays: 5 is at half of 0 to 10 but at a quarter of 0 to 20.
    ShowValue();
}

void Slider::ShowValue() {
    if (m_fill)
        m_fill->SetAnchors({0.0f, m_fill->AnchorMin().y}, {Share(), m_fill->AnchorMax().y});
    if (m_handle)
        m_handle->SetAnchors({Share(), m_handle->AnchorMin().y}, {Share(), m_handle->AnchorMax().y});
}

void Slider::SetAt(const PointerData& pointer) {
    const Canvas* canvas = GetSceneObject().GetAbove<Canvas>();
    const auto point = canvas ? canvas->PointOn(RectOf(*this), pointer.position) : std::nullopt;
    const Rect rect = RectOf(*this).GetRect();
    // With a rectangle from -100 to 100, a point at 50 gives 0.75 of the range. Points beyond the
    // ends are limited by SetValue.
    if (point && rect.width > 0.0f && CanBeUsed())
        SetValue(m_least + (m_most - m_least) * (point->x - rect.x) / rect.width);
}

void Slider::OnPointerDown(PointerData& pointer) {
    Selectable::OnPointerDown(pointer);
    SetAt(pointer);
}

void Slider::OnDrag(PointerData& pointer) {
    SetAt(pointer);
}

void Slider::TurnedOn() {
    Selectable::TurnedOn();
    ShowValue();
}

void Slider::FieldsChanged() {
    Selectable::FieldsChanged();
    // Fields set directly bypass SetValue, so the display has to be updated here.
    ShowValue();
}

}  // namespace Engine
