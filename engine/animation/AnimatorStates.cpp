/*
 * Rebuilds the chart from the authored parameters and layers after loading and after each
 * addition, and throws the first mistake found.
 */
#include "engine/animation/AnimatorStates.h"

#include "engine/animation/AnimatorChart.h"
#include "engine/base/Error.h"

namespace Engine {

AnimatorStates::AnimatorStates() = default;
AnimatorStates::~AnimatorStates() = default;

void AnimatorStates::AfterLoading() {
    // Stored before the check, so the new chart stays even when this throws.
    m_chart = std::make_unique<AnimatorChart>(*this);
    if (!m_chart->mistakes.empty())
        throw ContentError(m_chart->mistakes.front());
}

void AnimatorStates::Add(Parameter parameter) {
    m_parameters.push_back(std::move(parameter));
    AfterLoading();
}

void AnimatorStates::Add(Layer layer) {
    m_layers.push_back(std::move(layer));
    AfterLoading();
}

}  // namespace Engine
