/*
 * Declares generators for simple solids and the transformations that place them. Each solid comes
 * in two forms: one fills a mesh that the caller already has, the other returns a new one with the
 * same contents. Dimensions refer to the upright solid, with heights along
 * `defaultGenerationAxis()`; axis and origin are applied to the finished vertices. The methods are
 * static and the class holds no data.
 */
#pragma once

#include "core/maths/Normal.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

namespace Engine {
class Mesh;
}

namespace Corvane {

// Generates simple solids. Each is built upright, rotated so that its axis points along `generationAxis`, and
// moved to `origin`. The previous contents of the mesh are replaced, unless the arguments are invalid.
class MeshHelper {
public:
    using Vectors = std::vector<Vector3>;

    // Solids are built along this axis. `Transform` turns vectors from it to the wanted one, and
    // not at all when the two are equal.
    static const Normal& defaultGenerationAxis() { return Normal::up; }
    // Only moves. The type of the second argument chooses between this overload and the next: a
    // direction held in a `Vector3` is added to the vectors, while a `Normal` turns them.
    static Vectors Transform(const Vectors& vectors, const Vector3& origin);
    // Only turns, as normals need.
    static Vectors Transform(const Vectors& vectors, const Normal& generationAxis);
    // Turns first and moves afterwards, so `origin` itself is not rotated. The result is a new
    // list in the same order.
    static Vectors Transform(const Vectors& vectors, const Vector3& origin, const Normal& generationAxis);

    // `size` holds whole edge lengths, and `origin` is the centre of the cuboid.
    static void GenerateCuboid(Mesh& mesh, const Vector3& size, const Vector3& origin = Vector3(0.0f),
                               const Normal& generationAxis = Normal::up, const std::string& name = "Cube");
    // Extends between two heights; it is a truncated cone when neither radius is 0.
    static void GenerateCone(Mesh& mesh, float near, float nearRadius, float far, float farRadius,
                             int numSides, const Vector3& origin = Vector3(0.0f),
                             const Normal& generationAxis = Normal::up, const std::string& name = "Cone");
    // Each radius is its height times the sine of `fov`: 30 degrees between the heights 1 and 10
    // give radii of 0.5 and 5.
    static void GenerateCone(Mesh& mesh, float near, float far, Angle fov, int numSides,
                             const Vector3& origin = Vector3(0.0f), const Normal& generationAxis = Normal::up,
                             const std::string& name = "Cylinder");
    // `origin` is the centre of the base, not of the body. `nbSides` has to be at least 1, or the
    // cone behind it throws.
    static void GenerateCylinder(Mesh& mesh, float height, float radius, int nbSides,
                                 const Vector3& origin = Vector3(0.0f),
                                 const Normal& generationAxis = Normal::up,
                                 const std::string& name = "Cylinder");
    // A cone with 4 sides. Its radii reach to the corners, which lie on the x and z axes before
    // the turn.
    static void GenerateFrustum(Mesh& mesh, float near, float far, Angle fov,
                                const Vector3& origin = Vector3(0.0f),
                                const Normal& generationAxis = Normal::up,
                                const std::string& name = "Frustum");
    // A ring with a radius of 1 and a thickness of 0.6.
    static void GenerateTorus(Mesh& mesh, const Vector3& origin = Vector3(0.0f),
                              const Normal& generationAxis = Normal::up, const std::string& name = "Torus");
    // Takes no axis, as the sphere is only moved. The number of segments is fixed, whatever the
    // radius.
    static void GenerateSphere(Mesh& mesh, float radius, const Vector3& origin = Vector3(0.0f),
                               const std::string& name = "Sphere");

    // The same as new meshes.
    static Ref<Mesh> GenerateCuboid(const Vector3& size, const Vector3& origin = Vector3(0.0f),
                                    const Normal& generationAxis = Normal::up,
                                    const std::string& name = "Cube");
    // Throws instead of returning a mesh when `numSides` is below 1.
    static Ref<Mesh> GenerateCone(float near, float nearRadius, float far, float farRadius, int numSides,
                                  const Vector3& origin = Vector3(0.0f),
                                  const Normal& generationAxis = Normal::up,
                                  const std::string& name = "Cone");
    static Ref<Mesh> GenerateCone(float near, float far, Angle fov, int numSides,
                                  const Vector3& origin = Vector3(0.0f),
                                  const Normal& generationAxis = Normal::up,
                                  const std::string& name = "Cylinder");
    static Ref<Mesh> GenerateCylinder(float height, float radius, int nbSides,
                                      const Vector3& origin = Vector3(0.0f),
                                      const Normal& generationAxis = Normal::up,
                                      const std::string& name = "Cylinder");
    static Ref<Mesh> GenerateFrustum(float near, float far, Angle fov, const Vector3& origin = Vector3(0.0f),
                                     const Normal& generationAxis = Normal::up,
                                     const std::string& name = "Frustum");
    static Ref<Mesh> GenerateTorus(const Vector3& origin = Vector3(0.0f),
                                   const Normal& generationAxis = Normal::up,
                                   const std::string& name = "Torus");
    static Ref<Mesh> GenerateSphere(float radius, const Vector3& origin = Vector3(0.0f),
                                    const std::string& name = "Sphere");
};

}  // namespace Corvane
