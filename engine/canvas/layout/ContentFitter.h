#pragma once

#include "engine/canvas/layout/Layout.h"

namespace Engine {

// The base of components that resize their own object rather than its children.
class Fitter : public Component, public LayoutArranger {
public:
    bool ArrangesChildren() const override { return false; }

protected:
    void Mark();
    void TurnedOn() override { Mark(); }
    void RectChanged() override { Mark(); }
    void FieldsChanged() override { Mark(); }

private:
    FIELDS(Component)
};

// Resizes its object to fit its content.
class ContentFitter : public Fitter {
public:
    enum class Fit { Free, Min, Preferred };
    NESTED_ENUMERATION(Fit, Free, Min, Preferred)

    void SetFit(Fit width, Fit height);
    void Arrange(Axis axis) override;

private:
    FIELDS(Fitter, m_width, m_height)
    Fit m_width = Fit::Free;
    Fit m_height = Fit::Free;
};

// Keeps the aspect ratio of its object.
class AspectFitter : public Fitter {
public:
    enum class Mode { Free, WidthFollows, HeightFollows, FitInParent, EnvelopeParent };
    NESTED_ENUMERATION(Mode, Free, WidthFollows, HeightFollows, FitInParent, EnvelopeParent)

    void Set(Mode mode, float ratio);  // width divided by height
    Mode GetMode() const { return m_mode; }
    float Ratio() const { return m_ratio; }
    void Arrange(Axis axis) override;

private:
    FIELDS(Fitter, m_mode, m_ratio)
    Mode m_mode = Mode::Free;
    float m_ratio = 1.0f;
};

}  // namespace Engine
