#pragma once

#include "engine/drawing/Renderer.h"

namespace Engine {

// A cylinder and a cone stand upright, a quad faces against its own z and is seen from both sides.
enum class Shape { Box, Cylinder, Sphere, Cone, Quad };
ENUMERATION(Shape, Box, Cylinder, Sphere, Cone, Quad)

// Shows a simple body around the object's place, with rounded edges and without any file:
//
//     {"type": "ShapeRenderer", "shape": "Cylinder", "size": [0.7, 0.25, 0.7], "edge": 0.05, "colour":
//     "#2B2B2B"}
//
// All shapes of one kind and material are drawn together, however many there are. The object's scale changes
// the size, and leaves the edges round.
class ShapeRenderer : public Renderer {
public:
    Shape GetShape() const { return m_shape; }
    void SetShape(Shape shape) { m_shape = shape; }
    const Vector3& Size() const { return m_size; }  // in metres, from end to end
    void SetSize(const Vector3& size) { m_size = size; }
    float Edge() const { return m_edge; }  // the radius of its edges; of boxes, cylinders and cones
    void SetEdge(float radius) { m_edge = radius; }

    Ref<Material> GetMaterial(int index = 0) const override;  // none of its own: the one of all shapes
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
