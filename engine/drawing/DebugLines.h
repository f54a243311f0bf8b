#pragma once

#include "engine/base/Maths.h"

#include <vector>

namespace Engine {

// Lines in the world, for debugging:
//
//     Current().GetDrawing().Lines().Add(crane, hook, {1, 0, 0});
class DebugLines {
public:
    struct Line {
        Vector3 from, to;
        Colour colour;
        float secondsLeft;
        bool hidden;  // by objects in front of it
    };

    // Visible for this frame, or for this many seconds of scaled time.
    void Add(const Vector3& from, const Vector3& to, const Colour& colour = {}, float seconds = 0.0f,
             bool hiddenByThings = true) {
        m_lines.push_back({from, to, colour, seconds, hiddenByThings});
    }
    const std::vector<Line>& All() const { return m_lines; }
    void Age(float seconds);  // at the end of a frame

private:
    std::vector<Line> m_lines;
};

}  // namespace Engine
