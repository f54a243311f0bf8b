/*
 * Turns meshes, shapes and sprites into entries of a Scenery, each with its place in the world and
 * its Look. Running renderers stand in a list owned by the Drawing, which TurnedOn and TurnedOff
 * keep up to date. Values set on a renderer stay in m_colour and m_own, so the shared material is
 * not changed; the getters and LookOf combine the two.
 */
#include "engine/drawing/Renderer.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/SortingGroup.h"
#include "engine/drawing/SpriteRenderer.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_transform.hpp>

#include <algorithm>

namespace Engine {

Colour Renderer::GetColour(std::string_view name, int material) const {
    // "_Color" of material 0 has its own field, and SetColour makes the same split. Both must
    // agree, or a colour that was set would not be found.
    if (material == 0 && m_colour && name == "_Color")
        return *m_colour;
    // The list reaches only to the highest index that was set, so most renderers have no entry to
    // search.
    if (static_cast<std::size_t>(material) < m_own.size()) {
        const auto& colours = m_own[material].colours;
        if (const auto found = colours.find(name); found != colours.end())
            return found->second;
    }
    const Ref<Material> shared = GetMaterial(material);
    return shared ? shared->GetColour(name) : Colour();
}

float Renderer::GetNumber(std::string_view name, int material) const {
    if (static_cast<std::size_t>(material) < m_own.size()) {
        const auto& numbers = m_own[material].numbers;
        if (const auto found = numbers.find(name); found != numbers.end())
            return found->second;
    }
    const Ref<Material> shared = GetMaterial(material);
    return shared ? shared->GetNumber(name) : 0.0f;
}

void Renderer::SetColour(std::string_view name, const Colour& colour, int material) {
    if (material == 0 && name == "_Color") {
        m_colour = colour;
    } else {
        Own(material).colours.insert_or_assign(std::string(name), colour);
    }
}

void Renderer::SetNumber(std::string_view name, float number, int material) {
    Own(material).numbers.insert_or_assign(std::string(name), number);
}

// Grows the list as needed: Own(2) on an empty list creates three entries. The reference holds
// only until the list grows again.
MaterialValues& Renderer::Own(int material) {
    if (m_own.size() <= static_cast<std::size_t>(material))
        m_own.resize(material + 1);
    return m_own[material];
}

// The box around the transformed box, so it can be larger than the object. Each column of the
// matrix is one local axis in the world. Extents (2, 1, 1) turned by 90 degrees about z become (1,
// 2, 1); without the absolute values, negative parts would shrink the box.
Bounds Renderer::WorldBounds() const {
    const Bounds local = LocalBounds();
    const Matrix4& world = GetTransform().WorldMatrix();
    Bounds bounds{Vector3(world * Vector4(local.centre, 1.0f)), Vector3(0.0f)};
    for (int axis = 0; axis < 3; ++axis)
        bounds.extents += glm::abs(Vector3(world[axis])) * local.extents[axis];
    return bounds;
}

void Renderer::TurnedOn() {
    std::vector<Renderer*>& renderers = Current().GetDrawing().m_renderers;
    m_placeInDrawing = static_cast<std::int32_t>(renderers.size());
    renderers.push_back(this);
}

// The last renderer moves into the gap, which avoids shifting the rest but changes the order. With
// A, B, C, removing A leaves C, B, and C's place becomes 0. For the last one itself, the first two
// steps change nothing.
void Renderer::TurnedOff() {
    std::vector<Renderer*>& renderers = Current().GetDrawing().m_renderers;
    renderers[m_placeInDrawing] = renderers.back();
    renderers[m_placeInDrawing]->m_placeInDrawing = m_placeInDrawing;
    renderers.pop_back();
}

Look Renderer::LookOf(int material) const {
    const Ref<Material> shared = GetMaterial(material);
    Look look{shared.Get(), GetColour(material), {}};
    if (shared && shared->GetShading() == Shading::Crushed)
        look.paint = GetColour("_RedColor", material);
    return look;
}

Ref<Material> MeshRenderer::GetMaterial(int index) const {
    if (m_materials.empty())
        return Current().GetDrawing().PlainMaterial();
    // Indices past the end use the last material.
    return m_materials[std::min<std::size_t>(index, m_materials.size() - 1)];
}

void MeshRenderer::SetMaterial(Ref<Material> material, int index) {
    if (m_materials.size() <= static_cast<std::size_t>(index))
        m_materials.resize(index + 1);
    m_materials[index] = std::move(material);
}

Bounds MeshRenderer::LocalBounds() const {
    return m_mesh ? m_mesh->GetBounds() : Bounds();
}

void MeshRenderer::Show(Scenery& scenery) const {
    if (!m_mesh)
        return;
    // Parts beyond the last material share its index, and so also the colours and numbers set for
    // it on this renderer.
    for (int part = 0; part < static_cast<int>(m_mesh->Parts().size()); ++part)
        scenery.AddMesh(*m_mesh, part, GetTransform().WorldMatrix(),
                        LookOf(std::clamp(part, 0, std::max(MaterialCount() - 1, 0))));
}

Ref<Material> ShapeRenderer::GetMaterial(int) const {
    return m_material ? m_material : Current().GetDrawing().PlainMaterial();
}

void ShapeRenderer::Show(Scenery& scenery) const {
    scenery.AddShape(m_shape, GetTransform().WorldMatrix(), m_size, m_edge, LookOf());
}

Ref<Material> SpriteRenderer::GetMaterial(int) const {
    return m_material;
}

Bounds SpriteRenderer::LocalBounds() const {
    if (!m_sprite || m_sprite->PixelsPerUnit() <= 0.0f)
        return {};
    const Vector2 size = m_sprite->GetRect().Size() / m_sprite->PixelsPerUnit();
    // The pivot lies at the object's origin. A sprite of 200 x 100 pixels at 100 per unit measures
    // 2 x 1; with its pivot at (0, 0), its centre is at (1, 0.5).
    const Vector2 centre = (Vector2(0.5f) - m_sprite->Pivot()) * size;
    return {Vector3(centre, 0.0f), Vector3(size / 2.0f, 0.0f)};
}

void SpriteRenderer::Show(Scenery& scenery) const {
    if (!m_sprite || !m_sprite->GetTexture())
        return;
    const Bounds bounds = LocalBounds();
    scenery.AddSprite(*m_sprite, glm::translate(GetTransform().WorldMatrix(), bounds.centre),
                      Vector2(bounds.extents) * 2.0f, SortingGroup::OrderAbove(GetSceneObject()) + m_order,
                      LookOf());
}

}  // namespace Engine
