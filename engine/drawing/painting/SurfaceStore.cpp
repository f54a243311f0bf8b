/*
 * Loads vertices and indices into GPU buffers and hands out references for drawing. The
 * constructor loads the built-in shapes, which are found by arithmetic; a mesh is loaded at its
 * first Find and again when its version changes. Mesh vertices are shrunk to the range of the
 * shapes, so drawing one at its true size means scaling by HalfSizeOf. All of this needs a current
 * OpenGL context.
 */
#include "engine/drawing/painting/SurfaceStore.h"

#include <glm/common.hpp>

#include <cstddef>

namespace Engine {
namespace {

// Each part gets all the vertices of the mesh, so its indices stay valid unchanged. Normals are
// multiplied by half because positions are divided by it, which keeps them perpendicular but not
// of unit length.
Surface PartOf(const Mesh& mesh, const Mesh::Part& part) {
    const Vector3 centre = mesh.GetBounds().centre, half = SurfaceStore::HalfSizeOf(mesh);
    Surface surface;
    surface.indices = part.indices;
    for (std::size_t corner = 0; corner < mesh.Positions().size(); ++corner) {
        surface.vertices.push_back(
            {(mesh.Positions()[corner] - centre) / half,
             corner < mesh.Normals().size() ? mesh.Normals()[corner] * half : Vector3(0, 1, 0),
             corner < mesh.Uvs().size() ? mesh.Uvs()[corner] : Vector2(0.0f)});
    }
    return surface;
}

const void* Offset(std::size_t bytes) {
    return reinterpret_cast<const void*>(bytes);
}

}  // namespace

LoadedSurface::LoadedSurface(const Surface& surface)
    : indexCount(static_cast<GLsizei>(surface.indices.size())) {
    glBindVertexArray(attributes);
    glBindBuffer(GL_ARRAY_BUFFER, vertices);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(surface.vertices.size() * sizeof(SurfaceVertex)),
                 surface.vertices.data(), GL_STATIC_DRAW);
    // The vertex array records this binding, so it has to be bound already and is unbound only at
    // the end.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER,
                 static_cast<GLsizeiptr>(surface.indices.size() * sizeof(std::uint32_t)),
                 surface.indices.data(), GL_STATIC_DRAW);
    constexpr GLsizei Stride = sizeof(SurfaceVertex);
    glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, Stride, Offset(offsetof(SurfaceVertex, anchor)));
    glVertexAttribPointer(1, 3, GL_FLOAT, GL_FALSE, Stride, Offset(offsetof(SurfaceVertex, normal)));
    glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, Stride, Offset(offsetof(SurfaceVertex, uv)));
    for (GLuint attribute = 0; attribute < 3; ++attribute)
        glEnableVertexAttribArray(attribute);
    glBindVertexArray(0);
}

SurfaceStore::SurfaceStore() {
    // This order must match the values of Shape, because Find computes shape * ShapeDetails +
    // detail.
    for (const auto make : {BoxSurface, CylinderSurface, SphereSurface, ConeSurface}) {
        for (int detail = 0; detail < ShapeDetails; ++detail)
            m_shapes.emplace_back(make(detail));
    }
    // The quad ignores detail, but is repeated to keep that formula valid.
    for (int detail = 0; detail < ShapeDetails; ++detail)
        m_shapes.emplace_back(QuadSurface());
}

Vector3 SurfaceStore::HalfSizeOf(const Mesh& mesh) {
    // PartOf divides by this, so no axis may be zero: extents of (2, 0, 3) give (2, 0.01, 3).
    return glm::max(mesh.GetBounds().extents, 0.01f);  // even if it is flat
}

const LoadedSurface& SurfaceStore::Find(const Mesh& mesh, int part) {
    Entry& entry = m_meshes[mesh.InstanceId()];
    // A new entry has no mesh yet, so it is loaded even when the version is 0.
    if (entry.version != mesh.Version() || !entry.mesh) {
        entry.mesh = BackRef<Mesh>(const_cast<Mesh*>(&mesh));
        entry.version = mesh.Version();
        entry.parts.clear();
        for (const Mesh::Part& each : mesh.Parts())
            entry.parts.emplace_back(PartOf(mesh, each));
    }
    return entry.parts[part];
}

void SurfaceStore::Sweep() {
    std::erase_if(m_meshes, [](const auto& entry) { return !entry.second.mesh.GetIdentity()->Reach(); });
}

}  // namespace Engine
