#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class RectTransform;
}

namespace Corvane {

// A bar that grows from one edge of its parent.
class ProgressBarScaler : public EngineBehaviour {
public:
    enum class Edge { Left, Right, Top, Bottom };
    NESTED_ENUMERATION(Edge, Left, Right, Top, Bottom)

    Edge edge = Edge::Left;
    float progress = 0.0f;
    float minimumScale = 0.0f,
          maximumScale = 1.0f;  // relative to the parent's length

protected:
    void FirstFrame() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, edge, progress, minimumScale, maximumScale)

    float left = 0.0f, right = 0.0f, top = 0.0f, bottom = 0.0f;  // the authored margins
};

}  // namespace Corvane
