#pragma once

#include "engine/base/Event.h"
#include "engine/controls/Selectable.h"

namespace Engine {

// Lets the player choose a number by dragging a handle or pressing on the track. Fill and handle are
// positioned by their anchors, from left to right.
class Slider : public Selectable, public DragHandler {
public:
    float Least() const { return m_least; }
    float Most() const { return m_most; }
    float Value() const { return m_value; }
    void SetValue(float value);  // clamped to the range
    void SetRange(float least, float most);
    float Share() const;   // 0 at the minimum, 1 at the maximum
    Event<float> Changed;  // only when the value really changes

    void OnPointerDown(PointerData& pointer) override;
    void OnPotentialDrag(PointerData& pointer) override { pointer.usesDragThreshold = false; }
    void OnDrag(PointerData& pointer) override;

protected:
    void TurnedOn() override;
    void FieldsChanged() override;

private:
    FIELDS(Selectable, m_least, m_most, m_value, m_wholeNumbers, m_fill, m_handle)
    void SetAt(const PointerData& pointer);
    void ShowValue();

    float m_least = 0.0f, m_most = 1.0f, m_value = 0.0f;
    bool m_wholeNumbers = false;
    Ref<RectTransform> m_fill, m_handle;
};

}  // namespace Engine
