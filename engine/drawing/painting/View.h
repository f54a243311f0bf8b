#pragma once

#include "engine/base/Maths.h"

namespace Engine {

class Camera;

// What is visible from a camera, from the sun, or from straight above.
struct View {
    Matrix4 matrix{1.0f};  // from the world to the picture
    Vector3 eye{0.0f};
    Vector3 forward{0.0f, 0.0f, 1.0f};
    Vector4 sides[6];             // frustum planes, positive inside
    float pixelsPerMetre = 1.0f;  // at a distance of one metre, or everywhere when orthographic
    bool parallel = false;
    LayerMask layers = AllLayers;

    View() = default;
    explicit View(const Camera& camera);
    // An orthographic view, which does not affect the level of detail.
    View(const Matrix4& matrix, LayerMask layers);

    bool Sees(const Vector3& centre, float radius) const;
    float Distance(const Vector3& point) const;  // along the view direction
    float PixelsPerMetre(const Vector3& there) const;
};

}  // namespace Engine
