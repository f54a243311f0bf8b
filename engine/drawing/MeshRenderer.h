#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Renderer.h"

namespace Engine {

// Displays a mesh, each part with its own material. Parts without one use the last material.
class MeshRenderer : public Renderer {
public:
    int MaterialCount() const override { return static_cast<int>(m_materials.size()); }
    Ref<Material> GetMaterial(int index = 0) const override;
    void SetMaterial(Ref<Material> material, int index = 0);  // for this renderer only

    void SetMesh(Ref<Mesh> mesh) { m_mesh = std::move(mesh); }

    Bounds LocalBounds() const override;

protected:
    void Show(Scenery& scenery) const override;

private:
    FIELDS(Renderer, m_mesh, m_materials)

    Ref<Mesh> m_mesh;
    std::vector<Ref<Material>> m_materials;
};

}  // namespace Engine
