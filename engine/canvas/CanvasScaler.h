#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Engine {

// Makes the units of a canvas so large that it looks alike on every screen.
class CanvasScaler : public Component {
public:
    enum class Mode { ConstantPixelSize, ScaleWithScreenSize };
    NESTED_ENUMERATION(Mode, ConstantPixelSize, ScaleWithScreenSize)
    // How a screen of other proportions than the reference is met: between both sides, by more of the canvas,
    // or by less.
    enum class Match { WidthOrHeight, Expand, Shrink };
    NESTED_ENUMERATION(Match, WidthOrHeight, Expand, Shrink)

    Mode GetMode() const { return m_mode; }
    Match GetMatch() const { return m_match; }
    const Vector2& ReferenceSize() const { return m_referenceSize; }
    float MatchShare() const { return m_matchShare; }  // 0: the width counts, 1: the height
    float ScaleFactor() const { return m_scaleFactor; }
    void SetMode(Mode mode);
    void SetReference(const Vector2& size, Match match, float share = 0.0f);
    void SetScaleFactor(float factor);

    void Scale();  // the canvas, as the screen is now

protected:
    virtual float Factor() const;  // for the screen as it is now
    void TurnedOn() override;
    void TurnedOff() override;
    void FieldsChanged() override;

private:
    FIELDS(Component, m_mode, m_match, m_referenceSize, m_matchShare, m_scaleFactor)

    Mode m_mode = Mode::ScaleWithScreenSize;
    Match m_match = Match::Expand;
    Vector2 m_referenceSize{1080.0f, 1920.0f};
    float m_matchShare = 0.0f;
    float m_scaleFactor = 1.0f;  // of a constant size
};

}  // namespace Engine
