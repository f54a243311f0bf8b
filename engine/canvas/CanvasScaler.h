#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Engine {

// Scales a canvas so that it looks the same on every screen.
class CanvasScaler : public Component {
public:
    enum class Mode { ConstantPixelSize, ScaleWithScreenSize };
    NESTED_ENUMERATION(Mode, ConstantPixelSize, ScaleWithScreenSize)
    // What to do on a screen with other proportions than the reference: blend between width and height, show
    // more of the canvas, or show less.
    enum class Match { WidthOrHeight, Expand, Shrink };
    NESTED_ENUMERATION(Match, WidthOrHeight, Expand, Shrink)

    Mode GetMode() const { return m_mode; }
    Match GetMatch() const { return m_match; }
    float MatchShare() const { return m_matchShare; }
    const Vector2& ReferenceSize() const { return m_referenceSize; }
    float ScaleFactor() const { return m_scaleFactor; }
    void SetMode(Mode mode);
    void SetReference(const Vector2& size, Match match, float share = 0.0f);
    void SetScaleFactor(float factor);

    void Scale();  // applies the scale for the current screen

protected:
    virtual float Factor() const;  // for the current screen
    void TurnedOn() override;
    void TurnedOff() override;
    void FieldsChanged() override;

private:
    FIELDS(Component, m_mode, m_match, m_referenceSize, m_matchShare, m_scaleFactor)

    Mode m_mode = Mode::ScaleWithScreenSize;
    Match m_match = Match::Expand;
    Vector2 m_referenceSize{1080.0f, 1920.0f};
    float m_matchShare = 0.0f;   // 0: match the width, 1: match the height
    float m_scaleFactor = 1.0f;  // for a constant scale
};

}  // namespace Engine
