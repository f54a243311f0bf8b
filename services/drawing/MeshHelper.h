#pragma once

#include "core/maths/Normal.h"

#include <string>
#include <vector>

namespace Engine {
class Mesh;
}

namespace Corvane {

// Simple solids. Each stands upright around its axis, is turned from up to `generationAxis` and moved to
// `origin`. What the mesh held before is gone, unless the arguments are refused.
class MeshHelper {
public:
    using Vectors = std::vector<Vector3>;

    static const Normal& defaultGenerationAxis() { return Normal::up; }
    static Vectors Transform(const Vectors& vectors, const Vector3& origin);
    static Vectors Transform(const Vectors& vectors, const Normal& generationAxis);
    static Vectors Transform(const Vectors& vectors, const Vector3& origin, const Normal& generationAxis);

    static void GenerateCuboid(Mesh& mesh, const Vector3& size, const Vector3& origin = Vector3(0.0f),
                               const Normal& generationAxis = Normal::up, const std::string& name = "Cube");
    // Between two heights; a cut cone when neither radius is 0.
    static void GenerateCone(Mesh& mesh, float near, float nearRadius, float far, float farRadius,
                             int numSides, const Vector3& origin = Vector3(0.0f),
                             const Normal& generationAxis = Normal::up, const std::string& name = "Cone");
    static void GenerateCone(Mesh& mesh, float near, float far, Angle fov, int numSides,
                             const Vector3& origin = Vector3(0.0f), const Normal& generationAxis = Normal::up,
                             const std::string& name = "Cylinder");
    static void GenerateCylinder(Mesh& mesh, float height, float radius, int nbSides,
                                 const Vector3& origin = Vector3(0.0f),
                                 const Normal& generationAxis = Normal::up,
                                 const std::string& name = "Cylinder");
    static void GenerateFrustum(Mesh& mesh, float near, float far, Angle fov,
                                const Vector3& origin = Vector3(0.0f),
                                const Normal& generationAxis = Normal::up,
                                const std::string& name = "Frustum");
    // A ring of radius 1, 0.6 thick.
    static void GenerateTorus(Mesh& mesh, const Vector3& origin = Vector3(0.0f),
                              const Normal& generationAxis = Normal::up, const std::string& name = "Torus");
    static void GenerateSphere(Mesh& mesh, float radius, const Vector3& origin = Vector3(0.0f),
                               const std::string& name = "Sphere");
};

}  // namespace Corvane
