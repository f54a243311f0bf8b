#pragma once

#include "engine/drawing/Renderer.h"

namespace Engine {

// Cylinders and cones stand upright. A quad faces against its z axis and is visible from both sides.
enum class Shape { Box, Cylinder, Sphere, Cone, Quad };
ENUMERATION(Shape, Box, Cylinder, Sphere, Cone, Quad)

// Draws a simple solid with rounded edges, centred on its object, without a mesh file:
//
//     {"type": "ShapeRenderer", "shape": "Cylinder", "size": [0.7, 0.25, 0.7], "edge": 0.05, "colour":
//     "#2B2B2B"}
//
// All shapes of the same kind and material are drawn in one call. The object's scale changes the size but
// keeps the edges round.
class ShapeRenderer : public Renderer {
public:
    void SetShape(Shape shape) { m_shape = shape; }
    const Vector3& Size() const { return m_size; }  // full size, in metres
    void SetSize(const Vector3& size) { m_size = size; }
    float Edge() const { return m_edge; }  // edge radius; for boxes, cylinders and cones

    Ref<Material> GetMaterial(int index = 0) const override;  // its own one, otherwise the default for shapes
    void SetMaterial(Ref<Material> material) { m_material = std::move(material); }

    Bounds LocalBounds() const override { return {Vector3(0.0f), m_size / 2.0f}; }

protected:
    void Show(Scenery& scenery) const override;

private:
    FIELDS(Renderer, m_shape, m_size, m_edge, m_material)

    Shape m_shape = Shape::Box;
    Vector3 m_size{1.0f};
    float m_edge = 0.04f;
    Ref<Material> m_material;
};

}  // namespace Engine
