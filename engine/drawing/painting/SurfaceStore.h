#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/Surface.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace Engine {

// A surface in GPU memory.
struct LoadedSurface {
    explicit LoadedSurface(const Surface& surface);

    GlVertexArray attributes;
    GlBuffer vertices, indices;
    GLsizei indexCount = 0;
};

// The GPU buffers of shapes, in several levels of detail, and of meshes. A mesh is stored like a shape, with
// coordinates from -1 to 1 around the centre of its bounds.
class SurfaceStore {
public:
    SurfaceStore();

    const LoadedSurface& Find(Shape shape, int detail) const {
        return m_shapes[static_cast<std::size_t>(shape) * ShapeDetails + detail];
    }
    const LoadedSurface& Find(const Mesh& mesh, int part);

    static Vector3 HalfSizeOf(const Mesh& mesh);

    void Sweep();  // frees destroyed meshes

private:
    struct Entry {
        BackRef<Mesh> mesh;
        std::uint32_t version = 0;
        std::vector<LoadedSurface> parts;
    };

    std::vector<LoadedSurface> m_shapes;
    std::unordered_map<std::uint32_t, Entry> m_meshes;
};

}  // namespace Engine
