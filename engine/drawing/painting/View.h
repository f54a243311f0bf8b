#pragma once

#include "engine/base/Maths.h"

namespace Engine {

class Camera;

// What is seen from somewhere: by a camera, by the sun, or from straight above.
struct View {
    Matrix4 matrix{1.0f};  // from the world to the picture
    Vector3 eye{0.0f};
    Vector3 forward{0.0f, 0.0f, 1.0f};
    Vector4 sides[6];             // planes whose inside is positive
    float pixelsPerMetre = 1.0f;  // at a distance of one metre, or everywhere
    bool parallel = false;
    LayerMask layers = AllLayers;

    View() = default;
    explicit View(const Camera& camera);
    View(const Matrix4& matrix,
         LayerMask layers);  // parallel; its size does not decide how finely things are drawn

    bool Sees(const Vector3& centre, float radius) const;
    float Distance(const Vector3& point) const;  // along the view
    float PixelsPerMetre(const Vector3& there) const;
};

}  // namespace Engine
