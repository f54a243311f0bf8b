#pragma once

#include "engine/animation/Curve.h"
#include "engine/running/Routine.h"
#include "yard/widgets/UIProgressIcon.h"

namespace Engine {
class Camera;
}

namespace Game {

// Flies out from a point of the yard to its place on the screen, and back when it is hidden, which is its
// end.
class UICalloutProgressIcon : public UIProgressIcon {
public:
    void SetExtractionPoint(const Vector3& point) { m_ExtractionPoint = point; }  // in the yard
    void Trigger(const Vector3& startPos);                                        // on the screen
    void Hide() override;

private:
    FIELDS(UIProgressIcon, m_Camera, m_Line, m_AnimDuration, m_AnimCurve)

    Routine PopIn();
    Routine PopAway();
    Vector3 ExtractionPointOnScreen() const;

    Ref<Camera> m_Camera;
    Ref<Image> m_Line;  // from the yard to the icon, while it stands
    float m_AnimDuration = 1.0f;
    Curve m_AnimCurve;

    Vector3 m_ExtractionPoint{0.0f};
    Vector3 m_StartPos{0.0f};
    bool active = false;
};

}  // namespace Game
