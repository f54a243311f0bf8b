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

// The GPU buffers of shapes, in several levels of detail, and of meshes.
class SurfaceStore {
public:
    SurfaceStore();

    const LoadedSurface& Find(Shape shape, int detail) const {
        return m_shapes[static_cast<std::size_t>(shape) * ShapeDetails + detail];
    }
    const LoadedSurface& Find(const Mesh& mesh, int part);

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
