#pragma once

#include "engine/objects/AssetObject.h"

#include <cstdint>
#include <vector>

namespace Engine {

// A surface made of triangles, clockwise when seen from the front. Most of the yard uses ShapeRenderer
// instead.
class Mesh : public AssetObject {
public:
    // The triangles that use one of the renderer's materials.
    struct Part {
        std::vector<std::uint32_t> indices;
        RECORD(indices)
    };

    void Clear();
    void SetPositions(std::vector<Vector3> positions);
    void SetNormals(std::vector<Vector3> normals);
    void SetUvs(std::vector<Vector2> uvs);
    void SetTriangles(std::vector<std::uint32_t> indices, int part = 0);
    void RecomputeNormals();  // smooth across shared vertices
    void RecomputeBounds();

    const std::vector<Vector3>& Positions() const { return m_positions; }
    const std::vector<Vector3>& Normals() const { return m_normals; }
    const std::vector<Vector2>& Uvs() const { return m_uvs; }
    const std::vector<Part>& Parts() const { return m_parts; }
    const Bounds& GetBounds() const { return m_bounds; }
    std::uint32_t Version() const { return m_version; }  // changes when the surface does

protected:
    void AfterLoading() override { RecomputeBounds(); }

private:
    FIELDS(AssetObject, m_positions, m_normals, m_uvs, m_parts)

    std::vector<Vector3> m_positions, m_normals;
    std::vector<Vector2> m_uvs;
    std::vector<Part> m_parts;
    Bounds m_bounds;
    std::uint32_t m_version = 0;
};

}  // namespace Engine
