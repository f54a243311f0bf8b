#pragma once

#include "engine/animation/Curve.h"
#include "engine/running/Routine.h"
#include "yard/widgets/UIProgressIcon.h"

namespace Engine {
class Camera;
}

namespace Game {

// Flies from a point of the yard to its position on the screen. When hidden, it flies back and is destroyed.
class UICalloutProgressIcon : public UIProgressIcon {
public:
    void SetExtractionPoint(const Vector3& point) { m_ExtractionPoint = point; }  // in world space
    void Trigger(const Vector3& startPos);                                        // in screen space
    void Hide() override;

private:
    FIELDS(UIProgressIcon, m_Camera, m_Line, m_AnimDuration, m_AnimCurve)
    NEEDS(m_Camera)

    Routine PopIn();
    Routine PopAway();
    Vector3 ExtractionPointOnScreen() const;
    void ShowLine(bool shown);

    Ref<Camera> m_Camera;
    Ref<Image> m_Line;  // connects the yard and the icon while it is in place
    float m_AnimDuration = 1.0f;
    Curve m_AnimCurve;

    Vector3 m_ExtractionPoint{0.0f};
    Vector3 m_StartPos{0.0f};
    bool active = false;
};

}  // namespace Game
