/*
 * Rebuilds a graphic's mesh with shifted, coloured copies first and the original last, so that it
 * is drawn on top. Changes to an effect mark the graphic's mesh, if there is a graphic.
 */
#include "engine/canvas/Outline.h"

#include "engine/canvas/Graphic.h"
#include "engine/objects/SceneObjectLookups.h"

namespace Engine {

void MeshEffect::Mark() const {
    if (auto* graphic = GetSceneObject().Get<Graphic>())
        graphic->MarkMesh();
}

void DropShadow::Change(MeshBuilder& mesh) const {
    MeshBuilder all;
    all.Add(mesh, m_offset, m_colour);
    all.Add(mesh);
    mesh = std::move(all);
}

void Outline::SetColour(const Colour& colour) {
    if (colour == m_colour)
        return;
    m_colour = colour;
    Mark();
}

void Outline::Change(MeshBuilder& mesh) const {
    // Close to the sine of 45 degrees, so diagonal copies lie about as far out as straight ones:
    // width 2 gives 1.4 each way, a distance of 1.98.
    constexpr float slant = 0.7f;
    constexpr Vector2 sides[] = {{0, 1},  {slant, slant},   {1, 0},  {slant, -slant},
                                 {0, -1}, {-slant, -slant}, {-1, 0}, {-slant, slant}};
    MeshBuilder all;
    for (const Vector2& side : sides)
        all.Add(mesh, side * m_width, m_colour);
    all.Add(mesh);
    mesh = std::move(all);
}

}  // namespace Engine
